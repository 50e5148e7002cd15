/*
 * Feeds answers from the server into UserManager and asks the co-op manager whom it holds for
 * refused or invited.
 */
using Ruzizezare.Client.Coop;
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Coop;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Tests.Coop;

public sealed class InvitationTests
{
    /// <summary>His place may be free again a moment later, and in the next event anything may be.</summary>
    [Fact]
    public void ARefusalIsRememberedOnlyIfSomebodyElseWasInvitedAndOnlyInThisEvent()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        UserManager.I.userData = new UserData(new UserPayload());
        var coop = CoOpEventManager.Own!;
        // The answer names a refusal but nobody who was invited, so ZOE may be asked again. The
        // next one refuses her in the same way and invites BOB, and that makes it count.
        Take(new() { ErrorInviteeInfoMap = new() { ["ZOE"] = new() { Error = 412 } } });
        Assert.False(coop.IsRefused("ZOE"));
        Take(new() { SuccessfullInviteeInfoList = [new() { GameCode = "BOB" }], ErrorInviteeInfoMap = new() { ["ZOE"] = new() { Error = 412 } } });
        Assert.Equal((true, true), (coop.IsRefused("ZOE"), coop.IsCoOpInvitee("BOB")));
        // Data with another event's id must clear the refusals of the event before.
        UserManager.I.OnMessage(new CoOpEventDataAckMessage { PayloadURI = UserPayloadURI.GetCoOpEventDataAck, Payload = new() { EventId = "2" } });
        Assert.False(coop.IsRefused("ZOE"));

        static void Take(CoOpEventInviteAck answer) => UserManager.I.OnMessage(new CoOpEventInviteAckMessage { PayloadURI = UserPayloadURI.CoOpEventInviteAck, Payload = answer });
    }
}
