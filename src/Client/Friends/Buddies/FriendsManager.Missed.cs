using Ruzizezare.Protocol.Friends;

namespace Ruzizezare.Client.Friends;

// What others did while the line was away. The server tells such news only to those who are there; the rest shows in how things stand now.
public sealed partial class FriendsManager
{
    /// <summary>Tells the player as if it happened now.</summary>
    private void TellMissed(FriendsAndBuddiesGet now)
    {
        if (now.gameBuddiesInfo is { } buddies)
        {
            foreach (var gone in gameBuddies.Keys.Except(buddies.Select(static buddy => buddy.gameCode ?? "")).ToArray())
                OnLeft(new() { gameCode = gone });
            foreach (var buddy in buddies.Where(static buddy => IsBuddyRequestSent(buddy.gameCode)))
                OnAnswer(new() { buddyAcceptedAck = true, gameCode = buddy.gameCode, name = buddy.name, fbid = buddy.fbid, avatarID = buddy.avatarID, frameID = buddy.frameID, XP = buddy.xp });
        }
        if (now is { pendingBuddies: { } requests, buddyRequestIds: { } asked, challenges: { } invitations })
        {
            foreach (var withdrawn in pendingBuddies.Keys.Except(requests.Select(static request => request.gameCode ?? "")).ToArray())
                RemovePendingBuddies(withdrawn);
            foreach (var request in requests.Where(request => !pendingBuddies.ContainsKey(request.gameCode ?? "")))
                OnRequest(request);
            User?.buddyRequestIds = asked;
            foreach (var over in challenges.Where(challenge => !challenge.expired && !invitations.Exists(invitation => invitation.roomId == challenge.roomID)).ToArray())
                RemoveChallenge(over.roomID);
            foreach (var invitation in invitations.Where(invitation => !challenges.Exists(challenge => challenge.roomID == invitation.roomId)))
                Invitations.OnInvite(invitation);
        }
        EventManager.I.TriggerEvent(EventType.BuddyUpdate);
    }
}
