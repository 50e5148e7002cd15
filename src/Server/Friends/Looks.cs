using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Rooms;
using Ruzizezare.Server.Tables;
using Profile = Ruzizezare.Server.Users.Profile;

namespace Ruzizezare.Server.Friends;

/// <summary>How players look to their friends. Buddies who are here see at once when a name, a face, a frame, a level or a country is another one.</summary>
internal sealed class Looks(AccountStore accounts, Clients clients, PlayerCards cards, GameTables tables) : IPart
{
    private readonly Dictionary<long, (string? Name, string? Face, string? Frame, int Level, string Country)> shown = []; // of those who are here with a buddy

    public FriendOrBuddyInfo Describe(Books books, long account)
    {
        var card = cards.InRow(books.Find(account)!, books);
        return new() { name = card.name, gameCode = card.gameCode, avatarID = card.avatarID, frameID = card.frameID, xp = card.xp, fbid = books.Look<SocialMember>(account).Id };
    }

    /// <summary>Something has happened to a player. To be called from one place at a time.</summary>
    public void Show(long account)
    {
        var (buddies, look, country) = clients.Find(account) is null ? default : accounts.Change(books =>
            FindAudience(account, books) is { Length: > 0 } audience ? (audience, Describe(books, account), books.Look<Profile>(account).CountryCode) : default);
        if (buddies is null)
        {
            shown.Remove(account); // whoever comes later learns it with all the rest
            return;
        }
        var now = (look.name, look.avatarID, look.frameID, tables.Levels.GetLevelForXp(look.xp), country);
        if (shown.GetValueOrDefault(account) == now)
            return;
        shown[account] = now;
        foreach (var buddy in buddies)
            buddy.Send(RouterHeader.User, UserPayloadURI.BuddyUpdate, new BuddyUpdateMessage { Payload = new() { gameBuddiesInfo = [look] } });
    }

    /// <summary>The buddies who are here. Nothing is heard of a player who hides.</summary>
    private Connection[] FindAudience(long account, Books books) => books.Look<Relations>(account) is not { IsHidden: false, Buddies: var all } ? []
        : [.. from buddy in all let line = clients.Find(buddy) where line is not null && books.AreOnSpeakingTerms(account, buddy) select line];
}
