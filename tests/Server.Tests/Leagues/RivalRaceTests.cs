/*
 * Plays one player through the rival race over the wire, from his first look at the lobby to the
 * second event plan. The single test starts a server with scripted dice and a clock it can set,
 * and moves the time between requests so that races end without waiting. StartAsync, AskAsync and
 * ClaimAsync each send one request and return the payload of its answer, while WinAsync plays a
 * whole game and returns what it brought to the race. The steps build on each other: a finished
 * race has to be claimed before another begins, so they can't be reordered.
 */
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests.Leagues;

public class RivalRaceTests
{
    /// <summary>
    /// What one game won by WinAsync adds to the race score, so three of them bring 3 * 3 = 9.
    /// </summary>
    private const int Paws = 3;

    private readonly Calendar clock = new();

    [Fact]
    public async Task WhoeverLosesTriesAgainOnHisSideAndAWinIsTheLastRaceOfTheEvent()
    {
        // Unlock level 1 lets a player who has just entered race at once. The two plans pay
        // different sums, so 8000 can only come from plan "1".
        await using var server = await World.StartAsync(Quick.Settings with
        {
            DiceScript = [6, 1],
            HasBots = true,
            Clock = clock,
            Tables =
            [
                new UnlockLevelConfig { version = 9, UnlockLevels = new() { [(int)FeatureType.ZeduRovodi] = 1 } },
                new ZeduRovodiConfig { zeduRovodiEventPlanConfig = new() { ["1"] = Prize(8000), ["2"] = Prize(9000) } },
            ],
        });
        using var player = await Player.EnterAsync(server, "device");
        await player.SendAsync(UserPayloadURI.LobbyInfoGetReq, RouterHeader.User);
        var lobby = (await player.ExpectAsync<LobbyInfoGetMessage>()).Payload!;
        Assert.Equal((null, "1", true), (lobby.zeduRovodiData!.EventID, lobby.zeduRovodiData.EventConfigId, lobby.featureTimeDataByType![(int)FeatureEventType.ZeduRovodi].timeLeftToNextEndInSeconds > 0));
        Assert.NotEqual(0, (await ClaimAsync(player)).Error);

        var race = await StartAsync(player, CharacterType.Dog);
        Assert.Equal((CharacterType.Dog, 0, 1, false), (race.CharacterType, race.RaceScore, race.users!.Count, race.IsClaimed));
        Assert.NotEqual(0, (await ClaimAsync(player)).Error);
        // Hours are set, not added: the race begun at hour 0 is over at 4, and the one begun at 4
        // is over at 8.
        clock.Hours = 4;
        Assert.Equal(-1, (await AskAsync(player)).zeduRovodiData!.RaceEndTime);
        // The result comes first.
        Assert.Equal(-1, (await StartAsync(player, CharacterType.Cat)).RaceEndTime);
        Assert.Equivalent(new { HasWon = false, Error = 0 }, await ClaimAsync(player));

        // He asks for Cat and gets Dog, because a lost race keeps him on his side for the rest of
        // the event. The pattern "is var" always matches and just names the awaited result, so
        // default is not reached.
        Assert.Equal((CharacterType.Dog, true), await StartAsync(player, CharacterType.Cat) is var second ? (second.CharacterType, second.RaceEndTime > 0) : default);
        for (var game = 1; game <= 3; game++)
            Assert.Equal(Paws, (await WinAsync(player))!.RaceScoreDelta);
        Assert.Equal(3 * Paws, (await AskAsync(player)).zeduRovodiData!.RaceScore);
        clock.Hours = 8;
        // Read after the three games and before the claim, so that their stakes and winnings don't
        // blur the difference of 8000.
        var gold = (await player.SignInAsync()).coins;
        var won = await ClaimAsync(player);
        Assert.True(won.HasWon);
        // Claiming again repeats the same answer, and the purse checked below has grown by 8000,
        // not 16000.
        Assert.Equal(won.Rewards, (await ClaimAsync(player)).Rewards);
        Assert.Equal(8000, won.Rewards![0].gold);
        Assert.Equal(gold + 8000, (await player.SignInAsync()).coins);
        // After the won race is claimed no race is running, so a game brings no race data.
        Assert.Null(await WinAsync(player));
        Assert.Equal((true, 0d), await StartAsync(player, CharacterType.Cat) is var none ? (none.IsCompleted, none.RaceEndTime) : default);

        clock.Days = 3;
        Assert.Equal("2", (await AskAsync(player)).zeduRovodiData!.EventConfigId);
        Assert.Equal((CharacterType.Cat, false, 0), await StartAsync(player, CharacterType.Cat) is var next ? (next.CharacterType, next.IsCompleted, next.RaceScore) : default);
    }

    private static ZeduRovodiEventPlanConfig Prize(int gold) => new() { Rewards = [new() { type = GameRewardType.Gold, gold = gold }] };

    private static async Task<ZeduRovodiData> StartAsync(Player player, CharacterType team)
    {
        await player.SendAsync(new StartZeduRovodiRaceMessage { PayloadURI = UserPayloadURI.StartVuriRivalRaceReq, Payload = new() { characterType = team } }, RouterHeader.User);
        return (await player.ExpectAsync<StartZeduRovodiRaceRespMessage>()).Payload!.zeduRovodiData!;
    }

    private static async Task<ZeduRovodiDataResp> AskAsync(Player player)
    {
        await player.SendAsync(UserPayloadURI.VuriRivalRaceDataReq, RouterHeader.User);
        return (await player.ExpectAsync<ZeduRovodiDataRespMessage>()).Payload!;
    }

    private static async Task<ZeduRovodiClaimRewardResp> ClaimAsync(Player player)
    {
        await player.SendAsync(UserPayloadURI.VuriRivalRaceRewardReq, RouterHeader.User);
        return (await player.ExpectAsync<ZeduRovodiClaimRewardRespMessage>()).Payload!;
    }

    /// <summary>All of the opponent's checkers are still on the board.</summary>
    private static async Task<ZeduRovodiGameEndData?> WinAsync(Player player)
    {
        // His only checker stands on the last point, so either die of the scripted 6 and 1 bears
        // it off. The roll alone ends the game, and no move is sent.
        var wish = Quick.OnBoard([23], [5, 5, 5]);
        (wish.gameMode, wish.roomCost) = (GameMode.Public, 100);
        await player.JoinAsync(wish);
        await player.ExpectAsync<GameStartMessage>();
        await player.SendAsync(new DiceRollMessage { PayloadURI = GamePayloadURI.DiceRoll, Payload = new DiceRoll() });
        var result = (await player.ExpectAsync<GameEndMessage>()).Payload!;
        await player.SendAsync(new RematchMessage { PayloadURI = GamePayloadURI.Rematch, Payload = new Rematch { accepted = false } });
        return result.zeduRovodiGameEndData;
    }
}
