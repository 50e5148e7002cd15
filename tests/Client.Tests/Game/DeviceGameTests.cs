/*
 * Plays games without a server, against the computer or between two people on one device, by
 * advancing frames until something is decided. Each seed gives one game with its own driver, and
 * many seeds run side by side, so the tests rely on GameManager.I and the other shared objects
 * belonging to the driver in use. StartGame sets a game up, and the assertions then read the
 * result from the board, the reports and the game data.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Tests.Game;

/// <summary>Whole games on the device, driven by frames alone.</summary>
public class DeviceGameTests
{
    private static void StartGame(bool againstAI, RoomType roomType = RoomType.Classic) => GameManager.I.Init(new GameConfiguration
    {
        gameMode = GameMode.Public,
        gameType = GameType.Dudar,
        roomType = roomType,
        againstAI = againstAI,
        playerNames = ["One", "Other"],
    });

    [Theory]
    [InlineData(true, RoomType.Classic, 6)]
    [InlineData(false, RoomType.Classic, 30)]
    [InlineData(false, RoomType.Hypergammon, 60)]
    public void EveryGameRunsToItsEndScreen(bool againstAI, RoomType roomType, int games) => Parallel.For(0, games, seed =>
    {
        using var driver = HeadlessGame.Start(seed);
        StartGame(againstAI, roomType);
        // The limit turns a game that hangs into a failure, and the seed in the message lets that
        // one game be played again.
        Assert.True(driver.RunUntil(HeadlessGame.IsOver, atMost: 36_000), $"Game {seed} does not end. {string.Join('\n', driver.Problems)}");

        var game = GameManager.I.gameData!;
        int winner = game.GetWinner();
        Assert.Equal(GameState.Over, GameManager.I.gameState);
        Assert.Equal((1, 2), (HeadlessGame.Board.Result!.ranks![winner], HeadlessGame.Board.Result.ranks[1 - winner]));
        Assert.Equal(game.GetWinType(winner), HeadlessGame.Board.Result.winType);
        // A pip count of 0 means that the winner has no way left to go.
        Assert.Equal(0, game.GetPlayer(winner)!.GetPipCount());
        // Against the computer seat 0 is the user, so winner 0 gives game_won_1_on_1_bot and then
        // the end report. Between two people on one device nobody is the user, and the end report
        // stands alone.
        var end = againstAI ? new[] { $"game_{(winner == 0 ? "won" : "lost")}_1_on_1_bot", "game_end_1_on_1_bot" } : ["game_end_1_on_1_2p"];
        Assert.Equal(end, UsageReports.Current.Latest.Select(static report => report.Name).Where(static name => name.Contains("1_on_1", StringComparison.Ordinal) && !name.StartsWith("game_start", StringComparison.Ordinal)));
        driver.AssertNoErrors();
    });

    [Fact]
    public void NothingOfAGameThatWasLeftReachesTheNext() => Parallel.For(0, 40, seed =>
    {
        using var driver = HeadlessGame.Start(seed);
        var random = new Random(seed);
        for (int left = 0; left < 3; left++)
        {
            StartGame(againstAI: true);
            // Leaves at some moment in the first twenty seconds, which the seed fixes, so that
            // different stages of a game are broken off.
            driver.Run(random.NextDouble() * 20);
            GameManager.I.MoveToLogin();
        }
        StartGame(againstAI: true);
        Assert.True(driver.RunUntil(() => GameManager.I.gameData is { activeIndex: >= 0 }));

        // A late action of an old game would take the turn from somebody who still has moves.
        var game = GameManager.I.gameData!;
        for (int frame = 0, active = game.activeIndex; frame < 60 * 20; frame++)
        {
            driver.Frame();
            // The turn may pass only when the player who had it has no moves left.
            if (game.activeIndex != active)
                Assert.False(game.HasMoves(active));
            active = game.activeIndex;
        }
        driver.AssertNoErrors();
    });

    [Fact]
    public void WhoeverQuitsHasLostAndNothingMovesBehindTheEndScreen() => Parallel.For(0, 30, seed =>
    {
        using var driver = HeadlessGame.Start(seed);
        UserManager.I.userData = new UserData();
        StartGame(againstAI: true);
        driver.RunUntil(() => GameManager.I.gameState == GameState.Active);
        driver.Run(new Random(seed).NextDouble() * 20);

        bool hasLeft = false;
        GameManager.I.GameQuit(() => hasLeft = true);
        driver.Run(0.5);
        driver.Click(driver.Stage.Root.Find<CommonModal>()!.FindAll<Button>().First(button => button.Text == "QUIT"));
        var game = GameManager.I.gameData!;
        // Taken right after quitting, then compared after ten more seconds, in which the computer
        // could otherwise have moved.
        var position = game.GetPosition();
        driver.Run(10);
        Assert.True(hasLeft);
        // Seat 0, the user, comes second because he quit, wherever the tokens stood.
        Assert.Equal([2, 1], HeadlessGame.Board.Result!.ranks!);
        Assert.Equal(position, game.GetPosition());
        Assert.Equal(GameState.Over, GameManager.I.gameState);
    });
}
