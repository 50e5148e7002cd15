/*
 * A feature button that opens the season pass, shows its timer and badge, and plays newly won
 * points once in a tooltip. ShowSeason sets the look for a locked, live or paused season. In a
 * live one UpdateProgressNotif compares the points with those remembered in the preferences and
 * queues ShowProgressTooltip, which raises the badge when it is done.
 */
using System.Numerics;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Progress;

/// <summary>Leads to the season's pass. After games it shows how far they have brought the player, once.</summary>
public sealed class SeasonPassButton : BaseFeatureButton
{
    private const float PopSeconds = .3f, StaysSeconds = .5f;
    /// <summary>
    /// Also the default when nothing is stored yet, so a first look at the season remembers its
    /// points without playing them.
    /// </summary>
    private const int NothingToShow = -1;

    private readonly SeasonProgress progress = new() { Width = 380 };
    private readonly Tip progressTooltip = new() { Active = false, Layer = 3 };

    private static SeasonPass? Pass => UserManager.I.userData?.Part<SeasonPass>();

    protected override void Build()
    {
        base.Build();
        progressTooltip.Children.Add(progress);
        Children.Add(progressTooltip);
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.SeasonPassDataUpdate] = eventsToListen[EventType.SeasonPassTierUnlocked] = _ => ShowSeason();
        eventsToListen[EventType.SeasonPassFTUE] = ShowFTUE;
        eventsToListen[EventType.SeasonPointsProgressAnimation] = _ => UpdateProgressNotif();
    }

    public override void Initialize(FeatureType feature)
    {
        base.Initialize(feature);
        // Shows the present state at once, without waiting for the next event.
        ShowSeason();
    }

    public override void OnFeatureButtonClick()
    {
        // Checked before anything else, so a press without a connection is neither logged nor
        // answered with a season message.
        if (ModalManager.I.CanShowNetworkError(checkRouter: true))
            return;
        base.OnFeatureButtonClick();
        FirebaseManager.LogEvent("SP_click");
        // The lock goes first. After that a pause and missing data are treated alike: both
        // announce the next season.
        if (!SeasonPass.IsUnlocked)
            ModalManager.I.OpenFloatMessage(FeatureManager.I.GetUnlockMessageForFeature(FeatureType.SEASON_PASS), 1.5f);
        else if (Pass is { IsLive: true })
            ModalManager.I.OpenModal(ModalNames.SeasonPassModal);
        else
            ModalManager.I.OpenFloatMessage("NEW_SEASON_STARTING_SOON", 1.5f);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        progressTooltip.Active = false;
    }

    private void ShowSeason()
    {
        // Hidden before the season is looked at, so that no tooltip stays up when one of the
        // branches below shows nothing.
        progressTooltip.Active = false;
        if (Pass is not { Data: { } season } pass)
            return;
        if (!SeasonPass.IsUnlocked)
        {
            StopTimer();
            UpdateNotifCounts(0);
        }
        else if (pass.IsLive)
        {
            // Undoes the look of a pause, which the button may still have from before.
            LooksAsleep = false;
            StartTimer(season.seasonEndTime);
            UpdateProgressNotif();
        }
        else if (pass.IsPause)
        {
            // The timer now runs to the next season, and the remembered points are wiped so that
            // its first points are not compared with the old total.
            LooksAsleep = true;
            StartTimer(season.nextSeasonStartTime);
            Remember(NothingToShow);
            UpdateNotifCounts(0);
        }
    }

    /// <summary>
    /// Points that the player has not seen yet fill the bar as soon as the screen is free; until then the badge counts as before. What comes while he
    /// looks at the season fills the bar there.
    /// </summary>
    private void UpdateProgressNotif()
    {
        if (Pass is not { Data: { } season } pass)
            return;
        // Both are read before Remember overwrites the stored value below.
        var (now, seen) = (season.seasonPoints, GamePrefs.GetInt(Prefs.NotifiedSeasonPoints, NothingToShow));
        // With 120 seen and 150 now the points are new. They are not after a reset (-1), when the
        // seen ones already reached the season's maximum, or while the season's modal is open and
        // fills its own bar.
        var isNew = seen >= 0 && seen < now && seen < SeasonPass.Table.GetMaxSeasonPoints() && !ModalManager.I.IsModalOpenByName(ModalNames.SeasonPassModal);
        // While new points wait for their tooltip the badge counts from the old ones, so a reward
        // does not show before the bar has reached it.
        UpdateNotifCounts(pass.GetUnclaimedSeasonTierRewardsCount(isNew ? seen : now));
        // Stored before the tooltip has run, so the next event does not queue the same points
        // again.
        Remember(now);
        if (isNew)
            WaitlistManager.I.QueueInLobby(WaitlistType.FeatureProgress, () => ShowProgressTooltip(seen, now));
    }

    private void ShowProgressTooltip(int before, int now)
    {
        // Counted here for both ways out: the early return and the end of the sequence.
        var count = Pass?.GetUnclaimedSeasonTierRewardsCount(now) ?? 0;
        // An inactive button cannot carry the tooltip, so the badge alone is brought up to date.
        if (!IsActive)
        {
            UpdateNotifCounts(count);
            return;
        }
        FtueHandler.TutorialStarted(TutorialType.SeasonPassProgress);
        progress.Show(before);
        progressTooltip.Active = true;
        progressTooltip.PointAt(this, under: true);
        progressTooltip.Scale = Vector2.Zero;
        AudioManager.I.PlayEffect(AudioClipNames.tooltipAppear);
        // Pops up, fills the bar, settles on the final points, stays half a second and shrinks
        // away. End is tied to OnKill, so the tutorial is also closed and the badge updated when
        // the sequence is cut short.
        new Sequence()
            .Append(progressTooltip.ScaleTo(1, PopSeconds).With(Eases.OutBack))
            .Append(progress.Fill(before, now))
            .Call(() => progress.Show(now))
            .Wait(StaysSeconds)
            .Append(progressTooltip.ScaleTo(0, PopSeconds).With(Eases.InBack))
            .For(progressTooltip)
            .OnKill(End);

        void End()
        {
            progressTooltip.Active = false;
            FtueHandler.TutorialIsOver();
            UpdateNotifCounts(count);
        }
    }

    private static void Remember(int points)
    {
        GamePrefs.SetInt(Prefs.NotifiedSeasonPoints, points);
        GamePrefs.Flush();
    }
}
