using System.Globalization;
using Ruzizezare.Client.Core;

namespace Ruzizezare.Client.Session;

// Where the server is, and the note to it that the program was opened.
public sealed partial class NetworkManager
{
    private const string SocketPath = "/ws", AppOpenPath = "/appopen";

    private static readonly HttpClient http = new() { Timeout = TimeSpan.FromSeconds(20) };

    /// <summary>Testers may send the client to another host, which may carry a port.</summary>
    private static async Task<Uri> ServerAddress()
    {
        if (DeviceManager.IsDevBuild && GamePrefs.GetString(Prefs.CurrentIP) is { Length: > 0 } host)
            return new Uri($"{(new Uri($"ws://{host}").IsLoopback ? "ws" : "wss")}://{host}{SocketPath}");
        var server = Launch.Current.Server ?? throw new InvalidOperationException("No game server was named.");
        return new Uri(await server, SocketPath);
    }

    /// <summary>Nobody waits for the answer, and nothing depends on it.</summary>
    private static async Task SendHttpOnAppOpen()
    {
        var attribution = AttributionManager.I;
        var fields = new Dictionary<string, string>
        {
            ["did"] = DeviceManager.GetDeviceId(),
            ["cv"] = DeviceManager.ClientVersion.ToString(CultureInfo.InvariantCulture),
            ["os"] = DeviceManager.Os.ToString(CultureInfo.InvariantCulture),
            ["adid"] = attribution.GetAdId(),
            ["idfa"] = GamePrefs.GetString(Prefs.IDFA),
            ["campaign"] = attribution.GetCampaign(),
            ["network"] = attribution.GetNetwork(),
            ["email"] = GamePrefs.GetString(Prefs.Email),
        };
        try
        {
            var socket = await ServerAddress();
            var page = new UriBuilder(socket) { Scheme = socket.Scheme == Uri.UriSchemeWss ? Uri.UriSchemeHttps : Uri.UriSchemeHttp, Path = AppOpenPath };
            using var form = new FormUrlEncodedContent(fields);
            using var answer = await http.PostAsync(page.Uri, form);
            Debug.Log($"appopen http req success:{answer.IsSuccessStatusCode} statusCode:{(int)answer.StatusCode} message:{answer.ReasonPhrase}");
        }
        catch (Exception error)
        {
            Debug.Log($"appopen http req failed: {error.Message}");
        }
    }
}
