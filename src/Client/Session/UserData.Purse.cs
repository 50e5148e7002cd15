using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Session;

// Gold, gems, and free tickets for games.
public sealed partial class UserData
{
    private PurseNews told = new(); // last by the server

    /// <summary>The screens that show it hear of every change.</summary>
    public long gold { get; private set => Fill(ref field, value); }
    public long gems { get; private set => Fill(ref field, value); }

    /// <summary>By bet amount.</summary>
    public Dictionary<long, BetTicket> betTickets
    {
        get;
        private set
        {
            var isChanged = !value.SequenceEqual(field);
            field = value;
            if (isChanged && UserManager.Instance?.userData == this)
                EventManager.I.TriggerEvent(EventType.ArenaViewUpdated);
        }
    } = [];

    public string? lastGemRelatedPurchasePackID, defaultGemPackId;

    /// <summary>The stake whose first re-roll is free; -1 if there is none. It ends with the next game on a server.</summary>
    public long freeFirstRerollsBetAmount = -1;
    public bool undoNotUsed;   // the player has never re-rolled

    private void ReadPurse(UserPayload record)
    {
        Take(new PurseNews { gold = record.coins, gems = record.gems, betTickets = record.betTickets });
        undoNotUsed = record.undoNotUsed;
        (lastGemRelatedPurchasePackID, defaultGemPackId) = (record.LastGemRelatedPurchasePkgId, record.defaultGemPackId);
    }

    /// <summary>The server has told what is in the purse. It alone knows, so nothing is added or taken here.</summary>
    public void Take(PurseNews news) => (told, gold, gems, betTickets) = (news, news.gold, news.gems, news.betTickets ?? betTickets);

    /// <summary>Takes the price of a gift out at once. The server tells of it later, and on a slow line the player could give meanwhile what he no longer has.</summary>
    public void Pay(Gift gift)
    {
        if (gift.costType == GameCurrencyType.Gem)
            gems -= gift.cost;
        else
            gold -= gift.cost;
    }

    public bool IsGemSufficient(long cost) => gems >= cost;

    public bool IsFirstRerollFree(long betAmount) => betAmount == freeFirstRerollsBetAmount;

    /// <summary>Tickets open public games of the regular suite.</summary>
    public bool IsBetTicketAvailable(long betAmount, GameMode gameMode, RoomType roomType, SuiteType suiteType) =>
        gameMode == GameMode.Public && suiteType == SuiteType.Regular
        && CountTickets(betAmount, roomType) > 0;

    /// <summary>No ticket pays for going all in.</summary>
    public bool HasTicketFor(GameConfiguration game) => !game.isAllInBet && IsBetTicketAvailable(game.roomCost, game.gameMode, game.roomType, game.suiteType);

    public bool IsGoldSufficient(long betAmount, GameMode gameMode, RoomType roomType, SuiteType suiteType) =>
        gold >= betAmount || IsBetTicketAvailable(betAmount, gameMode, roomType, suiteType);

    private void Fill(ref long purse, long value)
    {
        if (purse == value)
            return;
        purse = value;
        TellChange();
    }

    private void TellChange()
    {
        if (UserManager.Instance?.userData == this)
            EventManager.I.TriggerEvent(EventType.ConsumableUpdated);
    }

    private int CountTickets(long betAmount, RoomType roomType) => (betTickets.GetValueOrDefault(betAmount), roomType) switch
    {
        ({ } ticket, RoomType.Classic) => ticket.classic,
        ({ } ticket, RoomType.Hypergammon) => ticket.hypergammon,
        _ => 0,
    };
}
