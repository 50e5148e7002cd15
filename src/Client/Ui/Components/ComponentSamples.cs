/*
 * Registers the sample pages of the interface kit, each under a name with a delegate that builds
 * its tree of nodes. AddTo hands over these delegates without calling them, so a page is built
 * only when its delegate runs, and each run makes new nodes. Short pages are written in place,
 * while longer ones have their own method. The samples put components into states that normally
 * come from a player, by calling the same handlers or setting the same properties, and they use
 * fixed texts and numbers in place of game data.
 */
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Gallery;

namespace Ruzizezare.Client.Ui.Components;

/// <summary>The kit's pages in the gallery.</summary>
internal sealed class ComponentSamples : IContent
{
    public void AddTo(Catalog catalog)
    {
        // Eight surfaces in two columns make four rows: plain and lit panel, then the well, brass,
        // toast and tip, and last two panels tinted by rarity.
        catalog.Sample("kit/surfaces", () => new Grid
        {
            Width = 592,
            Gap = 24,
            Columns = 2,
            CellHeight = 110,
            Children =
            {
                new Node { Surface = new PanelSurface() },
                new Node { Surface = new PanelSurface { Lit = true } },
                new Node { Surface = new WellSurface() },
                new Node { Surface = new BrassSurface() },
                new Node { Surface = new ToastSurface() },
                new Node { Surface = new TipSurface() },
                new Node { Surface = new PanelSurface(18) { Rarity = Rarity.Rare } },
                new Node { Surface = new PanelSurface(18) { Rarity = Rarity.Legend } },
            },
        });
        // Covers the edges of each control: a toggle on, off, and on but not interactable, and a
        // bar at .02, where the fill has hardly any width. The taller bars carry a label as their
        // child, with a value that agrees with its text: 1,440 of 2,000 is .72, and 6 of 20 is .3.
        catalog.Sample("kit/switches", () => new Column
        {
            Gap = 24,
            Children =
            {
                new Row { Gap = 24, Children = { new Toggle { IsOn = true }, new Toggle(), new Toggle { IsOn = true, Interactable = false }, new Slider { Value = .4f } } },
                new Bar { Width = 400, Value = .6f },
                new Bar { Width = 400, Value = .02f, Tone = BarTone.Jade },
                new Bar { Width = 400, Height = 28, Value = .72f, Children = { new Label("1,440 / 2,000 XP") { Style = Styles.OnBar } } },
                new Bar { Width = 400, Height = 28, Value = .3f, Tone = BarTone.Violet, Children = { new Label("6 / 20") { Style = Styles.OnBar } } },
                new Spinner(),
            },
        });
        // The method itself is passed here, not its result, so no button exists until the delegate
        // is called.
        catalog.Sample("kit/buttons", Buttons);
        catalog.Sample("kit/shelf", Shelf);
        catalog.Sample("kit/plates", Plates);
        // The two counters differ in their last argument: the coins get a handler and so show a
        // plus, the gems do not. The list rows leave out different parts in turn, the detail in
        // one and the picture in another, to show that the rest still lines up. Cards returns a
        // sequence, which goes into Children in one call.
        catalog.Sample("kit/holdings", () => new Column
        {
            Width = 592,
            Gap = 24,
            Align = Align.Stretch,
            Children =
            {
                new Row { Gap = 24, Children = { Counted("coin", "128,450", true), Counted("gem", "340", false) } },
                new ListPanel
                {
                    Children =
                    {
                        new ListRow { Title = "Nadia", Detail = "In the lobby", Picture = new Avatar { Width = 64, Height = 64, Face = "faces/nadia", Level = 31 }, Children = { new Button("Play") { Kind = ButtonKind.Second } } },
                        new ListRow { Title = "Finn", Picture = new Avatar { Width = 64, Height = 64, Player = "Finn", Rim = AvatarRim.Silver } },
                        new ListRow { Title = "Music", Detail = "Off while others speak", Children = { new Toggle { IsOn = true } } },
                    },
                },
                new Row { Gap = 14, Children = { Cards() } },
            },
        });
        // Setters run in the order written. Picture adds its sprite, then Shines inserts the burst
        // at index 0, which puts it behind. The action for Closes is empty: the cross appears and
        // plays its click sound, but the dialog stays. The second button grows by 1.25 against 1
        // and so takes more of the spare width.
        catalog.Sample("kit/dialog", () => new DialogFrame
        {
            Picture = "trophy",
            Shines = true,
            Closes = () => { },
            Children =
            {
                new Label("Join the Lantern Cup?") { Style = Styles.Title with { Size = 32 }, Align = Align.Center },
                new Label("The entry is 500 gold. You play until you lose a match, and the winner takes 50,000.") { Style = Styles.Body, Align = Align.Center, Balances = true },
                new DialogButtons
                {
                    Children =
                    {
                        new Button("Not now") { Kind = ButtonKind.Second, Height = 68, Grow = 1 },
                        new Button("Join for 500") { Height = 68, Grow = 1.25f },
                    },
                },
            },
        });
    }

    /// <summary>Every kind, and below it the same in each of its states.</summary>
    private static Node Buttons()
    {
        (ButtonKind Kind, string Text)[] kinds =
            [(ButtonKind.Main, "Play"), (ButtonKind.Second, "Lobby"), (ButtonKind.Price, "$4.99"), (ButtonKind.Destructive, "Delete"), (ButtonKind.Quiet, "Cancel")];
        // Each entry brings a new button into one state, in the order of the rows. Hover, press
        // and focus go through the handlers of the button, and no release follows the press, so it
        // stays down. The first entry does nothing and gives the resting look.
        Action<Button>[] states =
        [
            static _ => { },
            static button => button.OnHover(true),
            static button => button.OnPress(new PointerEvent()),
            static button => button.OnFocus(true),
            static button => button.Waits = true,
            static button => button.Interactable = false,
        ];
        // The query takes states on the outside and kinds on the inside, and the grid has as many
        // columns as there are kinds. Thus each row is one state and each column one kind: 6 by 5,
        // 30 buttons. Swapping the two clauses would scatter the states over the rows.
        return new Column
        {
            Gap = 22,
            Children =
            {
                new Grid { Width = 592, Columns = kinds.Length, Gap = 16, Children = { from state in states from kind in kinds select In(state, new Button(kind.Text) { Kind = kind.Kind }) } },
                new Row
                {
                    Gap = 16,
                    Children =
                    {
                        new Button("Large 76") { Format = ButtonSize.Large, Glows = true },
                        new Button("Medium 60"),
                        new Button("Small 46") { Format = ButtonSize.Small },
                    },
                },
                new Row
                {
                    Gap = 16,
                    Children =
                    {
                        new Button("Mit E-Mail-Adresse anmelden") { Kind = ButtonKind.Main, Width = 280, Icon = Icons.Email },
                        new Button("Zurück zur Empfangshalle") { Kind = ButtonKind.Second, Width = 190 },
                    },
                },
            },
        };

        // Returns the button after changing it, so that a call can stand inside the query.
        static Button In(Action<Button> state, Button button)
        {
            state(button);
            return button;
        }
    }

    /// <summary>Things in all their states.</summary>
    private static Node Shelf()
    {
        // Kept in a variable because OnHover must be called on it, after the initializer has set
        // its title and words.
        var hovered = new ShelfThing("lobby/league-3") { Title = "League", Words = static () => "League: 3rd of 20" };
        hovered.OnHover(true);
        // One thing for each look: counts of one and two digits, a long and a short time left
        // (11550 and 2000), a level still to reach, one that is over, and the hovered one.
        ShelfThing[] things =
        [
            new("lobby/today") { Title = "Today", Count = 1 },
            new("lobby/season") { Title = "Season pass", Count = 12 },
            new("lobby/rival") { TimeLeft = 3 * 3600 + 60 * 12 + 30 },
            new("lobby/welcome") { TimeLeft = 2000 },
            new("lobby/lucky") { OpensAtLevel = 2 },
            new("lobby/dice") { Title = "Rero Zurer", IsOver = true },
            hovered,
        ];
        // Gets the whole upper row at once, before the things enter the tree.
        ShelfThing.Write(things);
        // Nine names share 592, about 65.8 each; another name needs another divisor. The f keeps
        // the fraction, as whole numbers would give 65. The index starts at 0, so the gains run
        // from +0 to +40.
        ShelfThing[] gains = [.. new[] { "season", "road", "quests", "race", "album", "box", "lucky", "league-1", "puzzles" }.Select(static (name, i) => new ShelfThing("lobby/" + name) { Gain = $"+{i * 5}", Width = 592 / 9f })];
        // Board and row are placed from the same height, 300 above and 500 below, each less its
        // own distance to the foot, so the things stand on the board. The boards come first in
        // each pair to lie behind.
        return new Node
        {
            Inset = 0,
            Children =
            {
                new ShelfBoard { Top = 300 - ShelfBoard.AboveFoot },
                new Row { Left = 0, Right = 0, Top = 300 - ShelfThing.Foot, Justify = Align.Center, Children = { things } },
                new ShelfBoard { Top = 500 - ShelfBoard.AboveFoot },
                new Row { Left = 0, Right = 0, Top = 500 - ShelfThing.Foot, Justify = Align.Center, Children = { gains } },
            },
        };
    }

    /// <summary>
    /// Ribbons and avatar rims are listed from their enums, so a new value appears here without a
    /// change.
    /// </summary>
    private static Node Plates() => new Column
    {
        Gap = 28,
        Children =
        {
            new Row
            {
                // The two badges standing alone turn IgnoreLayout off, so that the row gives them
                // a place of their own. The one on the e-mail button leaves it as it is.
                Gap = 16,
                Children =
                {
                    new Chip { Text = "02:14:33" },
                    new Chip { Text = "0:09", Hot = true },
                    new Badge { Count = 3, IgnoreLayout = false },
                    new Badge { Count = 250, IgnoreLayout = false },
                    new LevelPlate { Text = "24" },
                    new IconButton(Icons.Menu),
                    new IconButton(Icons.Email) { Children = { new Badge { Count = 2 } } },
                    new IconButton(Icons.Chat) { Children = { new Dot() } },
                },
            },
            new Row { Gap = 16, Children = { from kind in Enum.GetValues<RibbonKind>() select new Ribbon(kind.ToString(), kind) } },
            new Row { Gap = 14, Children = { from rim in Enum.GetValues<AvatarRim>() select new Avatar { Width = 72, Height = 72, Face = "faces/yuki", Rim = rim } } },
            new Row
            {
                Gap = 14,
                Children =
                {
                    new Avatar { Face = "faces/nadia", Level = 24 },
                    Member(),
                    new Avatar { Face = "faces/finn", IsOnline = true },
                    new Avatar { Player = "Marco", IsOnline = false },
                },
            },
            new EmptyPanel(new Sprite("checkers"), "No requests yet", new Button("Find players") { Kind = ButtonKind.Second, Format = ButtonSize.Small }),
        },
    };

    /// <summary>
    /// With more set, a handler is attached, and that alone makes the counter show its plus. The
    /// handler writes the same amount again, so a click changes nothing to be seen.
    /// </summary>
    private static Counter Counted(string picture, string amount, bool more)
    {
        var counter = new Counter(picture) { Grow = 1, Text = amount };
        if (more)
            counter.Clicked += () => counter.Text = amount;
        return counter;
    }

    /// <summary>
    /// The first card is chosen and the last locked, which gives the two corner signs; the second
    /// also has a ribbon over its edge. Equal growth shares out the row.
    /// </summary>
    private static IEnumerable<Node> Cards() =>
    [
        new ItemCard { Grow = 1, Height = 184, Title = "Ivory", Note = "In use", Chosen = true, Picture = new Sprite("diceIcon0") },
        new ItemCard { Grow = 1, Height = 184, Title = "Jade", Note = "Rare", Rarity = Rarity.Rare, Picture = new Sprite("diceIcon2"), Ribbon = new Ribbon("New") },
        new ItemCard { Grow = 1, Height = 184, Title = "Amethyst", Note = "Epic", Rarity = Rarity.Epic, Picture = new Sprite("diceIcon4") },
        new ItemCard { Grow = 1, Height = 184, Title = "Ember", Note = "Level 30", Rarity = Rarity.Legend, Locked = true, Picture = new Sprite("diceIcon5") },
    ];

    /// <summary>
    /// The frame is set by a method, which an initializer cannot call, hence the variable.
    /// </summary>
    private static Avatar Member()
    {
        var avatar = new Avatar { Face = "faces/samir", Level = 31 };
        avatar.SetFrame("vip_1");
        return avatar;
    }
}
