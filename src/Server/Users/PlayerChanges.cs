using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Tables;

namespace Ruzizezare.Server.Users;

/// <summary>What players change about themselves. The client has already changed it and waits for no answer.</summary>
internal sealed class PlayerChanges(AccountStore accounts, GameTables tables) : IFeature
{
    private const int MaxNameLength = 10;

    public void AddTo(MessageHandlers handlers)
    {
        handlers.On<NameChange>(RouterHeader.User, UserPayloadURI.NameChange, ChangeName);
        handlers.On<CountryChange>(RouterHeader.User, UserPayloadURI.CountryChange, ChangeCountry);
        handlers.On<AvatarChange>(RouterHeader.User, UserPayloadURI.AvatarChange, ChangeAvatar);
        handlers.On<UpdateLang>(RouterHeader.User, UserPayloadURI.UpdateLang, ChangeLanguage);
        handlers.On(RouterHeader.User, UserPayloadURI.UpdateViewedTrophies, ViewTrophies);
        handlers.On<LevelledUp>(RouterHeader.User, UserPayloadURI.LevelledUp, RewardLevel);
    }

    private void ChangeName(Connection connection, NameChange change) => Change(connection, profile =>
        profile.Name = change.name?.Trim() is { Length: > 0 and <= MaxNameLength } name && name.All(static letter => char.IsLetterOrDigit(letter) || letter == ' ')
            ? name
            : throw new WireException("A player wants a name that is none."));

    private void ChangeCountry(Connection connection, CountryChange change) =>
        Change(connection, profile => profile.CountryCode = Profile.IsCountryCode(change.countryCode) ? change.countryCode! : throw new WireException("A player comes from a country that is none."));

    /// <summary>Everybody has the same pictures, and no others are given out here.</summary>
    private void ChangeAvatar(Connection connection, AvatarChange change) => Change(connection, profile =>
        profile.AvatarId = change.avatarID is { } id && tables.Get<AvatarConfig>().defaultAvatars?.ContainsKey(id) == true
            ? id
            : throw new WireException("A player wants a picture that he does not have."));

    private void ChangeLanguage(Connection connection, UpdateLang change) =>
        Change(connection, profile => profile.LanguageCode = Profile.IsLanguageCode(change.language) ? change.language! : throw new WireException("A player speaks a language that is none."));

    /// <summary>The player has seen the trophies that were won so far.</summary>
    private void ViewTrophies(Connection connection) => Change(connection, static profile =>
        (profile.Trophies.LastViewedTrophies, profile.Trophies.MaxViewedTrophies) = (profile.Trophies.Trophy, profile.Trophies.MaxTrophyReached));

    /// <summary>The player has seen the level's reward. It is paid once, and only for a level that was reached.</summary>
    private void RewardLevel(Connection connection, LevelledUp seen) => accounts.Change(books =>
    {
        var account = connection.Account;
        var profile = books.Read<Profile>(account);
        if (!profile.PendingLevelUps.Remove(seen.level))
            throw new WireException("A player wants a reward that is not due.");
        books.Write(account, profile);

        var reward = tables.Levels.levels![seen.level - 1];
        books.Give(account, reward.coins, reward.gems);
        if (reward.betTicket > 0)
            books.GiveTicket(account, reward.betTicket, RoomType.Classic);
        if (reward.hypergammonBetTicket > 0)
            books.GiveTicket(account, reward.hypergammonBetTicket, RoomType.Hypergammon);
    });

    private void Change(Connection connection, Action<Profile> change) => accounts.Change(books => books.Change(connection.Account, change));
}
