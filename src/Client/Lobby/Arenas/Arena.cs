using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Engine;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Lobby;

/// <summary>A place to play at: its picture, its name, and a card for each of its stakes.</summary>
public sealed class Arena : Node
{
    private const float Frame = ArenaPicture.Frame, CardHeight = 254;

    private readonly List<ArenaCard> arenaCards = [];

    public Arena(ArenaView view, string arenaName, IReadOnlyList<BetOption> stakes)
    {
        Name = arenaName;
        Stakes = stakes;
        Surface = new BrassSurface(ArenaPicture.Radius);
        Children.Add(new ArenaPicture(stakes[0].arenaName) { Left = Frame, Right = Frame, Top = Frame, Bottom = CardHeight - 20 });
        var cards = new Row { Height = CardHeight, Gap = 14, Align = Align.Stretch };
        foreach (var stake in stakes)
        {
            var card = new ArenaCard(view) { Grow = 1 };
            card.Initialize(stake, arenaCards.Count);
            arenaCards.Add(card);
            cards.Children.Add(card);
        }
        Children.Add(new Column
        {
            Left = 20,
            Right = 20,
            Bottom = 20,
            Gap = 14,
            Align = Align.Stretch,
            Children = { new Ui.Locale(arenaName) { Style = (Styles.Title with { Size = 40, LineHeight = 46 }).OnPicture(), Align = Align.Center, Shrinks = true }, cards },
        });
    }

    public IReadOnlyList<BetOption> Stakes { get; }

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
