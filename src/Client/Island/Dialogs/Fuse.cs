/*
 * Shows the share of time left as a cord that gets shorter. The cord picture keeps the full width
 * inside a clipping node, and narrowing that node hides its right end. Burn places clip and spark
 * together, and runs on each change of Remaining or of the size.
 */
using System.Numerics;

namespace Ruzizezare.Client.Island;

/// <summary>A burning fuse: the spark stands where the cord still holds.</summary>
internal sealed class Fuse : Node
{
    private const float FirstX = 14, CordLength = 468, ArtWidth = 504;

    private readonly Sprite cord = new("events/fuse/cord") { Inset = 0, Stretches = true };
    private readonly Sprite spark = new("events/spark") { Size = new Vector2(92), Top = -24 };
    private readonly Node cut = new() { Left = 0, Top = 0, Bottom = 0, Clips = true };

    protected override void Build()
    {
        Height = 44;
        KeepsDirection = true;
        cut.Children.Add(cord);
        Children.Add([new Sprite("events/fuse/bed") { Inset = 0, Stretches = true }, cut, spark]);
    }

    /// <summary>From 1, a whole cord, to 0.</summary>
    public float Remaining
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, 1);
            Burn();
        }
    } = 1;

    protected override void OnResize()
    {
        base.OnResize();
        Burn();
    }

    /// <summary>
    /// At Width 504 the scale is 1: Remaining 1 ends the cord at 486, .5 at 252 and 0 at 18.
    /// </summary>
    private void Burn()
    {
        var scale = Width / ArtWidth;
        var end = (4 + FirstX + CordLength * Remaining) * scale;
        (cut.Width, cord.Right, cord.Width) = (end, float.NaN, Width);
        spark.Left = end - spark.Width / 2;
    }
}
