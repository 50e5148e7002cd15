using System.Reflection;

namespace Ruzizezare.Protocol.Wire;

/// <summary>Marks an assembly whose messages and tables travel like those that are declared here.</summary>
[AttributeUsage(AttributeTargets.Assembly)]
public sealed class BringsRecordsAttribute : Attribute;

/// <summary>Where messages, tables and the code that reads them are found, so that none has to be entered in a list.</summary>
internal static class RecordAssemblies
{
    public static IReadOnlyList<Assembly> All { get; } =
        [typeof(RecordAssemblies).Assembly, .. AppDomain.CurrentDomain.GetAssemblies().Where(static assembly => assembly.IsDefined(typeof(BringsRecordsAttribute)))];

    public static IEnumerable<Type> Types => All.SelectMany(static assembly => assembly.GetTypes());
}
