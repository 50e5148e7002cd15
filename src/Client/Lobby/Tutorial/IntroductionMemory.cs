namespace Ruzizezare.Client.Lobby;

/// <summary>Which introductions the player has seen.</summary>
public static class IntroductionMemory
{
    /// <summary>Under these keys it was once kept whether to introduce the thing, so there false means seen.</summary>
    private static readonly string[] keysOfWishes = [Prefs.ShowAdFTUE, Prefs.DailyQuestFTUE, Prefs.DuruvIzizFTUE, Prefs.RezezErerFTUE, Prefs.FreeTicketFTUE];

    public static bool IsNew(string key) => GamePrefs.GetBool(key, !ValueOfSeen(key)) != ValueOfSeen(key);

    public static void Note(string key)
    {
        GamePrefs.SetBool(key, ValueOfSeen(key));
        GamePrefs.Flush();
    }

    private static bool ValueOfSeen(string key) => !keysOfWishes.Contains(key);
}
