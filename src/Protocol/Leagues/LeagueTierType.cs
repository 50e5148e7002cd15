/*
 * Tiers count from 1 because LeagueConfig looks a tier up at index tier minus 1; 0 stays free for
 * no tier.
 */
namespace Ruzizezare.Protocol.Leagues;

public enum LeagueTierType
{
    None = 0,
    Bronze = 1,
    Silver = 2,
    Gold = 3,
    Diamond = 4,
    Crystal = 5,
    Titan = 6,
}
