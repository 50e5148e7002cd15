/*
 * Checks the timed sale of collectibles: its status, its popup, its place in the store and the way
 * to it from the collection. Begin gives the shared UserManager a fresh user and sets the sale's
 * times on that user's CollectiblesInSaleManager. The tests then open views, run frames and change
 * the sale with Update or OnBought, and the open views have to follow.
 */
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Store;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Tests.Store;

public sealed class CollectiblesSaleTests : IDisposable
{
    private readonly StageDriver driver = new(Catalog.From(typeof(Launch).Assembly));

    public void Dispose() => driver.Dispose();

    /// <summary>
    /// Times are seconds left, and below zero means past. With (-1, 0, 30) the start is exactly now
    /// and still counts as presale; only -1 makes the sale live.
    /// </summary>
    [Theory]
    [InlineData(10, 20, 30, CollectiblesInSaleStatus.InActive)]
    [InlineData(-1, 20, 30, CollectiblesInSaleStatus.PreSaleLive)]
    [InlineData(-1, 0, 30, CollectiblesInSaleStatus.PreSaleLive)]
    [InlineData(-1, -1, 30, CollectiblesInSaleStatus.SaleLive)]
    [InlineData(-1, -1, -1, CollectiblesInSaleStatus.InActive)]
    public void TheTimesTellHowTheSaleStands(double preSale, double start, double end, CollectiblesInSaleStatus status)
    {
        Assert.Equal(status, Begin(preSale, start, end).Status);
        // Whoever owns the pack sees no sale, whatever the times say.
        Assert.Equal(CollectiblesInSaleStatus.InActive, Begin(preSale, start, end, isOwned: true).Status);
    }

    [Fact]
    public void TheEntrancePlaysOnceAndWhoeverLeavesItStillGetsHisInvitations()
    {
        Begin(-1, -1, 1000);
        Open();
        // Still within the entrance, 0.2 seconds after opening, so the price cannot be pressed
        // yet. On the second opening the same moment already takes input, since the entrance is
        // not played again.
        Assert.False(GetPrice().Parent!.TakesInput);
        ModalManager.I.CloseTopModal();
        driver.Run(1);
        Open();
        Assert.True(GetPrice().Parent!.TakesInput);
        // Bought meanwhile: there is nothing left to show.
        UserManager.I.userData!.Part<CollectiblesInSaleManager>().OnBought("1");
        driver.Run(1);
        Assert.False(ModalManager.I.IsModalOpen());
        // Buying event "1" gives the player the dice "8", and the popup closes by itself.
        Assert.True(UserManager.I.userData.diceData.ContainsKey("8"));
        Assert.Empty(driver.Problems);
    }

    /// <summary>The payment was begun twice, and both went through. The server gives gems for what the player has already.</summary>
    [Fact]
    public void APieceThatIsPaidForTwiceBringsGems()
    {
        var sale = Begin(-1, -1, 1000);
        sale.OnBought("1");
        // After the first purchase the contents are already owned, so Exchange must turn at least
        // one of them into gems.
        Assert.Contains(CollectiblesInSaleManager.GetEvent("1").GetContents().Select(UserManager.I.userData!.Exchange), static reward => reward.type == GameRewardType.Gem);
    }

    [Fact]
    public void TheOpenStoreShowsThePieceAsLongAsItIsSold()
    {
        var sale = Begin(-1, 20, 30);
        var head = driver.Add(new ShopCarousel { Width = ViewFit.Width });
        driver.Run(.1);
        // A presale offers nothing to buy here, and the empty head takes up no height in the
        // store.
        Assert.Null(head.Find<BuyButton>());
        Assert.Equal(0, head.Height);
        // The start has passed while the store is open. The same view must bring up the offer, and
        // take it away again after the purchase.
        sale.Update(new() { CurEventId = "1", TimeLeftToPreSaleStartInSeconds = -1, TimeLeftToSaleStartInSeconds = -1, TimeLeftToSaleEndInSeconds = 30 });
        driver.Run(.1);
        Assert.NotNull(head.Find<BuyButton>());
        Assert.True(head.Height > 0);
        sale.OnBought("1");
        driver.Run(.1);
        Assert.Null(head.Find<BuyButton>());
        Assert.Empty(driver.Problems);
    }

    [Fact]
    public void TheCardOfABoardOnSaleLeadsToTheSale()
    {
        // Replaces event "1" with "2", the one that the "Ivory" card below belongs to.
        Begin(-1, -1, 1000).Update(new() { CurEventId = "2", TimeLeftToPreSaleStartInSeconds = -1, TimeLeftToSaleStartInSeconds = -1, TimeLeftToSaleEndInSeconds = 1000 });
        UserManager.I.userData!.xp = int.MaxValue;
        var lobby = driver.Add(new TableManager());
        lobby.Open(PageType.CollectionsPage);
        driver.Run(1);
        lobby.Find<CollectionsPage>()!.Find<SlidingTabsHandler>()!.OnTabSelection(1);
        driver.Run(1);
        driver.Click(lobby.FindAll<CollectionsItemCard>().First(static card => card is { IsActive: true, Name: "Ivory" }));
        driver.Run(1);
        Assert.True(ModalManager.I.IsModalOpenByName(ModalNames.CollectiblesInSalePopup));
    }

    private void Open()
    {
        ModalManager.I.OpenCollectiblesInSalePopup("");
        // Long enough for the popup to appear and short enough to fall within its entrance, which
        // the test of the entrance relies on.
        driver.Run(.2);
    }

    private BuyButton GetPrice() => driver.Stage.Root.Find<CollectiblesInSalePopup>()!.Find<BuyButton>()!;

    private static CollectiblesInSaleManager Begin(double preSale, double start, double end, bool isOwned = false)
    {
        // A new user for each call, so that nothing bought or owned in an earlier sale carries
        // over. The sale has to be fetched after this, since it is a part of the user.
        UserManager.I.userData = new UserData();
        var sale = UserManager.I.userData.Part<CollectiblesInSaleManager>();
        sale.Update(new() { CurEventId = "1", TimeLeftToPreSaleStartInSeconds = preSale, TimeLeftToSaleStartInSeconds = start, TimeLeftToSaleEndInSeconds = end, IsCurPackOwned = isOwned });
        return sale;
    }
}
