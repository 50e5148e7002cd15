/*
 * Hands an invitation, and later its refusal, to the room concerned as work posted there, so
 * neither handler touches the room's state itself.
 */
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;

namespace Ruzizezare.Server.Rooms;

/// <summary>Brings a player's invitation to a friend, and the friend's refusal back. Whoever accepts joins by the code of the room.</summary>
internal sealed class Invitations(Lobby lobby, AccountStore accounts, Clients clients) : IFeature
{
    public void AddTo(MessageHandlers handlers)
    {
        handlers.On<GameInvite>(RouterHeader.Game, GamePayloadURI.GameInvite, Invite);
        handlers.On<RejectPrivateChallenge>(RouterHeader.Game, GamePayloadURI.RejectPrivateChallenge, Refuse);
    }

    private void Invite(Connection connection, GameInvite invite)
    {
        var friend = accounts.Change(books => books.FindByGameCode(invite.gameCode ?? "")) ?? throw new WireException("Nobody has the code of the invited friend.");
        // The friend's connection is looked up only when the room reaches this work, so it is the
        // one current then. Without a room of the inviter's own, nothing is sent.
        if (lobby.FindRoomOf(connection.Account) is { } room)
            room.Post(connection, seat => room.Invite(seat, clients.Find(friend.Id)));
    }

    private void Refuse(Connection connection, RejectPrivateChallenge refusal)
    {
        var gameCode = accounts.Change(books => books.Find(connection.Account)!.GameCode);
        // Posted without a connection, since whoever refuses has no seat to speak from. If the
        // room is gone, the refusal is dropped.
        if (lobby.FindRoom(refusal.rejectedRoomID ?? "") is { } room)
            room.Post(() => room.OnInviteRefused(gameCode));
    }
}
