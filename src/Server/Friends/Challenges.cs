using System.Globalization;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Platform.Push;
using Ruzizezare.Server.Rooms;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Friends;

/// <summary>Knows which friends are invited to which room that still waits. A friend who signs in later finds the invitation all the same.</summary>
internal sealed class Challenges(Clients clients, PushLines push) : IUserRecordPart
{
    private readonly Gate gate = new(GateOrder.Last);
    private readonly OrderedDictionary<(long Friend, string Room), (Invite Invite, bool IsDeclined)> open = []; // the latest one last

    /// <summary>Brings an invitation, and later what has become of the room. False for a friend who knows of it already.</summary>
    public bool Bring(long friend, Invite invite, Room room)
    {
        bool isNew;
        using (gate.Enter())
        {
            isNew = !open.Remove((friend, room.Id));
            if (isNew)
                room.WhenClosed(isTimeOver => End(friend, room, isTimeOver));
            open.Add((friend, room.Id), (invite, IsDeclined: false));
        }
        if (clients.Find(friend) is { } connection && connection.Invitations.TryTake())
            connection.Send(new InviteMessage { RouterHeader = RouterHeader.Invite, Payload = invite });
        push.Send(friend, DescribeForAbsent(invite));
        return isNew;
    }

    /// <summary>A friend who does not want to is not asked again only because the host's line was away.</summary>
    public void Decline(long friend, string room)
    {
        using (gate.Enter())
            if (open.TryGetValue((friend, room), out var challenge))
                open[(friend, room)] = challenge with { IsDeclined = true };
    }

    /// <summary>Those that can still be accepted.</summary>
    public IReadOnlyList<Invite> Find(long friend)
    {
        using (gate.Enter())
            return [.. open.Where(challenge => challenge.Key.Friend == friend).Select(static challenge => challenge.Value.Invite)];
    }

    public void AddTo(UserPayload record, Account account, Books books) => record.challenges = [.. Find(account.Id).Select(static invite => invite.ToChallenge())];

    private void End(long friend, Room room, bool isTimeOver)
    {
        using (gate.Enter())
            if (open.Remove((friend, room.Id), out var challenge) && !challenge.IsDeclined)
                room.WhenHostIsBack(again => Bring(friend, again, room));
        clients.Find(friend)?.Send(RouterHeader.User, UserPayloadURI.ChallengeStatus, new ChallengeStatusMessage { Payload = new() { roomID = room.Id, delete = !isTimeOver } });
    }

    private static PayloadObject DescribeForAbsent(Invite invite) => new()
    {
        type = PushType.GameInvite,
        id = TextOf(invite.id),
        expiry = TextOf(invite.expiry),
        roomId = invite.roomId!,
        roomCost = TextOf(invite.roomCost),
        gameMode = TextOf((int)invite.gameMode),
        gameType = TextOf((int)invite.gameType),
        roomType = TextOf((int)invite.roomType),
        name = invite.name ?? "",
        avatarID = invite.avatarId ?? "",
        frameId = invite.frameID ?? "",
        userId = invite.userId ?? "",
        senderGameCode = invite.gameCode ?? "",
    };

    private static string TextOf(long number) => number.ToString(CultureInfo.InvariantCulture);
}
