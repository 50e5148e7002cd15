/*
 * Opens the VIP screens through the testers' menu or an event and checks what the player sees and
 * gains. Two tests run against a real server started with `settings`: `Choose` picks a menu entry
 * by its key, `Buy` pays on the pass sheet that the entry has opened, and the test then lives
 * frames until the bought days or the gift arrive. The last test has no server and puts in the
 * user data by hand. Much of the state sits in the managers' shared instances, so modals have to
 * be closed between one round and the next.
 */
using Ruzizezare.Client.Debugging;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Passes;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Store;
using Ruzizezare.Client.Tests.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Client.Vip;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;
using Ruzizezare.Server;
using Ruzizezare.Worlds;

namespace Ruzizezare.Client.Tests.Vip;

/// <summary>Screens of the club to which only the testers' menu leads.</summary>
public sealed class VipTesterTests
{
    /// <summary>
    /// Both features have 1 as their unlock level here, so the tests need not raise the player
    /// first.
    /// </summary>
    private static readonly ServerSettings settings = new()
    {
        Seed = 1,
        Haste = 10,
        HasBots = false,
        IsDevelopment = true,
        Tables = [new UnlockLevelConfig { version = 2, UnlockLevels = new() { [(int)FeatureType.RERO_ZURER] = 1, [(int)FeatureType.VIP] = 1 } }],
    };

    /// <summary>
    /// The two passes are bought in one session, and their order counts: the first makes the player
    /// a member, so the second finds days that he could lose.
    /// </summary>
    [Fact]
    public async Task APassMakesAMemberAndTheNextOneNamesWhatIsAtStake()
    {
        await using var server = await World.StartAsync(settings);
        await OnlineStage.PlayAsync(server, null, static driver =>
        {
            foreach (var (way, header, offersFriends) in new[] { ("VIP pass: PaidPack", "UNLOCK_BENEFITS", true), ("VIP pass: PaidRenewal", "DONT_LOSE_BENEFITS", false) })
            {
                Choose(driver, way);
                var sheet = driver.Stage.Root.Find<VipPassModal>()!;
                Assert.Contains(sheet.FindAll<Locale>(), text => text.IsActive && text.LocaleTag == header);
                Assert.Equal(offersFriends, sheet.FindAll<Locale>().Any(static text => text is { IsActive: true, LocaleTag: "VIP_FRIENDS" }));
                // Read before the purchase, since only growth beyond this value proves that the
                // pass was credited.
                var days = VipManager.I!.VipData.VipExpireTime;
                Buy(driver);
                driver.LiveUntil(() => VipManager.I.VipData.VipExpireTime > days, "It brings no days.");
                driver.LiveUntil(static () => ModalManager.I.IsModalOpenByName(ModalNames.VipGratificationModal), "Nobody is welcomed.");
                Assert.False(ModalManager.I.IsModalOpenByName(nameof(VipPassModal)));
                // The welcome is closed and gets a moment to go, so that the next round's search
                // meets only the sheet it has opened itself.
                ModalManager.I.CloseAllModals();
                driver.Live(1);
            }
        });
    }

    /// <summary>
    /// Runs once for a plain player and once for a member, because the size of the gift depends on
    /// that.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task AGiftIsHandedOverAndGoneFromThoseThatWait(bool isMember)
    {
        await using var server = await World.StartAsync(settings);
        await OnlineStage.PlayAsync(server, null, driver =>
        {
            var user = UserManager.I.userData!;
            var (boosts, pass) = (user.Part<VipBoostsManager>(), user.Part<ReroZurerManager>());
            driver.LiveUntil(() => boosts.IsBoostClaimable(VipBoostsManager.ReroZurer), "No gift is announced.");
            if (isMember)
            {
                Choose(driver, "VIP pass: PaidPack");
                Buy(driver);
                driver.LiveUntil(static () => VipManager.I!.IsVipActive, "He is no member.");
            }
            // Taken down before the gift is accepted. A member gets the value of the boost, anyone
            // else the free rolls of the pass table.
            var (rolls, brings) = (pass.Data.Rolls, isMember ? boosts.GetBoostByBoostID(VipBoostsManager.ReroZurer)!.Value : pass.Table.FreeRolls);
            // The dice in the lobby already count the waiting gift: with 3 rolls and a gift of 2
            // they would show 5.
            Assert.Equal(rolls + brings, driver.Stage.Catalog.Find<LobbyThing>("dice")!.Waits());
            Choose(driver, "VIP gifts");
            // The condition also acts: in each try it presses Take if the button is there and
            // ready, and it ends once no active boost is the gift.
            driver.LiveUntil(() =>
            {
                if (driver.Stage.Root.Find<BoostGratifModal>()?.Find<Button>("Take") is { IsActive: true, InvitesClick: true } take)
                    driver.TryClick(take);
                return boosts.GetAllActiveBoosts().All(static boost => boost.BoostID != VipBoostsManager.ReroZurer);
            }, "It cannot be taken.");
            Assert.Equal(rolls + brings, pass.Data.Rolls);
        });
    }

    /// <summary>
    /// Without a server nobody fills in the user, so the test sets him itself before it opens the
    /// modal.
    /// </summary>
    [Fact]
    public void TheHostsSheetTurnsToAParticularStake()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        UserManager.I.userData = new UserData(new());
        ModalManager.I.OpenModal(ModalNames.VipHostModal);
        driver.Run(1);
        var stakes = ConfigManager.I.GetBetConfig(GameMode.Public, RoomType.Classic, MatchType.None, SuiteType.Vip).GetBetOptions();
        var carousel = driver.Stage.Root.Find<VipHostModal>()!.Find<BaseCarousel>()!;
        // The last stake must lead to the last page, and words that are no number to page 0. The
        // last page comes first, so that page 0 is a turn back and not just where the carousel
        // began.
        foreach (var (amount, page) in new[] { ($"{stakes[^1].betAmount}", carousel.PageCount - 1), ("a lot", 0) })
        {
            EventManager.I.TriggerEvent(EventType.VipOnShowParticularBet, amount);
            driver.Run(2);
            Assert.Equal(page, carousel.currentIndex);
        }
    }

    /// <summary>
    /// Needs an open pass sheet, as the search for it gives null otherwise. The purchase takes two
    /// clicks, the sheet's own button and then the one in the question that follows.
    /// </summary>
    private static void Buy(StageDriver driver)
    {
        driver.Click(driver.Stage.Root.Find<VipPassModal>()!.Find<BuyButton>()!);
        driver.LiveUntil(static () => ModalManager.I.IsModalOpenByName(ModalNames.CommonModal), "Nobody asks the player.");
        driver.Live(1);
        driver.Click(driver.Stage.Root.Find<CommonModal>()!.FindAll<Button>().Single(static button => button.Text == "SHOP_BUY_NOW"));
    }

    /// <summary>
    /// The key must match exactly one option, or `Single` throws. The second lived afterwards gives
    /// the chosen screen time to open.
    /// </summary>
    private static void Choose(StageDriver driver, string way)
    {
        driver.Stage.Catalog.All<DebugOption>().Single(option => option.Key == way).Value.Act();
        driver.Live(1);
    }
}
