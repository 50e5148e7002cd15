using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Vip;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Users;
using Ruzizezare.Server.Vip;

namespace Ruzizezare.Server.Progress;

/// <summary>Members of the VIP club may have more points, once a season. Everybody is told of them, so that they wait for whoever becomes a member.</summary>
internal sealed class SeasonPassMembers(AccountStore accounts, SeasonPass seasons, Membership members) : IFeature, IAfterSignIn
{
    private const int Points = 25, Refused = 1;

    public void AddTo(MessageHandlers handlers) => handlers.On(RouterHeader.User, UserPayloadURI.VipSeasonPassBoostClaim, connection =>
        connection.Send(RouterHeader.User, UserPayloadURI.VipSeasonPassBoostAck, new VipBoostAckMessage
        {
            Payload = new() { Error = accounts.Change(books => TryTake(connection.Account, books)) ? 0 : Refused },
        }));

    public IEnumerable<WireMessage> GetNews(long account, Books books) => seasons.IsLive(books, account) && !seasons.Open(books, account).HasMembersPoints
        ? [new SeasonPassVIPBoostMessage { RouterHeader = RouterHeader.User, PayloadURI = UserPayloadURI.VipSeasonPassBoost, Payload = new() { SeasonPoints = Points, Rewards = [] } }]
        : [];

    private bool TryTake(long account, Books books)
    {
        var pass = seasons.Open(books, account);
        if (pass.HasMembersPoints)
            return pass.HasNewMembersPoints; // the answer was lost with the line
        if (!members.IsMember(account, books) || !seasons.IsLive(books, account))
            return false;
        pass.Points += Points;
        pass.HasMembersPoints = pass.HasNewMembersPoints = true;
        books.Write(account, pass);
        return true;
    }
}
