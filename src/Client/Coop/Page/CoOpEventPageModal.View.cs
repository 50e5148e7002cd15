/*
 * Builds the page's node tree and wires its parts together. Build first creates bar and wheel,
 * then lets BuildTowers, BuildOverview and BuildWheel fill the nodes held in fields, and at last
 * hangs them into one container. The overview and the wheel view lie over the same area and are
 * shown by turns, as are building and finished within the wheel view. The wheel reports back
 * through Settled and Praised, which lead to Settle and Greet.
 */
using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Coop;

public sealed partial class CoOpEventPageModal
{
    private const float Margin = 24, TowersTop = 156, FocusFoot = 390, Apart = 156;

    private readonly TimeChip timer = new();
    private readonly Locale title = new("BB_TITLE") { Style = Styles.Title.OnPicture(), Grow = 1, MaxLines = 1, Shrinks = true };
    private readonly FocusController focus = new() { Left = 0, Right = 0, Height = 460 };
    /// <summary>
    /// Runs while the page is being constructed, so CoOpEventManager.Own must exist by then. The
    /// number of towers stays fixed for as long as this page lives.
    /// </summary>
    private readonly CoOpEventObjective[] objectives = MakeTowers(Event.ShownPlaces);
    private readonly CoOpEventGrandRewardPanel grandRewardPanel = new() { Left = Margin, Right = Margin };
    private readonly Label keys = new() { Style = Styles.Title with { Size = 30 } };
    private readonly Button action = new() { Name = "Find", Format = ButtonSize.Large, Glows = true, Grow = 1, Height = 88 };
    private readonly Locale howToGetKeys = new("BB_KEYS_HOW") { Style = Styles.Small, Align = Align.Center, Left = Margin, Right = Margin, MaxLines = 2, Shrinks = true };
    private readonly TapHint hint = new(Prefs.CoOpEventObjectiveClickFTUE);
    private readonly RewardInfoTooltip rewardsTooltip = new() { Layer = 3 };
    private readonly PointsPlate total = new();
    private readonly CoOpEventObjectivePlayerProfile player = new(isPartner: false) { Start = Margin }, partner = new(isPartner: true) { End = Margin };
    private readonly Node building = new() { Inset = 0 }, overview = new() { Inset = 0 }, wheelView = new() { Inset = 0, Active = false };
    private readonly Column finished = new() { Left = 40, Right = 40, Gap = 18, Align = Align.Center };
    private readonly CoopCrab crab = new() { Left = 412 };
    private readonly ConfettiRain confetti = new() { Inset = 0 };
    /// <summary>
    /// Bar and wheel are made in Build, since their initialisers need other members of this
    /// instance, which a field initialiser can't reach. Nothing may use them before.
    /// </summary>
    private SharedBar bar = null!;
    private CoOpEventWheelHandler wheel = null!;

    protected override void Build()
    {
        isFullScreenModal = true;
        // Both have to exist before BuildWheel, which puts them into the tree.
        bar = new SharedBar { Tooltip = rewardsTooltip, Left = Margin, Right = Margin };
        wheel = new CoOpEventWheelHandler { Target = total, Settled = Settle, Praised = Greet };
        action.Clicked += Act;
        BuildTowers();
        BuildOverview();
        BuildWheel();
        Children.Add(container = new Node
        {
            Inset = 0,
            CatchesPointer = true,
            Surface = new GladeRoom(),
            Children =
            {
                crab.At(336, GladeRoom.Share),
                focus.At(TowersTop, GladeRoom.Share),
                overview,
                wheelView,
                new Row
                {
                    Start = Margin,
                    End = Margin,
                    Top = Margin,
                    Height = 56,
                    Gap = 14,
                    Children =
                    {
                        new IconButton(Icons.ArrowLeft, CloseModal) { Name = "Back" },
                        title,
                        timer,
                        new IconButton(Icons.InformationVariant, CoopInfoSheet.Open) { Name = "Info" },
                    },
                },
                confetti,
                hint,
            },
        });
    }

    /// <summary>
    /// Places count from 1, as the sort orders do. The two ends of the row are the far ones: of
    /// four towers, 1 and 4.
    /// </summary>
    private static CoOpEventObjective[] MakeTowers(int count) =>
        [.. Enumerable.Range(1, count).Select(place => new CoOpEventObjective(place, isFar: place == 1 || place == count) { Name = $"Tower {place}" })];

    private void BuildTowers()
    {
        // A node without size serves as a mere point, which the focus controller takes as its
        // target.
        var honour = new Node { Left = 320, Width = 0, Height = 0 };
        focus.targetTransform = honour.At(FocusFoot, GladeRoom.Share);
        Children.Add(honour);
        foreach (var (i, objective) in objectives.Index())
        {
            // Spreads the towers evenly about the middle of the view. With four of them, i - 1.5
            // puts the centres 234 and 78 to the left and 78 and 234 to the right; half a tower's
            // width then turns a centre into a left edge. The 2f matters: whole-number division
            // would shift an even row by half a step.
            objective.Left = ViewFit.Width / 2 + (i - (objectives.Length - 1) / 2f) * Apart - objective.Width / 2;
            objective.Top = 0;
            // Each pass of the loop has its own objective variable, so every handler keeps its own
            // tower.
            objective.Clicked += () => Choose(objective);
        }
        focus.Children.Add(objectives);
    }

    /// <summary>
    /// The wheel binds the same two keys to its spin button, so this binding belongs to the
    /// overview and not to the page as a whole.
    /// </summary>
    private void BuildOverview() => overview.Children.Add(
    [
        grandRewardPanel.At(684, .6f),
        new Row
        {
            Left = Margin,
            Right = Margin,
            Height = 88,
            Gap = 16,
            Children =
            {
                new Row { Height = 88, Padding = (12, 0, 20, 0), Gap = 8, Surface = new PanelSurface(), Children = { new Sprite("events/icons/key") { Size = new Vector2(67) }, keys } },
                action,
            },
        }.At(934, .8f),
        howToGetKeys.At(1044, .85f),
        new HotKey(Key.Enter, Key.Space) { Buttons = { action } },
    ]);

    private void BuildWheel()
    {
        // The wheel hangs in building, not directly in the wheel view, so that ShowBuilding can
        // swap it for finished in one step.
        building.Children.Add(wheel.At(547, .7f));
        // Its button calls CloseModal, which goes back to the towers while one is open and doesn't
        // close the page.
        finished.Children.Add(
        [
            new Locale("BB_SHINES") { Style = Styles.Display with { Size = 46, LineHeight = 56 }, Align = Align.Center, Balances = true, MaxLines = 2, Shrinks = true },
            new Button("BB_OTHER_TOWERS", CloseModal) { Name = "Others", Format = ButtonSize.Large, MinWidth = 320 },
        ]);
        wheelView.Children.Add(
        [
            player.At(118, GladeRoom.Share),
            partner.At(118, GladeRoom.Share),
            total.At(428, GladeRoom.Share),
            bar.At(478, GladeRoom.Share),
            building,
            finished.At(680, .6f),
            rewardsTooltip,
        ]);
    }

    /// <summary>"560 / 700" on a plate of brass.</summary>
    private sealed class PointsPlate : Row
    {
        /// <summary>
        /// Fixed to left-to-right, so that the points stay before the goal in every language.
        /// </summary>
        private readonly Label text = new() { Style = new TextStyle { Size = 18, LineHeight = 22, Weight = 800, Color = new SkiaSharp.SKColor(0xFF3A1D08) }, RightToLeft = false };

        /// <summary>
        /// Settle sets this before the bar starts to move, so the plate already shows the new sum
        /// while the bar is still catching up.
        /// </summary>
        public void SetText(int points) => text.Text = string.Create(CultureInfo.CurrentCulture, $"{points:N0} / {CoOpEventManager.Stages.PointsToComplete:N0}");

        /// <summary>
        /// The outer row spans the full width only to centre the plate, which is as wide as its
        /// text and padding.
        /// </summary>
        protected override void Build()
        {
            (Left, Right, Height, Justify) = (0, 0, 32, Align.Center);
            Children.Add(new Row { Height = 32, Padding = (14, 0), Surface = new RibbonSurface(RibbonKind.Value), Children = { text } });
        }
    }
}
