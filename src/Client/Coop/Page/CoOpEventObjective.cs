/*
 * Shows one place on the event's page: the tower, and below it the partner with his progress, or a
 * sign that the place is free. The page calls Show with the manager, which finds the objective by
 * Slot and sets every part anew. Progress made since the last look is animated once by PointOut,
 * and a new partner is greeted once by WelcomeOnce. The first is remembered in a field until the
 * node is disabled, the second in the stored preferences.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Coop;
using SkiaSharp;

namespace Ruzizezare.Client.Coop;

/// <summary>One of the player's towers, and below it the partner with what the next stage brings. A free place asks for a partner.</summary>
internal sealed class CoOpEventObjective : Pressable
{
    public const float TowerScale = .66f;

    private const float FootY = 264, FadeSeconds = .15f, PointOutAfter = .4f, PointOutSeconds = .8f, Wide = 152, High = 464, Nearer = 10;

    private readonly CoopTower tower;
    private readonly Avatar face = new() { Size = new Vector2(64), Rim = AvatarRim.Night };
    private readonly Sprite lit = new(Icons.CheckBold) { Size = new Vector2(18), Tint = SKColors.White };
    private readonly Node tick;
    private readonly Node free = new() { Size = new Vector2(64), Surface = new RoundPlate(), Children = { new Sprite(Icons.AccountPlus) { Size = new Vector2(32), Tint = Palette.Ivory100 } } };
    private readonly NotifCountHandler notifCountHandler = new();
    private readonly Locale name = new() { Style = Styles.Label.OnPicture(), Align = Align.Center, MaxLines = 1, Ellipsis = true };
    private readonly Locale state = new() { Style = Styles.Small with { Weight = 700 }, MaxLines = 1, Shrinks = true };
    private readonly Bar bar = new() { Width = 70 };
    private readonly Row progress = new() { Gap = 6, Height = 30, Justify = Align.Center };
    private readonly Node reward = new() { Size = new Vector2(30) };
    private readonly Column summary;
    /// <summary>
    /// The points last animated, or 0 for none.
    /// </summary>
    private int pointedOut;

    /// <param name="isFar">Stands farther back on the round table.</param>
    public CoOpEventObjective(int place, bool isFar)
    {
        Slot = place;
        Size = new Vector2(Wide, High);
        CatchesPointer = true;
        // A near tower stands 10 lower than a far one, and the pivot below follows it: for a near
        // one the foot is at 10 + 264 = 274 of 464, which gives 1 - .59 = .41, counted from the
        // bottom.
        tower = new CoopTower(TowerScale, place) { Top = isFar ? 0 : Nearer };
        // It grows out of its foot.
        Pivot = new Vector2(.5f, 1 - (tower.Top + FootY) / High);
        tick = new Node { Size = new Vector2(28), End = -4, Bottom = -2, Surface = new TickPlate(), Children = { lit } };
        progress.Children.Add([bar, reward]);
        summary = new Column
        {
            Left = 0,
            Right = 0,
            Top = 328,
            Gap = 4,
            Align = Align.Center,
            Children = { new Node { Size = new Vector2(64), Children = { face, free, tick, notifCountHandler } }, name, state, progress },
        };
        Children.Add([tower, summary]);
    }

    /// <summary>On the page, from 1.</summary>
    public int Slot { get; }

    public CoopTower Tower => tower;

    public void Show(CoOpEventManager coop)
    {
        var objective = coop.GetObjectiveBySortOrder(Slot);
        var isComplete = objective != null && CoOpEventManager.IsObjectiveComplete(objective);
        // A poke counts only while the tower is unfinished.
        var isAwaited = objective is { HasPoked: true } && !isComplete;
        // The tower shows what the player saw last, not the newest points; only the bar and the
        // stage below it use the current ones.
        tower.Show(CoopTower.CountFor(objective?.LastViewedProgressPoints ?? 0));
        (face.Active, free.Active, tick.Active, state.Active, progress.Active) = (objective != null, objective == null, isComplete, isComplete || isAwaited, objective != null && !isComplete);
        // A taken place counts its own notifications. Requests from others appear on the first
        // free place alone: with 2 and 3 free, 2 has the number and 3 has 0. Slot 1 has no places
        // before it, so it is first whenever it is free.
        notifCountHandler.Initialize(objective != null ? CoOpEventManager.GetNotificationCountForObjective(objective) : IsFirstFree(coop) ? coop.GetPlayerRequestNotificationCount() : 0);
        // The second choice also falls to towers that are neither awaited nor complete, but for
        // those the line was hidden above.
        state.SetLocaleText(isAwaited ? "BB_POKED" : "BB_LIT");
        state.Color = isAwaited ? Palette.Brass300 : Palette.Jade300;
        if (objective == null)
        {
            name.SetLocaleText("BB_FREE");
            return;
        }
        name.Text = objective.CoOpEventPlayerInfo?.name ?? "";
        // Level and rim follow after Show, so that its own choice doesn't stay.
        face.Show(objective.CoOpEventPlayerInfo ?? new());
        face.Level = 0;
        face.Rim = AvatarRim.Night;
        ShowProgress(objective);
        WelcomeOnce(objective);
    }

    /// <summary>
    /// Fades the partner's part and leaves the tower in view.
    /// </summary>
    public void FadeProfileVisibility(bool isSeen) => summary.FadeTo(isSeen ? 1 : 0, FadeSeconds);

    protected override void OnDisable()
    {
        // Forgotten here, so that progress still unseen is pointed out again when the page comes
        // back.
        pointedOut = 0;
        base.OnDisable();
    }

    /// <summary>
    /// Only the part below the tower answers to hover and press.
    /// </summary>
    protected override void Refresh() => summary.Scale = new Vector2(IsPressed ? .96f : IsHovered ? 1.04f : 1);

    /// <summary>Of several free places one tells who asks.</summary>
    private bool IsFirstFree(CoOpEventManager coop) => Enumerable.Range(1, Slot - 1).All(place => coop.GetObjectiveBySortOrder(place) != null);

    /// <summary>A partner may have said yes while the player was away.</summary>
    private void WelcomeOnce(ObjectiveDetail objective)
    {
        // One entry for each objective id. A missing entry reads as true, so an unknown partner is
        // new.
        var isNew = Prefs.NewCoOpObjective + objective.ObjectiveId;
        if (!GamePrefs.GetBool(isNew, true))
            return;
        // Stored before the greeting plays, so that the next Show, which may follow soon, finds it
        // done.
        GamePrefs.SetBool(isNew, false);
        GamePrefs.Flush();
        AudioManager.I.PlayEffect(AudioClipNames.buddyAdded);
        tower.Punch(.12f, .5f);
        face.Punch(.3f, .5f);
    }

    private void ShowProgress(ObjectiveDetail objective)
    {
        var stages = CoOpEventManager.Stages;
        // No next stage means that the tower is complete; the row is hidden then and can keep its
        // old content.
        if (stages.FindNextStage(objective.ProgressPoints) is not { } next)
            return;
        // The bar covers only the current stage, from the points where it began to those of the
        // next. If it ran from 100 to 300, 130 points seen and 190 reached would move it from .15
        // to .45.
        var begin = stages.GetPointsOfStage(stages.GetStageIDByPoints(objective.ProgressPoints));
        if (objective.LastViewedProgressPoints < objective.ProgressPoints)
            PointOut(objective.ProgressPoints, ShareOf(objective.LastViewedProgressPoints), ShareOf(objective.ProgressPoints));
        else
            bar.Value = ShareOf(objective.ProgressPoints);
        foreach (var old in reward.Children.ToArray())
            old.Destroy();
        // A single reward is shown itself, several as a chest.
        reward.Children.Add(next.Rewards is [var only] ? RewardLooks.GetPicture(only, new Vector2(30)) : new Sprite("chest/violet") { Size = new Vector2(34, 30) });

        // Points seen before this stage began would give a negative share and count as 0. The
        // lower bound of 1 keeps the division from zero when both stages have the same points.
        float ShareOf(int points) => (float)Math.Max(0, points - begin) / Math.Max(1, next.CumulativePoints - begin);
    }

    /// <summary>The partner has built on since the player looked last. News of anything else don't show it again.</summary>
    private void PointOut(int points, float from, float to)
    {
        // Show runs on other news too; with the same points the running animation or its final
        // value is left alone.
        if (pointedOut == points)
            return;
        pointedOut = points;
        // The old animation must end first, or it would go on writing to the bar against the new
        // one.
        Stage.Tweens.KillAll(bar);
        bar.Value = from;
        // The bar rests at the old value for .4, then grows for .8, and the face swings over the
        // same time.
        new Sequence().Wait(PointOutAfter).Append(Tween.Value(from, to, PointOutSeconds, share => bar.Value = share)).For(bar);
        face.Punch(.2f, PointOutSeconds, swings: 3).Delay(PointOutAfter);
    }

    private sealed record RoundPlate : Surface
    {
        /// <summary>
        /// Leaves space around the plate for its shadow, which would otherwise be cut at the box.
        /// </summary>
        public override float Bleed => 10;

        public override void Draw(SKCanvas canvas, SKRect box)
        {
            canvas.Shadow(box, box.Width / 2, 4, 4, .4f);
            canvas.Box(box, box.Width / 2, Fill.Down(0xFF2D4279, 0xFF1D2C5A));
            canvas.Inner(box, box.Width / 2, 2, new SKColor(0xFFCDDCFF).Faded(.2f));
        }
    }

    private sealed record TickPlate : Surface
    {
        /// <summary>
        /// The outer disc has a radius of 17 in a box of 28, so it reaches 17 - 14 = 3 beyond the
        /// edge. Change the two together.
        /// </summary>
        public override float Bleed => 3;

        public override void Draw(SKCanvas canvas, SKRect box)
        {
            canvas.Disc(box.MidX, box.MidY, 17, Palette.Night900);
            canvas.Disc(box.MidX, box.MidY, 14, Fill.Down(Palette.Jade400, Palette.Jade600));
        }
    }
}
