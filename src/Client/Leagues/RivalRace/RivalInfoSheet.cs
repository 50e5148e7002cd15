/*
 * Opens a sheet that explains the race in three steps, each with a title, a text and a picture in
 * a tray of its own.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Leagues;

/// <summary>What the "i" of the rival race explains.</summary>
internal static class RivalInfoSheet
{
    /// <summary>
    /// The lobby's picture heads the sheet enlarged, 84 by 76 times 2.4, which is about 202 by 182;
    /// the first step shows it again at its own smaller size.
    /// </summary>
    public static void Open() => ModalManager.I.OpenInfoSheet(new("RIVAL_RACE", new Sprite("lobby/rival") { Size = new Vector2(84, 76) * 2.4f },
    [
        new("RIVAL_STEP_1", "RIVAL_STEP_1_TEXT", Tray("lobby/rival", 108, 98)),
        new("RIVAL_STEP_2", "RIVAL_STEP_2_TEXT", Tray("modes/tokens/paw", 74, 78)),
        new("RIVAL_STEP_3", "RIVAL_STEP_3_TEXT", Tray("chest/violet", 104, 92)),
    ]));

    private static InfoTray Tray(string picture, float width, float height) => new() { Children = { new Sprite(picture) { Size = new Vector2(width, height) } } };
}
