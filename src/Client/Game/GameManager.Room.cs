/*
 * Asks the server for a room and takes in what it answers. JoinRoom starts SendRoomJoin, which
 * repeats the request while gameState stays Joining and then offers another try. RoomSearchAck
 * only ends the repeating; RoomJoinAck also moves on to Matching, copies the server's terms into
 * gameConfiguration, fills gameData from them and hands over to the series or to the matching
 * screen and the board. A refusal ends in TellOfRefusal, which either tries to reconnect or leads
 * back to the lobby. gameConfiguration must be set before any of this runs.
 */
using System.Collections;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Game;

// The room on the server, and the way into it.
public sealed partial class GameManager
{
    private const int TooFewCoins = 2, RoomFull = 4;   // reasons why a join is refused
    /// <summary>
    /// With AnswerTime this gives the server 5 times 5, so 25 seconds, before the user is asked.
    /// </summary>
    private const int MaxAttempts = 5;
    private const double AnswerTime = 5;

    private bool asksToTryAgain;   // the server was silent for too long
    private string? refusal;   // why a friend's room cannot be entered, until it is clear whether the room of before still stands

    private int Players => gameData!.GetPlayers().Count();

    /// <summary>
    /// Clears away an open question and a running routine first, so that two routines never send
    /// joins side by side.
    /// </summary>
    private void JoinRoom()
    {
        StopAsking();
        StopRoutine(nameof(SendRoomJoin));
        StartRoutine(SendRoomJoin(), nameof(SendRoomJoin));
    }

    private IEnumerator SendRoomJoin()
    {
        gameState = GameState.Joining;
        for (int attempt = 0; attempt < MaxAttempts; attempt++)
        {
            // Each attempt starts the count anew; RoomJoinAck sets it to 1 unless the board is to
            // be reset.
            clientSeq = 0;
            SendMessageToRouter(new RoomJoinMessage { Payload = DescribeJoin(gameConfiguration!) }, GamePayloadURI.RoomJoin);
            yield return Wait.Seconds(AnswerTime);
            // RoomJoinAck changes the state, so a routine that wakes up after the answer sends
            // nothing more.
            if (gameState != GameState.Joining)
                yield break;
        }
        // The new iterator does not run yet: its body starts only when the user chooses to try
        // again. The state stays Joining meanwhile, and a late answer is still taken.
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
        isFirstRerollFree = UserManager.I.userData?.IsFirstRerollFree(config.roomCost) ?? false,
        profilePicURL = GamePrefs.GetString("fb-pic-url"),
        isOnlineStatusDisabled = GamePrefs.GetBool("hide-online-status"),
    };

    private void AskToTryAgain(string heading, string message, IEnumerator routine, string name)
    {
        asksToTryAgain = true;
        ModalManager.I.OpenCommonModal(new CommonModalParams
        {
            heading = heading,
            message = message,
            stubborn = true,
            greenBtnName = "TRY_AGAIN",
            greenBtnAction = _ =>
            {
                // The flag and the dialog go first, as the routine may soon have to ask again.
                StopAsking();
                StartRoutine(routine, name);
            },
            redBtnName = "CANCEL",
            redBtnAction = _ =>
            {
                StopAsking();
                MoveToLobby();
            },
        });
    }

    /// <summary>The player has answered, or the server has after all.</summary>
    private void StopAsking()
    {
        // The flag guards the common modal, which other code opens too: without it, a dialog that
        // has nothing to do with the join would be closed.
        if (!asksToTryAgain)
            return;
        asksToTryAgain = false;
        ModalManager.I.CloseCommonModal();
    }

    /// <summary>The server has found no opponent yet, but it searches.</summary>
    private void RoomSearchAck(RoomSearchAck ack)
    {
        // The state remains Joining here, so only stopping the routine keeps the next attempt from
        // going out.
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
        StopAsking();
        // Set before the error is looked at, so even a refused join no longer counts as Joining.
        gameState = GameState.Matching;
        BeginBooks();
        ModalManager.I.CloseLoaderModal();
        if (ack.errorCode != 0)
        {
            TellOfRefusal(TakeRefusal(ack));
            return;
        }
        UserManager.I.SetBalances(ack.coins, ack.gems);
        var config = gameConfiguration!;
        // An answer with matchType None must agree with the request in mode and type, and the
        // request must have had None as well. For any other matchType the server's choice is taken
        // without comparison.
        if (ack.matchType == MatchType.None
            && (ack.gameMode != config.gameMode || ack.gameType != config.gameType || config.matchType != MatchType.None))
        {
            Debug.Log("RoomJoin returned, gameConfig mismatch");
            return;
        }
        // From here on the server's terms replace those asked for. They must be in place before
        // ShouldShowGameMatching is asked below.
        config.roomId = ack.roomId;
        config.gameMode = ack.gameMode;
        config.roomCost = ack.roomCost;
        config.roomType = ack.roomType;
        config.matchType = ack.matchType;
        config.suiteType = ack.suiteType;
        config.challengedGameCode = ack.challengedGameCode ?? "";
        config.isSpectator = false;
        config.isDoublingDisabled = ack.isDoublingDisabled;
        gameData!.Init(ack, series == null ? TournamentState.None : TournamentState.Matching);
        RecogniseOpponent();
        GamePrefs.SetString(Prefs.TournamentId, gameData.tournamentId ?? "");
        RememberRoom();
        EventManager.I.TriggerEvent(EventType.UpdateUndoCount);

        showMatching = config.ShouldShowGameMatching();
        if (series != null)
        {
            // A series takes over at this point; none of the steps for the board and the screens
            // below are run for it.
            series.Join(ack);
            return;
        }
        if (showMatching)
        {
            matchingScreen?.OnRoomJoinAck(ack);
            EventManager.I.TriggerEventNew(EventType.RoomJoinAckOnMatchingScreen, ack);
        }
        else if (Players == 2)
            OnMatchFound();
        // The board is set up only now, when gameData has been filled from the answer.
        gameBoard!.Initialize();
        gameBoard.LoadBoardAssets();
        gameEndScreen?.Hide();
        winlossIndicator?.Active = false;
        UserManager.I.userData?.freeFirstRerollsBetAmount = -1;
        challengeAccepted = false;
        ModalManager.I.CloseModalByName(ModalNames.JoinRoomModal);
        EventManager.I.TriggerEvent(EventType.CloseChatModal);
        EventManager.I.TriggerEvent(EventType.CloseEmojiModal);
        lastGameConfiguration = config;
        // A user whose own code is the challenged one has been challenged himself, so he does not
        // go on to challenge a friend.
        if (config.IsPrivateChallengeToFriend() && config.challengedGameCode != UserManager.I.userData?.gameCode)
            OnChallengeFriend(config);
    }

    /// <summary>Why a join was refused. Two of the reasons come with the true purse.</summary>
    internal string TakeRefusal(RoomJoinAck ack)
    {
        // Besides choosing the words this overwrites the user's gold, but only for codes 2 and 4;
        // with other codes ack.coins is not used.
        if (ack.errorCode is TooFewCoins or RoomFull)
            UserManager.I.userData?.gold = ack.coins;
        // The server's own message wins over the code. Code 3 without a message, for example,
        // gives PRIVATE_GAME_INVALID in a private game and TABLE_CLOSED elsewhere.
        return !string.IsNullOrEmpty(ack.errorMessage) ? ack.errorMessage : ack.errorCode switch
        {
            TooFewCoins => "INSUFFICIENT_GOLD",
            3 => gameConfiguration!.gameMode == GameMode.Private ? "PRIVATE_GAME_INVALID" : "TABLE_CLOSED",
            RoomFull => "GAME_NO_SPACE",
            8 => "SAME_ROOM",
            _ => "NOT_ABLE_TO_GAME_CONN",
        };
    }

    private void TellOfRefusal(string message)
    {
        // A private game whose room is known may still stand, so the reason is put aside in
        // refusal and a reconnect is tried before anything is told.
        if (gameConfiguration is { gameMode: GameMode.Private, roomId: { Length: > 0 } })
        {
            refusal = message;
            ModalManager.I.CloseModalByName(ModalNames.JoinRoomModal);
            Reconnect();
            return;
        }
        Tell("UNABLE_TO_CONN", message, () =>
        {
            // The game may have begun while the dialog was open; then the user stays in it.
            if (gameState is not (GameState.Toss or GameState.Active))
                MoveToLobby();
        });
    }

    /// <summary>After a restart of the program the lobby looks here for an unfinished game.</summary>
    internal void RememberRoom()
    {
        // Needs a filled gameData, so callers run it after Init.
        GamePrefs.SetString(Prefs.RoomId, gameData!.roomId ?? "");
        GamePrefs.SetInt(Prefs.SuiteType, (int)gameConfiguration!.suiteType);
        GamePrefs.Flush();
    }

    internal static void Tell(string heading, string message, Action then) => ModalManager.I.OpenCommonModal(new CommonModalParams
    {
        heading = heading,
        message = message,
        stubborn = true,
        greenBtnName = "OKAY",
        greenBtnAction = _ =>
        {
            // Closed before the next step runs, because that step may open a common modal of its
            // own, which would otherwise be closed at once.
            ModalManager.I.CloseCommonModal();
            then();
        },
    });
}
