/*
 * Checks when a player's record tells the client to offer the contact person named in the
 * settings. One player goes through it in order: no offer at first, an offer once her VIP data is
 * stored, and none after she has left an address. AskAsync sends one wish and returns the error
 * code of the answer, where zero means it was accepted.
 */
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.User;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests.Friends;

public class PersonalContactTests
{
    [Fact]
    public async Task MembersAreOfferedTheNamedPersonUntilTheySayHowToReachThem()
    {
        await using var server = await World.StartAsync(Quick.Settings with { PersonalContact = new() { RmName = "Mira" } });
        using var ann = await Player.EnterAsync(server, "ann");
        Assert.False(ann.User.RmStatus!.CanShowPopup);
        await ann.TellAsync(UserPayloadURI.CustomDataUpdate, new CustomUpdateMessage { Payload = new() { vipData = new() { VipExpireTime = 1000, FreeTrialsClaimed = -1 } } });
        await ann.ExpectAsync<CustomUpdateMessage>();
        // The popup flag comes with the sign-in record, so she signs in again before it is looked
        // at.
        await ann.SignInAsync();
        Assert.Equal((true, "Mira"), (ann.User.RmStatus!.CanShowPopup, ann.User.RmStatus.RmData!.RmName));

        Assert.NotEqual(0, await AskAsync(new() { PhoneExtension = "+90" })); // a country is no number
        Assert.Equal(0, await AskAsync(new() { Email = "ann@example.org" }));
        Assert.NotEqual(0, await AskAsync(new() { WhatsappClicked = true }));
        await ann.SignInAsync();
        Assert.False(ann.User.RmStatus!.CanShowPopup);

        async Task<int> AskAsync(AssignRMRequestPayload wish)
        {
            await ann.TellAsync(UserPayloadURI.AssignRM, new AssignRMRequestMessage { Payload = wish });
            return (await ann.ExpectAsync<AssignRMResponseMessage>()).Payload!.ErrorCode;
        }
    }
}
