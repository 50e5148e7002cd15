/*
 * Checks how daily quests are handed out, moved on, paid and replaced, with real clients on a
 * running server. Most tests bring a small quest table of their own, so that it is known which
 * quests a player can get; the last two use the one that the game ships with. Progress is read
 * from the quests in the sign-in reply, rewards are claimed by quest id, and the clock is moved by
 * hand to bring the next day. Since a sign-in can itself renew the quests, it matters whether a
 * test signs in before or after it moves the clock.
 */
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Rules;
using Ruzizezare.Server.Friends;
using Ruzizezare.Server.Tests.Friends;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests.Progress;

/// <summary>
/// The table below has rewards for winning and for bearing off, but none for playing; its reward
/// index 0 is the one that new players are paid by.
/// </summary>
public class DailyQuestTests
{
    /// <summary>One quest of each kind that a game moves on, all open at once.</summary>
    private static readonly DailyQuestConfig table = new()
    {
        version = 7,
        maxQuests = 5,
        quests = new()
        {
            ["win"] = new() { questType = QuestType.WinMatch, difficulty = QuestDifficulty.challenge, goal = 1 },
            ["off"] = new() { questType = QuestType.BearoffToken, difficulty = QuestDifficulty.Easy, goal = 1 },
            ["play"] = new() { questType = QuestType.PlayMatch, difficulty = QuestDifficulty.Medium, goal = 3 },
        },
        questRewardsByDifficultyByQuestTypeByArenaIndex = new()
        {
            [0] = new()
            {
                [(int)QuestType.WinMatch] = new() { [(int)QuestDifficulty.challenge] = new() { currencyType = GameCurrencyType.Gem, currencyCount = 7 } },
                [(int)QuestType.BearoffToken] = new() { [(int)QuestDifficulty.Easy] = new() { currencyType = GameCurrencyType.Gold, currencyCount = 300 } },
            },
        },
    };

    [Fact]
    public async Task AGameMovesQuestsOnAndEachIsPaidOnce()
    {
        var clock = new Calendar();
        // With one checker on each side and the dice fixed at 6 and 1, the first roll ends the
        // game.
        await using var server = await World.StartAsync(Quick.Settings with { DiceScript = [6, 1], Clock = clock, Tables = [table] });
        using var winner = await Player.EnterAsync(server, "winner");
        using var loser = await Player.EnterAsync(server, "loser");
        Assert.Equal(("off", 0), Describe(winner.User, "off"));
        await Quick.StartAsync(winner, loser, Quick.OnBoard([23], [23]));
        await winner.SendAsync(new DiceRollMessage { PayloadURI = GamePayloadURI.DiceRoll, Payload = new DiceRoll() });
        await winner.ExpectAsync<GameEndMessage>();
        await loser.ExpectAsync<GameEndMessage>();

        var before = await winner.SignInAsync();
        // The winner has borne off one checker, played one game and won it. "play" has a goal of 3
        // and is therefore not finished.
        Assert.Equal([("off", 1), ("play", 1), ("win", 1)], Describe(before));
        Assert.Equal([("off", 0), ("play", 1), ("win", 0)], Describe(await loser.SignInAsync()));
        // Of the four ids only the first can be paid: the second repeats it, "play" is not
        // finished, and "none" does not exist. The bad ones do not spoil the good one.
        Assert.Equal(["off"], (await ClaimAsync(winner, "off", "off", "play", "none")).claimedQuests!);
        // Where no id in the request can be paid the answer carries an error, here for a quest
        // already paid and next for one that was not reached.
        Assert.NotEqual(0, (await ClaimAsync(winner, "off")).errorCode);
        Assert.NotEqual(0, (await ClaimAsync(loser, "win")).errorCode);
        // Gold has grown by 300 once, for "off". The gems are the same, as the finished "win" has
        // not been claimed yet.
        Assert.Equal((before.coins + 300, before.gems), ((await winner.SignInAsync()).coins, winner.User.gems));

        // A reward that was earned outlives the day; everything else begins anew.
        clock.Days++;
        // The client asks for this when its countdown has run out; here nothing but the date has
        // changed before it.
        await winner.SendAsync(new WireMessage { PayloadURI = UserPayloadURI.UpdateExpiredQuest }, RouterHeader.User);
        var next = (await winner.ExpectAsync<DailyQuestUpdateExpiredQuestAck>()).Payload!;
        Assert.Equal([("off", 0L), ("play", 0), ("win", 1)], next.Select(static quest => (quest.questID!, quest.currentProgress)).Order());
        // A finished quest has no time left to show and waits for its claim, while the open ones
        // must have some.
        Assert.All(next, static quest => Assert.Equal(quest.questState == QuestState.Completed, quest.expiryTimeLeft == 0));
        await ClaimAsync(winner, "win");
        // The 7 gems for yesterday's win arrive today, and the gold is still the 300 of the day
        // before.
        Assert.Equal((before.coins + 300, before.gems + 7), ((await winner.SignInAsync()).coins, winner.User.gems));
        Assert.Equal((0, 0), server.Accounts.Change(static books => books.GetBalance()));
    }

    [Fact]
    public async Task ANewPictureCountsAndOnlyMembersAreSentToTheClub()
    {
        var clock = new Calendar();
        // This hides the class's table, so that only these two quests can be given.
        var table = new DailyQuestConfig
        {
            version = 7,
            maxQuests = 5,
            quests = new() { ["face"] = new() { questType = QuestType.ChangeAvatar, goal = 1 }, ["club"] = new() { questType = QuestType.VipGame, goal = 1 } },
        };
        await using var server = await World.StartAsync(Quick.Settings with { Clock = clock, Tables = [table] });
        using var player = await Player.EnterAsync(server, "device");
        // There is room for five quests and the table has two, yet the one for the club is held
        // back from a player who is no member.
        Assert.Equal([("face", 0)], Describe(player.User));
        await player.SendAsync(new AvatarChangeMessage { PayloadURI = UserPayloadURI.AvatarChange, Payload = new() { avatarID = "faces/marco" } }, RouterHeader.User);
        Assert.Equal([("face", 1)], Describe(await player.SignInAsync()));
        server.Accounts.Change(static books => Quick.MakeMember("device", books));
        // The quests of the first day were chosen before the player became a member, so the test
        // moves on to the next day's choice.
        clock.Days++;
        // "face" was finished but not claimed, so it stays beside the new "club".
        Assert.Equal([("club", 0), ("face", 1)], Describe(await player.SignInAsync()));
    }

    /// <summary>In a full house his countdown ends up to 20 seconds after the day.</summary>
    [Fact]
    public async Task WhatIsDoneBeforeThePlayerHearsOfTheNextDayCountsForTheQuestsThatHeHas()
    {
        var clock = new Calendar();
        var table = new DailyQuestConfig { version = 7, maxQuests = 5, quests = new() { ["face"] = new() { questType = QuestType.ChangeAvatar, goal = 2 } } };
        await using var server = await World.StartAsync(Quick.Settings with { Clock = clock, Tables = [table] });
        using var player = await Player.EnterAsync(server, "device");
        // The goal is 2, and the two pictures are sent on different dates without a sign-in
        // between them. Both must move the same quest on: the first date brings it to 1 and the
        // second to 2.
        foreach (var picture in new[] { "faces/marco", "faces/otto" })
        {
            await player.SendAsync(new AvatarChangeMessage { PayloadURI = UserPayloadURI.AvatarChange, Payload = new() { avatarID = picture } }, RouterHeader.User);
            clock.Days++;
        }
        // By now it is the third date, and the quest of the first can still be claimed. A sign-in
        // before this line would change what is tested.
        Assert.Equal(["face"], (await ClaimAsync(player, "face")).claimedQuests!);
    }

    /// <summary>His client counts each request that it sends. If this one did not count, he would learn that he is blocked.</summary>
    [Fact]
    public async Task ARequestToSomebodyWhoHasBlockedThePlayerCountsToo()
    {
        var table = new DailyQuestConfig { version = 7, maxQuests = 5, quests = new() { ["ask"] = new() { questType = QuestType.SendBuddyRequest, goal = 1 } } };
        await using var server = await World.StartAsync(Quick.Settings with { Tables = [table] });
        using var ann = await Player.EnterAsync(server, "ann");
        using var ben = await Player.EnterAsync(server, "ben");
        await ann.TellAsync(UserPayloadURI.BlockUser, new BlockUserReqMessage { Payload = new() { gameCode = ben.User.gameCode } });
        // The block has to stand before ben asks, or his request would be an ordinary one.
        await ann.ExpectAsync<BlockUserAckMessage>();
        await ben.TellAsync(UserPayloadURI.AddBuddy, new AddBuddyMessage { Payload = new() { gameCode = ann.User.gameCode, firstRequest = true } });
        Assert.Equal([("ask", 1)], Describe(await ben.SignInAsync()));
        // The quest moves on, but the request itself is not kept: ann is not asked by anybody.
        Assert.Empty(server.Accounts.Change(static books => books.Read<Relations>(books.FindByDevice("ann")!.Id).AskedBy));
    }

    [Fact]
    public async Task NobodyIsToAskForABuddyWhoHasNoRoomForOne()
    {
        var clock = new Calendar();
        var table = new DailyQuestConfig { version = 7, maxQuests = 5, quests = new() { ["ask"] = new() { questType = QuestType.SendBuddyRequest, goal = 1 } } };
        await using var server = await World.StartAsync(Quick.Settings with { Clock = clock, Tables = [table] });
        using var player = await Player.EnterAsync(server, "device");
        Assert.Equal([("ask", 0)], Describe(player.User));
        // Real accounts are created for the buddies, as the relations hold ids. Their number is
        // exactly the usual limit, so there is no room for one more.
        server.Accounts.Change(static books => books.Change<Relations>(books.FindByDevice("device")!.Id, relations =>
            relations.Buddies.AddRange(Enumerable.Range(0, BuddyLimits.Usual).Select(i => books.Create($"buddy {i}").Id))));
        clock.Days++;
        // The only quest in the table cannot be done, so the list is empty; the player is not
        // given it just to have something.
        Assert.Empty((await player.SignInAsync()).questsData!);
    }

    /// <summary>The quests that the game comes with: a few now, the rest later in the day, and all of them can be done.</summary>
    [Fact]
    public async Task EveryPlayerHasSomethingToDo()
    {
        var clock = new Calendar();
        await using var server = await World.StartAsync(Quick.Settings with { Clock = clock });
        for (var i = 0; i < 20; i++)
        {
            using var player = await Player.EnterAsync(server, $"device {i}");
            var quests = player.User.questsData!;
            // Five quests are handed out at once, but only three can be moved on from the start;
            // the other two are shown and open later.
            Assert.Equal((5, 3), (quests.Count, quests.Count(static quest => quest.questState == QuestState.Active)));
            Assert.Equal(5, quests.Select(static quest => quest.questType).Distinct().Count());
            var shipped = await GetShippedTableAsync(player);
            // The reward is looked up in the table that the server sends to clients, so this also
            // fails if a quest there has no reward at all or an empty one.
            Assert.All(quests, quest => Assert.True(shipped.GetRewardForQuest(shipped.GetQuestByID(quest.questID)!)!.HasSomething()));
        }
        // The clock starts at noon, so this is 18:00 of the same day, and the quests are still
        // those of the first visit.
        clock.Hours += 6;
        // The same device name leads back to the account that was made in the loop, after its
        // first connection was closed.
        using var back = await Player.EnterAsync(server, "device 1");
        Assert.All(back.User.questsData!, static quest => Assert.Equal(QuestState.Active, quest.questState));
    }

    [Fact]
    public async Task WhoeverBeginsInTheEveningCanStillPlayTheLastQuests()
    {
        var clock = new Calendar { Hours = 8 }; // 20:00
        await using var server = await World.StartAsync(Quick.Settings with { Clock = clock });
        using var player = await Player.EnterAsync(server, "device");
        // Six hours from here would be after midnight, so the two later quests have to open sooner
        // than that.
        Assert.Equal(3, player.User.questsData!.Count(static quest => quest.questState == QuestState.Active));
        (clock.Hours, clock.Minutes) = (10, 1);
        // Ten hours after noon and one minute make 22:01, which is 7140 seconds before midnight:
        // more than the hour asked for here.
        Assert.All((await player.SignInAsync()).questsData!, static quest => Assert.Equal((QuestState.Active, true), (quest.questState, quest.expiryTimeLeft > 3600)));
    }

    private static async Task<DailyQuestConfig> GetShippedTableAsync(Player player)
    {
        await player.SendAsync(new GetConfigMessage { PayloadURI = ConfigURI.GetConfig, Payload = new() { type = ConfigMap.Of<DailyQuestConfig>().Type } }, RouterHeader.User);
        return (await player.ExpectAsync<ConfigMessage<DailyQuestConfig>>()).Payload!;
    }

    /// <summary>
    /// The ids go out as they are given, repeated and unknown ones too. A refusal comes back as an
    /// error code in the answer, so the caller must check it.
    /// </summary>
    private static async Task<ClaimQuestAck> ClaimAsync(Player player, params List<string> quests)
    {
        await player.SendAsync(new ClaimQuestReward { PayloadURI = UserPayloadURI.ClaimQuestReward, Payload = quests }, RouterHeader.User);
        return (await player.ExpectAsync<ClaimQuestAckMessage>()).Payload!;
    }

    /// <summary>
    /// Sorting by id makes the comparison independent of the order in which the server lists the
    /// quests.
    /// </summary>
    private static IEnumerable<(string, long)> Describe(UserPayload user) => user.questsData!.Select(static quest => (quest.questID!, quest.currentProgress)).Order();

    /// <summary>
    /// Throws when the player does not have the quest, so a missing one is not taken for one
    /// without progress.
    /// </summary>
    private static (string, long) Describe(UserPayload user, string id) => Describe(user).First(quest => quest.Item1 == id);
}
