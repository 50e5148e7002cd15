using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Game;

/// <summary>After a restart of the program the lobby looks here for a game to go back to.</summary>
internal static class UnfinishedGame
{
    public static string Room => GamePrefs.GetString(Prefs.RoomId);

    /// <summary>What the rooms of one series have in common.</summary>
    public static string Series => GamePrefs.GetString(Prefs.TournamentId);

    public static void Remember(string? room, SuiteType suite)
    {
        GamePrefs.SetString(Prefs.RoomId, room ?? "");
        GamePrefs.SetInt(Prefs.SuiteType, (int)suite);
        GamePrefs.Flush();
    }

    public static void RememberSeries(string? series) => GamePrefs.SetString(Prefs.TournamentId, series ?? "");

    public static void Forget(bool withSeries = false)
    {
        GamePrefs.SetString(Prefs.RoomId, "");
        if (withSeries)
            GamePrefs.SetString(Prefs.TournamentId, "");
        GamePrefs.Flush();
    }
}
