/*
 * Opens a sheet of three illustrated steps, the last worded by what the configured stakes pay the
 * losing finalist.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Modes.Tournaments;

/// <summary>What the "i" of the tournaments explains.</summary>
internal static class TournamentInfo
{
    public static void Open() => ModalManager.I.OpenInfoSheet(new("TOURNAMENT", new Sprite("lobby/tournament") { Size = new Vector2(190) },
    [
        new("TOURN_STEP_1", "TOURN_STEP_1_TEXT", Tray("lobby/tournament", 96, 96)),
        new("TOURN_STEP_2", "TOURN_STEP_2_TEXT", Tray("trophy", 84, 96)),
        new("TOURN_STEP_3", FinalistsGetStakeBack ? "TOURN_STEP_3_TEXT" : "TOURN_STEP_3_PRIZES", Tray("gold/3", 116, 82)),
    ]));

    /// <summary>
    /// Winnings are multiples of the stake, so 1 means it comes back. One option with another
    /// factor, or of another type, is enough to switch to the text about prizes.
    /// </summary>
    private static bool FinalistsGetStakeBack => ConfigManager.I.GetConfig<TournamentConfig>().GetBetOptions().TrueForAll(static stake => stake is TournamentOption { secondPlayerWinnings: 1 });

    private static InfoTray Tray(string picture, float width, float height) => new() { Children = { new Sprite(picture) { Size = new Vector2(width, height) } } };
}
