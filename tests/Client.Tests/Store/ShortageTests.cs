/*
 * Covers what is offered to a player who has too little gold or gems. Two tests play against a
 * server, after a first session for the greeting: one buys gold and then plays the game it was
 * for, the other declines and is led on to a clip. The two theories check the choice of gem packs
 * alone, without a purchase.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Store;
using Ruzizezare.Client.Tests.Core;
using Ruzizezare.Client.Tests.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;
using Ruzizezare.Server;

namespace Ruzizezare.Client.Tests.Store;

public sealed class ShortageTests
{
    private static readonly long[] grants = [100, 500, 1000, 2500, 5000];

    [Fact]
    public async Task WhoCannotPayAGameBuysTheGoldAndPlaysIt()
    {
        using var folder = new DataFolder();
        var settings = new ServerSettings { IsDevelopment = true, Experiments = new Dictionary<string, int> { [Experiment.Ftue] = 0 } };
        // A new player is greeted first.
        await OnlineStage.PlayAsync(folder, settings, static _ => { });
        await OnlineStage.PlayAsync(folder, settings, static driver =>
        {
            var table = new GameConfiguration { gameMode = GameMode.Public, gameType = GameType.Dudar, roomType = RoomType.Classic, roomCost = 10000, isRemoteGame = true };
            var before = UserManager.I.userData!.gold;
            // The rest proves something only if the player cannot afford the table at first.
            Assert.True(before < table.roomCost);
            ModalManager.I.OpenLowGoldModal(table, "lobby");
            var offer = driver.Stage.Root.Find<LowGoldModal>()!.Find<BuyButton>()!;
            driver.Buy(offer);
            // The offered pack has to lift the gold to 10000 or more. A smaller pack would arrive
            // and still fail here.
            driver.LiveUntil(() => UserManager.I.userData.gold >= table.roomCost, "The pack is not enough, or does not come.");
            driver.LiveUntil(static () => ModalManager.I.IsModalOpenByName(ModalNames.PurchaseSuccessfulModal), "Nobody shows what was bought.");
            driver.Live(1);
            // Closes the receipt, which lies on top. The gold offer beneath it has to go by
            // itself.
            ModalManager.I.CloseTopModal();
            driver.LiveUntil(static () => !ModalManager.I.IsModalOpenByName(ModalNames.LowGoldModal), "The offer stays.");
            GameManager.I.Init(table);
            driver.LiveUntil(static () => GameManager.I.gameState == GameState.Active, "The game that was paid for does not begin.");
        });
    }

    /// <summary>A game at a friend's table costs nothing, but the next one does.</summary>
    [Fact]
    public async Task WhoIsBrokeAfterAPrivateGameIsOfferedGoldAndThenAClip()
    {
        using var folder = new DataFolder();
        var settings = new ServerSettings { Experiments = new Dictionary<string, int> { [Experiment.Ftue] = 0 } };
        // A new player is greeted first.
        await OnlineStage.PlayAsync(folder, settings, static _ => { });
        await OnlineStage.PlayAsync(folder, settings, static driver =>
        {
            UserManager.I.userData!.Take(new() { gold = 20 });
            GameManager.I.lastGameConfiguration = new() { gameMode = GameMode.Private, roomType = RoomType.Classic, isRemoteGame = true };
            _ = PopupPriorityManager.I;
            // The launch asks for the offer dialog, yet the player must be shown gold with a
            // price.
            DialogLaunchManager.I.TryLaunch(new(ModalNames.OfferHandlerModal, new Dictionary<string, int>(), MaxPerSession: 9));
            driver.LiveUntil(() => driver.Stage.Root.Find<LowGoldModal>()?.Find<BuyButton>() != null, "Nobody offers gold.");
            driver.Live(1);
            // Escape declines the gold, and the clip must follow from that.
            driver.Press(Key.Escape);
            driver.LiveUntil(static () => ModalManager.I.IsModalOpenByName(ModalNames.RewardedAdModal), "There is no way to gold without money.");
        });
    }

    /// <summary>
    /// Three packs are chosen in each case. For 600 they are 500, just below it, and the next two
    /// above. For 50 there is nothing below, so the smallest three come, and for 10000 nothing
    /// above, so the largest three.
    /// </summary>
    [Theory]
    [InlineData(600, new long[] { 500, 1000, 2500 })]
    [InlineData(50, new long[] { 100, 500, 1000 })]
    [InlineData(10000, new long[] { 1000, 2500, 5000 })]
    public void TheGemPacksLieRoundTheAmount(long gems, long[] offered) =>
        Assert.Equal(offered, LowGemSaleModal.ChoosePacks([.. grants.Select(static grant => new StoreOption { grant = grant })], gems).Select(static pack => pack.grant));

    /// <summary>
    /// With nothing missing the default pack comes. A lack of 400 leads past it to the 4.99 pack.
    /// After a 7.99 purchase the 9.99 gem pack is offered though just 10 are missing, so the last
    /// price counts too. A lack of 99999 still gets a pack and not an error.
    /// </summary>
    [Theory]
    [InlineData(0, null, "ruz_store_gems_2.99usd")]
    [InlineData(400, null, "ruz_store_gems_4.99usd")]
    [InlineData(10, "ruz_store_edlp_combo_7.99usd", "ruz_store_gems_9.99usd")]
    [InlineData(99999, null, "ruz_store_gems_49.99usd")]
    public void TheSheetOffersOnePackThatIsEnough(long missing, string? last, string offered)
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        UserManager.I.userData = new UserData(new UserPayload { defaultGemPackId = "ruz_store_gems_2.99usd", LastGemRelatedPurchasePkgId = last });
        Assert.Equal(offered, LowGemSlidingPopup.ChoosePack(missing).pkgId);
    }
}
