using Ruzizezare.Client.Core;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Game;

// How games end.
public sealed partial class GameManager
{
    private bool gameStatsUpdated;

    public GameEnd? lastGameEnd { get; private set; }

    /// <summary>The user's rank in the last game on a server, 1 for a win.</summary>
    public int LastRank { get; private set; }

    public long lastEarning { get; private set; }

    public void GameEnd(GameEnd result, bool fromRCA = false)
    {
        // A result that names no winner is none. What the room check brings then has to do.
        if (!fromRCA && (result.ranks == null || result.winScores == null))
        {
            Reconnect();
            return;
        }
        ModalManager.I.CloseModalByName(ModalNames.DoublingOffer);
        GamePrefs.SetString(Prefs.RoomId, "");
        GamePrefs.Flush();
        FinishGame(result, fromRCA);
    }

    private void FinishGame(GameEnd result, bool fromRCA = false)
    {
        foreach (var player in gameData!.GetPlayers())
            player.rank = result.ranks?.ElementAtOrDefault(player.index) ?? 0;
        if (gameConfiguration is { isRemoteGame: true, isSpectator: false })
            UpdateGameStats(result, fromRCA);
        gameState = GameState.Over;
        gameBoard!.OnGameEnd();
        if (gameData.GetSelfPlayer() is not { rank: 1 } || !gameBoard.Explain(TrackerType.OnGameWin, () => ShowGameEndScreen(result)))
            ShowGameEndScreen(result);
    }

    /// <summary>Keeps what the lobby and the profiles tell of the game. A result may come twice; it counts once.</summary>
    private void UpdateGameStats(GameEnd result, bool fromRCA)
    {
        if (gameStatsUpdated || gameData!.GetSelfPlayer() is not { } self)
            return;
        gameStatsUpdated = true;
        lastGameEnd = result;
        LastRank = self.rank;
        lastEarning = result.coinsWon;
        lastGameConfiguration = gameConfiguration;
        var config = gameConfiguration!;
        gameData.UpdatePlayerStatsOnGameEnd(result, config.GetBetConfig());
        GamePrefs.SetLong(config.GetPrefKeyForLastPlayedBet(), config.GetBetOption().betAmount);
        GamePrefs.Flush();
        BookResult(result, fromRCA);
        if (!gameData.isTournament)
            OnboardingManager.I.ProcessGameEnd(result.OnboardingGameEndData);
    }

    private void ShowGameEndScreen(GameEnd result)
    {
        var game = gameData;
        WaitlistManager.I.AddNewWaitlist(new(WaitlistType.GameEndScreen, Show)
        {
            requirement = new() { sceneName = GameScene, checkNoModal = true, checkNoAd = true },
        });

        // By its turn the player may have gone on to the next game.
        void Show()
        {
            if (game == gameData)
                gameEndScreen?.Initialize(result);
        }
    }
}
