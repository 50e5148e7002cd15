using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Game;

/// <summary>The way out of a game: the question whether the user means it, the server's consent, and what the game is left for.</summary>
internal sealed class Leaving(GameSession game)
{
    private Action? next;   // once the game has been left
    private Action? asked;   // the same, while the user is asked whether he wants to leave
    private bool isAskedBefore;   // whether he wants to leave a game that has not begun
    private bool leavesSearch;   // as far as he knew when he left, the game had not begun

    /// <summary>The user has accepted a friend's challenge, and leaves for it. No toast comes between.</summary>
    public bool IsForChallenge
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            if (value)
                ToastManager.Instance?.Pause();
            else
                ToastManager.Instance?.Resume();
        }
    }

    /// <summary>The user has left, and the server has not answered yet. Nothing at the board matters any more.</summary>
    public bool IsSent { get; private set; }

    /// <summary>What was in the purse before the stake was taken out of it.</summary>
    public long GoldBefore { get; set; }

    /// <summary>The gold that comes back if the game never begins.</summary>
    public long Stake { get; set; }

    /// <summary>Something waits for the user elsewhere.</summary>
    public bool LeadsOn => next != null;

    public bool IsWanted => IsSent || LeadsOn;

    /// <summary>The user leaves for the sake of leaving. The question whether to leave for a friend may have gone without an answer, when the line broke.</summary>
    public void ForgetChallenge() => (asked, IsForChallenge) = (null, false);

    /// <summary>False when the game cannot be left now.</summary>
    public bool Begin(Action? callback)
    {
        if (!game.Kind.CanBeLeft && game.State != GameState.Over)
            return false;
        switch (game.State)
        {
            case GameState.Joining:
            case GameState.Reconnecting:
            case GameState.InActive when game.Series == null:
                return false;
            case GameState.Over when game.Series == null:
                next = callback;
                EventManager.I.TriggerEvent(EventType.BackBtnOnGameEnd);
                return true;
        }
        if (game.Series is { IsOver: true })
        {
            next = callback;
            game.MoveToLobby();
        }
        else if (game.Configuration.isSpectator)
            StopWatching(callback);
        else
            Ask(callback);
        return true;
    }

    /// <summary>Nothing is lost by not watching any more. But a user who watches other games of the same series still sits in it, and
    /// leaves that, too, for a challenge.</summary>
    private void StopWatching(Action? callback)
    {
        if (game.Series == null)
            next = callback;
        game.Watching.Stop();
        if (game.Series != null && IsForChallenge)
            Ask(callback);
    }

    private void Ask(Action? callback)
    {
        asked = callback;
        var config = game.Configuration;
        var isAtStake = IsAtStake;
        var question = new CommonModalParams
        {
            heading = "QUIT_QUES",
            message = game.Kind.GetQuitQuestion(config) is { } words ? words
                : isAtStake && game.Kind.CostsToLeave(config) ? "LOSE_YOUR_GOLD"
                : !config.isRemoteGame || game.State is GameState.InActive or GameState.Matching ? "QUIT_MSG_OFFLINE"
                : "QUIT_MSG",
            stubborn = isAtStake,
            greenBtnName = "NO",
            greenBtnAction = _ => Stay(),
            cancelAction = Stay,
            redBtnName = "QUIT",
            redBtnAction = _ => Answer(),
        };
        if (!isAtStake)
        {
            isAskedBefore = !HasBegun;
            ModalManager.I.OpenCommonModal(question);
            return;
        }
        ModalManager.I.OpenModal(ModalNames.ExitPopup, question);

        void Answer()
        {
            if (isAtStake || !IsAtStake)
            {
                Quit(callback);
                return;
            }
            // The game has begun behind the question. He has not read yet what it costs to leave now.
            CloseQuestion();
            Ask(callback);
        }
    }

    /// <summary>In a series he may look on at a game of others, where nothing of his is at stake.</summary>
    private bool HasBegun => !game.Configuration.isSpectator && game.State is GameState.Active or GameState.Toss;

    /// <summary>The server may have begun while the table is still being laid here.</summary>
    private bool IsAtStake => game.Configuration is { isRemoteGame: true, isSpectator: false } && (HasBegun || game.Line.IsQueued<Toss>());

    /// <summary>The opponent is there, or the game has begun. A user who was still being asked whether to leave the search plays.</summary>
    public void OnBegun()
    {
        if (isAskedBefore && !game.Configuration.isSpectator)
            Stay();
    }

    private void Stay()
    {
        next = null;
        IsForChallenge = false;
        CloseQuestion();
        EventManager.I.TriggerEvent(EventType.UpdatePrivateModeElements);
    }

    public void Quit(Action? callback)
    {
        next = callback;
        CloseQuestion();
        if (game.State == GameState.Over)
        {
            game.MoveToLobby();
            return;
        }
        if (game.State == GameState.Active)
            game.Board.EndTurn(game.Data.activeIndex, onRoomCheck: false);
        // In a series the answer might wait behind a result, and that until nothing else shows.
        if (game.State is GameState.Active or GameState.Toss || game.Series is { MustStay: false })
            game.Line.Read(true);
        Send();
    }

    private void CloseQuestion()
    {
        asked = null;
        isAskedBefore = false;
        ModalManager.I.CloseCommonModal();
        ModalManager.I.CloseModalByName(ModalNames.ExitPopup);
    }

    /// <summary>Tells the server that the user leaves; on the device the game ends at once.</summary>
    public void Send()
    {
        if (!game.Configuration.isRemoteGame)
        {
            game.Device.Quit();
            return;
        }
        if (game.Series is { MustStay: true })
        {
            ModalManager.I.CloseLoaderModal();
            next = null;
            IsForChallenge = false;
            ModalManager.I.OpenFloatMessage("CANT_QUIT");
            return;
        }
        // In a series the user may also leave a place among those who only look on.
        IsSent = game.Series == null || !game.Configuration.isSpectator && game.State is GameState.Matching or GameState.Toss or GameState.Active;
        leavesSearch = game.Series == null && game.State == GameState.Matching && !game.Line.IsQueued<Toss>();
        ModalManager.I.OpenLoaderModal("LEAVING");
        if (game.Series is { } series)
            series.SendQuit();
        else
            SendQuit(game.Data.GetSelfIndex());
    }

    public void SendQuit(int seat) => game.Line.Send(new GameQuitMessage
    {
        Payload = new GameQuit { index = seat, forceQuit = IsForChallenge, quittingForChallenge = IsForChallenge },
    }, GamePayloadURI.QuitGame);

    /// <summary>The server confirms that a player has left.</summary>
    public void OnAnswer(GameQuit quit)
    {
        if (!(game.Series?.Leave(quit) ?? LeaveRoom(quit)))
            return;
        IsSent = false;
        if (quit.challengeRejected)
            next = null;
        GoOn();
    }

    /// <summary>False when nothing remains to be done: another player has left, or the lobby is on its way.</summary>
    private bool LeaveRoom(GameQuit quit)
    {
        if (game.Data.selfIndex >= 0 && quit.index != game.Data.selfIndex)
            return false;
        IsSent = false;
        ModalManager.I.CloseLoaderModal();
        GameReports.GameQuit(game.Configuration, game.Data.GetOpponentPlayer() is { isBot: true });
        if (ScreenState.I.IsMatching)
        {
            // The server had begun already, and has kept the stake.
            if (quit.gameEnd is { } result)
            {
                game.Ending.Book(result, fromRCA: false);
                TellOfLoss();
            }
            LeaveSearch(quit);
        }
        else if (quit.gameEnd == null)
        {
            game.MoveToLobby();
            return false;
        }
        else
            game.Ending.Finish(quit.gameEnd);
        return true;
    }

    /// <summary>The news that the game had begun was still on its way when the user left. The lobby says why his stake is gone.</summary>
    public void TellOfLoss()
    {
        if (!leavesSearch || GoldBefore - UserManager.I.userData?.gold is not (> 0 and var loss))
            return;
        UnseenEnd.Keep("LOST_GOLD_BY_LEAVING", loss);
        UnseenEnd.TellInLobby();
    }

    private void LeaveSearch(GameQuit quit)
    {
        if (quit.quittingForChallenge)
            game.Search?.ShowPrivateModeElements(false);
        else if (!game.Configuration.IsPrivateChallengeToFriend())
            game.Search?.OnCancelConfirm();
        else if (quit.challengeRejected)
            game.Search?.OnChallengeReject();
        else
            game.Search?.StartNewPrivateGame();
    }

    /// <summary>The game has ended. A user who was still being asked whether to leave it for a challenge is free for that now.</summary>
    public bool FollowsChallenge()
    {
        if (!IsForChallenge || asked is not { } challenge)
            return false;
        Quit(challenge);
        return true;
    }

    /// <summary>The server has told how the game stands, and any earlier answer is lost. A user who was leaving for something else
    /// may find that over by now, and stays. True if the user still wants to leave.</summary>
    public bool Reconsider()
    {
        var leavesAfterAll = IsSent && next == null;
        next = null;
        IsSent = false;
        IsForChallenge &= asked != null;
        return leavesAfterAll;
    }

    /// <summary>Leads to what the user has left the game for.</summary>
    public void GoOn() => TakeNext()?.Invoke();

    public Action? TakeNext()
    {
        var callback = next;
        next = null;
        return callback;
    }
}
