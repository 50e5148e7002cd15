/*
 * Plays two clients against one server to check the offer of other dice in the middle of a turn.
 * Each test plays until one player's UndoHandler is running its timer, then clicks it under
 * different conditions: with enough gems, on a stalled line, with gems already spent, on the way
 * to the lobby, or with an advert in place of gems. What counts afterwards is that both clients
 * and the server agree on dice and purses, and that no client has reported problems.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Platform;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Play.Table;

/// <summary>Dice that are paid for during a game, between two people at one table.</summary>
public class OtherDiceTests
{
    /// <summary>Whoever does not like his dice pays for others; both see those, and the purse is the server's.</summary>
    [Fact]
    public async Task OtherDiceArePaidForAndBothSeeThem()
    {
        await using var table = await TwoAtTheTable.SitDown(seed: 4);
        // PlayUntil hands back the player for whom the condition came true, so the buyer is
        // whoever is offered other dice first.
        var buyer = table.PlayUntil(static player => player.See<UndoHandler, bool>(static button => button.timerRunning));
        // Both are read before the click, since paying changes the purse and the button may not
        // keep its charge.
        var (gems, price) = (buyer.Purse.Gems, buyer.See<UndoHandler, int>(static button => button.undoCharge));
        Assert.True(price > 0);
        buyer.Click<UndoHandler>(static button => button.timerRunning, "other dice");
        buyer.WaitFor(() => UserManager.I.userData!.gems == gems - price, "to pay");
        table.AssertPursesAreTheServers();
        table.OpponentOf(buyer).WaitToRead("Bought a re-roll");
        // The second roll of a turn can be changed too; this time it stands.
        buyer.WaitFor(static () => GameManager.I.gameBoard!.IsUndoActive, "for the second choice");
        // Only when the second offer has come and gone are the dice final. Read earlier, they
        // could still change before the opponent's copy is compared.
        buyer.WaitFor(static () => !GameManager.I.gameBoard!.IsUndoActive, "for the time to run out");
        var dice = buyer.Look(static game => game.GetSelfPlayer()!.lastRolls.ToArray());
        // The buyer is the opponent in the other client's data, hence GetOpponentPlayer here and
        // GetSelfPlayer above.
        table.OpponentOf(buyer).WaitFor(() => GameManager.I.gameData!.GetOpponentPlayer()!.lastRolls.SequenceEqual(dice), "to see the dice");
        var turn = buyer.Look(static game => game.GetSelfPlayer()!.turnCount);
        // Reaching the buyer's next turn shows that the game was not stuck by the purchase.
        table.PlayUntil(player => player == buyer && player.Look(game => game.GetSelfPlayer()!.turnCount > turn));
        Assert.DoesNotContain(table.Players, static player => player.Problems.Any());
    }

    [Fact]
    public async Task OtherDiceRollUntilTheServerHasDealt()
    {
        await using var table = await TwoAtTheTable.SitDown(seed: 4);
        var buyer = table.PlayUntil(static player => player.See<UndoHandler, bool>(static button => button.timerRunning));
        // Must come before the click, so that the answer is held up for eight seconds and the dice
        // have something to wait for.
        table.StallLineOf(buyer, TimeSpan.FromSeconds(8), isMute: true);
        buyer.Click<UndoHandler>(static button => button.timerRunning, "other dice");
        buyer.Live(1);
        // An empty rolledDices means that the new roll is not here yet. The animation is checked
        // every tenth of a second until it is, so a pause in between fails the test.
        while (buyer.Look(static game => game.GetSelfPlayer()!.rolledDices.Count == 0))
        {
            Assert.True(buyer.See((GameBoard board) => board.GetPlayerHandler(buyer.Seat).IsRollAnimationRunning()));
            buyer.Live(.1);
        }
        buyer.WaitFor(() => !buyer.See((GameBoard board) => board.GetPlayerHandler(buyer.Seat).IsRollAnimationRunning()), "for the dice to lie still");
        // The faces that the dice come to rest on must be the first two numbers of the roll from
        // the server.
        Assert.Equal(buyer.Look(static game => game.GetSelfPlayer()!.lastRolls.Take(2)), buyer.See((GameBoard board) => board.GetPlayerHandler(buyer.Seat).Dices.Select(static die => die.rollEndNum).ToArray()));
        Assert.DoesNotContain(table.Players, static player => player.Problems.Any());
    }

    /// <summary>He may have spent his gems on another device a moment ago.</summary>
    [Fact]
    public async Task WhoeverIsRefusedOtherDiceGoesOnWithHis()
    {
        await using var table = await TwoAtTheTable.SitDown(seed: 4);
        var buyer = table.PlayUntil(static player => player.See<UndoHandler, bool>(static button => button.timerRunning));
        var dice = buyer.Look(static game => game.GetSelfPlayer()!.lastRolls.ToArray());
        // Spends at the server and does not wait for the client to hear of it, so the button still
        // offers a purchase that the server will refuse.
        table.Server.Spend(buyer.Device, gems: buyer.Purse.Gems);
        buyer.Click<UndoHandler>(static button => button.timerRunning, "other dice");
        buyer.Live(2);
        // After the refusal the dice must not go on rolling for an answer that will not come.
        Assert.False(buyer.See((GameBoard board) => board.GetPlayerHandler(buyer.Seat).IsRollAnimationRunning()));
        buyer.ClickButton("ROLL");
        // The roll must give the dice that he had before the click: he paid nothing and got
        // nothing new.
        buyer.WaitFor(() => GameManager.I.gameData!.GetSelfPlayer()!.rolledDices.SequenceEqual(dice), "for the same dice");
        var turn = buyer.Look(static game => game.GetSelfPlayer()!.turnCount);
        table.PlayUntil(player => player == buyer && player.Look(game => game.GetSelfPlayer()!.turnCount > turn));
        Assert.DoesNotContain(table.Players, static player => player.Problems.Any());
    }

    [Fact]
    public async Task TheTimeForOtherDiceCanRunOutOnTheWayHome()
    {
        await using var table = await TwoAtTheTable.SitDown(seed: 4);
        var leaver = table.PlayUntil(static player => player.See<UndoHandler, bool>(static button => button.timerRunning));
        leaver.See<UndoHandler, bool>(static button =>
        {
            // The time is so short that it runs out after the move to the lobby has begun, when
            // the table is being left. Both calls stand in one step so that no frame comes between
            // them.
            button.EnableForTime(cost: 0, seconds: .001f, showRerollNudge: false);
            GameManager.I.MoveToLobby();
            return true;
        });
        leaver.WaitFor(static () => Stage.Current.Scenes.ActiveName == SceneNames.Home, "to come home");
        Assert.Empty(leaver.Problems);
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
                table.Server.Spend(player.Device, gems: player.Purse.Gems);
                // Waits until each client knows that it has no gems. The button can then lead to
                // an advert and not to a purchase.
                player.WaitFor(static () => UserManager.I.userData!.gems == 0, "to hear of it");
            }
        });
        var viewer = table.PlayUntil(static player => player.See<UndoHandler, bool>(static button => button.timerRunning));
        var (turn, dice) = viewer.Look(static game => (game.GetSelfPlayer()!.turnCount, game.GetSelfPlayer()!.lastRolls.ToArray()));
        // An advert has to be loaded before the click, or there would be nothing to open.
        viewer.WaitFor(static () => AdsManager.I.IsRewardedAdReady(), "for an advert");
        viewer.Click<UndoHandler>(static button => button.timerRunning, "other dice");
        viewer.WaitFor(static () => ScreenState.I.IsAdOpen, "to see the advert");
        // The clock must be the active node with the highest layer, which means that nothing
        // covers it, the advert included.
        viewer.WaitFor(static () => ModalManager.I.Find<Chip>() is { IsActive: true } clock
            && Stage.Current.Root.FindAll<Node>().Where(static node => node.IsActive).MaxBy(static node => node.Layer) == clock, "to see his clock above it");
        // The line breaks while the advert is open, so the reward has to reach the server over a
        // new one.
        if (isLineBad)
            table.CutLineOf(viewer);
        table.OpponentOf(viewer).WaitToRead("Bought a re-roll");
        // Compares with the dice from before the click, as the opponent's message alone does not
        // show that the viewer has his new ones.
        viewer.WaitFor(() => !GameManager.I.gameData!.GetSelfPlayer()!.lastRolls.SequenceEqual(dice), "for the new dice");
        table.AssertPursesAreTheServers();
        table.PlayUntil(player => player == viewer && player.Look(game => game.GetSelfPlayer()!.turnCount > turn));
        Assert.False(viewer.Look(static game => game.GetSelfPlayer()!.CanShowAdBasedReRoll), "Once in a game is enough.");
        Assert.DoesNotContain(table.Players, static player => player.Problems.Any());
    }
}
