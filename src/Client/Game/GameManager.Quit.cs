using Ruzizezare.Client.Core;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Game;

// How games are left.
public sealed partial class GameManager
{
    private const string HomeScene = "HomeScene";
    private const string LoadingScene = "LoadingScene";

    private Action? gameQuitCallback;

    /// <summary>Leaves the game, after asking the user if he plays. The callback runs when the game has been left. False when the game
    /// cannot be left now.</summary>
    public bool GameQuit(Action? callback = null)
    {
        if (gameConfiguration is not { IsOnboardingMode: false } config
            || gameState is GameState.InActive or GameState.Joining || gameState == GameState.Reconnecting && !challengeAccepted)
            return false;
        if (gameState == GameState.Over)
        {
            gameQuitCallback = callback;
            EventManager.I.TriggerEvent(EventType.BackBtnOnGameEnd);
        }
        else if (config.isSpectator)
        {
            gameQuitCallback = callback;
            SendMessageToRouter(new SpectatorQuitMessage { Payload = new SpectatorQuit { RoomID = config.roomId } }, GamePayloadURI.SpectatorQuit);
        }
        else
            AskToQuit(callback);
        return true;
    }

    private void AskToQuit(Action? callback)
    {
        bool isAtStake = gameConfiguration!.isRemoteGame && gameState is GameState.Active or GameState.Toss;
        var question = new CommonModalParams
        {
            heading = "QUIT_QUES",
            message = isAtStake ? "LOSE_YOUR_GOLD" : "QUIT_MSG_OFFLINE",
            stubborn = true,
            greenBtnName = "NO",
            greenBtnAction = _ =>
            {
                gameQuitCallback = null;
                challengeAccepted = false;
                CloseQuestion();
                EventManager.I.TriggerEvent(EventType.UpdatePrivateModeElements);
            },
            redBtnName = "QUIT",
            redBtnAction = _ =>
            {
                gameQuitCallback = callback;
                CloseQuestion();
                SetReadQueue(true);
                if (gameState == GameState.Active)
                    gameBoard!.EndTurn(gameData!.activeIndex, onRoomCheck: false);
                if (gameState == GameState.Over)
                    MoveToLobby();
                else
                    SendGameQuit();
            },
        };
        if (!isAtStake)
        {
            ModalManager.I.OpenCommonModal(question);
            return;
        }
        // The game goes on while the user thinks about it.
        SetReadQueue(true);
        ModalManager.I.OpenModal(ModalNames.ExitPopup, question);
    }

    private static void CloseQuestion()
    {
        ModalManager.I.CloseCommonModal();
        ModalManager.I.CloseModalByName(ModalNames.ExitPopup);
    }

    /// <summary>Tells the server that the user leaves; on the device the game ends at once.</summary>
    public void SendGameQuit()
    {
        if (gameConfiguration is not { isRemoteGame: true })
        {
            QuitOnDevice();
            return;
        }
        ModalManager.I.OpenLoaderModal("LEAVING");
        SendMessageToRouter(new GameQuitMessage
        {
            Payload = new GameQuit { index = gameData!.GetSelfIndex(), forceQuit = challengeAccepted, quittingForChallenge = challengeAccepted },
        }, GamePayloadURI.QuitGame);
    }

    /// <summary>Whoever leaves has lost, unless he had just won.</summary>
    private void QuitOnDevice()
    {
        if (UserManager.I.userData == null)
        {
            MoveToLogin();
            return;
        }
        var self = gameData!.GetSelfPlayer()!;
        var result = gameData.GetGameEnd(self.playerState == PlayerState.Completed ? self.index : self.GetOpponentIndex());
        result.gameEndMessage = "WELL_DONE";
        FinishGame(result);
        RunQuitCallback();
    }

    /// <summary>The server confirms that somebody has left.</summary>
    private void GameQuit(GameQuit quit)
    {
        if (gameData!.selfIndex >= 0 && quit.index != gameData.selfIndex)
            return;
        ModalManager.I.CloseLoaderModal();
        if (ScreenState.I.IsMatching && gameState is not (GameState.Active or GameState.Toss))
        {
            if (!quit.quittingForChallenge)
                EventManager.I.TriggerEvent(gameData.IsVipGame ? EventType.VipOnMatchCancelConfirm : EventType.OnMatchCancelConfirm);
        }
        else if (quit.gameEnd == null)
        {
            MoveToLobby();
            return;
        }
        else
            FinishGame(quit.gameEnd);
        if (quit.challengeRejected)
            gameQuitCallback = null;
        RunQuitCallback();
    }

    /// <summary>Tears the game down and goes back to the lobby, or to the start for somebody who has not signed in.</summary>
    public void MoveToLobby(bool loadScene = true)
    {
        if (UserManager.I.userData == null)
        {
            MoveToLogin();
            return;
        }
        LeaveGame();
        if (loadScene)
            Stage.Scenes.Load(HomeScene);
        RunQuitCallback();
        challengeAccepted = false;
    }

    public void MoveToLogin()
    {
        LeaveGame();
        Stage.Scenes.Load(LoadingScene);
        RunQuitCallback();
        challengeAccepted = false;
    }

    private void LeaveGame()
    {
        lastGameConfiguration = gameConfiguration ?? lastGameConfiguration;
        Forget();
        GamePrefs.SetString(Prefs.RoomId, "");
        GamePrefs.SetString(Prefs.TournamentId, "");
        GamePrefs.Flush();
    }

    private void RunQuitCallback()
    {
        // The callback may start the next game, which has a callback of its own.
        var callback = gameQuitCallback;
        gameQuitCallback = null;
        callback?.Invoke();
    }
}
