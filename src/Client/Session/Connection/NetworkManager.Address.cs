using System.Globalization;

namespace Ruzizezare.Client.Session;

// Where the server is, and the note to it that the program was opened.
public sealed partial class NetworkManager
{
    private const string SocketPath = "/ws", AppOpenPath = "/appopen";

    private const int AttemptsPerPort = 3;

    /// <summary>The server that the program was started with, once it is known.</summary>
    public static Uri? OwnServer => Launch.Current.Server is { IsCompletedSuccessfully: true } server ? server.Result : null;

    /// <summary>Testers may send the client to another host. One that carries a port keeps it.</summary>
    public static string GetHost() => ChosenHost ?? OwnServer?.Host ?? "";

    public static int GetPort() => ChosenPort(Prefs.CurrentPort);

    public static int GetAltPort() => ChosenPort(Prefs.CurrentAltPort);

    private static string? ChosenHost => DeviceManager.IsDevBuild && GamePrefs.GetString(Prefs.CurrentIP) is { Length: > 0 } host ? host : null;

    private static int ChosenPort(string key) => DeviceManager.IsDevBuild && GamePrefs.GetInt(key) is > 0 and var port ? port : OwnServer?.Port ?? 0;

    /// <summary>Only servers on this machine are told apart by their ports; when one does not answer, the other port is tried for a while.</summary>
    private async Task<Uri> ServerAddress()
    {
        if (ChosenHost is not { } host)
            return new Uri(await (Launch.Current.Server ?? throw new InvalidOperationException("No game server was named.")), SocketPath);
        var address = new UriBuilder($"ws://{host}{SocketPath}");
        if (!address.Uri.IsLoopback)
            return new Uri($"wss://{host}{SocketPath}");
        if (address.Uri.IsDefaultPort)
            address.Port = reconnect / AttemptsPerPort % 2 == 0 ? GetPort() : GetAltPort();
        return address.Uri;
    }

    /// <summary>A page of the game server, beside the connection.</summary>
    public async Task<Uri> WebAddress(string path)
    {
        var socket = await ServerAddress();
        return new UriBuilder(socket) { Scheme = socket.Scheme == Uri.UriSchemeWss ? Uri.UriSchemeHttps : Uri.UriSchemeHttp, Path = path }.Uri;
    }

    /// <summary>The client does not wait for the answer, and nothing depends on it.</summary>
    private async Task SendHttpOnAppOpen()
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
            using var form = new FormUrlEncodedContent(fields);
            using var answer = await ServerTrust.Current.Web.PostAsync(await WebAddress(AppOpenPath), form);
            Debug.Log($"appopen http req success:{answer.IsSuccessStatusCode} statusCode:{(int)answer.StatusCode} message:{answer.ReasonPhrase}");
        }
        catch (Exception error)
        {
            Debug.Log($"appopen http req failed: {error.Message}");
        }
    }
}
