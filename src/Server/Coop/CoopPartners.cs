/*
 * Handles the requests by which two players come to share a tower: inviting, accepting or
 * declining, and poking. An open invitation is kept on both records, as Invited with the one who
 * asked and InvitedBy with the other, and a tower is likewise kept twice under one id. Each
 * handler reads and changes the books inside one accounts.Change, carries out what must be told,
 * and sends the messages afterwards. The public Invite and Accept do the work on the books alone
 * and leave the sending to their caller.
 */
using Ruzizezare.Protocol.Coop;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Friends;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Coop;

/// <summary>Friends ask each other to build together, and remind each other of it.</summary>
internal sealed class CoopPartners(CoopEvent coop, AccountStore accounts, Clients clients, SocialMembers members) : IFeature
{
    private const int MostInvitations = 100; // at once

    public void AddTo(MessageHandlers handlers)
    {
        handlers.On<CoOpEventInviteReq>(RouterHeader.User, UserPayloadURI.CoOpEventInvite, Invite);
        handlers.On<CoOpInviteReaction>(RouterHeader.User, UserPayloadURI.CoOpInviteReaction, Answer);
        handlers.On<CoOpEventPokeReq>(RouterHeader.User, UserPayloadURI.CoOpEventPokeReq, Poke);
        // The client has shown the reminder. An id that matches no tower is ignored.
        handlers.On<CoOpEventPokeSeenAck>(RouterHeader.User, UserPayloadURI.CoOpEventPokeSeenAck, (connection, seen) => accounts.Change(books =>
            coop.Change(connection.Account, books, record => record.Find(seen.ObjectiveID)?.IsPoked = false)));
    }

    private void Invite(Connection connection, CoOpEventInviteReq wish)
    {
        var inviter = connection.Account;
        // Names and codes are taken out along with the results, since the sending below has no
        // books to look them up in.
        var (answer, invited, agreed, name) = accounts.Change(books =>
        {
            var answer = new CoOpEventInviteAck { SuccessfullInviteeInfoList = [], ErrorInviteeInfoMap = [] };
            var (invited, agreed) = (new List<long>(), new List<(long Partner, CoOpInviteAcceptAck Own, CoOpInviteAcceptAck? Theirs)>());
            // Each code ends up in just one of the two lists of the answer. Repeated codes are
            // dropped first, then the limit applies. If the friend's own invitation is waiting but
            // Accept fails, the code falls through to Invite, which gives the reason.
            foreach (var code in (wish.InviteeGameCodes ?? []).Distinct().Take(MostInvitations).Where(static code => code is not null))
                if (books.FindByGameCode(code) is not { } friend)
                    answer.ErrorInviteeInfoMap[code] = new() { Error = CoOpInviteError.IsGone };
                else if (coop.Open(inviter, books).InvitedBy.Contains(friend.Id) && Accept(inviter, code, books) is { Own.Error: CoOpInviteError.None } pair)
                {
                    // Both have asked, and neither had heard of the other's wish.
                    answer.SuccessfullInviteeInfoList.Add(new() { GameCode = code });
                    agreed.Add(pair);
                }
                else if (Invite(inviter, friend.Id, books) is not CoOpInviteError.None and var error)
                    answer.ErrorInviteeInfoMap[code] = new() { Error = error };
                else
                {
                    answer.SuccessfullInviteeInfoList.Add(new() { GameCode = code });
                    // A repeated wish also gets here, as Invite reports it as a success. The
                    // records stay as they are, but the friend is told once more.
                    invited.Add(friend.Id);
                }
            return (answer, invited, agreed, CoopEvent.Name(inviter, books));
        });
        connection.Send(RouterHeader.User, UserPayloadURI.CoOpEventInviteAck, new CoOpEventInviteAckMessage { Payload = answer });
        // A friend who is not connected gets no message, but the invitation waits in his record,
        // where Describe lists it.
        foreach (var friend in invited)
            clients.Find(friend)?.Send(RouterHeader.User, UserPayloadURI.CoOpEventNewInviteAck, new CoOpInviteReceiveAckMessage { Payload = new() { NewInviter = name } });
        foreach (var (partner, own, theirs) in agreed)
            TellOfTower(connection, own, partner, theirs);
    }

    public int Invite(long inviter, long friend, Books books)
    {
        // Nothing is written unless every check passes, so a refused invitation leaves both
        // records as they were.
        var error = GetObstacle(inviter, friend, books);
        var (own, theirs) = (coop.Open(inviter, books), coop.Open(friend, books));
        // Between two players an invitation stands in one direction only. When the friend has
        // already asked, the way to a tower is Accept.
        if (error == CoOpInviteError.None && own.InvitedBy.Contains(friend))
            error = CoOpInviteError.Other;
        // A player who has to wait for the answer clicks again, and what is so already is a success.
        if (error != CoOpInviteError.None || own.Invited.Contains(friend))
            return error;
        // Both sides are written in the same change. Forget relies on finding the invitation in
        // either record.
        own.Invited.Add(friend);
        theirs.InvitedBy.Add(inviter);
        books.Write(inviter, own);
        books.Write(friend, theirs);
        return error;
    }

    /// <summary>Why two cannot begin to build now, as the first of them is to hear it.</summary>
    private int GetObstacle(long account, long other, Books books)
    {
        var (own, theirs) = (coop.Open(account, books), coop.Open(other, books));
        // The order decides which reason is heard. If both have blocked each other, the player
        // hears of his own block, and a lack of places is named only when nothing else stands in
        // the way. Places are checked for both, because an open invitation does not reserve one
        // and they may fill up before the answer.
        return (books.Read<Relations>(account).Blocked.Contains(other), books.Read<Relations>(other).Blocked.Contains(account)) switch
        {
            (true, _) => CoOpInviteError.HasBlockedOther,
            (_, true) => CoOpInviteError.IsBlockedByOther,
            _ when other == account || !AreFriends(account, other, books) || !coop.IsLive(own) || !coop.IsLive(theirs)
                || !coop.IsUnlocked(account, books) || !coop.IsUnlocked(other, books) || own.FindWith(other) is not null => CoOpInviteError.Other,
            _ when coop.FindPlace(own) is null || coop.FindPlace(theirs) is null => CoOpInviteError.HasNoFreeSlot,
            _ => CoOpInviteError.None,
        };
    }

    private bool AreFriends(long account, long other, Books books) => books.AreBuddies(account, other) || members.FindFriends(account, books).Contains(other);

    private void Answer(Connection connection, CoOpInviteReaction reaction)
    {
        var player = connection.Account;
        // Whatever is not an acceptance counts as a refusal.
        if (reaction.Reaction != CoOpEventInviteReaction.Accepted)
        {
            // The default value, with partner 0, means that the code is unknown or no invitation
            // was found. The player still gets the confirmation, but nobody else is told.
            var (partner, code) = accounts.Change(books => books.FindByGameCode(reaction.InviterId ?? "") is { } found && Forget(player, found.Id, books) ? (found.Id, books.Find(player)!.GameCode) : default);
            connection.Send(RouterHeader.User, UserPayloadURI.CoOpInviteRejectAck, new CoOpInviteRejectAckMessage { Payload = new() { InviterGameCode = reaction.InviterId } });
            // The player who has asked hears it with the friend's code, and may ask another one.
            if (partner != 0)
                clients.Find(partner)?.Send(RouterHeader.User, UserPayloadURI.CoOpInviteRejectAck, new CoOpInviteRejectAckMessage { Payload = new() { InviterGameCode = code } });
            return;
        }
        var (inviter, own, theirs) = accounts.Change(books => Accept(player, reaction.InviterId, books));
        TellOfTower(connection, own, inviter, theirs);
    }

    /// <summary>
    /// The partner is looked up only when there is something for him. Where Accept failed or found
    /// an existing tower, theirs is null and partner is 0.
    /// </summary>
    private void TellOfTower(Connection connection, CoOpInviteAcceptAck own, long partner, CoOpInviteAcceptAck? theirs)
    {
        connection.Send(RouterHeader.User, UserPayloadURI.CoOpInviteAcceptAck, new CoOpInviteAcceptAckMessage { Payload = own });
        if (theirs is not null)
            clients.Find(partner)?.Send(RouterHeader.User, UserPayloadURI.CoOpInviteAcceptAck, new CoOpInviteAcceptAckMessage { Payload = theirs });
    }

    /// <summary>
    /// Partner and Theirs are filled only when a tower has just begun. Own always has the answer
    /// for the player, either an error or the tower.
    /// </summary>
    public (long Partner, CoOpInviteAcceptAck Own, CoOpInviteAcceptAck? Theirs) Accept(long player, string? inviterCode, Books books)
    {
        if (books.FindByGameCode(inviterCode ?? "") is not { Id: var inviter })
            return (0, new() { Error = CoOpInviteError.IsGone }, null);
        // Comes before the checks for obstacles, which would turn down a pair that already builds.
        // A second click thus gets the same tower again.
        if (coop.Open(player, books) is var record && coop.IsLive(record) && record.FindWith(inviter) is { } tower)
            return (0, new() { NewObjectiveClientInfo = coop.Describe(tower, player, books) }, null);
        var error = GetObstacle(player, inviter, books);
        // GetObstacle does not look at invitations, so this keeps a player from starting a tower
        // with a friend who has not asked.
        if (error == CoOpInviteError.None && !coop.Open(player, books).InvitedBy.Contains(inviter))
            error = CoOpInviteError.Other;
        if (error != CoOpInviteError.None)
            return (0, new() { Error = error }, null);
        // Removes the invitation from both records before the towers are added, so that it cannot
        // be accepted again.
        Forget(player, inviter, books);
        // Both towers share this id. Poke uses it to find the partner's half.
        var id = books.Secrets.GetHexString(32, lowercase: true);
        return (inviter, new() { NewObjectiveClientInfo = Begin(player, inviter) }, new() { NewObjectiveClientInfo = Begin(inviter, player) });

        ObjectiveDetail Begin(long account, long partner)
        {
            var record = coop.Open(account, books);
            // Each record has its own numbering, and FindPlace gives the lowest free number: with
            // 1 and 3 taken it is 2, while the partner may get 1. It cannot be null here, as
            // GetObstacle has found a place for both.
            var tower = new Tower { Id = id, Partner = partner, Place = coop.FindPlace(record)!.Value };
            record.Towers.Add(tower);
            books.Write(account, record);
            return coop.Describe(tower, account, books);
        }
    }

    /// <summary>Takes back an invitation, whichever of the two made it. False if there is none.</summary>
    private bool Forget(long player, long other, Books books)
    {
        var isFound = false;
        // The single | is needed: with || a hit in Invited would leave InvitedBy untouched. Both
        // records are gone through even after the first hit.
        foreach (var (account, partner) in new[] { (player, other), (other, player) })
            coop.Change(account, books, record => isFound |= record.Invited.Remove(partner) | record.InvitedBy.Remove(partner));
        return isFound;
    }

    private void Poke(Connection connection, CoOpEventPokeReq wish)
    {
        var poked = accounts.Change(books =>
        {
            var record = coop.Open(connection.Account, books);
            // The tower is sought in the sender's own record, and the code must belong to its
            // partner. A poke that fails any of these checks ends without an answer.
            if (record.Find(wish.ObjectiveID) is not { } tower || !coop.IsLive(record) || !coop.MayPoke(tower) || books.Find(tower.Partner)!.GameCode != wish.PokeGameCode)
                return 0;
            // MayPoke compares this with the current UTC date, so the next poke is possible after
            // midnight UTC, not after 24 hours.
            tower.Poked = coop.Today;
            books.Write(connection.Account, record);
            // The flag stays in the partner's record until he has seen it, so a partner who is
            // offline misses only the message.
            coop.Change(tower.Partner, books, theirs => theirs.Find(tower.Id)?.IsPoked = true);
            return tower.Partner;
        });
        if (poked != 0)
            clients.Find(poked)?.Send(RouterHeader.User, UserPayloadURI.CoOpEventPokeRes, new CoOpEventPokeResMessage
            {
                Payload = new() { ObjectiveID = wish.ObjectiveID, PokedToGameCode = wish.PokeGameCode },
            });
    }
}
