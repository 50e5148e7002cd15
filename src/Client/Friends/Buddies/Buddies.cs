/*
 * Holds the friends' part of the player's record: limits, the codes of requests, and scores by
 * friend. It is filled from the server's record, and passes finished and missed games on to
 * FriendsManager for the list of recent games.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Friends;

/// <summary>The player's friends, and those who want to be.</summary>
public sealed class Buddies : PlayerPart
{
    /// <summary>
    /// Limits the distinct scores and not the friends: scores of 9, 9, 7, 5, 4, 3 and 2 give six
    /// friends.
    /// </summary>
    private const int MaximumOnlineStatusToasts = 5;

    public int buddyLimit, recentGamesLimit;
    public List<string> buddyRequestIds = [];   // game codes
    private Dictionary<string, int> synergy = [];   // by friend, how well the two get on

    protected override void Read(UserPayload record)
    {
        (buddyLimit, recentGamesLimit) = (record.buddyLimit, record.recentGamesLimit);
        // Copied into a list of its own, since codes are added and removed later.
        buddyRequestIds = [.. record.buddyRequestIds ?? []];
        synergy = record.synergy ?? [];
    }

    public override void OnGameEnd(GameEnd result, GameConfiguration config, bool hasWon)
    {
        // Only public and private games outside tournaments count, and only if the opponent is
        // known.
        if (config.gameMode is not (GameMode.Public or GameMode.Private) || config.matchType == MatchType.Tournament || GameManager.I.gameData?.GetOpponentPlayer() is not { } opponent)
            return;
        ProfileManager.I.Forget(opponent.gameCode, opponent.fbid);
        FriendsManager.I.UpdateRecentGames(opponent, result.GetOutcome(config.roomCost, hasWon));
    }

    public override void OnMissedGame(UserPayload record) => FriendsManager.I.SetRecentGames(record.recentGames);

    /// <summary>
    /// A friend without a score gets 0. The null check is needed because a dictionary throws on a
    /// null key.
    /// </summary>
    public int GetSynergyForFbid(string? friendFbid) => synergy.GetValueOrDefault(friendFbid ?? "");

    /// <summary>The friends with the best scores, best first. Those with equal scores count as one.</summary>
    public Dictionary<string, int> GetTopRankSynergyList() => synergy
        .GroupBy(static friend => friend.Value)
        .OrderByDescending(static friends => friends.Key)
        .Take(MaximumOnlineStatusToasts)
        .SelectMany(static friends => friends)
        .ToDictionary();
}
