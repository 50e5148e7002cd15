/*
 * Checks how many dice a player can store, to whom he may send some and when, and what the page
 * for it does when it is opened or left without a player. The tests run on a StageDriver without a
 * server: they feed messages, settings and user data straight into the managers, then ask these or
 * the open pages.
 */
using Ruzizezare.Client.Cards;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Tests.Cards;

public sealed class LuckyDiceTests
{
    [Fact]
    public void LuckyDiceGoOnceADayToEachFriend()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        // Each level takes 100 xp, so (level - 1) * 100 puts a player exactly at its start: 1100
        // xp make level 12.
        ConfigManager.I.UpdateConfig(new LevelConfig { levels = [.. Enumerable.Repeat(new Level { max = 100 }, 30)] });
        ConfigManager.I.UpdateConfig(new RezezErerConfig { startLevel = 5, endLevel = 20, minCap = 2, maxCap = 10, capacity = new() { [12] = 7 } });
        // Level 5 gets the minimum and level 20 the maximum, level 12 its own entry, and level 6,
        // which has none, gets 0.
        Assert.Equal([2, 0, 7, 10], new[] { 5, 6, 12, 20 }.Select(level => new UserData { xp = (level - 1) * 100 }.Part<RezezErerManager>().GetStorageCap()));

        UserManager.I.OnMessage(new UserPayloadMessage { PayloadURI = UserPayloadURI.UserGet, Payload = new() { rezezErerTimer = 86400 } });
        var dice = UserManager.I.userData!.Part<RezezErerManager>();
        string[] friends = ["a", "b"];
        RezezErerManager.SetRezezErerSendTime("a");
        // The wait is a day of 86400 seconds, less up to ten that the test itself may take.
        Assert.InRange(RezezErerManager.GetNextRezezErerTimeLeft("a"), 86390, 86400);
        Assert.Equal((1, true, 0), (dice.GetRemainingRezezErers(friends), dice.CanSendRezezErerToAny(friends, "bot"), dice.GetMinTimeTillNextRezezErer(friends, "bot")));
        RezezErerManager.SetRezezErerSendTime("b");
        Assert.False(dice.CanSendRezezErerToAny(friends, "bot"));
        // The computer's clock was a month ahead when it was sent.
        GamePrefs.SetLong("LD:b", ClockTime.UnixTimeNow + 30 * 86400);
        // A time of sending that lies in the future must not block the friend until the clock has
        // caught up with it.
        Assert.True(dice.CanSendRezezErerToAny(friends, "bot"));

        // The sender is what stands before the colon. An entry with nothing before it, or without
        // a colon, gives an empty string, not an error.
        dice.rezezErers = ["GC1:x", ":y", "z"];
        var senders = new List<string>();
        for (; dice.GetRezezErersCount() > 0; dice.rezezErers.RemoveAt(0))
            senders.Add(dice.GetNextRezezErerFriendGamecode());
        Assert.Equal(["GC1", "", ""], senders);
    }

    /// <summary>Whoever has followed the lobby's hand, too, learns once that friends send each other dice.</summary>
    [Fact]
    public void ANewPlayerIsShownWhomDiceGoTo()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        UserManager.I.userData = new UserData(new UserPayload { rezezErers = ["GC1:x"], rezezErersVal = [0, 0, 0] });
        // Marks the lobby's hint as already seen, which must not keep the page from showing its
        // own.
        IntroductionMemory.Note(Prefs.RezezErerFTUE);
        foreach (var isFirst in new[] { true, false })
        {
            ModalManager.I.OpenModal(ModalNames.RezezErerModal);
            driver.Run(1);
            Assert.Equal(isFirst, ModalManager.I.IsModalOpenByName(nameof(SendDicePopup)));
            ModalManager.I.CloseAllModals();
            driver.Run(1);
        }
    }

    /// <summary>The computer has slept, and the connection ended meanwhile.</summary>
    [Fact]
    public void TheWaitForTheNextFriendMayEndWhileNoPlayerIsSignedIn()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        UserManager.I.OnMessage(new UserPayloadMessage { PayloadURI = UserPayloadURI.UserGet, Payload = new() });
        ModalManager.I.OpenModal(ModalNames.RezezErerModal);
        driver.Run(1);
        // Takes the player away while the page stays open, so the event that follows reaches a
        // page without user data.
        UserManager.I.Reload();
        EventManager.I.TriggerEvent(EventType.OnAbleToSendAtLeastOneRezezErer);
        driver.Run(1);
        Assert.Empty(driver.Problems);
    }
}
