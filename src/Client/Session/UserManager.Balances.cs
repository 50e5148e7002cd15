namespace Ruzizezare.Client.Session;

// What the player owns, as the lobby and the games show it. The server keeps the books and sends the true figures now and then.
public sealed partial class UserManager
{
    /// <summary>Books what was won or paid.</summary>
    public void AddCoins(long coins)
    {
        if (userData == null)
            return;
        userData.gold += coins;
        if (userData.gold < GameStakes.GetLowestBet())
        {
            GamePrefs.SetBool(Prefs.showAdAnimation, true);
            GamePrefs.Flush();
        }
    }

    public void AddGems(long gems)
    {
        if (userData != null)
            userData.gems += gems;
    }

    /// <summary>Takes over what the server says. What it leaves out stays, and nothing is kept back any longer.</summary>
    public void SetBalances(long? coins, long? gems)
    {
        if (userData is not { KeptBack: var hidden, PaidAhead: var ahead })
            return;
        userData.gold = coins + ahead.Gold ?? userData.gold + hidden.Gold;
        userData.gems = gems + ahead.Gems ?? userData.gems + hidden.Gems;
        userData.KeptBack = default;
    }

    /// <summary>Shows a part of the purse only when the player takes it.</summary>
    public void KeepBack(long coins, long gems)
    {
        if (userData != null)
            (userData.gold, userData.gems, userData.KeptBack) = (userData.gold - coins, userData.gems - gems, (coins, gems));
    }

    /// <summary>Shows what was kept back, unless the server has told of it meanwhile.</summary>
    public void TakeKeptBack() => SetBalances(null, null);

    /// <summary>The player gets a reward before the server books it; below 0 once the server has. A purse that it tells of meanwhile lacks the reward.</summary>
    public void PayAhead(long coins, long gems) => userData?.PaidAhead = (userData.PaidAhead.Gold + coins, userData.PaidAhead.Gems + gems);

    public void UpdateXp(int xp)
    {
        if (userData != null)
            userData.xp += xp;
    }
}
