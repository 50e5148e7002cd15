using System.Collections.Concurrent;
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

namespace Ruzizezare.Protocol.Wire;

/// <summary>What a program keeps on its machine, as JSON. A record is read and written by the code that is generated for it in the assembly that
/// declares it: nothing else works in a program that was compiled whole.</summary>
public static class KeptJson
{
    private static readonly ConcurrentDictionary<Assembly, JsonSerializerOptions> formats = new();

    public static string Write<T>(T record) => JsonSerializer.Serialize(record, FormatOf<T>());

    public static T? Read<T>(string json) => JsonSerializer.Deserialize(json, FormatOf<T>());

    private static JsonTypeInfo<T> FormatOf<T>() => (JsonTypeInfo<T>)formats.GetOrAdd(typeof(T).Assembly, static assembly => new()
    {
        TypeInfoResolver = GeneratedResolver.In(assembly),
        IncludeFields = true,
    }).GetTypeInfo(typeof(T));
}
