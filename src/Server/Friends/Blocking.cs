/*
 * Keeps each player's list of blocked accounts and tells both sides what a change means for them.
 * Block and Unblock differ only in how they find the other account and what they do to the
 * player's Relations; Change does the rest for both. It alters the records of both players within
 * one change of the accounts, and sends news of presence and of dropped requests only afterwards.
 */
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Friends;

/// <summary>Nothing passes between a player and those who are blocked: no request, no word, no challenge, not even that the player is
/// online.</summary>
internal sealed class Blocking(AccountStore accounts, Presence presence, Acquaintances acquaintances, Friendships friendships) : IFeature, IUserRecordPart
{
    private const int Limit = 50;

    public void AddTo(MessageHandlers handlers)
    {
        handlers.OnChange<BlockUserReq>(RouterHeader.User, UserPayloadURI.BlockUser, Block);
        handlers.OnChange<UnBlockUserReq>(RouterHeader.User, UserPayloadURI.UnBlockUser, Unblock);
    }

    /// <summary>
    /// Each id in the list must still have an account, for the result of Find is used unchecked.
    /// </summary>
    public void AddTo(UserPayload record, Account account, Books books) =>
        record.blockedUsers = [.. books.Read<Relations>(account.Id).Blocked.Select(blocked => books.Find(blocked)!.GameCode)];

    private void Block(Connection connection, BlockUserReq wish)
    {
        // Acquaintances may open an account for an invented player here, so he can be blocked like
        // anybody else. Unblock looks only among existing accounts, since nobody else can be on
        // the list.
        var isBlocked = Change(connection, books => acquaintances.Find(books, connection.Account, wish.gameCode), static (relations, other) =>
        {
            // This comes before the limit, so blocking somebody again succeeds even with a full
            // list. With 50 entries, only a new one is refused, and the client reads isUserBlocked
            // as false.
            if (relations.Blocked.Contains(other))
                return true;
            if (relations.Blocked.Count >= Limit)
                return false;
            relations.Blocked.Add(other);
            relations.ForgetRequests(other);
            return true;
        });
        connection.Send(RouterHeader.User, UserPayloadURI.BlockUserAck, new BlockUserAckMessage { Payload = new() { BlockedUserId = wish.gameCode, isUserBlocked = isBlocked } });
    }

    private void Unblock(Connection connection, UnBlockUserReq wish)
    {
        Change(connection, books => books.FindByGameCode(wish.gameCode ?? ""), static (relations, other) => relations.Blocked.Remove(other));
        connection.Send(RouterHeader.User, UserPayloadURI.UnBlockUserAck, new UnBlockUserAckMessage { Payload = new() { unBlockedGameCode = wish.gameCode, isUserBlocked = true } });
    }

    /// <summary>
    /// Returns what the given change returned, or true if no account was found. On false the
    /// partner's record stays as it is.
    /// </summary>
    private bool Change(Connection connection, Func<Books, Account?> find, Func<Relations, long, bool> change)
    {
        var (other, isDone, forgotten) = accounts.Change<(long?, bool, string?)>(books =>
        {
            // Whoever has deleted his account meanwhile is as far away as can be wished.
            if (find(books)?.Id is not { } partner)
                return (null, true, null);
            if (partner == connection.Account)
                throw new WireException("A player blocks himself.");
            var relations = books.Read<Relations>(connection.Account);
            // Must be read before the change, which forgets the requests when blocking.
            var hadAsked = relations.Asked.Contains(partner);
            var isDone = change(relations, partner);
            books.Write(connection.Account, relations);
            if (!isDone)
                return (partner, false, null);
            books.Change<Relations>(partner, theirs => theirs.ForgetRequests(connection.Account));
            // Whoever has asked a player by whom he is blocked believes that he waits for an answer, and could never ask again.
            var isForgiven = !relations.Blocked.Contains(partner) && !relations.Buddies.Contains(partner);
            return (partner, true, hadAsked || isForgiven ? books.Find(connection.Account)!.GameCode : null);
        });
        if (other is not { } known)
            return isDone;
        // Sent only after the books are done with, so that it reflects the new state.
        presence.TellPair(connection.Account, known);
        if (forgotten is not null)
            friendships.TellOfParting(known, forgotten);
        return isDone;
    }
}
