/*
 * Builds the card's nodes and keeps their look in step with its state. Build sets a well with
 * entry, prize and figures beside the start button. ShowFigures and IsCompact both end in Arrange,
 * which alone decides the card's height and which titles are seen. ShowLock and OpenLock change
 * only the button.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Lobby;

public sealed partial class ArenaCard
{
    public const float PlainHeight = 76, CompactHeight = 62, FiguresHeight = 26;

    private const float PlayWidth = 158;

    private readonly Label betAmt = new() { Style = Styles.Number, MaxLines = 1, Shrinks = true };
    private readonly Label winAmount = new() { Style = Styles.Number with { Color = Palette.Brass300 }, MaxLines = 1, Shrinks = true };
    private readonly FigureRow figures = new() { Height = FiguresHeight };
    /// <summary>
    /// Each title exists twice, above its amount and beside it; Arrange shows one of the two.
    /// </summary>
    private readonly List<(Node Above, Node Beside)> titles = [];
    private readonly Node divider = new() { Width = 1.5f, Surface = new Divider() };
    /// <summary>
    /// Starts hidden; UpdateBetTicketUI shows it when the player has a ticket for the stake. Its
    /// width stays within the button's: 158 - 8 = 150 at most.
    /// </summary>
    private readonly Node ticket = new Ui.Components.Ribbon("FREE_TICKET", RibbonKind.Today) { Top = -20, End = 4, Height = 28, MaxWidth = PlayWidth - 8, Padding = (8, 0), Active = false };
    private readonly Button startBtn = new("PLAY") { Name = "Start", Width = PlayWidth };

    protected override void Build()
    {
        startBtn.Clicked += OnClickStart;
        Children.Add(new Row
        {
            Inset = 0,
            Gap = 12,
            Align = Align.Stretch,
            Children =
            {
                new Column
                {
                    Grow = 1,
                    Padding = (10, 4),
                    Align = Align.Stretch,
                    Justify = Align.Center,
                    Surface = new WellSurface(18),
                    Children =
                    {
                        new Row
                        {
                            Gap = 6,
                            Children =
                            {
                                Amount("ENTRY", betAmt),
                                divider,
                                Amount("PRIZE", winAmount),
                            },
                        },
                        figures,
                    },
                },
                startBtn,
            },
        });
        // Added after the row, so that the ribbon lies over the button and not under it.
        Children.Add(ticket);
    }

    /// <summary>
    /// Besides building the column this enters both titles in the list that Arrange goes through,
    /// so an amount built in another way would not follow the compact look.
    /// </summary>
    private Column Amount(string title, Label amount)
    {
        var above = new Locale(title) { Style = Styles.Small, MaxLines = 1, Shrinks = true };
        var beside = new Locale(title) { Style = Styles.Small, MaxLines = 1, Shrinks = true, MaxWidth = 54 };
        titles.Add((above, beside));
        return new() { Grow = 1, Children = { above, new Row { Gap = 6, Children = { beside, new Sprite("coin") { Size = new Vector2(26) }, amount } } } };
    }

    /// <summary>What else the stake brings. A card without any is lower, and leaves the room to the arena's picture.</summary>
    private void ShowFigures(BetOption stake)
    {
        // Only the short game leaves room for it.
        if (view.currentMode == ArenaMode.Hyper && DoublingOf(stake) is { } doubling)
            figures.Show([doubling, .. ArenaFigures.Of(stake)]);
        else
            figures.Show(ArenaFigures.Of(stake));
        // The number of figures may have changed, and with it the height of the card.
        Arrange();
    }

    /// <summary>As low as it can be. What the stake brings still has its row; entry and prize make room for it.</summary>
    public bool IsCompact
    {
        get;
        set
        {
            field = value;
            Arrange();
        }
    }

    /// <summary>
    /// Titles move beside their amounts only if the card is compact and has figures too, as both
    /// rows must then fit into the same height. A plain card is 76 high, or 76 + 26 = 102 with
    /// figures; a compact one is 62 either way. Arena measures its cards after setting IsCompact
    /// and gives the picture the rest.
    /// </summary>
    private void Arrange()
    {
        figures.Active = figures.Children.Count > 0;
        var isTight = IsCompact && figures.Active;
        foreach (var (above, beside) in titles)
            (above.Active, beside.Active) = (!isTight, isTight);
        divider.Height = isTight ? 24 : 40;
        Height = IsCompact ? CompactHeight : PlainHeight + (figures.Active ? FiguresHeight : 0);
    }

    private sealed record Divider : Surface
    {
        public override float Bleed => 0;

        public override void Draw(SkiaSharp.SKCanvas canvas, SkiaSharp.SKRect box) => canvas.Box(box, 0, Tones.Line.Faded(.2f));
    }

    /// <summary>A locked stake has its level in place of the way into a game. It still answers, with the same.</summary>
    private void ShowLock(BetOption? locked)
    {
        // Null stands for an open stake. The lock is only a look: the button still takes taps, and
        // OnClickStart decides by IsAllowed, not by what is shown here.
        startBtn.Text = locked == null ? "PLAY" : LocaleManager.I.GetLocaleString("LEVEL_NUM", ("NMBR", locked.unlockLevel));
        startBtn.Icon = locked == null ? null : Icons.Lock;
        startBtn.LooksOff = locked == null ? null : true;
    }

    /// <summary>
    /// The callback runs when the button is at its smallest, after .5 + .2 = .7 seconds, so that
    /// the text changes from level to PLAY in the middle of the movement. Until then
    /// isTutorialRunning is set and taps do nothing; the button needs another .4 seconds to grow
    /// back.
    /// </summary>
    private void OpenLock(Action opened) => new Sequence()
        .Wait(.5f)
        .Call(static () => AudioManager.I.PlayEffect(AudioClipNames.rewardUnlock))
        .Append(startBtn.ScaleTo(.9f, .2f).With(Eases.InQuad))
        .Call(opened)
        .Append(startBtn.ScaleTo(1, .4f).With(Eases.OutBack))
        .For(this);
}
