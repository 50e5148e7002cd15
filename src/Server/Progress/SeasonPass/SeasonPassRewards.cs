/*
 * Pays season rewards in two ways: a player claims one tier or all that wait, or rewards left from
 * an ended season are paid when news is gathered. SeasonPass marks rewards as taken and lays the
 * old ones aside in Left; here the record is written and Give pays them and builds the answer.
 * Both ways end in the same message.
 */
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Rewards;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Progress;

/// <summary>Gives the rewards of the tiers, once each. Those that the player has not taken before the season's end come by themselves.</summary>
internal sealed class SeasonPassRewards(AccountStore accounts, SeasonPass seasons, SeasonPassMembers members, RewardPayer rewards) : IFeature, IAfterSignIn
{
    /// <summary>
    /// Goes out as the tier when an answer covers whatever was waiting and not one chosen tier.
    /// </summary>
    private const int NoSingleTier = -1;

    public void AddTo(MessageHandlers handlers)
    {
        handlers.On(RouterHeader.User, UserPayloadURI.SeasonPassData, SendSeason);
        handlers.OnClaim<SeasonPassRewardsClaim>(RouterHeader.User, UserPayloadURI.ClaimSeasonPassTierRewards, (claim, account, books) => MakeMessage(Take(books, account, claim)));
    }

    public IEnumerable<WireMessage> GetNews(long account, Books books)
    {
        // Open itself lays aside what an ended season left, so Left may have been filled by this
        // very call.
        var pass = seasons.Open(books, account);
        if (pass.Left.Count == 0)
            return [];
        var left = pass.Left;
        // A new list, not a cleared one, since left still holds the rewards to pay. Once the empty
        // list is written, the next call does not pay them again.
        pass.Left = [];
        books.Write(account, pass);
        return [MakeMessage(Give(books, account, left, new() { claimAllPending = true, tier = NoSingleTier }))];
    }

    /// <summary>Players ask when a season has ended or begun.</summary>
    private void SendSeason(Connection connection)
    {
        var (season, left) = accounts.Change(books =>
            (seasons.Describe(books, connection.Account), News.Keep(GetNews(connection.Account, books).Concat(members.GetNews(connection.Account, books)), connection, books)));
        connection.Send(new SeasonPassDataMessage { RouterHeader = RouterHeader.User, PayloadURI = UserPayloadURI.SeasonPassData, Payload = season });
        foreach (var message in left)
            connection.Send(message);
    }

    private SeasonPassRewardsClaim Take(Books books, long account, SeasonPassRewardsClaim claim)
    {
        var pass = seasons.Open(books, account);
        // Claiming all covers both tracks and ignores the tier and bonus flag of the request.
        var taken = claim.claimAllPending ? seasons.TakeAll(pass)
            : seasons.Take(pass, claim.tier, claim.isBonusReward) is { } reward ? [reward]
            : [];
        if (taken.Count == 0)
            return new() { claimAllPending = claim.claimAllPending, isBonusReward = claim.isBonusReward, tier = claim.tier, error = RequestError.Refused };
        // Written before Give, whose Describe opens the record from the books again.
        books.Write(account, pass);
        return Give(books, account, taken, new()
        {
            claimAllPending = claim.claimAllPending,
            isBonusReward = claim.isBonusReward,
            tier = claim.claimAllPending ? NoSingleTier : claim.tier,
        });
    }

    private SeasonPassRewardsClaim Give(Books books, long account, List<RewardDetail> given, SeasonPassRewardsClaim answer)
    {
        // Pays each reward once, then groups the results by type: two rewards of one type and one
        // of another make two entries, with lists of two and one.
        answer.successfulClaims = given.ConvertAll(reward => Pay(reward, account, books)).GroupBy(static reward => (int)reward.type).ToDictionary(static kind => kind.Key, static kind => kind.ToList());
        answer.seasonPassData = seasons.Describe(books, account);
        return answer;
    }

    /// <summary>
    /// If the payment comes out as a single gem reward, the answer shows the gems that were paid,
    /// so 20 gems appear as type Gem with quantity 20. Otherwise it shows the table's reward.
    /// </summary>
    private RewardDetail Pay(RewardDetail reward, long account, Books books) => rewards.Pay(books, account, [reward.ToGameReward()]) is [{ type: GameRewardType.Gem, gem: var gems }]
        ? new() { type = GameRewardType.Gem, quantity = gems }
        : reward;

    private static SeasonPassRewardsClaimMessage MakeMessage(SeasonPassRewardsClaim answer) =>
        new() { RouterHeader = RouterHeader.User, PayloadURI = UserPayloadURI.ClaimSeasonPassTierRewards, Payload = answer };
}
