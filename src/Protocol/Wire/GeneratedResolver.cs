using System.Reflection;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Ruzizezare.Protocol.Wire;

/// <summary>Finds the generated code that reads and writes a record. Each folder of records has a context of its own; they are
/// found by their type, so that a new one needs no entry anywhere. Only the default instance of a context follows its options.</summary>
internal static class GeneratedResolver
{
    public static IJsonTypeInfoResolver In(params IEnumerable<Assembly> assemblies) => JsonTypeInfoResolver.Combine([..
        assemblies.SelectMany(static assembly => assembly.GetTypes())
            .Where(type => type.IsSubclassOf(typeof(JsonSerializerContext)))
            .Select(type => (JsonSerializerContext)type.GetProperty("Default")!.GetValue(null)!)]);
}
