/*
 * Lets a player in a private room challenge a friend and hear of a refusal. Challenge notes the
 * friend's account and sends the invitation; OnChallengeRefused checks the answer against that
 * note, clears it and tells the host.
 */
using System.Diagnostics;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Connections;

namespace Ruzizezare.Server.Rooms;

// A private game that a friend is challenged to.
internal sealed partial class Room
{
    private long? challenged;

    public void Challenge(Seat seat, long friend, Connection? connection)
    {
        if (Terms.Mode != GameMode.Private || state != GameState.Matching)
            throw new WireException("A player challenges a friend to a game that is none.");
        // A second challenge overwrites the first, whose friend can then no longer refuse.
        challenged = friend;
        // Without a connection nothing is sent, but the friend stays noted.
        connection?.Send(new InviteMessage
        {
            RouterHeader = RouterHeader.Invite,
            Payload = new Invite
            {
                id = Stopwatch.GetTimestamp(),
                roomCost = Terms.Cost,
                gameMode = Terms.Mode,
                gameType = GameType.Dudar,
                roomType = Terms.RoomType,
                roomId = Id,
                name = seat.Player.name,
                avatarId = seat.Player.avatarID,
                userId = seat.Player.id,
                gameCode = seat.Player.gameCode,
            },
        });
    }

    /// <summary>Only the friend who was asked can refuse.</summary>
    public void OnChallengeRefused(long account)
    {
        // After a refusal challenged is null and equals no account, so a repeated one ends here.
        if (account != challenged || state != GameState.Matching || Seats.FirstOrDefault() is not { } host)
            return;
        challenged = null;
        Send(host, GamePayloadURI.QuitGameAck, new GameQuitMessage { Payload = new GameQuit { index = host.Index, challengeRejected = true } });
    }
}
