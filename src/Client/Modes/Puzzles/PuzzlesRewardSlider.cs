/*
 * Draws a bar over all stages with a chest at the end of each stretch. Init rebuilds marks and
 * chests from PuzzlesManager, with or without the latest win. UpdateSliderDeltaProgress then lets
 * the bar grow to the value that includes it. A click on a chest toggles the one tooltip they
 * share.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Modes.Puzzles;

/// <summary>The way through all pictures, with a chest at the end of each.</summary>
internal sealed class PuzzlesRewardSlider : Node
{
    private const float GrowSeconds = .35f, BarTop = 72, Length = 592, MarkWidth = 2, Small = 68, Large = 76, AtEnd = 66, Usual = 38, TickScale = .62f;

    private static readonly string[] chests = ["chest/walnut", "chest/night", "chest/violet"];

    private readonly Bar bar = new() { Left = 0, Right = 0, Top = BarTop, Height = 28 };
    private readonly Node gifts = new() { Inset = 0 };
    private readonly RewardInfoTooltip rewardsTooltip = new() { Layer = 3 };

    /// <summary>
    /// Clamped at both ends: a stage below 0 gets the first chest, and stages past the third keep
    /// the last one.
    /// </summary>
    public static string GetChest(int stage) => chests[Math.Clamp(stage, 0, chests.Length - 1)];

    /// <param name="withNewWin">Counts a piece that the player has not seen go.</param>
    public void Init(bool withNewWin)
    {
        var puzzles = PuzzlesManager.Own!;
        bar.Value = puzzles.GetSliderProgressValue(withNewWin);
        // Marks and chests of an earlier call are removed first, so Init can be repeated without
        // doubling them.
        bar.Children.Clear();
        gifts.Children.Clear();
        var count = PuzzlesManager.Table.StageCount;
        var current = puzzles.GetCurrentStage();
        for (var stage = 0; stage < count; stage++)
        {
            // With three stages the ends lie at 197.3, 394.7 and 592. A usual chest starts 38
            // before its end, half of its width of 76, and so is centred on the mark. The last
            // starts at 526 and reaches 10 beyond the end.
            var end = Length * (stage + 1) / count;
            if (stage < count - 1)
                bar.Children.Add(new Node { Start = end - MarkWidth / 2, Width = MarkWidth, Top = 4, Bottom = 4, Surface = new WellSurface(0) });
            // Without the new win, the stage played last counts as not free even if it is
            // complete, so its tick does not give the win away before the bar has grown.
            gifts.Children.Add(new Gift(stage, isFree: puzzles.IsStageComplete(stage) && (withNewWin || stage != puzzles.Data!.lastPlayedStageIndex), isNext: stage == current, OnClickGiftIcon)
            {
                Start = end - (stage == count - 1 ? AtEnd : Usual),
            });
        }
    }

    /// <summary>Grows by what was won last.</summary>
    public Wait UpdateSliderDeltaProgress()
    {
        // Starts from the value on show, so Init(false) should come before it. Only the bar moves;
        // the ticks change with the next Init.
        Tween.Value(bar.Value, PuzzlesManager.Own!.GetSliderProgressValue(withNewWin: true), GrowSeconds, value => bar.Value = value).With(Eases.Out).For(bar);
        return Wait.Seconds(GrowSeconds);
    }

    protected override void Build()
    {
        Height = 106;
        Children.Add([bar, gifts, rewardsTooltip]);
    }

    private void OnClickGiftIcon(Gift gift) => rewardsTooltip.Toggle(gift, PuzzlesManager.Table.stagesInfo!.GetValueOrDefault(gift.Number)?.rewards ?? []);

    private sealed class Gift : Pressable
    {
        public Gift(int stage, bool isFree, bool isNext, Action<Gift> clicked)
        {
            Number = stage;
            Size = new Vector2(76, 66);
            Top = 0;
            CatchesPointer = true;
            // Only the next chest that is not yet free is drawn large, 76 wide instead of 68.
            var width = isNext && !isFree ? Large : Small;
            Children.Add(new Sprite(GetChest(stage)) { Size = new Vector2(width, width * .875f), Start = 0, Bottom = 0, Alpha = isFree ? .55f : 1 });
            if (isFree)
                Children.Add(new ClaimedTick { Scale = new Vector2(TickScale), End = -11, Top = 13 });
            Clicked += () => clicked(this);
        }

        public int Number { get; }

        /// <summary>
        /// Empty because a gift's looks are settled in its constructor and do not follow the
        /// pointer.
        /// </summary>
        protected override void Refresh()
        {
        }
    }
}
