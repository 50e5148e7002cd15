/*
 * Plays two games against one bot of the city, a win and then a loss, and checks what the server
 * keeps of them. Wish sets up a board on which the player's first roll wins. The second game
 * relies on the result of the first, so their order matters.
 */
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Modes;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests.Modes.ZidaVuva;

public class CityGameTests
{
    /// <summary>
    /// The player has one checker left on 23, while the bot's fifteen all stand on 8 and none is
    /// off. Winning from there is a gammon.
    /// </summary>
    private const int HomePoint = 23, FarPoint = 8;

    [Fact]
    public async Task TheCityRemembersHowEachOfItsPlayersWasBeaten()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var player = await Player.EnterAsync(server, "device");
        // Arena 1 has no bot 7 to offer, so the join is refused before any game begins.
        Assert.Equal(JoinError.NotOffered, (await player.JoinAsync(Wish(bot: 7))).errorCode);

        // The client says what it costs and is not believed.
        var joined = await player.JoinAsync(Wish(bot: 4));
        Assert.Equal((1000, true), (joined.roomCost, joined.isDoublingDisabled));
        var met = (await player.ExpectAsync<PlayerInfoMessage>()).Payload!;
        Assert.Equal(("Clockmaker", "modes/bots/clockmaker", "AN1_B4"), (met.name, met.avatarID, met.gameCode));
        var start = (await player.ExpectAsync<GameStartMessage>()).Payload!;
        // Index 0 is the player. If the bot begins, he has to wait for his turn before he rolls.
        if (start.activeIndex != 0)
            await player.ExpectAsync<TurnSwitchMessage>();
        Assert.Equal((1, 4, "AN1_B4"), (await player.CheckAsync()).zidaVuvaGameConfig is { } place ? (place.ArenaID, place.BotID, place.BotKey) : default);
        await player.SendAsync(new DiceRollMessage { PayloadURI = GamePayloadURI.DiceRoll, Payload = new DiceRoll() });
        var won = (await player.ExpectAsync<GameEndMessage>()).Payload!.zidaVuvaBotData!;
        Assert.Equal(("AN1_B4", ZidaVuvaMatchConditionEnum.PlayerWonGammon, ZidaVuvaMatchConditionEnum.PlayerWonGammon), (won.Key, won.PreviousResult, won.HighestWin));

        // What has been won once is not lost again.
        await player.JoinAsync(Wish(bot: 4));
        await player.ExpectAsync<GameStartMessage>();
        await player.SendAsync(new GameQuitMessage { PayloadURI = GamePayloadURI.QuitGame, Payload = new() });
        var left = (await player.ExpectAsync<GameQuitMessage>()).Payload!.gameEnd!;
        // How high a loss by quitting counts is left open; it only has to be one of the bot's
        // wins.
        Assert.InRange(left.zidaVuvaBotData!.PreviousResult, ZidaVuvaMatchConditionEnum.BotWonNormal, ZidaVuvaMatchConditionEnum.BotWonRuzizezare);
        Assert.Equal(ZidaVuvaMatchConditionEnum.PlayerWonGammon, left.zidaVuvaBotData.HighestWin);

        await player.SignInAsync();
        Assert.Equal(ZidaVuvaMatchConditionEnum.PlayerWonGammon, player.User.zidaVuvaData!.ArenaData![1].Bots![4].HighestWin);
        // Neither game with the bot counts in the player's general statistics.
        Assert.Equal(0, player.User.gameStat!.gamesPlayed);
    }

    private static RoomJoin Wish(int bot)
    {
        var wish = Quick.OnBoard([HomePoint], [.. Enumerable.Repeat(FarPoint, 15)]);
        (wish.gameMode, wish.roomCost, wish.zidaVuvaGameConfig) = (GameMode.ZidaVuva, 1, new() { ArenaID = 1, BotID = bot, BotLevel = 1 });
        return wish;
    }
}
