/*
 * Shows the rules of play as a scrolling column of cards on a sheet with a title and a close
 * button. MakeCards pairs each text key with a picture; Build gives each card its index, adds it
 * to the column and hands the column to the scroll area. A RuleCard is filled in two steps: its
 * constructor takes the picture, then Initialise adds the words beside it. A further rule needs a
 * line in MakeCards and texts for its two keys.
 */
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Table;

/// <summary>How the game is played, on cards with a piece of the board each.</summary>
public sealed class RulesModal : SlidingPopup
{
    private const float SheetTop = 148, TitleHeight = 96;

    private readonly List<RuleCard> ruleCards = [];

    protected override void Build()
    {
        // MakeCards builds new cards whenever it is enumerated, so the list takes them once and
        // the loop below works on those same objects.
        ruleCards.AddRange(MakeCards());
        var cards = new Column { Gap = 16, Padding = (24, 0, 24, 40), Align = Align.Stretch };
        foreach (var (index, card) in ruleCards.Index())
        {
            card.Initialise(index);
            cards.Children.Add(card);
        }
        // The scroll area's Bottom of 60 takes back the 60 by which the sheet reaches too low, so
        // the last card can still be scrolled fully into view. Change both together.
        Children.Add(container = new Node
        {
            Left = 0,
            Right = 0,
            Top = SheetTop,
            // The sheet swings a little when it arrives, and must not show its lower edge then.
            Bottom = -60,
            Surface = new PanelSurface(34),
            CatchesPointer = true,
            Children =
            {
                new Locale("GAME_RULES") { Style = Styles.Title, Start = 28, Top = 28 },
                new IconButton(Icons.Close, CloseModal) { Name = "Close", End = 24, Top = 20 },
                new ScrollArea { Left = 0, Right = 0, Top = TitleHeight, Bottom = 60, Content = cards },
            },
        });
    }

    private static IEnumerable<RuleCard> MakeCards()
    {
        yield return new RuleCard("RULES_GOAL", new BoardCorner { Ivory = [(1, 2), (2, 3), (3, 2), (4, 3), (5, 2), (6, 3)] });
        yield return new RuleCard("RULES_MOVING", new BoardCorner { Ivory = [(6, 2), (2, 1)], Move = ((6, 2), (2, 0)), Dice = [4] });
        yield return new RuleCard("RULES_DOUBLES", new BoardCorner { Ivory = [(6, 2), (5, 1)], Dice = [3, 3] });
        yield return new RuleCard("RULES_POINTS", new BoardCorner { Ivory = [(6, 2)], Night = [(4, 2), (3, 1)], Targets = [(5, 0), (3, 1), (1, 0)] });
        yield return new RuleCard("RULES_HITTING", new BoardCorner { Ivory = [(6, 2)], Night = [(2, 1)], Move = ((6, 1), (2, 0)) });
        yield return new RuleCard("RULES_BLOCKED", new BoardCorner { Night = [(1, 2), (2, 2), (3, 2), (4, 2), (5, 2), (6, 2)] });
        yield return new RuleCard("RULES_BEARING_OFF", new BoardCorner { Ivory = [(1, 2), (2, 1), (3, 2)], Dice = [3, 1] });
        yield return new RuleCard("RULES_WINS", new Sprite("trophy"));
        // RuleCard sets the size of the node it gets, so a plain node takes that size and the cube
        // inside keeps its 84.
        yield return new RuleCard("RULES_DOUBLING", new Node { Children = { new DoublingCube { Size = new(84), Value = 2 } } });
        yield return new RuleCard("RULES_REROLL", new Node { Children = { new DicePair { Scale = new(1.6f) } } });
    }
}

/// <summary>One rule: a picture, its name, and a few words.</summary>
public sealed class RuleCard : Row
{
    private const float PictureWidth = 196, PictureHeight = 132;

    private readonly string tag;

    /// <summary>-1 until the card has its place.</summary>
    public int cardIndex = -1;

    /// <param name="tag">The key of its name; that of its words ends in _DESC.</param>
    public RuleCard(string tag, Node infoImage)
    {
        this.tag = tag;
        // Replaces whatever size the caller gave the picture, so the words start at the same
        // distance on each card.
        infoImage.Width = PictureWidth;
        infoImage.Height = PictureHeight;
        Children.Add(infoImage);
    }

    /// <summary>
    /// To be called once per card, since each call adds another column of words. The picture is
    /// already a child by then and so comes first in the row. The tag RULES_GOAL gives the name,
    /// RULES_GOAL_DESC the words.
    /// </summary>
    public void Initialise(int index)
    {
        cardIndex = index;
        Children.Add(new Column
        {
            Grow = 1,
            Gap = 4,
            Align = Align.Start,
            Children = { new Locale(tag) { Style = Styles.Label }, new Locale($"{tag}_DESC") { Style = Styles.Small with { Color = Palette.Mist200 } } },
        });
    }

    protected override void Build()
    {
        Gap = 16;
        Padding = 12;
        Surface = new WellSurface(18);
    }
}
