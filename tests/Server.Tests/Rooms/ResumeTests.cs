/*
 * Cuts connections, and whole servers, at chosen moments and checks what a returning player finds.
 * A line ends by Dispose, after which the player enters anew under the same device name, or by
 * ReturnAsync, which connects the same Player again. A check then shows the table as long as it
 * stands; once it is cleared, the lobby request tells how the game ended. User keeps the purse of
 * a player's last sign-in, so the old purse less the new one is what the game has cost him. The
 * usual stake is 100.
 */
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests.Rooms;

/// <summary>Players lose the connection, come back and find the game where it was.</summary>
public class ResumeTests
{
    [Fact]
    public async Task EachStageOfATurnIsFoundAgain()
    {
        // Equal dice at first, so that there is time between the tosses.
        await using var server = await World.StartAsync(Quick.Settings with { Haste = 3, DiceScript = [3, 3, 6, 1, 5, 5] });
        using var first = await Player.EnterAsync(server, "first");
        using var second = await Player.EnterAsync(server, "second");
        var gold = first.User.coins;
        await first.JoinAsync(Quick.PublicGame());
        await second.JoinAsync(Quick.PublicGame());

        // The first toss is 3 against 3 and decides nothing, so the player can return while the
        // game is still at this stage. The stake is already paid by then.
        await first.ExpectAsync<TossMessage>();
        var toss = await ReturnAsync(first);
        Assert.Equal((GameState.Toss, gold - 100), (toss.gameState, toss.coins));
        Assert.Equal([3, 3], toss.tosses!);

        await first.ExpectAsync<GameStartMessage>();
        first.Wait(TimeSpan.FromSeconds(4));
        var started = await ReturnAsync(first);
        // His opponent's clock has been running all the while, and so has his.
        Assert.True(started.timeLeft < started.turnTime);
        var self = started.players![0];
        Assert.Equal((PlayerType.Self, PlayerState.DiceRoll), (self.playerType, self.playerState));
        // The second toss, 6 against 1, has given him the turn, and its two numbers are also the
        // dice of his first roll.
        Assert.Equal([6, 1], self.dices!);

        await first.SendAsync(new DiceRollMessage { PayloadURI = GamePayloadURI.DiceRoll, Payload = new DiceRoll() });
        await first.SendAsync(new TokenMoveMessage { PayloadURI = GamePayloadURI.TokenMove, Payload = new TokenMove { tokenIndex = 12, start = 11, nums = [6] } });
        // Once the opponent has seen the move, the server has carried it out, and the new
        // connection must find it done.
        await second.ExpectAsync<TokenMoveMessage>();
        var moving = await ReturnAsync(first);
        Assert.Equal(PlayerState.TokenMove, moving.players![0].playerState);
        // The 6 has taken the checker from 11 to 17, so only the 1 is left to play.
        Assert.Equal([1], moving.players[0].rolls!);
        Assert.Equal((12, 17), Assert.Single(moving.previousMoves!) is var move ? (move.tokenIndex, move.end) : default);

        await first.SendAsync(new TokenMoveMessage { PayloadURI = GamePayloadURI.TokenMove, Payload = new TokenMove { tokenIndex = 7, start = 16, nums = [1] } });
        await first.SendAsync(GamePayloadURI.AllMovesDone);
        await second.ExpectAsync<TurnSwitchMessage>();
        await second.SendAsync(Double(new DoubleOffered { offered = true }));
        await first.ExpectAsync<DoubleOfferedMessage>();
        var offered = await ReturnAsync(first);
        // While the offer is open the bet is still 100. The doubled bet of 200 is only announced,
        // and it counts from the acceptance on.
        Assert.Equal((true, 1, 100, 200), (offered.isDoublingActive, offered.activeIndex, offered.betPool, offered.nextDoubleBet));

        await first.SendAsync(Double(new DoubleOffered { accepted = true }));
        Assert.True((await second.ExpectAsync<DoubleOfferedMessage>()).Payload!.accepted);
        Assert.True((await first.ExpectAsync<DoubleOfferedMessage>()).Payload!.doubleComplete);
        var doubled = await ReturnAsync(second);
        // Seat 0 has accepted, and curDoubleUser names that seat. Both players began with the same
        // gold, which is why the second player's purse can be measured against the first one's.
        Assert.Equal((200, 2, 0, gold - 200), (doubled.betPool, doubled.curDoubleValue, doubled.curDoubleUser, doubled.coins));
    }

    /// <summary>Whoever looks at his dice, leaves and comes back has kept them: he cannot double with them in mind.</summary>
    [Fact]
    public async Task NobodyDoublesWhoHasSeenHisDice()
    {
        await using var duel = await Duel.BeginAsync(Quick.Settings with { DiceScript = [6, 1, 5, 4, 2, 2] }, Quick.PublicGame());
        var (first, second) = duel;
        await Quick.PlaySixAndOneAsync(first);

        // Until he throws, nobody can know them.
        Assert.Empty((await second.ExpectAsync<TurnSwitchMessage>()).Payload!.dices!);
        // The players are listed by seat in either player's view, so the second player finds
        // himself at index 1.
        var waiting = (await ReturnAsync(second)).players![1];
        Assert.Equal((PlayerState.DiceRoll, 0, 0), (waiting.playerState, waiting.dices!.Length, waiting.lastRolls!.Length));
        // Asks to see the dice before the throw. From here on they are fixed as 5 and 4, and the
        // opponent is told of them as well.
        await second.SendAsync(new FetchDiceMessage { PayloadURI = GamePayloadURI.FetchDice, Payload = new FetchDice() });
        int[] dice = [5, 4];
        Assert.Equal(dice, (await second.ExpectAsync<FetchDiceAckMessage>()).Payload!.dices);
        Assert.Equal(dice, (await first.ExpectAsync<UpdateDiceMessage>()).Payload!.dices);

        var back = (await ReturnAsync(second)).players![1];
        Assert.Equal(PlayerState.TokenMove, back.playerState);
        Assert.Equal(dice, back.rolls);
        // The offer comes too late, since the dice are known. The server answers with the state of
        // the table, in which no double is open.
        await second.SendAsync(Double(new DoubleOffered { offered = true }));
        Assert.False((await second.ExpectAsync<RoomCheckAckMessage>()).Payload!.isDoublingActive);
    }

    /// <summary>A client that hears of a player at a table whose game is over takes him for a new one, and clears the result away.</summary>
    [Fact]
    public async Task NobodyComesBackToAGameThatIsOver()
    {
        await using var duel = await Duel.BeginAsync(Quick.Settings, Quick.PublicGame());
        var (first, second) = duel;
        // The dice are not scripted here, so either player may begin. The one whose turn it is has
        // to go, because it is his clock that then runs out and ends the game.
        var (loser, winner) = duel.Start.activeIndex == 0 ? (first, second) : (second, first);
        loser.Dispose();
        await winner.ExpectAsync<GameEndMessage>();
        using var back = await Player.EnterAsync(duel.Server, loser == first ? "first" : "second");
        var result = (await back.CheckAsync()).gameEnd!;
        // The purse from before the game less the purse on return must be exactly what the result
        // says he paid and lost.
        Assert.Equal(loser.User.coins - back.User.coins, result.paid + result.coinsLost);
        // A PlayerInfoMessage would tell the winner that the other is back. Both kinds are let
        // through, so that it fails the test if it comes before the news that the table is
        // cleared.
        Assert.IsType<RematchMessage>(await winner.ExpectAsync<WireMessage>(static message => message is PlayerInfoMessage or RematchMessage));
    }

    /// <summary>His purse has changed, and the result is no longer there to be seen.</summary>
    [Fact]
    public async Task WhoComesBackTooLateIsToldOnceHowHisGameEnded()
    {
        await using var duel = await Duel.BeginAsync(Quick.Settings, Quick.PublicGame());
        var (first, second) = duel;
        var (loser, winner) = duel.Start.activeIndex == 0 ? (first, second) : (second, first);
        loser.Dispose();
        await winner.ExpectAsync<GameEndMessage>();
        await winner.ExpectAsync<RematchMessage>(); // the table is cleared
        using var back = await Player.EnterAsync(duel.Server, loser == first ? "first" : "second");
        var told = Assert.IsType<AnnouncementDataMessage>(await AskAsync()).Payload!;
        Assert.Equal(("LOST_GOLD_WHILE_AWAY", loser.User.coins - back.User.coins), (told.Message, told.Gold));
        await back.ExpectAsync<LobbyInfoGetMessage>();
        // The first request brought the announcement and then the lobby info, which the line above
        // has taken off the line. The second must bring the lobby info alone.
        Assert.IsType<LobbyInfoGetMessage>(await AskAsync());

        // Returns whichever of the two messages comes first, so that an announcement ahead of the
        // lobby info is noticed.
        async Task<WireMessage> AskAsync()
        {
            await back.SendAsync(new EmptyRequest { PayloadURI = UserPayloadURI.LobbyInfoGetReq }, RouterHeader.User);
            return await back.ExpectAsync<WireMessage>(static message => message is AnnouncementDataMessage or LobbyInfoGetMessage);
        }
    }

    /// <summary>His time had not run out. He learns it from the result or, once the table is cleared, in the lobby.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task WhoeverWasAwayReadsThatHisOpponentBoreOffTheLastChecker(bool comesSoon)
    {
        const string text = "While you were away, your opponent bore off every checker.";
        await using var duel = await Duel.BeginAsync(Quick.Settings with { DiceScript = [6, 1] }, Quick.OnBoard([23], [5, 5, 12, 12]));
        var (first, second) = duel;
        second.Dispose();
        await first.SendAsync(new DiceRollMessage { PayloadURI = GamePayloadURI.DiceRoll, Payload = new DiceRoll() });
        await first.ExpectAsync<GameEndMessage>();
        // After three minutes the table is cleared, and the news has to come with the lobby
        // request.
        if (!comesSoon)
            first.Wait(TimeSpan.FromMinutes(3));
        using var back = await Player.EnterAsync(duel.Server, "second");
        if (comesSoon)
        {
            // TellAbsent is given the reader's own seat, here 1, and the state of his opponent,
            // who sits in seat 0.
            var table = await back.CheckAsync();
            Assert.Equal(text, table.gameEnd!.TellAbsent(1, table.players![0].playerState).Text);
            return;
        }
        await back.SendAsync(new EmptyRequest { PayloadURI = UserPayloadURI.LobbyInfoGetReq }, RouterHeader.User);
        Assert.Equal(text, (await back.ExpectAsync<AnnouncementDataMessage>()).Payload!.Message);
    }

    /// <summary>He had answered in time, and closed the program before the result showed.</summary>
    [Theory]
    [InlineData(true, "LOST_GOLD_BY_LEAVING")]
    [InlineData(false, "LOST_GOLD_WHILE_AWAY")]
    public async Task WhoeverHasRefusedADoubleReadsThatHeGaveTheGameUp(bool hasAnswered, string text)
    {
        await using var duel = await Duel.BeginAsync(Quick.Settings with { DiceScript = [6, 1, 5, 4] }, Quick.PublicGame());
        var (first, second) = duel;
        await Quick.PlaySixAndOneAsync(first);
        await second.ExpectAsync<TurnSwitchMessage>();
        await second.SendAsync(Double(new DoubleOffered { offered = true }));
        await first.ExpectAsync<DoubleOfferedMessage>();
        // An empty DoubleOffered refuses the double and ends the game at once. Without it the
        // offer stays open until the absent player's time is up, and he reads a different text for
        // the same loss of gold.
        if (hasAnswered)
            await first.SendAsync(Double(new DoubleOffered()));
        first.Dispose();
        await second.ExpectAsync<GameEndMessage>();
        using var back = await Player.EnterAsync(duel.Server, "first");
        var table = await back.CheckAsync();
        Assert.Equal((text, first.User.coins - back.User.coins), table.gameEnd!.TellAbsent(0, table.players![1].playerState));
    }

    [Theory]
    [InlineData(true, "WON_WHILE_AWAY")]
    [InlineData(false, "WON_FREE_WHILE_AWAY")]
    public async Task AnAbsentWinnerHearsOfGoldOnlyIfThereIsSome(bool hasStake, string text)
    {
        await using var duel = await Duel.BeginAsync(Quick.Settings, hasStake ? Quick.PublicGame() : Quick.PrivateGame());
        var (first, second) = duel;
        // The first player is away when his opponent gives up, so he wins without seeing it. A
        // private game has no stake, and the text must then not speak of gold.
        first.Dispose();
        await second.SendAsync(new GameQuitMessage { PayloadURI = GamePayloadURI.QuitGame, Payload = new GameQuit() });
        await second.ExpectAsync<GameQuitMessage>();
        // Waits until the table is cleared, so that the lobby has to bring the news.
        second.Wait(TimeSpan.FromMinutes(3));
        using var back = await Player.EnterAsync(duel.Server, "first");
        await back.SendAsync(new EmptyRequest { PayloadURI = UserPayloadURI.LobbyInfoGetReq }, RouterHeader.User);
        Assert.Equal(text, (await back.ExpectAsync<AnnouncementDataMessage>()).Payload!.Message);
    }

    /// <summary>It ended while he waited for an opponent.</summary>
    [Theory]
    [InlineData(true, "GAME_LOST")]
    [InlineData(false, null)]
    public async Task WhoeverLosesAGameWithItsServerHearsOfAStakeOnlyIfThereWasOne(bool hasStake, string? text)
    {
        // Both servers work on this folder, one after the other. The first is shut down at the end
        // of its block, before the second opens the same data.
        var folder = Directory.CreateTempSubdirectory("server").FullName;
        var settings = Quick.Settings with { DataFolder = folder };
        await using (var server = await World.StartAsync(settings))
        {
            using var player = await Player.EnterAsync(server, "player");
            await player.JoinAsync(hasStake ? Quick.PublicGame() : Quick.PrivateGame());
        }
        await using (var server = await World.StartAsync(settings))
        {
            using var player = await Player.EnterAsync(server, "player");
            var answer = await player.CheckAsync();
            // A lost game is reported in both cases, but the message for the player is null if he
            // had staked nothing.
            Assert.Equal((Absence.GameLost, text), (answer.errorCode, answer.errorMessage));
        }
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Closing the window ends the server of a player who plays at home, and a server may be killed. Neither is a way out of a game.</summary>
    [Theory]
    [InlineData(GameState.Toss, "")]
    [InlineData(GameState.Active, "")]
    [InlineData(GameState.Active, "looks at the dice")]
    [InlineData(GameState.Active, "offers a double")]
    [InlineData(GameState.Over, "leaves")]
    public async Task AGameOutlivesItsServer(GameState stage, string last)
    {
        var folder = Directory.CreateTempSubdirectory("server").FullName;
        try
        {
            // For the toss a Haste of 1 keeps the game from starting before the server is stopped;
            // the other stages need no such pause. The script gives 6 and 1 for the toss and the
            // first roll, then 5 and 4 for the second player.
            var settings = Quick.Settings with { DataFolder = folder, Haste = stage == GameState.Toss ? 1 : 1000, DiceScript = [6, 1, 5, 4, 2, 2] };
            RoomCheckAck before;
            long gold;
            await using (var server = await World.StartAsync(settings))
            {
                using var first = await Player.EnterAsync(server, "first");
                using var second = await Player.EnterAsync(server, "second");
                gold = first.User.coins;
                await first.JoinAsync(Quick.PublicGame());
                await second.JoinAsync(Quick.PublicGame());
                await second.ExpectAsync<TossMessage>();
                if (stage != GameState.Toss)
                {
                    await first.ExpectAsync<GameStartMessage>();
                    await Quick.PlaySixAndOneAsync(first);
                    await second.ExpectAsync<TurnSwitchMessage>();
                }
                if (last == "looks at the dice")
                    await second.SendAsync(new FetchDiceMessage { PayloadURI = GamePayloadURI.FetchDice, Payload = new FetchDice() });
                else if (last == "offers a double")
                    await second.SendAsync(Double(new DoubleOffered { offered = true }));
                else if (last == "leaves")
                    await second.SendAsync(new GameQuitMessage { PayloadURI = GamePayloadURI.QuitGame, Payload = new GameQuit() });
                // The answer to this check also shows that the server has dealt with the message
                // sent just before, so that it is not lost in the shutdown.
                before = await second.CheckAsync();
                // Whoever has left has no game to look at any more, so the picture to compare with
                // comes from the player who stayed.
                if (last == "leaves")
                    before = await first.CheckAsync();
            }
            await using (var server = await World.StartAsync(settings))
            {
                // Nobody is charged or paid a second time, and the time that nobody could play does not count.
                using var first = await Player.EnterAsync(server, "first");
                var after = await first.CheckAsync();
                Assert.Equal((stage, before.gameState, before.activeIndex, before.isDoublingActive), (after.gameState, after.gameState, after.activeIndex, after.isDoublingActive));
                // Compares where each checker stands, seat by seat. This works across two players'
                // views because both list the seats in the same order.
                Assert.Equal(before.players!.Select(static player => string.Join(' ', player.tokens!.Select(static token => token.position))), after.players!.Select(static player => string.Join(' ', player.tokens!.Select(static token => token.position))));
                // The winner gets 180 for his stake of 100, which leaves him 80 ahead. In an
                // unfinished game only the stake is gone.
                Assert.Equal(stage == GameState.Over ? gold + 80 : gold - 100, after.coins);
                // Allows the clock to lose one unit between the two checks, but not the time the
                // server was down.
                Assert.True(stage != GameState.Active || after.timeLeft >= before.timeLeft - 1);
                Assert.Equal(before.gameEnd?.coinsWon, after.gameEnd?.coinsWon);
                Assert.Equal((0, 0), server.Accounts.Change(static books => books.GetBalance()));
            }
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    [Fact]
    public async Task TheOpponentHearsWhoseLineIsGone()
    {
        await using var duel = await Duel.BeginAsync(Quick.Settings, Quick.PublicGame());
        var (first, second) = duel;
        second.Dispose();
        Assert.Equal((1, PlayerState.Left), (await first.ExpectAsync<PlayerInfoMessage>()).Payload is var gone ? (gone!.index, gone.playerState) : default);
        // The first player asks for the state of the table again and must also be told again that
        // his opponent is away, since the earlier message may not have survived at his end.
        await first.CheckAsync();
        Assert.Equal(PlayerState.Left, (await first.ExpectAsync<PlayerInfoMessage>()).Payload!.playerState);
        await ReturnAsync(second);
        Assert.NotEqual(PlayerState.Left, (await first.ExpectAsync<PlayerInfoMessage>()).Payload!.playerState);
    }

    [Fact]
    public async Task TheResultWaitsForWhoWasAway()
    {
        await using var duel = await Duel.BeginAsync(Quick.Settings, Quick.PublicGame());
        var (first, second) = duel;
        await second.SendAsync(new GameQuitMessage { PayloadURI = GamePayloadURI.QuitGame, Payload = new GameQuit { quittingForChallenge = true } });
        var quit = (await second.ExpectAsync<GameQuitMessage>()).Payload!;
        Assert.Equal((1, true, 2), (quit.index, quit.quittingForChallenge, quit.gameEnd!.ranks![1]));

        // The game ended while he was connected, but he returns without having read the result,
        // and it must still be there for him. Of the 200 staked by both he gets 180.
        var end = await ReturnAsync(first);
        Assert.Equal((GameState.Over, first.User.coins + 80), (end.gameState, end.coins));
        Assert.Equal((1, 180), (end.gameEnd!.ranks![0], end.gameEnd.coinsWon));

        // Who said goodbye has no game any more, and a match type would make the client rebuild one.
        var gone = await ReturnAsync(second);
        Assert.Equal((Absence.PlayerLeft, MatchType.None, second.User.coins - 100), (gone.errorCode, gone.matchType, gone.coins));
    }

    /// <summary>
    /// Connects the same player anew, without saying goodbye first, and asks for the state of his
    /// table. It does not sign in, so User keeps the purse from before the game for the
    /// comparisons.
    /// </summary>
    private static async Task<RoomCheckAck> ReturnAsync(Player player)
    {
        await player.ConnectAsync();
        return await player.CheckAsync();
    }

    private static DoubleOfferedMessage Double(DoubleOffered offer) => new() { PayloadURI = GamePayloadURI.DoubleOffered, Payload = offer };
}
