/*
 * Plays the bar of newly won season points beside the lobby's season thing. Events and enabling
 * lead to ShowSeason, and ShowPoints compares the points with those remembered in the preferences
 * and queues the tooltip. While it waits, PointsShown on the pass holds the old total, from which
 * the lobby badge counts; Count releases it.
 */
using System.Numerics;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Progress;

/// <summary>After games it shows at the season's thing in the lobby how far they have brought the player, once.</summary>
internal sealed class SeasonNews : ThingKeeper
{
    private const float PopSeconds = .3f, StaysSeconds = .5f;
    /// <summary>
    /// Below zero means that there is nothing to compare with: the next points are remembered
    /// without being played.
    /// </summary>
    private const int NothingToShow = -1;

    private readonly SeasonProgress progress = new() { Width = 380 };
    private readonly Tip progressTooltip = new() { Active = false, Layer = 3 };

    private static SeasonPassManager? Pass => UserManager.I.userData?.Part<SeasonPassManager>();

    protected override void Build()
    {
        progressTooltip.Children.Add(progress);
        Children.Add(progressTooltip);
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.SeasonPassDataUpdate] = eventsToListen[EventType.SeasonPassTierUnlocked] = eventsToListen[EventType.SeasonPointsProgressAnimation] = _ => ShowSeason();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        ShowSeason();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        progressTooltip.Active = false;
        // The tooltip may not get its turn any more, so the badge is let go from the old total.
        Pass?.PointsShown = null;
    }

    private void ShowSeason()
    {
        progressTooltip.Active = false;
        if (!SeasonPassManager.IsUnlocked || Pass is not { } pass)
            return;
        // A pause wipes the remembered points. Otherwise the new season would be measured against
        // the total of the old one.
        if (pass.IsLive)
            ShowPoints(pass);
        else if (pass.IsPause)
            Remember(NothingToShow);
    }

    /// <summary>
    /// Points that the player has not seen yet fill the bar as soon as the screen is free; until then the badge counts as before. What comes while he
    /// looks at the season fills the bar there.
    /// </summary>
    private void ShowPoints(SeasonPassManager pass)
    {
        var (now, seen) = (pass.Data!.seasonPoints, GamePrefs.GetInt(Prefs.NotifiedSeasonPoints, NothingToShow));
        // Remembered before the tooltip is played, so a second event with the same points finds
        // nothing new and the bar is not queued twice.
        Remember(now);
        // With 120 seen and 150 now the bar is queued. It is not when nothing was remembered, when
        // the points have not grown, when the seen ones already filled the season, or when the
        // season's modal is open.
        if (seen < 0 || seen >= now || seen >= SeasonPassManager.Table.GetMaxSeasonPoints() || ModalManager.I.IsModalOpenByName(ModalNames.SeasonPassModal))
            return;
        pass.PointsShown = seen;
        WaitlistManager.I.QueueInLobby(WaitlistType.FeatureProgress, () => ShowProgressTooltip(seen, now));
    }

    private void ShowProgressTooltip(int before, int now)
    {
        // Without a spot there is nothing to point at, so the badge catches up at once and no
        // tutorial is started.
        if (Spot is not { } place)
        {
            Count();
            return;
        }
        FtueHandler.TutorialStarted(TutorialType.SeasonPassProgress);
        progress.Show(before);
        progressTooltip.Active = true;
        progressTooltip.PointAt(place, under: true);
        progressTooltip.Scale = Vector2.Zero;
        AudioManager.I.PlayEffect(AudioClipNames.tooltipAppear);
        // The cleanup hangs on OnKill and not on a last step, so the tutorial state and the badge
        // are also released when the sequence is cut short.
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
            Count();
        }
    }

    private static void Count()
    {
        // Cleared before the news is told, so that the badge is counted anew from the real points.
        Pass?.PointsShown = null;
        FeatureManager.Instance?.TellNews();
    }

    private static void Remember(int points)
    {
        GamePrefs.SetInt(Prefs.NotifiedSeasonPoints, points);
        GamePrefs.Flush();
    }
}
