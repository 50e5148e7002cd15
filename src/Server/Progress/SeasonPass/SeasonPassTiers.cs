using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;

namespace Ruzizezare.Server.Progress;

/// <summary>Sells the next tier of the season for gems. Each one costs more than the last.</summary>
internal sealed class SeasonPassTiers(SeasonPass seasons) : IFeature
{
    public void AddTo(MessageHandlers handlers) => handlers.OnClaim<UnlockSeasonPassTier>(RouterHeader.User, UserPayloadURI.UnlockSeasonPassTier, (wish, account, books) =>
        new UnlockSeasonPassTierMessage { Payload = Sell(books, account, wish) });

    /// <summary>The price is the table's. A player who was shown another one pays nothing.</summary>
    private UnlockSeasonPassTier Sell(Books books, long account, UnlockSeasonPassTier wish)
    {
        var (pass, table) = (seasons.Open(books, account), seasons.Table);
        var tier = table.GetTierForSeasonPoints(pass.Points) + 1;
        var price = table.GetGemsRequiredToUnlock(pass.TiersBought);
        if (wish.tier != tier || tier > table.GetMaxTier() || wish.gems != price || !seasons.IsLive(books, account) || !books.TryTake(account, gems: price))
            return new() { tier = wish.tier, error = RequestError.Refused, seasonPoints = pass.Points };
        // A step of no points is only taken with the next point.
        pass.Points = Math.Max(pass.Points + 1, table.GetMinSeasonPointsToReachTier(tier));
        pass.TiersBought++;
        books.Write(account, pass);
        return new() { tier = tier, gems = price, seasonPoints = pass.Points };
    }
}
