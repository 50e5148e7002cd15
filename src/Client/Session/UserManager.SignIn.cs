using System.Text.Json;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Session;

// As whom the player is signed in.
public sealed partial class UserManager
{
    private static readonly string[] identity =
    [
        Prefs.Fbid, Prefs.Apid, Prefs.FbToken, Prefs.FbLimitedToken, Prefs.ApIdToken, Prefs.Name, Prefs.Email, Prefs.AppleEmail, Prefs.UserId, Prefs.PlayerName, Prefs.FbPicUrl, Prefs.PnToken,
    ];

    private readonly HttpClient graph = new(Launch.Current.Route.MakeWeb()) { MaxResponseContentBufferSize = 1 << 16, Timeout = TimeSpan.FromSeconds(20) };

    public LoginType loginType;

    /// <summary>Chosen on the settings screen just now.</summary>
    public LoginType settingsLoginType;

    /// <summary>Whose invitation brought the player here.</summary>
    public string? reffererId = Launch.Current.InvitedBy;
    public bool isAppleLoggedIn;

    private static ISocialNetwork? Social => Launch.Current.SocialNetwork;

    private static DateTimeOffset Now => Launch.Current.Clock.GetUtcNow();

    /// <summary>The server has this device sign in without asking the social network.</summary>
    public bool ShouldBypassFbAuth() => GamePrefs.GetBool(Prefs.BypassFBAuth);

    public bool IsFacebookLimitedLoggedIn() => GamePrefs.GetString(Prefs.FbLimitedToken) != "";

    /// <param name="checkUser">Asks the user record, once there is one, rather than the device.</param>
    public bool IsFbConnected(bool checkUser)
    {
        if (checkUser && userData != null)
            return !string.IsNullOrEmpty(userData.fbid);
        if (ShouldBypassFbAuth())
            return GamePrefs.GetString(Prefs.Fbid) != "";
        return Social is { IsInitialized: true } network
            && (IsFacebookLimitedLoggedIn() || network is { IsLoggedIn: true, CurrentAccessToken.TokenString: not "" });
    }

    /// <inheritdoc cref="IsFbConnected"/>
    public bool IsAppleConnected(bool checkUser) => checkUser && userData != null ? !string.IsNullOrEmpty(userData.apid) : isAppleLoggedIn;

    /// <summary>The player has to sign in with the network again before it tells anything.</summary>
    public bool RefreshFbToken() =>
        !ShouldBypassFbAuth() && !IsFacebookLimitedLoggedIn() && Social?.CurrentAccessToken?.IsValidAt(Now) != true;

    public bool HasFriendListPermission() => ShouldBypassFbAuth()
        || IsFbConnected(checkUser: false) && (IsFacebookLimitedLoggedIn() || Social?.CurrentAccessToken?.Permissions.Contains("user_friends") == true);

    /// <summary>Finds out where the player's own picture lies in the network. It is kept on the device.</summary>
    public async Task GetFBProfilePicUrl()
    {
        if (Social is not { CurrentAccessToken: { } token } network || !token.IsValidAt(Now))
            return;
        try
        {
            var page = new Uri(network.GraphAddress, $"/v20.0/{Uri.EscapeDataString(token.UserId)}/picture?redirect=0&type=large&access_token={Uri.EscapeDataString(token.TokenString)}");
            using var answer = JsonDocument.Parse(await graph.GetStringAsync(page));
            // The player may have signed out meanwhile, and the next one must not appear with this picture.
            if (network.CurrentAccessToken == token && answer.RootElement.TryGetProperty("data", out var data) && data.TryGetProperty("url", out var url))
            {
                GamePrefs.SetString(Prefs.FbPicUrl, url.ValueKind == JsonValueKind.String ? url.GetString()! : "");
                GamePrefs.Flush();
            }
        }
        catch (Exception error) when (error is HttpRequestException or OperationCanceledException or JsonException or InvalidOperationException)
        {
            Debug.LogError($"Error in get picture node: {error.Message}");
        }
    }

    /// <summary>What belongs to another player leaves the device: its proof would keep this one out the next time.</summary>
    private static void ForgetOtherAccounts(UserData user)
    {
        if (GamePrefs.GetString(Prefs.Fbid) is not "" and var member && member != user.fbid)
            ForgetAccount(LoginType.Facebook);
        if (GamePrefs.GetString(Prefs.Apid) is not "" and var apple && apple != user.apid)
            ForgetAccount(LoginType.Apple);
    }

    /// <summary>This device no longer proves that the player has such an account.</summary>
    public static void ForgetAccount(LoginType service)
    {
        if (service == LoginType.Apple)
        {
            Empty(Prefs.Apid, Prefs.ApIdToken);
            return;
        }
        Social?.LogOut();
        Empty(Prefs.Fbid, Prefs.FbToken, Prefs.FbLimitedToken, Prefs.FbPicUrl);
    }

    /// <summary>Ends the player's session. He chooses anew on the screen that the caller loads.</summary>
    public void SignOut()
    {
        foreach (var key in new[] { Prefs.RateDone, Prefs.BranchReferrer })
            GamePrefs.DeleteKey(key);
        ForgetSignIn();
        Reload();
    }

    /// <summary>Forgets on this device who the player is. The guest of the device remains.</summary>
    public static void ForgetSignIn()
    {
        Social?.LogOut();
        Empty(identity);
        GamePrefs.Flush();
    }

    private static void Empty(params ReadOnlySpan<string> keys)
    {
        foreach (var key in keys)
            GamePrefs.SetString(key, "");
    }
}
