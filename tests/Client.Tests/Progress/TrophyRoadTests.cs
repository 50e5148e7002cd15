/*
 * Checks the trophy road from three sides: whole sessions played against a real server, single
 * screens on a stage without one, and the bare counting of trophies. The session test starts one
 * server and plays three times with the same client folder, so each session finds what the one
 * before left behind. The other tests write a player straight into UserManager.I.userData, let a
 * StageDriver pass frames, and read labels, bars and modals from the node tree. The player has to
 * be set before the scene or modal that shows him is opened.
 */
using System.Globalization;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Progress;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Tests.Core;
using Ruzizezare.Client.Tests.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;
using Ruzizezare.Server;
using Ruzizezare.Worlds;

namespace Ruzizezare.Client.Tests.Progress;

public sealed class TrophyRoadTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test, so no two tests share this folder. It
    /// holds the server's data as well as the client's.
    /// </summary>
    private readonly DataFolder folder = new();

    public void Dispose() => folder.Dispose();

    /// <summary>He stops at every gate until its rewards are taken, and in the end the screen is free again.</summary>
    [Fact]
    public async Task ThePlayerIsWalkedAcrossTheGatesAndThePurseIsTheServers()
    {
        await using var server = await World.StartAsync(new ServerSettings
        {
            DataFolder = folder.File("server"),
            IsDevelopment = true,
            Tables = [new UnlockLevelConfig { version = 2, UnlockLevels = new() { [(int)FeatureType.TrophyRoad] = 1 } }],
        });
        (long, long) purse = default;
        // The first session only raises the player to 225 trophies. Nothing has been claimed by
        // then, so the next session finds each gate up to 225 still closed.
        await OnlineStage.PlayAsync(server, folder.Path, static driver =>
        {
            PayloadSender.Send(UserPayloadURI.CustomDataUpdate, new CustomUpdateMessage
            {
                Payload = new() { gold = -1, gems = -1, level = -1, xp = -1, superBoostTime = -1, userRating = -1, seasonPassTier = -1, trophyData = new() { Trophy = 225, MaxTrophyReached = 225 } },
            });
            // The message needs frames to leave the client. If the session ended at once, the next
            // one could begin without the trophies.
            driver.Linger();
        });
        await OnlineStage.PlayAsync(server, folder.Path, driver =>
        {
            // Read before the modal opens, since the walk begins with it and each gate adds to the
            // purse. From here on the sum is kept by hand, gate by gate, and compared with what
            // the client shows at the end.
            var before = Purse();
            ModalManager.I.OpenModal(ModalNames.TrophyRoadModal);
            foreach (var gate in TrophyRoadManager.Table.Road.Where(static milestone => milestone is { IsTierGate: true, targetTrophies: <= 225 }).ToArray())
            {
                // The condition below also fills this variable. It holds only when the modal is
                // open and its button is active and no longer waiting, so the click cannot fall on
                // a button that does not take it yet.
                Button? collect = null;
                driver.LiveUntil(() => ModalManager.I.IsModalOpenByName(ModalNames.TrophyTierUnlockModal)
                    && (collect = driver.Stage.Root.Find<TrophyTierUnlockModal>()?.Find<Button>("Collect")) is { Waits: false, IsActive: true }, "Nobody celebrates the gate.");
                driver.Live(1); // it stands where the one before did
                driver.Click(collect!);
                driver.LiveUntil(() => !ModalManager.I.IsModalOpenByName(ModalNames.TrophyTierUnlockModal), "The celebration does not end.");
                before = (before.Item1 + RewardLists.GetTotalGold(gate.rewards), before.Item2 + RewardLists.GetTotalGems(gate.rewards));
            }
            var takeAll = driver.Stage.Root.Find<TrophyRoadModal>()!.Find<Button>("TakeAll")!;
            driver.LiveUntil(() => takeAll.IsActive, "The walk does not end.");
            // Gold and gems have to match the rewards of the gates passed and nothing else. The
            // ordinary milestones between them are still unclaimed, which is why TakeAll can raise
            // the gold further down.
            Assert.Equal(before, Purse());
            var paper = driver.Stage.Root.Find<TrophyRoadModal>()!.FindAll<Sprite>().Single(static sprite => sprite.PictureName == "progress/road/paper");
            var size = paper.Size;
            driver.Click(takeAll);
            driver.LiveUntil(() => !takeAll.Active, "The rewards stay.");
            purse = Purse();
            Assert.True(purse.Item1 > before.Item1);
            driver.LiveUntil(() => ModalManager.I.IsModalOpenByName(ModalNames.RewardsClaimModal));
            // Of another size it would have to be drawn anew, and be missing until then.
            Assert.Equal(size, paper.Size);
        });
        await OnlineStage.PlayAsync(server, folder.Path, driver =>
        {
            // A new session has only what the server kept. The same purse and no unclaimed
            // milestone at 225 show that the claims were stored there and not merely counted up on
            // the screen.
            Assert.Equal((purse, 0), (Purse(), TrophyRoadManager.Own!.GetUnclaimedMilestonesCount(225)));
            ModalManager.I.OpenModal(ModalNames.TrophyRoadModal);
            driver.Live(2);
            // The milestone that 225 trophies lead to is not reached yet. Its ID is also the name
            // of its node on the road, written in the invariant culture so that the lookup does
            // not hang on the machine's language.
            var next = TrophyRoadManager.Table.GetMilestoneForTrophies(225).milestoneID.ToString(CultureInfo.InvariantCulture);
            driver.Click(driver.Stage.Root.Find<TrophyRoadModal>()!.Find<Node>(next)!);
            driver.LiveUntil(() => driver.Stage.Root.Find<FloatMessageModal>()?.Find<Label>()?.Text == "Win more trophies to get here", "Nobody tells why there is no reward yet.");
            driver.Click(driver.Stage.Root.Find<TrophyRoadModal>()!.Find<Node>("Back")!);
            driver.LiveUntil(() => !ModalManager.I.IsModalOpen(), "The road cannot be left.");
        });

        static (long, long) Purse() => (UserManager.I.userData!.gold, UserManager.I.userData.gems);
    }

    [Fact]
    public void WhoeverLeavesTheRoadAndSignsOutIsNotWalkedOn()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        UserManager.I.userData = new UserData(new UserPayload { trophyData = new() { IsTrophyRoadEnabled = true, Trophy = 40, MaxTrophyReached = 40 } });
        ModalManager.I.OpenModal(ModalNames.TrophyRoadModal);
        var road = driver.Stage.Root.Find<TrophyRoadModal>()!;
        Assert.True(driver.RunUntil(() => road.FindAll<Label>().Any(static trophies => trophies is { IsActive: true, Text: "1" })));
        road.CloseModal();
        driver.Run(.3);
        // The modal was closed in the middle of the walk, and now the player is gone too. Any step
        // of the walk that still ran in the next two seconds and reached for userData would end up
        // in driver.Problems.
        UserManager.I.userData = null;
        driver.Run(2);
        Assert.Empty(driver.Problems);
    }

    /// <summary>Only gold and gems are seen to come wherever the player is.</summary>
    [Fact]
    public void ABoostThatComesWhenTheMapIsRolledInIsShownInTheLobby()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        UserManager.I.userData = new UserData(new UserPayload { trophyData = new() { IsTrophyRoadEnabled = true, Trophy = 40, MaxTrophyReached = 40 } });
        driver.Stage.Scenes.Load("HomeScene");
        driver.Run(.5);
        // The answer is handed to UserManager directly, as no server runs here. No road modal is
        // open either, so the lobby itself has to bring up the claim modal.
        UserManager.I.OnMessage(new ClaimTrophyRoadMilestoneResponseMessage
        {
            PayloadURI = UserPayloadURI.ClaimTrophyRoadMilestone,
            Payload = new() { MilestoneNumber = 3, ClaimedRewards = [new() { type = GameRewardType.Boost, xpMulInfo = new() }] },
        });
        Assert.True(driver.RunUntil(static () => ModalManager.I.IsModalOpenByName(ModalNames.RewardsClaimModal)));
    }

    [Fact]
    public void AGameMovesThePlayerAndWhatHeHasReachedStays()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        var user = UserManager.I.userData = new UserData(new UserPayload { trophyData = new() { IsTrophyRoadEnabled = true } });
        var config = new GameConfiguration { isRemoteGame = true, gameMode = GameMode.Public, roomType = RoomType.Classic, roomCost = 250 };
        // Traced: 6 makes 6, 6 more make 12, and −2 leaves 10. The highest value stays at 12,
        // while the progress of this stake follows the losses down to 10. Its key joins room type
        // and cost, "classic_250".
        foreach (var change in new[] { 6, 6, -2 })
            user.UpdateUserDataOnGameEnd(new GameEnd { trophyDelta = new() { Trophy = change } }, config, hasWon: change > 0);
        // A game that ends without a trophyDelta leaves all three numbers as they are, even when
        // it was won.
        user.UpdateUserDataOnGameEnd(new GameEnd(), config, hasWon: true);
        // The counts below go by the trophies passed in, not by the player's own 10: 3 reach no
        // milestone, 4 reach the first, and the maximum reaches as many as the highest ID says.
        var road = user.Part<TrophyRoadManager>();
        Assert.Equal((10, 12, 10), (road.Data.Trophy, road.Data.MaxTrophyReached, road.Data.TrophyProgressByBetID!["classic_250"]));
        // One who stands at the end of the road has its last reward to take, too.
        Assert.Equal((0, 1, TrophyRoadManager.Table.GetMaxMilestoneID()), (road.GetUnclaimedMilestonesCount(3), road.GetUnclaimedMilestonesCount(4), road.GetUnclaimedMilestonesCount(TrophyRoadManager.Table.GetMaxTrophies())));
    }

    /// <summary>
    /// A win brings 6 unless the stake has less left: with 12 of 16 won only 4 remain, and the bar
    /// stands at 12 / 16 = .75. At 16 of 16 the gain reads "Done", but a loss still costs 2. A
    /// maximum of 0 sets no limit, so 99 won change nothing and there is no bar, which is written
    /// as −1. The case without a road has to look the same under the OldTrophies experiment.
    /// </summary>
    [Theory]
    [InlineData(0, 99, "+6 −2", -1)]
    [InlineData(16, 12, "+4 −2", .75)]
    [InlineData(16, 12, "+4 −2", .75, false)]
    [InlineData(16, 16, "Done −2", 1)]
    public void AStakePromisesNoMoreTrophiesThanItStillBrings(int most, int won, string promised, float share, bool hasRoad = true)
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        ConfigManager.I.UpdateConfig(new UnlockLevelConfig { UnlockLevels = new() { [(int)FeatureType.TrophyRoad] = 1 } });
        TrophyRoadManager.Table.trophyRoadBetConfigByDispensationID!["classic_250"].maxTrophies = most;
        UserManager.I.userData = new UserData(new UserPayload
        {
            trophyData = new() { IsTrophyRoadEnabled = hasRoad, Trophy = 10, TrophyProgressByBetID = new() { ["classic_250"] = won } },
            experimentData = new() { [Experiment.OldTrophies] = hasRoad ? 0 : 1 },
        });
        driver.Stage.Scenes.Load("HomeScene");
        driver.Run(1);
        // Cards are told apart by the stake written on them, so 250 here has to fit the
        // "classic_250" set above.
        var card = driver.Stage.Root.FindAll<ArenaCard>().First(static card => card.FindAll<Label>().Any(static label => label.Text == "250"));
        Assert.Contains(promised, card.FindAll<Label>().Select(static label => label.Text));
        Assert.Equal(share, card.Find<Bar>()?.Value ?? -1);
    }

    /// <summary>They are only counted then. Nobody's rating stands beside them.</summary>
    [Fact]
    public void TrophiesShowWithoutARoadWhereTheServerWantsIt()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        UserManager.I.userData = new UserData(new UserPayload
        {
            gameCode = "ME",
            trophyData = new() { Trophy = 37 },
            RatingData = new() { Rating = 1500 },
            experimentData = new() { [Experiment.OldTrophies] = 1, [Experiment.UserRating] = 1 },
        });
        driver.Stage.Scenes.Load("HomeScene");
        driver.Run(1);
        var card = driver.Stage.Root.FindAll<ArenaCard>().First(static card => card.FindAll<Label>().Any(static label => label.Text == "250"));
        Assert.Contains("+6 −2", card.FindAll<Label>().Select(static label => label.Text));
        var badges = new PlayerBadges();
        badges.Show(UserManager.I.userData.GetPlayerMiniInfo());
        // The list of texts has to be exactly this one. The rating of 1500 is in the data and its
        // experiment is on, so a badge that showed it would add a second text.
        Assert.Equal(["37"], badges.FindAll<Label>().Where(static label => label.Text != "").Select(static label => label.Text));
    }
}
