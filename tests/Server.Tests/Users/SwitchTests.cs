/*
 * Starts servers with a SwitchesConfig among their Tables and checks that a switch changes what
 * the server does and not only what a client shows. Where a rule depends on level or age, the test
 * writes xp into the Profile through server.Accounts or moves a Calendar forward. The effect is
 * then read from the answer to a request or from the record of a further sign-in.
 */
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Users;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests.Users;

/// <summary>What the host's switches hide from players or show them, the server refuses or gives them.</summary>
public sealed class SwitchTests
{
    [Theory]
    [InlineData(true, JoinError.NotOffered)]
    [InlineData(false, JoinError.None)]
    public async Task ADearTableOpensByLevelOrToEverybody(bool isLocked, JoinError answer)
    {
        await using var server = await World.StartAsync(Quick.Settings with { IsDevelopment = false, Tables = [new SwitchesConfig { betLevelLock = isLocked }] });
        using var player = await Player.EnterAsync(server, "device");
        // The player is new and without xp, and a stake of 1000 is beyond his level. With the lock
        // he is told NotOffered, without it he sits down.
        Assert.Equal(answer, (await player.JoinAsync(Quick.PublicGame(1000))).errorCode);
    }

    /// <summary>The shipped calendar says how.</summary>
    [Theory]
    [InlineData(false, 250)]
    [InlineData(true, 1000)]
    public async Task TheDailyRewardGrowsWithTheLevelIfTheHostWishesSo(bool grows, int paid)
    {
        await using var server = await World.StartAsync(Quick.Settings with { Tables = [new SwitchesConfig { goldScaling = grows }] });
        using var player = await Player.EnterAsync(server, "device");
        // At the lowest level the two settings could hardly be told apart. With a million xp the
        // same day pays 1000 instead of 250.
        server.Accounts.Change(static books => books.Change<Profile>(books.FindByDevice("device")!.Id, static profile => profile.Xp = 1_000_000));
        var before = player.User.coins;
        await player.SendAsync(new ClaimDailyLoginRewardMessage { PayloadURI = UserPayloadURI.ClaimDailyLoginReward, Payload = new() { rewardFactor = 1 } }, RouterHeader.User);
        Assert.Equal(before + paid, (await player.SignInAsync()).coins);
    }

    [Fact]
    public async Task WhoeverIsOfferedNoClipsYetHasNoQuestToWatchAny()
    {
        // There is one quest in all, and it is about watching ads, so the list is empty if that
        // one is held back.
        var quests = new DailyQuestConfig { maxQuests = 1, quests = new() { ["clips"] = new() { questType = QuestType.WatchAds, goal = 1 } } };
        var clock = new Calendar();
        await using var server = await World.StartAsync(Quick.Settings with { Clock = clock, Tables = [new SwitchesConfig { clipsAfterDays = 2 }, quests] });
        using var player = await Player.EnterAsync(server, "device");
        server.Accounts.Change(static books => books.Change<Profile>(books.FindByDevice("device")!.Id, static profile => profile.Xp = 1_000_000));
        // One day is less than clipsAfterDays = 2, so there is no quest. Two more make three days,
        // and it appears.
        clock.Days++;
        Assert.Empty((await player.SignInAsync()).questsData!);
        clock.Days += 2;
        Assert.Single((await player.SignInAsync()).questsData!);
    }
}
