using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Lobby;

/// <summary>The lobby itself, from its first appearance on.</summary>
public sealed class HomeScene : BaseComponent
{
    protected override void Build()
    {
        Inset = 0;
        Children.Add(new TableManager());
        Children.Add(new FtueHandler());
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        if (UserManager.I.fromLoading)
            SetUnlockedLocal();
        UserManager.I.fromLoading = false;
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        foreach (var news in new[] { EventType.XpBoostUpdate, EventType.OnARollUpdate, EventType.CheckForEventsCalloutPopup })
            eventsToListen[news] = static _ => EventCallouts.I.Check();
        eventsToListen[EventType.PostOnboardingFirstNudge] = static _ => ArenaView.ShowFirstGameNudge();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        WaitlistManager.I.Resume();
    }

    protected override void OnStart()
    {
        base.OnStart();
        AudioManager.I.PlayLobbyBGM();
        // After a sign-in it waits for what the server tells of the lobby. The page has to be there: its parts answer.
        if (GameManager.I.lastGameConfiguration != null)
            After(0, PopupPriorityManager.I.CheckAllFTUEsAndPopups);
        FirebaseManager.LogEvent("lobby_screen_view");
    }

    /// <summary>
    /// What the player has grown beyond needs no more ceremony. The stakes of his present level are left as they are, so that a stake he has
    /// just reached still opens before the player's eyes.
    /// </summary>
    private static void SetUnlockedLocal()
    {
        var level = UserManager.I.GetCurrentLevel();
        foreach (var stake in ConfigManager.I.GetBetConfig(GameMode.Public, RoomType.Classic, MatchType.None, SuiteType.Regular).GetBetOptions())
            if (stake.unlockLevel != level)
                GamePrefs.SetBool(ArenaCard.UnlockKey(stake), stake.unlockLevel < level);
        GamePrefs.Flush();
    }
}
