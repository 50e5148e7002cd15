using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Leagues;

namespace Ruzizezare.Server.Companions;

internal static class Members
{
    /// <summary>A player as a leaderboard shows it. Rank and score are added there.</summary>
    public static LeaderboardMember ToMember(this PlayerInfo card) => new()
    {
        name = card.name,
        avatarId = card.avatarID,
        frameID = card.frameID,
        xp = (int)card.xp,
        gameCode = card.gameCode,
        countryCode = card.countryCode,
    };
}
