using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Game;

// How games are left.
public sealed partial class GameManager
{
    private const string HomeScene = "HomeScene";
    private const string LoadingScene = "LoadingScene";

    internal Action? gameQuitCallback;
    private Action? questionCallback;   // while the user is asked whether he wants to leave
    private bool isLeaving;   // he wants to, and the server has not answered yet

    /// <summary>Leaves the game, after asking the user if he plays. The callback runs when the game has been left. False when the game
    /// cannot be left now.</summary>
    public bool GameQuit(Action? callback = null)
    {
        if (gameConfiguration is not { } config)
        {
            gameQuitCallback = callback;
            MoveToLobby();
            return true;
        }
        if (!Kind.CanBeLeft)
            return false;
        loadZidaVuvaModal &= config.IsZidaVuvaMode;
        switch (gameState)
        {
            case GameState.Joining:
            case GameState.Reconnecting:
            case GameState.InActive when series == null:
                return false;
            case GameState.Over when series == null:
                gameQuitCallback = callback;
                EventManager.I.TriggerEvent(EventType.BackBtnOnGameEnd);
                return true;
        }
        if (series is { IsOver: true })
        {
            gameQuitCallback = callback;
            MoveToLobby();
        }
        else if (!config.isSpectator || !watching.Stop(config, callback))
            AskToQuit(callback);
        return true;
    }

    private void AskToQuit(Action? callback)
    {
        questionCallback = callback;
        bool hasBegun = gameState is GameState.Active or GameState.Toss;
        // The server may have begun while the table is still being laid here.
        bool isAtStake = gameConfiguration!.isRemoteGame && (hasBegun || msgQueue.Any(static next => next.Record is Toss));
        var question = new CommonModalParams
        {
            heading = "QUIT_QUES",
            message = Kind.GetQuitQuestion(gameConfiguration) is { } words ? words
                : isAtStake && Kind.CostsToLeave(gameConfiguration) ? "LOSE_YOUR_GOLD"
                : !gameConfiguration.isRemoteGame || gameState is GameState.InActive or GameState.Matching ? "QUIT_MSG_OFFLINE"
                : "QUIT_MSG",
            stubborn = isAtStake,
            greenBtnName = "NO",
            greenBtnAction = _ => Stay(),
            cancelAction = Stay,
            redBtnName = "QUIT",
            redBtnAction = _ => Quit(callback),
        };
        if (!isAtStake)
        {
            ModalManager.I.OpenCommonModal(question);
            return;
        }
        // The game goes on while the user thinks about it.
        if (hasBegun)
            SetReadQueue(true);
        ModalManager.I.OpenModal(ModalNames.ExitPopup, question);
    }

    private void Stay()
    {
        gameQuitCallback = null;
        challengeAccepted = false;
        CloseQuestion();
        EventManager.I.TriggerEvent(EventType.UpdatePrivateModeElements);
    }

    private void Quit(Action? callback)
    {
        gameQuitCallback = callback;
        CloseQuestion();
        if (gameState == GameState.Over)
        {
            MoveToLobby();
            return;
        }
        if (gameState == GameState.Active)
            gameBoard!.EndTurn(gameData!.activeIndex, onRoomCheck: false);
        if (gameState is GameState.Active or GameState.Toss)
            SetReadQueue(true);
        SendGameQuit();
    }

    private void CloseQuestion()
    {
        questionCallback = null;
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
        if (series is { MustStay: true })
        {
            ModalManager.I.CloseLoaderModal();
            gameQuitCallback = null;
            challengeAccepted = false;
            ModalManager.I.OpenFloatMessage("CANT_QUIT", 1.5f);
            return;
        }
        isLeaving = series == null;
        ModalManager.I.OpenLoaderModal("LEAVING");
        if (series != null)
            series.SendQuit();
        else
            SendQuit(gameData!.GetSelfIndex());
    }

    internal void SendQuit(int seat) => SendMessageToRouter(new GameQuitMessage
    {
        Payload = new GameQuit { index = seat, forceQuit = challengeAccepted, quittingForChallenge = challengeAccepted },
    }, GamePayloadURI.QuitGame);

    /// <summary>Whoever leaves has lost, unless he had just won.</summary>
    private void QuitOnDevice()
    {
        GameReports.GameQuit(gameConfiguration!, gameAI != null);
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
        if (!(series?.Leave(quit) ?? LeaveRoom(quit)))
            return;
        if (quit.gameEnd is { } result)
            UserManager.I.userData?.UpdateUserDataOnGameQuit(result);
        if (quit.challengeRejected)
            gameQuitCallback = null;
        RunQuitCallback();
    }

    /// <summary>False when nothing remains to be done: another player has left, or the lobby is on its way.</summary>
    private bool LeaveRoom(GameQuit quit)
    {
        var config = gameConfiguration!;
        if (gameData!.selfIndex >= 0 && quit.index != gameData.selfIndex)
            return false;
        isLeaving = false;
        ModalManager.I.CloseLoaderModal();
        GameReports.GameQuit(config, gameData.GetOpponentPlayer() is { isBot: true });
        if (ScreenState.I.IsMatching && gameState is not (GameState.Active or GameState.Toss))
            LeaveSearch(quit, config);
        else if (quit.gameEnd == null)
        {
            MoveToLobby();
            return false;
        }
        else
            FinishGame(quit.gameEnd);
        return true;
    }

    private void LeaveSearch(GameQuit quit, GameConfiguration config)
    {
        if (quit.quittingForChallenge)
            matchingScreen?.ShowPrivateModeElements(false);
        else if (!config.IsPrivateChallengeToFriend())
            matchingScreen?.OnCancelConfirm();
        else if (quit.challengeRejected)
            matchingScreen?.OnChallengeReject();
        else
            matchingScreen?.StartNewPrivateGame();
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
        UserManager.I.userData?.freeFirstRerollsBetAmount = -1;
        GamePrefs.SetString(Prefs.RoomId, "");
        GamePrefs.SetString(Prefs.TournamentId, "");
        GamePrefs.Flush();
    }

    internal void RunQuitCallback()
    {
        // The callback may start the next game, which has a callback of its own.
        var callback = gameQuitCallback;
        gameQuitCallback = null;
        callback?.Invoke();
    }
}
