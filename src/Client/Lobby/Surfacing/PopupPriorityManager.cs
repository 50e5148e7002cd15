using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Client.Lobby;

/// <summary>
/// Decides what surfaces in the lobby by itself, and in which order: after a sign-in as soon as the server has told what goes on, and after
/// every game. It shows nothing; features register what they have, and what is queued opens when the screen is free.
/// </summary>
public sealed class PopupPriorityManager : Singleton<PopupPriorityManager>
{
    private const double RetrySeconds = .2;

    /// <summary>So many offers come in a row, if the server wants it. A player who came to play sees the rest another time.</summary>
    private const int MostInARow = 2;

    /// <summary>What the last round has queued and the player has not seen yet. The new round knows better.</summary>
    private static readonly WaitlistType[] outdated =
        [WaitlistType.AutoPopup, WaitlistType.FeatureProgress, WaitlistType.FTUE, WaitlistType.FtueCheck, WaitlistType.TrophyRoad];

    /// <summary>What the player has to answer before he can go on.</summary>
    private static readonly WaitlistType[] surfacing = [WaitlistType.AutoPopup, WaitlistType.FTUE, WaitlistType.TrophyRoad, WaitlistType.Invitometer];

    /// <summary>The round in which each introduction last came up. The longer ago, the earlier it comes again.</summary>
    private readonly Dictionary<string, int> lastTurns = [];
    private int rounds;

    /// <summary>Nothing has happened since the last round, all of which was seen: a search for an opponent was given up, for instance.</summary>
    private bool isQuiet;
    private (UserData? Player, int? Games) lastRound;

    private static int Waiting => surfacing.Sum(WaitlistManager.I.GetCountByType);

    /// <summary>One introduction is enough, whichever feature it comes from, and no offer stands between it and the game.</summary>
    private bool HasRoom => !isQuiet && Waiting == 0 && WaitlistManager.I.GetWaitlistCountForPriorityQueue() < WaitlistManager.MaxWaitlistInPriorityQueue;

    private bool IsLeftAlone => Stage.Catalog.All<LobbyPeace>().Any(entry => Answer(entry.Key, entry.Value.IsWanted));

    private bool IsWelcomeNear => Stage.Catalog.All<LobbyWelcome>().Any(entry => Answer(entry.Key, entry.Value.IsNear));

    protected override void OnCreate()
    {
        base.OnCreate();
        // The next player has seen none of it.
        UserManager.I.Reloading += lastTurns.Clear;
        foreach (var (name, dialog) in Stage.Catalog.All<LobbyDialog>())
        {
            DialogLaunchManager.I.RegisterDialogLaunchCheck(name, () => (dialog.ReachesAll || !IsLeftAlone) && Answer(name, dialog.MakesSense));
            DialogLaunchManager.I.RegisterDialogLauncher(name, () => WaitlistManager.I.QueueInLobby(dialog.Type, dialog.Open));
        }
    }

    protected override void RegisterPersistentEventsToListen()
    {
        base.RegisterPersistentEventsToListen();
        persistentEventsToListen[EventType.OnLobbyInfoGet] = _ => CheckAllFtuesAndPopupsOnHomeSceneLoad();
    }

    /// <summary>The information may come while the first screen still shows, and no player wants an offer before the welcome.</summary>
    public void CheckAllFtuesAndPopupsOnHomeSceneLoad()
    {
        if (GameHelper.IsActiveScene(SceneNames.Loading) || GameHelper.IsActiveScene(SceneNames.Home) && IsWelcomeNear)
            After(RetrySeconds, CheckAllFtuesAndPopupsOnHomeSceneLoad, nameof(CheckAllFtuesAndPopupsOnHomeSceneLoad));
        else if (GameHelper.IsActiveScene(SceneNames.Home) && !OnboardingManager.I.ShowOnboardingFlow())
            CheckAllFTUEsAndPopups();
    }

    public void CheckAllFTUEsAndPopups()
    {
        var round = (UserManager.I.userData, UserManager.I.userData?.gameStat.gamesPlayed);
        isQuiet = Waiting == 0 && round == lastRound;
        lastRound = round;
        foreach (var type in outdated)
            WaitlistManager.I.RemoveWaitlistOfType(type);
        if (DebugSwitches.IsOn(DebugPrefs.DisableFtuesAndPopups))
            return;
        rounds++;
        foreach (var (name, check) in Stage.Catalog.All<LobbyCheck>().OrderBy(entry => lastTurns.GetValueOrDefault(entry.Key)).ThenBy(static entry => entry.Value.Order).ToArray())
            if ((!check.NeedsRoom || HasRoom) && (check.ReachesAll || !IsLeftAlone) && Ends(name, check))
                return;
    }

    private bool Ends(string name, LobbyCheck check)
    {
        var waiting = Waiting;
        var ends = Answer(name, check.Ends);
        if (check.NeedsRoom && Waiting > waiting)
            lastTurns[name] = rounds;
        return ends;
    }

    internal void BeginOneTutorial()
    {
        foreach (var (name, tutorial) in Stage.Catalog.All<LobbyTutorial>().OrderBy(static entry => entry.Value.Order))
            if ((tutorial.ReachesAll || !IsLeftAlone) && Answer(name, tutorial.Begins))
                return;
    }

    internal void QueueDialogs()
    {
        if (!HasRoom)
            return;
        var table = ConfigManager.I.GetConfig<DialogPriorityConfig>();
        var limits = table.SurfaceLimits ?? [];
        foreach (var name in DialogLaunchManager.I.GetDialogsToLaunch(table.PriorityBase ?? [], limits, Math.Min(table.MaxRun, MostInARow)))
            DialogLaunchManager.I.TryLaunch(new(name, limits, table.MaxSurfaces));
    }

    /// <summary>A feature that fails has nothing to show, and the others go on.</summary>
    private bool Answer(string name, Func<bool> question)
    {
        var answer = false;
        Stage.Log.Guard(this, name, () => answer = question());
        return answer;
    }
}
