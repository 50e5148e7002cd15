/*
 * Checks the header that comes down when something is won, with coins flying to it while its
 * numbers count up. The user's data holds the winnings before the header opens, so the count
 * begins at the purse less the gain and ends at the purse. What the player has been shown is kept
 * apart from what he owns, which lets two gains that arrive together be shown one after the other.
 * The tests set up UserManager, open the header through ModalManager, and compare the counters'
 * texts as the stage's time is run.
 */
using System.Numerics;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Tests.Lobby;

public sealed class GainTests
{
    [Fact]
    public void WhatIsWonIsCountedAsItLandsAndEndsAtWhatThePurseHolds()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        UserManager.I.userData = new UserData(new UserPayload { coins = 5000, gems = 7 });
        var ended = 0;
        // The purse holds the winnings already: 5000 - 1007 makes 3993 to begin with, and 7 - 7
        // makes 0. The second entry for gems is worth nothing and must not disturb the first.
        ModalManager.I.OpenHudAnimModal([Won(GameCurrencyType.Gold, 1007), Won(GameCurrencyType.Gem, 7), Won(GameCurrencyType.Gem, 0)], () => ended++);
        driver.Run(.1);
        Assert.Equal(("3993", "0"), Shown());
        // A word from the server meanwhile does not spoil it.
        UserManager.I.userData.Take(new() { gold = 5001, gems = 7 });
        driver.Run(1.2);
        Assert.True(int.Parse(Shown().Gold, null) is > 3993 and < 5001);
        // The end is what the purse holds by now, 5001, and not the 5000 that it held when the
        // flight began.
        Assert.True(driver.RunUntil(() => Shown() == ("5001", "7"), 2));
        driver.Run(.4);
        Assert.True(ModalManager.I.IsModalOpenByName(ModalNames.HudAnimModal), "The player cannot read what he has now.");
        driver.Run(1);
        Assert.Equal((1, false), (ended, ModalManager.I.IsModalOpenByName(ModalNames.HudAnimModal)));

        // With nothing to show, whoever waits goes on at once.
        ModalManager.I.OpenHudAnimModal([Won(GameCurrencyType.Gold, 0)], () => ended++);
        // No time has been run since the call, so the callback must have come from within it.
        Assert.Equal(2, ended);

        (string Gold, string Gems) Shown() => ShownBy(driver);
    }

    /// <summary>They set out while the purse is still on its way down.</summary>
    [Fact]
    public void EveryCoinLandsOnThePurse()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        UserManager.I.userData = new UserData(new UserPayload { coins = 2000, gems = 20 });
        ModalManager.I.OpenHudAnimModal([Won(GameCurrencyType.Gold, 1000), Won(GameCurrencyType.Gem, 10)]);
        var header = driver.Stage.Root.Find<HudAnimModal>()!;
        // Keeps the last place where each sprite was seen. One that has landed is no longer found
        // among the children, so its entry stays as it was at the end of its flight.
        var flying = new Dictionary<Sprite, Vector2>();
        while (ShownBy(driver) != ("2000", "20"))
        {
            // The flying sprites lie two levels below the header, while the purses' own pictures
            // are not to be counted among them. Looking at every frame keeps the last place close
            // to the landing.
            foreach (var coin in header.Children.SelectMany(static layer => layer.Children).OfType<Sprite>())
                flying[coin] = coin.WorldPosition;
            driver.Frame();
        }
        Assert.Equal(20, flying.Count);
        // A sprite belongs to the purse with the same picture, so gold that lands on the gems
        // would be found out by its distance.
        foreach (var (coin, end) in flying)
            Assert.InRange(Vector2.Distance(end, header.FindAll<Counter>().Select(static purse => purse.Find<Sprite>()!).First(purse => purse.PictureName == coin.PictureName).WorldPosition), 0, 40);
    }

    [Fact]
    public void MoreThatIsWonMeanwhileJoinsThePurseThatIsDownAlready()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        UserManager.I.userData = new UserData(new UserPayload { coins = 2000 });
        ModalManager.I.OpenHudAnimModal([Won(GameCurrencyType.Gold, 1000)]);
        // By now the header has come down and is counting from 1000 to 2000.
        driver.Run(.8);
        var (place, shown) = (Place(), int.Parse(ShownBy(driver).Gold, null));
        UserManager.I.userData.Take(new() { gold = 5000 });
        ModalManager.I.OpenHudAnimModal([Won(GameCurrencyType.Gold, 3000)]);
        driver.Run(.02);
        // The second gain has to use the header where it is; a new one would begin its way down
        // again and stand elsewhere.
        Assert.Equal(place, Place());
        while (ShownBy(driver).Gold != "5000")
        {
            // Each reading is the lower bound of the next, so the number may pause but never falls
            // back when the target moves from 2000 to 5000.
            Assert.InRange(int.Parse(ShownBy(driver).Gold, null), shown, 5000);
            shown = int.Parse(ShownBy(driver).Gold, null);
            driver.Run(.05);
        }
        Assert.True(driver.RunUntil(static () => !ModalManager.I.IsModalOpenByName(ModalNames.HudAnimModal), 2));

        // No gems are won here, but their button moves with the header and shows where it is.
        float Place() => driver.Stage.Root.Find<HudAnimModal>()!.Find<ConsumableButton>("Gem")!.WorldPosition.Y;
    }

    /// <summary>What the last treasure holds is in the purse with the level's prize, and shows after it.</summary>
    [Fact]
    public void WhatArrivesLaterIsNotCountedTwice()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        UserManager.I.userData = new UserData(new UserPayload { coins = 1000, gems = 2 });
        // The news brings 4000 gold and 5 gems at once, which are shown in two parts: 1000 gold
        // first, then 3000 gold and the gems.
        UserManager.I.TakePurse(new WireMessage { Purse = new() { gold = 5000, gems = 7 } });
        var (isFirstOver, isOver) = (false, false);
        ModalManager.I.OpenHudAnimModal([Won(GameCurrencyType.Gold, 1000)], () => isFirstOver = true);
        driver.Run(.1);
        // Taking the gain from the purse would give 5000 - 1000 = 4000. The count begins instead
        // at the 1000 that the player has seen, and the gems stay at 2 until their own turn.
        Assert.Equal(("1000", "2"), ShownBy(driver));
        Assert.True(driver.RunUntil(() => ShownBy(driver) == ("2000", "2"), 3));
        Assert.True(driver.RunUntil(() => isFirstOver, 3));
        ModalManager.I.OpenHudAnimModal([Won(GameCurrencyType.Gold, 3000), Won(GameCurrencyType.Gem, 5)], () => isOver = true);
        driver.Run(.1);
        Assert.Equal(("2000", "2"), ShownBy(driver));
        Assert.True(driver.RunUntil(() => ShownBy(driver) == ("5000", "7"), 3));
        Assert.True(driver.RunUntil(() => isOver, 3));
    }

    /// <summary>They were on their way when he gave it, and tell of the gems that he had spent just before.</summary>
    [Fact]
    public void OlderNewsMakeNoGainOfAGiftsPrice()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        var user = UserManager.I.userData = new UserData(new UserPayload { coins = 1000, gems = 10 });
        user.Pay(new() { costType = GameCurrencyType.Gold, cost = 100 });
        // Paying has left 900, so this older 1000 looks like a gain of 100. What counts as seen
        // has to end at 900 all the same, while the gems follow down from 10 to 5.
        Hear(new() { gold = 1000, gems = 5 });
        Hear(new() { gold = 900, gems = 5 });
        Assert.Equal((900, 5), (user.GetSeen(GameCurrencyType.Gold), user.GetSeen(GameCurrencyType.Gem)));

        static void Hear(PurseNews news) => UserManager.I.TakePurse(new WireMessage { Purse = news });
    }

    [Fact]
    public void WhoeverIsInAHurryHasItAllAtOnceExperienceToo()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        UserManager.I.userData = new UserData(new UserPayload { coins = 5000, gems = 7, xp = 130 });
        var ended = 0;
        ModalManager.I.OpenHudAnimModal([Won(GameCurrencyType.Gold, 1000)], () => ended++, deltaXp: 60, skippable: true);
        driver.Run(.6);
        var header = driver.Stage.Root.Find<HudAnimModal>()!;
        // The experience has not begun to count yet: the next flight's first reading, below, must
        // be the same text.
        var before = Experience();
        driver.Click(header.FindAll<Button>().Single(static button => button.Active));
        // Read without running any time after the click, so the number must have jumped to its
        // end.
        Assert.Equal("5000", ShownBy(driver).Gold);
        Assert.NotEqual(before, Experience());
        driver.Run(1);
        Assert.Equal((1, false), (ended, ModalManager.I.IsModalOpenByName(ModalNames.HudAnimModal)));

        // The next flight begins from its own beginning, and ends by itself.
        ModalManager.I.OpenHudAnimModal([], () => ended++, deltaXp: 60);
        driver.Run(.1);
        Assert.Equal(before, Experience());
        Assert.True(driver.RunUntil(() => ended == 2, 5));

        // The experience is told from the other labels by its slash.
        string Experience() => header.FindAll<Label>().Single(static label => label.Text.Contains('/', StringComparison.Ordinal)).Text;
    }

    [Fact]
    public void WhileAnOpponentIsSearchedForNothingFliesAndWhoeverWaitsIsTold()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        ScreenState.I.IsMatching = true;
        var told = "";
        ModalManager.I.OpenHudAnimModal([Won(GameCurrencyType.Gold, 10)], () => told += "shown", failureCallback: () => told += "failed");
        // The answer comes within the call, and through the failure callback alone, so whoever
        // waits is neither kept waiting nor told twice.
        Assert.Equal(("failed", false), (told, ModalManager.I.IsModalOpenByName(ModalNames.HudAnimModal)));
    }

    /// <summary>
    /// Gives the texts as they stand, so the tests compare digits without separators, such as
    /// "3993".
    /// </summary>
    private static (string Gold, string Gems) ShownBy(StageDriver driver)
    {
        return (Text("Gold"), Text("Gem"));

        string Text(string kind) => driver.Stage.Root.Find<ConsumableButton>(kind)!.Find<Counter>()!.Text;
    }

    private static EventDataCurrency Won(GameCurrencyType type, long amount) => new() { type = type, grant = amount };
}
