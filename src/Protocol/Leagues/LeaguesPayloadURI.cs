/*
 * Names the messages for a leaderboard's result and a league's rewards. Request and answer share
 * one type under one code, so only the direction tells them apart; LeagueMessage also serves GLM.
 */
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.User
{
    public static partial class UserPayloadURI
    {
        [FromClient<GetLeaderboardResult>, FromServer<GetLeaderboardResult>] public const string LeaderboardResult = "GLR";
        [FromClient<LeagueMessage>, FromServer<LeagueMessage>] public const string LeagueRewards = "GLGR";
    }
}

namespace Ruzizezare.Protocol.Leagues
{
    public class GetLeaderboardResult : WireMessage<LeaderboardResult>;

    public class LeagueMessage : WireMessage<LeaguePacket>;
}
