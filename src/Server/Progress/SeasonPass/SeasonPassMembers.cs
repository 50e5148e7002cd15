using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Vip;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Users;
using Ruzizezare.Server.Vip;

namespace Ruzizezare.Server.Progress;

/// <summary>Members of the VIP club may have more points, once a season. All players are told of them, so that they are there for a player who
/// becomes a member.</summary>
internal sealed class SeasonPassMembers(SeasonPass seasons, Membership members) : IFeature, IAfterSignIn
{
    private const int Points = 25;

    public void AddTo(MessageHandlers handlers) => handlers.OnClaim(RouterHeader.User, UserPayloadURI.VipSeasonPassBoostClaim, (account, books) =>
        new VipBoostAckMessage { PayloadURI = UserPayloadURI.VipSeasonPassBoostAck, Payload = new() { Error = TryTake(account, books) ? 0 : RequestError.Refused } });

    public IEnumerable<WireMessage> GetNews(long account, Books books) => seasons.IsLive(books, account) && !seasons.Open(books, account).HasMembersPoints
        ? [new SeasonPassVIPBoostMessage { RouterHeader = RouterHeader.User, PayloadURI = UserPayloadURI.VipSeasonPassBoost, Payload = new() { SeasonPoints = Points, Rewards = [] } }]
        : [];

    private bool TryTake(long account, Books books)
    {
        var pass = seasons.Open(books, account);
        if (pass.HasMembersPoints || !members.IsMember(account, books) || !seasons.IsLive(books, account))
            return false;
        pass.Points += Points;
        pass.HasMembersPoints = true;
        books.Write(account, pass);
        return true;
    }
}
