/*
 * Reads the hosts and ports that testers can choose from out of a JSON file, using generated
 * serializer code that allows comments and trailing commas.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Ruzizezare.Client.Debugging;

/// <summary>The servers that testers can choose from, as the settings file names them.</summary>
internal sealed record TestServers
{
    /// <summary>By the names that are shown.</summary>
    public Dictionary<string, string> Hosts { get; set; } = [];
    public int[] Ports { get; set; } = [];
    public int[] AlternatePorts { get; set; } = [];

    /// <summary>
    /// Gives an empty set, and never null, if the file can't be read, isn't valid JSON or holds
    /// just the word null. The first two cases are logged; other kinds of exception reach the
    /// caller.
    /// </summary>
    public static TestServers Read()
    {
        try
        {
            return JsonSerializer.Deserialize(File.ReadAllText(Launch.Current.TestServersFile), TestServersJson.Default.TestServers) ?? new();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or JsonException)
        {
            FirebaseManager.LogException(error);
            return new();
        }
    }
}

[JsonSourceGenerationOptions(JsonSerializerDefaults.Web, AllowTrailingCommas = true, ReadCommentHandling = JsonCommentHandling.Skip)]
[JsonSerializable(typeof(TestServers))]
internal sealed partial class TestServersJson : JsonSerializerContext;
