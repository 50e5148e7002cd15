namespace Ruzizezare.Engine;

public enum LogLevel { Info, Warning, Error }

public sealed record LogEntry(LogLevel Level, string Text, Exception? Error);

/// <summary>What the stage has to say. The program prints it, a test reads it.</summary>
public sealed class StageLog
{
    private const int Kept = 500;
    private readonly List<LogEntry> entries = [];
    private readonly HashSet<string> said = [];

    public event Action<LogEntry>? Written;

    public IReadOnlyList<LogEntry> Entries => entries;

    public void Write(LogLevel level, string text, Exception? error = null)
    {
        var entry = new LogEntry(level, text, error);
        if (entries.Count == Kept)
            entries.RemoveRange(0, Kept / 2);
        entries.Add(entry);
        Written?.Invoke(entry);
    }

    /// <summary>Says a thing the first time only: a missing picture would otherwise be reported sixty times a second.</summary>
    public void Once(LogLevel level, string text)
    {
        if (said.Add(text))
            Write(level, text);
    }

    /// <summary>Runs one part of many: its mistake is told, and the others go on.</summary>
    public void Guard(Node? node, string what, Action part)
    {
        try
        {
            part();
        }
        catch (Exception error)
        {
            Error(node, what, error);
        }
    }

    public void Error(Node? node, string where, Exception error) =>
        Write(LogLevel.Error, $"{node?.Path ?? "stage"}: {where} failed: {error.Message}", error);
}
