/*
 * Signs the player in through the platform's social network and writes what it learns to
 * GamePrefs. LogIn takes one of two ways: the limited one, where a nonce ties the returned token
 * to this request, or the ordinary one, where an access token is followed by a question for the
 * profile. Either way stores its own token and empties the other's along with the stored user id.
 * Nothing is written before the checks have passed; a failure after the login call signs out of
 * the network first, then shows a dialog and gives false.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Lobby;

/// <summary>Signing in with an account of the social network. It only brings to the device what the game server wants to see at the next connection.</summary>
public static class SocialSignIn
{
    private const int NonceLength = 32;

    private static readonly string[] permissions = ["gaming_profile", "gaming_user_picture", "email", "user_friends"];

    /// <summary>False if the player has thought better of it, or was told what went wrong. Then he is who he was.</summary>
    public static async Task<bool> LogIn()
    {
        // The pattern fails both for a platform without a network (null) and for a network that is
        // not ready yet.
        if (Launch.Current.SocialNetwork is not { IsInitialized: true } network)
            return Fail("FB_CON_MSG");
        if (DeviceManager.ShouldPromptFbLimitedLogin())
            return await LogInLimited(network);
        var login = await network.LogIn(permissions);
        if (login.Error != "")
        {
            network.LogOut();
            return Fail(login.Error);
        }
        // An empty result without an error means that no login took place: the answer is false
        // without a dialog, and the profile is not asked for.
        return login.Result != "" && Keep(network, await network.Ask("/me?fields=first_name,email"));
    }

    private static async Task<bool> LogInLimited(ISocialNetwork network)
    {
        var nonce = Launch.Current.Route.MakeSecret(NonceLength);
        var login = await network.LogInWithTrackingPreference(permissions, nonce);
        // && binds before ||, so this catches an error, or a token that carries another nonce than
        // the one just made. An empty token without an error passes on to the next check, which
        // ends quietly.
        if (login.Error != "" || login.Token != "" && login.Nonce != nonce)
        {
            network.LogOut();
            return Fail(login.Error != "" ? login.Error : "FB_CON_MSG");
        }
        if (login.Token == "")
            return false;
        foreach (var (key, value) in new[]
                 {
                     (Prefs.Fbid, login.UserId), (Prefs.FbLimitedToken, login.Token), (Prefs.FbToken, ""), (Prefs.UserId, ""),
                     (Prefs.Name, login.Name), (Prefs.Email, login.Email), (Prefs.FbPicUrl, login.ImageAddress),
                 })
            GamePrefs.SetString(key, value);
        GamePrefs.Flush();
        return true;
    }

    private static bool Keep(ISocialNetwork network, SocialAnswer profile)
    {
        // The token is read only after the profile has arrived, and an empty one counts as none.
        if (profile.Error != "" || network.CurrentAccessToken is not { TokenString: not "" } token || Read(profile.Result) is not { } member)
        {
            network.LogOut();
            return Fail(profile.Error != "" ? profile.Error : "FB_CON_MSG");
        }
        GamePrefs.SetString(Prefs.Fbid, token.UserId);
        GamePrefs.SetString(Prefs.FbToken, token.TokenString);
        GamePrefs.SetString(Prefs.FbLimitedToken, ""); // of who was here before
        GamePrefs.SetString(Prefs.UserId, "");
        // A fact that is there but is no string becomes "": {"first_name":"Ana","email":null}
        // stores "Ana" and an empty address. A fact that is missing leaves its stored value alone.
        foreach (var (fact, key) in new[] { ("first_name", Prefs.Name), ("email", Prefs.Email) })
            if (member.TryGetPropertyValue(fact, out var value))
                GamePrefs.SetString(key, value is JsonValue text && text.TryGetValue(out string? known) ? known : "");
        GamePrefs.Flush();
        return true;
    }

    /// <summary>
    /// Null for text that is no JSON, and also for valid JSON that is no object, such as "[]",
    /// because the cast then yields null.
    /// </summary>
    private static JsonObject? Read(string text)
    {
        try
        {
            return JsonNode.Parse(text) as JsonObject;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    private static bool Fail(string reason)
    {
        TellOfError(reason);
        return false;
    }

    /// <summary>
    /// AppleLoginManager shows its errors through this too. The reason is a key such as FB_CON_MSG
    /// or the error text that the network gave.
    /// </summary>
    internal static void TellOfError(string reason) => ModalManager.I.OpenCommonModal(new CommonModalParams
    {
        heading = "LOGIN_ERR",
        message = reason,
        greenBtnName = "OKAY",
        greenBtnAction = static _ => ModalManager.I.CloseCommonModal(),
    });
}
