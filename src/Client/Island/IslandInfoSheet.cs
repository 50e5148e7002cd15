/*
 * Opens the island's help sheet with its four steps; the closed callback lets a caller wait for
 * the end of it, as the level intro does before it goes on.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Island;

/// <summary>What the "i" of the island explains.</summary>
internal static class IslandInfoSheet
{
    /// <param name="source">From where it is opened, for usage events.</param>
    public static void Open(string source, ModalLaunchType launch = ModalLaunchType.UserLaunch, Action? closed = null) => ModalManager.I.OpenInfoSheet(new("FORTUNE_ISLAND", new Sprite("lobby/island") { Size = new Vector2(190) },
    [
        new("ISLAND_STEP_1", "ISLAND_STEP_1_TEXT", Tray("events/hammer", 116, 116)),
        new("ISLAND_STEP_2", "ISLAND_STEP_2_TEXT", Tray("chest/garnet", 96, 84)),
        new("ISLAND_STEP_3", "ISLAND_STEP_3_TEXT", Tray("events/bomb", 72, 90)),
        new("ISLAND_STEP_4", "ISLAND_STEP_4_TEXT", Tray("events/bag", 116, 116)),
    ])
    { LaunchSource = source, LaunchType = launch, ShouldLogServerEvents = true, Closed = closed });

    /// <summary>
    /// Both sides are given because the pictures differ in proportion: the bomb stands upright at
    /// 72 by 90, the chest lies at 96 by 84.
    /// </summary>
    private static InfoTray Tray(string picture, float width, float height) => new() { Children = { new Sprite(picture) { Size = new Vector2(width, height) } } };
}
