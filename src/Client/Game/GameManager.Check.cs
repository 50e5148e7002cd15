using System.Collections;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Game;

// Catching up with the server after anything was missed.
public sealed partial class GameManager
{
    private const int UserLeft = 2, ServerFailed = 3;   // why a room cannot be entered any more

    /// <summary>Something was missed, or the board cannot follow: asks the server for the whole game.</summary>
    public void Reconnect()
    {
        if (gameConfiguration is not { isRemoteGame: true } || gameState is GameState.Joining or GameState.Reconnecting
            || gameState == GameState.InActive && series == null)
            return;
        StopRoutine(nameof(CheckAfterAdvert));
        if (ScreenState.I.IsAdOpen)
            StartRoutine(CheckAfterAdvert(), nameof(CheckAfterAdvert));
        else
            CheckRoom();
    }

    /// <summary>Whatever the advert pays for comes first.</summary>
    private IEnumerator CheckAfterAdvert()
    {
        yield return Wait.Until(static () => !ScreenState.I.IsAdOpen);
        Reconnect();
    }

    private void CheckRoom()
    {
        StopAsking();
        msgQueue.Clear();
        StopRoutine(nameof(SendRoomCheck));
        StartRoutine(SendRoomCheck(), nameof(SendRoomCheck));
    }

    /// <summary>Enters a game that was left unfinished. The answer that told of it is queued next.</summary>
    public void Reconnect(GameConfiguration config, bool showMatching, GameState gameState)
    {
        SetUp(config);
        this.showMatching = showMatching;
        this.gameState = gameState;
        serverSeq = clientSeq = 1;
        LoadGameSceneAsync();
    }

    /// <summary>The connection is back. What was asked on the old one is never answered, so nobody waits for it.</summary>
    public void RouterJoinAckHandler()
    {
        if (!ShouldCheckNetwork(includeGameover: true))
            return;
        if (gameState == GameState.Reconnecting)
            CheckRoom();
        else if (gameState != GameState.Joining)
            Reconnect();
        else if (gameConfiguration!.isSpectator)
            watching.Join();
        else
            JoinRoom();
    }

    /// <summary>Whether a game runs that needs the network; one that is over may count or not.</summary>
    public bool ShouldCheckNetwork(bool includeGameover) =>
        gameConfiguration is { isRemoteGame: true, isTutorial: false } && !(includeGameover && IsOver);

    private bool IsOver => gameState == GameState.Over || (series?.IsOver ?? gameState == GameState.InActive);

    /// <summary>Nobody knows what was missed, not even whether the answer to an earlier question was.</summary>
    public override void OnApplicationResume(float resumedAfterSeconds)
    {
        bool hasRoom = !string.IsNullOrEmpty(gameConfiguration?.roomId) || GamePrefs.GetString(Prefs.TournamentId) != "";
        if (!hasRoom || gameBoard == null || !ShouldCheckNetwork(includeGameover: true))
            return;
        if (ScreenState.I.IsAdOpen)
            Reconnect();
        else
            CheckRoom();
    }

    private IEnumerator SendRoomCheck()
    {
        if (gameState == GameState.Active && gameData is { activeIndex: >= 0 })
            gameBoard?.EndTurn(gameData.activeIndex, onRoomCheck: true);
        gameEndScreen?.Hide();
        winlossIndicator?.Active = false;
        gameState = GameState.Reconnecting;
        for (int attempt = 0; attempt < MaxAttempts; attempt++)
        {
            clientSeq = 0;
            var config = gameConfiguration!;
            FirebasePerformanceLogger.I.StartPerformanceTrace(TraceNames.RoomCheckTime);
            SendMessageToRouter(new RoomCheckMessage
            {
                Payload = new RoomCheck
                {
                    roomId = gameData!.roomId,
                    tournamentId = GamePrefs.GetString(Prefs.TournamentId),
                    gameMode = config.gameMode,
                    gameType = config.gameType,
                    roomType = config.roomType,
                    matchType = config.matchType,
                    suiteType = config.suiteType,
                    roomCost = config.roomCost,
                },
            }, GamePayloadURI.RoomCheck);
            yield return Wait.Seconds(AnswerTime);
            if (gameState != GameState.Reconnecting)
                yield break;
        }
        AskToTryAgain("UNABLE_TO_RECONN", "NOT_ABLE_TO_GAME_RECONN", SendRoomCheck(), nameof(SendRoomCheck));
    }

    /// <summary>Builds the game anew from the server's picture of it.</summary>
    private void RoomCheckAck(RoomCheckAck ack)
    {
        FirebasePerformanceLogger.I.StopPerformanceTrace(TraceNames.RoomCheckTime);
        StopRoutine(nameof(SendRoomCheck));
        StopAsking();
        clientSeq = 1;
        ModalManager.I.CloseLoaderModal();
        ModalManager.I.CloseModalByName(ModalNames.ProfileInfoPopup);
        UserManager.I.SetBalances(ack.coins, ack.gems);
        // Whoever leaves for something else may find that over by now, and then he rather stays.
        var leavesAfterAll = isLeaving && gameQuitCallback == null;
        if (ack.errorCode == UserLeft && (isLeaving || gameQuitCallback != null))
        {
            // He wanted to, and only the answer was lost.
            MoveToLobby();
            return;
        }
        gameQuitCallback = null;
        isLeaving = false;
        challengeAccepted &= questionCallback != null;
        var refused = refusal;
        refusal = null;
        if (ack.errorCode != 0)
        {
            if (refused == null)
                OnCheckRefused(ack);
            else
                Tell("UNABLE_TO_CONN", refused, () => MoveToLobby());
            return;
        }
        if (refused != null)
            ModalManager.I.OpenFloatMessage(refused, MessageStays);
        gameState = ack.gameState;
        WaitlistManager.I.Resume();
        var config = gameConfiguration!;
        if (ack.matchType == MatchType.None
            && (ack.gameMode != config.gameMode || ack.gameType != config.gameType || config.matchType != MatchType.None))
        {
            Debug.Log($"RoomCheckAck invalid {config}");
            return;
        }
        // With two players the game has begun, and the purse was charged. A series lists more of them, and charges with its first throw.
        currencyUpdatedOnStart |= series == null && ack.players is { Length: 2 };
        UpdateConfiguration(config, ack);
        gameData = new GameData(config);
        gameData.Init(ack);
        RecogniseOpponent();
        RememberRoom();
        EventManager.I.TriggerEvent(EventType.UpdateUndoCount);
        gameEngine!.Initialize();
        if (gameData.GetSelfIndex() >= 0)
            gameBoard!.Initialize();
        gameBoard!.LoadBoardAssets();
        AmmoChanged?.Invoke();
        ShowWinProbability(ack.probabilityMeterData);
        if (series == null && gameState == GameState.Matching)
        {
            matchingScreen?.ContinueSearching();
            matchingScreen?.OnRoomCheckAck(ack);
            if (leavesAfterAll)
                Quit(callback: null);
            return;
        }
        EventManager.I.TriggerEvent(EventType.HideMatchingScreen);
        if (series?.Rebuild(ack) == false)
            return;
        if (gameData.GetSelfPlayer() is { } self)
        {
            self.showIAA = ack.ShowIAAInTurn;
            self.CanShowAdBasedReRoll = ack.CanShowAdBasedReRoll;
        }
        if (gameData.GetActivePlayer() is { } active)
            active.showRerollNudge = ack.rerollNudge;
        ResumePlay(ack.gameEnd);
        lastGameConfiguration = config;
        if (leavesAfterAll && IsPlaying)
            Quit(callback: null);
    }

    private static void UpdateConfiguration(GameConfiguration config, RoomCheckAck ack)
    {
        config.roomId = ack.roomId;
        config.playerCount = ack.playerCount;
        config.roomType = ack.roomType;
        config.matchType = ack.matchType;
        config.roomCost = ack.roomCost;
        config.gameMode = ack.gameMode;
        config.gameType = ack.gameType;
        config.suiteType = ack.suiteType;
        config.challengedGameCode = ack.challengedGameCode ?? "";
        config.isSpectator = ack.isSpectator;
        config.isAllInBet = ack.isAllInBet;
        config.isDoublingDisabled = ack.isDoublingDisabled;
        config.zidaVuvaGameConfig = ack.zidaVuvaGameConfig ?? config.zidaVuvaGameConfig;
        config.puzzlesGameConfig = ack.puzzlesGameConfig ?? config.puzzlesGameConfig;
    }

    private void OnCheckRefused(RoomCheckAck ack)
    {
        string message = !string.IsNullOrEmpty(ack.errorMessage) ? ack.errorMessage : ack.errorCode switch
        {
            1 => "GAME_ALREADY_OVER",
            UserLeft => "YOU_LEFT_GAME",
            ServerFailed => "ERROR_GENERIC",
            _ => "NOT_ABLE_TO_GAME_RECONN",
        };
        Tell("UNABLE_TO_RECONN", message, () =>
        {
            // Some refusals bring the game along all the same.
            if (ack.matchType == MatchType.None || ack.players is not { Length: > 0 })
            {
                MoveToLobby();
                return;
            }
            ack.errorCode = 0;
            RoomCheckAck(ack);
        });
    }

    /// <summary>Lets the board go on from the middle of a game.</summary>
    internal void ResumePlay(GameEnd? gameEnd)
    {
        int active = gameData!.activeIndex;
        switch (gameState)
        {
            case GameState.Active:
                gameBoard!.UpdatePlayerHandlerData();
                gameBoard.UpdateLastRollsOnDices(active);
                RestartTurn();
                break;
            case GameState.Toss:
                gameBoard!.ResumeToss(active);
                break;
            case GameState.Over when gameEnd != null:
                GameEnd(gameEnd, fromRCA: true);
                return;
            case GameState.Over:
                // There is nothing to show, and nothing to wait for.
                MoveToLobby();
                return;
        }
        if (gameData.isDoubleActive)
            gameBoard!.ResumeDouble(active == gameData.selfIndex);
        else
            ModalManager.I.CloseModalByName(ModalNames.DoublingOffer);
    }

    internal void RestartTurn()
    {
        gameEngine!.ReStartTurn(gameData!.activeIndex);
        gameBoard!.ReStartTurn(gameData.activeIndex);
    }
}
