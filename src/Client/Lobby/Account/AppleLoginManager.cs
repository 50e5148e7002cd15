using Ruzizezare.Client.Session;

namespace Ruzizezare.Client.Lobby;

/// <summary>Signing in with an Apple account. It only brings to the device what the game server wants to see at the next connection.</summary>
public static class AppleLoginManager
{
    /// <summary>The machine offers it.</summary>
    public static bool IsSupported => Launch.Current.AppleAuth != null;

    /// <summary>The player has signed in here, and nobody has asked yet whether that still holds.</summary>
    public static bool HasToAsk => IsSupported && !UserManager.I.IsAppleConnected(checkUser: false) && GamePrefs.GetString(Prefs.Apid) != "";

    /// <summary>False if the player has thought better of it, or was told what went wrong. Then he is who he was.</summary>
    public static Task<bool> LogIn() => GamePrefs.GetString(Prefs.Apid) != "" ? AttemptQuickLogin() : SignInWithApple();

    /// <summary>A player who takes his permission back signs in no more by himself.</summary>
    public static async Task CheckCredentialStatus()
    {
        var state = await Launch.Current.AppleAuth!.GetCredentialState(GamePrefs.GetString(Prefs.Apid));
        if (state is CredentialState.Revoked or CredentialState.NotFound or CredentialState.Transferred)
        {
            GamePrefs.SetString(Prefs.Apid, "");
            GamePrefs.SetString(Prefs.ApIdToken, "");
            GamePrefs.SetString(Prefs.UserId, ""); // the account is the member's, and not this device's
            GamePrefs.Flush();
        }
        // Whoever cannot be asked now has not said no, and the server looks at the proof.
        else
            UserManager.I.isAppleLoggedIn = true;
    }

    private static async Task<bool> AttemptQuickLogin()
    {
        var answer = await Launch.Current.AppleAuth!.QuickLogin();
        return answer switch
        {
            { Credential: { } credential } => SaveAppleCredentials(credential),
            { Error: AuthorizationError.Canceled } => false,
            _ => await SignInWithApple(),
        };
    }

    private static async Task<bool> SignInWithApple()
    {
        var answer = await Launch.Current.AppleAuth!.LoginWithAppleId();
        if (answer.Credential is { } credential)
            return SaveAppleCredentials(credential);
        if (answer.Error is not (AuthorizationError.Unknown or AuthorizationError.Canceled))
        {
            FeatureLogger.Log(FeatureLogger.Feature.Core, $"SignIn error {answer.Error}");
            SocialSignIn.TellOfError("FB_CON_MSG");
        }
        return false;
    }

    private static bool SaveAppleCredentials(AppleCredential credential)
    {
        GamePrefs.SetString(Prefs.UserId, "");
        GamePrefs.SetString(Prefs.Apid, credential.User);
        GamePrefs.SetString(Prefs.ApIdToken, credential.IdentityToken);
        if (credential.GivenName != "" && GamePrefs.GetString(Prefs.Name) == "")
            GamePrefs.SetString(Prefs.Name, credential.GivenName);
        if (credential.Email != "")
            GamePrefs.SetString(Prefs.AppleEmail, credential.Email);
        GamePrefs.Flush();
        return true;
    }
}
