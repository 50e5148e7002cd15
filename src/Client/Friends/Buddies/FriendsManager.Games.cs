/*
 * Keeps two lists for the user, past opponents and invitations to games, both with the newest
 * entry in front. The Set methods take a whole list and turn it round, while the Update methods
 * put one entry at the front and drop the last when the list grows too long. An invitation is
 * known by its roomID, through which it later expires or is removed. Those single changes to
 * invitations raise ChallengeUpdate; the other methods raise no event themselves.
 */
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Friends;

// Whom the user has played, and who wants to play.
public sealed partial class FriendsManager
{
    private const int MostChallenges = 5;

    public List<FriendScrollData> recentGames { get; } = []; // newest first, as the next
    public List<FriendNotifScrollData> challenges { get; } = [];

    public int GetActiveChallengesCount() => challenges.Count(static challenge => !challenge.expired);

    /// <summary>How many people wait for an answer.</summary>
    public int GetWaitingCount() => pendingBuddies.Count + GetActiveChallengesCount();

    public void SetRecentGames(List<RecentGameInfo>? games)
    {
        recentGames.Clear();
        // The last game given comes first: a, b, c becomes c, b, a. Null leaves the list empty.
        recentGames.AddRange((games ?? []).AsEnumerable().Reverse().Select(static game => new FriendScrollData
        {
            name = game.name ?? "",
            gameCode = game.gameCode ?? "",
            fbid = game.fbid ?? "",
            profilePicUrl = game.profilePicURL ?? "",
            frameID = game.frameID,
            amtWonOrLost = game.amtWonOrLost,
        }));
    }

    /// <summary>A game is over.</summary>
    public void UpdateRecentGames(PlayerData opponent, long amountDelta)
    {
        recentGames.Insert(0, new FriendScrollData
        {
            name = opponent.name ?? "",
            gameCode = opponent.gameCode ?? "",
            fbid = opponent.fbid ?? "",
            avatarId = opponent.avatarID ?? "",
            profilePicUrl = opponent.profilePicURL ?? "",
            frameID = opponent.frameID,
            amtWonOrLost = amountDelta,
        });
        // Without a user there is no limit to apply, so nothing is dropped.
        if (User is { } user && recentGames.Count > user.recentGamesLimit)
            recentGames.RemoveAt(recentGames.Count - 1);
    }

    public void SetChallenges(List<ChallengeInfo>? list) => challenges.AddRange((list ?? []).AsEnumerable().Reverse().Select(static challenge => new FriendNotifScrollData(challenge)));

    public void UpdateChallenges(ChallengeInfo challenge)
    {
        // An expired invitation still counts as known, so the same room is not added again while
        // its entry remains.
        if (challenges.Exists(known => known.roomID == challenge.roomID))
            return;
        challenges.Insert(0, new FriendNotifScrollData(challenge));
        // Expired entries take up places too: a sixth invitation pushes out the oldest, whether or
        // not it has expired.
        if (challenges.Count > MostChallenges)
            challenges.RemoveAt(challenges.Count - 1);
        EventManager.I.TriggerEvent(EventType.ChallengeUpdate);
    }

    /// <summary>
    /// The entry stays in the list and only leaves the active count.
    /// </summary>
    public void ExpireChallenge(string? roomID)
    {
        foreach (var challenge in challenges.Where(challenge => challenge.roomID == roomID))
            challenge.expired = true;
        ToastManager.I.RemoveToastWithRoomID(roomID ?? "");
        EventManager.I.TriggerEvent(EventType.ChallengeUpdate);
    }

    public void RemoveChallenge(string? roomID)
    {
        var place = challenges.FindLastIndex(challenge => challenge.roomID == roomID);
        // The place is -1 when no entry has this room; the toast and the event are still dealt
        // with.
        if (place >= 0)
            challenges.RemoveAt(place);
        ToastManager.I.RemoveToastWithRoomID(roomID ?? "");
        EventManager.I.TriggerEvent(EventType.ChallengeUpdate);
    }
}
