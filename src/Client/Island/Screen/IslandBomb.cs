/*
 * Shows a bomb with a spark that sits on the end of its fuse at any size and pulses while the node
 * is enabled.
 */
using System.Numerics;

namespace Ruzizezare.Client.Island;

/// <summary>A bomb whose fuse burns.</summary>
internal sealed class IslandBomb : Node
{
    private const float ArtWidth = 132, SparkSize = 84;

    private static readonly Vector2 fuseEnd = new(116, 28);

    private readonly Sprite spark = new("events/spark");

    protected override void Build() => Children.Add([new Sprite("events/bomb") { Inset = 0 }, spark]);

    protected override void OnResize()
    {
        base.OnResize();
        // The fuse's end is measured on a picture 132 wide. At width 66 the scale is .5, so the
        // spark is 42 wide, at left 37 and top -7.
        var scale = Width / ArtWidth;
        spark.Size = new Vector2(SparkSize * scale);
        (spark.Left, spark.Top) = ((fuseEnd.X - SparkSize / 2) * scale, (fuseEnd.Y - SparkSize / 2) * scale);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        // Ends the earlier loop, or each enabling would add another one pulling at the same scale.
        Stage.Tweens.KillAll(spark);
        new Sequence().Append(spark.ScaleTo(1.18f, .12f)).Append(spark.ScaleTo(.86f, .16f)).Append(spark.ScaleTo(1, .1f)).Loop().For(spark);
    }
}
