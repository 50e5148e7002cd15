using Microsoft.Data.Sqlite;

namespace Ruzizezare.Server.Accounts;

/// <summary>The statements of the books. The database understands each of them once: that takes it longer than to do what it says.</summary>
internal sealed class Statements(SqliteConnection database) : IDisposable
{
    private readonly Dictionary<string, SqliteCommand> resting = [];

    /// <summary>While the rows of a statement are read, the same words make another one.</summary>
    public Taken Take(string sql, SqliteTransaction transaction, ReadOnlySpan<object?> values)
    {
        if (!resting.Remove(sql, out var command))
        {
            command = new SqliteCommand(sql, database);
            for (var i = 0; i < values.Length; i++)
                command.Parameters.Add(new SqliteParameter { ParameterName = $"${i + 1}" });
        }
        command.Transaction = transaction;
        for (var i = 0; i < values.Length; i++)
            command.Parameters[i].Value = values[i] ?? DBNull.Value;
        return new(this, command);
    }

    public void Dispose()
    {
        foreach (var command in resting.Values)
            command.Dispose();
    }

    public readonly struct Taken(Statements home, SqliteCommand command) : IDisposable
    {
        public SqliteCommand Command => command;

        public void Dispose()
        {
            if (!home.resting.TryAdd(command.CommandText, command))
                command.Dispose();
        }
    }
}
