using Ruzizezare.Client.Core;
using Ruzizezare.Client.Game;

namespace Ruzizezare.Client.Session;

// What the player owns, as the lobby and the games show it. The server keeps the books and sends the true figures now and then.
public sealed partial class UserManager
{
    /// <summary>Books what was won or paid. A purse is never less than empty.</summary>
    public void AddCoins(long coins)
    {
        if (userData == null)
            return;
        userData.AddGold(Math.Max(coins, -userData.gold));
        if (userData.gold < GameStakes.GetLowestBet())
        {
            GamePrefs.SetBool(Prefs.showAdAnimation, true);
            GamePrefs.Flush();
        }
        EventManager.I.TriggerEvent(EventType.ConsumableUpdated);
    }

    public void AddGems(long gems)
    {
        if (userData == null)
            return;
        userData.AddGems(Math.Max(gems, -userData.gems));
        EventManager.I.TriggerEvent(EventType.ConsumableUpdated);
    }

    /// <summary>Takes over what the server says.</summary>
    public void SetBalances(long coins, long gems)
    {
        if (userData == null)
            return;
        userData.SetGold(coins);
        userData.gems = gems;
        EventManager.I.TriggerEvent(EventType.ConsumableUpdated);
    }

    public void UpdateXp(int xp)
    {
        if (userData != null)
            userData.xp += xp;
    }
}
