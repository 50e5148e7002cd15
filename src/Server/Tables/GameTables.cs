/*
 * Gathers the game's tables at start, hands them to the rest of the server and sends them to
 * clients. Later sources replace earlier ones of the same type: first the shipped files, then the
 * host's changed files, then tables given in the settings. Clients compare versions and then ask
 * for single tables, where one made for the account comes before the common one.
 */
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Connections;

namespace Ruzizezare.Server.Tables;

/// <summary>The tables that the game is played by. Clients bring their own along, and fetch those that are others here.</summary>
internal sealed class GameTables : IFeature, IConfigSource
{
    private readonly Dictionary<int, Config> tables = [];
    private readonly Dictionary<int, Func<long, Config>> personal = [];

    public GameTables(ServerSettings settings)
    {
        foreach (var info in ConfigMap.All)
            if (ShippedTables.Read(Path.Combine(settings.TablesFolder, info.FileName + ".json"), info.Class) is { } table)
                tables.Add(info.Type, table);
        TakeChanged(settings);
        foreach (var table in settings.Tables)
        {
            tables[ConfigMap.Of(table).Type] = table;
            table.Initialize();
        }
        // Taken after every replacement, so that clients are told the versions of the tables
        // really in use. Tables without a push message are left out, as they cannot be sent.
        Versions = tables.Where(static entry => ConfigMap.Of(entry.Value).Push is not null).ToDictionary(static entry => entry.Key, static entry => entry.Value.Version);
    }

    /// <summary>Of the tables that clients can fetch, by the tables' numbers.</summary>
    public Dictionary<int, int> Versions { get; }

    public LevelConfig Levels => GetConfig<LevelConfig>();

    public void AddTo(MessageHandlers handlers)
    {
        handlers.On<GetConfig>(RouterHeader.User, ConfigURI.GetConfig, Send);
        handlers.On<Dictionary<int, int>>(RouterHeader.User, ConfigURI.TableVersions, (connection, known) =>
        {
            // A table that the client does not name counts as version 0. One difference is enough
            // for the signal, which does not say which table it was.
            if (Versions.Any(table => known.GetValueOrDefault(table.Key) != table.Value))
                connection.Send(new WireMessage { RouterHeader = RouterHeader.User, PayloadURI = ConfigURI.TableVersions });
        });
    }

    /// <summary>
    /// A missing table gives a new, empty one at each call, so callers need no null check.
    /// </summary>
    public T GetConfig<T>() where T : Config, new() => (T?)tables.GetValueOrDefault(ConfigMap.Of<T>().Type) ?? new T();

    /// <summary>For a table that is another one for each player.</summary>
    /// <param name="make">Gets the account.</param>
    public void MakeFor<T>(Func<long, T> make) where T : Config => personal.Add(ConfigMap.Of<T>().Type, make);

    private void TakeChanged(ServerSettings settings)
    {
        var changed = new List<(string File, Config Table, Config? Shipped)>();
        foreach (var file in HostTables.FindFiles(settings))
            Try(() =>
            {
                var table = HostTables.Read(file, settings);
                var type = ConfigMap.Of(table).Type;
                // The table in use until now is kept before the next line replaces it, to be put
                // back if the new one has faults.
                changed.Add((file, table, tables.GetValueOrDefault(type)));
                tables[type] = table;
            });
        // Some are of use only together.
        foreach (var (file, table, shipped) in changed)
            Try(() =>
            {
                // This runs within the constructor, before Versions is set, so a check may use
                // GetConfig but not Versions.
                if (table.FindFaults(this).FirstOrDefault() is not { } fault)
                {
                    foreach (var doubt in table.FindDoubts())
                        settings.Log($"{file}: {doubt}.");
                    return;
                }
                // Must come before the throw, which leaves this step.
                if (shipped is not null)
                    tables[ConfigMap.Of(table).Type] = shipped;
                throw new TableException(file, fault.ToString());
            });

        // Each file is tried by itself: on a player's own server a bad one is logged and the next
        // is taken, elsewhere the exception ends the start.
        void Try(Action take)
        {
            try
            {
                take();
            }
            catch (TableException error) when (settings.IsPlayersOwn)
            {
                settings.Log($"{error.Message} The game is played by the shipped table.");
            }
        }
    }

    public void Send(Connection connection, GetConfig wanted)
    {
        if ((personal.GetValueOrDefault(wanted.type)?.Invoke(connection.Account) ?? tables.GetValueOrDefault(wanted.type)) is not { } table || ConfigMap.Of(table).Push is not { } push)
            throw new WireException($"There is no table of kind {wanted.type} to send.");
        // The envelope's class must be a WireMessage with a parameterless constructor and
        // implement IConfigMessage, or this fails when the table is asked for.
        var message = (WireMessage)Activator.CreateInstance(push.Envelope)!;
        ((IConfigMessage)message).Table = table;
        (message.RouterHeader, message.PayloadURI) = (push.RouterHeader, push.PayloadURI);
        connection.Send(message);
    }
}
