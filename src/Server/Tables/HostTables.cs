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

    private static readonly JsonDocumentOptions strict = new() { AllowDuplicateProperties = false };
    private static readonly JsonSerializerOptions plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static IEnumerable<string> FindFiles(ServerSettings settings) =>
        settings.DataFolder is { } data && Path.Combine(data, FolderName) is var folder && Directory.Exists(folder)
            ? Directory.GetFiles(folder, "*.json", new EnumerationOptions()).Order(StringComparer.Ordinal) : [];

    /// <summary>Reads a changed table. What is missing in it is as in the shipped one; a list or a map counts whole, or nothing could be taken out.</summary>
    /// <exception cref="TableException">It is none.</exception>
    public static Config Read(string file, ServerSettings settings)
    {
        var name = Path.GetFileName(file);
        if (ConfigMap.All.FirstOrDefault(info => info.FileName + ".json" == name) is not { } info)
            throw new TableException(file, "There is no table of this name");
        if (info.Push is null)
            throw new TableException(file, "The game has this table from the player's own program, and takes no other");
        var shipped = Path.Combine(settings.TablesFolder, name);
        var table = File.Exists(shipped) ? Parse(shipped) : [];
        foreach (var (member, value) in Parse(file))
            table[member] = FindFault(member, value) is { } fault ? throw new TableException(file, fault.ToString()) : value!.DeepClone();
        try
        {
            return ShippedTables.Read(Encoding.UTF8.GetBytes(table.ToJsonString(plain)), info.Class);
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
        catch (UnauthorizedAccessException)
        {
            throw new TableException(file, "The system does not let this user read it");
        }
        catch (IOException error) when (error is not TableException)
        {
            throw new TableException(file, error.Message); // another program may hold it open
        }
    }

    /// <summary>Whatever a table is about, nothing in it is left open or below 0, and a price is what the shop takes, which goes by the product's name.</summary>
    private static TableFault? FindFault(string place, JsonNode? value) => value switch
    {
        null => new(place, "must have a value"),
        JsonObject map => map.Select(member => FindFault($"{place}.{member.Key}", member.Value)).FirstOrDefault(static fault => fault is not null) ?? FindWrongPrice(place, map),
        JsonArray list => list.Select((item, i) => FindFault($"{place}[{i}]", item)).FirstOrDefault(static fault => fault is not null),
        _ => value.GetValueKind() == JsonValueKind.Number && value.ToJsonString() is ['-', ..] ? new(place, "must not be below 0") : null,
    };

    private static TableFault? FindWrongPrice(string place, JsonObject pack)
    {
        var texts = pack.Where(static member => member.Value!.GetValueKind() == JsonValueKind.String).ToDictionary(static member => member.Key, static member => (string)member.Value!);
        return texts.FirstOrDefault(static text => text.Key.Equals("cost", StringComparison.OrdinalIgnoreCase)) is { Key: { } key, Value: var cost }
            && texts.Values.FirstOrDefault(static text => Product.GetPackPriceInUSD(text) > 0) is { } product
            && Product.GetPackPriceInUSD(product).ToString("0.00", CultureInfo.InvariantCulture) != cost
            ? new($"{place}.{key}", $"must be the price that {product} names; another price needs another name") : null;
    }
}
