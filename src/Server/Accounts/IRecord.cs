namespace Ruzizezare.Server.Accounts;

/// <summary>What a feature keeps of a player, see <see cref="Books.Read{T}"/>. It is written and read by generated code, so each record is named to
/// a JsonSerializerContext beside it.</summary>
internal interface IRecord
{
    /// <summary>Under which it is kept. It is the record's own and stays for ever, whatever becomes of the class and its name.</summary>
    static abstract string Key { get; }
}

internal static class Records
{
    /// <summary>Two records with one key would overwrite each other's data, so no server may start with them.</summary>
    public static void DemandKeysOfTheirOwn(IEnumerable<Type> types)
    {
        var shared = types.Where(static type => type.IsClass && type.IsAssignableTo(typeof(IRecord))).GroupBy(GetKey).FirstOrDefault(static key => key.Count() > 1);
        if (shared is not null)
            throw new InvalidOperationException($"\"{shared.Key}\" is the key of {string.Join(" and ", shared)}.");
    }

    private static string GetKey(Type record) => (string)record.GetProperty(nameof(IRecord.Key))!.GetValue(null)!;
}
