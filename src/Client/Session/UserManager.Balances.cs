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

    /// <summary>Takes over what the server says.</summary>
    public void SetBalances(long coins, long gems)
    {
        if (userData != null)
            (userData.gold, userData.gems, userData.KeptBack) = (coins, gems, default);
    }

    /// <summary>Shows a part of the purse only when the player takes it.</summary>
    public void KeepBack(long coins, long gems)
    {
        if (userData != null)
            (userData.gold, userData.gems, userData.KeptBack) = (userData.gold - coins, userData.gems - gems, (coins, gems));
    }

    /// <summary>Shows what was kept back, unless the server has told of it meanwhile.</summary>
    public void TakeKeptBack()
    {
        if (userData != null)
            SetBalances(userData.gold + userData.KeptBack.Gold, userData.gems + userData.KeptBack.Gems);
    }

    public void UpdateXp(int xp)
    {
        if (userData != null)
            userData.xp += xp;
    }
}
