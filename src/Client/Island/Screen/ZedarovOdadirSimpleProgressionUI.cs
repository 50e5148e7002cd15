/*
 * Shows three markers in a row: the checkpoint behind, the present level and the checkpoint ahead,
 * with a line between each two. Init works them out from the level and the table of checkpoints
 * and may be called again for another level. The line behind is lit from the start; the one ahead
 * is kept in a field because it is hidden on the last level.
 */
using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using SkiaSharp;

namespace Ruzizezare.Client.Island;

/// <summary>Where the player stands on his way, in short: behind him the level to which a bomb can throw him, before him the next checkpoint.</summary>
public sealed class ZedarovOdadirSimpleProgressionUI : Row
{
    private readonly ZedarovOdadirLevelPointerUI prevCheckpoint = new(), currLevel = new(), nextCheckpoint = new();
    private readonly Node wayAhead = Line(0xFF2C4179);

    /// <summary>
    /// Null counts as no checkpoints. Init takes the nearest ones by position, so the levels have
    /// to be in ascending order.
    /// </summary>
    private static int[] Checkpoints => ZedarovOdadirManager.Table.CheckPointLevels ?? [];

    protected override void Build()
    {
        (Height, Justify, Surface) = (84, Align.Center, new WellSurface(18));
        Children.Add([prevCheckpoint, Line(Palette.Brass400), currLevel, wayAhead, nextCheckpoint]);
    }

    public void Init(int level)
    {
        // With checkpoints 5, 10 and 15 of 20 levels, level 7 lies between 5 and 10. Level 5
        // itself falls back to 1, and level 17 looks ahead to 20, the last level.
        Show(prevCheckpoint, Checkpoints.LastOrDefault(checkpoint => checkpoint < level, 1), isDone: true);
        currLevel.Init(level, checkpoint: false, completed: false, active: true);
        Show(nextCheckpoint, Checkpoints.FirstOrDefault(checkpoint => checkpoint > level, ZedarovOdadirManager.Table.NumLevels), isDone: false);
        wayAhead.Active = nextCheckpoint.Active = level < ZedarovOdadirManager.Table.NumLevels;
    }

    private static void Show(ZedarovOdadirLevelPointerUI pointer, int level, bool isDone) =>
        pointer.Init(level, ZedarovOdadirManager.Table.IsACheckpointLevel(level), isDone, active: false);

    private static Node Line(SKColor color) => new() { Size = new Vector2(96, 8), Surface = new LineSurface(color) };

    private sealed record LineSurface(SKColor Color) : Surface
    {
        public override float Bleed => 0;

        public override void Draw(SKCanvas canvas, SKRect box) => canvas.Box(box, 0, Color);
    }
}
