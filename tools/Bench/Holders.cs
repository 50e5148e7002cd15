/*
 * Walks the object graph by reflection, breadth first, from a stage and then from the static
 * fields of two assemblies. Look filters each value, counts it if it is a destroyed node and
 * queues it; Explore takes it from the queue and hands what it refers to back to Look. Both share
 * the sets made in Find, so an object reached by several ways counts only for the first, which is
 * one with the fewest steps.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Ruzizezare.Bench;

/// <summary>Goes from a stage along every field to the nodes that were destroyed, and tells by which ways they are still held.</summary>
internal static class Holders
{
    private const int StepsToTell = 4;
    private const BindingFlags Own = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    private static readonly Assembly[] ours = [typeof(Stage).Assembly, typeof(Launch).Assembly];
    private static readonly ConcurrentDictionary<Type, FieldInfo[]> fields = new();

    /// <summary>How many destroyed nodes hang on each way that leads to them from what is alive.</summary>
    public static IEnumerable<KeyValuePair<string, int>> Find(Stage stage)
    {
        var found = new Dictionary<string, int>();
        var known = new HashSet<object>(ReferenceEqualityComparer.Instance);
        var open = new Queue<Step>();
        Look(stage, new Step(stage, "Stage", null, null));
        // Static fields of open generic types have no value to read, and literals are constants
        // that hold no node.
        foreach (var type in ours.SelectMany(static part => part.GetTypes()).Where(static type => !type.ContainsGenericParameters))
            foreach (var field in type.GetFields(BindingFlags.Static | Own).Where(static field => !field.IsLiteral))
                Look(field.GetValue(null), new Step(null!, $"{type.Name}.{field.Name}", null, null));
        while (open.TryDequeue(out var step))
            Explore(step.Value, step);
        return found.OrderByDescending(static way => way.Value);

        void Look(object? value, Step step)
        {
            if (value is null or MemberInfo or Assembly or string or Pointer or Thread or WeakReference || value.GetType().IsPrimitive)
                return;
            // A struct is boxed anew at each read, so its identity says nothing; only references
            // are remembered, which also ends cycles.
            if (!value.GetType().IsValueType && !known.Add(value))
                return;
            var way = step.Way;
            if (value is Node { IsAlive: false })
            {
                // The way is fixed at the first destroyed node and inherited by all behind it: one
                // that alone leads to three more gives a single entry of 4.
                way ??= step.Describe(StepsToTell) + " > " + value.GetType().Name;
                found[way] = found.GetValueOrDefault(way) + 1;
            }
            open.Enqueue(step with { Value = value, Way = way });
        }

        void Explore(object value, Step from)
        {
            if (value is Array items)
            {
                if (LeadsOn(items.GetType().GetElementType()!))
                    foreach (var item in items)
                        Look(item, new Step(null!, "[]", from, from.Way));
                return;
            }
            if (value is Delegate call)
            {
                // Each target of a combined delegate is looked at; Look drops the null ones.
                foreach (var one in call.GetInvocationList())
                    Look(one.Target, new Step(null!, $"{one.Method.Name}()", from, from.Way));
                return;
            }
            foreach (var field in fields.GetOrAdd(value.GetType(), static type => AllFields(type).ToArray()))
                Look(field.GetValue(value), new Step(null!, $"{field.DeclaringType!.Name}.{field.Name}", from, from.Way));
        }
    }

    private static IEnumerable<FieldInfo> AllFields(Type? type)
    {
        // A type doesn't list the private fields of its bases, so each level is asked for its own.
        for (; type != null && type != typeof(object); type = type.BaseType)
            foreach (var field in type.GetFields(BindingFlags.Instance | Own).Where(static field => LeadsOn(field.FieldType)))
                yield return field;
    }

    /// <summary>
    /// Other structs pass, since they may contain references.
    /// </summary>
    private static bool LeadsOn(Type type) =>
        !(type.IsPrimitive || type.IsEnum || type.IsPointer || type.IsFunctionPointer || type.IsByRefLike || type == typeof(string));

    /// <summary>
    /// Value is null until Look fills it in; Way stays null until a destroyed node is met.
    /// </summary>
    private sealed record Step(object Value, string Name, Step? From, string? Way)
    {
        private static readonly string[] insideCollections = ["[]", "Dictionary`", "List`", "Entry"];

        /// <summary>The last few steps, without those inside collections.</summary>
        public string Describe(int count)
        {
            var names = new List<string>();
            // Goes from the holder back to the root. Skipped names don't use up the count: from
            // A.b, List`1._items, [] only A.b is told.
            for (var step = this; step != null && names.Count < count; step = step.From)
                if (!insideCollections.Any(step.Name.StartsWith))
                    names.Add(step.Name);
            names.Reverse();
            return string.Join(" > ", names);
        }
    }
}
