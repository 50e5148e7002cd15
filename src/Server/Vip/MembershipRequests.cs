/*
 * Answers a player's requests for VIP data and for guest data, and handles the claim of a free
 * trial. Membership makes the decisions; the handlers here pass it the account and the books and
 * wrap what it returns.
 */
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Vip;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;

namespace Ruzizezare.Server.Vip;

/// <summary>Tells players how their membership stands, and lets them try one.</summary>
internal sealed class MembershipRequests(AccountStore accounts, Membership membership) : IFeature
{
    public void AddTo(MessageHandlers handlers)
    {
        handlers.On(RouterHeader.User, UserPayloadURI.VipData, connection =>
            connection.Send(RouterHeader.User, UserPayloadURI.VipData, new VipDataMessage { Payload = accounts.Change(books => membership.GetData(connection.Account, books)) }));
        handlers.On(RouterHeader.User, UserPayloadURI.VipGuestData, connection =>
            connection.Send(RouterHeader.User, UserPayloadURI.VipGuestData, new VIPGuestDataMessage { Payload = accounts.Change(books => membership.GetGuestData(connection.Account, books)) }));
        // The initialisers run in the order written, so the trial is tried before GetData reads
        // the membership that the answer shows. A refused claim carries that data too. A missing
        // pack ID is tried as an empty string.
        handlers.OnClaim<VipFreeTrialClaim>(RouterHeader.User, UserPayloadURI.VipFreeTrialClaim, (claim, account, books) => new VipFreeTrialClaimAckMessage
        {
            Payload = new() { Error = membership.TryBeginTrial(account, claim.PackID ?? "", books) ? 0 : RequestError.Refused, PackID = claim.PackID, VipData = membership.GetData(account, books) },
        });
    }
}
