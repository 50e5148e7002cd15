/*
 * Clicks and key presses that come too soon after something new has appeared must do nothing, and
 * the same ones a second or so later must work. The tests drive a whole client through
 * StageDriver, whose clock moves by Run, so the waits are exact. Most pages come from the
 * gallery's samples in the Catalog; Open puts the pointer in place before the page is there, as a
 * first click would have left it. The early attempt is followed by a late one at the same spot,
 * which proves that the spot was right.
 */
using System.Numerics;
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Client.Ui.Gallery;

namespace Ruzizezare.Client.Tests.Ui;

public class DoubleClickTests
{
    /// <summary>The first click has opened the page, or was meant for something below it, and now a price lies under the pointer. Who has seen that can pay it.</summary>
    [Theory]
    [InlineData("modes/tournament-choose", "Start")]
    [InlineData("modes/bots", "Play")]
    [InlineData("island/shop", "Buy")]
    [InlineData("island/bomb-full-bag", "Save")]
    [InlineData("island/bomb-full-bag", "LetItGo")]
    [InlineData("collection/sold", "140")]
    [InlineData("stakes/double answer", "ACCEPT", .8)]
    [InlineData("stakes/double answer", "REFUSE", .8)]
    public void TheSecondClickPaysForNothing(string page, string name, double after = .2)
    {
        // Found on a stage of its own, because the pointer must already rest there when the page
        // opens on the second stage.
        Vector2 hand;
        using (var rehearsal = Open(page, default))
        {
            var price = FindPrice(rehearsal);
            // The place is measured only after a second, when the page has had time to come to
            // rest.
            rehearsal.Run(1);
            hand = StageDriver.MiddleOf(price);
        }
        using var driver = Open(page, hand);
        var presses = 0;
        FindPrice(driver).Clicked += () => presses++;
        // Counted from the moment FindPrice has found the price active and inviting a click, not
        // from the opening of the page.
        driver.Run(after);
        driver.Click(hand);
        Assert.Equal(0, presses);
        driver.Run(1);
        driver.Click(hand);
        Assert.Equal(1, presses);

        Pressable FindPrice(StageDriver driver)
        {
            Pressable? price = null;
            // The node's Name decides, and only without one does a Button's Text count. The
            // assignment inside the condition keeps the node that ended the wait.
            driver.WaitFor(() => (price = driver.Stage.Root.FindAll<Pressable>().FirstOrDefault(one => one is { IsActive: true, InvitesClick: true } && (one.Name ?? (one as Button)?.Text) == name)) != null, "It has no price.");
            return price!;
        }
    }

    /// <summary>It falls beside what the first one has opened.</summary>
    [Theory]
    [InlineData("modals/question")]
    [InlineData("stakes/double confirm")]
    public void TheSecondClickClosesNothing(string page)
    {
        var beside = new Vector2(60, 1040);
        using var driver = Open(page, beside);
        driver.WaitFor(static () => ModalManager.I.IsScreenCovered);
        // Counted from the first moment the screen is covered, since WaitFor ends there.
        driver.Run(.15);
        driver.Click(beside);
        Assert.True(ModalManager.I.IsScreenCovered);
        driver.Run(1);
        driver.Click(beside);
        Assert.False(ModalManager.I.IsScreenCovered);
    }

    /// <summary>It may lie where a game begins for a stake.</summary>
    [Theory]
    [InlineData(.05)]
    [InlineData(.25)]
    [InlineData(.4)]
    public void TheSecondClickReachesNothingBehindADialog(double after)
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        var behind = 0;
        // The button fills the scene, so whatever falls through the dialog is counted, wherever
        // YES lies.
        driver.Stage.Scenes.Show(new Scene { Children = { new Button("Behind", () => behind++) { Inset = 0 } } }, SceneNames.Home);
        ModalManager.I.OpenAreYouSure("BLOCK_QUES", "ARE_YOU_SURE_WANT_TO_BLOCK_PLAYER", static () => { });
        driver.Run(1);
        driver.Click(driver.Stage.Root.FindAll<Button>().First(static button => button is { IsActive: true, Text: "YES" }));
        driver.Run(after);
        // The pointer stays where it pressed YES, as in a real double click.
        driver.Click(driver.Stage.Input.PointerPlace);
        // The dialog no longer covers the screen even after .05 seconds, so it isn't the dialog
        // that holds back the click.
        Assert.Equal((false, 0), (ModalManager.I.IsScreenCovered, behind));
        driver.Run(1);
        driver.Click(driver.Stage.Input.PointerPlace);
        Assert.Equal(1, behind);
    }

    /// <summary>A button has come into a dialog that was there before, or a dialog has just gone from over one.</summary>
    [Fact]
    public void WhoeverKeepsPressingEnterPressesNothingThatHasJustCome()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        var behind = 0;
        var next = new Button("NEXT", () => behind++) { Inset = 0 };
        // Enter would press the scene's button if the dialog weren't in the way.
        driver.Stage.Scenes.Show(new Scene { Children = { next, new HotKey(Key.Enter) { Buttons = { next } } } }, SceneNames.Home);
        ModalManager.I.OpenModal(ModalNames.GenericAckPopup, new GenericAckPopup.GenericAckParams());
        var main = driver.Stage.Root.Find<GenericAckPopup>()!.FindAll<Button>().Single(static button => button is { IsActive: true, Kind: ButtonKind.Main });
        // The dialog stands for a second without its button, so the next press is judged by the
        // age of the button and not of the dialog.
        main.Active = false;
        driver.Run(1);
        main.Active = true;
        PressAfter(.2);
        Assert.True(ModalManager.I.IsScreenCovered);
        PressAfter(1);
        Assert.False(ModalManager.I.IsScreenCovered);
        // The press before has closed the dialog, so the scene's button has been free for .3
        // seconds here and for 1.3 at the last press.
        PressAfter(.3);
        Assert.Equal(0, behind);
        PressAfter(1);
        Assert.Equal(1, behind);

        void PressAfter(double seconds)
        {
            driver.Run(seconds);
            driver.Press(Key.Enter);
        }
    }

    /// <summary>What leads on goes away with the page and comes back with the next one, or another one comes in its place. A double click leads no further than a single one.</summary>
    [Theory]
    [InlineData("lobby/full", 858, 580, "Card", .4, 4)]
    [InlineData("lobby/full", 858, 580, "Card", .12, 1)]
    [InlineData("collection/owned", 548, 513, "Next", .4, 4)]
    public void WhoeverWantsToGoFurtherClicksOn(string page, float x, float y, string arrow, double pause, int steps)
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly), side: 475);
        driver.Stage.Scenes.Show(new Scene { Children = { Hall.Hang(driver.Stage.Catalog.Find<Sample>(page)!) } }, page);
        driver.Run(1);
        var clicked = new List<string>();
        // Whatever takes a click is noted, so one that lands on something other than the arrow
        // fails the comparison as well.
        driver.Stage.Input.Clicked += node => clicked.Add(node.Name ?? node.GetType().Name);
        for (var i = 0; i < 4; i++)
        {
            driver.Click(new Vector2(x, y));
            // With .12 the four clicks fall at 0, .12, .24 and .36 seconds and count as one; with
            // .4 they count as four.
            driver.Run(pause);
        }
        Assert.Equal(Enumerable.Repeat(arrow, steps), clicked);
    }

    /// <param name="hand">Where it rests as the page opens.</param>
    private static StageDriver Open(string page, Vector2 hand)
    {
        var catalog = Catalog.From(typeof(Launch).Assembly);
        catalog.CollectionOffer("test", new("") { PastDice = static () => ["4"] });
        var driver = new StageDriver(catalog);
        // The pointer arrives and a frame passes before the page is added, so the page comes under
        // a resting hand.
        driver.Stage.Input.PointerMoved(hand);
        driver.Frame();
        driver.Add(catalog.Find<Sample>(page)!()).SiblingIndex = 0;
        return driver;
    }
}
