using System.Collections;
using Ruzizezare.Client.Core;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Engine;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Game;

// The room on the server: joining it, and catching up with it after anything was missed.
public sealed partial class GameManager
{
    private const int TooFewCoins = 2, RoomFull = 4;   // reasons why a join is refused
    private const int MaxAttempts = 5;
    private const double AnswerTime = 5;

    private int Players => gameData!.GetPlayers().Count();

    private void JoinRoom()
    {
        StopRoutine(nameof(SendRoomJoin));
        StartRoutine(SendRoomJoin(), nameof(SendRoomJoin));
    }

    /// <summary>Something was missed, or the board cannot follow: asks the server for the whole game.</summary>
    public void Reconnect()
    {
        if (gameConfiguration is not { isRemoteGame: true }
            || gameState is GameState.InActive or GameState.Joining or GameState.Reconnecting || gameBoard is { IsUndoAdActive: true })
            return;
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

    /// <summary>The connection is back.</summary>
    public void RouterJoinAckHandler()
    {
        if (ShouldCheckNetwork(includeGameover: true))
            Reconnect();
    }

    /// <summary>Whether a game runs that needs the network; one that is over may count or not.</summary>
    public bool ShouldCheckNetwork(bool includeGameover) =>
        gameConfiguration is { isRemoteGame: true, isTutorial: false }
        && !(includeGameover && gameState is GameState.InActive or GameState.Over);

    public override void OnApplicationResume(float resumedAfterSeconds)
    {
        if (gameBoard != null && ShouldCheckNetwork(includeGameover: true))
            Reconnect();
    }

    private IEnumerator SendRoomCheck()
    {
        if (gameState == GameState.Active && gameData is { activeIndex: >= 0 })
            gameBoard?.EndTurn(gameData.activeIndex, onRoomCheck: true);
        gameEndScreen?.Hide();
        gameState = GameState.Reconnecting;
        for (int attempt = 0; attempt < MaxAttempts; attempt++)
        {
            clientSeq = 0;
            var config = gameConfiguration!;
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

    private IEnumerator SendRoomJoin()
    {
        gameState = GameState.Joining;
        for (int attempt = 0; attempt < MaxAttempts; attempt++)
        {
            clientSeq = 0;
            SendMessageToRouter(new RoomJoinMessage { Payload = DescribeJoin(gameConfiguration!) }, GamePayloadURI.RoomJoin);
            yield return Wait.Seconds(AnswerTime);
            if (gameState != GameState.Joining)
                yield break;
        }
        AskToTryAgain("UNABLE_TO_CONN", "NOT_ABLE_TO_GAME_CONN", SendRoomJoin(), nameof(SendRoomJoin));
    }

    private static RoomJoin DescribeJoin(GameConfiguration config) => new()
    {
        roomId = config.roomId,
        gameMode = config.gameMode,
        gameType = config.gameType,
        roomType = config.roomType,
        matchType = config.matchType,
        suiteType = config.suiteType,
        roomCost = config.roomCost,
        isDoublingDisabled = config.isDoublingDisabled,
        isAllInBet = config.isAllInBet,
        resumeGame = config.resumeGame,
        gameStartSource = config.gameStartSource,
        challengedFbID = config.challengedFbID,
        challengedGameCode = config.challengedGameCode,
        zidaVuvaGameConfig = config.zidaVuvaGameConfig,
        puzzlesGameConfig = config.puzzlesGameConfig,
        customBoardSetup = config.customBoardSetup,
        initialTokenPoints = config.initialTokenPoints,
        initialTokenStates = config.initialTokenStates,
        finalTokenPoints = config.finalTokenPoints,
        finalTokenStates = config.finalTokenStates,
        initialBoardSetup = config.initialBoardSetup,
        customBotJoinDelay = config.customBotJoinDelay,
        customXpMult = config.customXpMult,
        customDisableWinRateControl = config.customDisableWinRateControl,
        profilePicURL = GamePrefs.GetString("fb-pic-url"),
        isOnlineStatusDisabled = GamePrefs.GetBool("hide-online-status"),
    };

    private void AskToTryAgain(string heading, string message, IEnumerator routine, string name) => ModalManager.I.OpenCommonModal(new CommonModalParams
    {
        heading = heading,
        message = message,
        stubborn = true,
        greenBtnName = "TRY_AGAIN",
        greenBtnAction = _ =>
        {
            ModalManager.I.CloseCommonModal();
            StartRoutine(routine, name);
        },
        redBtnName = "CANCEL",
        redBtnAction = _ =>
        {
            ModalManager.I.CloseCommonModal();
            MoveToLobby();
        },
    });

    /// <summary>The server has found no opponent yet, but it searches.</summary>
    private void RoomSearchAck(RoomSearchAck ack)
    {
        StopRoutine(nameof(SendRoomJoin));
        // The codes of a refused join mean something else.
        if (ack.errorCode != 0)
            TellOfRefusal(string.IsNullOrEmpty(ack.errorMessage) ? "NOT_ABLE_TO_GAME_CONN" : ack.errorMessage);
    }

    private void RoomJoinAck(RoomJoinAck ack)
    {
        if (!ack.resetBoard)
            clientSeq = 1;
        StopRoutine(nameof(SendRoomJoin));
        gameState = GameState.Matching;
        gameStatsUpdated = currencyUpdatedOnStart = false;
        if (ack.errorCode != 0)
        {
            OnJoinRefused(ack);
            return;
        }
        UserManager.I.SetBalances(ack.coins, ack.gems);
        var config = gameConfiguration!;
        if (ack.matchType == MatchType.None
            && (ack.gameMode != config.gameMode || ack.gameType != config.gameType || config.matchType != MatchType.None))
        {
            Debug.Log("RoomJoin returned, gameConfig mismatch");
            return;
        }
        config.roomId = ack.roomId;
        config.gameMode = ack.gameMode;
        config.roomCost = ack.roomCost;
        config.roomType = ack.roomType;
        config.matchType = ack.matchType;
        config.suiteType = ack.suiteType;
        config.challengedGameCode = ack.challengedGameCode ?? "";
        config.isSpectator = false;
        config.isDoublingDisabled = ack.isDoublingDisabled;
        gameData!.Init(ack);
        RememberRoom();
        EventManager.I.TriggerEvent(EventType.UpdateUndoCount);

        showMatching = config.ShouldShowGameMatching();
        if (showMatching)
            EventManager.I.TriggerEventNew(
                gameData.IsVipGame ? EventType.VipRoomJoinAckOnMatchingScreen : EventType.RoomJoinAckOnMatchingScreen, ack);
        else if (Players == 2)
            OnMatchFound();
        gameBoard!.Initialize();
        gameEndScreen?.Hide();
        ModalManager.I.CloseModalByName(ModalNames.JoinRoomModal);
        EventManager.I.TriggerEvent(EventType.CloseChatModal);
        EventManager.I.TriggerEvent(EventType.CloseEmojiModal);
        lastGameConfiguration = config;
        if (config.IsPrivateChallengeToFriend() && config.challengedGameCode != UserManager.I.userData?.gameCode)
            OnChallengeFriend(config);
    }

    private void OnJoinRefused(RoomJoinAck ack)
    {
        if (ack.errorCode is TooFewCoins or RoomFull)
            UserManager.I.userData?.SetGold(ack.coins);
        bool isPrivate = gameConfiguration!.gameMode == GameMode.Private;
        string message = !string.IsNullOrEmpty(ack.errorMessage) ? ack.errorMessage : ack.errorCode switch
        {
            TooFewCoins => "INSUFFICIENT_GOLD",
            3 => isPrivate ? "PRIVATE_GAME_INVALID" : "GAME_CODE_INVALID",
            RoomFull => "GAME_NO_SPACE",
            8 => "SAME_ROOM",
            _ => "NOT_ABLE_TO_GAME_CONN",
        };
        TellOfRefusal(message);
    }

    private void TellOfRefusal(string message)
    {
        if (gameConfiguration is { gameMode: GameMode.Private, roomId: { Length: > 0 } })
        {
            ModalManager.I.OpenFloatMessage(message, 1.5f);
            ModalManager.I.CloseModalByName(ModalNames.JoinRoomModal);
            Reconnect();
            return;
        }
        Tell("UNABLE_TO_CONN", message, () =>
        {
            if (gameState is not (GameState.Toss or GameState.Active))
                MoveToLobby();
        });
    }

    /// <summary>Builds the game anew from the server's picture of it.</summary>
    private void RoomCheckAck(RoomCheckAck ack)
    {
        StopRoutine(nameof(SendRoomCheck));
        clientSeq = 1;
        UserManager.I.SetBalances(ack.coins, ack.gems);
        gameQuitCallback = null;
        if (ack.errorCode != 0)
        {
            OnCheckRefused(ack);
            return;
        }
        gameState = ack.gameState;
        var config = gameConfiguration!;
        if (ack.matchType == MatchType.None
            && (ack.gameMode != config.gameMode || ack.gameType != config.gameType || config.matchType != MatchType.None))
        {
            Debug.Log($"RoomCheckAck invalid {config}");
            return;
        }
        config.roomId = ack.roomId;
        config.playerCount = ack.playerCount;
        // With two players the game has begun, and the purse was charged.
        currencyUpdatedOnStart |= ack.players is { Length: 2 };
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
        gameData = new GameData(config);
        gameData.Init(ack);
        RememberRoom();
        EventManager.I.TriggerEvent(EventType.UpdateUndoCount);
        gameEngine!.Initialize();
        gameBoard!.Initialize();
        gameBoard.InitializeAmmo();
        ShowWinProbability(ack.probabilityMeterData);
        if (gameState == GameState.Matching)
        {
            EventManager.I.TriggerEvent(gameData.IsVipGame ? EventType.VipContinueSearchingAnimation : EventType.ContinueSearchingAnimation);
            EventManager.I.TriggerEventNew(
                gameData.IsVipGame ? EventType.VipRoomCheckAckOnMatchingScreen : EventType.RoomCheckAckOnMatchingScreen, ack);
            return;
        }
        EventManager.I.TriggerEvent(EventType.HideMatchingScreen);
        if (gameData.GetSelfPlayer() is { } self)
        {
            self.showIAA = ack.ShowIAAInTurn;
            self.CanShowAdBasedReRoll = ack.CanShowAdBasedReRoll;
        }
        if (gameData.GetActivePlayer() is { } active)
            active.showRerollNudge = ack.rerollNudge;
        ResumePlay(ack.gameEnd);
        lastGameConfiguration = config;
    }

    private void OnCheckRefused(RoomCheckAck ack)
    {
        string message = !string.IsNullOrEmpty(ack.errorMessage) ? ack.errorMessage : ack.errorCode switch
        {
            1 => "GAME_ALREADY_OVER",
            2 => "YOU_LEFT_GAME",
            3 => "ERROR_GENERIC",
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
    private void ResumePlay(GameEnd? gameEnd)
    {
        int active = gameData!.activeIndex;
        switch (gameState)
        {
            case GameState.Active:
                gameBoard!.UpdatePlayerHandlerData();
                gameBoard.UpdateLastRollsOnDices(active);
                gameEngine!.ReStartTurn(active);
                gameBoard.ReStartTurn(active);
                break;
            case GameState.Toss:
                gameBoard!.ResumeToss(active);
                break;
            case GameState.Over when gameEnd != null:
                GameEnd(gameEnd, fromRCA: true);
                return;
        }
        if (gameData.isDoubleActive)
            gameBoard!.ResumeDouble(active == gameData.selfIndex);
        else
            ModalManager.I.CloseModalByName(ModalNames.DoublingOffer);
    }

    /// <summary>After a restart of the program the lobby looks here for an unfinished game.</summary>
    private void RememberRoom()
    {
        GamePrefs.SetString(Prefs.RoomId, gameData!.roomId ?? "");
        GamePrefs.SetString(Prefs.TournamentId, gameData.tournamentId ?? "");
        GamePrefs.Flush();
    }

    private static void Tell(string heading, string message, Action then) => ModalManager.I.OpenCommonModal(new CommonModalParams
    {
        heading = heading,
        message = message,
        stubborn = true,
        greenBtnName = "OKAY",
        greenBtnAction = _ =>
        {
            ModalManager.I.CloseCommonModal();
            then();
        },
    });
}
