using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Game;

/// <summary>What the user has at the table, and what the game leaves with him. Of gold, gems and free tickets the server tells by itself.</summary>
internal sealed class Purse(GameSession game)
{
    /// <summary>Shows all that the user has, unless he is to be told of it in the lobby. At the table nothing flies in, and a stake that comes back is no gain.</summary>
    /// <param name="result">The gold that the game has brought or cost him. It is counted when he sees who has won.</param>
    public static void ShowAll(long result = 0)
    {
        if (WaitlistManager.I.GetCountByType(WaitlistType.Reward) == 0)
            UserManager.I.userData?.SeeAll(result);
    }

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
        var user = UserManager.I.userData;
        if (user?.lastGame == room)
            return;
        user?.lastGame = room;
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

    /// <summary>Books what the game has brought besides the contents of the purse.</summary>
    private void BookResult(GameEnd result, bool fromRCA)
    {
        var user = UserManager.I.userData!;
        var config = game.Configuration;
        bool won = game.Result.Rank == 1;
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
