/*
 * Checks how rewards are booked on the player's data, how they are put into words, and how a
 * feature adds a kind of its own. AddGameRewardsInfo takes a list of mixed rewards and lets the
 * kind of each do the booking. Kinds for event ammo are registered in the catalog before the stage
 * is made from it. Prize and RewardLooks turn the same rewards into text.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Store;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Tests.Session;

public sealed class RewardKindTests
{
    [Fact]
    public void EachKindOfRewardComesToThePlayerInItsOwnWay()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        var user = new UserData(new UserPayload { coins = 100, gems = 5 });
        // The profile frame carries no details, and the list still has to go through to its end.
        user.AddGameRewardsInfo(
        [
            new() { type = GameRewardType.Gold, gold = 50 }, // of which the server tells
            new() { type = GameRewardType.Boost, xpMulInfo = new() { minutes = 15 } },
            new() { type = GameRewardType.Dice, diceInfo = new() { diceId = "w1" } },
            new() { type = GameRewardType.DiceFace, diceInfo = new() { diceId = "w2", diceFaceNumber = 3, quantity = 1 } },
            new() { type = GameRewardType.Avatar, avatarId = "faces/yuki" },
            new() { type = GameRewardType.GameBoard, boardSkinInfo = new() { boardSkinId = "vip" } },
            new() { type = GameRewardType.ProfileFrame },
        ]);
        // Gold stays at 100 although 50 were in the list. The boost is kept in seconds: 15 minutes
        // are 900.
        Assert.Equal((100, 5, 900), (user.gold, user.gems, user.superBoostTime));
        // Whole dice open all six faces, a single face one.
        Assert.Equal((6, 1), (DiceData.GetUnlockedFaceCount(user.diceData["w1"]), DiceData.GetUnlockedFaceCount(user.diceData["w2"])));
        Assert.True(user.unlockedAvatars["faces/yuki"]);
        Assert.Equal("vip", user.boards["vip"].boardSkinId);
    }

    [Fact]
    public void ThingsReadAsOneSaysThem()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        UserManager.I.userData = new UserData();
        // One gem is in the singular, the ticket is named by its stake, and dice appear by name
        // and not by id.
        Assert.Equal("50 gold · 1 gem · Free ticket for 1000 · Garnet dice", Prize.Describe(new GameRewardsInfo[]
        {
            new() { type = GameRewardType.Gold, gold = 50 },
            new() { type = GameRewardType.Gem, gem = 1 },
            new() { type = GameRewardType.BetTicket, betTicket = new() { betAmount = 1000 } },
            new() { type = GameRewardType.Dice, diceInfo = new() { diceId = "3" } },
        }.Select(Prize.Of)));
    }

    [Fact]
    public void AFeatureBringsItsOwnAmmoAndItsMistakeCostsNobodyElse()
    {
        var catalog = Catalog.From(typeof(Launch).Assembly);
        // Stands for the feature's own store, filled by its Take and not by the user data.
        var ammo = 0;
        catalog.EventAmmo(FeatureType.PUZZLES, new RewardKind("PIECES", static _ => new Sprite("gems")) { Take = (_, reward) => ammo += reward.eventAmmoInfo!.AmmoCount });
        catalog.EventAmmo(FeatureType.TrophyRoad, new RewardKind("BROKEN", static _ => new Sprite("gems")) { Take = static (_, _) => throw new InvalidOperationException("broken") });
        using var driver = new StageDriver(catalog);
        var user = new UserData();
        // The broken kind comes first, so the rest shows that its exception was caught. Ammo of no
        // event is passed over: the count is 12 and not 15. The boost at the end still adds 7
        // times 60, or 420 seconds.
        user.AddGameRewardsInfo([Ammo(FeatureType.TrophyRoad, 1), Ammo(FeatureType.PUZZLES, 12), Ammo(FeatureType.None, 3), new() { type = GameRewardType.Boost, xpMulInfo = new() { minutes = 7 } }]);
        Assert.Equal((12, 420), (ammo, user.superBoostTime));
        Assert.Equal(("PIECES", "12"), (RewardLooks.GetName(Ammo(FeatureType.PUZZLES, 12)), RewardLooks.GetAmount(Ammo(FeatureType.PUZZLES, 12))));
        // The exception is not lost: it is found in the log as an error.
        Assert.Contains(driver.Stage.Log.Entries, static entry => entry.Level == LogLevel.Error && entry.Text.Contains("broken", StringComparison.Ordinal));
    }

    /// <summary>
    /// The event is carried as a number, so the feature is cast.
    /// </summary>
    private static GameRewardsInfo Ammo(FeatureType liveEvent, int count) =>
        new() { type = GameRewardType.EventAmmo, eventAmmoInfo = new() { EventType = (int)liveEvent, AmmoCount = count } };
}
