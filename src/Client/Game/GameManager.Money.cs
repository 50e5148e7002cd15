using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Game;

// The user's purse follows the game. The server books the same, and what it says at a join or a room check counts.
public sealed partial class GameManager
{
    private bool currencyUpdatedOnStart;   // the stake has left the purse

    /// <summary>Another game begins, of which nothing is booked yet.</summary>
    internal void BeginBooks()
    {
        bookedRoom = null;
        currencyUpdatedOnStart = leagueChangeMidGame = false;
        leagueRankChangeOnGameEnd = 0;
    }

    /// <summary>The game begins: it costs a free ticket or the stake, once.</summary>
    internal void TakeEntryFee()
    {
        var config = gameConfiguration!;
        if (config is not { isRemoteGame: true, isSpectator: false } || !Kind.TakesEntryFee || currencyUpdatedOnStart)
            return;
        currencyUpdatedOnStart = true;
        var bet = config.GetBetOption().betAmount;
        // A free ticket takes the place of the stake.
        if (config.matchType is not (MatchType.Rematch or MatchType.Tournament)
            && UserManager.I.userData?.IsBetTicketAvailable(bet, config.gameMode, config.roomType, config.suiteType) == true)
            UserManager.I.userData!.UseBetTicket(bet, config.roomType);
        else
            UserManager.I.AddCoins(-config.roomCost);
    }

    /// <summary>Other dice cost what was announced last, unless an advert has paid for them.</summary>
    private void PayReRoll(int price, bool canAdvertPay)
    {
        int before = GamePrefs.GetInt(Prefs.TotalUndoCount);
        GamePrefs.SetInt(Prefs.TotalUndoCount, before + 1);
        GameReports.ReRolled(before);
        if (UserManager.I.userData is not { } user)
            return;
        user.undoNotUsed = false;
        if (user.IsGemSufficient(price) || !canAdvertPay)
            UserManager.I.AddGems(-price);
    }

    /// <summary>Books what the game has brought. After a room check the purse holds the coins already.</summary>
    private void BookResult(GameEnd result, bool fromRCA)
    {
        var user = UserManager.I.userData!;
        var config = gameConfiguration!;
        bool won = LastRank == 1;
        if (!fromRCA)
            UserManager.I.AddCoins(won || series != null ? result.coinsWon : -result.coinsLost);
        if (series != null)
            series.Book(result, won);
        else
        {
            GameReports.GameEnded(gameData!, result, won);
            if (Kind.CountsInStatistics)
                user.UpdateUserStatsOnGameEnd(result, config, won);
        }
        GameReports.StatisticsUpdated(isTournament: series != null);
        HandleLevelUpOnGameEnd(result);
        user.UpdateUserDataOnGameEnd(result, config, won);
    }
}
