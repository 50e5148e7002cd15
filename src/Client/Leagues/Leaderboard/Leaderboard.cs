/*
 * Keeps the player's rank, the time left and the last result as the user record gives them. Game
 * ends update rank and time, and Count runs the time down and asks the server for the result when
 * it is over.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Leagues;

/// <summary>Where the player stands among all players in the period that runs.</summary>
public sealed class Leaderboard : PlayerPart
{
    public bool leaderboardEnabled;
    public string? leaderboardIdentifier;   // the period that runs
    public double leaderboardTimeLeft;
    public int currentLeaderboardRank;
    public LeaderboardResult? lastLeaderboardResult;

    /// <summary>
    /// Overwrites all five fields, so values gathered since the last record are lost.
    /// </summary>
    protected override void Read(UserPayload record)
    {
        (leaderboardEnabled, leaderboardIdentifier) = (record.leaderboardEnabled, record.leaderboardIdentifier);
        (leaderboardTimeLeft, currentLeaderboardRank) = (record.leaderboardTimeLeft, record.currentLeaderboardRank);
        lastLeaderboardResult = record.lastLeaderboardResult;
    }

    public override void OnGameEnd(GameEnd result, GameConfiguration config, bool hasWon)
    {
        // Zero means that the game end tells nothing about the rank, so the known one stays. The
        // time below is treated alike.
        if (result.leaderboardRank != 0)
            currentLeaderboardRank = result.leaderboardRank;
        if (result.leaderboardTimeLeft != 0)
            leaderboardTimeLeft = result.leaderboardTimeLeft;
    }

    public override void Count(double elapsed)
    {
        // The field goes in by reference, so RunsOut can lower it itself.
        if (RunsOut(ref leaderboardTimeLeft, elapsed))
            RequestForLeaderboardRewards();
    }

    /// <summary>Asks for the result of the period that has just ended.</summary>
    public void RequestForLeaderboardRewards()
    {
        // Players who have not reached the feature send no request, even when their countdown
        // ends.
        if (UserManager.I.HasReached(FeatureType.LEADERBOARD))
            Ask(UserPayloadURI.LeaderboardResult, new GetLeaderboardResult { Payload = new() });
    }
}
