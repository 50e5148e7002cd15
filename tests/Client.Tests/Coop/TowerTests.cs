/*
 * Checks two things on the co-op event's page: how a tower's bar grows from what the player saw
 * last to what is built, and which prize is promised to someone who has its dice already. Each
 * test puts its own user into UserManager, and its local Open shows the page, reads it and closes
 * it again for the next round.
 */
using System.Globalization;
using Ruzizezare.Client.Coop;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Coop;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Tests.Coop;

public sealed class TowerTests
{
    /// <summary>The page shows what the partner has added since the player looked at their tower last, each time until he does.</summary>
    [Fact]
    public void TheOverviewPointsOutWhatThePartnerHasBuilt()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        UserManager.I.userData = new UserData(new UserPayload { gameCode = "ME" });
        // The height of the first stage. Half of it should fill the bar to .5; the division is in
        // whole numbers, so an odd height would miss that.
        var first = CoOpEventManager.Stages.Ladder.First().CumulativePoints;
        Assert.Equal((0, .5f), Open(seen: 0, built: first / 2));
        // The same data again: opening the page has not made the partner's work count as seen, so
        // the bar grows from 0 once more.
        Assert.Equal((0, .5f), Open(seen: 0, built: first / 2));
        Assert.Equal((.5f, .5f), Open(seen: first / 2, built: first / 2));

        (float AtFirst, float AtLast) Open(int seen, int built)
        {
            var tower = new ObjectiveDetail { ObjectiveId = "1", ObjectiveSortOrder = 1, ProgressPoints = built, LastViewedProgressPoints = seen, CoOpEventPlayerInfo = new() { name = "Nadia" } };
            UserManager.I.OnMessage(new CoOpEventDataAckMessage
            {
                PayloadURI = UserPayloadURI.GetCoOpEventDataAck,
                Payload = new() { EventId = "1", ObjectiveInfo = new() { ["1"] = tower }, featureEventTimeData = new() { currentEventId = "1", timeLeftToNextEndInSeconds = 9000 } },
            });
            ModalManager.I.OpenModal(ModalNames.CoOpEventPageModal);
            // A single short frame, so that the bar is read before it has begun to grow. The two
            // seconds below let it finish.
            driver.Frame(.01);
            var bar = driver.Stage.Root.Find<Node>("Tower 1")!.Find<Bar>()!;
            var atFirst = bar.Value;
            driver.Run(2);
            var result = (atFirst, bar.Value);
            ModalManager.I.CloseAllModals();
            driver.Run(1);
            return result;
        }
    }

    /// <summary>Dice that the player has already become gems, and the page promises him no others.</summary>
    [Fact]
    public void TheGreatPrizeIsWhatThePlayerGets()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        UserManager.I.userData = new UserData(new UserPayload { gameCode = "ME" });
        var all = CoOpEventManager.Stages.GrandRewards!;
        // What the page should show once the dice are owned: the prize's own gems and those that
        // replace the dice, in one number.
        var more = (RewardLists.GetTotalGems(all) + WonTwice.Gems).ToString(CultureInfo.InvariantCulture);
        Assert.Equal((true, false), Open());
        // Single demands that the prize holds exactly one reward of dice. From here on the player
        // owns them, and the page must swap their name for the larger number of gems.
        UserManager.I.userData.AddDice(all.Single(static reward => reward.type == GameRewardType.Dice).diceInfo.diceId!);
        Assert.Equal((false, true), Open());

        (bool HasDice, bool HasGems) Open()
        {
            ModalManager.I.OpenModal(ModalNames.CoOpEventPageModal);
            driver.Run(1);
            // Copied into an array before the pages close, so that the two searches below see the
            // texts of the open page.
            var texts = driver.Stage.Root.FindAll<Locale>().Select(static text => text.Text).ToArray();
            ModalManager.I.CloseAllModals();
            driver.Run(1);
            return (texts.Contains("Frost"), texts.Contains(more));
        }
    }
}
