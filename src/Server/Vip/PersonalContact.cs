/*
 * Puts the offer of a personal contact into the user record and stores the player's answer in a
 * ContactWish. IsOffered is the one test behind both, so an answer is kept only while the offer
 * stands. A tester can reset the stored wish and so bring the question back.
 */
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Vip;

/// <summary>
/// Offers members a personal contact, if the settings of the server name one. How a player wants to be reached is kept with the account, so that the
/// question comes once.
/// </summary>
internal sealed class PersonalContact(AccountStore accounts, Membership membership, ServerSettings settings) : IFeature, IUserRecordPart, ITesterPart
{
    private const int MaxLength = 200;

    private static readonly RelationshipManagerData forTesters = new() { RmId = "test", RmName = "Nadia", WhatsappContact = "15555550100" };

    /// <summary>
    /// Without a contact in the settings, a development server uses the test person; elsewhere this
    /// is null, and nothing is offered.
    /// </summary>
    private RelationshipManagerData? Person => settings.PersonalContact ?? (settings.IsDevelopment ? forTesters : null);

    public void AddTo(MessageHandlers handlers) => handlers.On<AssignRMRequestPayload>(RouterHeader.User, UserPayloadURI.AssignRM, (connection, wish) =>
    {
        var isKept = accounts.Change(books => Keep(connection.Account, wish, books));
        connection.Send(RouterHeader.User, UserPayloadURI.AssignRM, new AssignRMResponseMessage { Payload = new() { ErrorCode = isKept ? 0 : RequestError.Refused } });
    });

    public void AddTo(UserPayload record, Account account, Books books) =>
        record.RmStatus = new() { CanShowPopup = IsOffered(account.Id, books), RmData = Person };

    public void Apply(CustomDataUpdate wish, CustomDataUpdate news, long account, Books books)
    {
        if (!wish.ResetRmData)
            return;
        // The new record replaces the old answer, so IsAnswered is false again.
        books.Write(account, new ContactWish { IsForTester = true });
        news.ResetRmData = true;
        news.CanShowRmPopupPostReset = IsOffered(account, books);
    }

    /// <summary>
    /// An account reset by a tester needs no membership. Others need both a contact in the settings
    /// and membership, so the test person alone is not offered to them.
    /// </summary>
    private bool IsOffered(long account, Books books) =>
        Person != null && books.Read<ContactWish>(account) is { IsAnswered: false } wish && (wish.IsForTester || settings.PersonalContact != null && membership.IsMember(account, books));

    private bool Keep(long account, AssignRMRequestPayload wish, Books books)
    {
        string?[] ways = [wish.Email, wish.Phone, wish.TelegramId];
        // Refuses an answer without an offer, one that names no way to be reached, and one with a
        // text over 200 characters. The phone extension counts for the length but is no way by
        // itself: an extension alone is refused.
        if (!IsOffered(account, books) || !wish.WhatsappClicked && ways.All(string.IsNullOrWhiteSpace) || ways.Append(wish.PhoneExtension).Any(static way => way?.Length > MaxLength))
            return false;
        // IsAnswered ends the offer, so a second answer is refused.
        books.Write(account, new ContactWish
        {
            IsAnswered = true,
            WritesHimself = wish.WhatsappClicked,
            Email = wish.Email,
            Phone = string.IsNullOrWhiteSpace(wish.Phone) ? null : $"{wish.PhoneExtension} {wish.Phone}",
            Telegram = wish.TelegramId,
        });
        return true;
    }

    internal sealed class ContactWish : IRecord
    {
        public static string Key => "contact-wish";

        public bool IsAnswered, WritesHimself, IsForTester;
        public string? Email, Phone, Telegram;
    }
}
