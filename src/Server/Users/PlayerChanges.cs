/*
 * Takes a player's wishes for name, country, avatar and language, checks them and writes them into
 * the Profile of the connection's own account. Name, country and language go through the shared
 * Change method. The avatar has a path of its own, because its check reads other records and the
 * choice also counts as a deed. Either way, Changed is raised only once the books have been
 * changed.
 */
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Tables;

namespace Ruzizezare.Server.Users;

/// <summary>What players change about themselves.</summary>
internal sealed class PlayerChanges(AccountStore accounts, GameTables tables, Parts<IDeedPart> deeds) : IFeature
{
    /// <summary>A player looks different to others.</summary>
    public event Action<long>? Changed;

    public void AddTo(MessageHandlers handlers)
    {
        handlers.OnChange<NameChange>(RouterHeader.User, UserPayloadURI.NameChange, ChangeName);
        handlers.OnChange<CountryChange>(RouterHeader.User, UserPayloadURI.CountryChange, ChangeCountry);
        handlers.OnChange<AvatarChange>(RouterHeader.User, UserPayloadURI.AvatarChange, ChangeAvatar);
        handlers.On<UpdateLang>(RouterHeader.User, UserPayloadURI.UpdateLang, ChangeLanguage);
    }

    /// <summary>
    /// The name is checked and stored without the blanks around it, so " Ann " is judged as "Ann".
    /// A missing name is refused like a bad one.
    /// </summary>
    private void ChangeName(Connection connection, NameChange change) => Change(connection, profile =>
        profile.Name = change.name?.Trim() is { } name && PlayerName.IsName(name)
            ? name
            : throw new WireException("A player wants a name that is none."));

    private void ChangeCountry(Connection connection, CountryChange change) =>
        Change(connection, profile => profile.CountryCode = Profile.IsCountryCode(change.countryCode) ? change.countryCode! : throw new WireException("A player comes from a country that is none."));

    private void ChangeAvatar(Connection connection, AvatarChange change)
    {
        accounts.Change(books =>
        {
            // A missing id becomes the empty one, which HasAvatar refuses before it looks at any
            // record.
            var id = change.avatarID ?? "";
            if (!HasAvatar(id, connection.Account, books))
                throw new WireException("A player wants a picture that he does not have.");
            books.Change<Profile>(connection.Account, profile => profile.AvatarId = id);
            // Counted in the same change as the new picture, and only after the check, so a
            // refused avatar is no deed.
            deeds.Each(books, part => part.Count(QuestType.ChangeAvatar, 1, connection.Account, books));
        });
        Changed?.Invoke(connection.Account);
    }

    /// <summary>A member of a social network has the picture there, too. The member's id stands for it.</summary>
    private bool HasAvatar(string id, long account, Books books) => id != "" && (tables.GetConfig<AvatarConfig>().defaultAvatars?.ContainsKey(id) == true
        || books.Read<OwnedCollections>(account).Avatars.Contains(id) || books.Read<SocialMember>(account).Id == id);

    private void ChangeLanguage(Connection connection, UpdateLang change) =>
        Change(connection, profile => profile.LanguageCode = Profile.IsLanguageCode(change.language) ? change.language! : throw new WireException("A player speaks a language that is none."));

    /// <summary>
    /// The callers check the value inside the change they pass in. A WireException from there
    /// leaves the profile's field unassigned and skips the event.
    /// </summary>
    private void Change(Connection connection, Action<Profile> change)
    {
        accounts.Change(books => books.Change(connection.Account, change));
        Changed?.Invoke(connection.Account);
    }
}
