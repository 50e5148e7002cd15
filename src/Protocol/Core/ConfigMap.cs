using System.Collections.Frozen;
using System.Reflection;
using System.Text.RegularExpressions;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Core;

/// <summary>A table's number and name, the class that reads it, and the message that brings it; some come with the program only.</summary>
public sealed partial record ConfigInfo(int Type, string Name, Type Class, WireAddress? Push)
{
    /// <summary>The name in small letters: "xp_boost_config".</summary>
    public string FileName { get; } = Capital().Replace(Name, "_$0").ToLowerInvariant();

    /// <summary>Whoever runs a server can have another one: clients are sent it, or need none.</summary>
    public bool IsHosts => Push is not null || IsForServer;

    internal bool IsForServer { get; init; }

    public override string ToString() => Name;

    [GeneratedRegex("(?<!^)[A-Z]")]
    private static partial Regex Capital();
}

/// <summary>All tables there are. Each is found by its class, which says the table's number.</summary>
public static class ConfigMap
{
    private static readonly FrozenDictionary<int, ConfigInfo> byType = Collect().ToFrozenDictionary(info => info.Type);
    private static readonly FrozenDictionary<Type, ConfigInfo> byClass = byType.Values.ToFrozenDictionary(info => info.Class);
    private static readonly FrozenDictionary<string, ConfigInfo> byURI =
        byType.Values.Where(info => info.Push is not null).ToFrozenDictionary(info => info.Push!.PayloadURI!);

    /// <summary>By their numbers.</summary>
    public static IEnumerable<ConfigInfo> All => byType.Values.OrderBy(info => info.Type);

    public static ConfigInfo Of<T>() where T : Config => byClass[typeof(T)];

    public static ConfigInfo Of(Config table) => byClass[table.GetType()];

    public static ConfigInfo? Find(int type) => byType.GetValueOrDefault(type);

    /// <summary>The table that the server sends under this payload URI.</summary>
    public static ConfigInfo? Find(string payloadURI) => byURI.GetValueOrDefault(payloadURI);

    private static IEnumerable<ConfigInfo> Collect()
    {
        var pushes = WireCatalogue.Addresses.Where(address => typeof(IConfigMessage).IsAssignableFrom(address.Envelope))
            .ToDictionary(address => address.Envelope.GenericTypeArguments[0]);
        return from type in RecordAssemblies.Types
               where type.IsSubclassOf(typeof(Config)) && !type.IsAbstract
               let kind = type.GetCustomAttribute<ConfigTypeAttribute>() ?? throw new InvalidOperationException($"{type.Name} does not say its number.")
               select new ConfigInfo(kind.Number, kind.Name ?? type.Name, type, pushes.GetValueOrDefault(type)) { IsForServer = kind.IsForServer };
    }
}
