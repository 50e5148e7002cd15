/*
 * Offers the next race with its level, rivals and rewards, and leads over to the leaderboard once
 * the race runs. A click sends the request; the started event, or a data update that shows a
 * running race, then calls TransitionToLeaderBoard. There the toys drive off before the pages
 * change. isLeaving makes sure that this happens once, and the button's Waits tells Catch that a
 * start request is still out.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Leagues;

namespace Ruzizezare.Client.Leagues;

/// <summary>Presents the next race and its prize, and starts it.</summary>
public sealed class LiveOpsRaceStartPopUp : RacePage
{
    private readonly Locale call = new() { Style = Styles.Title, Align = Align.Center, Balances = true, Left = 32, Right = 32, MaxLines = 2, Shrinks = true };
    private readonly Row rewards = new() { Left = 24, Right = 24, Gap = 16, Justify = Align.Center };
    private readonly Row acePackTag = new()
    {
        Left = 24,
        Right = 24,
        Gap = 10,
        Justify = Align.Center,
        Children = { new Sprite("cards/pack/violet") { Size = new Vector2(30, 38) }, new Locale("RACE_3_CARDS") { Style = Styles.Small, MaxLines = 1, Shrinks = true } },
    };
    private readonly Button startButton = new("START_RACE") { Format = ButtonSize.Large, Glows = true, Left = 32, Right = 32 };
    /// <summary>
    /// Set when the toys begin to leave; from then on further events must not start a second change
    /// of page.
    /// </summary>
    private bool isLeaving;

    protected override void Build()
    {
        base.Build();
        startButton.Clicked += OnClickStart;
        container.Children.Add(
        [
            call.At(538, .45f),
            new Locale("RACE_HOW") { Style = Styles.Body, Align = Align.Center, Balances = true, Left = 56, Right = 56 }.At(628, .5f),
            rewards.At(742, .6f),
            acePackTag.At(916, .68f),
            startButton.At(ButtonTop, ButtonShare),
            new HotKey(Key.Enter, Key.Space) { Buttons = { startButton } },
        ]);
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.OnLiveOpsRaceStarted] = _ => TransitionToLeaderBoard();
        eventsToListen[EventType.OnLiveOpsRaceEventEnd] = _ => CloseModal();
        eventsToListen[EventType.OnLiveOpsRaceDataUpdate] = _ => Catch();
    }

    public override void Initialize(ModalData? data)
    {
        // Comes first because it sets Theme, which the track and the engine sound below need.
        base.Initialize(data);
        (isLeaving, startButton.Waits, startButton.Interactable) = (false, false, true);
        // Level 1 if the last race was not in the current event, one level up after a first place
        // but not past the last level, and otherwise the same level again.
        var level = Race.GetNextLiveOpsRaceLevel();
        ShowLevel(level);
        var rivals = ConfigManager.I.GetConfig<LiveOpsRaceConfig>().GetRivalCount(level);
        call.SetLocaleText("RACE_CALL", ("NMBR", rivals));
        Time.ShowTime(Race.Data.featureEventTimeData?.timeLeftToNextEndInSeconds ?? 0);
        // The page can be opened again, and would otherwise still show the rewards of the last
        // time.
        rewards.Children.Clear();
        foreach (var reward in Race.GetRewards(level))
            rewards.Children.Add(new RewardItem(reward));
        // Points ahead to the third race, so it is left out once that race is the one on offer.
        acePackTag.Active = level < 3 && Race.DoesRace3HaveAcePackInRewards();
        Track.ShowStart(Theme, rivals);
        AudioManager.I.PlayEffectInLoop(Theme.Engine);
    }

    protected override void OnDisable()
    {
        // Ends the engine sound when the page closes without a start. The audio manager may be
        // gone by now, hence the null check.
        AudioManager.Instance?.StopEffectInLoop();
        base.OnDisable();
    }

    private void OnClickStart()
    {
        startButton.Waits = true;
        FirebaseManager.LogEvent(ScreenState.I.OnHomePage ? "Race_widget_start" : "Events_race_start_click");
        // Only failure comes back here, and frees the button for another try. Success arrives as
        // OnLiveOpsRaceStarted.
        Race.StartRace(this, () => startButton.Waits = false);
    }

    /// <summary>The server may know of a race that began while the line was broken, or of one whose result the player has not fetched.</summary>
    private void Catch()
    {
        // While the button waits, the answer to the start request makes the change itself, so an
        // update that comes in between is left alone.
        if (Race.IsLiveOpsRaceActive && !startButton.Waits)
            TransitionToLeaderBoard();
        else if (Race.IsResultOpen && !isLeaving)
        {
            // Must close before opening: RaceOpeners.Open returns at once while a race page is
            // open.
            CloseModal();
            RaceOpeners.Open();
        }
    }

    private void TransitionToLeaderBoard()
    {
        if (isLeaving)
            return;
        (isLeaving, startButton.Waits, startButton.Interactable) = (true, false, false);
        AudioManager.I.StopEffectInLoop();
        AudioManager.I.PlayEffect(Theme.Leaving);
        Track.Leave(() =>
        {
            // The player may close the page while the toys drive off, and the leaderboard must not
            // open after that.
            if (!ModalManager.I.IsModalOpen(this))
                return;
            // Must be set before CloseModal, as OnDisable reads it to decide about the music. If
            // the race is no longer active, no leaderboard follows and the lobby music returns.
            KeepsMusic = Race.IsLiveOpsRaceActive;
            if (KeepsMusic)
                RaceOpeners.OpenLeaderboard(showLastRaceRewards: true);
            CloseModal();
        });
    }
}
