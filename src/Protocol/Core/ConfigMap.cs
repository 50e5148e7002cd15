using System.Collections.Frozen;
using System.Text.RegularExpressions;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Core;

/// <summary>A kind of table, the class that reads it, and the message that brings it; some come with the program only.</summary>
public sealed partial record ConfigInfo(ConfigType Type, Type Class, WireAddress? Push)
{
    /// <summary>The kind's name in small letters: "xp_boost_config".</summary>
    public string FileName { get; } = Capital().Replace(Type.ToString(), "_$0").ToLowerInvariant();

    [GeneratedRegex("(?<!^)[A-Z]")]
    private static partial Regex Capital();
}

/// <summary>All tables there are. A table class belongs to the kind that bears its name, so a feature enters its table by declaring it.</summary>
public static class ConfigMap
{
    private static readonly FrozenDictionary<ConfigType, ConfigInfo> byType = Collect().ToFrozenDictionary(info => info.Type);
    private static readonly FrozenDictionary<Type, ConfigInfo> byClass = byType.Values.ToFrozenDictionary(info => info.Class);
    private static readonly FrozenDictionary<string, ConfigInfo> byURI =
        byType.Values.Where(info => info.Push is not null).ToFrozenDictionary(info => info.Push!.PayloadURI!);

    /// <summary>By the number of their kind.</summary>
    public static IEnumerable<ConfigInfo> All => byType.Values.OrderBy(info => info.Type);

    public static ConfigInfo? Find(ConfigType type) => byType.GetValueOrDefault(type);

    public static ConfigInfo? Find(Type tableClass) => byClass.GetValueOrDefault(tableClass);

    /// <summary>The kind that the server sends under this payload URI.</summary>
    public static ConfigInfo? Find(string payloadURI) => byURI.GetValueOrDefault(payloadURI);

    private static IEnumerable<ConfigInfo> Collect()
    {
        var pushes = WireCatalogue.Addresses.Where(address => typeof(IConfigMessage).IsAssignableFrom(address.Envelope))
            .ToDictionary(address => address.Envelope.GenericTypeArguments[0]);
        foreach (var tableClass in typeof(Config).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Config)) && !type.IsAbstract))
            yield return new ConfigInfo(Enum.Parse<ConfigType>(tableClass.Name, ignoreCase: true), tableClass, pushes.GetValueOrDefault(tableClass));
    }
}
