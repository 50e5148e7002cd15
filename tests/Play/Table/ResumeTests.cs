/*
 * Breaks, silences or stalls a player's line in the middle of a turn, a quit or a search, and
 * checks that client and server agree once it is back. Most tests play to a chosen moment, slow
 * the line down, let the player act, restore the speed and then cut the line, so that the client
 * has to connect anew. What was done is then compared through the game state, the purses and the
 * chat. Talk counts what one player hears from the other, and must be listening before anything is
 * said.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Server;
using Ruzizezare.Worlds;

namespace Ruzizezare.Play.Table;

/// <summary>What a player says while his line breaks is heard all the same, and once.</summary>
public class ResumeTests
{
    /// <summary>So a line is before it breaks: what goes into it is lost.</summary>
    private static readonly TimeSpan silence = TimeSpan.FromHours(10);

    /// <summary>At random moments the player to move clicks on, talks and gives into a line that is about to break. A part of it may arrive, and its
    /// confirmation not.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    public async Task NothingOfATurnIsLost(int seed)
    {
        // It decides when the line breaks and what is done before that, so a failing seed can be
        // played again.
        var chance = new Random(seed);
        var (breaks, losses) = (0, 0);
        for (var game = 0; game < 4; game++)
        {
            // The seeds of the cases don't overlap: seed 2 plays the tables 200 to 203.
            await using var table = await TwoAtTheTable.SitDown(100 * seed + game);
            var talks = table.Players.Select(player => new Talk(player, table.OpponentOf(player))).ToArray();
            // At most 12 breaks a game, 48 in four games. A round in which the game is over or
            // nobody is to move uses up its number without a break.
            for (var i = 0; i < 12 && !IsOver(table); i++)
            {
                for (var steps = chance.Next(1, 12); steps > 0 && !IsOver(table); steps--)
                    foreach (var player in table.Players)
                        player.PlayOn();
                if (IsOver(table) || table.Players.FirstOrDefault(static player => player.Look(static data => data.activeIndex == data.selfIndex)) is not { } mover)
                    continue;
                var turn = TurnOf(mover);
                // With silence nothing gets through before the cut. With one second, what was sent
                // early enough arrives and the rest is lost.
                table.SlowDownLineOf(mover, chance.Next(2) == 0 ? silence : TimeSpan.FromSeconds(1));
                if (chance.Next(3) == 0)
                    talks[Array.IndexOf(table.Players, mover)].SayAndGive();
                for (var steps = chance.Next(1, 5); steps > 0; steps--)
                    mover.PlayOn();
                mover.Live(chance.NextDouble());
                // Taken from the client before the break, so it includes what the server may not
                // have heard. Two moves made give 12. If the player comes back with only his dice
                // he has 5, which is a loss; if the turn has passed on he has 100, which is none.
                var before = Progress(mover, turn);
                // The speed is restored before the cut, or the new connection would be as slow as
                // the old one.
                table.SlowDownLineOf(mover, default);
                table.CutLineOf(mover);
                // Gives the client a moment to notice the cut. Otherwise the wait below could be
                // met by the state from before it.
                mover.Live(1);
                mover.WaitFor(static () => Network.IsConnected && GameManager.I.gameState is not (GameState.Reconnecting or GameState.Joining), "to be back");
                breaks++;
                if (Progress(mover, turn) < before)
                    losses++;
            }
            // Leaves time for lines and gifts that are sent again, so that a second copy would be
            // counted too.
            foreach (var player in table.Players)
                player.Live(5);
            foreach (var talk in talks)
                talk.AssertHeardOnce();
            table.AssertPursesAreTheServers();
            Assert.DoesNotContain(table.Players, static player => player.Problems.Any());
        }
        // The number of breaks is checked as well, since a run with hardly any would lose nothing
        // and prove nothing.
        Assert.Equal((0, true), (losses, breaks > 30));

        static bool IsOver(TwoAtTheTable table) => table.Players.Any(static player => player.Ask(static () => GameManager.I.gameState is GameState.Over or GameState.InActive));

        static int TurnOf(TablePlayer player) => player.Look(static data => data.GetSelfPlayer()!.turnCount);

        // Thrown, moved so often, done.
        static int Progress(TablePlayer player, int turn) => player.Look(data =>
            data.activeIndex != data.selfIndex || data.GetSelfPlayer()!.turnCount != turn || data.GetSelfPlayer()!.playerState == PlayerState.Completed ? 100
            : data.GetSelfPlayer()!.playerState == PlayerState.TokenMove ? 10 + data.previousMovesData.Count : data.GetSelfPlayer()!.rolledDices.Count > 0 ? 5 : 0);
    }

    /// <summary>The line falls silent before the moves and breaks after them. A silence that lasts is noticed before it ends. The player has pressed the button
    /// while his last checker flies, and the client may ask for the whole game before it lands.</summary>
    [Theory]
    [InlineData(1, 1, false)]
    [InlineData(2, 12, false)]
    [InlineData(3, .1, true)]
    public async Task WhoIsDoneIsDone(int seed, double secondsUntilCut, bool looksAgain)
    {
        await using var table = await TwoAtTheTable.SitDown(seed);
        // The server must know of the turn and its dice before the line falls silent, so that just
        // the moves and the button are at stake.
        var mover = table.PlayUntil(static player => player.Look(static game => game.activeIndex == game.selfIndex && game.GetSelfPlayer()!.playerState == PlayerState.TokenMove)
            && player.TryFind<TokenHandler>(static token => token.IsMovable));
        var opponent = table.OpponentOf(mover);
        table.SlowDownLineOf(mover, silence);
        // The click is tried in the condition itself, so the loop ends at the first moment the
        // button takes it, before another step is played.
        while (!mover.TryClick<Button>(static button => button is { Text: "DONE", Interactable: true, InvitesClick: true }))
            mover.PlayOn();
        // Makes sure that the case is the intended one: the button was pressed while the checker
        // was still in the air.
        Assert.True(mover.See<GameBoard, bool>(static board => board.isTokenMoving));
        if (looksAgain)
            mover.Ask(static () =>
            {
                GameManager.I.Reconnect();
                return true;
            });
        // After .1 seconds the cut comes almost at once; 12 seconds give the client time to notice
        // the silence by itself.
        mover.Live(secondsUntilCut);
        table.SlowDownLineOf(mover, default);
        table.CutLineOf(mover);
        opponent.Live(8);
        // The opponent can know that it is his turn only from the server, so this shows that the
        // moves and the button got there.
        Assert.Equal(opponent.Seat, opponent.Look(static game => game.activeIndex));
        mover.WaitFor(() => GameManager.I.gameData!.activeIndex == opponent.Seat && GameManager.I.gameState == GameState.Active, "to see it");
        Assert.DoesNotContain(table.Players, static player => player.Problems.Any());
    }

    /// <summary>What makes no sense any more does no harm.</summary>
    [Fact]
    public async Task TheMovesOfAGameThatIsLostOnTimeComeTooLate()
    {
        await using var table = await TwoAtTheTable.SitDown(seed: 1);
        var mover = table.PlayUntil(static player => player.Look(static game => game.activeIndex == game.selfIndex && game.GetSelfPlayer()!.playerState == PlayerState.TokenMove)
            && player.TryFind<TokenHandler>(static token => token.IsMovable));
        table.SlowDownLineOf(mover, silence);
        // These steps reach only the mover's own client. To the server he sits idle, and his time
        // runs out.
        for (var i = 0; i < 10; i++)
            mover.PlayOn();
        table.OpponentOf(mover).WaitFor(static () => GameManager.I.gameState == GameState.Over, "for the end");
        table.SlowDownLineOf(mover, default);
        table.CutLineOf(mover);
        mover.WaitFor(static () => Network.IsConnected && GameManager.I.gameState == GameState.Over, "to hear of it");
        // Time for the belated moves to go out and be answered. The state is asked for again
        // afterwards, because they must not wake the finished game.
        mover.Live(20);
        table.AssertPursesAreTheServers();
        Assert.Equal(GameState.Over, mover.Ask(static () => GameManager.I.gameState));
        Assert.DoesNotContain(table.Players, static player => player.Problems.Any());
    }

    /// <summary>The game ends in the middle of his turn: his opponent gives up, or his time is over.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task AHitCountsAlsoIfTheGameEndsBeforeTheTurn(bool isGivenUp)
    {
        await using var table = await TwoAtTheTable.SitDown(seed: 1);
        var mover = table.PlayUntil(HasJustHit);
        // If nobody gives up, nothing more is played, and the wait below lasts until the mover's
        // time is over.
        if (isGivenUp)
            table.OpponentOf(mover).Do(static () => GameManager.I.SendGameQuit());
        mover.WaitFor(static () => GameManager.I.gameState == GameState.Over, "for the end");
        mover.Live(5);
        table.AssertKnowsAll(mover);
    }

    /// <summary>He gives up in the middle of his turn, or is done and has not yet heard that it is over.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task AHitCountsOnceForWhoeverThenGivesUp(bool isDone)
    {
        await using var table = await TwoAtTheTable.SitDown(seed: 1);
        var mover = table.PlayUntil(HasJustHit);
        // The stall outlasts the second before he quits, so he gives up without having heard what
        // became of his turn.
        table.StallLineOf(mover, TimeSpan.FromSeconds(8), isMute: false);
        // If he is not to be done, the condition is false at once and he quits with the turn still
        // open.
        while (isDone && !mover.TryClick<Button>(static button => button is { Text: "DONE", Interactable: true, InvitesClick: true }))
            mover.PlayOn();
        mover.Live(1);
        // This only brings up the question; the game is given up with the click on QUIT.
        mover.Do(static () => GameManager.I.GameQuit(null));
        mover.ClickButton("QUIT");
        mover.WaitFor(static () => GameManager.I.gameState == GameState.Over, "for the end");
        mover.Live(5);
        table.AssertKnowsAll(mover);
    }

    /// <summary>
    /// The word that he leaves is spoken into a silent line. It must reach the server after the
    /// reconnection, and must not bring him back to the table.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task WhoHasLeftIsGone(bool forSomethingElse)
    {
        await using var table = await TwoAtTheTable.SitDown(seed: 1);
        var (leaver, other) = (table.Players[0], table.Players[1]);
        table.SlowDownLineOf(leaver, silence);
        // The argument is what the client is to do after leaving, here nothing, or null for the
        // usual way out.
        leaver.Ask(() => GameManager.I.GameQuit(forSomethingElse ? static () => { } : null));
        leaver.ClickButton("QUIT");
        leaver.Live(1);
        table.SlowDownLineOf(leaver, default);
        table.CutLineOf(leaver);
        other.Live(10);
        // The opponent sees the end only if the server has heard of the quitting, which was lost
        // the first time.
        Assert.Equal(GameState.Over, other.Ask(static () => GameManager.I.gameState));
        leaver.Live(10);
        // Whether he ends at the result or in the lobby is left open. He just must not play on or
        // still be trying to return.
        Assert.DoesNotContain(leaver.Ask(static () => GameManager.I.gameState), new[] { GameState.Active, GameState.Reconnecting });
        table.AssertPursesAreTheServers();
    }

    /// <summary>The player calls the search off before the server has answered, and then the line breaks, or the other way round.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task WhoHasCalledASearchOffSitsDownNowhere(bool isCutFirst)
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1 });
        var (cable, view) = (new Cable(server), new ServerView(server));
        using var player = new TablePlayer(cable, seed: 1);
        // The home scene is loaded first because calling off the search has to lead back to it.
        player.Ask(static () =>
        {
            Stage.Current.Scenes.Load(SceneNames.Home);
            return true;
        });
        player.Live(2);
        var purse = player.Purse;
        // If the cut comes first, the answer is merely late when the line breaks. Otherwise the
        // request and the cancellation both go into silence.
        cable.Route.Slowness = isCutFirst ? TimeSpan.FromSeconds(20) : silence;
        player.SitDown(showsSearch: true);
        player.WaitFor(static () => GameManager.I.gameState == GameState.Joining && Stage.Current.Scenes.ActiveName == SceneNames.Game, "for the search");
        // The order is the point of the two cases: cut and then cancel without a connection, or
        // cancel and then lose the line that carried it.
        if (isCutFirst)
            cable.Cut();
        player.Click<Button>(static button => button is { Name: "CancelSearch", InvitesClick: true } && Stage.Current.Input.IsWithinReach(button), "Cancel");
        cable.Route.Slowness = default;
        if (!isCutFirst)
            cable.Cut();
        // A minute in which a game found for the abandoned search could still pull the player to a
        // table.
        player.Live(60);
        Assert.Equal((GameState.InActive, SceneNames.Home), player.Ask(static () => (GameManager.I.gameState, Stage.Current.Scenes.ActiveName)));
        Assert.False(player.Ask(static () => ModalManager.I.IsModalOpenByName(ModalNames.CommonModal)));
        // The purse is compared on both sides, since a stake taken by the server alone would not
        // show on the client.
        Assert.Equal(purse, player.Purse);
        Assert.Equal(purse, view.GetPurse(player.Device));
    }

    /// <summary>In a turn that is not over yet.</summary>
    private static bool HasJustHit(TablePlayer player) =>
        player.Look(static game => game.activeIndex == game.selfIndex && game.previousMovesData.Exists(static move => move.hitTokenIndex >= 0));

    /// <summary>Lines and gifts from one player to the other.</summary>
    private sealed class Talk
    {
        private readonly TablePlayer speaker, listener;
        /// <summary>
        /// The newest line comes first, the order in which the client's chat lines are compared.
        /// </summary>
        private readonly List<string> said = [];
        private int gifts;

        public Talk(TablePlayer speaker, TablePlayer listener)
        {
            (this.speaker, this.listener) = (speaker, listener);
            // Subscribed on the listener's client when the talk is made, so a gift given earlier
            // would go uncounted. Ask wants a result, hence the true.
            listener.Ask(() =>
            {
                // The event is also raised for gifts he sends himself; those add 0.
                GameManager.I.GiftReceived += gift => gifts += gift.sender == GameManager.I.gameData!.selfIndex ? 0 : 1;
                return true;
            });
        }

        public void SayAndGive()
        {
            // The text is the number of lines said before: first "0", then "1", which leaves "1",
            // "0". As no two are alike, a line that is lost, doubled or out of order shows.
            said.Insert(0, $"{said.Count}");
            speaker.ClickIcon("Chat");
            speaker.Write(said[0]);
            speaker.ClickIcon("Gifts");
            // The gifts need a moment to appear before the rose can be clicked.
            speaker.Live(1);
            speaker.Click<Node>(static node => node.Name == "rose", "a rose");
        }

        public void AssertHeardOnce()
        {
            // The whole list is compared, so a line heard twice fails just as a missing one does.
            Assert.Equal(said, listener.Ask(static () => GameManager.I.ChatLines.Where(static line => !line.IsOwn).Select(static line => line.Message).ToArray()));
            // One rose goes with each line, so the two counts must match.
            Assert.Equal(said.Count, gifts);
        }
    }
}
