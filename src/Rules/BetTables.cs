using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Modes;

namespace Ruzizezare.Rules;

/// <summary>Where the stakes of each kind of game stand.</summary>
public static class BetTables
{
    public static BetConfig GetBetConfig(this IConfigSource tables, GameMode gameMode, RoomType roomType, MatchType matchType, SuiteType suiteType) =>
        (gameMode, roomType, matchType, suiteType) switch
        {
            (GameMode.Onboarding, _, _, _) => tables.GetConfig<OnboardingBetConfig>(),
            (_, _, MatchType.Tournament, _) => tables.GetConfig<TournamentConfig>(),
            (GameMode.ZidaVuva, _, _, _) => tables.GetConfig<ZidaVuvaConfig>().Stakes,
            (GameMode.Puzzles, _, _, _) => tables.GetConfig<PuzzlesBetConfig>(),
            (GameMode.Private, _, _, _) => tables.GetConfig<PrivateBetConfig>(),
            (_, RoomType.Hypergammon, _, SuiteType.Vip) => tables.GetConfig<VipHyperBetConfig>(),
            (_, RoomType.Hypergammon, _, _) => tables.GetConfig<HypergammonConfig>(),
            (_, RoomType.Classic, _, SuiteType.Vip) => tables.GetConfig<VipClassicBetConfig>(),
            _ => tables.GetConfig<ClassicBetConfig>(),
        };
}
