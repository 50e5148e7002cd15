using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Session;

// What the player has seen of his gold and gems.
public sealed partial class UserData
{
    /// <summary>As long as a purse counts up or down.</summary>
    public const float CountSeconds = .6f;

    private long unseenGold, unseenGems;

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

    /// <summary>The server has told of a change. A gain is still to be shown, and what was spent is gone at once. Only what a game has cost shows after its last move.</summary>
    internal void TakeUnseen(PurseNews news, bool isOfResult)
    {
        // News that were on their way when the player gave something put its price back, which is no gain.
        unseenGold += isOfResult ? news.gold - gold : Math.Max(0, news.gold - told.gold);
        unseenGems += Math.Max(0, news.gems - told.gems);
        Take(news);
    }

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
}
