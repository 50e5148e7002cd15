using System.Text.Json;
using Ruzizezare.Client.Core;

namespace Ruzizezare.Client.Debugging;

/// <summary>The servers that testers can choose from, as the settings file names them.</summary>
internal sealed record TestServers
{
    private static readonly JsonSerializerOptions format = new(JsonSerializerDefaults.Web) { AllowTrailingCommas = true, ReadCommentHandling = JsonCommentHandling.Skip };

    /// <summary>By the names that are shown.</summary>
    public Dictionary<string, string> Hosts { get; init; } = [];
    public int[] Ports { get; init; } = [];
    public int[] AlternatePorts { get; init; } = [];

    public static TestServers Read()
    {
        try
        {
            return JsonSerializer.Deserialize<TestServers>(File.ReadAllText(Launch.Current.TestServersFile), format) ?? new();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or JsonException)
        {
            FirebaseManager.LogException(error);
            return new();
        }
    }
}
