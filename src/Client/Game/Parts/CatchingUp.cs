using System.Collections;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Game;

/// <summary>The way back into a game of which something was missed: the server gives the whole picture, and the game is built anew from it.</summary>
internal sealed class CatchingUp(GameSession game)
{
    private string? refusal;   // why a friend's room cannot be entered, until it is clear whether the room of before still stands

    /// <summary>Something was missed, or the board cannot follow.</summary>
    public void Begin()
    {
        if (!game.IsAlive || !game.Configuration.isRemoteGame || game.State is GameState.Joining or GameState.Reconnecting
            || game.State == GameState.InActive && game.Series == null)
            return;
        game.StopRoutine(nameof(CheckAfterAdvert));
        if (ScreenState.I.IsAdOpen)
            game.StartRoutine(CheckAfterAdvert(), nameof(CheckAfterAdvert));
        else
            Check();
    }

    public void BeginAfterRefusal(string message)
    {
        refusal = message;
        Begin();
    }

    /// <summary>What was asked on the old connection is never answered, so it is asked again.</summary>
    public void OnLineBack()
    {
        if (game.State == GameState.Over)
            game.Manager.gameEndScreen?.OnLineBack();
        if (!game.Manager.ShouldCheckNetwork(includeGameover: true))
            return;
        // Who has called off a search wants in no more, and the server has just heard of it.
        if (game.State == GameState.Reconnecting || game.Leaving.IsSent)
            Check();
        else if (game.State != GameState.Joining)
            Begin();
        else if (game.Attempts.HaveFailed)
            game.Attempts.GiveUp(isJoining: true); // the player has read that there is no game, and may be gone
        else if (game.Configuration.isSpectator)
            game.Watching.Join();
        else
            game.Joining.Begin();
    }

    /// <summary>The client cannot know what it has missed, not even whether the answer to an earlier question was among it.</summary>
    public void OnProgramBack()
    {
        bool hasRoom = !string.IsNullOrEmpty(game.Configuration.roomId) || UnfinishedGame.Series != "";
        if (!hasRoom || game.Table.Board == null || !game.Manager.ShouldCheckNetwork(includeGameover: true))
            return;
        if (ScreenState.I.IsAdOpen)
            Begin();
        else
            Check();
    }

    /// <summary>Whatever the advert pays for comes first.</summary>
    private IEnumerator CheckAfterAdvert()
    {
        yield return Wait.Until(static () => !ScreenState.I.IsAdOpen);
        Begin();
    }

    private void Check()
    {
        game.Line.Clear();
        if (game.State == GameState.Active && game.Data.activeIndex >= 0)
            game.Table.Board?.EndTurn(game.Data.activeIndex, onRoomCheck: true);
        game.Ending.Hide();
        UnseenEnd.KeepUnlessSeen();
        game.Attempts.Begin(GameState.Reconnecting, Ask, "UNABLE_TO_RECONN", "NOT_ABLE_TO_GAME_RECONN");
    }

    private void Ask()
    {
        FirebasePerformanceLogger.I.StartPerformanceTrace(TraceNames.RoomCheckTime);
        var question = game.Configuration.DescribeCheck();
        (question.roomId, question.tournamentId) = (game.Data.roomId, UnfinishedGame.Series);
        game.Line.Ask(new RoomCheckMessage { Payload = question }, GamePayloadURI.RoomCheck);
    }

    public void OnAnswer(RoomCheckAck answer)
    {
        FirebasePerformanceLogger.I.StopPerformanceTrace(TraceNames.RoomCheckTime);
        game.Attempts.End();
        game.Line.Restart();
        ModalManager.I.CloseLoaderModal();
        ModalManager.I.CloseModalByName(ModalNames.ProfileInfoPopup);
        if (answer.errorCode == Absence.PlayerLeft && game.Leaving.IsWanted || answer.errorCode is Absence.GameOver or Absence.GameLost && game.Leaving.IsSent)
        {
            // Only the answer to it was lost, or there was nothing to leave yet.
            game.Leaving.TellOfLoss();
            game.MoveToLobby();
            return;
        }
        var leavesAfterAll = game.Leaving.Reconsider();
        var refused = refusal;
        refusal = null;
        if (refused != null && (answer.errorCode != 0 || answer.gameState == GameState.Over || answer.matchType == MatchType.Tournament))
        {
            // The game of before is over, and its result was seen.
            game.State = GameState.InActive;
            game.Tell("UNABLE_TO_CONN", refused, game.MoveToLobby);
            return;
        }
        if (answer.errorCode != 0)
        {
            OnRefused(answer);
            return;
        }
        if (refused != null)
            ModalManager.I.OpenFloatMessage(refused);
        WaitlistManager.I.Resume();
        // He wanted into a tournament, and still sits at another table, or the other way round.
        if (answer.matchType == MatchType.Tournament != (game.Series != null))
        {
            game.Manager.Reconnect(answer);
            return;
        }
        game.State = answer.gameState;
        if (!game.Configuration.IsMetBy(answer.gameMode, answer.gameType, answer.matchType))
        {
            Debug.Log($"RoomCheckAck invalid {game.Configuration}");
            return;
        }
        Rebuild(answer, leavesAfterAll);
    }

    private void Rebuild(RoomCheckAck answer, bool leavesAfterAll)
    {
        UnseenEnd.KeepUnlessSeen();
        game.Configuration.Take(answer);
        (game.Leaving.GoldBefore, game.Leaving.Stake) = (answer.coins, answer.isOnTicket ? 0 : answer.roomCost);
        game.Seats.Fill(answer);
        UnfinishedGame.Remember(game.Data.roomId, game.Configuration.suiteType);
        EventManager.I.TriggerEvent(EventType.UpdateUndoCount);
        game.Engine.Initialize();
        if (game.Data.GetSelfIndex() >= 0)
            game.Board.Initialize();
        game.Board.LoadBoardAssets();
        game.Manager.TellAmmo();
        // Only now it is known whether the user is one of them.
        game.Manager.TellSpectators();
        game.Stakes.ShowWinProbability(answer.probabilityMeterData);
        if (game.Series == null && game.State == GameState.Matching)
        {
            game.Search?.ContinueSearching();
            game.Search?.OnRoomCheckAck(answer);
            if (leavesAfterAll)
                game.Leaving.Quit(callback: null);
            return;
        }
        EventManager.I.TriggerEvent(EventType.HideMatchingScreen);
        if (game.Series?.Rebuild(answer) == false)
            return;
        if (game.Data.GetSelfPlayer() is { } self)
        {
            self.showIAA = answer.ShowIAAInTurn;
            self.CanShowAdBasedReRoll = answer.CanShowAdBasedReRoll;
        }
        if (game.Data.GetActivePlayer() is { } active)
            active.showRerollNudge = answer.rerollNudge;
        GoOn(answer.gameEnd);
        game.Manager.lastGameConfiguration = game.Configuration;
        if (leavesAfterAll && game is { Series: null, IsPlaying: true })
            game.Leaving.Quit(callback: null);
    }

    private void OnRefused(RoomCheckAck answer)
    {
        string message = !string.IsNullOrEmpty(answer.errorMessage) ? answer.errorMessage : answer.errorCode switch
        {
            Absence.GameOver => game.Data.GetOpponentPlayer() == null ? "TABLE_CLOSED" : "GAME_ALREADY_OVER", // nobody had come yet
            Absence.PlayerLeft => "YOU_LEFT_GAME",
            Absence.ServerFailed => "ERROR_GENERIC",
            _ => "NOT_ABLE_TO_GAME_RECONN",
        };
        game.Tell("UNABLE_TO_RECONN", message, () =>
        {
            // Some refusals bring the game along all the same.
            if (answer.matchType == MatchType.None || answer.players is not { Length: > 0 })
            {
                game.MoveToLobby();
                // Who was away while it ended is told there how, and not only when he starts the program next. A page from which he could go on to another game may have opened.
                if (answer.errorCode == Absence.GameOver)
                    WaitlistManager.I.AddNewWaitlist(new(WaitlistType.None, static () => UserManager.I.AskForNews(UserPayloadURI.LobbyInfoGet, PayloadSender.RequestLobbyInfoGet))
                    {
                        priority = Priority.FORCED,
                        requirement = new() { sceneName = SceneNames.Home },
                    });
                return;
            }
            answer.errorCode = 0;
            OnAnswer(answer);
        });
    }

    /// <summary>Lets the board go on from the middle of a game.</summary>
    public void GoOn(GameEnd? gameEnd)
    {
        int active = game.Data.activeIndex;
        switch (game.State)
        {
            case GameState.Active:
                game.Board.UpdatePlayerHandlerData();
                game.Board.UpdateLastRollsOnDices(active);
                game.Play.RestartTurn();
                break;
            case GameState.Toss:
                game.Board.ResumeToss(active);
                break;
            case GameState.Over when gameEnd != null:
                game.Ending.End(gameEnd, fromRCA: true);
                return;
            case GameState.Over:
                // There is nothing to show, and nothing to wait for.
                game.MoveToLobby();
                return;
        }
        if (game.Data.isDoubleActive)
            game.Board.ResumeDouble(active == game.Data.selfIndex);
        else
            ModalManager.I.CloseModalByName(ModalNames.DoublingOffer);
    }
}
