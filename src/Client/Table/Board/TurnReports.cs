using Ruzizezare.Client.Session;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

/// <summary>What is counted about turns: how far players come, above all in their first game.</summary>
internal static class TurnReports
{
    private static readonly string[] firstTurns = ["first", "second", "third"];

    public static void DiceRolled(PlayerData player, GameConfiguration config)
    {
        if (!config.isTutorial)
            LogFirstTurns(player, "turn_dice_roll");
    }

    /// <param name="borneOff">In this turn.</param>
    /// <param name="total">In the whole game so far.</param>
    public static void TurnDone(PlayerData player, GameConfiguration config, int borneOff, int total)
    {
        var isFirst = borneOff > 0 && borneOff == total;
        if (isFirst)
            FirebaseManager.LogEvent("bearoff_1_token");
        if (total > 1 && total - borneOff <= 1)
            FirebaseManager.LogEvent("bearoff_2_token");
        if (!config.isRemoteGame)
            return;
        LogFirstTurns(player, "done");
        if (isFirst)
            FirebaseManager.LogEvent("first_token_bearoff");
    }

    private static void LogFirstTurns(PlayerData player, string step)
    {
        if (UserManager.I.userData is { gameStat.gamesPlayed: 0 } && firstTurns.ElementAtOrDefault(player.turnCount - 1) is { } turn)
            FirebaseManager.LogEvent($"{turn}_{step}");
    }
}
