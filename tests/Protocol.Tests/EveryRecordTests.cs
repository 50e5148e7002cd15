/*
 * Finds the records of the wire by reflection and holds each against the same rules, so a new
 * record is tested without being listed. A record is filled with telling values, written, checked
 * key by key, read and written again. What is expected comes from the attributes on its members,
 * through KeysOf and PlaceOf, which the search for records and the check of the numbering use as
 * well.
 */
using System.Collections;
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Tests;

/// <summary>The rules of the wire, held against every record there is.</summary>
public class EveryRecordTests
{
    /// <summary>
    /// A record is whatever has at least one key, its own or inherited. Abstract types and open
    /// generics are left out because no instance of them can be made.
    /// </summary>
    public static TheoryData<Type> Records() => [..
        from type in typeof(WireMessage).Assembly.GetTypes()
        where !type.IsAbstract && !type.IsGenericTypeDefinition && KeysOf(type).Any()
        select type];

    [Theory, MemberData(nameof(Records))]
    public void IsWrittenWholeInOrderAndReadsBack(Type type)
    {
        var json = WireCodec.Write(Filled(type, depth: 0));

        using (var document = JsonDocument.Parse(json)) AssertWhole(type, document.RootElement);
        // Bytes are compared rather than objects, so the records need no equality of their own.
        Assert.Equal(json, WireCodec.Write(Read(type, json)));
        // Keys that are missing must leave a record just as its constructor made it.
        Assert.Equal(WireCodec.Write(Activator.CreateInstance(type)!), WireCodec.Write(Read(type, "{}"u8.ToArray())));
    }

    [Fact]
    public void EveryEnvelopeHasAnAddress()
    {
        var addressed = WireCatalogue.Addresses.Select(address => address.Envelope).ToHashSet();
        // Only direct children of the generic message count as envelopes; a class derived from an
        // envelope is not looked at.
        var envelopes = typeof(WireMessage).Assembly.GetTypes().Where(type => !type.IsGenericTypeDefinition && type.BaseType is { IsGenericType: true } parent
            && parent.GetGenericTypeDefinition() == typeof(WireMessage<>));
        Assert.Empty(envelopes.Except(addressed));
    }

    /// <summary>
    /// Walks type and JSON side by side, because the JSON alone doesn't tell which record an object
    /// belongs to.
    /// </summary>
    private static void AssertWhole(Type type, JsonElement json)
    {
        // Arrays tell their element type, lists only their type argument.
        if (json.ValueKind == JsonValueKind.Array)
            foreach (var item in json.EnumerateArray()) AssertWhole(type.GetElementType() ?? type.GenericTypeArguments[0], item);
        else if (type.IsGenericType && typeof(IDictionary).IsAssignableFrom(type))
            foreach (var entry in json.EnumerateObject()) AssertWhole(type.GenericTypeArguments[1], entry.Value);
        else if (json.ValueKind == JsonValueKind.Object)
        {
            // Compares as sequences, so a key in the wrong place fails like a missing one.
            Assert.Equal(KeysOf(type), json.EnumerateObject().Select(member => member.Name));
            // Every public field needs a key, or this line throws. Properties without a setter
            // were checked by name above and are not entered.
            foreach (var field in type.GetFields(BindingFlags.Public | BindingFlags.Instance))
                AssertWhole(field.FieldType, json.GetProperty(field.GetCustomAttribute<JsonPropertyNameAttribute>()!.Name));
        }
    }

    /// <summary>Where several features fill one record, only numbers can tell the order, and each must stand there once.</summary>
    [Theory, MemberData(nameof(Records))]
    public void SharedRecordsNumberEveryMember(Type type)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly;
        var places = type.GetFields(own).Select(PlaceOf).Order().ToList();
        // Either no field is numbered, or the numbers run from 0 without gaps or repeats. A new
        // field without a number counts as 0: 0, 1, 2 becomes 0, 0, 1, 2, and the message proposes
        // 4 - 1 = 3.
        Assert.True(places.TrueForAll(static place => place == 0) || places.SequenceEqual(Enumerable.Range(0, places.Count)), $"A new member of {type.Name} takes the number {places.Count - 1}.");
    }

    /// <summary>The keys of a record in the order of the wire: its own before those of its base, and what only repeats others first.</summary>
    private static IEnumerable<string> KeysOf(Type? type)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly;
        // Climbs from the record to its bases and takes only what each level declares, or
        // inherited keys would come twice. The sort is stable, so among equal numbers the
        // properties stay before the fields.
        for (; type is not null; type = type.BaseType)
            foreach (var member in type.GetProperties(own).Where(static property => !property.CanWrite).Concat<MemberInfo>(type.GetFields(own)).OrderBy(PlaceOf))
                if (member.GetCustomAttribute<JsonPropertyNameAttribute>() is { } key) yield return key.Name;
    }

    private static int PlaceOf(MemberInfo member) => member.GetCustomAttribute<JsonPropertyOrderAttribute>()?.Order ?? 0;

    /// <summary>
    /// The codec wants the type as a type argument, but here it is known only at run time, so
    /// ReadAs is closed over it by reflection. It is looked up as private and static and must stay
    /// so.
    /// </summary>
    private static object Read(Type type, byte[] json) =>
        typeof(EveryRecordTests).GetMethod(nameof(ReadAs), BindingFlags.Static | BindingFlags.NonPublic)!
            .MakeGenericMethod(type).Invoke(null, [json])!;

    private static object ReadAs<T>(byte[] json) where T : notnull => WireCodec.Read<T>(json);

    /// <summary>
    /// Builds a value with nothing left empty. The depth goes into texts and numbers, so that
    /// neighbours in an array differ. A record that contained itself would never come to an end
    /// here.
    /// </summary>
    private static object Filled(Type type, int depth)
    {
        // An accent, quotes and a character outside the basic plane put the escaping to the test.
        if (type == typeof(string)) return $"é \"{depth}\" 😀";
        if (type == typeof(bool)) return true;
        // Close to the limits, where a detour through a smaller or a floating type would lose
        // digits.
        if (type == typeof(int)) return int.MinValue + depth;
        if (type == typeof(long)) return long.MaxValue - depth;
        if (type == typeof(float)) return 0.1f + depth;
        if (type == typeof(double)) return 0.1 + depth;
        // Takes the second value, so an enum on the wire needs at least two.
        if (type.IsEnum) return Enum.GetValues(type).GetValue(1)!;
        if (type.IsArray)
        {
            var array = Array.CreateInstance(type.GetElementType()!, 2);
            for (var i = 0; i < array.Length; i++) array.SetValue(Filled(type.GetElementType()!, depth + 1 + i), i);
            return array;
        }
        var filled = Activator.CreateInstance(type)!;
        // Maps and lists get one entry each, made from their type arguments; anything else is
        // taken for a record and filled field by field.
        if (filled is IDictionary map)
            map.Add(Filled(type.GenericTypeArguments[0], depth + 1), Filled(type.GenericTypeArguments[1], depth + 1));
        else if (filled is IList list)
            list.Add(Filled(type.GenericTypeArguments[0], depth + 1));
        else
            foreach (var field in type.GetFields(BindingFlags.Public | BindingFlags.Instance)) field.SetValue(filled, Filled(field.FieldType, depth + 1));
        return filled;
    }
}
