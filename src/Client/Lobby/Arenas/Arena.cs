/*
 * Lays out one place to play at, with the picture behind and the name above a column of stake
 * cards at the bottom. Show rebuilds the cards from a list of stakes, and ArrangeChildren shares
 * the height between them and the picture. IsCentered reaches only the cards that exist when it is
 * set, so Show has to come first if their locks are to open.
 */
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Lobby;

/// <summary>A place to play at: its picture, its name, and a card for each of its stakes.</summary>
public sealed class Arena : Node
{
    private const float Frame = ArenaPicture.Frame, Gap = 12, Margin = 16;

    /// <summary>With less room the stakes say less, and the place keeps its own.</summary>
    private const float ComfortableHeight = 520;

    private readonly ArenaView view;
    private readonly List<ArenaCard> arenaCards = [];
    private readonly Column cards = new() { Gap = Gap, Align = Align.Stretch };
    private readonly ArenaPicture picture;

    public Arena(ArenaView view, string arenaName, string? place)
    {
        this.view = view;
        Name = arenaName;
        Surface = new BrassSurface(ArenaPicture.Radius);
        Children.Add(picture = new ArenaPicture(place) { Left = Frame, Right = Frame, Top = Frame });
        Children.Add(new Column
        {
            Left = Margin,
            Right = Margin,
            Bottom = Margin,
            Gap = 14,
            Align = Align.Stretch,
            Children = { new Ui.Locale(arenaName) { Style = (Styles.Title with { Size = 40, LineHeight = 46 }).OnPicture(), Align = Align.Center, Shrinks = true }, cards },
        });
    }

    public IReadOnlyList<BetOption> Stakes { get; private set; } = [];

    public IReadOnlyList<ArenaCard> Cards => arenaCards;

    public void Show(IReadOnlyList<BetOption> stakes)
    {
        Stakes = stakes;
        cards.Children.Clear();
        arenaCards.Clear();
        // The index matters: the card at 0 gets the main button, the others the second kind.
        foreach (var (index, stake) in stakes.Index())
        {
            var card = new ArenaCard(view);
            card.Initialize(stake, index);
            arenaCards.Add(card);
            cards.Children.Add(card);
        }
    }

    protected override void ArrangeChildren()
    {
        // This comes before the measuring below, because a compact card is lower and so changes
        // what the column needs. The base call comes last, so that it works with the picture's new
        // bottom.
        foreach (var card in arenaCards)
            card.IsCompact = Height < ComfortableHeight;
        // The picture keeps all the room that the stakes leave.
        picture.Bottom = cards.Measure(Width - 2 * Margin).Y;
        base.ArrangeChildren();
    }

    /// <summary>
    /// Setting true again does no harm, since UnlockArena returns at once for a lock that is open
    /// or just opening.
    /// </summary>
    public bool IsCentered
    {
        set
        {
            TakesInput = value;
            if (value)
                arenaCards.ForEach(static card => card.UnlockArena());
        }
    }
}
