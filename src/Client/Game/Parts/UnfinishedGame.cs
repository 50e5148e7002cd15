using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Game;

/// <summary>After a restart of the program the lobby looks here for a game to go back to.</summary>
internal static class UnfinishedGame
{
    /// <summary>Until the server has said into which room it has let the player. It knows where he is.</summary>
    private const string UnknownRoom = "unknown";

    public static bool IsKnown => Room != "" || Series != "";

    public static string Room => GamePrefs.GetString(Prefs.RoomId);

    /// <summary>What the rooms of one series have in common.</summary>
    public static string Series => GamePrefs.GetString(Prefs.TournamentId);

    /// <summary>The player was told that he could not join. Should the server still search an opponent for him, he wants none.</summary>
    public static bool IsGivenUp => GamePrefs.GetBool(Prefs.IsRoomGivenUp);

    public static void Remember(string? room, SuiteType suite) => Remember(room, suite, isGivenUp: false);

    private static void Remember(string? room, SuiteType suite, bool isGivenUp)
    {
        GamePrefs.SetString(Prefs.RoomId, room ?? "");
        GamePrefs.SetBool(Prefs.IsRoomGivenUp, isGivenUp);
        GamePrefs.SetInt(Prefs.SuiteType, (int)suite);
        GamePrefs.Flush();
    }

    /// <summary>The server may let the player in, though its answer is lost or the program ends before.</summary>
    public static void RememberJoin(SuiteType suite) => Remember(UnknownRoom, suite);

    public static void RememberGivingUp(SuiteType suite) => Remember(UnknownRoom, suite, isGivenUp: true);

    public static void RememberSeries(string? series) => GamePrefs.SetString(Prefs.TournamentId, series ?? "");

    public static void Forget(bool withSeries = false)
    {
        GamePrefs.SetString(Prefs.RoomId, "");
        GamePrefs.SetBool(Prefs.IsRoomGivenUp, false);
        if (withSeries)
            GamePrefs.SetString(Prefs.TournamentId, "");
        GamePrefs.Flush();
    }
}
