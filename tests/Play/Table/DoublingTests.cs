/*
 * Tests offering, accepting, refusing and ignoring a doubled stake, with lines that are cut,
 * slowed or stalled and once with a world put to sleep. Several tests get an open dialog from
 * Doubling.Offer; those that must disturb the line first play until Doubling.CanDouble and press
 * the cube themselves. After an answer they wait for the dialog to close and then compare stake
 * and cube, 200 and 2 for a plain double of 100. Many end by checking that the purses on the
 * clients match the server's.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Server;
using Ruzizezare.Worlds;

namespace Ruzizezare.Play.Table;

/// <summary>A stake that is doubled during a game, between two people at one table.</summary>
public class DoublingTests
{
    [Fact]
    public async Task AnAcceptedDoubleRaisesTheStakeForBothAndTheGameGoesOn()
    {
        await using var table = await TwoAtTheTable.SitDown(seed: 1);
        var (offers, answers) = Doubling.Offer(table);
        answers.ClickButton("ACCEPT");
        foreach (var player in table.Players)
        {
            player.WaitFor(Doubling.IsSettled, "for the dialog to close");
            // The stake of 100 has become 200, the cube stands at 2, and curDoubleUser is the seat
            // of whoever accepted, on both clients alike.
            Assert.Equal((200, 2, answers.Seat), player.Look(static game => (game.betPool, game.curDoubleValue, game.curDoubleUser)));
            Assert.True(player.See<GameBoard, bool>(board => board.GetPlayerHandler(GameManager.I.gameData!.activeIndex).IsTimerRunning()));
        }
        table.AssertPursesAreTheServers();
        Assert.All(table.Players, static player => Assert.True(player.Reads($"{player.Purse.Gold}")));
        // At a small table the cube is turned once.
        var turn = answers.Look(static game => game.GetSelfPlayer()!.turnCount);
        // The condition is a check as well: whenever it is asked, the player in question must not
        // be able to double. It ends when the accepter is more than one turn further, so from turn
        // 3 play goes on to turn 5.
        table.PlayUntil(player =>
        {
            Assert.False(Doubling.CanDouble(player));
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
        var (offers, answers) = Doubling.Offer(table);
        var cutOff = isLineOfWhoOffers ? offers : answers;
        var other = table.OpponentOf(cutOff);
        // The line stays cut until the opponent has read of it, so the break is noticed before it
        // heals.
        table.WhileCutOff(cutOff, () => other.WaitToRead("Connection lost"));
        other.WaitFor(() => !other.Reads("Connection lost"), "for the opponent to come back");
        cutOff.WaitFor(static () => !Network.IsCutOff && GameManager.I.gameState == GameState.Active, "to come back");
        // Checked before anybody answers: the dialog must be open on the client that was away,
        // also when that is the one who offers.
        Assert.False(cutOff.Ask(Doubling.IsSettled));
        answers.ClickButton("ACCEPT");
        foreach (var player in table.Players)
        {
            player.WaitFor(Doubling.IsSettled, "for the dialog to close");
            Assert.Equal((200, 2), player.Look(static game => (game.betPool, game.curDoubleValue)));
        }
        table.AssertPursesAreTheServers();
        var turn = offers.Look(static game => game.GetSelfPlayer()!.turnCount);
        table.PlayUntil(player => player == offers && player.Look(game => game.GetSelfPlayer()!.turnCount > turn));
    }

    /// <summary>He would go to a friend who challenges him, and reads what leaving costs.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task AnOfferWaitsUntilItIsClearWhetherHeLeavesForAFriend(bool leaves)
    {
        await using var table = await TwoAtTheTable.SitDown(seed: 1);
        using var friend = table.LetIn(seed: 3);
        friend.Ask(static () => Stage.Current.Scenes.Load(SceneNames.Home));
        friend.Live(2);
        var (_, answers) = Doubling.Offer(table);
        var code = answers.Ask(static () => UserManager.I.userData!.gameCode!);
        // The challenge is sent while the offer is open, so the answerer faces two questions at
        // once. After JOIN, QUIT must end in the private game with the offer gone, while NO must
        // leave him an offer that ACCEPT still answers.
        friend.Ask(() =>
        {
            PrivateGame.StartPrivateGame(challengedGameCode: code);
            return true;
        });
        answers.ClickButton("JOIN");
        answers.ClickButton(leaves ? "QUIT" : "NO");
        if (leaves)
            answers.WaitFor(static () => GameManager.I is { gameState: GameState.Active, gameConfiguration.gameMode: GameMode.Private } && Doubling.IsSettled(), "for the game with his friend");
        else
        {
            answers.ClickButton("ACCEPT");
            foreach (var player in table.Players)
                player.WaitFor(static () => GameManager.I.gameData!.curDoubleValue == 2 && Doubling.IsSettled(), "for the stake to rise");
        }
        table.AssertPursesAreTheServers();
    }

    /// <summary>Both are said again when the line is back.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task AnOfferAndItsAnswerAreHeardAlsoIfTheyGetLost(bool isOfferLost)
    {
        await using var table = await TwoAtTheTable.SitDown(seed: 5);
        var offers = table.PlayUntil(Doubling.CanDouble);
        var answers = table.OpponentOf(offers);
        // One of the two messages is lost in each case: with true the offer, with false the
        // answer.
        Lose(isOfferLost, offers, () => Doubling.Press(offers));
        answers.WaitFor(static () => !Doubling.IsSettled(), "for the offer");
        Lose(!isOfferLost, answers, () => answers.ClickButton("ACCEPT"));
        foreach (var player in table.Players)
        {
            player.WaitFor(Doubling.IsSettled, "for the dialog to close");
            Assert.Equal((200, 2), player.Look(static game => (game.betPool, game.curDoubleValue)));
        }
        table.AssertPursesAreTheServers();

        void Lose(bool isLost, TablePlayer speaker, Action word)
        {
            // A delay of ten hours holds the message back while the speaker lives on for a second.
            // The line is then cut with the message still under way, so what the other hears must
            // have been said again afterwards. The delay is lifted first so that it does not hold
            // up the return.
            if (isLost)
                table.SlowDownLineOf(speaker, TimeSpan.FromHours(10));
            word();
            speaker.Live(1);
            if (!isLost)
                return;
            table.SlowDownLineOf(speaker, default);
            table.CutLineOf(speaker);
        }
    }

    /// <summary>He can't be asked, and draws on his reserve until he comes back. The silence may pass without a break, too.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task NobodyIsBeatenByAnOfferThatHeCannotHear(bool breaks)
    {
        await using var table = await TwoAtTheTable.SitDown(seed: 2);
        var offers = table.PlayUntil(Doubling.CanDouble);
        var answers = table.OpponentOf(offers);
        var reserve = answers.Look(static game => game.GetSelfPlayer()!.penaltyTimeLeft);
        // What is said in the meantime is heard after it.
        table.SlowDownLineOf(answers, breaks ? TimeSpan.FromHours(10) : TimeSpan.FromSeconds(12));
        Doubling.Press(offers);
        offers.Live(breaks ? 30 : 12);
        table.SlowDownLineOf(answers, default);
        if (breaks)
            table.CutLineOf(answers);
        answers.ClickButton("ACCEPT");
        foreach (var player in table.Players)
        {
            player.WaitFor(Doubling.IsSettled, "for the dialog to close");
            Assert.Equal((200, 2), player.Look(static game => (game.betPool, game.curDoubleValue)));
            // Thirty seconds of silence may cost 10 to 25 of the reserve, since part of the time
            // passes before it is drawn on. From a reserve of 60, both clients would have to show
            // 35 to 50 for the answerer.
            if (breaks)
                Assert.InRange(player.Look(game => game.GetPlayer(answers.Seat)!.penaltyTimeLeft), reserve - 25, reserve - 10);
        }
        table.AssertPursesAreTheServers();
    }

    /// <summary>The lid of the computer may be closed between the two.</summary>
    [Fact]
    public async Task ABotThatAnswersAnOfferADayLaterHasLostNoTime()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1 });
        using var player = new TablePlayer(new Cable(server), seed: 1);
        player.SitDown();
        player.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the game");
        for (; !Doubling.CanDouble(player); player.Live(.1))
            player.PlayOn();
        Doubling.Press(player);
        player.Live(1);
        // The second before gives the offer time to go out; then a day passes with the answer
        // still due. If that day counted against the bot, the game would be over instead of
        // doubled.
        World.Of(server).Sleep(TimeSpan.FromDays(1));
        player.WaitFor(static () => GameManager.I.gameData!.curDoubleValue == 2 && Doubling.IsSettled(), "for the answer");
        var turn = player.Look(static game => game.GetSelfPlayer()!.turnCount);
        for (; player.Look(game => game.GetSelfPlayer()!.turnCount) == turn; player.Live(.1))
            player.PlayOn();
        Assert.Equal((GameState.Active, 2, turn + 1), player.Look(static game => (GameManager.I.gameState, game.curDoubleValue, game.GetSelfPlayer()!.turnCount)));
    }

    /// <summary>The clock of who offers stands for him at once, and for the server only when it hears of it.</summary>
    [Fact]
    public async Task AfterAnOfferThatCameLateNoClockShowsTimeThatIsGone()
    {
        await using var table = await TwoAtTheTable.SitDown(seed: 2);
        var offers = table.PlayUntil(Doubling.CanDouble);
        var answers = table.OpponentOf(offers);
        table.StallLineOf(offers, TimeSpan.FromSeconds(12), isMute: true);
        Doubling.Press(offers);
        answers.WaitFor(static () => !Doubling.IsSettled(), "for the offer");
        answers.ClickButton("ACCEPT");
        offers.WaitFor(Doubling.IsSettled, "for the answer");
        // Both clients must agree on the offerer's clock to within 4 seconds, so a difference of
        // the full 12 seconds of the stall would fail.
        Assert.Equal(GetTime(answers), GetTime(offers), 4f);

        // Adds turn time and reserve as the viewer's board has them, so it does not matter which
        // of the two the time came from.
        float GetTime(TablePlayer viewer) => viewer.See((GameBoard board) => board.GetPlayerHandler(offers.Seat).normalTurnTimer.timeCheck + board.GetPlayerHandler(offers.Seat).penaltyTimer.stateTime);
    }

    [Fact]
    public async Task AnOfferThatIsHeardOfLateShowsWhatIsLeftToAnswerIt()
    {
        await using var table = await TwoAtTheTable.SitDown(seed: 2);
        var offers = table.PlayUntil(Doubling.CanDouble);
        var answers = table.OpponentOf(offers);
        table.StallLineOf(answers, TimeSpan.FromSeconds(7), isMute: false);
        Doubling.Press(offers);
        answers.WaitFor(static () => !Doubling.IsSettled(), "for the offer");
        // Compares the time already used up. After a stall of 7 seconds it must be 5 to 7; a
        // dialog that counted from its own arrival would show about 0.
        Assert.InRange(answers.Look(static game => game.doubleOfferTime - game.doubleOfferTimeLeft), 5, 7);
    }

    [Fact]
    public async Task WhoeverDoesNotComeBackToAnOfferLosesWithHisReserve()
    {
        await using var table = await TwoAtTheTable.SitDown(seed: 2);
        var offers = table.PlayUntil(Doubling.CanDouble);
        var answers = table.OpponentOf(offers);
        var reserve = answers.Look(static game => game.GetSelfPlayer()!.penaltyTimeLeft);
        table.WhileCutOff(answers, () =>
        {
            Doubling.Press(offers);
            // The reserve is not drawn on at once, so the game must outlast it. With a reserve of
            // 60, it still runs after 60 seconds and must be won by the offerer after 80.
            offers.Live(reserve);
            Assert.Equal(GameState.Active, offers.Ask(static () => GameManager.I.gameState));
            offers.Live(20);
            Assert.Equal((GameState.Over, 1), offers.Ask(static () => (GameManager.I.gameState, GameManager.I.LastRank)));
        });
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task WhoDoesNotAcceptHasLostTheOldStake(bool refuses)
    {
        await using var table = await TwoAtTheTable.SitDown(seed: 2);
        var (offers, answers) = Doubling.Offer(table);
        // Without a click the offer runs out by itself, with the same result: offerer first,
        // answerer second, stake still 100. The reason shown differs for the answerer, while the
        // offerer reads the same sentence either way.
        if (refuses)
            answers.ClickButton("REFUSE");
        foreach (var player in table.Players)
            player.WaitFor(static () => GameManager.I.gameState == GameState.Over && Doubling.IsSettled(), "for the game to end");
        Assert.Equal((1, 2), (offers.Ask(static () => GameManager.I.LastRank), answers.Ask(static () => GameManager.I.LastRank)));
        Assert.False(offers.See<GameBoard, bool>(static board => board.GetPlayerHandler(GameManager.I.gameData!.selfIndex).RollButton.Active));
        Assert.Equal(100, answers.Look(static game => game.betPool));
        answers.WaitToRead(refuses ? "You did not want to play for double." : "You did not answer in time.");
        offers.WaitToRead($"{answers.Look(static game => game.GetSelfPlayer()!.name)} did not want to play for double.");
        table.AssertPursesAreTheServers();
    }

    /// <summary>Nobody can play for more than both have.</summary>
    [Fact]
    public async Task APoorPlayerDoublesToTheLastCoinAndThenNobodyDoublesAnyMore()
    {
        const int left = 30;
        // The callback runs before the stakes are paid. A purse of 1000 would lose 870 and keep
        // 130: 100 go into the game and 30 remain. The double therefore raises the stake to 130
        // instead of 200 and empties his purse.
        await using var table = await TwoAtTheTable.SitDown(seed: 3, table =>
        {
            var poor = table.Players[0];
            table.Server.Spend(poor.Device, poor.Purse.Gold - 100 - left);
        });
        var (_, answers) = Doubling.Offer(table);
        answers.ClickButton("ACCEPT");
        foreach (var player in table.Players)
        {
            player.WaitFor(Doubling.IsSettled, "for the dialog to close");
            Assert.Equal(100 + left, player.Look(static game => game.betPool));
        }
        table.AssertPursesAreTheServers();
        Assert.Equal(0, table.Players[0].Purse.Gold);
        var turns = 0;
        // Counts how often the condition is asked, not the turns of the game. It stops at the
        // 201st time, and each time the player asked about must be unable to double.
        table.PlayUntil(player =>
        {
            Assert.False(Doubling.CanDouble(player));
            return ++turns > 200;
        });
    }
}
