using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Core;

/// <summary>The stakes of a game by the tables that this client has.</summary>
public static class GameStakes
{
    public static BetConfig GetBetConfig(this GameConfiguration config) =>
        ConfigManager.I.GetBetConfig(config.gameMode, config.roomType, config.matchType, config.suiteType);

    public static BetOption GetBetOption(this GameConfiguration config) => config.GetBetOption(config.GetBetConfig());

    public static bool IsNextDoublingAllowed(this GameConfiguration config, int currDoubleValue) =>
        config.IsNextDoublingAllowed(config.GetBetConfig(), currDoubleValue);

    public static long GetWinAmount(this GameConfiguration config, long betPool, WinType winType) =>
        config.GetWinAmount(config.GetBetConfig(), betPool, winType);

    public static long GetLoseAmount(this GameConfiguration config, long betPool, WinType winType) =>
        config.GetLoseAmount(config.GetBetConfig(), betPool, winType);

    /// <summary>The stake that every screen takes for the cheapest: the first one of the classic table.</summary>
    public static long GetLowestBet() => ConfigManager.I.GetConfig<ClassicBetConfig>().GetBetOptions().FirstOrDefault()?.betAmount ?? 0;
}
