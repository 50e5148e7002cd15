/*
 * Follows a guest through the VIP club: the store section that explains it, a trial that begins
 * and runs out, the free games of a day, and the first visit to the section. Each test starts a
 * server of its own from the shared settings and hands OnlineStage.PlayAsync a script. The script
 * lets time pass on the driver, clicks, and then reads the singletons and the nodes below
 * Stage.Root. Answers come over the line, so LiveUntil waits for a state and fails with its
 * message when that does not come. Press is the way to a button by its name.
 */
using System.Numerics;
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Progress;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Tests.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Client.Vip;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Rules;
using Ruzizezare.Server;
using Ruzizezare.Worlds;

namespace Ruzizezare.Client.Tests.Vip;

/// <summary>The VIP club on the real server, by the pointer alone.</summary>
public sealed class MembershipTests
{
    /// <summary>
    /// The tests share these settings and raise no level themselves, so the table has to put both
    /// the season pass and the club at level 1. Without the first there would be no season points
    /// to take in the trial test.
    /// </summary>
    private static readonly ServerSettings settings = new()
    {
        Seed = 1,
        Haste = 10,
        HasBots = false,
        Tables = [new UnlockLevelConfig { version = 2, UnlockLevels = new() { [(int)FeatureType.SEASON_PASS] = 1, [(int)FeatureType.VIP] = 1 } }],
    };

    /// <summary>Whoever had time to read what the section is for is not told again, and whoever had none is.</summary>
    [Fact]
    public async Task TheStoreExplainsTheClubUntilItWasRead()
    {
        await using var server = await World.StartAsync(settings);
        await OnlineStage.PlayAsync(server, null, driver =>
        {
            // Each way of being interrupted comes twice, after .2 and after 3 seconds, and only
            // the long stay may count as read.
            foreach (var (seconds, interrupt, isRead) in new (double, Action, bool)[] { (.2, Cover, false), (.2, Call, false), (.2, Leave, false), (3, Cover, true), (3, Call, true), (3, Leave, true) })
            {
                // What the round before has opened must go first, or its toast or modal would
                // still lie over the store.
                ModalManager.I.CloseAllModals();
                driver.Live(1);
                // The fourth round leaves the preference true. Without this reset the fifth and
                // sixth would pass without anybody reading anything.
                GamePrefs.SetBool(Prefs.VipStoreSectionFTUE, false);
                ModalManager.I.OpenStoreModal(StoreType.VIP, StoreSource.VIP);
                driver.LiveUntil(() => driver.Stage.Root.FindAll<Locale>().Any(static text => text is { IsActive: true, LocaleTag: "VIP_STORE_INFO", Balances: true }), "Nothing explains it.");
                driver.Live(seconds);
                interrupt();
                // This second passes after the interruption and must not count as reading. In a
                // short round about 1.2 seconds go by once the text is there, and the preference
                // still has to be false.
                driver.Live(1);
                Assert.Equal(isRead, GamePrefs.GetBool(Prefs.VipStoreSectionFTUE));
            }
        });

        static void Cover() => ModalManager.I.OpenCommonModal(new CommonModalParams { heading = "OOPS" });
        static void Call() => ModalManager.I.OpenModal(ModalNames.GameToast, new GameToastParams { uniqueId = "ada", playerName = "Ada", message = "IS_ONLINE_CHALLENGE" });
        static void Leave() => ModalManager.I.CloseModalByName(ModalNames.StoreModal);
    }

    /// <summary>
    /// One run covers the whole life of a trial: he starts it, wears the frame, takes the season
    /// points, and loses all of it when the time is up. The order matters, since each step builds
    /// on the membership that the one before has left.
    /// </summary>
    [Fact]
    public async Task WhoeverTriesTheMembershipHasWhatMembersHaveOnce()
    {
        await using var server = await World.StartAsync(settings);
        await OnlineStage.PlayAsync(server, null, driver =>
        {
            driver.LiveUntil(static () => VipManager.I is { IsEligibleForFreeTrial: true }, "He may not try it.");
            var face = driver.Stage.Root.Find<Headup>()!.Find<Avatar>()!;
            // The rim from before the trial is kept to compare with twice: it has to differ while
            // he is a member and to be the same again afterwards.
            var ownRim = face.Surface;
            ModalManager.I.OpenVipSubscriptionPerksModal("lobby");
            Press(driver, "StartTrial");
            driver.LiveUntil(static () => VipManager.I!.IsVipActive, "He is no member.");
            // Both halves are compared at once: he wears the club's frame without having chosen
            // it, and the trial cannot be had a second time.
            Assert.Equal((VipManager.I!.GetVipFrameID(), false), (UserManager.I.userData!.frameID, VipManager.I.IsEligibleForFreeTrial));
            Assert.NotEqual(ownRim, face.Surface);
            Press(driver, "Continue");

            var season = UserManager.I.userData.Part<SeasonPassManager>();
            // He may have points already, so only a rise above this number shows that the boost
            // was paid out.
            var points = season.Data!.seasonPoints;
            ModalManager.I.OpenModal(ModalNames.VipBenefitsModal);
            driver.Live(1);
            // The server has announced those of the other passes, too, which are still closed to him.
            Assert.Equal($"Take {VipBoostsManager.SeasonPass}", Assert.Single(driver.Stage.Root.FindAll<Button>(), static button => button.Name?.StartsWith("Take ", StringComparison.Ordinal) == true).Name);
            Press(driver, $"Take {VipBoostsManager.SeasonPass}");
            driver.LiveUntil(() => season.Data.seasonPoints > points, "He gets no points.");
            // The points may arrive before the page has changed. After another second the button
            // must be gone, for the boost is to be had once.
            driver.Live(1);
            Assert.Null(driver.Stage.Root.Find<Button>($"Take {VipBoostsManager.SeasonPass}"));

            ModalManager.I.CloseAllModals();
            var friends = UserManager.I.userData.Part<Buddies>();
            Assert.True(friends.buddyLimit > BuddyLimits.Usual);
            // The page is opened again before the membership ends, because the last check is that
            // it closes by itself.
            ModalManager.I.OpenModal(ModalNames.VipBenefitsModal);
            driver.Live(1);
            // The expiry is set on the client's own data, so that the test need not wait for a
            // whole trial to pass. The room for friends, the rim and the open page must all follow
            // from it.
            VipManager.I.VipData.VipExpireTime = .1f;
            driver.LiveUntil(() => friends.buddyLimit == BuddyLimits.Usual, "He has a member's room for friends for ever.");
            Assert.Equal(ownRim, face.Surface);
            driver.LiveUntil(static () => !ModalManager.I.IsModalOpenByName(ModalNames.VipBenefitsModal), "A member's page stays open.");
        });
    }

    [Fact]
    public async Task AGuestReadsHowManyGamesHeHasADayBesideThoseThatAreLeft()
    {
        await using var server = await World.StartAsync(settings);
        await OnlineStage.PlayAsync(server, null, static driver =>
        {
            ModalManager.I.OpenModal(ModalNames.VipModal);
            driver.Live(2);
            var left = driver.Stage.Root.FindAll<Label>().Single(static label => label is { IsActive: true, Text: "Free games left: 3" });
            // The taps build on each other: the first opens the tip, the second on the same spot
            // closes it, the third opens it again, and the fourth, elsewhere, closes it.
            foreach (var (place, isTold) in new[] { (StageDriver.MiddleOf(left), true), (StageDriver.MiddleOf(left), false), (StageDriver.MiddleOf(left), true), (new Vector2(320, 200), false) })
            {
                driver.Click(place);
                driver.Live(1);
                Assert.Equal(isTold, driver.Stage.Root.FindAll<Tip>().Any(static tip => tip.IsActive && tip.FindAll<Label>().Any(static words => words.Text.StartsWith("Without the key you play 3 VIP games a day.", StringComparison.Ordinal))));
            }
        });
    }

    [Fact]
    public async Task TheClubsStoreSaysWhatItIsToWhoeverComesThereFirst()
    {
        await using var server = await World.StartAsync(settings);
        await OnlineStage.PlayAsync(server, null, driver =>
        {
            driver.LiveUntil(static () => VipManager.I is { IsOpen: true }, "There is no club.");
            // He comes to the store by the bottom menu first, which must not set off the
            // introduction. Only the way to the VIP section does.
            EventManager.I.TriggerEventNew(EventType.OnClickBottomMenuButton, PageType.StorePage);
            driver.Live(2);
            Assert.False(IsIntroduced());
            GoThere();
            driver.LiveUntil(IsIntroduced, "Nobody says what this is.");
            driver.Live(1);
            driver.Click(new Vector2(320, 60)); // beside it
            driver.Live(1);
            // The second visit takes the same way as the first, so only the memory of that one can
            // keep the introduction away.
            GoThere();
            driver.Live(2);
            Assert.False(IsIntroduced());

            // The same words stand over the section at all times.
            bool IsIntroduced() => driver.Stage.Root.FindAll<Label>().Count(static label => label is { IsActive: true, Text: "More gold for the same money. Only members can buy here." }) == 2;
        });

        static void GoThere() => EventManager.I.TriggerEvent(EventType.OpenShopType, (int)StoreType.VIP);
    }

    /// <summary>Of several buttons with one name, the one that the screen recommends.</summary>
    private static void Press(StageDriver driver, string name)
    {
        // The lambda below sets this while it waits. LiveUntil comes back only when it is not
        // null, which is why the click may do without a check.
        Button? button = null;
        driver.LiveUntil(() =>
        {
            var buttons = driver.Stage.Root.FindAll<Button>().Where(button => button is { IsActive: true, Interactable: true } && button.Name == name).ToArray();
            // A main button wins over others of its name, even over those that come later in the
            // tree. If there is no main one, the last of them is taken.
            return (button = buttons.LastOrDefault(static button => button.Kind == ButtonKind.Main) ?? buttons.LastOrDefault()) != null;
        }, $"There is no {name}.");
        // What was found is clicked a second later, when the screen has had time to settle. The
        // button must still be there by then.
        driver.Live(1);
        driver.Click(button!);
    }
}
