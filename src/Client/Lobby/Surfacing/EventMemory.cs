using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Lobby;

/// <summary>Which events the player has been introduced to. Each is remembered until it ends, also when the program is started anew.</summary>
internal static class EventMemory
{
    private const string Introduced = "introduced:";

    public static bool IsNew(string name) => ClockTime.UnixTimeNow >= GamePrefs.GetLong(Introduced + name);

    /// <param name="secondsToEnd">Of an event that does not tell, it is a day.</param>
    public static void Note(string name, double secondsToEnd)
    {
        GamePrefs.SetLong(Introduced + name, ClockTime.UnixTimeNow + (long)(secondsToEnd > 0 ? secondsToEnd : ClockTime.ONE_DAY));
        GamePrefs.Flush();
    }
}
