/*
 * Plays turns on a test server and checks who may act, when a turn passes on, and what re-rolls,
 * doubles and lost time cost. DiceScript fixes the dice in the order they are drawn: the first
 * pair is the toss, which is also the opening player's first roll, and later turns and re-rolls
 * take the pairs that follow. Quick.OnBoard places the tokens of both players on one common
 * numbering, on which first moves up, second moves down, and -1 is the bar. Roll, ReRoll and Move
 * build the messages for these steps.
 */
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests.Rooms;

public class TurnTests
{
    private static readonly int[] toss = [6, 1]; // the first player begins

    /// <summary>A player who cannot move has nothing to confirm, so the server may not wait for a word.</summary>
    [Fact]
    public async Task ATurnWithoutAMoveGoesOnByItself()
    {
        // First has all 15 tokens on 0, and second holds each point from 1 to 6 with two, so no
        // die can move first. Second's own moves take tokens from 20 and leave the block whole.
        int[] behindSixClosedPoints = [0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0];
        int[] closing = [1, 1, 2, 2, 3, 3, 4, 4, 5, 5, 6, 6, 20, 20, 20];
        // After the toss come 1 and 2 for second's turn, 3 and 4 for first's next one, then 5 and
        // 6 and again 1 and 2 for his two re-rolls.
        await using var duel = await Duel.BeginAsync(Quick.Settings with { DiceScript = [.. toss, 1, 2, 3, 4, 5, 6, 1, 2] }, Quick.OnBoard(behindSixClosedPoints, closing));
        var (first, second) = duel;
        Assert.Equal(toss, duel.Start.dices!);

        // He plays the 6 and 1 of the toss, both blocked, so the turn passes without AllMovesDone
        // from him.
        await first.SendAsync(Roll());
        await second.ExpectAsync<TurnSwitchMessage>(turn => turn.Payload!.activeIndex == 1);
        await second.SendAsync(Roll());
        await second.SendAsync(Move(14, 20, 1));
        await second.SendAsync(Move(13, 20, 2));
        await second.SendAsync(GamePayloadURI.AllMovesDone);

        // Nor does a client say anything after the last re-roll.
        await first.ExpectAsync<TurnSwitchMessage>(turn => turn.Payload!.activeIndex == 0);
        // With 3 and 4 he is stuck again, but the turn waits because he may still buy other dice.
        await first.SendAsync(ReRoll());
        Assert.Equivalent(new { dices = new[] { 5, 6 }, canNextUndo = true, nextUndoCost = 4 }, (await first.ExpectAsync<UndoAckMessage>()).Payload);
        await first.SendAsync(ReRoll());
        Assert.Equivalent(new { dices = new[] { 1, 2 }, canNextUndo = false, nextUndoCost = 8 }, (await first.ExpectAsync<UndoAckMessage>()).Payload);
        await second.ExpectAsync<DiceRollMessage>();
        await second.ExpectAsync<TurnSwitchMessage>(turn => turn.Payload!.activeIndex == 1);
        // The price doubles with each re-roll: 2, then 4. The 8 announced last is not charged, as
        // there is no third one.
        Assert.Equal(first.User.gems - 2 - 4, (await first.CheckAsync()).gems);
    }

    [Fact]
    public async Task APlayerBlockedOnTheBarDoesNotEvenRoll()
    {
        // From the bar at -1 a die leads to one of the points 0 to 5, and second holds all six
        // with two tokens each. No roll could help, so the turn switches although first sends
        // nothing.
        await using var duel = await Duel.BeginAsync(Quick.Settings with { DiceScript = toss }, Quick.OnBoard([-1, 20], [0, 0, 1, 1, 2, 2, 3, 3, 4, 4, 5, 5]));
        var (first, second) = duel;
        Assert.Equal(1, (await first.ExpectAsync<TurnSwitchMessage>()).Payload!.activeIndex);
    }

    [Theory]
    [InlineData(6, 5, true)]   // stays on the bar
    [InlineData(2, 1, false)]   // hits from there
    public async Task OtherDiceAreRecommendedToWhoeverHasRolledPoorly(int die, int otherDie, bool isPoor)
    {
        // Second enters from the bar at 24 minus the die. With 6 and 5 that is 18 and 19, which
        // first holds with three and two tokens. With 2 he hits the lone token on 22.
        await using var duel = await Duel.BeginAsync(Quick.Settings with { DiceScript = [.. toss, die, otherDie] }, Quick.OnBoard([0, 0, 11, 11, 11, 16, 16, 16, 18, 18, 18, 19, 19, 20, 22], [-1, 5, 5, 5, 5, 5, 7, 7, 7, 12, 12, 12, 12, 12, 23]));
        var (first, second) = duel;
        await first.SendAsync(Roll());
        // The token number is the index in first's list of positions: 4 stands on 11 and 7 on 16,
        // and both land on 17.
        await first.SendAsync(Move(4, 11, 6));
        await first.SendAsync(Move(7, 16, 1));
        await first.SendAsync(GamePayloadURI.AllMovesDone);
        await second.ExpectAsync<TurnSwitchMessage>();
        await second.SendAsync(new FetchDiceMessage { PayloadURI = GamePayloadURI.FetchDice, Payload = new FetchDice() });
        Assert.Equal(isPoor, (await second.ExpectAsync<FetchDiceAckMessage>()).Payload!.rerollNudge);
    }

    /// <summary>Whatever is not allowed is answered with the state as it is, and changes nothing.</summary>
    [Fact]
    public async Task NobodyActsForAnotherOrOutOfTurn()
    {
        await using var duel = await Duel.BeginAsync(Quick.Settings with { DiceScript = toss }, Quick.PublicGame());
        var (first, second) = duel;
        var before = await first.CheckAsync();
        // Second tries these while first is to play. Each answer must still name index 0 as
        // active, so no attempt has passed the turn on.
        WireMessage[] attempts =
        [
            Roll(), Move(0, 18, 6), ReRoll(), new WireMessage { PayloadURI = GamePayloadURI.AllMovesDone }, new WireMessage { PayloadURI = GamePayloadURI.RedoMove },
            new DoubleOfferedMessage { PayloadURI = GamePayloadURI.DoubleOffered, Payload = new DoubleOffered { offered = true } },
            new DoubleOfferedMessage { PayloadURI = GamePayloadURI.DoubleOffered, Payload = new DoubleOffered { accepted = true } },
        ];
        foreach (var attempt in attempts)
        {
            await second.SendAsync(attempt);
            Assert.Equal(0, (await second.ExpectAsync<RoomCheckAckMessage>()).Payload!.activeIndex);
        }
        await first.SendAsync(Move(0, 18, 5)); // not rolled yet
        await first.ExpectAsync<RoomCheckAckMessage>();
        await first.SendAsync(ReRoll()); // the dice of the toss stay
        var after = (await first.ExpectAsync<RoomCheckAckMessage>()).Payload!;

        (before.timeLeft, after.timeLeft) = (0, 0);
        // The strict comparison covers all members. Without the zeros timeLeft would differ,
        // because the clock runs between the two answers.
        Assert.Equivalent(before, after, strict: true);
    }

    /// <summary>
    /// Neither player acts. The toss is not scripted, so the loser is found through
    /// start.activeIndex and the purses are compared as a sum. The winner gets 180 and both
    /// together lose 20, which fits two stakes of 100.
    /// </summary>
    [Fact]
    public async Task WhoRunsOutOfTimeLoses()
    {
        await using var duel = await Duel.BeginAsync(Quick.Settings, Quick.PublicGame());
        var (first, second) = duel;
        var start = duel.Start;
        var end = (await first.ExpectAsync<GameEndMessage>()).Payload!;
        Assert.Equal(2, end.ranks![start.activeIndex]);
        Assert.Equal((WinType.Normal, 180, 0), (end.winType, end.coinsWon, end.coinsLost));
        Assert.Equal(first.User.coins + second.User.coins - 20, (await first.SignInAsync()).coins + (await second.SignInAsync()).coins);
    }

    /// <summary>Dearer tables let the stake rise twice, the second time by all that the poorer one has left. Nobody's time runs while an offer is open.</summary>
    [Fact]
    public async Task WhoeverHasAcceptedADoubleOffersTheNextOneAndLosesIfHeDoesNotPlayOn()
    {
        await using var server = await World.StartAsync(Quick.Settings with { DiceScript = [.. toss, 1, 1] });
        using var first = await Player.EnterAsync(server, "first");
        using var second = await Player.EnterAsync(server, "second");
        const int left = 3000;
        server.Accounts.Change(static books =>
        {
            books.Give(books.FindByDevice("first")!.Id, gold: 100_000);
            books.Give(books.FindByDevice("second")!.Id, gold: left);
        });
        var wish = Quick.OnBoard([0], [23]);
        (wish.gameMode, wish.roomCost) = (GameMode.Public, 2500);
        // The id of the room that first has opened goes into the same wish and leads second to his
        // table.
        wish.roomId = (await first.JoinAsync(wish)).roomId;
        await second.JoinAsync(wish);
        await first.ExpectAsync<GameStartMessage>();
        await first.SendAsync(Roll());
        await first.SendAsync(Move(0, 0, 6)); // what is left plays itself
        await first.SendAsync(GamePayloadURI.AllMovesDone);
        await second.ExpectAsync<TurnSwitchMessage>();
        await DoubleAsync(second, first);
        // His one token leaves no choice with 1 and 1, so he sends no Move.
        await second.SendAsync(Roll());
        await second.SendAsync(GamePayloadURI.AllMovesDone);
        await first.ExpectAsync<TurnSwitchMessage>(static turn => turn.Payload!.activeIndex == 0);
        await DoubleAsync(first, second);
        // The stake went from 2500 to 5000. Doubling again would take 10000, but second owns 8000
        // in all, 5000 from the start and 3000 given, so the pool stops at 8000 while the double
        // value still rises to 4.
        Assert.Equal((4, second.User.coins + left), await second.CheckAsync() is var state ? (state.curDoubleValue, state.betPool) : default);
        // First is on turn and sends nothing more, so his time runs out and second, at index 1,
        // gets rank 1.
        Assert.Equal(1, (await second.ExpectAsync<GameEndMessage>()).Payload!.ranks![1]);

        // Offer and answer share one message type, so the waits tell them apart by offered and
        // accepted. The accepting side waits for the offer and the offering side for the answer,
        // so the raise is settled when this returns.
        static async Task DoubleAsync(Player offers, Player accepts)
        {
            await offers.SendAsync(new DoubleOfferedMessage { PayloadURI = GamePayloadURI.DoubleOffered, Payload = new DoubleOffered { offered = true } });
            await accepts.ExpectAsync<DoubleOfferedMessage>(static offer => offer.Payload!.offered);
            await accepts.SendAsync(new DoubleOfferedMessage { PayloadURI = GamePayloadURI.DoubleOffered, Payload = new DoubleOffered { accepted = true } });
            await offers.ExpectAsync<DoubleOfferedMessage>(static answer => answer.Payload!.accepted);
        }
    }

    /// <summary>The client offers it to them, for the price that it has heard when they sat down.</summary>
    [Theory]
    [InlineData(GameMode.Onboarding, true)]
    [InlineData(GameMode.Public, false)]
    public async Task OnlyNewPlayersMayThrowTheFirstRollAgain(GameMode mode, bool mayThrow)
    {
        // A bot takes the other seat, so one client is enough. The 6 and 1 let him begin, and 5
        // and 4 are what a re-roll brings.
        await using var server = await World.StartAsync(Quick.Settings with { HasFirstGames = true, HasBots = true, Haste = 10, DiceScript = [6, 1, 5, 4] });
        using var player = await Player.EnterAsync(server, "device");
        var wish = Quick.PublicGame();
        wish.gameMode = mode;
        var joined = await player.JoinAsync(wish);
        await player.ExpectAsync<GameStartMessage>();
        await player.SendAsync(ReRoll());
        if (mayThrow)
            Assert.Equal(new[] { 5, 4 }, (await player.ExpectAsync<UndoAckMessage>()).Payload!.dices);
        else
            await player.ExpectAsync<RoomCheckAckMessage>();
        // The price is the nextUndoCost from the answer to his join; a refused re-roll must leave
        // the gems as they were.
        Assert.Equal(player.User.gems - (mayThrow ? joined.nextUndoCost : 0), (await player.CheckAsync()).gems);
    }

    private static DiceRollMessage Roll() => new() { PayloadURI = GamePayloadURI.DiceRoll, Payload = new DiceRoll() };

    private static UndoMessage ReRoll() => new() { PayloadURI = GamePayloadURI.Undo, Payload = new DiceUndo() };

    private static TokenMoveMessage Move(int token, int start, params List<int> dice) =>
        new() { PayloadURI = GamePayloadURI.TokenMove, Payload = new TokenMove { tokenIndex = token, start = start, nums = dice } };
}
