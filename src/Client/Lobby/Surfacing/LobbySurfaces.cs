using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Lobby;

/// <summary>One look whether there is something to show; true ends the round.</summary>
internal sealed record LobbyCheck(int Order, Func<bool> Ends)
{
    public bool NeedsRoom { get; init; }
    public bool ReachesAll { get; init; } = true;
}

/// <summary>Begins the introduction of something new, or answers false if there is nothing to introduce.</summary>
internal sealed record LobbyTutorial(int Order, Func<bool> Begins, bool ReachesAll);

/// <summary>An offer. The server says how important it is and how often it may come up.</summary>
internal sealed record LobbyDialog(Func<bool> MakesSense, Action Open, WaitlistType Type, bool ReachesAll);

/// <summary>Whether something is about to welcome the player. Whatever else there is comes after it.</summary>
internal sealed record LobbyWelcome(Func<bool> IsNear);

/// <summary>Whether the player is left alone by introductions and offers.</summary>
internal sealed record LobbyPeace(Func<bool> IsWanted);

/// <summary>
/// How features surface in the lobby by themselves. Whenever the player comes there, one round goes through all checks in their order; what
/// they queue opens one after the other. Who lives by adverts is left alone by introductions and offers, unless they say otherwise.
/// <code>
/// catalog.LobbyCheck("leaderboard", order: 125, static () => LeaderboardManager.Own?.CheckForLeaderboardRewards());
/// catalog.LobbyTutorial("free-ticket", order: 120, ArenaView.IntroduceTicket);
/// catalog.LobbyDialog(ModalNames.SeasonPassPurchaseModal, static () => Pass is { IsPurchasable: true });
/// </code>
/// </summary>
public static class LobbySurfaces
{
    /// <summary>Places in the order of the checks, for features that come before or after them.</summary>
    public const int FirstGames = 70, Tutorials = 130, Dialogs = 150, Callouts = 190;

    /// <param name="order">Lower numbers come first.</param>
    /// <param name="needsRoom">An introduction: it comes alone, and lets others go first the next time.</param>
    /// <param name="reachesAll">Also players who live by adverts.</param>
    public static void LobbyCheck(this Catalog catalog, string name, int order, Action check, bool needsRoom = false, bool reachesAll = true) =>
        catalog.Add(name, new LobbyCheck(order, () =>
        {
            check();
            return false;
        })
        { NeedsRoom = needsRoom, ReachesAll = reachesAll });

    /// <summary>An event that opens by itself, once for as long as it runs.</summary>
    /// <param name="reachesAll">Also players who live by adverts.</param>
    public static void LobbyIntroduction(this Catalog catalog, string name, int order, Func<bool> makesSense, Func<double> secondsToEnd, Action open, bool reachesAll = true) =>
        catalog.LobbyCheck(name, order, () =>
        {
            if (EventMemory.IsNew(name) && makesSense())
                WaitlistManager.I.QueueInLobby(WaitlistType.AutoPopup, () =>
                {
                    EventMemory.Note(name, secondsToEnd());
                    open();
                });
        }, needsRoom: true, reachesAll);

    /// <summary>While this is so, nothing of a higher order surfaces.</summary>
    public static void LobbyHalt(this Catalog catalog, string name, int order, Func<bool> isSo) => catalog.Add(name, new LobbyCheck(order, isSo));

    /// <summary>Opens the page from which the player went to play, at once, unless a new level is to be celebrated first, or there is something to read, such as how his
    /// game has ended: from that page he might go on to the next one.</summary>
    /// <param name="open">Until it runs, the next round may ask for it anew.</param>
    public static void ReturnTo(Action open)
    {
        if (WaitlistManager.I.GetCountByType(WaitlistType.Levelup) + WaitlistManager.I.GetCountByType(WaitlistType.GameEndScreen) > 0
            || new[] { ModalNames.LevelupModal, ModalNames.CommonModal, ModalNames.AnnouncementModal }.Any(ModalManager.I.IsModalOpenByName))
            WaitlistManager.I.QueueInLobby(WaitlistType.AutoPopup, open, Priority.HIGH);
        else
            open();
    }

    /// <summary>When the player comes back to the game, the round waits until this is so no more.</summary>
    public static void LobbyWelcome(this Catalog catalog, string name, Func<bool> isNear) => catalog.Add(name, new LobbyWelcome(isNear));

    /// <summary>
    /// One introduction a round: the first that begins is the last that is asked. A <see cref="Lobby.LobbyThing"/> brings its own.
    /// </summary>
    /// <param name="reachesAll">Also players who live by adverts.</param>
    public static void LobbyTutorial(this Catalog catalog, string name, int order, Func<bool> begins, bool reachesAll = false) =>
        catalog.Add(name, new LobbyTutorial(order, begins, reachesAll));

    /// <param name="name">The modal's, by which the server's table knows the dialog. One that it doesn't list never comes up.</param>
    /// <param name="open">Where more than the name is needed to open it.</param>
    /// <param name="reachesAll">Also players who live by adverts.</param>
    public static void LobbyDialog(this Catalog catalog, string name, Func<bool> makesSense, Action? open = null, WaitlistType type = WaitlistType.AutoPopup, bool reachesAll = false) =>
        catalog.Add(name, new LobbyDialog(makesSense, open ?? (() => ModalManager.I.OpenModal(name, FromLobby())), type, reachesAll));

    /// <summary>What a modal is opened with that the lobby brings up, so that usage events tell.</summary>
    public static ModalData FromLobby() => new() { LaunchSource = "lobby", ShouldLogServerEvents = true };
}
