/*
 * Checks the offer of a personal contact: when it comes up, what link its chat opens and which
 * details a player may leave instead. SignIn replaces the user data, with a contact or with none,
 * and returns the manager that belongs to it. The link is read from the stage's machine, which
 * records the last page asked for.
 */
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Tests.Friends;

public sealed class PersonalContactTests : IDisposable
{
    private readonly StageDriver driver = new(Catalog.From(typeof(Launch).Assembly));

    [Fact]
    public void TheOfferComesUpOnceADayUntilItIsTaken()
    {
        Assert.False(SignIn(null).CanShowCta);
        var contact = SignIn(new() { RmName = "Mira" });
        Assert.True(contact.AutoShowPopup);
        RmManager.MarkPopupShown();
        // Once shown, the popup no longer opens by itself, but the offer can still be reached.
        Assert.Equal((true, false), (contact.CanShowCta, contact.AutoShowPopup));
        // An answer with an error leaves the offer standing; only the one without an error, below,
        // ends it.
        contact.ProcessAssignResponse(new() { ErrorCode = 1 });
        Assert.True(contact.CanShowCta);
        contact.ProcessAssignResponse(new());
        Assert.False(contact.CanShowCta);
    }

    [Fact]
    public void TheLinkHoldsDigitsAndEscapedTextWhateverTheServerSays()
    {
        // "none" has no digit in it, so there is no number to write to.
        Assert.False(SignIn(new() { WhatsappContact = "none" }).CanChat);
        SignIn(new() { RmName = "A&text=B", WhatsappContact = "+1 (555) 0100/../x?" }).OpenChat();
        var link = driver.Stage.Machine.LastPage!.AbsoluteUri;
        // Only the digits of the number are left, 15550100, so its slashes and question mark
        // cannot alter the path. In the name & becomes %26 and = becomes %3D, or it would begin a
        // second text parameter.
        Assert.StartsWith("https://wa.me/15550100?text=Hi%20A%26text%3DB", link);
        Assert.DoesNotContain(' ', link);
    }

    /// <summary>
    /// A null fault means accepted. The third row shows the limit of the rule: a faulty mail
    /// address is refused even with a phone number beside it.
    /// </summary>
    [Theory]
    [InlineData("", "", "", "RM_OTHER_ERR_EMPTY")]
    [InlineData("ann@example", "", "", "RM_OTHER_ERR_EMAIL")]
    [InlineData("ann@example", "5550100", "", "RM_OTHER_ERR_EMAIL")]
    [InlineData("ann.b+c@mail.example.org", "", "", null)]
    [InlineData("", "", "ann", null)]
    public void OneGoodWayIsEnough(string email, string phone, string telegram, string? fault) => Assert.Equal(fault, OthersContactModal.FindFault(email, phone, telegram));

    public void Dispose() => driver.Dispose();

    private static RmManager SignIn(RelationshipManagerData? person)
    {
        UserManager.I.userData = new UserData(new UserPayload { name = "Ann", gameCode = "ME", RmStatus = new() { CanShowPopup = true, RmData = person } });
        return RmManager.Own!;
    }
}
