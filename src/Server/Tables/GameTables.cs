using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Connections;

namespace Ruzizezare.Server.Tables;

/// <summary>The tables that the game is played by. Clients bring the shipped ones along, so they hear only of those that were replaced.</summary>
internal sealed class GameTables : IFeature, IConfigSource
{
    private readonly Dictionary<int, Config> tables = [];
    private readonly Dictionary<int, Func<long, Config>> personal = [];

    public GameTables(ServerSettings settings)
    {
        foreach (var info in ConfigMap.All)
            if (Path.Combine(settings.TablesFolder, info.FileName + ".json") is var file && File.Exists(file))
                tables.Add(info.Type, (Config)WireCodec.Read(File.ReadAllBytes(file), info.Class));
        foreach (var table in settings.Tables)
        {
            var type = ConfigMap.Of(table).Type;
            tables[type] = table;
            ReplacedVersions.Add(type, table.Version);
        }
        foreach (var table in tables.Values)
            table.Initialize();
    }

    /// <summary>Of the tables that are not as clients brought them along, by the tables' numbers.</summary>
    public Dictionary<int, int> ReplacedVersions { get; } = [];

    public LevelConfig Levels => GetConfig<LevelConfig>();

    public void AddTo(MessageHandlers handlers) => handlers.On<GetConfig>(RouterHeader.User, ConfigURI.GetConfig, Send);

    public T GetConfig<T>() where T : Config, new() => (T?)tables.GetValueOrDefault(ConfigMap.Of<T>().Type) ?? new T();

    /// <summary>For a table that is another one for each player.</summary>
    /// <param name="make">Gets the account.</param>
    public void MakeFor<T>(Func<long, T> make) where T : Config => personal.Add(ConfigMap.Of<T>().Type, make);

    private void Send(Connection connection, GetConfig wanted)
    {
        if ((personal.GetValueOrDefault(wanted.type)?.Invoke(connection.Account) ?? tables.GetValueOrDefault(wanted.type)) is not { } table || ConfigMap.Of(table).Push is not { } push)
            throw new WireException($"There is no table of kind {wanted.type} to send.");
        var message = (WireMessage)Activator.CreateInstance(push.Envelope)!;
        ((IConfigMessage)message).Table = table;
        (message.RouterHeader, message.PayloadURI) = (push.RouterHeader, push.PayloadURI);
        connection.Send(message);
    }
}
