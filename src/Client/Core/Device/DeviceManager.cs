using Ruzizezare.Protocol.Platform;

namespace Ruzizezare.Client.Core;

/// <summary>What the server and the other features ask about this program and the machine it runs on.</summary>
public static class DeviceManager
{
    /// <summary>Version of the protocol and of the client, as the server knows it.</summary>
    public const int ClientVersion = 154;

    /// <summary>The platform's number on the wire.</summary>
    public const int Os = 1;

    private const int FrameRate = 60;
    private const string IdentityFile = "device-id.txt", SecondCopy = "device-id.copy.txt";
    private const int IdLength = 32, PrefixLength = 4;

    private static readonly StageLocal<string> deviceId = new(static () =>
    {
        var made = Launch.Current.Route.MakeSecret(IdLength);
        return LocalFile.ReadOr(made, () => LocalFile.ReadOrWrite(IdentityFile, made, SecondCopy, static text => text.Length == IdLength && text.All(char.IsAsciiHexDigit)));
    });

    private static readonly StageLocal<OwnAddresses> publishersAddresses = new(static () => ConfigManager.GetShippedConfig<AppConfig>().addresses ?? new());

    public static bool IsDevBuild => Launch.Current.IsDevelopment;

    /// <summary>The version that players see.</summary>
    public static string GetAppVersion() => typeof(DeviceManager).Assembly.GetName().Version!.ToString(3);

    /// <summary>
    /// Made once, at random: a client that has it is this device's guest, so it lies in a file of its own that outlives every reset of the settings.
    /// Testers add something to it to be another player.
    /// </summary>
    public static string GetDeviceId() => IsDevBuild ? deviceId.Value + GamePrefs.GetString(Prefs.CustomDeviceId) : deviceId.Value;

    public static string GetDeviceIdPrefix() =>
        deviceId.Value is { Length: >= PrefixLength } id ? id[..PrefixLength] : Launch.Current.CipherFallback;

    /// <summary>Testers may want to see fewer frames than players do, or more.</summary>
    public static void CheckAndSetCustomFPS() =>
        Stage.Current.Machine.FrameRate = DebugSwitches.IsOn(DebugPrefs.UseCustomFPS) && GamePrefs.GetInt(DebugPrefs.CustomFPS) is > 0 and var wanted ? wanted : FrameRate;

    /// <summary>Some machines let the player forbid that he is followed. This one doesn't ask, but testers may want to see how it is there.</summary>
    public static bool ShouldPromptFbLimitedLogin() => DebugSwitches.IsOn(DebugPrefs.LimitedLogin);

    public static void OpenLink(string address) => Stage.Current.Machine.OpenPage(address);

    /// <summary>Empty where the publisher has not said where players get the newest version.</summary>
    public static string ApplicationPage => Addresses.game ?? "";

    /// <summary>Those of the server. A friend who keeps one may have none, and then those hold that the program was handed out with.</summary>
    public static OwnAddresses Addresses
    {
        get
        {
            var (server, publisher) = (ConfigManager.I.GetConfig<AppConfig>().addresses ?? new(), publishersAddresses.Value);
            return new()
            {
                game = Choose(server.game, publisher.game),
                privacy = Choose(server.privacy, publisher.privacy),
                terms = Choose(server.terms, publisher.terms),
                support = string.IsNullOrEmpty(server.support) ? publisher.support : server.support,
                partners = Choose(server.partners, publisher.partners),
                home = Choose(server.home, publisher.home),
                community = Choose(server.community, publisher.community),
                photos = Choose(server.photos, publisher.photos),
            };

            // A button that leads nowhere would be worse than none.
            static string? Choose(params string?[] pages) => Array.Find(pages, OwnAddresses.IsPage);
        }
    }

    public static void OpenApplicationURL() => OpenLink(ApplicationPage);

    /// <param name="recipient">It may come from a stranger's server. Some mail programs attach the files that a link names, and some take a mere "&amp;" or "'" for the
    /// end of the address, so only a plain one gets into the link.</param>
    public static void CallEmail(string title, string recipient)
    {
        var isPlain = recipient.All(static letter => char.IsLetterOrDigit(letter) || "@.-_+".Contains(letter));
        OpenLink($"mailto:{(isPlain ? recipient : "")}?subject={Uri.EscapeDataString(title)}");
    }
}
