using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Game;

/// <summary>After a restart of the program the lobby looks here for a game to go back to.</summary>
internal static class UnfinishedGame
{
    /// <summary>Until the server has said into which room it has let the player. It knows where he is.</summary>
    private const string UnknownRoom = "unknown";

    /// <summary>The same, but the player has read that he is in none.</summary>
    private const string GivenUp = "given up";

    public static bool IsKnown => Room != "" || Series != "";

    public static string Room => GamePrefs.GetString(Prefs.RoomId);

    /// <summary>What the rooms of one series have in common.</summary>
    public static string Series => GamePrefs.GetString(Prefs.TournamentId);

    public static void Remember(string? room, SuiteType suite)
    {
        GamePrefs.SetString(Prefs.RoomId, room ?? "");
        GamePrefs.SetInt(Prefs.SuiteType, (int)suite);
        GamePrefs.Flush();
    }

    /// <summary>The server may let the player in, though its answer is lost or the program ends before.</summary>
    public static void RememberJoin(SuiteType suite) => Remember(UnknownRoom, suite);

    public static void RememberGivingUp(SuiteType suite) => Remember(GivenUp, suite);

    /// <summary>The player was told that he could not join. Should the server still search an opponent for him, he wants none.</summary>
    public static bool IsGivenUp => Room == GivenUp;

    public static void RememberSeries(string? series) => GamePrefs.SetString(Prefs.TournamentId, series ?? "");

    public static void Forget(bool withSeries = false)
    {
        GamePrefs.SetString(Prefs.RoomId, "");
        if (withSeries)
            GamePrefs.SetString(Prefs.TournamentId, "");
        GamePrefs.Flush();
    }
}
