/*
 * Builds the rows of the trophy road: the start, the stones and the tier boards, with the piece of
 * the way that runs through each. The rows get a RoadPosition through their scroll data; its
 * Trophies place the player on the way, and its Reached decides which milestones are lit and can
 * be taken. SetInfo of a stone or board fills the row and ends in ShowState, which reads the
 * position again, updates the button and redraws the way. The position tells nobody when it
 * changes, so whoever moves it has to call ShowState.
 */
using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Progress;
using SkiaSharp;

namespace Ruzizezare.Client.Progress;

/// <summary>How far the map shows the player, while he is walked along.</summary>
internal sealed class RoadPosition
{
    /// <summary>
    /// How far to the side of the next stone's centre the player's picture stands. A stone is 78
    /// wide, so this is 49 beyond its edge.
    /// </summary>
    private const float BesideStone = 88;

    /// <summary>
    /// Trophies is where the player is drawn and may lie between whole numbers; Reached is what a
    /// milestone's target is compared with. The golden way follows the first, lit stones and
    /// buttons the second.
    /// </summary>
    public float Trophies, Reached;

    /// <summary>The milestone behind the player, and the share of the way to the next one.</summary>
    public (int Milestone, float Share) Place
    {
        // With the next target at 300, a delta of 100 and 250 trophies, the plain share is 1 -
        // 50/100 = .5. If the milestone behind is a gate this becomes .68 + .32 * .5 = .84, and if
        // the next one is a gate .25 * .5 = .125. So the picture stops a quarter of the way before
        // a gate and starts again at .68 behind it. A gate behind is tested first and wins between
        // two gates.
        get
        {
            var road = TrophyRoadManager.Table;
            var next = road.GetMilestoneForTrophies((int)Trophies);
            // Past the last target there is no next milestone, so the one found is itself the
            // milestone behind and the share is 0.
            var isAtEnd = Trophies >= next.targetTrophies;
            var last = isAtEnd ? next : road.GetTrophyRoadMilestoneData(next.milestoneID - 1);
            // Max keeps a delta of zero from dividing by zero, and the clamp holds the share in
            // range when the trophies lie outside the span that the delta describes.
            var share = isAtEnd ? 0 : Math.Clamp(1 - (next.targetTrophies - Trophies) / Math.Max(1, next.trophyDelta), 0, 1);
            // The player's picture would cover what a gate has to give: it comes up to its board, and goes on beyond it.
            return (last.milestoneID, last.IsTierGate ? .68f + .32f * share : next.IsTierGate ? .25f * share : share);
        }
    }

    /// <summary>Across the paper. The player's picture would cover the number on the next stone: it stands beside that until the last trophy is won.</summary>
    public float X
    {
        get
        {
            var (milestone, share) = Place;
            var (onWay, next) = (RoadPath.XAt(milestone, share), TrophyRoadManager.Table.GetMilestoneForTrophies((int)Trophies));
            // A gate needs no step aside, since Place already stops short of it, and at the end of
            // the road there is no further stone to avoid.
            if (next.IsTierGate || Trophies >= next.targetTrophies)
                return onWay;
            var stone = RoadPath.XOf(milestone + 1);
            // Steps aside towards the wider half of the paper: right of a stone in the left half,
            // left of one in the right half. Max and Min keep the point on the way when it is
            // already further out than that.
            var beside = stone < RoadPath.PaperWidth / 2 ? Math.Max(onWay, stone + BesideStone) : Math.Min(onWay, stone - BesideStone);
            // With one trophy or more to go the player stands fully beside the stone. Within the
            // last trophy he slides back: with .25 to go, a quarter of the sideways distance is
            // left, and at 0 he is on the way, so there is no jump when the milestone is reached.
            return float.Lerp(onWay, beside, Math.Min(1, next.targetTrophies - Trophies));
        }
    }

    /// <summary>How much of the way from a milestone to the next is golden.</summary>
    public float DoneFrom(int milestone) => Place is var place && milestone < place.Milestone ? 1 : milestone == place.Milestone ? place.Share : 0;
}

/// <summary>The part of the way that runs through one row.</summary>
internal sealed class RoadWay(int milestone, RoadPosition player) : Node
{
    protected override void Build()
    {
        // Fills the row and stays out of its layout, so the way takes no room from the stone or
        // board that shares the row.
        Inset = 0;
        IgnoreLayout = true;
    }

    public void Redraw() => InvalidateDrawing();

    protected override void Draw(SKCanvas canvas)
    {
        // The two segments drawn below reach beyond this row. The clip cuts them at its edges, and
        // the neighbouring row draws the other half of the same segment with the opposite offset;
        // the two offsets differ by one Step, the height of a row, so the halves meet.
        canvas.ClipRect(new SKRect(0, 0, Width, Height));
        // The start, milestone 0, has no way leading into it.
        if (milestone > 0)
            RoadPath.Draw(canvas, milestone - 1, RoadPath.Step / 2, player.DoneFrom(milestone - 1));
        // The last milestone has no way leading out of it.
        if (milestone < TrophyRoadManager.Table.GetMaxMilestoneID())
            RoadPath.Draw(canvas, milestone, -RoadPath.Step / 2, player.DoneFrom(milestone));
    }
}

internal sealed class RoadStartData(RoadPosition player) : BaseScrollData<RoadStart>
{
    public readonly RoadPosition player = player;
}

/// <summary>Where all players begin.</summary>
internal sealed class RoadStart : AbstractBaseScrollItem<RoadStartData>
{
    public override void SetInfo(RoadStartData data)
    {
        Children.Clear();
        // The stone is 78 wide, so 39 less than the point on the way centres it there. It is lit
        // from the beginning, as this row has no target to reach.
        Children.Add([new RoadWay(0, data.player), new Sprite("progress/road/stone-lit") { Size = new Vector2(78), Left = RoadPath.XOf(0) - 39, Top = RoadPath.Step / 2 - 39 }]);
    }

    protected override void Build() => Height = RoadPath.Step;
}

internal sealed class TrophyRoadMilestoneScrollData(TrophyRoadMilestoneData milestone, RoadPosition player) : BaseScrollData<TrophyRoadMilestone>
{
    public readonly TrophyRoadMilestoneData milestone = milestone;
    public readonly RoadPosition player = player;
}

/// <summary>A stone on the way, with its reward beside it.</summary>
internal sealed class TrophyRoadMilestone : AbstractBaseScrollItem<TrophyRoadMilestoneScrollData>, IClickable
{
    private static readonly Vector2 pictureRoom = new(84, 58);
    private static readonly TextStyle onPaper = Styles.Label with { Color = new SKColor(0xFF3A1D08), Weight = 800 };

    private readonly Sprite stone = new() { Size = new Vector2(78), Top = RoadPath.Step / 2 - 39 };
    private readonly Label target = new() { Style = Styles.Number with { Size = 20 } };
    private readonly Node picture = new() { Size = pictureRoom };
    private readonly Locale caption = new() { Style = onPaper, MaxLines = 2, Shrinks = true, MaxWidth = 110 };
    private readonly ClaimedTick tick = new() { IgnoreLayout = false, Scale = new Vector2(.7f) };
    private readonly MilestoneButton take;
    private readonly Column reward;
    private RoadWay? way;

    public TrophyRoadMilestone()
    {
        take = new MilestoneButton { Height = 44, MinWidth = 140 };
        CatchesPointer = true;
        stone.Children.Add(target);
        Children.Add([stone, reward = new Column { Width = 230, Height = RoadPath.Step, Gap = 7, Justify = Align.Center, Children = { new Row { Gap = 8, Children = { picture, caption, tick } }, take } }]);
    }

    /// <summary>
    /// A row can be filled again for another milestone, so everything that depends on the milestone
    /// has to be set or cleared here. The stone, labels and button are kept; the way is replaced,
    /// because its milestone is fixed when it is made.
    /// </summary>
    public override void SetInfo(TrophyRoadMilestoneScrollData data)
    {
        var milestone = data.milestone;
        Name = milestone.milestoneID.ToString(CultureInfo.InvariantCulture);
        way?.DestroyNow();
        // Goes in before the stone and the reward, which are meant to lie over it.
        Children.Insert(0, way = new RoadWay(milestone.milestoneID, data.player));
        var x = RoadPath.XOf(milestone.milestoneID);
        stone.Left = x - 39;
        // Mirrors the stone: the reward column, 230 wide, is centred at the same distance from the
        // opposite edge, then held 8 inside the paper. Were the paper 400 wide and the stone at
        // 100, the result would be 400 - 100 - 115 = 185, clamped to 162, so that the column ends
        // at 392.
        reward.Left = Math.Clamp(RoadPath.PaperWidth - x - 115, 8, RoadPath.PaperWidth - 238);
        target.Text = milestone.targetTrophies.ToString("N0", CultureInfo.CurrentCulture);
        picture.Children.Clear();
        // Cleared first, because a milestone with null or empty rewards skips the block below and
        // would keep the former caption.
        caption.SetLocaleText("");
        if (milestone.rewards is [var first, ..])
        {
            picture.Children.Add(RewardLooks.GetPicture(first, pictureRoom));
            // Shows the amount of the first reward, or its name where the amount is null or empty.
            caption.SetLocaleText(RewardLooks.GetAmount(first) is { Length: > 0 } amount ? amount : RewardLooks.GetName(first));
        }
        ShowState();
    }

    public void OnClick(PointerEvent pointer)
    {
        AudioManager.I.PlayClickEffect();
        take.Explain();
    }

    /// <summary>The stone lights up under the player.</summary>
    public void ShowState()
    {
        var isReached = Data.player.Reached >= Data.milestone.targetTrophies;
        // The stone bounces just when it changes from unlit to lit in an active row. The old
        // picture name is the memory of that, so this test must come before the name is set. A new
        // row has neither picture yet and does not bounce.
        if (isReached && stone.PictureName == "progress/road/stone" && IsActive)
            stone.ScaleTo(1, .4f).With(Eases.OutBack).OnStart(() => stone.Scale = new Vector2(1.3f));
        stone.PictureName = isReached ? "progress/road/stone-lit" : "progress/road/stone";
        target.Color = isReached ? new SKColor(0xFF3A1D08) : Palette.Ivory100;
        // Must come before the tick and the fading, which read the IsTaken that Show works out.
        take.Show(Data.milestone, isReached);
        tick.Active = take.IsTaken;
        picture.Alpha = caption.Alpha = tick.Active ? .5f : 1;
        way?.Redraw();
    }

    protected override void Build() => Height = RoadPath.Step;
}

internal sealed class TrophyRoadTierScrollData(TrophyRoadMilestoneData milestone, RoadPosition player) : BaseScrollData<TrophyRoadTier>
{
    public readonly TrophyRoadMilestoneData milestone = milestone;
    public readonly RoadPosition player = player;
}

/// <summary>A board across the way: a player who passes it is in the next tier.</summary>
internal sealed class TrophyRoadTier : AbstractBaseScrollItem<TrophyRoadTierScrollData>, IClickable
{
    private static readonly Vector2 pictureRoom = new(46, 40);

    private readonly Locale tierNumber = new() { Style = Styles.Small with { Color = Palette.Brass200, Weight = 700 } };
    private readonly Locale tierName = new() { Style = Styles.Heading, MaxLines = 1, Shrinks = true, MaxWidth = 210 };
    private readonly Row rewards = new() { Gap = 10 };
    private readonly MilestoneButton take = new() { Height = 46, MinWidth = 124 };
    private readonly ClaimedTick tick = new() { IgnoreLayout = false, Scale = new Vector2(.8f) };
    private readonly TierBadge badge = new() { Size = new Vector2(118, 123), Right = -6, Top = -2, IgnoreLayout = true };
    private RoadWay? way;

    public override void SetInfo(TrophyRoadTierScrollData data)
    {
        var milestone = data.milestone;
        var tier = TrophyRoadManager.Table.GetTierDataForID(milestone.tierID);
        Name = milestone.milestoneID.ToString(CultureInfo.InvariantCulture);
        way?.DestroyNow();
        Children.Insert(0, way = new RoadWay(milestone.milestoneID, data.player));
        var number = LocaleManager.I.GetLocaleString("TIER_NUM", ("NMBR", tier.GetTierNumber()));
        tierNumber.SetLocaleText($"{number} · {milestone.targetTrophies:N0}");
        tierName.SetLocaleText(tier.GetTierNameKey());
        badge.Show(tier);
        rewards.Children.Clear();
        // Null rewards count as none, and no more than three pictures are shown.
        rewards.Children.Add((milestone.rewards ?? []).Take(3).Select(static reward => RewardLooks.GetPicture(reward, pictureRoom)));
        ShowState();
    }

    /// <summary>
    /// The board has three looks. Before the gate is reached the rewards show in full; once it can
    /// be taken the button stands in their place; after that they come back at .45 with the tick.
    /// Show has to run first, as the other lines read its Active and IsTaken.
    /// </summary>
    public void ShowState()
    {
        take.Show(Data.milestone, Data.player.Reached >= Data.milestone.targetTrophies);
        rewards.Active = !take.Active;
        rewards.Alpha = take.IsTaken ? .45f : 1;
        tick.Active = take.IsTaken;
        way?.Redraw();
    }

    public void OnClick(PointerEvent pointer)
    {
        AudioManager.I.PlayClickEffect();
        take.Explain();
    }

    protected override void Build()
    {
        Height = RoadPath.Step;
        CatchesPointer = true;
        // The badge ignores the layout, so the padding of 128 keeps its room free. It is 118 wide
        // and hangs 6 over the right edge, which covers 112 inside the plank and leaves a gap of
        // 16.
        Children.Add(new Row
        {
            Left = 22,
            Right = 22,
            Top = 9,
            Height = 106,
            Gap = 12,
            Padding = (26, 0, 128, 0),
            Surface = new PlankSurface(),
            Children = { new Column { Grow = 1, Align = Align.Start, Children = { tierNumber, tierName } }, rewards, tick, take, badge },
        });
    }

    private sealed record PlankSurface : Surface
    {
        private const float Radius = 14;

        public override float Bleed => 30;

        public override void Draw(SKCanvas canvas, SKRect box)
        {
            canvas.Shadow(box, Radius, 6, 7, .5f);
            canvas.Box(box, Radius, Fill.Down(Palette.Brass200, Palette.Brass500, Palette.Brass600));
            canvas.Box(SKRect.Inflate(box, -3, -3), Radius - 3, Palette.Walnut800);
            canvas.Box(SKRect.Inflate(box, -5, -5), Radius - 5, Fill.Down(0xFF7A4726, 0xFF4A2814));
        }
    }
}

/// <summary>Takes what a milestone has to give.</summary>
internal sealed class MilestoneButton : Button
{
    /// <summary>
    /// The milestone last given to Show. The click handler reads it at the moment of the click, so
    /// a reused row claims what it shows now.
    /// </summary>
    private int milestone;

    public MilestoneButton()
    {
        (Name, Text, Kind, Format) = ("Take", "TAKE_IT", ButtonKind.Price, ButtonSize.Small);
        Clicked += () =>
        {
            // Set before the claim is sent, so that a failure, however early, has the last word
            // and frees the button. Success does not clear it here; the button goes away once Show
            // finds the milestone claimed.
            Waits = true;
            TrophyRoadRequests.Claim(milestone, this, () => Waits = false);
        };
    }

    /// <summary>The player has had it.</summary>
    public bool IsTaken { get; private set; }

    /// <summary>Answers a click on what can be had here: the button shows itself, or why there is none is told.</summary>
    public void Explain()
    {
        // An inactive button means either taken or not yet reached, and IsTaken tells which
        // message fits.
        if (!Active)
        {
            ModalManager.I.OpenFloatMessage(IsTaken ? "ALREADY_CLAIMED" : "GAIN_MORE_TROPHIES");
            return;
        }
        Scale = new Vector2(1.15f);
        this.ScaleTo(1, .3f).With(Eases.OutBack);
    }

    public void Show(TrophyRoadMilestoneData data, bool isReached)
    {
        // Compared before the field is overwritten. A row that moves to another milestone drops
        // the wait, while a refresh of the same milestone keeps it, so a running claim cannot be
        // sent again by a click.
        if (milestone != data.milestoneID)
            Waits = false;
        milestone = data.milestoneID;
        // Without a road of the player's own, nothing counts as taken.
        IsTaken = TrophyRoadManager.Own?.IsMilestoneRewardsClaimed(milestone) == true;
        Active = isReached && !IsTaken;
    }
}
