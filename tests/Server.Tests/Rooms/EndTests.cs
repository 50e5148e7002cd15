/*
 * Tests how a game ends and what follows from it: experience, prizes, levels, rematches and the
 * gold of both players. Each test runs a server of its own, either through Duel, which seats two
 * players at one table, or through World. The players send wire messages and wait with ExpectAsync
 * for the answers, which also keeps the steps in order. A prepared board and a DiceScript decide
 * the game within a few rolls. The script serves the toss too: with 6 and 1 the first player
 * begins and plays these two numbers as his first roll.
 */
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Rooms;
using Ruzizezare.Server.Users;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests.Rooms;

public class EndTests
{
    [Fact]
    public async Task TheLastCheckerEndsTheGameAndBothMayPlayAgain()
    {
        // One checker left: the roll bears it off by itself.
        await using var duel = await Duel.BeginAsync(Quick.Settings with { DiceScript = [6, 1] }, Quick.OnBoard([23], [5, 5, 5, 5, 5, 7, 7, 7, 12, 12, 12, 12, 12, 23, 23]));
        var (first, second) = duel;
        await first.SendAsync(new DiceRollMessage { PayloadURI = GamePayloadURI.DiceRoll, Payload = new DiceRoll() });

        // Both seats number the points alike: the first player moves up towards 23, the second
        // down towards 0. The loser still has all fifteen checkers, two of them on 23 in the
        // winner's home, so it is the heaviest loss and brings 30 points.
        var lost = (await second.ExpectAsync<GameEndMessage>()).Payload!;
        var won = (await first.ExpectAsync<GameEndMessage>()).Payload!;
        Assert.Equal((WinType.Ruzizezare, 30 + 5 + 1, 1), (won.winType, won.xp, lost.xp)); // 5 for bringing all checkers home, 1 for the last one off
        Assert.Equal(new[] { 1, 2 }, won.ranks);

        var again = new RematchMessage { PayloadURI = GamePayloadURI.Rematch, Payload = new Rematch { accepted = true, message = "WANT_REMATCH" } };
        await first.SendAsync(again);
        Assert.Equal("WANT_REMATCH", (await second.ExpectAsync<RematchMessage>()).Payload!.message);
        await second.SendAsync(again);
        foreach (var player in (Player[])[first, second])
        {
            var joined = (await player.ExpectAsync<RoomJoinAckMessage>()).Payload!;
            Assert.Equal((MatchType.Rematch, 2), (joined.matchType, joined.players!.Length));
            await player.ExpectAsync<TossMessage>();
        }
    }

    /// <summary>
    /// Adds up the experience gathered during a game: 10 for a plain win, 5 for having all checkers
    /// home, 2 for the hit, 2 for the double and 5 for the five checkers borne off, 24 in all.
    /// </summary>
    [Fact]
    public async Task WhatFliesToThePlayerWhileHePlaysIsBookedAtTheEnd()
    {
        await using var duel = await Duel.BeginAsync(Quick.Settings with { DiceScript = [6, 1, 2, 1, 3, 3] }, Quick.OnBoard([18, 22, 22, 23, 23], [19, 0, 0]));
        var (first, second) = duel;
        var roll = new DiceRollMessage { PayloadURI = GamePayloadURI.DiceRoll, Payload = new DiceRoll() };
        await first.SendAsync(roll);
        // The 1 takes the checker from 18 to 19 and hits the single checker there. The 6 is left
        // to bear it off, so that four checkers remain.
        await first.SendAsync(new TokenMoveMessage { PayloadURI = GamePayloadURI.TokenMove, Payload = new TokenMove { tokenIndex = 0, start = 18, nums = [1] } });
        await first.SendAsync(GamePayloadURI.AllMovesDone);
        // The checker that was hit cannot come back in.
        await second.ExpectAsync<TurnSwitchMessage>();
        // From the bar, the 2 would lead to 22 and the 1 to 23. The first player holds both points
        // with two checkers each, so the turn passes back without a move.
        await second.SendAsync(roll);
        await first.ExpectAsync<TurnSwitchMessage>(static turn => turn.Payload!.activeIndex == 0);
        // A double gives four moves, and each 3 bears off one of the four checkers on 22 and 23.
        // This roll ends the game.
        await first.SendAsync(roll);
        var (allHome, hit, keptDouble, borneOff) = (5, 2, 2, 5);
        Assert.Equal(10 + allHome + hit + keptDouble + borneOff, (await first.ExpectAsync<GameEndMessage>()).Payload!.xp);
    }

    /// <summary>A heavy loss cannot be dodged: the likeliest one counts.</summary>
    [Theory]
    [InlineData(new[] { 20, 20 }, true, WinType.Normal)]
    [InlineData(new[] { 20, 20 }, false, WinType.Normal)]
    [InlineData(new[] { 8, 8, 8, 8, 8, 12, 12, 12, 12, 12, 18, 18, 18, 18, 18 }, true, WinType.Gammon)]
    [InlineData(new[] { 8, 8, 8, 8, 8, 12, 12, 12, 12, 12, 18, 18, 18, 18, 18 }, false, WinType.Gammon)]
    [InlineData(new[] { -1, -1, -1, 8, 8, 12, 12, 12, 12, 12, 18, 18, 18, 18, 18 }, true, WinType.Ruzizezare)]
    public async Task WhoeverLeavesLosesWhatTheBoardSays(int[] board, bool quits, WinType loss)
    {
        // Two checkers on the board mean that thirteen are off already, so the loss is a simple
        // one. With all fifteen still there it is a gammon, and three of them at -1, before the
        // first point, make it the heaviest.
        await using var duel = await Duel.BeginAsync(Quick.Settings with { DiceScript = [6, 1] }, Quick.OnBoard(board, [0, 0, 0]));
        var (first, second) = duel;
        // Without this message the player simply does nothing, and the game ends by his clock.
        // Both ways must lead to the same loss.
        if (quits)
            await first.SendAsync(new GameQuitMessage { PayloadURI = GamePayloadURI.QuitGame, Payload = new GameQuit() });
        Assert.Equal((loss, 1), (await second.ExpectAsync<GameEndMessage>()).Payload is var end ? (end!.winType, end.ranks![1]) : default);
    }

    /// <summary>The client adds the game to its own list at once, and gets the server's with the next start.</summary>
    [Fact]
    public async Task TheLastOpponentsAreListedWithAllThatWasWonAndLost()
    {
        await using var duel = await Duel.BeginAsync(Quick.Settings with { DiceScript = [6, 1] }, Quick.PublicGame());
        var (first, second) = duel;
        await Quick.PlaySixAndOneAsync(first);
        await second.ExpectAsync<TurnSwitchMessage>();
        await second.SendAsync(new DoubleOfferedMessage { PayloadURI = GamePayloadURI.DoubleOffered, Payload = new DoubleOffered { offered = true } });
        await first.ExpectAsync<DoubleOfferedMessage>();
        await first.SendAsync(new DoubleOfferedMessage { PayloadURI = GamePayloadURI.DoubleOffered, Payload = new DoubleOffered { accepted = true } });
        await second.ExpectAsync<DoubleOfferedMessage>(static answer => answer.Payload!.accepted);
        await first.SendAsync(new GameQuitMessage { PayloadURI = GamePayloadURI.QuitGame, Payload = new GameQuit() });
        var end = (await second.ExpectAsync<GameEndMessage>()).Payload!;
        // User holds the purse as it was at the last sign-in, before the stake. Signing in
        // replaces it, so the old value is kept first.
        var before = first.User.coins;
        var (winner, loser) = (await second.SignInAsync(), await first.SignInAsync());
        Assert.Equal(end.coinsWon - end.paid, winner.recentGames![^1].amtWonOrLost);
        Assert.Equal(loser.coins - before, loser.recentGames![^1].amtWonOrLost);
        Assert.True(loser.recentGames[^1].amtWonOrLost <= -200);
    }

    /// <summary>Both speak at the same moment: one offers a double and gives up, the other answers the offer.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task AnAnswerAfterTheEndMovesNoMoney(bool accepts)
    {
        await using var duel = await Duel.BeginAsync(Quick.Settings with { DiceScript = [6, 1] }, Quick.PublicGame());
        var (first, second) = duel;
        await Quick.PlaySixAndOneAsync(first);
        await second.ExpectAsync<TurnSwitchMessage>();
        // Offer and quit go out without a wait between them, so the offer is still unanswered when
        // the game ends.
        await second.SendAsync(new DoubleOfferedMessage { PayloadURI = GamePayloadURI.DoubleOffered, Payload = new DoubleOffered { offered = true } });
        await second.SendAsync(new GameQuitMessage { PayloadURI = GamePayloadURI.QuitGame, Payload = new GameQuit() });
        var end = (await first.ExpectAsync<GameEndMessage>()).Payload!;
        await first.SendAsync(new DoubleOfferedMessage { PayloadURI = GamePayloadURI.DoubleOffered, Payload = new DoubleOffered { accepted = accepts } });
        await first.ExpectAsync<RoomCheckAckMessage>();
        // The expected pair is worked out before SignInAsync replaces User. It is the same for
        // either answer: each has paid 100, the first player has his prize, and no second 100 is
        // taken for the double.
        Assert.Equal((first.User.coins - 100 + end.coinsWon, second.User.coins - 100), ((await first.SignInAsync()).coins, (await second.SignInAsync()).coins));
    }

    /// <summary>The player may have left the table before the news of the next game comes. It costs him nothing then.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task ABotSaysThatItPlaysAgain(bool leaves)
    {
        // A low Haste lengthens the pauses, which leaves time to walk away between joining the
        // rematch and its start.
        await using var server = await World.StartAsync(Quick.Settings with { DiceScript = [6, 1], HasBots = true, Haste = 10 });
        using var player = await Player.EnterAsync(server, "device");
        await WinAgainstBotAsync(player);
        await player.SendAsync(new RematchMessage { PayloadURI = GamePayloadURI.Rematch, Payload = new Rematch { accepted = true } });
        Assert.True((await player.ExpectAsync<RematchMessage>()).Payload!.accepted);
        var joined = (await player.ExpectAsync<RoomJoinAckMessage>()).Payload!;
        Assert.True(joined.players![1].isBot);
        if (!leaves)
        {
            await player.ExpectAsync<GameStartMessage>();
            return;
        }
        await player.SendAsync(new RematchMessage { PayloadURI = GamePayloadURI.Rematch, Payload = new Rematch { accepted = false } });
        Assert.Null((await player.ExpectAsync<GameQuitMessage>()).Payload!.gameEnd);
        // The join answer shows the purse before the stake is taken, so an equal purse now means
        // that the rematch has cost nothing.
        Assert.Equal(joined.coins, (await player.SignInAsync()).coins);
    }

    /// <summary>He is offered gold when he asks for the game. Whoever asks him before that hears why nothing happens.</summary>
    [Fact]
    public async Task WhoeverHasLostHisLastGoldMayGetSomeAndPlayAgain()
    {
        await using var server = await World.StartAsync(Quick.Settings with { DiceScript = [6, 1] });
        using var loser = await Player.EnterAsync(server, "loser");
        using var winner = await Player.EnterAsync(server, "winner");
        // Leaves the loser exactly 199 gold before the game takes its stake. He pays 100, loses it
        // and keeps 99, one short of another game, until the 1 given to him below makes it 100.
        server.Accounts.Change(static books => books.FindByDevice("loser") is { } account && books.TryTake(account.Id, gold: account.Gold - 199));
        await Quick.StartAsync(loser, winner, Quick.PublicGame());
        await Quick.PlaySixAndOneAsync(loser);
        await winner.ExpectAsync<TurnSwitchMessage>();
        await winner.SendAsync(new DoubleOfferedMessage { PayloadURI = GamePayloadURI.DoubleOffered, Payload = new DoubleOffered { offered = true } });
        await loser.ExpectAsync<DoubleOfferedMessage>();
        // With neither offered nor accepted set, the answer refuses the double. The game ends at
        // the single stake, and no second 100 is asked of the loser.
        await loser.SendAsync(new DoubleOfferedMessage { PayloadURI = GamePayloadURI.DoubleOffered, Payload = new DoubleOffered() });
        foreach (var player in (Player[])[loser, winner])
            Assert.True((await player.ExpectAsync<GameEndMessage>()).Payload!.isRematchEnabled);

        var again = new RematchMessage { PayloadURI = GamePayloadURI.Rematch, Payload = new Rematch { accepted = true } };
        await winner.SendAsync(again);
        Assert.Equal("I need more gold first.", (await winner.ExpectAsync<RematchMessage>()).Payload!.message);
        server.Accounts.Change(static books => books.Give(books.FindByDevice("loser")!.Id, gold: 1));
        // Only the loser asks this time. The winner's earlier request still stands, so the new
        // game begins for both.
        await loser.SendAsync(again);
        foreach (var player in (Player[])[loser, winner])
            Assert.Equal(MatchType.Rematch, (await player.ExpectAsync<RoomJoinAckMessage>()).Payload!.matchType);
    }

    /// <summary>
    /// Both cases win the same game against a bot with one roll. They differ only in isAllInBet,
    /// which alone must decide about the rematch.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task AfterAnAllInBetThereIsNoRematch(bool isAllIn)
    {
        await using var server = await World.StartAsync(Quick.Settings with { DiceScript = [6, 1], HasBots = true, Haste = 10 });
        using var player = await Player.EnterAsync(server, "device");
        var wish = Quick.OnBoard([23], [5, 5, 5]);
        (wish.gameMode, wish.isAllInBet, wish.roomCost) = (GameMode.Public, isAllIn, 1000);
        await player.JoinAsync(wish);
        await player.ExpectAsync<GameStartMessage>();
        await player.SendAsync(new DiceRollMessage { PayloadURI = GamePayloadURI.DiceRoll, Payload = new DiceRoll() });
        Assert.Equal(!isAllIn, (await player.ExpectAsync<GameEndMessage>()).Payload!.isRematchEnabled);
    }

    /// <summary>Whoever is left alone sees the result again, but no second advert. Whoever has gone, too, may be on the way to another table by then.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task OnlyWhoeverStaysInARematchIsLedBackToTheResult(bool bothLeave)
    {
        await using var duel = await Duel.BeginAsync(Quick.Settings with { DiceScript = [6, 1], Haste = 1 }, Quick.OnBoard([23], [23]));
        var (first, second) = duel;
        var matchmaker = duel.Server.Get<Matchmaker>();
        long[] players = duel.Server.Accounts.Change(static books => new[] { books.FindByDevice("first")!.Id, books.FindByDevice("second")!.Id });
        // Looked up before the game ends, because the same search finds the room of the rematch
        // once that has begun.
        var last = matchmaker.FindRoomOf(players[0])!;
        await first.SendAsync(new DiceRollMessage { PayloadURI = GamePayloadURI.DiceRoll, Payload = new DiceRoll() });
        await second.ExpectAsync<GameEndMessage>();
        // The result exists only after the end, so this has to wait for the message above. Setting
        // the flag first proves that the server clears it later, and that it was not merely unset
        // from the start.
        last.Post(() => last.Seats.Last().Result!.ShowInterstitialAd = true);
        foreach (var player in (Player[])[first, second])
            await player.SendAsync(new RematchMessage { PayloadURI = GamePayloadURI.Rematch, Payload = new Rematch { accepted = true } });
        await second.ExpectAsync<RoomJoinAckMessage>();
        var room = matchmaker.FindRoomOf(players[0])!;
        // Lets the players leave through the matchmaker itself, without messages. Both departures
        // are one piece of work, so the second follows directly on the first.
        room.Post(() => Array.ForEach(bothLeave ? players : players[..1], player => matchmaker.Leave(room, player)));
        // With both gone, the second player has no game left to check on. If he stays alone, the
        // state of the table with his result comes to him without his asking.
        if (bothLeave)
            Assert.NotEqual(Absence.None, (await second.CheckAsync()).errorCode);
        else
            Assert.False((await second.ExpectAsync<RoomCheckAckMessage>()).Payload!.gameEnd!.ShowInterstitialAd);
    }

    /// <summary>The line breaks after the player has asked for a rematch. Who comes back to the lobby knows nothing of it, and pays nothing; who still stands
    /// before the result asks once more.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task ARematchBeginsWithThoseWhoKnowOfIt(bool asksAgain)
    {
        await using var server = await World.StartAsync(Quick.Settings with { DiceScript = [6, 1], HasBots = true, Haste = 1 });
        using var player = await Player.EnterAsync(server, "device");
        await WinAgainstBotAsync(player);
        // Read after the prize and before the rematch, so that a stake taken for the second game
        // would show.
        var gold = (await player.SignInAsync()).coins;
        var again = new RematchMessage { PayloadURI = GamePayloadURI.Rematch, Payload = new Rematch { accepted = true } };
        await player.SendAsync(again);
        // The new connection replaces the old one after the request has gone out and before any
        // answer is read.
        await player.ConnectAsync();
        if (asksAgain)
        {
            await player.SendAsync(again);
            await player.ExpectAsync<RoomJoinAckMessage>();
            await player.ExpectAsync<GameStartMessage>();
            return;
        }
        player.Wait(TimeSpan.FromMinutes(1));
        Assert.Equal(gold, (await player.SignInAsync()).coins);
    }

    /// <summary>He stands before his result, and whatever he says next must not bring up that his game cannot go on.</summary>
    [Fact]
    public async Task WhoeverHasLeftTheTableIsAskedNothingMoreAboutIt()
    {
        await using var duel = await Duel.BeginAsync(Quick.Settings, Quick.PublicGame());
        var (first, second) = duel;
        await first.SendAsync(new GameQuitMessage { PayloadURI = GamePayloadURI.QuitGame, Payload = new GameQuit() });
        await first.ExpectAsync<GameQuitMessage>();
        await AnswerAsync(false);
        // A direct question may be told that there is no game. CheckAsync also takes its own
        // answer off the line, so a RoomCheckAckMessage found below could only have been set off
        // by one of the rematch answers.
        Assert.NotEqual(Absence.None, (await first.CheckAsync()).errorCode);
        await AnswerAsync(false);
        await AnswerAsync(true);
        // Both kinds are let through, so that an unwanted state of the table fails the test if it
        // comes first, instead of being passed over.
        Assert.IsType<RematchMessage>(await first.ExpectAsync<WireMessage>(static message => message is RematchMessage or RoomCheckAckMessage));

        Task AnswerAsync(bool wantsMore) => first.SendAsync(new RematchMessage { PayloadURI = GamePayloadURI.Rematch, Payload = new Rematch { accepted = wantsMore } });
    }

    /// <summary>
    /// Signing in finds the levels that the experience reaches on the shorter scale. The second
    /// time it must list the same two, neither lost nor doubled, as no LevelledUpMessage has
    /// claimed them yet.
    /// </summary>
    [Fact]
    public async Task LevelsThatAPlayerRisesByAsTheyBecomeShorterAreRewardedOnce()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var player = await Player.EnterAsync(server, "device");
        server.Accounts.Change(static books => books.Change<Profile>(books.FindByDevice("device")!.Id, static profile => (profile.Xp, profile.HasShortLevels) = (5310, false)));
        Assert.Equal([10, 11], (await player.SignInAsync()).pendingLevelUps!);
        Assert.Equal([10, 11], (await player.SignInAsync()).pendingLevelUps!);
    }

    [Fact]
    public async Task ALevelIsRewardedOnce()
    {
        // The first level ends at 10 points, so one win lifts the player to level 2 and its
        // reward.
        var levels = new LevelConfig { version = 2, levels = [new Level { max = 10 }, new Level { max = 1000, coins = 70, gems = 3, betTicket = 250 }] };
        await using var duel = await Duel.BeginAsync(Quick.Settings with { DiceScript = [6, 1], Tables = [levels] }, Quick.OnBoard([23], [23]));
        var (first, second) = duel;
        await first.SendAsync(new DiceRollMessage { PayloadURI = GamePayloadURI.DiceRoll, Payload = new DiceRoll() });
        await first.ExpectAsync<GameEndMessage>();
        Assert.Equal(new[] { 2 }, (await first.SignInAsync()).pendingLevelUps);

        // The second report must change nothing. Paid twice, the reward would make 5140 gold, 56
        // gems and 2 tickets.
        for (var i = 0; i < 2; i++)
            await first.SendAsync(new LevelledUpMessage { PayloadURI = UserPayloadURI.LevelledUp, Payload = new LevelledUp { level = 2 } }, RouterHeader.User);
        var rewarded = await first.SignInAsync();
        Assert.Equal((5070, 53, 1), (rewarded.coins, rewarded.gems, rewarded.betTickets![250].classic));
        Assert.Empty(rewarded.pendingLevelUps!);

        // The ticket pays for the game in place of the gold, and comes back when there is none.
        await first.JoinAsync(Quick.PublicGame(cost: 250));
        // While he waits, the gold is untouched and his only ticket is gone.
        Assert.Equal((5070, 0), await first.SignInAsync() is var waiting ? (waiting.coins, waiting.betTickets![250].classic) : default);
        await first.SendAsync(new GameQuitMessage { PayloadURI = GamePayloadURI.QuitGame, Payload = new GameQuit() });
        await first.ExpectAsync<GameQuitMessage>();
        Assert.Equal(1, (await first.SignInAsync()).betTickets![250].classic);
    }

    /// <summary>The last checker leaves with the first roll.</summary>
    private static async Task WinAgainstBotAsync(Player player)
    {
        // From point 23 any number bears the checker off. The callers script 6 and 1, so the toss
        // gives the player the first turn, and he can roll as soon as the game starts.
        var wish = Quick.OnBoard([23], [5, 5, 5]);
        (wish.gameMode, wish.roomCost) = (GameMode.Public, 100);
        await player.JoinAsync(wish);
        await player.ExpectAsync<GameStartMessage>();
        await player.SendAsync(new DiceRollMessage { PayloadURI = GamePayloadURI.DiceRoll, Payload = new DiceRoll() });
        await player.ExpectAsync<GameEndMessage>();
    }
}
