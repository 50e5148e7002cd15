/*
 * Follows a race to its end and plays out the result. Initialize, Refresh and the end event all
 * lead to CheckForOverAndWin, which claims an open result once; the answer comes back as an event
 * and runs ShowResult. From there a win leads through the filling bar to the gifts, and a loss
 * waits for the go-on button. Two flags steer this: isClaiming keeps updates from disturbing the
 * result, and stubborn keeps the player from closing the page.
 */
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Leagues;

/// <summary>How the racers stand. When the time is up it asks for the result, shows it, and leads on to the next race.</summary>
public sealed partial class LiveOpsRaceLeaderboardModal : RacePage
{
    private const float PauseBeforeTip = .6f, CheerSeconds = .8f;

    private Sequence? result;

    /// <summary>What the race has brought is being fetched or shown.</summary>
    private bool isClaiming;

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.OnLiveOpsRaceDataUpdate] = _ => Refresh();
        eventsToListen[EventType.OnLiveOpsRaceEnd] = _ => CheckForOverAndWin();
        eventsToListen[EventType.LiveOpsRaceGameRewardClaimAck] = data => ShowResult(((EventData<IReadOnlyList<GameRewardsInfo>>)data!).value);
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        // The page can be opened again, so the last run's sequence is ended before the flags and
        // the view are reset.
        result?.Kill();
        isClaiming = stubborn = false;
        Clear();
        ShowLevel(Race.Data.raceLevel);
        prizes.Show(Race.Data.raceLevel);
        ShowRacers();
        // The toys drive in once per race: the manager clears this mark when a new race starts.
        if (!GamePrefs.GetBool(Prefs.IsLiveOpsRaceLeaderBoardEntryAnimSeen))
        {
            GamePrefs.SetBool(Prefs.IsLiveOpsRaceLeaderBoardEntryAnimSeen, true);
            GamePrefs.Flush();
            Track.Enter();
        }
        // The answer comes back through the data update event and runs Refresh. A race that has
        // run out goes straight to the claim.
        if (Race.IsLiveOpsRaceActive)
            Race.AskForData();
        else
            CheckForOverAndWin();
        // Opens the third chest's tooltip after .6 s, but only when the opener asked for it, the
        // third race is still ahead and its prize holds the ace pack.
        if (data is ModalData<bool> { value: true } && Race.Data.raceLevel < 3 && Race.DoesRace3HaveAcePackInRewards())
            After(PauseBeforeTip, prizes.ToggleLast);
    }

    private void Refresh()
    {
        if (isClaiming)
            return;
        ShowRacers();
        CheckForOverAndWin();
    }

    private void ShowRacers()
    {
        var racers = Race.GetSortedLiveOpsRacePlayersInfo();
        UpdateLeaderboard(racers);
        Track.Show(Theme, racers);
        Time.ShowTime(Race.Data.raceEndTime);
    }

    private void CheckForOverAndWin()
    {
        if (isClaiming || !Race.IsResultOpen)
            return;
        // Closing now would hide what comes. Without an answer the way out is open again.
        isClaiming = stubborn = playButton.Waits = true;
        Race.ClaimResult(() =>
        {
            // The request can fail after the page is gone, or while a result is already playing.
            // In both cases the flags are left alone, or the player could close the page in the
            // middle of the show.
            if (IsAlive && result is not { IsAlive: true })
                isClaiming = stubborn = playButton.Waits = false;
        });
    }

    private void ShowResult(IReadOnlyList<GameRewardsInfo> rewards)
    {
        isClaiming = stubborn = true;
        ShowRacers();
        result?.Kill();
        result = ShowOutcome(rewards.Count > 0);
        // A win holds the cheer for .8 s, then fills the bar, then opens the gifts. The icon index
        // is the level clamped to 1 to 3, less one: level 1 gives 0, level 5 gives 2.
        if (rewards.Count > 0)
            result.Wait(CheerSeconds).Call(() => prizes.Fill(() => GoOn(() => ModalManager.I.OpenGiftRewardsModal(rewards, giftIconIndex: Math.Clamp(Race.Data.raceLevel, 1, 3) - 1, RaceOpeners.OpenNext))));
        else
            result.Call(() =>
            {
                stubborn = false;
                goOnButton.ScaleUpAndActivate(AppearSeconds);
            });
        result.For(this);
    }

    private void GoOn(Action next)
    {
        result?.Kill();
        // The page may have been closed before this runs, and then nothing more may open.
        if (!ModalManager.I.IsModalOpen(this))
            return;
        // Goes through the manager because this page's own CloseModal does nothing while stubborn
        // is set, as it still is after a win.
        ModalManager.I.CloseModal(this);
        next();
    }

    public override void CloseModal()
    {
        if (!stubborn)
            base.CloseModal();
    }

    /// <summary>The stakes stand on the home page.</summary>
    private void OnClickPlay()
    {
        CloseModal();
        EventManager.I.TriggerEventNew(EventType.OnClickBottomMenuButton, PageType.HomePage);
    }
}
