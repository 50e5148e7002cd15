/*
 * Registers a new kind of game in the catalog and checks that the client follows its rules and
 * screens instead of the usual ones. StartDuel sets up the catalog, the driver and a GameLine and
 * starts a game; SeatBoth and Begin then speak for the server, in this order, and a GameEnd
 * message closes the game. DuelKind brings its own search and end screens, which record what they
 * are told, while RivalKind keeps the usual screens and changes what they say.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Tests.Game;

/// <summary>A kind of game that nobody else has heard of: a duel.</summary>
public sealed class GameKindTests
{
    /// <summary>
    /// The predicate given to the catalog in StartDuel compares with this value, and that is what
    /// ties a game to the kind under test.
    /// </summary>
    private const GameMode Duel = (GameMode)77;

    [Fact]
    public void AKindOfGameBringsItsSearchItsEndAndItsWaysOn()
    {
        using var driver = StartDuel(new DuelKind(), out var line);
        driver.Run(1);
        Assert.False(ScreenState.I.IsMatching);
        Assert.IsType<RoomJoinMessage>(Assert.Single(line.Heard));
        SeatBoth(line);
        driver.Run(1);
        // OnRoomJoinAck notes "joined" before OnMatchFound and "met" after it, so this pair shows
        // that the match was accepted without an exception.
        Assert.Equal(["joined", "met"], Shown<DuelSearch>(driver).Told);

        Begin(line);
        driver.Run(1);

        line.Say(GamePayloadURI.GameEnd, new GameEndMessage { Payload = new() { ranks = [1, 2], winScores = [1, 0], coinsWon = 200 } });
        Assert.True(driver.RunUntil(() => Shown<DuelEnd>(driver).Result != null));
        Assert.False(Shown<GameEndScreen>(driver).Active);
        // DuelKind does not count in statistics, so even a finished game leaves the number at 0.
        Assert.Equal(0, UserManager.I.userData!.gameStat.gamesPlayed);

        GameManager.I.Kind.PlayNext(GameManager.I.gameConfiguration!);
        driver.Run(1);
        // The room id "8" is set by DuelKind.PlayNext alone, so finding it in the new join shows
        // that the kind's own way on was taken.
        Assert.Equal("8", Assert.IsType<RoomJoinMessage>(line.Heard[^1]).Payload!.roomId);
        // DuelEnd has no way to clear its Result, so null means that the next game got a new end
        // screen.
        Assert.Null(Shown<DuelEnd>(driver).Result);
        Assert.Empty(driver.Problems);
    }

    [Fact]
    public void AnOpponentWhoIsKnownIsNotSearchedForAndHasHisSay()
    {
        using var driver = StartDuel(new RivalKind(), out var line);
        driver.Run(.2);
        // The server has not answered yet, so the name can only come from GetOpponent.
        Assert.Contains("Rosa", Words(driver));
        Assert.DoesNotContain("Cancel", Words(driver));

        driver.Run(2);
        SeatBoth(line);
        Assert.True(driver.RunUntil(() => Words(driver).Contains("You again!")));
        Assert.True(driver.RunUntil(() => !ScreenState.I.IsMatching));
        Assert.DoesNotContain("You again!", Words(driver));
        Begin(line);
        driver.Run(1);
        GameManager.I.GameQuit();
        driver.Run(1);
        Assert.Contains("Are you afraid?", Words(driver));
        // Rank 1 for seat 0 makes hasWon true, which picks "Just you wait."; the farewell must
        // appear although the server sends an end message too.
        line.Say(GamePayloadURI.GameEnd, new GameEndMessage { Payload = new() { ranks = [1, 2], winScores = [1, 0], coinsWon = 200, gameEndMessage = "WELL_DONE" } });
        Assert.True(driver.RunUntil(() => Words(driver).Contains("Just you wait.")));
        Assert.Empty(driver.Problems);
    }

    /// <summary>
    /// The kind is registered before the driver is built from the catalog. The line is made after
    /// the driver, because it subscribes to GameManager.I, and before Init, so that it hears the
    /// first join.
    /// </summary>
    private static StageDriver StartDuel(GameKind kind, out GameLine line)
    {
        var catalog = Catalog.From(typeof(GameScene).Assembly);
        catalog.GameKind("duels", kind, static game => game.gameMode == Duel);
        var driver = new StageDriver(catalog);
        UserManager.I.userData = new UserData(new() { coins = 1000 });
        line = new GameLine();
        driver.Stage.Scenes.Load("HomeScene");
        driver.Run(1);
        GameManager.I.Init(new GameConfiguration { gameMode = Duel, gameType = GameType.Dudar, roomType = RoomType.Classic, roomCost = 100, isRemoteGame = true });
        return driver;
    }

    /// <summary>
    /// Seats both players in one answer, so the match is complete at once and no later arrival has
    /// to be announced.
    /// </summary>
    private static void SeatBoth(GameLine line) => line.Say(GamePayloadURI.RoomJoinAck, new RoomJoinAckMessage
    {
        Payload = new() { roomId = "7", gameMode = Duel, gameType = GameType.Dudar, roomType = RoomType.Classic, matchType = MatchType.MatchMaking, roomCost = 100, coins = 1000, players = [Card(0), Card(1)] },
    });

    private static void Begin(GameLine line) => line.Say(GamePayloadURI.GameStart, new GameStartMessage
    {
        Payload = new() { activeIndex = 0, gameState = GameState.Active, playerCount = 2, turnTime = 30, dices = [3, 1] },
    });

    /// <summary>
    /// Hidden labels are left out, so a text that is present but not shown counts as absent.
    /// </summary>
    private static IEnumerable<string> Words(StageDriver driver) => driver.Stage.Root.FindAll<Label>().Where(static label => label.IsActive).Select(static label => label.Text);

    /// <summary>
    /// The result may be null despite the mark, and using it then throws, which fails the test.
    /// </summary>
    private static T Shown<T>(StageDriver driver) where T : class => driver.Stage.Scenes.Active!.Find<T>()!;

    private static PlayerInfo Card(int seat)
    {
        var player = new PlayerInfo { index = seat, id = $"{seat}", name = $"Player {seat}", coins = 1000, playerType = seat == 0 ? PlayerType.Self : PlayerType.Remote, playerStats = new() };
        BoardData.PlaceTokens(player, RoomType.Classic);
        return player;
    }

    private sealed class DuelKind : GameKind
    {
        public override bool BeginsWithToss => false;
        public override bool CountsInStatistics => false;
        public override Node MakeMatchingScreen(IGameBoard? board) => new DuelSearch();
        public override Node MakeEndScreen() => new DuelEnd();

        public override void PlayNext(GameConfiguration last)
        {
            // Changes the configuration it was given and passes the same object on, so the stake
            // and mode carry over to the next game.
            last.roomId = "8";
            PlayAnother(last);
        }
    }

    /// <summary>Shown by the usual screens.</summary>
    private sealed class RivalKind : GameKind
    {
        public override PlayerMiniInfo GetOpponent(GameConfiguration game) => new() { name = "Rosa" };
        public override string GetGreeting(GameConfiguration game) => "You again!";
        public override string GetFarewell(GameConfiguration game, WinType winType, bool hasWon) => hasWon ? "Just you wait." : "As I thought.";
        public override string GetQuitQuestion(GameConfiguration game) => "Are you afraid?";
    }

    private sealed class DuelSearch : Node, IMatchingScreen
    {
        public List<string> Told { get; } = [];

        /// <summary>
        /// Goes straight to the table without a search of its own, which is why the test finds
        /// IsMatching false.
        /// </summary>
        public void StartSearching() => GameManager.I.SwitchToGameScene();
        public void ContinueSearching() => Told.Add("continued");
        public void OnRoomCheckAck(RoomCheckAck answer) => Told.Add("checked");
        public void UpdatePlayers() => Told.Add("updated");
        public void OnCancelConfirm() => Told.Add("cancelled");

        public void OnRoomJoinAck(RoomJoinAck answer)
        {
            Told.Add("joined");
            GameManager.I.OnMatchFound();
            Told.Add("met");
        }
    }

    private sealed class DuelEnd : Node, IGameEndScreen
    {
        public GameEnd? Result { get; private set; }

        public void Initialize(GameEnd result, Action<float>? showBracket = null) => Result = result;
    }
}
