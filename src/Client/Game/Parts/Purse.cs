using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Game;

/// <summary>The user's purse follows the game. The server books the same, and what it says at a join or a room check counts.</summary>
internal sealed class Purse(GameSession game)
{
    private bool isPaid;   // the stake has left the purse, or a free ticket has
    private bool isOnTicket;   // as the server has told
    private bool areTicketsTold;   // older servers tell of gold and gems alone

    /// <summary>What the server says is in the purse counts as soon as it is heard. A reward may come before the board has shown the answer, and would be
    /// forgotten otherwise.</summary>
    public static void Take(object record)
    {
        switch (record)
        {
            // A watcher has nothing at stake, and the server names no purse.
            case RoomCheckAck { isSpectator: false } answer:
                UserManager.I.SetBalances(answer.coins, answer.gems);
                if (UserManager.I.userData is { } user && answer.betTickets is { } tickets)
                    user.betTickets = tickets;
                break;
            // The last result of the game before may still wait to be booked when a series goes on.
            // On a slow line a join is asked for again, and the second answer lacks what was given since the first.
            case RoomJoinAck { errorCode: 0 } answer and not TournFinalsJoin when answer.roomId != GameManager.I.gameData?.roomId:
                UserManager.I.SetBalances(answer.coins, answer.gems);
                break;
        }
    }

    /// <summary>What the user has given while the answer was on its way is paid for here, and isn't in the purse that it tells of.</summary>
    /// <param name="lastWord">The last one of the user's that the server had carried out.</param>
    public static void PayForGifts(RoomCheckAck answer, int lastWord)
    {
        foreach (var word in NetworkManager.I.GetWordsLaterThan(lastWord).OfType<GiftMessage>())
        {
            var gift = ConfigManager.I.GetConfig<GiftConfig>().GetGiftById(word.Payload!.giftId!);
            if (gift.costType == GameCurrencyType.Gem)
                answer.gems -= gift.cost;
            else
                answer.coins -= gift.cost;
        }
    }

    /// <summary>The server has told of the whole game, and of the purse.</summary>
    public void Follow(RoomCheckAck answer)
    {
        (isOnTicket, areTicketsTold) = (answer.isOnTicket, answer.betTickets != null);
        // With two players the game has begun, and the purse was charged; an opponent who has left again takes that back. A series lists more of them, and
        // charges with its first throw.
        if (game.Series == null)
            isPaid = answer.players is { Length: 2 };
    }

    /// <summary>The game begins: it costs a free ticket or the stake, once.</summary>
    public void TakeEntryFee()
    {
        if (!CostsEntryFee || isPaid)
            return;
        isPaid = true;
        var config = game.Configuration;
        if (HasTicket)
            UserManager.I.userData!.UseBetTicket(config.GetBetOption().betAmount, config.roomType);
        else
            UserManager.I.AddCoins(-config.roomCost);
    }

    /// <summary>His panel shows what the user has. What the server tells of it as the game begins may be older than his last gift.</summary>
    public void LayOnTable()
    {
        if (game.Data.GetSelfPlayer() is { } self && UserManager.I.userData is { } user)
            self.coins = user.gold;
    }

    /// <summary>The user leaves before the game has begun. After a room check the purse lacks the stake already, which the server gives back.</summary>
    public void TakeStakeBack()
    {
        if (!CostsEntryFee || !isPaid || game.State != GameState.Matching)
            return;
        isPaid = false;
        var config = game.Configuration;
        if (isOnTicket)
            UserManager.I.userData!.AddBetTicket(config.GetBetOption().betAmount, config.roomType);
        else if (areTicketsTold || !HasTicket)
            UserManager.I.AddCoins(config.roomCost);
    }

    private bool CostsEntryFee => game.Configuration is { isRemoteGame: true, isSpectator: false } && game.Kind.TakesEntryFee;

    /// <summary>A free ticket takes the place of the stake.</summary>
    private bool HasTicket => game.Configuration is var config && game.Kind.TakesTickets(config)
        && UserManager.I.userData?.IsBetTicketAvailable(config.GetBetOption().betAmount, config.gameMode, config.roomType, config.suiteType) == true;

    /// <summary>Other dice cost what was announced last, unless an advert has paid for them.</summary>
    public static void PayReRoll(int price, bool canAdvertPay)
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

    /// <summary>Books what the game has brought. After a room check the purse holds them already.</summary>
    private void BookResult(GameEnd result, bool fromRCA)
    {
        var user = UserManager.I.userData!;
        var config = game.Configuration;
        bool won = game.Result.Rank == 1;
        if (!fromRCA)
            UserManager.I.AddCoins(won || game.Series != null ? result.coinsWon : -result.coinsLost);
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
