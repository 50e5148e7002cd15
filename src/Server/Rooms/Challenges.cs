/*
 * Passes a challenge from a player's room to a friend, and a refusal back to the room it names.
 * Both handlers only find the room through the lobby and post the work to it, so the room itself
 * handles the challenge and the answer.
 */
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;

namespace Ruzizezare.Server.Rooms;

/// <summary>Brings a player's challenge to a friend, and the friend's refusal back. Whoever accepts joins by the code of the room.</summary>
internal sealed class Challenges(Lobby lobby, AccountStore accounts, Clients clients) : IFeature
{
    public void AddTo(MessageHandlers handlers)
    {
        handlers.On<GameInvite>(RouterHeader.Game, GamePayloadURI.GameInvite, Challenge);
        handlers.On<RejectPrivateChallenge>(RouterHeader.Game, GamePayloadURI.RejectPrivateChallenge, Refuse);
    }

    private void Challenge(Connection connection, GameInvite challenge)
    {
        var friend = accounts.Change(books => books.FindByGameCode(challenge.gameCode ?? "")) ?? throw new WireException("Nobody has the code of the challenged friend.");
        // A player who is in no room challenges nobody, and no error is raised.
        if (lobby.FindRoomOf(connection.Account) is { } room)
            room.Post(connection, seat => room.Challenge(seat, friend.Id, clients.Find(friend.Id)));
    }

    private void Refuse(Connection connection, RejectPrivateChallenge refusal)
    {
        var account = connection.Account;
        // The room may be gone by the time the friend refuses; then the refusal is dropped.
        if (lobby.FindRoom(refusal.rejectedRoomID ?? "") is { } room)
            room.Post(() => room.OnChallengeRefused(account));
    }
}
