/*
 * Plays the end of a game against a bot to see that it offers to double when its chances are good,
 * and that it goes on by the answer. The dice are scripted and the board is set up, so the bot
 * faces the same decision in both cases.
 */
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Server.Tests;

public class BotTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task ABotDoublesWhenItPaysAndGoesOnByTheAnswer(bool isAccepted)
    {
        await using var server = await GameServer.StartAsync(Quick.Settings with { DiceScript = [6, 1], HasBots = true });
        using var player = await Player.EnterAsync(server, "device");
        var wish = Quick.OnBoard([16], [4, 1]);
        (wish.gameMode, wish.roomCost) = (GameMode.Public, 100);
        await player.JoinAsync(wish);
        await player.ExpectAsync<GameStartMessage>();
        await player.SendAsync(new DiceRollMessage { PayloadURI = GamePayloadURI.DiceRoll, Payload = new DiceRoll() });
        await player.SendAsync(new TokenMoveMessage { PayloadURI = GamePayloadURI.TokenMove, Payload = new TokenMove { start = 16, nums = [6] } });
        // Ends the player's turn, and the bot has to offer before it rolls.
        await player.SendAsync(GamePayloadURI.AllMovesDone);
        // One roll is left to the bot, and a little more than half of them win.
        Assert.True((await player.ExpectAsync<DoubleOfferedMessage>()).Payload!.offered);

        await player.SendAsync(new DoubleOfferedMessage { PayloadURI = GamePayloadURI.DoubleOffered, Payload = new DoubleOffered { accepted = isAccepted } });
        // Once the double is accepted, the bot has to roll, with the stake doubled; a refusal ends
        // the game instead.
        if (isAccepted)
        {
            await player.ExpectAsync<DiceRollMessage>();
            Assert.Equal(2, (await player.CheckAsync()).curDoubleValue);
        }
        else
            Assert.Equal(2, (await player.ExpectAsync<GameEndMessage>()).Payload!.ranks![0]);
    }
}
