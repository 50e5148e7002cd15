/*
 * Builds the fixed layout of the pass dialog: table, message, progress, the last tier, the
 * scrolling list of the others, and the foot. Build makes the parts, adds them to one container
 * and then calls Listen to connect the buttons. What they show is filled in later by ShowAsItIs,
 * ShowTiers and ShowFoot.
 */
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Passes;

public abstract partial class PassModal
{
    /// <summary>
    /// Margin and RowGap also go into the scroll offset in GoToTier, so the list and that sum must
    /// use the same values.
    /// </summary>
    private const float Margin = 24, FinalTop = 560, ListTop = 660, ListFoot = 952, FootTop = 970, FootHeight = 92, RowGap = 14;

    private readonly TimeChip timer = new();
    private PassTable table = null!;
    private readonly Locale message = new() { Style = Styles.Display with { Size = 42, LineHeight = 52 }, Start = Margin, End = Margin, Align = Align.Center, MaxLines = 1, Shrinks = true };
    private readonly PassProgress progress = new() { Start = Margin, End = Margin };
    private readonly Button royalPass = new("ROYAL_PASS") { Name = "RoyalPass", Kind = ButtonKind.Second, Format = ButtonSize.Small, Icon = Icons.Crown, MinWidth = 190 };
    private readonly Locale royalHead = new("ROYAL_PASS") { Style = Styles.Label with { Color = Palette.Brass300 }, MaxLines = 1, Shrinks = true };
    private readonly FinalTierRow finalTier = new() { Left = Margin, Right = Margin };
    private readonly DynamicScrollView scrollView = new() { Left = 0, Right = 0, Gap = RowGap, Padding = (Margin, 8, Margin, 8), FadeLength = 12 };
    private readonly Button multiplier = new() { Name = "Multiplier", Counts = true, Kind = ButtonKind.Second, Format = ButtonSize.Large, Width = 112, Sound = AudioClipNames.multiplierClick };
    private RollButton roll = null!;
    private Row rolling = null!;
    private readonly Locale hint = new("HOLD_TO_GO_ON") { Style = Styles.Small, Align = Align.Center, Start = Margin, End = Margin };
    /// <summary>
    /// Shares its place with the rolling row. ShowFoot shows that row before the last tier and this
    /// button only from there on, so the two are not seen together.
    /// </summary>
    private readonly Button claimAll = new() { Name = "TakeAll", Left = Margin, Right = Margin, Height = FootHeight - 14, Kind = ButtonKind.Price, Format = ButtonSize.Large };
    private readonly TierTip tip = new();

    protected override void Build()
    {
        // The table and the roll button depend on HasCup and Names, which the derived class
        // supplies, so they are made here and not in field initializers.
        table = new PassTable(HasCup);
        roll = new RollButton(Names.Action, $"events/icons/{Names.Thing}") { Name = "Roll", Grow = 1 };
        rolling = new Row { Left = Margin, Right = Margin, Height = FootHeight, Gap = 16, Align = Align.Stretch, Children = { multiplier, roll } };
        isFullScreenModal = true;
        Children.Add(container = new Node
        {
            Inset = 0,
            CatchesPointer = true,
            Surface = Scene,
            Children =
            {
                table.At(0, TableInPlace.Share),
                message.At(92, 0),
                progress.At(450, TableInPlace.Share),
                Heads().At(506, TableInPlace.Share),
                finalTier.At(FinalTop, TableInPlace.Share),
                scrollView.Between((ListTop, TableInPlace.Share), (ListFoot, .9f)),
                rolling.At(FootTop, .9f),
                claimAll.At(FootTop, .9f),
                hint.At(1076, .95f),
                new PageHead(Names.Title, CloseModal, timer, new IconButton(Icons.InformationVariant, () => PassInfoSheet.Open(Names)) { Name = "Info" }),
                tip,
                new HotKey(Key.Enter, Key.Space) { Buttons = { claimAll, roll } },
            },
        });
        // Has to come after roll is created, because Listen subscribes to its events.
        Listen();
    }

    /// <summary>
    /// The gap of 84 matches the middle of FinalTierRow, a peg of 60 with 12 on either side, so
    /// each heading stands above its column. Of royalPass and royalHead, ShowTiers keeps just one
    /// active: the button while the royal pass is for sale, else the plain heading.
    /// </summary>
    private Row Heads() => new()
    {
        Left = Margin,
        Right = Margin,
        Height = 46,
        Gap = 84,
        Children =
        {
            new Locale("FREE") { Style = Styles.Label with { Color = Palette.Mist200 }, Grow = 1, Align = Align.Center },
            new Row { Grow = 1, Justify = Align.Center, Children = { royalPass, royalHead } },
        },
    };
}
