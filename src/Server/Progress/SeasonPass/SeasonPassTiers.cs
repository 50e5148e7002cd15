using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;

namespace Ruzizezare.Server.Progress;

/// <summary>Sells the next tier of the season for gems. Each one costs more than the last.</summary>
internal sealed class SeasonPassTiers(AccountStore accounts, SeasonPass seasons) : IFeature
{
    private const int Refused = 1;

    public void AddTo(MessageHandlers handlers) => handlers.On<UnlockSeasonPassTier>(RouterHeader.User, UserPayloadURI.UnlockSeasonPassTier, (connection, wish) =>
        connection.Send(new UnlockSeasonPassTierMessage
        {
            RouterHeader = RouterHeader.User,
            PayloadURI = UserPayloadURI.UnlockSeasonPassTier,
            Payload = accounts.Change(books => Sell(books, connection.Account, wish)),
        }));

    /// <summary>The price is the table's. Whoever was shown another one keeps his gems.</summary>
    private UnlockSeasonPassTier Sell(Books books, long account, UnlockSeasonPassTier wish)
    {
        var (pass, table) = (seasons.Open(books, account), seasons.Table);
        if (pass.LastTier is { } last && last.tier == wish.tier)
            return last;
        var tier = table.GetTierForSeasonPoints(pass.Points) + 1;
        var price = table.GetGemsRequiredToUnlock(pass.TiersBought);
        if (wish.tier != tier || tier > table.GetMaxTier() || wish.gems != price || !seasons.IsLive(books, account) || !books.TryTake(account, gems: price))
            return new() { tier = wish.tier, error = Refused, seasonPoints = pass.Points };
        pass.Points = table.GetMinSeasonPointsToReachTier(tier);
        pass.TiersBought++;
        pass.LastTier = new() { tier = tier, gems = price, seasonPoints = pass.Points };
        books.Write(account, pass);
        return pass.LastTier;
    }
}
