using Ruzizezare.Protocol.Passes;
using Ruzizezare.Protocol.Vip;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Users;
using Ruzizezare.Server.Vip;

namespace Ruzizezare.Server.Passes;

/// <summary>What waits for members of the VIP club.</summary>
internal interface IPassOffer
{
    IEnumerable<WireMessage> GetNews(long account, Books books);
}

/// <summary>Every player gets some rolls free, once an event, and members get more. All players are told of those, so that they are there for a
/// player who becomes a member.</summary>
internal abstract class PassGrants<TGrant>(AmmoPass pass, Membership members) : IFeature, IAfterSignIn, IPassOffer where TGrant : IPassGrant, new()
{
    private const int RollsOfMembers = 25;

    public void AddTo(MessageHandlers handlers)
    {
        handlers.OnClaim(RouterHeader.User, pass.Addresses.Free, (account, books) =>
            new PassMessage<TGrant> { Payload = new() { Count = TryTake(books, account, pass.Table.FreeRolls) ? pass.Table.FreeRolls : 0 } });
        handlers.OnClaim(RouterHeader.User, pass.Addresses.MembersClaim, (account, books) => new VipBoostAckMessage
        {
            PayloadURI = pass.Addresses.MembersAnswer,
            Payload = new() { Error = members.IsMember(account, books) && TryTake(books, account, RollsOfMembers) ? 0 : RequestError.Refused },
        });
    }

    public IEnumerable<WireMessage> GetNews(long account, Books books) => pass.IsLive(books, account) && !pass.Open(books, account).Round.HasFreeRolls
        ? [new PassMessage<PassVIPBoost> { RouterHeader = RouterHeader.User, PayloadURI = pass.Addresses.Offer, Payload = new() { Ammo = RollsOfMembers, Rewards = [] } }]
        : [];

    private bool TryTake(Books books, long account, int rolls)
    {
        var record = pass.Open(books, account);
        if (record.Round.HasFreeRolls || !pass.IsLive(books, account))
            return false;
        record.Round.HasFreeRolls = true;
        record.Round.Rolls += rolls;
        pass.Write(books, account, record);
        return true;
    }
}
