using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Game;

/// <summary>The way into a room on the server.</summary>
internal sealed class Joining(GameSession game)
{
    public void Begin()
    {
        UnfinishedGame.RememberJoin(game.Configuration.suiteType);
        game.Attempts.Begin(GameState.Joining, Ask, "UNABLE_TO_CONN", "NOT_ABLE_TO_GAME_CONN");
    }

    private void Ask()
    {
        // Whoever has called the search off while the answer was on its way would sit in another game without knowing.
        if (!game.Leaving.IsSent)
            game.Line.Ask(new RoomJoinMessage { Payload = Describe(game.Configuration) }, GamePayloadURI.RoomJoin);
    }

    /// <summary>The server has found no opponent yet, but it searches.</summary>
    public void OnSearching(RoomSearchAck answer)
    {
        game.Attempts.End();
        // The codes of a refused join mean something else.
        if (answer.errorCode != 0)
            TellOfRefusal(string.IsNullOrEmpty(answer.errorMessage) ? "NOT_ABLE_TO_GAME_CONN" : answer.errorMessage);
    }

    public void OnJoined(RoomJoinAck answer)
    {
        if (!answer.resetBoard)
            game.Line.Restart();
        game.Attempts.End();
        game.State = GameState.Matching;
        UserManager.I.ResetCanShowGemShakeAnim();
        // If the player has called the search off while this answer was on its way, it must not lead him back: he would sit down at a table that he has left.
        var isCalledOff = game.Series == null && game.Leaving.IsSent && answer.errorCode == 0;
        if (!isCalledOff)
            ModalManager.I.CloseLoaderModal();
        if (answer.errorCode != 0)
        {
            TellOfRefusal(TakeRefusal(answer));
            return;
        }
        var config = game.Configuration;
        if (!config.IsMetBy(answer.gameMode, answer.gameType, answer.matchType))
        {
            Debug.Log("RoomJoin returned, gameConfig mismatch");
            return;
        }
        config.Take(answer);
        (game.Leaving.GoldBefore, game.Leaving.Stake) = (answer.coins, answer.isOnTicket ? 0 : answer.roomCost);
        game.Seats.Fill(answer);
        UnfinishedGame.RememberSeries(game.Data.tournamentId);
        UnfinishedGame.Remember(game.Data.roomId, config.suiteType);
        EventManager.I.TriggerEvent(EventType.UpdateUndoCount);

        game.ShowsSearch = config.ShouldShowGameMatching();
        if (game.Series is { } series)
        {
            series.Join(answer);
            return;
        }
        if (game.ShowsSearch && !isCalledOff)
            game.Search?.OnRoomJoinAck(answer);
        // Also where no search shows: a player who follows an invitation finds the friend at the table.
        EventManager.I.TriggerEventNew(EventType.RoomJoinAckOnMatchingScreen, answer);
        if (!game.ShowsSearch && game.Seats.AreTaken)
            game.Seats.OnMatchFound();
        else
        {
            game.Board.Initialize();
            game.Board.LoadBoardAssets();
            game.Ending.Hide();
        }
        UserManager.I.userData?.freeFirstRerollsBetAmount = -1;
        ModalManager.I.CloseModalByName(ModalNames.JoinRoomModal);
        EventManager.I.TriggerEvent(EventType.CloseChatModal);
        EventManager.I.TriggerEvent(EventType.CloseEmojiModal);
        game.Manager.lastGameConfiguration = config;
        // A user who follows a friend's invitation invites nobody. In a rematch the friend is here already.
        if (!isCalledOff && !game.Seats.AreTaken && config.IsPrivateChallengeToFriend() && string.IsNullOrEmpty(config.challengerGameCode) && config.challengedGameCode != UserManager.I.userData?.gameCode)
            Challenges.Invite(game);
    }

    /// <summary>Why a join was refused.</summary>
    public string TakeRefusal(RoomJoinAck answer) =>
        !string.IsNullOrEmpty(answer.errorMessage) ? answer.errorMessage : answer.errorCode switch
        {
            JoinError.TooFewCoins => "INSUFFICIENT_GOLD",
            JoinError.UnknownRoom => game.Configuration.gameMode == GameMode.Private ? "PRIVATE_GAME_INVALID" : "TABLE_CLOSED",
            JoinError.RoomFull => "GAME_NO_SPACE",
            JoinError.OwnRoom => "SAME_ROOM",
            _ => "NOT_ABLE_TO_GAME_CONN",
        };

    private void TellOfRefusal(string message)
    {
        // A user who wanted into a friend's room may still sit in the room of before.
        if (game.Configuration is { gameMode: GameMode.Private, roomId: { Length: > 0 } })
        {
            ModalManager.I.CloseModalByName(ModalNames.JoinRoomModal);
            game.CatchingUp.BeginAfterRefusal(message);
            return;
        }
        // There is no game that he would have to leave for a friend's, who may call while he reads this.
        if (game.State is not (GameState.Toss or GameState.Active))
            game.State = GameState.InActive;
        game.Tell("UNABLE_TO_CONN", message, () =>
        {
            if (game.State is not (GameState.Toss or GameState.Active))
                game.MoveToLobby();
        });
    }

    private static RoomJoin Describe(GameConfiguration config)
    {
        var wish = config.DescribeJoin();
        wish.isFirstRerollFree = UserManager.I.userData?.IsFirstRerollFree(config.roomCost) ?? false;
        wish.profilePicURL = GamePrefs.GetString("fb-pic-url");
        wish.isOnlineStatusDisabled = GamePrefs.GetBool("hide-online-status");
        return wish;
    }
}
