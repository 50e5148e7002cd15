/*
 * Lays out the map of the road and keeps its pieces together while it moves. Build puts up the
 * page: the paper with its ink, the list of milestones, the two rods and the buttons. SetFoot is
 * the one place that moves the paper's lower edge and what hangs on it, and Unroll glides there.
 * FollowPaper, called from LateUpdate, derives the ink, the turn of the rods and the player's
 * place from the scroll offset. YOf turns a place on the road into a height on the paper, for the
 * player's picture as well as for scrolling to him.
 */
using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using SkiaSharp;

namespace Ruzizezare.Client.Progress;

public sealed partial class TrophyRoadModal
{
    /// <summary>
    /// FullFoot and ButtonFoot are the paper's distance from the bottom without and with the button
    /// that takes all rewards. InkHeight is the height after which the ink repeats.
    /// </summary>
    private const float PaperLeft = 48, PaperTop = 146, FullFoot = 62, ButtonFoot = 196, RollSeconds = .4f, RollerHeight = 34, InkHeight = 744;

    /// <summary>
    /// The rows are given this same object, so change its values and don't put another in its
    /// place.
    /// </summary>
    private readonly RoadPosition position = new();
    private readonly DynamicScrollView scrollView = new() { Inset = 0, bottomToTop = true, Padding = (0, 70, 0, 30) };
    private readonly Sprite sheet = new("progress/road/paper") { Left = 0, Right = 0, Top = 0, Stretches = true };
    /// <summary>
    /// Three strips high, so that after a shift of almost one strip at least two are left to cover
    /// the map.
    /// </summary>
    private readonly Node ink = new() { Left = 0, Right = 0, Top = 0, Height = 3 * InkHeight };
    private readonly PlayerOnRoad player = new();
    private readonly Label maxTrophiesText = new() { Style = Styles.Small with { Weight = 700, Color = Palette.Ivory100 } };
    private readonly IconButton closeButton;
    private readonly IconButton goToPlayer;
    private readonly Button claimAllButton = new() { Name = "TakeAll", Left = 72, Right = 72, Bottom = 42, Format = ButtonSize.Large, Glows = true, Active = false };
    private readonly Button nextTier = new() { Name = "NextTier", Left = PaperLeft + 84, Right = PaperLeft + 84, Kind = ButtonKind.Second, Active = false };
    private readonly Roller upper = new() { Top = PaperTop - 40 }, lower = new();
    private readonly Node paper = new() { KeepsDirection = true, Left = PaperLeft, Width = RoadPath.PaperWidth, Top = PaperTop };
    /// <summary>
    /// Swallows touches while the road plays, and its Active flag is also what IsAnimating reads.
    /// </summary>
    private readonly Node touchBlocker = new() { Inset = 0, CatchesPointer = true, Active = false };

    public TrophyRoadModal()
    {
        // Made here and not beside the fields, because the callbacks need the instance. Build has
        // already run by now and filled container, so Build can use neither this button nor
        // goToPlayer, and can't call SetFoot, which moves goToPlayer.
        closeButton = new IconButton(Icons.ArrowLeft, CloseModal) { Name = "Back", Start = 24, Top = 24 };
        goToPlayer = new IconButton(Icons.ChevronDown, () => ScrollToProgress(ScrollSeconds)) { Name = "Back to the player", Right = PaperLeft + 12, Active = false };
        // The blocker comes after the rest of the page but before the back button, so that it
        // covers all but the way out.
        container.Children.Add([goToPlayer, touchBlocker, closeButton]);
    }

    protected override void Build()
    {
        isFullScreenModal = true;
        claimAllButton.Clicked += OnClickClaimAll;
        nextTier.Clicked += OnClickNextTier;
        for (var i = 0; i < 3; i++)
            ink.Children.Add(new Sprite("progress/road/ink") { Left = 0, Top = i * InkHeight, Size = new Vector2(RoadPath.PaperWidth, InkHeight) });
        // A map is read the same way in every language.
        paper.Children.Add(
        [
            new Node { Inset = 0, Clips = true, Children = { sheet, ink } },
            scrollView,
            new Sprite("progress/road/shade") { Left = 0, Right = 0, Top = 0, Height = 44, Stretches = true },
        ]);
        Children.Add(container = new Node
        {
            Inset = 0,
            Surface = NightRoom.Plain,
            CatchesPointer = true,
            Children =
            {
                new Locale("TROPHY_ROAD") { Style = Styles.Title, Start = 96, Top = 32, MaxWidth = 290, MaxLines = 1, Shrinks = true },
                new Row
                {
                    End = 24,
                    Top = 24,
                    Height = 56,
                    Gap = 14,
                    Children =
                    {
                        new Row { Height = 34, Gap = 6, Padding = (8, 0, 12, 0), Surface = new ChipSurface(), Children = { new Sprite("trophy") { Size = new Vector2(24, 28) }, maxTrophiesText } },
                        new IconButton(Icons.InformationVariant, OnClickInfo) { Name = "Info" },
                    },
                },
                paper,
                upper, lower, nextTier, claimAllButton,
            },
        });
        // Stands in the view itself and not among the scrolled rows, which is why FollowPaper
        // subtracts the offset.
        scrollView.Children.Add(player);
    }

    /// <summary>The map is unrolled as far as the buttons below it allow.</summary>
    private void Unroll(bool hasButton)
    {
        var wanted = hasButton ? ButtonFoot : FullFoot;
        // A glide that is under way is stopped first, and the new one starts from wherever the
        // paper is. ShowStates calls this often, so nothing is started if the foot is already
        // right.
        Stage.Tweens.KillAll(paper);
        if (wanted != paper.Bottom)
            Tween.Value(paper.Bottom, wanted, RollSeconds, SetFoot).For(paper);
    }

    private void SetFoot(float bottom)
    {
        // The sheet keeps its size to the last digit, or it would have to be drawn anew for every step, and the map had no paper meanwhile.
        bottom = MathF.Round(bottom);
        // What the paper loses the sheet gets back below its edge, where it is clipped: at a foot
        // of 196 its own bottom is 62 - 196 = -134, and its height is the same as before.
        sheet.Bottom = FullFoot - bottom;
        paper.Bottom = bottom;
        lower.Bottom = bottom - 40;
        nextTier.Bottom = goToPlayer.Bottom = bottom + 22;
    }

    /// <summary>Everything that moves with the paper.</summary>
    private void FollowPaper()
    {
        // The pattern repeats, so the remainder looks like the whole offset: 1000 gives a shift of
        // 256.
        ink.Shift = new Vector2(0, scrollView.Offset % InkHeight);
        upper.Turn = lower.Turn = scrollView.Offset;
        player.Place(position, YOf(position) - scrollView.Offset);
    }

    /// <summary>The player's height on the paper, from its upper end.</summary>
    private float YOf(RoadPosition where)
    {
        var (milestone, share) = where.Place;
        var length = scrollView.Padding.Down + RoadPath.Step * (TrophyRoadManager.Table.GetMaxMilestoneID() + 1);
        // The road runs upwards, so the way is taken off the full length. Row 0 is the start and
        // half a step leads to the middle of a row: milestone 3 with a share of .25 lies 3.75
        // steps above the lower padding. This holds only while each row is one Step high and the
        // milestones are numbered from 1 without gaps.
        return length - scrollView.Padding.Bottom - RoadPath.Step * (milestone + .5f + share);
    }

    /// <summary>The player's face with his trophies, on the way.</summary>
    private sealed class PlayerOnRoad : Node
    {
        private readonly Avatar picture = new() { Size = new Vector2(88), Top = 0, Left = 6 };
        private readonly Label trophies = new() { Style = Styles.Number with { Size = 20 } };

        public void Show(Protocol.Friends.PlayerMiniInfo self)
        {
            picture.Show(self);
            // Set after Show, so that no level from the player's data remains.
            picture.Level = 0;
        }

        public void Place(RoadPosition where, float y)
        {
            // The position holds fractions during a walk; the cast shows whole trophies that have
            // really been passed.
            trophies.Text = ((int)where.Trophies).ToString("N0", CultureInfo.CurrentCulture);
            Left = where.X - Width / 2;
            Top = y - 60;
        }

        protected override void Build()
        {
            Size = new Vector2(100, 116);
            Children.Add([picture, new Node { Left = 6, Top = 74, Size = new Vector2(88, 36), Surface = new CountPlate(), Children = { trophies } }]);
        }

        private sealed record CountPlate : Surface
        {
            /// <summary>
            /// Leaves room around the box for the shadow, which reaches beyond its edges.
            /// </summary>
            public override float Bleed => 12;

            public override void Draw(SKCanvas canvas, SKRect box)
            {
                canvas.Shadow(box, 11, 3, 3, .5f);
                canvas.Box(box, 11, Palette.Brass300);
                // Smaller by 2.5 on each side than the brass below it, which is left showing as a
                // frame.
                canvas.Box(SKRect.Inflate(box, -2.5f, -2.5f), 9, Fill.Down(0xFF2D4279, 0xFF16244E));
            }
        }
    }

    /// <summary>One of the rods that the map is rolled up on. Its grain turns as the paper moves.</summary>
    private sealed class Roller : Node
    {
        private const float GrainHeight = 136;

        private readonly Sprite grain = new("progress/road/grain") { Left = 0, Top = -GrainHeight, Size = new Vector2(568, GrainHeight) };
        private readonly Sprite second = new("progress/road/grain") { Left = 0, Top = 0, Size = new Vector2(568, GrainHeight) };

        /// <summary>
        /// Wraps any offset into the range from -136 up to but not including 0, within which the
        /// two strips cover the rod. 150 gives 14 - 136 = -122. The second remainder is for
        /// negative offsets: -10 stays -10 and doesn't leave the range.
        /// </summary>
        public float Turn { set => grain.Shift = second.Shift = new Vector2(0, (value % GrainHeight + GrainHeight) % GrainHeight - GrainHeight); }

        protected override void Build()
        {
            KeepsDirection = true;
            (Left, Width, Height) = (0, 640, RollerHeight);
            Children.Add(
            [
                new Sprite("progress/road/roller") { Inset = 0 },
                new Node { Left = 36, Width = 568, Top = 0, Height = RollerHeight, Clips = true, Children = { grain, second } },
                new Sprite("progress/road/ends") { Left = 0, Top = 0, Size = new Vector2(640, RollerHeight) },
            ]);
        }
    }
}
