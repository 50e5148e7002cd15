using Ruzizezare.Client.Core;
using Ruzizezare.Client.Ui;
using Ruzizezare.Engine;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Game;

// How games end, and how they are left.
public sealed partial class GameManager
{
    private const string LoadingScene = "LoadingScene";

    private Action? gameQuitCallback;

    public void GameEnd(GameEnd result)
    {
        ModalManager.I.CloseModalByName(ModalNames.DoublingOffer);
        GamePrefs.SetString(Prefs.RoomId, "");
        GamePrefs.Flush();
        foreach (var player in gameData!.GetPlayers())
            player.rank = result.ranks![player.index];
        gameState = GameState.Over;
        gameBoard!.OnGameEnd();
        ShowGameEndScreen(result);
    }

    /// <summary>Asks whether the user really wants to leave. The callback runs when the game has been left.</summary>
    public void GameQuit(Action? callback = null)
    {
        switch (gameState)
        {
            case GameState.InActive or GameState.Joining or GameState.Reconnecting:
                return;
            case GameState.Over:
                gameQuitCallback = callback;
                EventManager.I.TriggerEvent(EventType.BackBtnOnGameEnd);
                return;
        }
        ModalManager.I.OpenCommonModal(new CommonModalParams
        {
            heading = "QUIT_QUES",
            message = "QUIT_MSG_OFFLINE",
            stubborn = true,
            greenBtnName = "NO",
            greenBtnAction = _ =>
            {
                gameQuitCallback = null;
                ModalManager.I.CloseCommonModal();
            },
            redBtnName = "QUIT",
            redBtnAction = _ =>
            {
                gameQuitCallback = callback;
                ModalManager.I.CloseCommonModal();
                Quit();
            },
        });
    }

    /// <summary>Tears the game down and goes back to where games are started.</summary>
    public void MoveToLogin()
    {
        lastGameConfiguration = gameConfiguration;
        Forget();
        GamePrefs.SetString(Prefs.RoomId, "");
        GamePrefs.SetString(Prefs.TournamentId, "");
        GamePrefs.Flush();
        Stage.Scenes.Load(LoadingScene);
        RunQuitCallback();
    }

    private void Quit()
    {
        switch (gameState)
        {
            case GameState.Over:
                MoveToLogin();
                return;
            case GameState.Active:
                gameBoard!.EndTurn(gameData!.activeIndex, onRoomCheck: false);
                break;
        }
        // Whoever leaves has lost, unless he had just won.
        var self = gameData!.GetSelfPlayer()!;
        var result = gameData.GetGameEnd(self.playerState == PlayerState.Completed ? self.index : self.GetOpponentIndex());
        result.gameEndMessage = "WELL_DONE";
        GameEnd(result);
        RunQuitCallback();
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

    private void RunQuitCallback()
    {
        // The callback may start the next game, which has a callback of its own.
        var callback = gameQuitCallback;
        gameQuitCallback = null;
        callback?.Invoke();
    }
}
