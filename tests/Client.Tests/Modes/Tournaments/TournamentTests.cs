/*
 * Plays whole tournaments of four by putting the server's messages into a GameLine and reading
 * from a recording Bracket what the game would have shown. Join brings the player "b" to the point
 * where his first game begins; the tests then say tosses, results and the final. Seats count
 * through the rooms by two: index 0 and 1 are room 0, 2 and 3 are room 1, 4 and 5 the final, room
 * 2. So "b" at index 2 appears as 1/0. Messages take effect while the driver runs, so the checks
 * wait with RunUntil or come after a Run.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Modes.Tournaments;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Tests.Game;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Tests.Modes.Tournaments;

public class TournamentTests
{
    /// <summary>
    /// What the first room costs. It is also what the player's 1000 coins are less by when the
    /// final begins.
    /// </summary>
    private const long Stake = 500;

    /// <summary>
    /// Read anew at each use, as a second tournament brings another series. The cast fails if the
    /// running series is no tournament.
    /// </summary>
    private static Tournament Current => (Tournament)GameManager.I.series!;

    [Fact]
    public void AWinnerGoesFromTheFirstGameOverTheBracketIntoTheFinal()
    {
        // The kind is registered here with its condition, so a game whose match type is Tournament
        // is handled by it.
        using var driver = HeadlessGame.Start(1, static catalog => catalog.GameKind("tournament", new TournamentGameKind(), static game => game.matchType == MatchType.Tournament));
        var (line, bracket) = Join(driver);
        var manager = GameManager.I;

        // Equal dice are thrown again: that is no new round, and costs nothing.
        line.Say(GamePayloadURI.Toss, Throw(isFirst: true, 3, 3));
        driver.Run(1);
        line.Say(GamePayloadURI.Toss, Throw(isFirst: false, 2, 5));
        driver.Run(1);
        Assert.Equal(TournamentState.Qualifier, Current.tournamentState);
        // The tosses lie in one flat list, two numbers to a throw: 3, 3 and 2, 5 are four entries,
        // so two throws.
        Assert.Equal(2, manager.gameData!.tosses.Count / 2);
        // In the first round leaving still costs him something; in the final below it no longer
        // does.
        Assert.True(manager.Kind.CostsToLeave(manager.gameConfiguration!));

        // Room 1 is his own. Rank 1 stands at seat 0, which is "b", and so "d" at seat 1 has lost.
        line.Say(GamePayloadURI.GameEnd, new GameEndMessage { Payload = new() { ranks = [1, 2], winScores = [1, 0], roomIndex = 1 } });
        Assert.True(driver.RunUntil(() => bracket.Shown.Contains("won 1/0 b")));
        Assert.Contains("lost 1/1", bracket.Shown);
        Assert.True(Current.selfWon);

        // The other game's result waits behind the bracket; the final begins no later for that.
        manager.SetReadQueue(false);
        // Comes while the queue is not read, and lies there for the five seconds that follow. Rank
        // 1 is at seat 1 of room 0, which is "c".
        line.Say(GamePayloadURI.GameEnd, new GameEndMessage { Payload = new() { ranks = [2, 1], winScores = [0, 1], roomIndex = 0 } });
        driver.Run(5);
        manager.SetReadQueue(true);
        Assert.True(driver.RunUntil(() => bracket.Shown.Contains("won 0/1 c")));
        // The range leaves room for the frames that pass until the result has been read.
        Assert.InRange(bracket.finalStartDelay, 9.5, 10.1);

        // The finalists take the indices 4 and 5. "b" is named second, so within the final his own
        // index becomes 1, not 0 as in the first room.
        line.Say(GamePayloadURI.TournFinalsJoin, new TournFinalsJoinMessage
        {
            Payload = new()
            {
                roomId = "final",
                roomCost = Stake,
                coins = 1000 - Stake,
                gameMode = GameMode.Public,
                gameType = GameType.Dudar,
                roomType = RoomType.Classic,
                matchType = MatchType.Tournament,
                players = [Card("c", 4, TournamentStatus.Final), Card("b", 5, TournamentStatus.Final, isSelf: true)],
            },
        });
        // The first throw of the final arrives while the bracket is still counting down.
        line.Say(GamePayloadURI.Toss, Throw(isFirst: true, 6, 1));
        driver.Run(1);
        manager.OnMatchFound(withSound: false); // the bracket has counted down
        // The step into the final is awaited after the countdown has been reported.
        Assert.True(driver.RunUntil(() => Current.tournamentState == TournamentState.Finals));
        Assert.Equal(1, manager.gameData!.selfIndex);
        Assert.Equal("final", bracket.FinalRoom);
        Assert.False(manager.Kind.CostsToLeave(manager.gameConfiguration!)); // the second prize is his

        // Now seat 1 has rank 1, and that is "b": he is first and the bracket shows the reward.
        line.Say(GamePayloadURI.GameEnd, new GameEndMessage { Payload = new() { ranks = [2, 1], winScores = [0, 1], roomIndex = 2, coinsWon = 1800 } });
        Assert.True(driver.RunUntil(() => bracket.Shown.Contains("reward, lost: False")));
        Assert.Equal(1, manager.LastRank);
        manager.GameQuit();
        Assert.True(driver.RunUntil(() => driver.Stage.Scenes.ActiveName == "HomeScene"));
        driver.AssertNoErrors();
    }

    [Fact]
    public void ALoserSeesTheBracketAndMayLeaveButAFinalistMayNot()
    {
        using var driver = HeadlessGame.Start(1, static catalog => catalog.GameKind("tournament", new TournamentGameKind(), static game => game.matchType == MatchType.Tournament));
        var (line, bracket) = Join(driver);
        line.Say(GamePayloadURI.Toss, Throw(isFirst: true, 2, 5));
        line.Say(GamePayloadURI.GameEnd, new GameEndMessage { Payload = new() { ranks = [1, 2], winScores = [1, 0], roomIndex = 1 } });
        Assert.True(driver.RunUntil(() => bracket.Shown.Contains("won 1/0 b")));
        // As a winner he waits for the final. His wish to leave is answered with a message on the
        // screen, and nothing goes out on the line.
        GameManager.I.SendGameQuit();
        Assert.True(ModalManager.I.IsModalOpenByName(ModalNames.FloatMessage));
        Assert.DoesNotContain(line.Heard, message => message is GameQuitMessage);
        // The same driver then plays a second tournament, with a line and a bracket of its own.
        GameManager.I.MoveToLobby();
        driver.Run(1);

        (line, bracket) = Join(driver);
        line.Say(GamePayloadURI.Toss, Throw(isFirst: true, 2, 5));
        driver.Run(1);
        // Index 0 in room 1 is "b" himself: he has given up, and the result that comes along makes
        // "d" at seat 1 the winner.
        line.Say(GamePayloadURI.QuitGameAck, new GameQuitMessage { Payload = new() { index = 0, roomIndex = 1, gameEnd = new() { ranks = [2, 1], winScores = [0, 1] } } });
        Assert.True(driver.RunUntil(() => bracket.Shown.Contains("won 1/1 d")));
        Assert.Contains("lost 1/0", bracket.Shown);
        // He ends second of his room, and no game is active for him any more.
        Assert.Equal((2, GameState.InActive), (GameManager.I.LastRank, GameManager.I.gameState));

        // The final of the others is not shown to him, unless he asks for it.
        line.Say(GamePayloadURI.Toss, Throw(isFirst: true, 2, 5));
        driver.Run(1);
        // The toss of the final moves the tournament on, but it does not put him at a table.
        Assert.Equal((TournamentState.Finals, GameState.InActive), (Current.tournamentState, GameManager.I.gameState));
        // The answer to his wish to watch carries the whole state of the final. Its tosses are
        // again pairs: 1, 1 was a tie, and tossIndex 1 points to the second pair, 6 and 2. Seat 0
        // therefore shows 6, which the wait below looks for.
        line.Say(GamePayloadURI.AddSpectatorAck, new AddSpectatorAckMessage
        {
            Payload = new()
            {
                matchType = MatchType.Tournament,
                gameMode = GameMode.Public,
                gameType = GameType.Dudar,
                roomType = RoomType.Classic,
                gameState = GameState.Toss,
                tossIndex = 1,
                tosses = [1, 1, 6, 2],
                players = [Card("c", 4, TournamentStatus.Final), Card("d", 5, TournamentStatus.Final)],
                spectators = [new() { userId = "b" }],
            },
        });
        Assert.True(driver.RunUntil(() => GameManager.I.gameData!.GetToss(0) == 6));
        // He is listed among the spectators and not among the players.
        Assert.Equal("b", Assert.Single(GameManager.I.Spectators).userId);
        line.Say(GamePayloadURI.GameEnd, new GameEndMessage { Payload = new() { ranks = [1, 2], winScores = [1, 0], roomIndex = 2 } });
        Assert.True(driver.RunUntil(() => Current.tournamentState == TournamentState.Over));
        Assert.Contains("reward, lost: False", bracket.Shown);
        driver.AssertNoErrors();
    }

    /// <summary>
    /// In the first row his own game still runs, so the bracket stays hidden and only the other
    /// room is decided. In the second he has won and waits, so room 1 reads won 1/0 and lost 1/1.
    /// In the third he is out and "d" is in the final, which turns these two around.
    /// </summary>
    [Theory]
    [InlineData(TournamentState.Qualifier, TournamentStatus.Qualifier, TournamentStatus.Out, false, true, "lost 0/0, won 0/1 c")]
    [InlineData(TournamentState.Qualifier, TournamentStatus.Final, TournamentStatus.Out, true, false, "lost 0/0, lost 1/1, won 0/1 c, won 1/0 b")]
    [InlineData(TournamentState.Finals, TournamentStatus.Out, TournamentStatus.Final, true, false, "lost 0/0, lost 1/0, won 0/1 c, won 1/1 d")]
    public void AfterABrokenLineTheBracketShowsHowFarItIs(
        TournamentState state, TournamentStatus own, TournamentStatus opponent, bool showsBracket, bool plays, string shown)
    {
        using var driver = HeadlessGame.Start(1, static catalog => catalog.GameKind("tournament", new TournamentGameKind(), static game => game.matchType == MatchType.Tournament));
        var (line, bracket) = Join(driver);
        line.Say(GamePayloadURI.Toss, Throw(isFirst: true, 2, 5));
        driver.Run(1);
        // Acts as if the line had come back. The game has to answer by asking for the state of its
        // room.
        GameManager.I.RouterJoinAckHandler();
        driver.Run(.1);
        // The question names the tournament, since the player may by now belong to another room of
        // it.
        Assert.Equal("cup", Assert.IsType<RoomCheckMessage>(line.Heard[^1]).Payload!.tournamentId);
        // What was shown before the break is dropped, so the list below holds only what the answer
        // brings.
        bracket.Shown.Clear();
        line.Say(GamePayloadURI.RoomCheckAck, new RoomCheckAckMessage
        {
            Payload = new()
            {
                gameMode = GameMode.Public,
                gameType = GameType.Dudar,
                roomType = RoomType.Classic,
                matchType = MatchType.Tournament,
                tournamentState = state,
                gameState = plays ? GameState.Active : GameState.Matching,
                players =
                [
                    Card("a", 0, TournamentStatus.Out), Card("c", 1, TournamentStatus.Final), Card("b", 2, own, isSelf: true),
                    Card("d", 3, plays ? TournamentStatus.Qualifier : opponent),
                ],
            },
        });
        driver.Run(1);
        // The whole list is compared, so an entry too many or in another order fails as well.
        Assert.Equal(shown, string.Join(", ", bracket.Shown));
        Assert.Equal((showsBracket, 4), (bracket.Active, bracket.Seats.Count));
        Assert.Equal(plays ? GameState.Active : GameState.Matching, GameManager.I.gameState);
        // The id stays stored after the answer, as it is needed to ask again.
        Assert.Equal("cup", GamePrefs.GetString(Prefs.TournamentId));
        driver.AssertNoErrors();
    }

    /// <summary>
    /// Gives back a line and a bracket with four seated players, in the first round and past the
    /// countdown. The order matters: the game is set up first, then the bracket is put into the
    /// scene, and only then do the messages arrive that seat players on it.
    /// </summary>
    private static (GameLine, Bracket) Join(StageDriver driver)
    {
        UserManager.I.userData = new UserData(new() { coins = 1000 });
        var line = new GameLine();
        GameManager.I.Init(new GameConfiguration
        {
            gameMode = GameMode.Public,
            gameType = GameType.Dudar,
            roomType = RoomType.Classic,
            matchType = MatchType.Tournament,
            roomCost = Stake,
            isRemoteGame = true,
        });
        // The scene of the game has to be there before the bracket can become its child.
        driver.RunUntil(() => GameManager.I.gameBoard != null);
        var bracket = new Bracket();
        driver.Stage.Scenes.Active!.Children.Add(bracket);
        // The room answers with two of the four: "a" from the other room and the player himself.
        // The others are added one by one, as they would arrive.
        line.Say(GamePayloadURI.RoomJoinAck, new RoomJoinAckMessage
        {
            Payload = new()
            {
                roomId = "first",
                tournamentId = "cup",
                roomCost = Stake,
                coins = 1000,
                gameMode = GameMode.Public,
                gameType = GameType.Dudar,
                roomType = RoomType.Classic,
                matchType = MatchType.Tournament,
                players = [Card("a", 0), Card("b", 2, isSelf: true)],
            },
        });
        line.Say(GamePayloadURI.PlayerAdded, new PlayerInfoMessage { Payload = Card("c", 1) });
        line.Say(GamePayloadURI.PlayerAdded, new PlayerInfoMessage { Payload = Card("d", 3) });
        Assert.True(driver.RunUntil(() => bracket.Seats.Count == 4));
        // The bracket seats all four, but the game itself has just the two of room 1.
        Assert.Equal("b d", string.Join(' ', GameManager.I.gameData!.GetPlayers().Select(player => player.id)));
        // The countdown on the bracket ends with this.
        GameManager.I.OnMatchFound(withSound: false);
        return (line, bracket);
    }

    private static TossMessage Throw(bool isFirst, int first, int second) =>
        new() { Payload = new() { isFirstToss = isFirst, dices = [first, second], roomID = "final" } };

    /// <summary>
    /// The index is the place in the whole tournament, not at the table. The checkers are set up
    /// too, because a player who comes with a message brings his position along.
    /// </summary>
    private static PlayerInfo Card(string id, int index, TournamentStatus status = TournamentStatus.Qualifier, bool isSelf = false)
    {
        var player = new PlayerInfo { id = id, name = id, index = index, tournamentStatus = status, playerType = isSelf ? PlayerType.Self : PlayerType.Remote, coins = 1000 };
        BoardData.PlaceTokens(player, RoomType.Classic);
        return player;
    }

    /// <summary>
    /// Notes what the game asks the bracket to show, without drawing or delay. Calls that no test
    /// looks at do nothing.
    /// </summary>
    private sealed class Bracket : Node, ITournamentMatchingScreen
    {
        /// <summary>
        /// One entry for a call, in the order of the calls, with room and seat as in "won 1/0 b".
        /// </summary>
        public List<string> Shown { get; } = [];
        /// <summary>
        /// Who sits where, by the index in the tournament.
        /// </summary>
        public Dictionary<int, string> Seats { get; } = [];
        public string? FinalRoom { get; private set; }
        public float finalStartDelay { get; set; }
        /// <summary>
        /// Stays -1 until the player himself is seated.
        /// </summary>
        public int selfTournIndex { get; private set; } = -1;

        /// <summary>
        /// Empties the seats but keeps what was shown, so a test that wants a fresh list has to
        /// clear it.
        /// </summary>
        public void Initialize(bool playRoller) => Seats.Clear();

        public void AddPlayer(PlayerInfo player, bool animate, bool getOldIndex, float timeLeft)
        {
            // A player at a taken index replaces the one before, so seating somebody again does
            // not raise the count.
            Seats[player.index] = player.id!;
            if (player.playerType == PlayerType.Self)
                selfTournIndex = player.index;
        }

        public void RemovePlayer(int roomIndex, int seat) => Seats.Remove(Tournament.GetTournIndex(roomIndex, seat));
        /// <summary>
        /// An empty seat gives an empty text, not null.
        /// </summary>
        public string GetPlayerId(int roomIndex, int seat) => Seats.GetValueOrDefault(Tournament.GetTournIndex(roomIndex, seat), "");
        public void PlayerLost(int roomIndex, int seat, bool animate) => Shown.Add($"lost {roomIndex}/{seat}");
        public void PlayerWon(int roomIndex, int seat, bool animate, bool getOldIndex, string playerID) => Shown.Add($"won {roomIndex}/{seat} {playerID}");
        public void SetWinner(GameEnd result) => Shown.Add("winner");
        public void ShowReward(bool isUserLost) => Shown.Add($"reward, lost: {isUserLost}");
        public void UpdateFinalRoom(string roomId) => FinalRoom = roomId;
        public void UpdateStats(PlayerStat stat) { }
        public void UpdateRoom(int roomIndex, string roomId) { }
        public void UpdatePips(TournPipCount count) { }
        public void ShowFinalPlaying() { }
        public void ToggleSpectatorIcon(int roomIndex, bool show) { }
        public void ToggleAllSpectatorIcons(bool show) { }
        public void ToggleFinalSpectatorIcon(bool show) { }
        public void ClearAnimationQueue() { }
    }
}
