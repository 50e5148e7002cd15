using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Session;

// Gold, gems, and free tickets for games.
public sealed partial class UserData
{
    private const float CountSeconds = .6f;

    private long unseenGold, unseenGems;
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

    /// <summary>What screens show of the purse. Gold and gems are the player's at once, but he is to see them come: they fly in, and count as they land.</summary>
    public long GetSeen(GameCurrencyType type) => Math.Max(0, (type == GameCurrencyType.Gem ? gems : gold) - GetUnseen(type));

    /// <summary>What is in the purse and has not been seen to come. Below 0 it is what a game has cost that the board still shows.</summary>
    public long GetUnseen(GameCurrencyType type) => type == GameCurrencyType.Gem ? unseenGems : unseenGold;

    /// <summary>So much of what the purse holds is about to be shown.</summary>
    public void Expect(GameCurrencyType type, long amount) => Hide(type, Math.Max(0, amount - GetUnseen(type)));

    /// <summary>So much of it has been shown.</summary>
    public void See(GameCurrencyType type, long amount) => Hide(type, -Limit(amount, GetUnseen(type)));

    /// <summary>Shows so much of it, where nothing lands that could be counted.</summary>
    public Tween CountIn(GameCurrencyType type, long amount)
    {
        var counted = 0L;
        return Tween.Run(CountSeconds, share =>
        {
            var now = (long)(amount * (double)share);
            See(type, now - counted);
            counted = now;
        });
    }

    /// <summary>The player has been shown, or told, of everything.</summary>
    /// <param name="result">But for so much gold, which his last game has brought, or has cost if it is below 0.</param>
    public void SeeAll(long result = 0)
    {
        See(GameCurrencyType.Gold, unseenGold - Limit(unseenGold, result));
        See(GameCurrencyType.Gem, unseenGems);
    }

    /// <summary>Before the news are taken over: a gain is still to be shown, and what was spent is gone at once. Only what a game has cost shows after its last move.</summary>
    internal void Await(PurseNews news, bool isOfResult)
    {
        // News that were on their way when the player gave something put its price back, which is no gain.
        unseenGold += isOfResult ? news.gold - gold : Math.Max(0, news.gold - told.gold);
        unseenGems += Math.Max(0, news.gems - told.gems);
    }

    public bool IsGemSufficient(long cost) => gems >= cost;

    public bool IsFirstRerollFree(long betAmount) => betAmount == freeFirstRerollsBetAmount;

    /// <summary>Tickets open public games of the regular suite.</summary>
    public bool IsBetTicketAvailable(long betAmount, GameMode gameMode, RoomType roomType, SuiteType suiteType) =>
        gameMode == GameMode.Public && suiteType == SuiteType.Regular
        && CountTickets(betAmount, roomType) > 0;

    public bool IsGoldSufficient(long betAmount, GameMode gameMode, RoomType roomType, SuiteType suiteType) =>
        gold >= betAmount || IsBetTicketAvailable(betAmount, gameMode, roomType, suiteType);

    /// <summary>No more than the whole, which may be below 0, and nothing of the opposite sign.</summary>
    private static long Limit(long amount, long whole) => Math.Clamp(amount, Math.Min(0, whole), Math.Max(0, whole));

    private void Hide(GameCurrencyType type, long more)
    {
        if (more == 0)
            return;
        if (type == GameCurrencyType.Gem)
            unseenGems += more;
        else
            unseenGold += more;
        TellChange();
    }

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
