namespace Ruzizezare.Client.Core;

/// <summary>By which the server reaches a player whose window is away. It is as secret as a password, and goes when he signs out.</summary>
public static class PushToken
{
    private const int Length = 32;

    public static string GetToken()
    {
        if (GamePrefs.GetString(Prefs.PnToken) is { Length: > 0 } known)
            return known;
        var token = Launch.Current.Route.MakeSecret(Length);
        GamePrefs.SetString(Prefs.PnToken, token);
        GamePrefs.Flush();
        return token;
    }
}
