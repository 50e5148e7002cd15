/*
 * Opens modals through ModalManager on a simulated stage, presses their buttons by pointer and by
 * key, and counts what the callbacks do. Many tests press twice in a row, because a modal takes a
 * while to open and to close, and in that time neither it nor what lies behind may answer again.
 * Time passes by driver.Run, so its place between two presses matters.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Tests.Ui;

public class CommonModalTests
{
    private readonly StageDriver driver = new(Catalog.From(typeof(ModalManager).Assembly));

    private static ModalManager Modals => ModalManager.I;

    /// <summary>
    /// Gathered anew at each reading, so it follows what is active at that moment.
    /// </summary>
    private Button[] Buttons => [.. driver.Stage.Root.FindAll<Button>().Where(button => button.IsActive)];

    /// <summary>
    /// A button shows if it has both a name and an action. In the last case neither side acts, and
    /// the named green one shows all the same.
    /// </summary>
    [Theory]
    [InlineData("YES", true, "NO", true, "YES,NO")]
    [InlineData("", true, "OKAY", true, "OKAY")]
    [InlineData("YES", true, "OKAY", false, "YES")]
    [InlineData("", false, "OKAY", false, "OKAY")]
    public void OnlyButtonsWithANameAndAPurposeShow(string red, bool redActs, string green, bool greenActs, string shown)
    {
        Modals.OpenCommonModal(new CommonModalParams
        {
            redBtnName = red,
            redBtnAction = redActs ? _ => { } : null,
            greenBtnName = green,
            greenBtnAction = greenActs ? _ => { } : null,
        });
        driver.Run(1);
        Assert.Equal(shown, string.Join(',', Buttons.Select(button => button.Text)));
        // A button that is alone moves to the middle of the stage, which is 640 wide.
        if (Buttons is [var alone])
            Assert.Equal(320, StageDriver.MiddleOf(alone).X, 1f);
    }

    [Fact]
    public void APressedButtonActsOnce()
    {
        var presses = 0;
        Modals.OpenCommonModal(new CommonModalParams { greenBtnName = "OKAY", greenBtnAction = _ => presses++ });
        driver.Run(1);
        driver.Click(Buttons[0]);
        // No time has run since the first click. Buttons is read again and [0] would throw if it
        // were empty, so the button is still active here and yet must not act.
        driver.Click(Buttons[0]);
        Assert.Equal(1, presses);
    }

    [Fact]
    public void WhoeverAsksHearsThatHisQuestionIsOverHoweverItWent()
    {
        // The ways a question can end: closed by itself, closed with all others, replaced by
        // another question, or swept away by a new scene.
        foreach (var end in (Action[])[
            static () => Modals.CloseCommonModal(),
            static () => Modals.CloseAllModals(),
            static () => Modals.OpenNoNetworkModal("NO_INTERNET"),
            () => driver.Stage.Scenes.Show(new Scene(), "GameScene")])
        {
            var ends = 0;
            Modals.OpenCommonModal(new CommonModalParams { greenBtnName = "OKAY", Over = () => ends++ });
            driver.Run(1);
            // Opening alone must not count as the end.
            Assert.Equal(0, ends);
            end();
            driver.Run(1);
            Assert.Equal(1, ends);
        }
    }

    [Fact]
    public void AnImpatientSecondPressNeitherAnswersAgainNorReachesWhatLiesBehind()
    {
        var (answers, behind) = (0, 0);
        // With an inset of 0 this button fills the scene, so any click that slips past a modal
        // raises behind.
        driver.Stage.Scenes.Show(new Scene { Children = { new Button("Behind", () => behind++) { Inset = 0 } } }, "HomeScene");
        Modals.OpenModal(ModalNames.GenericAckPopup, new GenericAckPopup.GenericAckParams { OnClickOk = () => answers++ });
        PressTwice();
        Modals.OpenModal(ModalNames.GenericAckPopup, new GenericAckPopup.GenericAckParams { OnClickOk = () => answers++ });
        PressTwice();
        Modals.OpenModal(ModalNames.GameToast, new GameToastParams { uniqueId = "a", greenBtnName = "JOIN", greenBtnAction = _ => answers++ });
        PressTwice();
        // Three modals, pressed twice each, give one answer apiece.
        Assert.Equal((3, 0), (answers, behind));

        void PressTwice()
        {
            driver.Run(1);
            // Measured before the first click, since the button may be gone after it. The second
            // click then falls on the same spot.
            var place = StageDriver.MiddleOf(Buttons[^1]);
            driver.Click(place);
            driver.Click(place);
            driver.Run(1);
        }
    }

    [Fact]
    public void TheKeyboardPressesNothingBehindAModalNorOnItsWayOut()
    {
        var (opened, answers) = (0, 0);
        var opener = new Button("Open", () =>
        {
            opened++;
            Modals.OpenModal(ModalNames.GenericAckPopup, new GenericAckPopup.GenericAckParams { OnClickOk = () => answers++ });
        });
        driver.Stage.Scenes.Show(new Scene { Children = { opener } }, "HomeScene");
        driver.Press(Key.Tab);
        driver.Press(Key.Enter);
        // The opener had the focus a moment ago. If it still heard the key, opened would become 2.
        driver.Press(Key.Enter);
        driver.Run(1);
        driver.Press(Key.Tab);
        driver.Press(Key.Enter);
        // The same on the way out: the modal has been answered and is closing, so neither it nor
        // the opener may take this key.
        driver.Press(Key.Enter);
        driver.Run(1);
        Assert.Equal((1, 1, false), (opened, answers, Modals.IsModalOpen()));
    }

    /// <summary>Whoever comes from a game may still press the key that ended his turns.</summary>
    [Theory]
    [InlineData(ModalNames.VipHostModal)]
    [InlineData(ModalNames.TournamentModal)]
    [InlineData(ModalNames.ZidaVuvaModal)]
    public void NoKeyPutsDownAStake(string page)
    {
        // Enough coins, so that a lack of them cannot be what keeps the game from starting.
        UserManager.I.userData = new UserData(new UserPayload { coins = 1_000_000 });
        Modals.OpenModal(page);
        driver.Run(1);
        driver.Press(Key.Enter);
        driver.Run(.2);
        // The page is still there and nothing has opened over it, so Enter has neither closed it
        // nor gone further.
        Assert.Single(driver.Stage.Root.FindAll<BaseModal>(), static modal => modal.IsActive);
    }

    [Fact]
    public void AFloatMessageStaysItsOwnTimeAndIsInNobodysWay()
    {
        Modals.OpenGameQuit();
        Modals.OpenFloatMessage("OKAY", 3);
        driver.Run(1.2);
        // The new message takes the place of the first together with its time. It is still there
        // at 2.6 seconds and gone at 2.7, while a message of 3 seconds stands for more than 3.5,
        // as the end of the test shows.
        Modals.OpenFloatMessage("NO_INTERNET", .5f);
        driver.Run(1.4);
        Assert.True(Modals.IsModalOpenByName(ModalNames.FloatMessage));
        // The key passes the message by and closes the question beneath it.
        driver.Press(Key.Escape);
        Assert.False(Modals.IsModalOpenByName(ModalNames.CommonModal));
        driver.Run(.1);
        Assert.False(Modals.IsModalOpen());
        Modals.OpenFloatMessage("OKAY", 3);
        driver.Run(3.5);
        Assert.True(Modals.IsModalOpen());
    }
}
