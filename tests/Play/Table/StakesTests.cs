/*
 * Plays doubling offers and re-rolls through two clients on one server, and checks that both
 * screens and the server's books agree afterwards. A test seats the pair with
 * TwoAtTheTable.SitDown, lets PlayUntil move both until the wanted moment comes, clicks, and then
 * waits on each client in turn, since each learns of a change for itself. Offer does this for the
 * cube and returns with the dialog open in front of whoever must answer. PlayUntil fails once a
 * game is over, so a test that plays on after the event also proves that the game has survived it.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Platform;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Play.Table;

/// <summary>Stakes and dice that change during a game, between two people at one table.</summary>
public class StakesTests
{
    /// <summary>
    /// Measured with a Stopwatch, so it limits the real time of the test run and not the seconds
    /// that pass in the game.
    /// </summary>
    private static readonly TimeSpan longestGame = TimeSpan.FromMinutes(2);

    [Fact]
    public async Task AnAcceptedDoubleRaisesTheStakeForBothAndTheGameGoesOn()
    {
        await using var table = await TwoAtTheTable.SitDown(seed: 1);
        var (offers, answers) = Offer(table);
        answers.ClickButton("ACCEPT");
        foreach (var player in table.Players)
        {
            player.WaitFor(IsSettled, "for the dialog to close");
            // The stake of 100 has become 200, the cube shows 2, and it belongs to the seat that
            // accepted.
            Assert.Equal((200, 2, answers.Seat), player.Look(static game => (game.betPool, game.curDoubleValue, game.curDoubleUser)));
            Assert.True(player.See<GameBoard, bool>(board => board.GetPlayerHandler(GameManager.I.gameData!.activeIndex).IsTimerRunning()));
        }
        table.AssertPursesAreTheServers();
        // At a small table the cube is turned once.
        var turn = answers.Look(static game => game.GetSelfPlayer()!.turnCount);
        // The condition runs before every step of either player, so the assertion in it guards the
        // whole stretch. With a turnCount of 3 at the start it ends at 5, so at least one whole
        // turn of the player who accepted lies in between.
        table.PlayUntil(player =>
        {
            Assert.False(CanDouble(player));
            return player == answers && player.Look(game => game.GetSelfPlayer()!.turnCount > turn + 1);
        });
        Assert.DoesNotContain(table.Players, static player => player.Problems.Any());
    }

    /// <summary>Whoever comes back in the middle of an offer finds it open, and can still answer or wait.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task AnOfferOutlivesABrokenLine(bool isLineOfWhoOffers)
    {
        await using var table = await TwoAtTheTable.SitDown(seed: 7);
        var (offers, answers) = Offer(table);
        var cutOff = isLineOfWhoOffers ? offers : answers;
        var other = table.OpponentOf(cutOff);
        // The line is whole again only after the opponent has read the message, so the break has
        // surely been noticed at the table.
        table.WhileCutOff(cutOff, () => other.WaitToRead("Connection lost"));
        while (other.Reads("Connection lost"))
            Thread.Sleep(1);
        cutOff.WaitFor(static () => !Network.IsCutOff && GameManager.I.gameState == GameState.Active, "to come back");
        // The offer must still be open after the return; otherwise the click on ACCEPT below would
        // have nothing to answer.
        Assert.False(cutOff.Ask(IsSettled));
        answers.ClickButton("ACCEPT");
        foreach (var player in table.Players)
        {
            player.WaitFor(IsSettled, "for the dialog to close");
            Assert.Equal((200, 2), player.Look(static game => (game.betPool, game.curDoubleValue)));
        }
        table.AssertPursesAreTheServers();
        var turn = offers.Look(static game => game.GetSelfPlayer()!.turnCount);
        table.PlayUntil(player => player == offers && player.Look(game => game.GetSelfPlayer()!.turnCount > turn));
    }

    /// <summary>
    /// With false nobody clicks at all, and the wait for the end lets the time for the answer run
    /// out.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task WhoDoesNotAcceptHasLostTheOldStake(bool refuses)
    {
        await using var table = await TwoAtTheTable.SitDown(seed: 2);
        var (offers, answers) = Offer(table);
        if (refuses)
            answers.ClickButton("REFUSE");
        foreach (var player in table.Players)
            player.WaitFor(static () => GameManager.I.gameState == GameState.Over && IsSettled(), "for the game to end");
        Assert.Equal((1, 2), (offers.Ask(static () => GameManager.I.LastRank), answers.Ask(static () => GameManager.I.LastRank)));
        // An offer that was not accepted leaves the pool at 100, so only the old stake is lost.
        Assert.Equal(100, answers.Look(static game => game.betPool));
        answers.WaitToRead(refuses ? "You did not want to play for double." : "You did not answer in time.");
        // Whoever offered reads the same sentence in both cases; only the other one is told
        // whether he refused or was too late.
        offers.WaitToRead($"{answers.Look(static game => game.GetSelfPlayer()!.name)} did not want to play for double.");
        table.AssertPursesAreTheServers();
    }

    /// <summary>Nobody can play for more than both have.</summary>
    [Fact]
    public async Task APoorPlayerDoublesToTheLastCoinAndThenNobodyDoublesAnyMore()
    {
        const int left = 30;
        // The spending happens before anybody sits down. From 1000 gold, 870 would go and 130
        // stay: 100 for the stake and 30 for the double.
        await using var table = await TwoAtTheTable.SitDown(seed: 3, table =>
        {
            var poor = table.Players[0];
            table.Server.Spend(poor.Device, poor.Purse.Gold - 100 - left);
        });
        var (_, answers) = Offer(table);
        answers.ClickButton("ACCEPT");
        foreach (var player in table.Players)
        {
            player.WaitFor(IsSettled, "for the dialog to close");
            // The pool grows by what the poorer player still has, to 130 and not to 200.
            Assert.Equal(100 + left, player.Look(static game => game.betPool));
        }
        table.AssertPursesAreTheServers();
        Assert.Equal(0, table.Players[0].Purse.Gold);
        var turns = 0;
        table.PlayUntil(player =>
        {
            Assert.False(CanDouble(player));
            // Counts looks at the players, not turns of the game: the 201st look ends it, after
            // 100 steps by each.
            return ++turns > 200;
        });
    }

    /// <summary>Whoever does not like his dice pays for others; both see those, and the purse is the server's.</summary>
    [Fact]
    public async Task OtherDiceArePaidForAndBothSeeThem()
    {
        await using var table = await TwoAtTheTable.SitDown(seed: 4);
        var buyer = table.PlayUntil(static player => player.See<UndoHandler, bool>(static button => button.timerRunning));
        var (gems, price) = (buyer.Purse.Gems, buyer.See<UndoHandler, int>(static button => button.undoCharge));
        // With a price of zero the wait for the payment would be over at once and prove nothing.
        Assert.True(price > 0);
        buyer.Click<UndoHandler>(static button => button.timerRunning, "other dice");
        buyer.WaitFor(() => UserManager.I.userData!.gems == gems - price, "to pay");
        table.AssertPursesAreTheServers();
        table.OpponentOf(buyer).WaitToRead("Bought a re-roll");
        // The second roll of a turn can be changed too; this time it stands.
        buyer.WaitFor(static () => GameManager.I.gameBoard!.IsUndoActive, "for the second choice");
        // The two waits need this order: before the second choice opens it is not active either,
        // and this one would pass too early.
        buyer.WaitFor(static () => !GameManager.I.gameBoard!.IsUndoActive, "for the time to run out");
        // Copied into an array, so that the comparison keeps these dice even if the client's list
        // changes.
        var dice = buyer.Look(static game => game.GetSelfPlayer()!.lastRolls.ToArray());
        table.OpponentOf(buyer).WaitFor(() => GameManager.I.gameData!.GetOpponentPlayer()!.lastRolls.SequenceEqual(dice), "to see the dice");
        var turn = buyer.Look(static game => game.GetSelfPlayer()!.turnCount);
        table.PlayUntil(player => player == buyer && player.Look(game => game.GetSelfPlayer()!.turnCount > turn));
        Assert.DoesNotContain(table.Players, static player => player.Problems.Any());
    }

    /// <summary>Whoever lacks the gems can watch an advert for other dice, while his own time runs. A line that breaks meanwhile costs him neither.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task AnAdvertPaysForOtherDiceInTheMiddleOfATurn(bool isLineBad)
    {
        await using var table = await TwoAtTheTable.SitDown(seed: 4, static table =>
        {
            foreach (var player in table.Players)
            {
                // The server's books come first, because the amount is read from the client's own
                // count, which the next line sets to zero.
                table.Server.Spend(player.Device, gems: player.Purse.Gems);
                player.Ask(static () => UserManager.I.userData!.gems = 0);
            }
        });
        var viewer = table.PlayUntil(static player => player.See<UndoHandler, bool>(static button => button.timerRunning));
        var (turn, dice) = viewer.Look(static game => (game.GetSelfPlayer()!.turnCount, game.GetSelfPlayer()!.lastRolls.ToArray()));
        viewer.WaitFor(static () => AdsManager.I.IsRewardedAdReady(), "for an advert");
        viewer.Click<UndoHandler>(static button => button.timerRunning, "other dice");
        viewer.WaitFor(static () => ScreenState.I.IsAdOpen, "to see the advert");
        if (isLineBad)
            table.CutLineOf(viewer);
        table.OpponentOf(viewer).WaitToRead("Bought a re-roll");
        // Ends only when the dice differ from those noted before the advert.
        viewer.WaitFor(() => !GameManager.I.gameData!.GetSelfPlayer()!.lastRolls.SequenceEqual(dice), "for the new dice");
        table.AssertPursesAreTheServers();
        table.PlayUntil(player => player == viewer && player.Look(game => game.GetSelfPlayer()!.turnCount > turn));
        Assert.False(viewer.Look(static game => game.GetSelfPlayer()!.CanShowAdBasedReRoll), "Once in a game is enough.");
        Assert.DoesNotContain(table.Players, static player => player.Problems.Any());
    }

    /// <summary>Whatever the players do to each other, and whatever breaks, the game comes to its end.</summary>
    [Theory]
    [InlineData(10)]
    [InlineData(20)]
    public async Task AWholeGameWithDoublesOtherDiceAndBrokenLinesNeverStandsStill(int seed)
    {
        var chance = new Random(seed);
        await using var table = await TwoAtTheTable.SitDown(seed, roomType: RoomType.Hypergammon);
        var time = System.Diagnostics.Stopwatch.StartNew();
        while (table.Players.Any(static player => player.Ask(static () => GameManager.I.gameState != GameState.Over)))
        {
            Assert.True(time.Elapsed < longestGame, string.Join('\n', table.Players.Select(static player => player.Look(static game =>
                $"{GameManager.I.gameState}, turn of {game.activeIndex}, {game.GetActivePlayer()?.playerState}, double {game.isDoubleActive}"))));
            foreach (var player in table.Players)
            {
                // Rolled for each player in each round, so on average a line breaks once in 500 of
                // his rounds.
                if (chance.Next(500) == 0)
                    table.CutLineOf(player);
                if (!Decide(player))
                    player.PlayOn();
            }
            Thread.Sleep(20);
        }
        table.AssertPursesAreTheServers();

        // Of ten numbers, 0 tries the cube, 1 and 2 other dice, 3 to 7 a button, and 8 and 9
        // nothing. False also comes back when there was nothing to click, and then the player
        // plays on as usual.
        bool Decide(TablePlayer player) => chance.Next(10) switch
        {
            0 => player.TryClick<ToolButton>(static button => !button.LooksOff),
            < 3 => player.TryClick<UndoHandler>(static button => button.timerRunning),
            < 8 => player.TryClick<Button>(static button => button.Text is "DOUBLE" or "ACCEPT" && button.InvitesClick),
            _ => false,
        };
    }

    private static (TablePlayer Offers, TablePlayer Answers) Offer(TwoAtTheTable table)
    {
        var offers = table.PlayUntil(CanDouble);
        var answers = table.OpponentOf(offers);
        offers.Click<ToolButton>(static button => !button.LooksOff, "the cube");
        offers.ClickButton("DOUBLE");
        // An offer that is lost with the line can be made again.
        answers.WaitFor(() => !IsSettled() || offers.Ask(IsSettled), "for the offer");
        // If the answering side still shows no dialog, the wait ended because the offer had closed
        // at the other side. The next attempt may come from either player, so callers must use the
        // returned pair.
        return answers.Ask(IsSettled) ? Offer(table) : (offers, answers);
    }

    /// <summary>
    /// A missing button counts as no, just like one that is hidden or looks off.
    /// </summary>
    private static bool CanDouble(TablePlayer player) => player.See<ActionBar, bool>(static actions => actions.doublingButton is { IsActive: true, LooksOff: false });

    /// <summary>
    /// Reads the client whose stage is entered, so it must run inside Ask or WaitFor of the player
    /// who is meant.
    /// </summary>
    private static bool IsSettled() => !ModalManager.I.IsModalOpenByName(ModalNames.DoublingOffer);
}
