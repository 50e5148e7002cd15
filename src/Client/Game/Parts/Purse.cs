using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Game;

/// <summary>The user's free tickets follow the game, and what the lobby tells of it. Of gold and gems the server tells by itself.</summary>
internal sealed class Purse(GameSession game)
{
    private bool isPaid;   // a free ticket has left the purse, if there was one
    private bool isOnTicket;   // as the server has told
    private bool areTicketsTold;   // older servers don't

    /// <summary>The server has told of the whole game, and of the purse.</summary>
    public void Follow(RoomCheckAck answer)
    {
        (isOnTicket, areTicketsTold) = (answer.isOnTicket, answer.betTickets != null);
        // With two players the game has begun, and the purse was charged; an opponent who has left again takes that back. A series lists more of them, and
        // charges with its first throw.
        if (game.Series == null)
            isPaid = answer.players is { Length: 2 };
    }

    /// <summary>The game begins: it may cost a free ticket, once.</summary>
    public void TakeTicket()
    {
        if (isPaid)
            return;
        isPaid = true;
        if (HasTicket)
            UserManager.I.userData!.UseBetTicket(game.Configuration.GetBetOption().betAmount, game.Configuration.roomType);
    }

    /// <summary>His panel shows what the user has. What the server tells of it as the game begins may be older than his last gift.</summary>
    public void LayOnTable()
    {
        if (game.Data.GetSelfPlayer() is { } self && UserManager.I.userData is { } user)
            self.coins = user.gold;
    }

    /// <summary>The user leaves before the game has begun. After a room check his ticket is gone already, and the server gives it back.</summary>
    public void TakeTicketBack()
    {
        if (!isPaid || game.State != GameState.Matching)
            return;
        isPaid = false;
        if (isOnTicket)
            UserManager.I.userData!.AddBetTicket(game.Configuration.GetBetOption().betAmount, game.Configuration.roomType);
    }

    /// <summary>A free ticket takes the place of the stake.</summary>
    private bool HasTicket => game.Configuration is { isRemoteGame: true, isSpectator: false } config && game.Kind.TakesTickets(config)
        && UserManager.I.userData?.IsBetTicketAvailable(config.GetBetOption().betAmount, config.gameMode, config.roomType, config.suiteType) == true;

    public static void NoteReRoll()
    {
        int before = GamePrefs.GetInt(Prefs.TotalUndoCount);
        GamePrefs.SetInt(Prefs.TotalUndoCount, before + 1);
        GameReports.ReRolled(before);
        UserManager.I.userData?.undoNotUsed = false;
    }

    /// <summary>Keeps what the lobby and the profiles tell of the game. A result may come twice; it counts once.</summary>
    public void Close(GameEnd result, bool fromRCA)
    {
        var room = game.Data.roomId ?? "";
        if (game.Data.GetSelfPlayer() is not { } self)
            return;
        (game.Result.End, game.Result.Rank) = (result, self.rank);
        if (game.Manager.BookedRoom == room)
            return;
        game.Manager.BookedRoom = room;
        var config = game.Configuration;
        game.Manager.lastGameConfiguration = config;
        if (game.Series == null && game.Kind.CountsInStatistics)
            game.Data.UpdatePlayerStatsOnGameEnd(result, config.GetBetConfig());
        GamePrefs.SetLong(config.GetPrefKeyForLastPlayedBet(), config.GetBetOption().betAmount);
        GamePrefs.Flush();
        ModalManager.I.CloseAllModals();
        if (UserManager.I.userData != null)
            BookResult(result, fromRCA);
        if (game.Series == null)
            OnboardingManager.I.ProcessGameEnd(result.OnboardingGameEndData);
    }

    /// <summary>Books what the game has brought besides gold.</summary>
    private void BookResult(GameEnd result, bool fromRCA)
    {
        var user = UserManager.I.userData!;
        var config = game.Configuration;
        bool won = game.Result.Rank == 1;
        if (!(fromRCA && areTicketsTold) && result.stakeBack == StakeBack.Ticket)
            user.AddBetTicket(config.GetBetOption().betAmount, config.roomType);
        if (game.Series is { } series)
            series.Book(result, won);
        else
        {
            GameReports.GameEnded(game.Data, result, won);
            if (game.Kind.CountsInStatistics)
                user.UpdateUserStatsOnGameEnd(result, config, game.Data.GetSelfPlayer()!, won);
        }
        GameReports.StatisticsUpdated(isTournament: game.Series != null);
        AddExperience(result.xp);
        user.UpdateUserDataOnGameEnd(result, config, won);
        // What was told after the game's end, when the line came back or while the board still showed the last move, held already what has just been added.
        if (fromRCA || UserManager.I.HeardNewsAt >= game.Stage.RealTime - game.Line.Waited)
            user.AskForChanges();
    }

    /// <summary>A level that it has brought opens nothing by itself before the lobby.</summary>
    private static void AddExperience(int xp)
    {
        int level = UserManager.I.GetCurrentLevel();
        UserManager.I.UpdateXp(xp);
        if (UserManager.I.GetCurrentLevel() > level)
            UserManager.I.CelebrateLevel(level + 1);
    }
}
