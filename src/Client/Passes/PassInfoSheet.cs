/*
 * Opens an info sheet of four steps that both passes share; the title, the pictures of the thing
 * and the heading of the second step come from PassNames.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Passes;

/// <summary>What the "i" of an ammo pass explains.</summary>
internal static class PassInfoSheet
{
    /// <summary>
    /// Thing is used in two picture paths, under lobby and under events/icons, so a pass needs a
    /// picture in both.
    /// </summary>
    public static void Open(PassNames names) => ModalManager.I.OpenInfoSheet(new(names.Title, new Sprite($"lobby/{names.Thing}") { Size = new Vector2(190) },
    [
        new("SP_STEP_1", "PASS_STEP_1_TEXT", Tray("checkers/three", 108, 58)),
        new(names.Action, "PASS_STEP_2_TEXT", Tray($"events/icons/{names.Thing}", 96, 96)),
        new("SP_STEP_2", "SP_STEP_2_TEXT", new Sprite("shared/info/pass-3") { Size = new Vector2(176, 116) }),
        new("ROYAL_PASS", "SP_OFFER", Tray("trophy", 70, 80)),
    ]));

    private static InfoTray Tray(string picture, float width, float height) => new() { Children = { new Sprite(picture) { Size = new Vector2(width, height) } } };
}
