/*
 * Opens the reward dialogs on a simulated stage, works them with clicks or Escape, and checks
 * which modals are open and how often the callbacks ran. Two tests start the client from a
 * scripted server, and one of them reads the message that a new avatar sends; the others use
 * Start, which needs no server. Either way user data is set before a dialog opens. Buttons and
 * follow-up pages appear over time, so the tests let the stage run between their steps.
 */
using Ruzizezare.Client.Leagues;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Tests.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Tests.Ui;

public sealed class RewardsClaimTests
{
    /// <summary>
    /// Shared by the tests and placed more than once in some lists, so a change to it would show in
    /// all of those places.
    /// </summary>
    private static readonly GameRewardsInfo gems = new() { type = GameRewardType.Gem, gem = 50 };
    private static readonly GameRewardsInfo picture = new() { type = GameRewardType.Avatar, avatarId = "faces/yuki" };

    [Fact]
    public void OneRewardFollowsTheOtherAndAPictureCanBePutOn()
    {
        // Declared before the driver and therefore disposed after it, so the client goes first.
        using var server = new ScriptedServer();
        using var driver = server.StartClient();
        UserManager.I.userData = new UserData(new UserPayload { gems = 50 });
        var seen = 0;
        ModalManager.I.OpenRewardsClaimModal(new([gems, picture]) { claimOneAfterOther = true, giftBox = "chest/night", callBack = () => seen++ });
        // The pattern matches only when exactly one button is active and reads CLAIM; a second
        // active button would keep it waiting until the five seconds are over.
        Assert.True(driver.RunUntil(() => Shown() is ["CLAIM"], 5));
        driver.Run(.5);
        driver.Click(Find("CLAIM"));
        driver.Run(.3);
        Assert.True(ModalManager.I.IsModalOpenByName(ModalNames.HudAnimModal));
        Assert.True(driver.RunUntil(() => Shown() is ["CONTINUE", "USE_AVATAR"], 5));
        driver.Run(1);
        driver.Click(Find("USE_AVATAR"));
        driver.Run(2);
        // Putting the picture on must send its id, end the last page, run the callback once and
        // leave no modal open.
        Assert.Equal(("faces/yuki", 1, false), (server.Find<AvatarChangeMessage>().Payload!.avatarID, seen, ModalManager.I.IsModalOpen()));

        string[] Shown() => [.. driver.Stage.Root.Find<RewardsClaimModal>()!.FindAll<Button>().Where(static button => button.Active).Select(static button => button.Text)];

        // Inactive buttons are searched too, and Single throws if two have the same text, so wait
        // with Shown before using this.
        Button Find(string text) => driver.Stage.Root.Find<RewardsClaimModal>()!.FindAll<Button>().Single(button => button.Text == text);
    }

    [Fact]
    public void WhoeverPutsAPictureOnWithTwoClicksStillSeesWhatComesNext()
    {
        using var server = new ScriptedServer();
        using var driver = server.StartClient();
        UserManager.I.userData = new UserData(new UserPayload());
        ModalManager.I.OpenRewardsClaimModal(new([picture, gems, gems]) { claimOneAfterOther = true });
        var modal = driver.Stage.Root.Find<RewardsClaimModal>()!;
        Assert.True(driver.RunUntil(() => modal.FindAll<Button>().Any(static button => button is { Active: true, Name: "Use" }), 5));
        driver.Run(1);
        var use = modal.FindAll<Button>().Single(static button => button.Name == "Use");
        driver.Click(use);
        driver.Run(.05);
        // The second click comes .05 seconds after the first, while the page is changing. It must
        // not count as an answer to the page that follows.
        driver.Click(use);
        driver.Run(4);
        var claim = modal.FindAll<Button>().Single(static button => button.Text == "CLAIM");
        driver.Click(claim);
        Assert.True(driver.RunUntil(() => !ModalManager.I.IsModalOpenByName(ModalNames.HudAnimModal), 5));
        driver.Run(1.5);
        // One picture and two gems make three pages. The picture and the first gems are done, so
        // the modal must still be open for the last one. Had the double click skipped a page, the
        // claim would have closed it.
        Assert.True(ModalManager.I.IsModalOpenByName(ModalNames.RewardsClaimModal));
    }

    [Fact]
    public void AllAtOnceAreTakenWithATapAnywhereAndNoneAtAllAskNothing()
    {
        using var driver = Start();
        ModalManager.I.OpenRewardsClaimModal(new([gems, picture, gems]));
        driver.Run(2);
        Assert.Equal(3, driver.Stage.Root.FindAll<RewardItem>().Count());
        // Escape takes the rewards here just as a tap would: the dialog closes and the animation
        // modal takes over.
        driver.Press(Key.Escape);
        driver.Run(.5);
        Assert.Equal((false, true), (ModalManager.I.IsModalOpenByName(ModalNames.RewardsClaimModal), ModalManager.I.IsModalOpenByName(ModalNames.HudAnimModal)));

        // An empty list must not open the dialog at all, as there would be nothing to take.
        ModalManager.I.OpenRewardsClaimModal(new([]));
        Assert.False(ModalManager.I.IsModalOpenByName(ModalNames.RewardsClaimModal));
    }

    /// <summary>Two events may end while the program is closed, and both tell at the next start.</summary>
    [Fact]
    public void PagesOfRewardsWaitForEachOther()
    {
        using var driver = Start();
        // The pages wait their turn in the waiting list, so it has to be resumed first.
        WaitlistManager.I.Resume();
        var seen = new List<string>();
        ModalManager.I.OpenRewardsClaimModal(new([gems]) { callBack = () => seen.Add("dice") });
        ModalManager.I.OpenGiftRewardsModal([gems], 1, () => seen.Add("gift"));
        ModalManager.I.OpenRewardsClaimModal(new([gems, gems]) { callBack = () => seen.Add("tower") });
        // The condition also acts: each time it is asked it presses Escape, which moves along
        // whichever page is open. The callbacks must then arrive in the order in which the pages
        // were requested.
        Assert.True(driver.RunUntil(() =>
        {
            driver.Press(Key.Escape);
            return seen.Count == 3;
        }, 30));
        Assert.Equal(["dice", "gift", "tower"], seen);
    }

    [Fact]
    public void RewardsWaitUntilTheLeaguesResultIsRead()
    {
        using var driver = Start();
        WaitlistManager.I.Resume();
        ModalManager.I.OpenModal(ModalNames.LeagueDelightModal, new LeagueChangeModalData(new() { lastTier = LeagueTierType.Gold, currentTier = LeagueTierType.Gold, lastRank = 12 }));
        ModalManager.I.OpenRewardsClaimModal(new([gems]));
        // Five seconds would be plenty for the rewards to open if the league's result did not hold
        // them back. Only closing it with Escape lets them come.
        driver.Run(5);
        Assert.False(ModalManager.I.IsModalOpenByName(ModalNames.RewardsClaimModal));
        driver.Press(Key.Escape);
        Assert.True(driver.RunUntil(static () => ModalManager.I.IsModalOpenByName(ModalNames.RewardsClaimModal), 5));
    }

    [Fact]
    public void AGiftsRewardsFollowEachOtherByThemselvesAndThePlayerEndsIt()
    {
        using var driver = Start();
        var seen = 0;
        ModalManager.I.OpenGiftRewardsModal([gems, new() { type = GameRewardType.CardPack }, gems], 1, () => seen++);
        var claim = driver.Stage.Root.Find<RewardsClaimModal>()!.FindAll<Button>().Single(static button => button.Text == "CLAIM");
        // The button grows to its full size only after the rewards have passed by themselves, so
        // its scale tells that the end is reached. Until then neither the callback nor the
        // animation may have started.
        Assert.True(driver.RunUntil(() => claim.WorldScale.X > .99f, 12));
        Assert.Equal((0, false), (seen, ModalManager.I.IsModalOpenByName(ModalNames.HudAnimModal)));
        driver.Click(claim);
        Assert.True(ModalManager.I.IsModalOpenByName(ModalNames.HudAnimModal));
        Assert.True(driver.RunUntil(() => seen == 1 && !ModalManager.I.IsModalOpen(), 5));
    }

    [Fact]
    public void TheRewardOfAFirstSignInIsTakenOnceAndTheTermsAreAskedForOnce()
    {
        using var driver = Start();
        var ended = 0;
        var options = new CommonModalParams { greenBtnName = "CLAIM", greenBtnAction = _ => ended++ };
        var user = UserManager.I.userData!;
        var header = driver.Add(new ConsumableButton(GameCurrencyType.Gold)).Find<Counter>()!;
        user.Take(new() { gold = 100 });
        // The user owns the gold at once, but the counter holds back the expected 100. It shows 0
        // until the reward is taken and 100 afterwards.
        user.Expect(GameCurrencyType.Gold, 100);
        ModalManager.I.OpenModal(ModalNames.RewardModal, new RewardModalData { coins = 100, options = options });
        driver.Run(1);
        var modal = driver.Stage.Root.Find<RewardModal>()!;
        // The terms are not ticked yet, so this click brings only a message and takes nothing.
        driver.Click(modal.Find<Button>()!);
        Assert.Equal(("0", true), (header.Text, ModalManager.I.IsModalOpenByName(ModalNames.FloatMessage)));
        driver.Click(modal.Find<Toggle>()!);
        driver.Click(modal.Find<Button>()!);
        // Repeats the click that took the reward. It must neither end the dialog twice nor count
        // the gold again.
        driver.Click(modal.Find<Button>()!);
        Assert.True(driver.RunUntil(() => ended == 1, 5));
        Assert.Equal("100", header.Text);

        ModalManager.I.OpenModal(ModalNames.RewardModal, new RewardModalData { gems = 5, options = options });
        driver.Run(1);
        // The same modal node is used again, this time without touching the toggle, because the
        // terms were accepted before.
        driver.Click(modal.Find<Button>()!);
        Assert.True(driver.RunUntil(() => ended == 2, 5));
    }

    /// <summary>
    /// The caller owns the driver and has to dispose it. The driver is created first because the
    /// user data is put into a manager reached through I.
    /// </summary>
    private static StageDriver Start()
    {
        var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        UserManager.I.userData = new UserData(new UserPayload { gems = 50 });
        return driver;
    }
}
