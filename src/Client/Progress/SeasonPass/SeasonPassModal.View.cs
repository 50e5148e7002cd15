/*
 * Builds the season pass screen's tree of nodes and moves its parts while it is open. Build makes
 * the tree and ties clicks and scrolling to their handlers, then Fold(0) puts the movable parts in
 * their places. OnScroll compares the list's offset with homeOffset, which GoToTier sets, and runs
 * Fold between 0 and 1 to give the list more or less room. ArrangeFoot stacks the strips and the
 * list above the buy button by what is active, so it has to follow whenever one of them is shown
 * or hidden.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Progress;

public sealed partial class SeasonPassModal
{
    /// <summary>
    /// ListTop is where the list itself begins when nothing is folded: the lower node then starts
    /// at 484 - 46 = 438, and the list 46 below that.
    /// </summary>
    private const float ListTop = 484, Margin = 24, ButtonHeight = 76, StripHeight = 60, FoldDistance = 100, FoldSeconds = .2f;

    private static readonly TextStyle seasonStyle = (Styles.Label with { Size = 22, LineHeight = 28 }).OnPicture() with { Color = Palette.Brass200 };
    private static readonly TextStyle themeStyle = (Styles.Title with { Size = 50, LineHeight = 54 }).OnPicture();

    private readonly Locale seasonName = new() { Style = seasonStyle }, seasonTheme = new() { Style = themeStyle, MaxLines = 3, Shrinks = true, MaxWidth = 350 };
    private readonly Column title = new() { Start = 32, Width = 350, Align = Align.Start, Pivot = new Vector2(0, 1) };
    private readonly CountDownTimer timer = new() { Style = Styles.Small with { Weight = 700, Color = Palette.Ivory100 }, timerParameters = new() { autoFormat = false, unitCounts = 2, shortFormat = true } };
    private readonly SeasonHourglass hourglass = new() { End = 15, Scale = new Vector2(HourglassSize), Pivot = new Vector2(.5f, 1) };
    private readonly SeasonProgress progress = new() { Start = 22, End = 22 };
    private readonly Node lower = new() { Left = 0, Right = 0, Bottom = 0 };
    private readonly DynamicScrollView scrollView = new() { Left = 0, Right = 0, Top = 46, Gap = 12, Padding = (Margin, 8, Margin, 16), FadeLength = 10 };
    private readonly IconButton goToTopButton;
    /// <summary>
    /// This strip and the dice strip lie in the same place, so at most one of them may be active at
    /// a time.
    /// </summary>
    private readonly Button claimAllSlider = new() { Name = "TakeAll", Left = Margin, Right = Margin, Height = StripHeight, Kind = ButtonKind.Price };
    private readonly SeasonDiceStrip seasonDiceSlider = new() { Left = Margin, Right = Margin, Height = StripHeight };
    private readonly Button activateButton = new() { Name = "Buy", Left = Margin, Right = Margin, Bottom = Margin, Height = ButtonHeight, Format = ButtonSize.Large, Glows = true };
    /// <summary>
    /// Its foot is at 24 + 76 - 16 = 84 while the buy button's top is at 100, so it overlaps the
    /// button by 16.
    /// </summary>
    private readonly Row discount = new() { End = Margin + 20, Bottom = Margin + ButtonHeight - 16 };
    private readonly TierTip tip = new();
    /// <summary>
    /// fold is the share shown at this moment, from 0 (open) to 1 (folded); homeOffset is where the
    /// list came to rest after the last GoToTier.
    /// </summary>
    private float fold, homeOffset;
    /// <summary>
    /// The state that the head is moving towards: it changes at once, while fold follows over
    /// FoldSeconds.
    /// </summary>
    private bool isFolded;

    private const float HourglassSize = .925f;

    public SeasonPassModal()
    {
        // Made here and not beside the field, for a field initializer cannot refer to an instance
        // method. It goes into the container that Build assigns, so Build must have run by now,
        // and Build itself must not call ArrangeFoot, which needs this button.
        goToTopButton = new IconButton(Icons.ChevronDown, OnClickGoToTop) { Name = "Back to the tier", End = Margin };
        container.Children.Add(goToTopButton);
    }

    protected override void Build()
    {
        isFullScreenModal = true;
        activateButton.Clicked += OnClickSeasonPass;
        claimAllSlider.Clicked += OnClickClaimAll;
        seasonDiceSlider.Clicked += OnClickLegendaryTier;
        scrollView.Changed += OnScroll;
        title.Children.Add([seasonName, seasonTheme]);
        lower.Children.Add([Heads(), scrollView]);
        Children.Add(container = new Node
        {
            Inset = 0,
            CatchesPointer = true,
            Children =
            {
                title.At(122, .3f),
                hourglass.At(90, TableInPlace.Share),
                lower,
                progress,
                new IconButton(Icons.ArrowLeft, CloseModal) { Name = "Back", Start = Margin, Top = Margin },
                new Row
                {
                    End = Margin,
                    Top = Margin,
                    Height = 56,
                    Gap = 14,
                    Children =
                    {
                        new Row { Height = 34, Gap = 6, Padding = (12, 0), Surface = new ChipSurface(), Children = { new Sprite(Icons.ClockOutline) { Size = new Vector2(20), Tint = Palette.Brass300 }, timer } },
                        new IconButton(Icons.InformationVariant, OnClickInfo) { Name = "Info" },
                    },
                },
                seasonDiceSlider, claimAllSlider, activateButton, discount, tip,
            },
        });
        // The lower node and the progress bar have no top of their own until Fold gives them one.
        Fold(0);
    }

    /// <summary>
    /// The height of 46 is repeated as the list's Top and in Fold's ListTop - 46; change the three
    /// together.
    /// </summary>
    private static Row Heads() => new()
    {
        Left = Margin,
        Right = Margin,
        Top = 0,
        Height = 46,
        Gap = 84,
        Children =
        {
            new Locale("FREE") { Style = Styles.Label with { Color = Palette.Mist200 }, Grow = 1, Align = Align.Center },
            new Row
            {
                Grow = 1,
                Gap = 8,
                Justify = Align.Center,
                Children = { new Sprite(Icons.Crown) { Size = new Vector2(24), Tint = Palette.Brass300 }, new Locale("SEASON_PASS") { Style = Styles.Label with { Color = Palette.Brass300 }, MaxLines = 1, Shrinks = true } },
            },
        },
    };

    /// <summary>Makes room for the list: the season's thing draws back, and everything below it moves up.</summary>
    private void Fold(float share)
    {
        // Kept so that the next tween can start from here. Each value below is reckoned from share
        // alone, so Fold(0) undoes any earlier fold.
        fold = share;
        hourglass.Scale = new Vector2(HourglassSize - .3f * share);
        hourglass.Shift = new Vector2(24 * share, 0);
        title.Scale = new Vector2(1 - .25f * share);
        title.Shift = new Vector2(0, 20 * share);
        // The bar rises from 386 to 286 and the lower node from 438 to 338: both by FoldDistance,
        // so the gap between them stays the same.
        progress.At(386 - FoldDistance * share, TableInPlace.Share);
        lower.Between((ListTop - 46 - FoldDistance * share, TableInPlace.Share), (1136, 1));
    }

    /// <summary>A player who leafs through the list needs room for it.</summary>
    private void OnScroll()
    {
        // With homeOffset at 400, offsets from 300 to 500 still count as home.
        var isAway = Math.Abs(scrollView.Offset - homeOffset) > FoldDistance;
        // Folding needs the player's finger on the list, so a scroll made by code does not fold
        // the head; unfolding happens either way.
        if (isAway == isFolded || !scrollView.IsDragged && isAway)
            return;
        isFolded = isAway;
        // Starts from the present fold, so a change of direction halfway does not jump.
        Tween.Value(() => fold, isFolded ? 1 : 0, FoldSeconds, Fold).For(title);
    }

    /// <summary>From the foot up: the way to buy the pass, then what waits or what can be won, then the list.</summary>
    private void ArrangeFoot()
    {
        // With the buy button this is 24 + 76 + 20 = 120, without it 24.
        var bottom = Margin + (activateButton.Active ? ButtonHeight + 20 : 0);
        claimAllSlider.Bottom = seasonDiceSlider.Bottom = bottom;
        var hasSheet = claimAllSlider.Active || seasonDiceSlider.Active;
        // With the button at 120, a strip puts the list's foot at 192 and no strip at 112. With
        // neither button nor strip it is 24 - 24 = 0, and the list runs to the lower edge.
        scrollView.Bottom = bottom + (hasSheet ? StripHeight + 12 : activateButton.Active ? -8 : -Margin);
        goToTopButton.Bottom = scrollView.Bottom + 12;
    }
}
