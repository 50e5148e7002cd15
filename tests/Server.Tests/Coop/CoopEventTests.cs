/*
 * Plays the co-op event through the messages that players send and receive: friends invite each
 * other, accept or decline, spin a wheel for ammo, and collect gold for the stages of the tower
 * they share. Most tests first pair two players with PairAsync, which yields the tower's id for
 * later spins and claims. Change writes straight into a player's stored record where playing up to
 * that state would take too long. The clock field is handed to the server through Settings, so
 * moving it moves the event towards its end or beyond.
 */
using Ruzizezare.Protocol.Coop;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Coop;
using Ruzizezare.Server.Friends;
using Ruzizezare.Server.Users;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests.Coop;

public class CoopEventTests
{
    /// <summary>
    /// FreeAmmo is what one free claim brings. Points is the sum at which a tower is finished: all
    /// five stages are then paid and a further spin is refused.
    /// </summary>
    private const int FreeAmmo = 5, Points = 950;

    /// <summary>
    /// xUnit creates a new instance of the class for each test case, so days added in one test do
    /// not carry over to another.
    /// </summary>
    private readonly Calendar clock = new();

    /// <summary>
    /// Builds a new settings object at each use, but always around the same clock. The table opens
    /// the event at level 1, so that players who have just entered can take part.
    /// </summary>
    private ServerSettings Settings => Quick.Settings with
    {
        Clock = clock,
        Tables = [new UnlockLevelConfig { version = 9, UnlockLevels = new() { [(int)FeatureType.CO_OP_EVENT] = 1 } }],
    };

    [Fact]
    public async Task PartnersComeTogetherOnceAndOnlyWhereBothWantAndMay()
    {
        await using var server = await World.StartAsync(Settings);
        using var first = await Player.EnterAsync(server, "first");
        using var second = await Player.EnterAsync(server, "second");
        using var stranger = await Player.EnterAsync(server, "stranger");
        Befriend(server, first, second);

        // Who hears late of his success clicks again, and has it still.
        for (var i = 0; i < 2; i++)
        {
            // Three codes stand for three outcomes: second is a friend and succeeds, the stranger
            // has an account but no friendship and gets Other, and "nobody" belongs to no account
            // and gets IsGone. One bad code does not spoil the rest.
            await SendAsync(first, UserPayloadURI.CoOpEventInvite, new CoOpEventInviteReqPayload { Payload = new() { InviteeGameCodes = [second.User.gameCode!, stranger.User.gameCode!, "nobody"] } });
            var sent = (await first.ExpectAsync<CoOpEventInviteAckMessage>()).Payload!;
            Assert.Equal(second.User.gameCode, Assert.Single(sent.SuccessfullInviteeInfoList!).GameCode);
            Assert.Equal((CoOpInviteError.Other, CoOpInviteError.IsGone), (sent.ErrorInviteeInfoMap![stranger.User.gameCode!].Error, sent.ErrorInviteeInfoMap["nobody"].Error));
        }
        Assert.Equal(first.User.gameCode, (await second.ExpectAsync<CoOpInviteReceiveAckMessage>()).Payload!.NewInviter!.GameCode);
        // Although first has invited twice, second has him only once on his list.
        Assert.Equal(first.User.gameCode, Assert.Single((await AskAsync(second)).CoOpEventInviterInfo!).GameCode);

        // Nobody has invited the stranger, so his acceptance must fail and must not use up the
        // invitation meant for second.
        Assert.NotEqual(0, (await AcceptAsync(stranger, first)).Error);
        // The same message type goes both ways: second gets it as the answer to his reaction,
        // first gets it unasked.
        var (own, theirs) = ((await AcceptAsync(second, first)).NewObjectiveClientInfo!, (await first.ExpectAsync<CoOpInviteAcceptAckMessage>()).Payload!.NewObjectiveClientInfo!);
        // Each is shown the other's code, while the tower's id is the same for both.
        Assert.Equal((first.User.gameCode, second.User.gameCode, own.ObjectiveId, 1), (own.CoOpEventPlayerInfo!.gameCode, theirs.CoOpEventPlayerInfo!.gameCode, theirs.ObjectiveId, own.ObjectiveSortOrder));
        // Accepting again is no error and leads to the same tower, so a player whose answer got
        // lost can simply repeat himself.
        Assert.Equal((0, own.ObjectiveId), await AcceptAsync(second, first) is var again ? (again.Error, again.NewObjectiveClientInfo?.ObjectiveId) : default);
        // The invitation has turned into the tower: one objective, and no open invitee beside it.
        Assert.Equal((1, 0), await AskAsync(first) is var data ? (data.ObjectiveInfo!.Count, data.CoOpEventInviteeInfo!.Count) : default);
    }

    [Fact]
    public async Task TwoWhoAskEachOtherInTheSameMomentBuildTogether()
    {
        await using var server = await World.StartAsync(Settings);
        using var first = await Player.EnterAsync(server, "first");
        using var second = await Player.EnterAsync(server, "second");
        Befriend(server, first, second);
        foreach (var (player, friend) in new[] { (first, second), (second, first) })
        {
            // In the second pass the invitation meets an open one in the other direction. It is
            // still reported as a success.
            await SendAsync(player, UserPayloadURI.CoOpEventInvite, new CoOpEventInviteReqPayload { Payload = new() { InviteeGameCodes = [friend.User.gameCode!] } });
            Assert.Equal(friend.User.gameCode, Assert.Single((await player.ExpectAsync<CoOpEventInviteAckMessage>()).Payload!.SuccessfullInviteeInfoList!).GameCode);
        }
        foreach (var (player, friend) in new[] { (first, second), (second, first) })
        {
            // Neither has sent a reaction; the crossing invitations alone bring the acceptance to
            // both.
            Assert.Equal(friend.User.gameCode, (await player.ExpectAsync<CoOpInviteAcceptAckMessage>()).Payload!.NewObjectiveClientInfo!.CoOpEventPlayerInfo!.gameCode);
            // One tower rather than two, and no invitation left over in either direction.
            Assert.Equal((1, 0, 0), await AskAsync(player) is var data ? (data.ObjectiveInfo!.Count, data.CoOpEventInviteeInfo!.Count, data.CoOpEventInviterInfo!.Count) : default);
        }
    }

    [Fact]
    public async Task WhoHasAskedHearsThatTheOtherDeclines()
    {
        await using var server = await World.StartAsync(Settings);
        using var first = await Player.EnterAsync(server, "first");
        using var second = await Player.EnterAsync(server, "second");
        Befriend(server, first, second);
        await SendAsync(first, UserPayloadURI.CoOpEventInvite, new CoOpEventInviteReqPayload { Payload = new() { InviteeGameCodes = [second.User.gameCode!] } });
        await second.ExpectAsync<CoOpInviteReceiveAckMessage>();
        await SendAsync(second, UserPayloadURI.CoOpInviteReaction, new CoOpInviteReactionPayload { Payload = new() { InviterId = first.User.gameCode, Reaction = CoOpEventInviteReaction.Rejected } });
        Assert.Equal(first.User.gameCode, (await second.ExpectAsync<CoOpInviteRejectAckMessage>()).Payload!.InviterGameCode);
        // In the copy that goes to the inviter, InviterGameCode holds the code of the one who
        // declined; in the copy for second it holds the inviter's. Whoever reads the field must
        // know which side he is on.
        Assert.Equal((second.User.gameCode, 0), (await first.ExpectAsync<CoOpInviteRejectAckMessage>()).Payload! is var news ? (news.InviterGameCode, news.Error) : default);
        Assert.Empty((await AskAsync(first)).CoOpEventInviteeInfo!);
    }

    [Fact]
    public async Task EachHasTheRewardsOfEveryStageOnceWhoeverHasBuiltIt()
    {
        await using var server = await World.StartAsync(Settings);
        using var first = await Player.EnterAsync(server, "first");
        using var second = await Player.EnterAsync(server, "second");
        var tower = await PairAsync(server, first, second);
        await SendAsync(first, UserPayloadURI.CoOpEventClaimFreeAmmo, new WireMessage());
        Assert.Equal((FreeAmmo, 0), (await first.ExpectAsync<CoOpEventFreeAmmoClaimMessage>()).Payload is { } free ? (free.FreeAmmoDelta, free.Error) : default);
        await SendAsync(first, UserPayloadURI.CoOpEventClaimFreeAmmo, new WireMessage());
        Assert.NotEqual(0, (await first.ExpectAsync<CoOpEventFreeAmmoClaimMessage>()).Payload!.Error);

        // Five ammo would cover a spin at 3, so it is the multiplier itself that is refused. The
        // next spin has a permitted multiplier, but second has claimed no ammo.
        Assert.NotEqual(0, (await SpinAsync(first, tower, multiplier: 3)).Error);
        Assert.NotEqual(0, (await SpinAsync(second, tower, multiplier: 1)).Error);
        // Enough for 500 spins at 2 ammo each, so the loop cannot run dry before the tower is
        // finished.
        Change(server, "first", static record => record.Ammo = 1000);
        // Signing in again is how these tests read the present coins; the balance before the spins
        // is the base for the sums below.
        var (gold, sum) = ((await first.SignInAsync()).coins, 0);
        var stages = new Dictionary<int, List<GameRewardsInfo>>();
        while (sum < Points)
        {
            var spin = await SpinAsync(first, tower, multiplier: 2);
            Assert.Equal((0, -2), (spin.Error, spin.AmmoDelta));
            // The partner is told of each spin with the same number of points, though he has done
            // nothing himself.
            Assert.Equal(spin.ProgressPointsDelta, (await second.ExpectAsync<CoOpObjectiveProgressUpdateMessage>()).Payload!.ProgressPointsDelta);
            sum += spin.ProgressPointsDelta;
            foreach (var (stage, rewards) in spin.StageWiseRewardClaims!)
                stages.Add(stage, rewards);
        }
        // The sum must be exactly 950: the last spin may not report points beyond the top, or the
        // loop would end with more.
        Assert.Equal((Points, 5), (sum, stages.Count));
        Assert.NotEqual(0, (await SpinAsync(first, tower, multiplier: 1)).Error);
        var all = RewardLists.GetTotalGold(stages.SelectMany(static stage => stage.Value));
        // The spinner's gold is credited with the spins themselves; he sends no claim.
        Assert.Equal(gold + all, (await first.SignInAsync()).coins);

        gold = (await second.SignInAsync()).coins;
        // None of second's spins has succeeded, yet he gets the same total as first. He has to
        // claim it, and the second claim brings nothing.
        Assert.Equal(all, RewardLists.GetTotalGold((await ClaimAsync(second, tower)).StageRewardClaims!));
        Assert.Empty((await ClaimAsync(second, tower)).StageRewardClaims!);
        Assert.Equal(gold + all, (await second.SignInAsync()).coins);
    }

    [Fact]
    public async Task AllTowersTogetherPayOnceMore()
    {
        await using var server = await World.StartAsync(Settings);
        using var player = await Player.EnterAsync(server, "player");
        for (var friend = 1; friend <= 4; friend++)
        {
            using var partner = await Player.EnterAsync(server, $"friend {friend}");
            var tower = await PairAsync(server, player, partner);
            // One point short of the top and with a single ammo, so one spin finishes the tower
            // whatever the wheel shows.
            Change(server, "player", record => (record.Ammo, record.Find(tower)!.Own) = (1, Points - 1));
            // Only the spin that completes the fourth tower carries the event reward; the three
            // before it must not.
            Assert.Equal(friend == 4, (await SpinAsync(player, tower, multiplier: 1)).EventRewardClaims is { Count: > 0 });
            // A claim after the spin must not hand out the event reward again, not even for the
            // fourth tower.
            Assert.Empty((await ClaimAsync(player, tower)).EventRewardClaims!);
        }
        Assert.True((await AskAsync(player)).IsRewardClaimed);
    }

    [Fact]
    public async Task WhatIsReachedAtTheEndOfTheEventComesByItselfOnce()
    {
        await using var server = await World.StartAsync(Settings);
        using var first = await Player.EnterAsync(server, "first");
        using var second = await Player.EnterAsync(server, "second");
        var tower = await PairAsync(server, first, second);
        // Each player has his own record of the shared tower, so both have to be changed.
        foreach (var device in new[] { "first", "second" })
            Change(server, device, record => record.Find(tower)!.Own = 100);
        var gold = (await first.SignInAsync()).coins;
        // Moves on in small steps until the server itself reports no time left, so the test need
        // not know when the event ends.
        while ((await AskAsync(first)).featureEventTimeData!.timeLeftToNextEndInSeconds > 0)
            clock.Hours += 6;

        // One was there, and the other comes back later.
        Assert.Equal(500, RewardLists.GetTotalGold((await first.ExpectAsync<CoOpEventClaimObjectRewardResponseMessage>()).Payload!.StageRewardClaims!));
        // The 500 gold is already in the balance, and since first was there to receive the
        // message, nothing is kept pending for him.
        Assert.Equal((gold + 500, 0), await first.SignInAsync() is var told ? (told.coins, told.CoOpEventPendingRewards!.Count) : default);
        clock.Days += 2;
        // Second's coins are compared with first's old balance, which relies on both having
        // started with the same gold. Signing in twice stands for an answer that got lost: the
        // gold is added once, but the news is told again.
        for (var lost = 0; lost < 2; lost++)
            Assert.Equal((gold + 500, 1), await second.SignInAsync() is var late ? (late.coins, late.CoOpEventPendingRewards!.Count) : default);
        // Asking for the lobby is what settles the news: after it, the next sign-in has nothing
        // pending.
        await second.SendAsync(UserPayloadURI.LobbyInfoGetReq, RouterHeader.User);
        Assert.Empty((await second.SignInAsync()).CoOpEventPendingRewards!);
        Assert.Empty((await AskAsync(second)).ObjectiveInfo!);
    }

    /// <summary>In a full house the countdowns end one after the other, up to 20 seconds after the event.</summary>
    [Fact]
    public async Task TheWheelTurnsUntilTheLastCountdownIsOver()
    {
        // The start is 11:59:50. Waiting 28 seconds leads to 12:00:18 and another 4 to 12:00:22,
        // which lie on either side of the 20 seconds if the event ends at noon.
        await using var server = await World.StartAsync(Settings with { Clock = new Later { Days = 4, Hours = new(11, 59, 50) } });
        using var first = await Player.EnterAsync(server, "first");
        using var second = await Player.EnterAsync(server, "second");
        var tower = await PairAsync(server, first, second);
        first.Wait(TimeSpan.FromSeconds(28));
        await SendAsync(first, UserPayloadURI.CoOpEventClaimFreeAmmo, new WireMessage());
        Assert.Equal(0, (await first.ExpectAsync<CoOpEventFreeAmmoClaimMessage>()).Payload!.Error);
        Assert.Equal(0, (await SpinAsync(first, tower, multiplier: 1)).Error);
        first.Wait(TimeSpan.FromSeconds(4));
        // Five free ammo less one spin leaves four, so this refusal comes from the time and not
        // from a lack of ammo.
        Assert.NotEqual(0, (await SpinAsync(first, tower, multiplier: 1)).Error);
    }

    /// <summary>A companion sleeps while the player is away. Friends who are players build as much as they like.</summary>
    [Theory]
    [InlineData(true, 2, 6000)] // the event rests
    [InlineData(true, 8, 6000)] // the next one runs
    [InlineData(false, 2, 500)]
    public async Task ACompanionMakesUpForWhatHeHasMissedBeforeThePrizesAreReckoned(bool isCompanion, int daysAway, int gold)
    {
        // The same 600 points bring 6000 gold beside a companion and 500 beside a player, because
        // only the companion's missed building is added before the prizes are reckoned. It makes
        // no difference whether he is caught up in the pause or during the next event.
        await using var server = await World.StartAsync(Settings);
        using var player = await Player.EnterAsync(server, "player");
        // The partner is opened directly in the books and never connects, so nothing he does
        // himself can add to the tower.
        var partner = server.Accounts.Change(books => Newcomers.Open(books, new Profile { IsCompanion = isCompanion, Name = "Ben" }).Id);
        Change(server, "player", record => record.Towers.Add(new() { Id = "tower", Partner = partner, Place = 1, Own = 600 }));
        var before = (await player.SignInAsync()).coins;
        clock.Days += daysAway;
        // The second sign-in must find the same balance, or the catching up would pay twice.
        for (var times = 0; times < 2; times++)
            Assert.Equal(before + gold, (await player.SignInAsync()).coins);
    }

    [Fact]
    public async Task WhoeverBearsMarkedCheckersOffHasTheirAmmo()
    {
        // With bots allowed, the player needs no second person at the table. The scripted dice
        // make the outcome certain: his one roll leads straight to the end of the game.
        await using var server = await World.StartAsync(Settings with { HasBots = true, DiceScript = [6, 1] });
        using var player = await Player.EnterAsync(server, "player");
        var wish = Quick.OnBoard([23], [5, 5, 5]);
        (wish.gameMode, wish.roomCost) = (GameMode.Public, 100);
        await player.JoinAsync(wish);
        await player.ExpectAsync<GameStartMessage>();
        await player.SendAsync(new DiceRollMessage { PayloadURI = GamePayloadURI.DiceRoll, Payload = new DiceRoll() });
        var won = (await player.ExpectAsync<GameEndMessage>()).Payload!.CoOpEventAmmoCount;
        // The ammo announced at the end of the game must also have reached the event's own
        // account, hence the second look through AskAsync.
        Assert.Equal((1, 1), (won, (await AskAsync(player)).Ammo));
    }

    /// <summary>
    /// Enters the friendship on both sides in one change, without any request between the players.
    /// Both must have entered before, since their accounts are looked up by game code.
    /// </summary>
    private static void Befriend(GameServer server, Player first, Player second) => server.Accounts.Change(books =>
        books.ChangeBoth(books.FindByGameCode(first.User.gameCode!)!.Id, books.FindByGameCode(second.User.gameCode!)!.Id, static (relations, other) => relations.Buddies.Add(other)));

    /// <summary>
    /// Changes a record inside the server's account change, past the rules that messages are
    /// subject to. The device is the name given to EnterAsync, and an unknown one has no account to
    /// change.
    /// </summary>
    private static void Change(GameServer server, string device, Action<CoopRecord> change) =>
        server.Accounts.Change(books => server.Get<CoopEvent>().Change(books.FindByDevice(device)!.Id, books, change));

    /// <returns>The id of what they build.</returns>
    private static async Task<string> PairAsync(GameServer server, Player first, Player second)
    {
        Befriend(server, first, second);
        await SendAsync(first, UserPayloadURI.CoOpEventInvite, new CoOpEventInviteReqPayload { Payload = new() { InviteeGameCodes = [second.User.gameCode!] } });
        // Waiting here makes sure that the invitation exists before it is accepted; an acceptance
        // without one is refused.
        await second.ExpectAsync<CoOpInviteReceiveAckMessage>();
        return (await AcceptAsync(second, first)).NewObjectiveClientInfo!.ObjectiveId!;
    }

    /// <summary>
    /// Gives back refusals as well, so callers that need the tower rely on NewObjectiveClientInfo
    /// and those that test a refusal look at Error.
    /// </summary>
    private static async Task<CoOpInviteAcceptAck> AcceptAsync(Player player, Player inviter)
    {
        await SendAsync(player, UserPayloadURI.CoOpInviteReaction,
            new CoOpInviteReactionPayload { Payload = new() { InviterId = inviter.User.gameCode, Reaction = CoOpEventInviteReaction.Accepted } });
        return (await player.ExpectAsync<CoOpInviteAcceptAckMessage>()).Payload!;
    }

    /// <summary>
    /// A refused spin is answered with the same message type and a nonzero Error, so this returns
    /// in both cases.
    /// </summary>
    private static async Task<CoopEventWheelSpinResponse> SpinAsync(Player player, string tower, int multiplier)
    {
        await SendAsync(player, UserPayloadURI.CoOpEvenWheelSpinReq, new CoOpEventWheelSpinReqMessage { Payload = new() { objectiveID = tower, Multiplier = multiplier } });
        return (await player.ExpectAsync<CoopEventWheelSpinResponseMessage>()).Payload!;
    }

    /// <summary>
    /// The server sends this same message type unasked at the end of the event, so after the end an
    /// answer read here could be that one.
    /// </summary>
    private static async Task<CoOpEventClaimObjectRewardResponse> ClaimAsync(Player player, string tower)
    {
        await SendAsync(player, UserPayloadURI.CoOpEventClaimObjectReward, new CoOpEventClaimObjectRewardMessage { Payload = new() { ObjectiveID = tower } });
        return (await player.ExpectAsync<CoOpEventClaimObjectRewardResponseMessage>()).Payload!;
    }

    /// <summary>
    /// Asks the server afresh, so the result shows what it holds now and not what earlier messages
    /// announced.
    /// </summary>
    private static async Task<CoOpEventData> AskAsync(Player player)
    {
        await SendAsync(player, UserPayloadURI.GetCoOpEventData, new EmptyRequest());
        return (await player.ExpectAsync<CoOpEventDataAckMessage>()).Payload!;
    }

    /// <summary>
    /// Writes the address into the message before sending it to the user side of the server. The
    /// message is altered, so callers pass a new one each time.
    /// </summary>
    private static Task SendAsync(Player player, string uri, WireMessage message)
    {
        message.PayloadURI = uri;
        return player.SendAsync(message, RouterHeader.User);
    }
}
