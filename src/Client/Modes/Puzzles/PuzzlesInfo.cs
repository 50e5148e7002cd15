/*
 * Opens the sheet that explains the puzzles in three steps, each made of a title key, a text key
 * and a picture that Tray sets to its own width and height inside an InfoTray.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Modes.Puzzles;

/// <summary>What the "i" of the puzzles explains.</summary>
internal static class PuzzlesInfo
{
    public static void Open() => ModalManager.I.OpenInfoSheet(new("PUZZLES", new Sprite("modes/icons/puzzles") { Size = new Vector2(190) },
    [
        new("PQ_STEP_1", "PQ_STEP_1_TEXT", Tray("modes/bots/baker", 84, 84)),
        new("PQ_STEP_2", "PQ_STEP_2_TEXT", Tray("modes/icons/puzzles", 96, 96)),
        new("PQ_STEP_3", "PQ_STEP_3_TEXT", Tray("chest/night", 104, 91)),
    ]));

    private static InfoTray Tray(string picture, float width, float height) => new() { Children = { new Sprite(picture) { Size = new Vector2(width, height) } } };
}
