/*
 * Settles games that are given up early and checks who gets what, by how the loser and the winner
 * paid: with gold, with a ticket, or with gold from an advert. EnterAsync prepares each player's
 * means of payment, GiveUpAsync ends the game by leaving or by refusing a double, and the winner's
 * closing message tells whether he merely gets his stake back. The large test also compares gold
 * and tickets before and after; the other two follow one account over several games, to see when
 * an advert's gold counts as the player's own.
 */
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests.Rooms;

/// <summary>Games that a player gives up in the first turns. The first player is asked to play for double; either may leave.</summary>
public class EarlyEndTests
{
    /// <summary>
    /// The prize is less than the two stakes of 100 together, so a winner who paid in gold is up by
    /// 80, not by 100.
    /// </summary>
    private const int Stake = 100, Prize = 180;

    public enum Payment { Gold, Ticket, Clip }

    /// <summary>Only what an advert has paid for the loser brings nobody anything: two accounts could feed each other with it.</summary>
    [Theory]
    [InlineData(0, true, Payment.Gold, Payment.Gold, StakeBack.None)]
    [InlineData(0, true, Payment.Gold, Payment.Ticket, StakeBack.None)]
    [InlineData(0, true, Payment.Ticket, Payment.Gold, StakeBack.None)]
    [InlineData(0, true, Payment.Clip, Payment.Gold, StakeBack.Gold)]
    [InlineData(0, true, Payment.Clip, Payment.Ticket, StakeBack.Ticket)]
    [InlineData(0, true, Payment.Gold, Payment.Clip, StakeBack.None)]
    [InlineData(0, false, Payment.Gold, Payment.Gold, StakeBack.None)]
    [InlineData(1, false, Payment.Gold, Payment.Ticket, StakeBack.None)]
    [InlineData(1, false, Payment.Ticket, Payment.Clip, StakeBack.None)]
    [InlineData(1, false, Payment.Clip, Payment.Gold, StakeBack.Gold)]
    [InlineData(0, false, Payment.Clip, Payment.Ticket, StakeBack.Ticket)]
    public async Task TheWinnerHasThePot(int loserSeat, bool refusesDouble, Payment loserPays, Payment winnerPays, StakeBack back)
    {
        // The cases differ in the seat of the loser too. A double can be refused only by seat 0
        // here, because after the first turn it is the second player who may offer one.
        await using var server = await World.StartAsync(Quick.Settings with { DiceScript = [6, 1, 3, 3] });
        using var first = await EnterAsync(server, "first", loserSeat == 0 ? loserPays : winnerPays);
        using var second = await EnterAsync(server, "second", loserSeat == 1 ? loserPays : winnerPays);
        var (loser, winner) = loserSeat == 0 ? (first, second) : (second, first);
        // Counted before the game takes the stakes, so the differences below include what each
        // player paid.
        var (lost, won) = (Count(loser.User), Count(winner.User));
        await Quick.StartAsync(first, second, Quick.PublicGame(Stake));
        await Quick.PlaySixAndOneAsync(first);
        await second.ExpectAsync<TurnSwitchMessage>();
        // Asked before he gives up: only somebody who plays on a ticket is warned of losing it.
        await loser.SendAsync(new PredictWinTypeMessage { PayloadURI = GamePayloadURI.PredictWinType, Payload = new() });
        Assert.Equal(loserPays == Payment.Ticket ? "LOSE_YOUR_TICKET" : null, (await loser.ExpectAsync<PredictWinTypeMessage>()).Payload!.question);
        await GiveUpAsync(loser, winner, refusesDouble);
        var end = (await winner.ExpectAsync<GameEndMessage>()).Payload!;

        // The winner sits in the other seat, 1 - loserSeat, and must be ranked first there.
        Assert.Equal((1, back), (end.ranks![1 - loserSeat], end.stakeBack));
        // If the stake goes back, the winner ends as he began, in gold and in tickets. Otherwise a
        // ticket is used up and the whole 180 is gain, while a stake in gold leaves 180 - 100 =
        // 80.
        var (gain, tickets) = back != StakeBack.None ? (0, 0) : winnerPays == Payment.Ticket ? (Prize, -1) : (Prize - Stake, 0);
        Assert.Equal((won.Gold + gain, won.Tickets + tickets), Count(await winner.SignInAsync()));
        // The loser pays in any case, even where the winner gets no more than his own stake back.
        Assert.Equal(loserPays == Payment.Ticket ? (lost.Gold, lost.Tickets - 1) : (lost.Gold - Stake, lost.Tickets), Count(await loser.SignInAsync()));
        Assert.Equal((0, 0), server.Accounts.Change(static books => books.GetBalance()));
    }

    /// <summary>What an advert has paid stays what it is, whatever else the player does before he loses it.</summary>
    [Fact]
    public async Task GoldOfAnAdvertCountsAsOwnOnlyBesideOtherGold()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var first = await EnterAsync(server, "first", Payment.Clip);
        using var second = await EnterAsync(server, "second", Payment.Gold);
        // A private game first leaves the advert's gold what it is, so the public one after it
        // returns the stake. In the last round 200 other gold lie beside the new clip's, and the
        // loss counts as one of his own gold.
        foreach (var (wish, gift, back) in new[] { (Quick.PrivateGame(), 0, StakeBack.None), (Quick.PublicGame(), 0, StakeBack.Gold), (Quick.PublicGame(), 200, StakeBack.None) })
        {
            server.Accounts.Change(books => books.Give(books.FindByDevice("first")!.Id, gold: gift));
            await Quick.StartAsync(first, second, wish);
            await GiveUpAsync(first, second, refusesDouble: false);
            Assert.Equal(back, (await second.ExpectAsync<GameEndMessage>()).Payload!.stakeBack);
            // The winner leaves the finished game, since the next round seats both players anew.
            await second.SendAsync(new GameQuitMessage { PayloadURI = GamePayloadURI.QuitGame, Payload = new GameQuit() });
            // The advert's gold went with the stake, so the last round needs a new clip.
            if (back != StakeBack.None)
                await WatchClipAsync(server, first, "first");
        }
    }

    /// <summary>Or the player who is to be fed would lose a game first, and win two.</summary>
    [Fact]
    public async Task GoldOfAnAdvertDoesNotBecomeOwnByAnEarlyWin()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var first = await EnterAsync(server, "first", Payment.Clip);
        using var second = await EnterAsync(server, "second", Payment.Gold);
        // The first player wins once and then loses twice. His first loss still counts as paid by
        // the advert, in spite of the prize he has won since; with that used up, the second loss
        // is one of his own gold.
        foreach (var (loser, winner, back) in new[] { (second, first, StakeBack.None), (first, second, StakeBack.Gold), (first, second, StakeBack.None) })
        {
            await Quick.StartAsync(first, second, Quick.PublicGame());
            await GiveUpAsync(loser, winner, refusesDouble: false);
            Assert.Equal(back, (await winner.ExpectAsync<GameEndMessage>()).Payload!.stakeBack);
            await winner.SendAsync(new GameQuitMessage { PayloadURI = GamePayloadURI.QuitGame, Payload = new GameQuit() });
        }
    }

    /// <summary>
    /// A player without any tickets, or with none for this stake, counts as having 0.
    /// </summary>
    private static (long Gold, int Tickets) Count(UserPayload user) => (user.coins, user.betTickets?.GetValueOrDefault(Stake)?.classic ?? 0);

    private static async Task GiveUpAsync(Player loser, Player winner, bool refusesDouble)
    {
        if (!refusesDouble)
        {
            await loser.SendAsync(new GameQuitMessage { PayloadURI = GamePayloadURI.QuitGame, Payload = new GameQuit() });
            return;
        }
        await winner.SendAsync(Double(new DoubleOffered { offered = true }));
        // The answer must not go out before the offer has arrived, or there would be nothing to
        // refuse.
        await loser.ExpectAsync<DoubleOfferedMessage>();
        // An answer with accepted left at false is the refusal.
        await loser.SendAsync(Double(new DoubleOffered()));
    }

    private static async Task<Player> EnterAsync(GameServer server, string device, Payment payment)
    {
        var player = await Player.EnterAsync(server, device);
        if (payment == Payment.Ticket)
            server.Accounts.Change(books => books.GiveTicket(books.FindByDevice(device)!.Id, Stake, RoomType.Classic));
        else if (payment == Payment.Clip)
            await WatchClipAsync(server, player, device);
        // Tickets and gold were changed on the server after the player had entered. Signing in
        // again brings his User up to date, from which the tests take their first count.
        await player.SignInAsync();
        return player;
    }

    /// <summary>The player has next to nothing left, and is let into the next game.</summary>
    private static async Task WatchClipAsync(GameServer server, Player player, string device)
    {
        // Takes all but 30 gold, whatever the account holds. That is less than the stake of 100,
        // so he can't pay for the next game without the advert's gold.
        server.Accounts.Change(books => books.FindByDevice(device) is { } account && books.TryTake(account.Id, gold: account.Gold - 30));
        await player.SendAsync(new GetAdRewardMessage { PayloadURI = UserPayloadURI.GetAdReward, Payload = new() { rewardType = (int)AdRewardType.LowBalance } }, RouterHeader.User);
        // A refused reward would otherwise show only later, as a game that can't be joined or a
        // wrong stakeBack.
        Assert.Equal(0, (await player.ExpectAsync<AdRewardAckMessage>()).Payload!.errorCode);
    }

    /// <summary>
    /// Offer and answer travel in the same kind of message; the flags in the payload tell them
    /// apart.
    /// </summary>
    private static DoubleOfferedMessage Double(DoubleOffered offer) => new() { PayloadURI = GamePayloadURI.DoubleOffered, Payload = offer };
}
