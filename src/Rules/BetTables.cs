using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Modes;
using Ruzizezare.Protocol.Rewards;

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

    public static bool TakesTicket(this IConfigSource tables, long stake, RoomType roomType) =>
        tables.GetBetConfig(GameMode.Public, roomType, MatchType.MatchMaking, SuiteType.Regular).GetBetOption(stake) is not null;

    /// <summary>A reward as its winner gets it: levels and offers may bring free tickets for stakes that the host no longer has, and those are worth their gold.</summary>
    public static GameRewardsInfo ExchangeTicket(this IConfigSource tables, GameRewardsInfo reward) =>
        reward is { type: GameRewardType.BetTicket, betTicket: var ticket } && !tables.TakesTicket(ticket.betAmount, ticket.roomType)
            ? new() { type = GameRewardType.Gold, gold = ticket.betAmount }
            : reward;
}
