/*
 * Opens the info sheet with its four steps, each made of a title, a text and a picture. Tray and
 * Part build new nodes on each call, so two openings share none.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Coop;

/// <summary>What the "i" of the event for two explains.</summary>
internal static class CoopInfoSheet
{
    private static readonly Vector2 wheel = new(106, 109);

    public static void Open() => ModalManager.I.OpenInfoSheet(new("BB_TITLE", new Sprite("lobby/tower") { Size = new Vector2(84, 76) * 2.4f },
    [
        new("BB_FIND", "BB_STEP_1_TEXT", Tray("lobby/tower", 108, 98)),
        new("BB_STEP_2", "BB_STEP_2_TEXT", Tray("events/icons/key", 96, 96)),
        new("BB_STEP_3", "BB_STEP_3_TEXT", new InfoTray { Children = { new Node { Size = wheel, Children = { Part("rim"), Part("face"), Part("top") } } } }),
        new("BB_LIGHT_ALL", "BB_STEP_4_TEXT", Tray("chest/violet", 104, 92)),
    ]));

    /// <summary>
    /// Each part has the full size of the wheel and the same corner, so rim, face and top lie
    /// exactly on each other.
    /// </summary>
    private static Sprite Part(string name) => new($"events/wheel/{name}") { Size = wheel, Left = 0, Top = 0 };

    private static InfoTray Tray(string picture, float width, float height) => new() { Children = { new Sprite(picture) { Size = new Vector2(width, height) } } };
}
