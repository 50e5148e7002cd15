/*
 * ModalManager's record of open modals is checked against what really stands on the stage. The
 * constructor registers small modals under names, each with one trait that matters, such as being
 * stubborn, full-screen or sliding. Tests open them by name through Modals, let time pass with
 * driver.Run so that motions can end, and look them up in the tree with Shown. A random sequence
 * of actions covers the combinations; the other tests fix single rules for Escape, clicks beside,
 * scenes, server messages, sheets and wide windows.
 */
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Engine.Synthesis;
using SkiaSharp;

namespace Ruzizezare.Client.Tests.Ui;

public class ModalTests
{
    private readonly StageDriver driver;

    public ModalTests()
    {
        var catalog = new Catalog();
        catalog.Modal<Dialog>("Dialog");
        catalog.Modal<Question>("Question");
        catalog.Modal<Stubborn>("Stubborn");
        catalog.Modal<Broken>("Broken");
        catalog.Modal<Page>("Page");
        catalog.Modal<Generous>("Generous");
        catalog.Modal<Room>("Room");
        catalog.Modal<Sheet>("Sheet");
        catalog.Modal<SideSheet>("SideSheet");
        catalog.Modal<Callout>("Callout");
        catalog.Modal<WithSheet>("WithSheet");
        catalog.Sound(AudioClipNames.click, .1f, static _ => { });
        driver = new StageDriver(catalog);
    }

    /// <summary>
    /// Asks for the instance at each use and keeps none.
    /// </summary>
    private static ModalManager Modals => ModalManager.I;

    private class Dialog : BaseModal
    {
        public int Initialized { get; private set; }

        /// <summary>
        /// The container takes the pointer, so a click on it isn't one beside the dialog, which
        /// would close it.
        /// </summary>
        protected override void Build() => Children.Add(container = new Node { Size = new Vector2(400, 300), CatchesPointer = true });

        public override void Initialize(ModalData? data)
        {
            base.Initialize(data);
            // Tells a dialog that was opened again from one that was made anew.
            Initialized++;
        }
    }

    /// <summary>
    /// Behaves as Dialog does; a second name is needed to have two of them open at once.
    /// </summary>
    private sealed class Question : Dialog;

    private sealed class Broken : Dialog
    {
        /// <summary>
        /// The base isn't called, so the modal is left half opened when the exception reaches
        /// OpenModal.
        /// </summary>
        public override void Initialize(ModalData? data) => throw new InvalidOperationException("broken");
    }

    /// <summary>
    /// The exception must reach the caller, yet the modal may be neither on the manager's list nor
    /// on the screen, and the next one must open as usual.
    /// </summary>
    [Fact]
    public void ADialogThatFailsAsItOpensIsNotLeftOpen()
    {
        Assert.Throws<InvalidOperationException>(static () => Modals.OpenModal("Broken"));
        Assert.False(Modals.IsModalOpen() || Modals.IsModalOnScreen("Broken"));
        Modals.OpenModal("Dialog");
        Assert.True(Modals.IsModalOpenByName("Dialog"));
    }

    private sealed class Stubborn : Dialog
    {
        protected override void Build()
        {
            base.Build();
            stubborn = true;
        }
    }

    private sealed class Page : BaseModal
    {
        /// <summary>
        /// It has no content of its own, which IsSeen below must allow for.
        /// </summary>
        protected override void Build() => isFullScreenModal = true;
    }

    /// <summary>Opens a present as soon as it is there.</summary>
    private sealed class Generous : BaseModal
    {
        protected override void Build() => isFullScreenModal = true;

        public override void ShowDone()
        {
            base.ShowDone();
            Modals.OpenModal("Dialog");
        }
    }

    private sealed class Room : BaseModal
    {
        protected override bool Darkens => false;

        protected override void Build() => isFullScreenModal = true;
    }

    private class Sheet : SlidingPopup
    {
        protected override void Build()
        {
            // The height it reaches when pulled up; it begins with the 300 of its container.
            maxHeight = 800;
            Children.Add(container = new Node { Left = 0, Right = 0, Bottom = 0, Height = 300, CatchesPointer = true });
        }
    }

    private sealed class SideSheet : Sheet
    {
        protected override void Build()
        {
            base.Build();
            // Set after the base has built the sheet, so it differs from Sheet in its direction
            // alone.
            direction = SwipeDirection.SlideLeft;
        }
    }

    private sealed class Callout : CalloutPopup
    {
        protected override void Build() => Children.Add(container = new Node { Size = new Vector2(200, 100), CatchesPointer = true });
    }

    private sealed class WithSheet : Dialog
    {
        /// <summary>
        /// Inactive until it is wanted. It belongs to the dialog and isn't opened through the
        /// manager.
        /// </summary>
        public readonly Sheet Inner = new() { Active = false };

        protected override void Build()
        {
            base.Build();
            Children.Add(Inner);
            slidingPopups.Add(Inner);
        }

        public override void Hide()
        {
            base.Hide();
            // The inner sheet has to go with the dialog that holds it.
            HideSlidingPopups();
        }
    }

    /// <summary>
    /// Searches the stage without asking the manager, so the two can be held against each other.
    /// </summary>
    private BaseModal? Shown(string name) => driver.Stage.Root.FindAll<BaseModal>().FirstOrDefault(modal => modal.Name == name && modal.IsActive);

    /// <summary>
    /// IsType wants the exact class: null fails, and so would a Question found under the name
    /// Dialog.
    /// </summary>
    private T Shown<T>(string name) where T : BaseModal => Assert.IsType<T>(Shown(name));

    /// <summary>Whatever players and features do in whatever order, what is seen is what is open, and Escape closes one at a time.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void WhatIsSeenIsWhatIsOpen(int seed)
    {
        string[] names = ["Dialog", "Question", "Stubborn", "Page", "Sheet", "SideSheet", "Callout", "WithSheet"];
        var random = new Random(seed);
        for (var round = 0; round < 60; round++)
        {
            for (var step = 0; step < 12; step++)
            {
                var name = names[random.Next(names.Length)];
                // Opening has the numbers 5 to 7 and also takes three quarters of the 2s, about 15
                // cases in 32, so modals pile up. Destroying a cached one is rare, 1 in 32.
                switch (random.Next(8))
                {
                    case 0:
                        Modals.CloseModalByName(name);
                        break;
                    case 1:
                        Modals.CloseTopModal();
                        break;
                    case 2 when random.Next(4) == 0:
                        Modals.DestroyCachedModal(name);
                        break;
                    case 3 or 4:
                        PressBack();
                        break;
                    default:
                        Modals.OpenModal(name);
                        break;
                }
                // Often too short for a motion to end, so the next action meets modals that are
                // still coming or going.
                driver.Run(random.NextDouble() * .5);
            }
            // Everything must have come to rest before the comparison, since a modal in motion is
            // neither fully seen nor gone.
            driver.Run(1);
            foreach (var name in names)
                Assert.Equal(Modals.IsModalOpenByName(name), Shown(name) is { } modal && IsSeen(modal));
        }
        Assert.Empty(driver.Problems);

        void PressBack()
        {
            var open = names.Where(Modals.IsModalOpenByName).ToArray();
            driver.Press(Key.Escape);
            var left = names.Where(Modals.IsModalOpenByName).ToArray();
            // None may close as well, when nothing is open or a stubborn one holds out.
            Assert.InRange(open.Length - left.Length, 0, 1);
        }

        static bool IsSeen(BaseModal modal)
        {
            // Active isn't enough: the content must be opaque, unshifted and at full size, or a
            // modal stuck in its motion would pass. Without content, being active suffices.
            var content = modal.Children.FirstOrDefault(child => child is not Scrim);
            return content == null || content is { Alpha: 1, Shift: { X: 0, Y: 0 } } && Vector2.Distance(content.Scale, Vector2.One) < .01f;
        }
    }

    [Fact]
    public void EscapeAndTapsBesideCloseTheTopModalUnlessItIsStubborn()
    {
        var scene = 0;
        // The count is above zero after the increment, so the handler reports the press as
        // handled. Another is added once a modal is open, to show that neither order lets the
        // scene hear Escape first.
        driver.Stage.Input.BackHandlers.Add(() => ++scene > 0);
        Modals.OpenModal("Dialog");
        driver.Stage.Input.BackHandlers.Add(() => ++scene > 0);
        Modals.OpenModal("Question");
        // Dialog is already open below Question. It is initialized a second time and comes to the
        // top, so Escape closes it first.
        Modals.OpenModal("Dialog");
        driver.Run(1);
        Assert.Equal(2, Shown<Dialog>("Dialog").Initialized);

        driver.Press(Key.Escape);
        Assert.False(Modals.IsModalOpenByName("Dialog"));
        Assert.True(Modals.IsModalOpenByName("Question"));
        driver.Run(1);
        // The middle lies on the container and leaves the dialog open; the corner lies beside it
        // and closes it.
        driver.Click(new Vector2(320, 568));
        Assert.True(Modals.IsModalOpen());
        driver.Click(new Vector2(20, 20));
        Assert.False(Modals.IsModalOpen());

        driver.Run(1);
        Assert.Equal(0, scene);
        driver.Press(Key.Escape);
        // With the modals gone the scene hears the press, but only one of its two handlers does.
        Assert.Equal(1, scene);

        Modals.OpenModal("Stubborn");
        driver.Run(1);
        driver.Press(Key.Escape);
        driver.Click(new Vector2(20, 20));
        // The name is found whatever its case.
        Assert.True(Modals.IsModalOpenByName("stubborn"));
        Modals.OpenModal("Dialog");
        Modals.CloseAllModals(excludeStubborn: true);
        Assert.True(Modals.IsModalOpenByName("Stubborn"));
        Assert.False(Modals.IsModalOpenByName("Dialog"));
    }

    /// <summary>
    /// The page's ShowDone puts a dialog on top of it, so it takes one Escape for the dialog and
    /// another for the page.
    /// </summary>
    [Fact]
    public void EscapeClosesWhatAPageHasOpenedAndNotThePage()
    {
        Modals.OpenModal("Generous");
        driver.Press(Key.Escape);
        Assert.Equal((false, true), (Modals.IsModalOpenByName("Dialog"), Modals.IsModalOpenByName("Generous")));
        driver.Press(Key.Escape);
        Assert.False(Modals.IsModalOpen());
    }

    [Fact]
    public void ANewSceneBeginsWithoutModals()
    {
        var data = new ModalData { LaunchSource = "lobby" };
        Modals.OpenModal("Dialog", data);
        var first = Shown<Dialog>("Dialog");
        // OpenModal fills in the name and the session in the caller's own data object.
        Assert.Equal("Dialog", data.Name);
        Assert.Matches(@"^[^#]+#Dialog#\d+#\d{4}$", data.SessionID);

        driver.Stage.Scenes.Show(new Scene(), "HomeScene");
        Assert.False(Modals.IsModalOpen());
        Assert.False(first.IsAlive);
        Modals.OpenModal("Dialog");
        // Without a change of scene a reopened modal may be the same instance; here the old one is
        // dead, so a new one must be made.
        Assert.NotSame(first, Shown<Dialog>("Dialog"));

        // An unknown name is reported among the stage's problems and doesn't throw.
        Modals.OpenModal("Nobody");
        Assert.Contains("Failed to read the resource for Nobody", driver.Problems);
    }

    /// <summary>
    /// The first opening comes before there is user data, and the second doesn't ask for logging,
    /// so neither is heard. The third meets both conditions and gives one message on opening and
    /// one on closing, with the user's session and the launch source.
    /// </summary>
    [Fact]
    public void TheServerHearsOfAModalIfItsOpenerWantsItTo()
    {
        var heard = new List<(string?, string?, string?, string?)>();
        ServerEventsHelper.I.Sending += message => heard.Add((message.Payload!.Kingdom, message.Payload.Class, message.Payload.Order, message.Payload.Genus));
        Modals.OpenModal("Dialog", new ModalData { ShouldLogServerEvents = true });
        UserManager.I.userData = new UserData { gameCode = "ab12", SessionID = "s1" };
        Modals.OpenModal("Dialog", new ModalData { LaunchSource = "store" });
        Assert.Empty(heard);
        var data = new ModalData { LaunchSource = "store", ShouldLogServerEvents = true };
        Modals.OpenModal("Dialog", data);
        Shown<Dialog>("Dialog").CloseModal();
        Assert.Equal([("pop_up_launch", "Dialog", "s1", "store"), ("pop_up_cancel", "Dialog", "s1", "store")], heard);
        Assert.StartsWith("ab12#Dialog#", data.SessionID);
    }

    [Fact]
    public void ASheetIsPulledUpAndIsItsOwnHeightAgainWhenReopened()
    {
        Modals.OpenModal("Sheet");
        driver.Run(1);
        var sheet = Shown<Sheet>("Sheet");
        // Another child stands before the container, hence index 1.
        var content = sheet.Children[1];
        sheet.OnDragSwipeUp();
        driver.Run(1);
        Assert.Equal(800, content.Height);
        sheet.OnDragSwipeDown();
        driver.Run(1);
        Assert.Equal(300, content.Height);
        // Closed while pulled up, so that a leftover height of 800 would show. The last check
        // looks at the same content node, which rests on the sheet being kept and used again.
        sheet.OnDragSwipeUp();
        driver.Run(1);
        sheet.CloseModal();
        driver.Run(1);
        Modals.OpenModal("Sheet");
        driver.Run(1);
        Assert.Equal(300, content.Height);
    }

    /// <summary>Its colour tells how wide the window was that it was drawn for.</summary>
    private sealed record Wall : Backdrop
    {
        /// <summary>
        /// Red has neither green nor blue, so a picture showing the ground alone fails both
        /// comparisons below.
        /// </summary>
        public override void DrawGround(SKCanvas canvas, SKRect window) => canvas.DrawColor(SKColors.Red);

        public override void Draw(SKCanvas canvas, SKRect window, Catalog catalog) => canvas.DrawColor(window.Width > 1000 ? SKColors.Blue : SKColors.Lime);
    }

    /// <summary>It may draw a room of its own in place of the dark. Nothing behind that can be pressed, however wide the window is.</summary>
    [Fact]
    public void APageHasTheWholeWindow()
    {
        driver.Stage.Resize(640, 1136, 1, side: 300);
        Modals.OpenModal("Room");
        driver.Run(1);
        // A side of 300 on either hand makes the window reach from -300 to 940, and the points
        // include both outer edges.
        Assert.All([-299, 0, 320, 640, 939], x => Assert.Equal("Room", driver.Stage.Input.NodeAt(new Vector2(x, 500))?.Name));
    }

    [Fact]
    public void TheRoomBehindADialogIsThatOfThePresentWindow()
    {
        driver.Add(new Node { Inset = 0, Surface = new Wall() }).SiblingIndex = 0;
        driver.Picture().Dispose();
        Modals.OpenModal("Dialog");
        driver.Run(1);
        // The dialog may darken the room, so only the stronger colour is compared: lime for a
        // width up to 1000, blue for the 640 + 2 * 300 = 1240 after the resize.
        AssertRoom(static seen => seen.Green > seen.Blue);
        driver.Stage.Resize(640, 1136, 1, side: 300);
        driver.Picture().Dispose();
        driver.Run(1);
        AssertRoom(static seen => seen.Blue > seen.Green);

        void AssertRoom(Func<SKColor, bool> isRight)
        {
            driver.Picture().Dispose();
            // Two pictures are drawn and the second is judged, at the left edge and in the middle
            // of the same row.
            using var picture = driver.Picture();
            using var pixels = picture.PeekPixels();
            Assert.All([pixels.GetPixelColor(1, 100), pixels.GetPixelColor(pixels.Width / 2, 100)], seen => Assert.True(isRight(seen), $"{seen}"));
        }
    }
}
