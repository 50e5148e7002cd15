/*
 * Answers players who ask for their pass or claim its tiers, and pays what was left of a round
 * that is over. Claims are marked and written through AmmoPass first, then Give pays them through
 * the RewardPayer and describes the pass as it stands afterwards. Changes happen inside a change
 * of the AccountStore or a claim handler, and the messages for leftovers go out only after that
 * change.
 */
using Ruzizezare.Protocol.Passes;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Rewards;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Passes;

/// <summary>Gives the rewards of the tiers, once each. Those that the player has not taken before the event's end come by themselves.</summary>
internal abstract class PassRewards<TData, TAnswer>(AmmoPass pass, IPassOffer members, AccountStore accounts, RewardPayer rewards) : IFeature, IAfterSignIn
    where TData : IPassData, new() where TAnswer : IPassRewardsClaimResponse, new()
{
    public void AddTo(MessageHandlers handlers)
    {
        handlers.On(RouterHeader.User, pass.Addresses.Data, SendPass);
        handlers.On(RouterHeader.User, pass.Addresses.Left, connection =>
        {
            // The messages are made and the books changed within Change; sending waits until it
            // has returned.
            foreach (var message in accounts.Change(books => News.Keep(GetNews(connection.Account, books), connection, books)))
                connection.Send(message);
        });
        handlers.OnClaim<PassRewardsClaimRequest>(RouterHeader.User, pass.Addresses.Claim, (claim, account, books) => MakeMessage(Take(books, account, claim)));
    }

    /// <summary>What is left of a round that is over. A player who has nothing left hears nothing.</summary>
    public IEnumerable<WireMessage> GetNews(long account, Books books)
    {
        // Open itself lays aside what was not taken once the event is over, so looking at the
        // record is enough to find it.
        var record = pass.Open(books, account);
        if (record.Left.Count == 0)
            return [];
        var left = record.Left;
        // Emptied and written before anything is paid. A reward can be rolls for this same pass,
        // which opens the record again, and a later write of this one could undo them.
        record.Left = [];
        pass.Write(books, account, record);
        return [MakeMessage(Give(books, account, left, new() { ClaimAll = true }))];
    }

    /// <summary>Players ask when an event has ended or begun.</summary>
    private void SendPass(Connection connection)
    {
        // The tuple is filled from left to right, so the data shows the pass before leftovers are
        // paid. Their own message carries the later state.
        var (data, news) = accounts.Change(books => (pass.Describe<TData>(books, connection.Account),
            News.Keep(GetNews(connection.Account, books).Concat(members.GetNews(connection.Account, books)), connection, books)));
        connection.Send(new PassMessage<TData> { RouterHeader = RouterHeader.User, PayloadURI = pass.Addresses.Data, Payload = data });
        foreach (var message in news)
            connection.Send(message);
    }

    private TAnswer Take(Books books, long account, PassRewardsClaimRequest claim)
    {
        var record = pass.Open(books, account);
        // With claimAll the tier and track of the claim are ignored. While the event rests Open
        // has already marked the reached tiers, so a claim finds nothing and is refused; those
        // rewards come through GetNews.
        var taken = claim.claimAll ? pass.TakeAll(record.Round) : pass.Take(record.Round, claim.tier, claim.isFreeReward) is { } tier ? [tier] : [];
        var answer = new TAnswer { ClaimAll = claim.claimAll, IsFreeReward = claim.isFreeReward, Tier = claim.tier };
        if (taken.Count == 0)
        {
            // Nothing was marked by this claim, so there is nothing to write.
            answer.Error = RequestError.Refused;
            return answer;
        }
        pass.Write(books, account, record);
        return Give(books, account, taken, answer);
    }

    /// <summary>
    /// The answer lists what Pay returns for each track, not the table's entry. Describe has to
    /// come last, so that rolls among the rewards are in the data.
    /// </summary>
    private TAnswer Give(Books books, long account, List<PassTier> given, TAnswer answer)
    {
        answer.SuccessfulClaims = given.ConvertAll(tier => new PassTier
        {
            tierID = tier.tierID,
            freeRewards = rewards.Pay(books, account, tier.freeRewards!),
            royalRewards = rewards.Pay(books, account, tier.royalRewards!),
        });
        answer.Data = pass.Describe<TData>(books, account);
        return answer;
    }

    private PassMessage<TAnswer> MakeMessage(TAnswer answer) => new() { RouterHeader = RouterHeader.User, PayloadURI = pass.Addresses.Claim, Payload = answer };
}
