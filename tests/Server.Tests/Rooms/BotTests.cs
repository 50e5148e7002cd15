/*
 * Tests a bot's offer to double and what follows from each answer, from a lost connection and from
 * a player's small number of games; one more test bounds the age that a bot's card claims. The
 * games share one position, set up by LeaveOneRollToTheBotAsync, in which the player has finished
 * his turn and the bot is about to act. Each test starts by awaiting what the bot does next.
 */
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Rooms;
using Ruzizezare.Server.Users;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests.Rooms;

public class BotTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task ABotDoublesWhenItPaysAndGoesOnByTheAnswer(bool isAccepted)
    {
        await using var server = await StartAsync();
        using var player = await LeaveOneRollToTheBotAsync(server, gamesBefore: 3);
        Assert.True((await player.ExpectAsync<DoubleOfferedMessage>()).Payload!.offered);

        // Accepted, the game goes on with the bot's roll and the cube at 2. Refused, it ends at
        // once, with the player in seat 0 ranked second.
        await player.SendAsync(new DoubleOfferedMessage { PayloadURI = GamePayloadURI.DoubleOffered, Payload = new DoubleOffered { accepted = isAccepted } });
        if (isAccepted)
        {
            await player.ExpectAsync<DiceRollMessage>();
            Assert.Equal(2, (await player.CheckAsync()).curDoubleValue);
        }
        else
            Assert.Equal(2, (await player.ExpectAsync<GameEndMessage>()).Payload!.ranks![0]);
    }

    [Fact]
    public async Task WhoeverLosesTheLineOverABotsDoubleIsAskedAgain()
    {
        await using var server = await StartAsync();
        using var player = await LeaveOneRollToTheBotAsync(server, gamesBefore: 3);
        await player.ExpectAsync<DoubleOfferedMessage>();
        // The offer is still unanswered when the line is cut, and must still be open after the
        // player connects again.
        player.Dispose();
        player.Wait(TimeSpan.FromSeconds(1));
        await player.ConnectAsync();
        Assert.True((await player.CheckAsync()).isDoublingActive);
    }

    [Fact]
    public async Task NobodyIsAskedToDoubleInHisFirstGames()
    {
        await using var server = await StartAsync();
        // Two games are still too few, while the tests above get their offer with three: the limit
        // lies between them.
        using var player = await LeaveOneRollToTheBotAsync(server, gamesBefore: 2);
        // Accepts either message, so that an offer fails the test by its type.
        Assert.IsType<DiceRollMessage>(await player.ExpectAsync<WireMessage>(static message => message is DoubleOfferedMessage or DiceRollMessage));
    }

    /// <summary>A player of the last level has played at dear tables for a year. Whom he meets there had been a player since 1984.</summary>
    [Fact]
    public void NobodyHasPlayedForLongerThanThereWasAGame() =>
        Assert.InRange(BotCard.For(new PlayerInfo { xp = 1_500_000 }, 100_000, [], new Random(1)).playerStats!.ageInSeconds / 86_400, 365, 3 * 365);

    private static Task<GameServer> StartAsync() => World.StartAsync(Quick.Settings with { DiceScript = [6, 1], HasBots = true });

    /// <summary>Three rolls of four win for him, however he misjudges them.</summary>
    private static async Task<Player> LeaveOneRollToTheBotAsync(GameServer server, int gamesBefore)
    {
        var player = await Player.EnterAsync(server, "device");
        // Must be set before the player joins, as the bot acts right after his first turn.
        server.Get<AccountStore>().Change(books => books.Change<Profile>(books.FindByDevice("device")!.Id, profile => profile.Games.gamesPlayed = gamesBefore));
        // The bot's two checkers on point 1 need two steps each. Both dice must show at least 2
        // (25 rolls), or both 1, which counts four times: 26 rolls of 36 win at once.
        var wish = Quick.OnBoard([16], [1, 1]);
        (wish.gameMode, wish.roomCost) = (GameMode.Public, 100);
        await player.JoinAsync(wish);
        await player.ExpectAsync<GameStartMessage>();
        await player.SendAsync(new DiceRollMessage { PayloadURI = GamePayloadURI.DiceRoll, Payload = new DiceRoll() });
        // The checker goes from 16 to 22 and stays on the board, so the game is still open when
        // the bot's turn comes.
        await player.SendAsync(new TokenMoveMessage { PayloadURI = GamePayloadURI.TokenMove, Payload = new TokenMove { start = 16, nums = [6] } });
        await player.SendAsync(GamePayloadURI.AllMovesDone);
        return player;
    }
}
