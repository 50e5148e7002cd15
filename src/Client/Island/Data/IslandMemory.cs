/*
 * Stores in GamePrefs which lessons, introductions and popups the player has been through, and the
 * bomb that is still undecided. Flags about one event carry its number in their key and the bomb
 * carries the player's game code, so they don't overwrite those of another event or player. The
 * lesson steps have plain keys and hold for the whole device. What is written is flushed at once,
 * so it outlasts a sudden end of the program.
 */
using System.Globalization;

namespace Ruzizezare.Client.Island;

/// <summary>What the player has seen of the island, as this device remembers it.</summary>
internal static class IslandMemory
{
    public static bool EventsCalloutSeen { get => GamePrefs.GetBool(Prefs.ZedarovOdadirEventsCalloutSeen); set => Keep(Prefs.ZedarovOdadirEventsCalloutSeen, value); }

    public static InitialFtueState InitialFtueCurrState
    {
        get => (InitialFtueState)GamePrefs.GetInt(Prefs.ZedarovOdadirInitialFtueState);
        set => Keep(Prefs.ZedarovOdadirInitialFtueState, (int)value);
    }

    public static BombFtueState BombFtueCurrState
    {
        get => (BombFtueState)GamePrefs.GetInt(Prefs.ZedarovOdadirBombFtueState);
        set => Keep(Prefs.ZedarovOdadirBombFtueState, (int)value);
    }

    public static bool EventIntroSeenFor(int eventId) => GamePrefs.GetBool(Of(Prefs.ZedarovOdadirEventIntroSeen, eventId));

    public static void SetEventIntroSeenFor(int eventId) => Keep(Of(Prefs.ZedarovOdadirEventIntroSeen, eventId), value: true);

    public static bool InfoPopupShownForEvent(int eventId) => GamePrefs.GetBool(Of(Prefs.ZedarovOdadirEventInfoPopupSeen, eventId));

    public static void SetEventInfoPopupSeenFor(int eventId) => Keep(Of(Prefs.ZedarovOdadirEventInfoPopupSeen, eventId), value: true);

    public static bool EventCompleteModalShown(int eventId) => GamePrefs.GetBool(Of(Prefs.ZedarovOdadirEventCompleteModalShown, eventId));

    public static void SetEventCompleteModalShown(int eventId) => Keep(Of(Prefs.ZedarovOdadirEventCompleteModalShown, eventId), value: true);

    /// <summary>The bomb that a player has still to decide about, also when he has closed the program on it.</summary>
    public static ZedarovOdadirBombGrantUiInfo? GetOpenBomb(string? gameCode) =>
        GamePrefs.GetString(Prefs.ZedarovOdadirOpenBomb + gameCode).Split(' ') is [var chest, var seconds, var price]
        && int.TryParse(seconds, CultureInfo.InvariantCulture, out var time) && int.TryParse(price, CultureInfo.InvariantCulture, out var gems) ? new(chest, time, gems) : null;

    /// <summary>
    /// A bomb is saved as three parts with spaces between, such as "2_1 10 10". GetOpenBomb accepts
    /// exactly three, so a chest id must not contain a space. Null where no bomb can be read
    /// returns before the flush.
    /// </summary>
    public static void SetOpenBomb(string? gameCode, ZedarovOdadirBombGrantUiInfo? bomb)
    {
        var key = Prefs.ZedarovOdadirOpenBomb + gameCode;
        if (bomb != null)
            GamePrefs.SetString(key, string.Create(CultureInfo.InvariantCulture, $"{bomb.ChestId} {bomb.RevivalTimeInSeconds} {bomb.RevivalCostInGems}"));
        else if (GetOpenBomb(gameCode) != null)
            GamePrefs.DeleteKey(key);
        else
            return;
        GamePrefs.Flush();
    }

    /// <summary>
    /// Event 12 gives the key followed by 12. The invariant culture keeps the key the same when the
    /// device's language changes, also for a negative number.
    /// </summary>
    private static string Of(string key, int eventId) => key + eventId.ToString(CultureInfo.InvariantCulture);

    private static void Keep(string key, bool value)
    {
        GamePrefs.SetBool(key, value);
        GamePrefs.Flush();
    }

    private static void Keep(string key, int value)
    {
        GamePrefs.SetInt(key, value);
        GamePrefs.Flush();
    }
}

/// <summary>The steps of the first lesson.</summary>
public enum InitialFtueState
{
    /// <summary>
    /// These numbers are what the device keeps: renumbering a step would change the meaning of what
    /// is already saved.
    /// </summary>
    Unassigned = 0,
    HammerInfo = 1,
    ChestInfo = 2,
    KittyBagInfo = 3,
    TreasureChestInfo = 4,
    TreasureProgressionInfo = 5,
    CheckpointInfo = 6,
    FtueOverState = 7,
}

/// <summary>The steps of the lesson on bombs.</summary>
public enum BombFtueState
{
    Unassigned = 0,
    BombChestInfo = 1,
    FtueOverState = 2,
}
