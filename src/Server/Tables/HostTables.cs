using System.Globalization;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Server.Tables;

/// <summary>The tables that whoever runs the server has changed. They lie beside the accounts, where an update leaves them alone.</summary>
internal static class HostTables
{
    public const string FolderName = "tables";

    /// <summary>Sums and products of such figures can still be reckoned with.</summary>
    private const long MostOfAnything = 1_000_000_000_000;

    private const string HalfLetter = @"has half a letter, such as \ud83d without the other half";

    private static readonly JsonDocumentOptions strict = new() { AllowDuplicateProperties = false, AllowTrailingCommas = true };
    private static readonly JsonSerializerOptions plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <exception cref="TableException">Nobody can tell which tables were changed, so by the shipped ones another game would be played.</exception>
    public static IEnumerable<string> FindFiles(ServerSettings settings)
    {
        if (settings.DataFolder is not { } data || Path.Combine(data, FolderName) is var folder && !Path.Exists(folder))
            return [];
        try
        {
            var entries = Directory.GetFileSystemEntries(folder, "*", new EnumerationOptions { IgnoreInaccessible = false });
            // Some editors add an ending of their own, and some systems don't show it.
            foreach (var misnamed in entries.Where(static entry => Path.GetExtension(entry) is not ".json" and var ending && ending.ToLowerInvariant() is ".json" or ".txt"))
                settings.Log($"{misnamed}: The name of a table ends with .json, so this changes nothing.");
            var files = Array.FindAll(entries, static entry => Path.GetExtension(entry) == ".json");
            return Array.Find(files, Directory.Exists) is { } other ? throw new TableException(other, "It is a folder, and a table is a file") : files.Order(StringComparer.Ordinal);
        }
        catch (Exception error) when (error is UnauthorizedAccessException or IOException and not TableException)
        {
            throw new TableException(folder, File.Exists(folder) ? "It is a file, and the tables lie in a folder" : "The system does not let this user read it");
        }
    }

    /// <summary>Reads a changed table. What is missing in it is as in the shipped one; a list or a map counts whole, or nothing could be taken out.</summary>
    /// <exception cref="TableException">It is none.</exception>
    public static Config Read(string file, ServerSettings settings)
    {
        var name = Path.GetFileName(file);
        if (ConfigMap.All.FirstOrDefault(info => info.FileName + ".json" == name) is not { } info)
            throw new TableException(file, "There is no table of this name");
        if (!info.IsHosts)
            throw new TableException(file, "The game has this table from the player's own program, and takes no other");
        var shipped = Path.Combine(settings.TablesFolder, name);
        var table = File.Exists(shipped) ? Parse(shipped) : [];
        var changes = Parse(file);
        // It comes in place of each letter that is written otherwise.
        if (File.ReadAllText(file).Contains('\uFFFD'))
            settings.Log($"{file}: It must be saved as UTF-8. Some letters in it cannot be read.");
        foreach (var (member, value) in changes)
            table[member] = FindFault(member, value) is { } fault ? throw new TableException(file, fault.ToString()) : value!.DeepClone();
        foreach (var (place, price) in FindWrongPrices(changes))
        {
            if (price > 0)
                throw new TableException(file, $"{place} must be {Write(price)}, the price at the end of the pack's name");
            // All else goes on, also after an update.
            settings.Log($"{file}: {place} must be the price at the end of the pack's name, as in ruz_store_gems_0.99usd. Nobody can buy this pack.");
        }
        try
        {
            var read = ShippedTables.Read(Encoding.UTF8.GetBytes(table.ToJsonString(plain)), info.Class);
            // Misspelt, or dropped by an update, which must not end the start.
            foreach (var member in FindUnknown(changes, JsonNode.Parse(WireCodec.Write(read))))
                settings.Log($"{file}: The table has no {member}, so that changes nothing.");
            return read;
        }
        catch (WireException error)
        {
            throw new TableException(file, $"{error.Member} must be a value like the shipped table's");
        }
    }

    private static JsonObject Parse(string file)
    {
        try
        {
            return JsonNode.Parse(File.ReadAllText(file), documentOptions: strict) as JsonObject ?? throw new TableException(file, "Line 1 must begin with {");
        }
        catch (JsonException error)
        {
            // The parser adds the place once more, in its own way.
            throw new TableException(file, $"{(error.LineNumber is { } line ? $"Line {line + 1}" : "It")} cannot be read: {error.Message.Split(" LineNumber:")[0]}");
        }
        catch (InvalidOperationException)
        {
            throw new TableException(file, $"A name in it {HalfLetter}");
        }
        catch (UnauthorizedAccessException)
        {
            throw new TableException(file, "The system does not let this user read it");
        }
        catch (IOException error) when (error is not TableException)
        {
            throw new TableException(file, error.Message); // another program may hold it open
        }
    }

    /// <summary>The names that the game has not read: a table is written whole, with all that it has.</summary>
    private static IEnumerable<string> FindUnknown(JsonNode? changes, JsonNode? whole) => (changes, whole) switch
    {
        (JsonObject map, JsonObject all) => map.SelectMany(member =>
            all.TryGetPropertyValue(member.Key, out var known) ? FindUnknown(member.Value, known) : [member.Value!.GetPath().TrimStart('$', '.')]),
        (JsonArray list, JsonArray all) => list.Zip(all).SelectMany(static pair => FindUnknown(pair.First, pair.Second)),
        _ => [],
    };

    /// <summary>Whatever a table is about, nothing in it is left open, below 0 or beyond all counting.</summary>
    private static TableFault? FindFault(string place, JsonNode? value) => value switch
    {
        null => new(place, "must have a value"),
        JsonObject map => map.Select(member => FindFault($"{place}.{member.Key}", member.Value)).FirstOrDefault(static fault => fault is not null),
        JsonArray list => list.Select((item, i) => FindFault($"{place}[{i}]", item)).FirstOrDefault(static fault => fault is not null),
        _ when value.GetValueKind() == JsonValueKind.Number => value.ToJsonString() is ['-', ..] ? new(place, "must not be below 0")
            : value.GetValue<double>() > MostOfAnything ? new(place, $"must be {MostOfAnything} or less") : null,
        _ => value.GetValueKind() == JsonValueKind.String && !IsText(value) ? new(place, HalfLetter) : null,
    };

    /// <summary>The parser only looks into a text when somebody wants to have it.</summary>
    private static bool IsText(JsonNode value)
    {
        try
        {
            return value.GetValue<string>() is not null;
        }
        catch (InvalidOperationException)
        {
            return false;
        }
    }

    /// <summary>The packs that cost something else than the shop takes, which goes by the product's name; and what that names, 0 for nothing.</summary>
    private static IEnumerable<(string Place, double Price)> FindWrongPrices(JsonNode? value)
    {
        if (value is JsonArray list)
            return list.SelectMany(FindWrongPrices);
        if (value is not JsonObject map)
            return [];
        var texts = map.Where(static member => member.Value!.GetValueKind() == JsonValueKind.String).ToDictionary(static member => member.Key, static member => (string)member.Value!);
        var price = texts.Values.Select(Product.GetPackPriceInUSD).FirstOrDefault(static price => price > 0);
        return map.SelectMany(static member => FindWrongPrices(member.Value)).Concat(
            from text in texts
            where text.Key.Equals("cost", StringComparison.OrdinalIgnoreCase)
            where price > 0 || text.Value.AsSpan().ContainsAnyInRange('1', '9') // or it is free
            where Write(price) != text.Value
            select (map[text.Key]!.GetPath().TrimStart('$', '.'), price));
    }

    private static string Write(double price) => price.ToString("0.00", CultureInfo.InvariantCulture);
}
