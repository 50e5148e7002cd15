/*
 * The marker of one level. Init takes the level's whole state at once: it sets number and flag
 * directly and keeps the rest in fields, from which Draw later picks the shape and the colours.
 * The same marker can be given another level at any time by a further Init.
 */
using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using SkiaSharp;

namespace Ruzizezare.Client.Island;

/// <summary>A level on the way: done, ahead, or the one that the player is on. Checkpoints are square and bear a flag.</summary>
public sealed class ZedarovOdadirLevelPointerUI : Node
{
    private const float Edge = 40, Star = 60;
    private static readonly SKColor ink = 0xFF3A1D08, rim = 0xFF553108;

    private readonly Label number = new() { Style = Styles.Number with { Size = 17, LineHeight = 40 }, Inset = 0, Align = Align.Center };
    private readonly Sprite flag = new(Icons.Flag) { Size = new Vector2(26), Top = -20, End = -15, Tint = Palette.Garnet300 };
    private bool isCheckpoint, isCompleted, isActive;

    public int Value { get; private set; }

    public void Init(int value, bool checkpoint, bool completed, bool active)
    {
        (Value, isCheckpoint, isCompleted, isActive) = (value, checkpoint, completed, active);
        number.Text = $"{value}";
        number.Color = active ? Palette.Ivory100 : completed ? ink : Palette.Mist200;
        flag.Active = checkpoint;
        // Draw reads the fields set above, so a change of state has to ask for a new drawing.
        InvalidateDrawing();
    }

    protected override void Build()
    {
        Size = new Vector2(Edge);
        Children.Add(number);
        Children.Add(flag);
    }

    /// <summary>
    /// The glow of the active level has a radius of 28 about the middle of a 40 wide box. It
    /// reaches 8 beyond each edge, and its blur further still.
    /// </summary>
    protected override float Bleed => 16;

    protected override void Draw(SKCanvas canvas)
    {
        const float Middle = Edge / 2;
        // Active goes before all else: a checkpoint that is active gets the star too, and only its
        // flag tells it apart.
        if (isActive)
        {
            canvas.Disc(Middle, Middle, Star / 2 - 2, Palette.Brass300, .5f, blur: 4);
            using var shadow = Sketch.Rosette(Middle, Middle + 1.5f, 18, 29, 12, .95f);
            using var star = Sketch.Rosette(Middle, Middle, 18, 29, 12, .95f);
            canvas.Shape(shadow, rim);
            canvas.Shape(star, Metal.Brass);
            canvas.Disc(Middle, Middle, 21, rim);
            canvas.Disc(Middle, Middle, 19, new SKColor(0xFF14204A));
            return;
        }
        // A radius of half the edge makes the box a circle; 11 leaves a rounded square. The rim
        // grows by 2.5 in size and radius alike, which keeps it evenly wide round the corners.
        var radius = isCheckpoint ? 11 : Middle;
        var box = SKRect.Create(0, 0, Edge, Edge);
        canvas.Box(SKRect.Inflate(box, 2.5f, 2.5f), radius + 2.5f, isCompleted ? rim : new SKColor(0xFF47619F));
        canvas.Box(box, radius, isCompleted ? Fill.Down(new SKColor(0xFFFFE697), new SKColor(0xFFECA02B)) : Fill.Down(new SKColor(0xFF2D4279), new SKColor(0xFF17244A)));
        if (isCompleted)
            canvas.Inner(box, radius, 2, SKColors.White.Faded(.8f));
    }
}
