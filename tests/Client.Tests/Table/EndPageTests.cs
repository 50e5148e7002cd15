/*
 * Opens the page at a game's end in a stage of chosen size and checks where its parts lie, when
 * its buttons begin to answer, and whether the next game starts by itself. Every test calls Open
 * first, which creates the driver and the launch settings that the page runs on. The page then
 * comes from a sample in the catalog or from a game built by hand, and driver.Run moves its time
 * on by the given seconds. The layout tests end in AssertAllCanBeSeen, which compares boxes in
 * stage coordinates, while the test of the buttons asks through Click which node took the click.
 */
using System.Numerics;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Tests.Core;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;
using SkiaSharp;

namespace Ruzizezare.Client.Tests.Table;

/// <summary>The page at the end of a game: its places in every window, and when it can be used.</summary>
public sealed class EndPageTests : IDisposable
{
    /// <summary>From the end of a game to the first sight of its result.</summary>
    private const double Appears = .45;

    private readonly DataFolder folder = new();
    /// <summary>
    /// Null until Open has run. A test has to call Open before anything else, as Dispose uses the
    /// driver unchecked.
    /// </summary>
    private StageDriver driver = null!;

    public void Dispose()
    {
        // The driver goes before the folder, because Launch.Current has named that folder as the
        // place for data.
        driver.Dispose();
        folder.Dispose();
    }

    /// <summary>From the narrowest window to the widest, with all that fifteen features have to say and with nothing of it.</summary>
    [Theory]
    [InlineData(1136, 0, "en", "ending/full")]
    [InlineData(1136, 0, "ar", "ending/lost-full")]
    [InlineData(1422, 0, "de", "ending/lost-gammon")]
    [InlineData(1136, 300, "en", "ending/won")]
    [InlineData(1136, 306, "de", "ending/full")]
    [InlineData(1136, 475, "ar", "ending/full")]
    [InlineData(1136, 1030, "ru", "ending/lost-full")]
    public void NothingLiesOverAnythingElse(float height, float side, string language, string sample)
    {
        Open(height, side);
        // The language is set before the sample is built, so the page is made with its texts from
        // the start.
        LocaleManager.I.UpdateCurrLang(language);
        driver.Add(driver.Stage.Catalog.Find<Sample>(sample)!());
        driver.Run(9);
        AssertAllCanBeSeen();
    }

    /// <summary>Somebody drags the window's edge while the page still moves, and once more when it rests.</summary>
    [Fact]
    public void EverythingFindsItsOtherPlaceWhenTheWindowChanges()
    {
        Open(1136, 0);
        driver.Add(driver.Stage.Catalog.Find<Sample>("ending/full")!());
        // That is 1.65 seconds after the page is added, so the resize falls into the motion, and
        // places worked out for the old width must not survive it.
        driver.Run(Appears + 1.2);
        driver.Stage.Resize(640, 1136, 1, 700);
        driver.Run(8);
        AssertAllCanBeSeen();
        // A side of 700 gives a window of 640 + 2 * 700 = 2040 units with room for four cards. The
        // narrow one below leaves two.
        Assert.Equal(4, CountCards());
        driver.Stage.Resize(640, 1250, 1, 0);
        driver.Run(1);
        AssertAllCanBeSeen();
        Assert.Equal(2, CountCards());

        // A card is known here only by its looks: active, named, exactly 116 high and with a
        // Locale inside. Whoever changes the height of the cards has to change it here, or the
        // count drops to 0.
        int CountCards() => driver.Stage.Root.FindAll<Node>().Count(static node => node is { IsActive: true, Height: 116 } && node.Find<Locale>() != null && node.Name != null);
    }

    private void AssertAllCanBeSeen()
    {
        var end = driver.Stage.Root.Find<GameEndScreen>()!;
        var (side, height) = (driver.Stage.Side, driver.Stage.Size.Y);
        // What stands inside a button, a shelf thing or an avatar is dropped in the next step,
        // since it lies over its parent on purpose and would be reported as an overlap.
        var things = end.FindAll<Node>().Where(static node => node is { IsActive: true } and (Button or ShelfThing or Label { ShownText: not "" }))
            .Where(static node => node.FindParent<Button>() == null && node.FindParent<ShelfThing>() == null && node.FindParent<Avatar>() == null)
            .Select(static node => (Node: node, Box: BoxOf(node))).ToArray();
        // Without this an empty page would pass, as there would be no boxes to compare.
        Assert.True(things.Length > 8);
        // The stage is 640 wide and begins at 0, and the side is added on both ends: a side of 300
        // gives a window from -300 to 940.
        var window = SKRect.Create(-side, 0, 640 + 2 * side, height);
        foreach (var (number, (node, box)) in things.Index())
        {
            Assert.True(window.Contains(box), $"{node.Path} {Describe(node)} leaves the window: {box}");
            // Skipping the things up to this one compares each pair once. Both boxes shrink by one
            // unit on each edge, so neighbours may touch or overlap by up to 2 units: 0 to 100 and
            // 98 to 200 become 1 to 99 and 99 to 199, which do not intersect.
            foreach (var (other, place) in things.Skip(number + 1))
                Assert.False(SKRect.Inflate(box, -1, -1).IntersectsWith(SKRect.Inflate(place, -1, -1)), $"{Describe(node)} {box} lies over {Describe(other)} {place}.");
        }
    }

    /// <summary>Whoever still clicks on "Done" starts no other game. A click beside the buttons ends the motion, and a second one the same.</summary>
    [Fact]
    public void TheButtonsWorkAfterAMomentAndAClickShowsAllAtOnce()
    {
        Open(1136, 0);
        driver.Add(driver.Stage.Catalog.Find<Sample>("ending/full")!());
        var end = driver.Stage.Root.Find<GameEndScreen>()!;
        driver.Run(Appears + 1.7);
        // The page itself takes the click, not the button under it, and ends its motion.
        Assert.Same(end, Click(end.Find<EndAction>()!));
        // Right after that click the gains must have their final text. The test looks for the
        // digit 0, so a sample whose final gain were 10 would fail here.
        Assert.All(end.FindAll<ShelfThing>().Where(static thing => thing.IsActive), static thing => Assert.DoesNotContain("0", thing.Gain));
        var rematch = end.Find<Button>("Rematch")!;
        Assert.Same(end, Click(rematch));
        // After .35 seconds more the same click reaches the button.
        driver.Run(.35);
        Assert.Same(rematch, Click(rematch));

        // The page is built afresh, because the clicks above have cut the motion of the first one
        // short. Left alone, the controls begin to take input between 2.25 and 2.45 seconds.
        driver.Stage.Root.Children.Clear();
        driver.Add(driver.Stage.Catalog.Find<Sample>("ending/full")!());
        driver.Run(Appears + 1.8);
        var controls = driver.Stage.Root.Find<GameEndScreen>()!.Find<Button>("Rematch")!.FindParent<Node>()!.Parent!;
        Assert.False(controls.TakesInput);
        driver.Run(.2);
        Assert.True(controls.TakesInput);
    }

    /// <summary>A new player is led on, but every further game would cost somebody who is not there its stake.</summary>
    [Theory]
    [InlineData(true, true, true)]
    [InlineData(false, true, false)]
    [InlineData(true, false, false)]
    public void WhoGaveNoAnswerToADoubleOrLooksElsewhereIsNotLedOn(bool hasRefused, bool hasFocus, bool isLedOn)
    {
        Open(1136, 0);
        // This offer stands in for a clip, so that the test can tell by its text whether the page
        // makes room for one.
        driver.Stage.Catalog.GameEndOffer("test", order: 0, static _ => new Button("Offer"));
        if (!hasFocus)
            driver.Stage.Machine.LoseFocus();
        UserManager.I.userData = new UserData(new UserPayload { coins = 5000 });
        Assert.True(UserManager.I.userData.isFirstSession);
        var config = new GameConfiguration { gameMode = GameMode.Public, roomType = RoomType.Classic, roomCost = 100, isRemoteGame = true };
        // A double that is still active was never answered, while a refused one was. The label
        // checked at the end tells the two apart.
        var game = new GameData(config) { activeIndex = 1, isDoubleActive = !hasRefused, isDoubleRefused = hasRefused };
        for (var seat = 0; seat < 2; seat++)
        {
            var player = new PlayerInfo { id = $"{seat}", name = $"{seat}", index = seat, isBot = seat == 1, playerType = seat == 0 ? PlayerType.Self : PlayerType.Remote };
            BoardData.PlaceTokens(player, RoomType.Classic);
            // The user in seat 0 gets rank 2 and the bot in seat 1 gets rank 1, so the user has
            // lost.
            game.AddPlayer(player)!.rank = 2 - seat;
        }
        game.InitPointsData();
        (GameManager.I.gameConfiguration, GameManager.I.gameData) = (config, game);
        var end = driver.Add(new GameEndScreen());
        end.Initialize(game.GetGameEnd(1));
        // The countdown stands in the button's text, so "(1)" within 12 seconds means that the
        // user is led on.
        Assert.Equal(isLedOn, driver.RunUntil(() => end.Find<Button>("Next")!.Text.EndsWith("(1)", StringComparison.Ordinal), atMost: 12));
        // Whoever is not led on has time for a clip.
        Assert.Equal(!hasRefused, end.FindAll<Button>().Any(static button => button.Text == "Offer"));
        Assert.Contains(end.FindAll<Label>(), label => label.Text == (hasRefused ? "You did not want to play for double." : "You did not answer in time."));
    }

    private void Open(float height, float side)
    {
        driver = new StageDriver(Catalog.From(typeof(GameScene).Assembly), height: height, side: side);
        Launch.Current = new Launch { DataFolder = folder.Path };
    }

    /// <summary>Returns who answers a click where this button stands.</summary>
    private Node? Click(Button button)
    {
        // Stays null if no node answers. The handler is attached for this one click only, so other
        // clicks leave the result alone.
        Node? answered = null;
        void Note(Node node) => answered = node;
        driver.Stage.Input.Clicked += Note;
        driver.Click(button);
        driver.Stage.Input.Clicked -= Note;
        return answered;
    }

    private static SKRect BoxOf(Node node)
    {
        // The corners can change sides when the page is mirrored, as for Arabic, so left and right
        // are sorted. Top and bottom are taken as they come.
        var (from, to) = (node.ToStage(Vector2.Zero), node.ToStage(node.Size));
        return new SKRect(Math.Min(from.X, to.X), from.Y, Math.Max(from.X, to.X), to.Y);
    }

    private static string Describe(Node node) => node is Label label ? $"\"{label.Text}\"" : $"{node.GetType().Name} {node.Name}";
}
