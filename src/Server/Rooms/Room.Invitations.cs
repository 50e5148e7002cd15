using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Server.Rooms;

// Friends who are asked to a private game. Some rooms are made for one friend and wait for that friend alone.
internal sealed partial class Room
{
    private const float InvitationStands = 3600;

    private readonly long opened; // when
    private Action<bool>? closing;
    private Action<Invite>? renewing;

    /// <summary>Seconds that are left to accept the challenge; 0 in a room that waits for as long as it takes, and in one whose host has gone again: nobody
    /// else may join the friend there.</summary>
    private float TimeLeftToAccept => state != GameState.Matching || Seats.ToArray() is not [var host] || Terms.ChallengedCode is { } friend && host.Player.gameCode == friend
        ? 0
        : Math.Max(0, Kind.GetTimeToAccept(Terms) - (float)settings.Clock.GetElapsedTime(opened).TotalSeconds);

    /// <summary>What a friend is to be told; nothing once the chairs are taken.</summary>
    public Invite? Invite(Seat seat)
    {
        if (!Kind.IsByInvitation)
            throw new WireException("A player invites a friend to a game that is none.");
        // On a slow line the game may have begun meanwhile. And in a rematch older clients invite the friend who is here already.
        if (state != GameState.Matching || Seats.Count() > 1)
            return null;
        return new Invite
        {
            id = settings.Clock.GetTimestamp(),
            expiry = settings.Clock.GetUtcNow().AddSeconds(TimeLeftToAccept is > 0 and var left ? left : InvitationStands).ToUnixTimeSeconds(),
            roomCost = Terms.Cost,
            gameMode = Terms.Mode,
            gameType = GameType.Dudar,
            roomType = Terms.RoomType,
            roomId = Id,
            name = seat.Player.name,
            avatarId = seat.Player.avatarID,
            frameID = seat.Player.frameID,
            userId = seat.Player.id,
            gameCode = seat.Player.gameCode,
        };
    }

    /// <summary>Tells an invited friend that the invitation is over, and whether that is only because the time is over.</summary>
    public void WhenClosed(Action<bool> tell) => closing += tell;

    /// <summary>Brings the friend another one, if it is over only because the host had gone.</summary>
    public void WhenHostIsBack(Action<Invite> invite) => renewing += invite;

    /// <summary>Only a challenged friend can refuse. A host who would play with any friend goes on waiting.</summary>
    public void OnInviteRefused(string gameCode)
    {
        if (gameCode == Terms.ChallengedCode)
            EndChallenge(isRefused: true);
    }

    /// <summary>Who cannot come declines: bots play at public tables only, and a deleted account plays no more.</summary>
    public void OnAbsentInvited(string gameCode)
    {
        if (state == GameState.Matching && gameCode == Terms.ChallengedCode && Seats.Count() == 1)
            next.Set(Pause(4), () => OnInviteRefused(gameCode));
    }

    private void EndChallenge(bool isRefused)
    {
        if (state != GameState.Matching || Seats.ToArray() is not [var host])
            return;
        EndInvitations(isTimeOver: !isRefused);
        matchmaker.Leave(this, host.Account!.Value);
        Send(host, GamePayloadURI.QuitGameAck, new GameQuitMessage { Payload = new GameQuit { index = host.Index, challengeRejected = isRefused } });
    }

    private void EndInvitations(bool isTimeOver)
    {
        closing?.Invoke(isTimeOver);
        closing = null;
    }

    /// <summary>They have gone with the host, and he still waits for those friends.</summary>
    private void RenewInvitations(Seat host)
    {
        (var renew, renewing) = (renewing, null);
        if (renew != null && Invite(host) is { } invite)
            renew(invite);
    }
}
