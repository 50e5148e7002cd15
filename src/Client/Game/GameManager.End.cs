using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Game;

// How games end.
public sealed partial class GameManager
{
    /// <summary>Whose last result is booked. A tournament leads from one room to another, also when only a room check tells of it.</summary>
    private string? bookedRoom;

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
        ModalManager.I.CloseLoaderModal();
        ModalManager.I.CloseModalByName(ModalNames.DoublingOffer);
        if (series != null)
        {
            series.EndGame(result, fromRCA);
            return;
        }
        ForgetRoom();
        FinishGame(result, fromRCA);
    }

    private void FinishGame(GameEnd result, bool fromRCA = false)
    {
        foreach (var player in gameData!.GetPlayers())
            player.rank = result.ranks?.ElementAtOrDefault(player.index) ?? 0;
        if (gameConfiguration is { isRemoteGame: true, isSpectator: false })
            UpdateGameStats(result, fromRCA);
        // A word of good-bye from somebody who has just been left would be out of place.
        if (result.gameEndMessage != "I_QUIT" && Kind.GetFarewell(gameConfiguration!, result.winType, hasWon: gameData.GetSelfPlayer() is { rank: 1 }) is { } farewell)
            result.gameEndMessage = farewell;
        gameState = GameState.Over;
        gameBoard!.OnGameEnd();
        // Whoever was still asked whether he leaves for a challenge is free for it now.
        if (challengeAccepted && questionCallback is { } challenge)
        {
            Quit(challenge);
            return;
        }
        if (gameData.GetSelfPlayer() is not { rank: 1 } || !gameBoard.Explain(TrackerType.OnGameWin, () => ShowGameEndScreen(result)))
            ShowGameEndScreen(result);
    }

    /// <summary>Keeps what the lobby and the profiles tell of the game. A result may come twice; it counts once.</summary>
    internal void UpdateGameStats(GameEnd result, bool fromRCA)
    {
        var room = gameData!.roomId ?? "";
        if (bookedRoom == room || gameData.GetSelfPlayer() is not { } self)
            return;
        bookedRoom = room;
        lastGameEnd = result;
        LastRank = self.rank;
        lastEarning = result.coinsWon;
        lastGameConfiguration = gameConfiguration;
        var config = gameConfiguration!;
        if (series == null && Kind.CountsInStatistics)
            gameData.UpdatePlayerStatsOnGameEnd(result, config.GetBetConfig());
        GamePrefs.SetLong(config.GetPrefKeyForLastPlayedBet(), config.GetBetOption().betAmount);
        GamePrefs.Flush();
        ModalManager.I.CloseAllModals();
        if (UserManager.I.userData != null)
            BookResult(result, fromRCA);
        if (series == null)
            OnboardingManager.I.ProcessGameEnd(result.OnboardingGameEndData);
    }

    /// <summary>Adds the experience. A level that it has brought opens nothing by itself before the lobby.</summary>
    private static void HandleLevelUpOnGameEnd(GameEnd result)
    {
        int level = UserManager.I.GetCurrentLevel();
        UserManager.I.UpdateXp(result.xp);
        if (UserManager.I.GetCurrentLevel() > level)
            UserManager.I.CelebrateLevel(level + 1);
    }

    private void ShowGameEndScreen(GameEnd result)
    {
        if (result.ShowInterstitialAd)
            ShowWhenFree(WaitlistType.AdsManager, checkNoAd: true, static () => AdBreaks.Show(IaaAdType.EndGameAd, static () => { }));
        ShowWhenFree(WaitlistType.GameEndScreen, checkNoAd: true, () =>
        {
            gameEndScreen?.Initialize(result);
            FirebaseManager.LogEvent("game_end_screen");
        });
    }

    /// <summary>Shows something at the table once nothing else is in its way. By then the player may have gone on to another game.</summary>
    internal void ShowWhenFree(WaitlistType type, bool checkNoAd, Action show)
    {
        var game = gameData;
        WaitlistManager.I.AddNewWaitlist(new(type, () =>
        {
            if (game == gameData)
                show();
        })
        {
            requirement = new() { sceneName = GameScene, checkNoModal = true, checkNoAd = checkNoAd },
        });
    }

    /// <summary>The lobby has no game to go back to.</summary>
    internal static void ForgetRoom(bool andTournament = false)
    {
        GamePrefs.SetString(Prefs.RoomId, "");
        if (andTournament)
            GamePrefs.SetString(Prefs.TournamentId, "");
        GamePrefs.Flush();
    }
}
