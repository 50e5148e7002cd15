/*
 * Draws the treasure at the end of the row of levels: a chest with the last level's number on a
 * plate, and a brass sun behind it once the player has come so far. Show sets number and sun, and
 * may be called before Build, since both nodes exist from construction.
 */
using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using SkiaSharp;

namespace Ruzizezare.Client.Island;

/// <summary>The great treasure behind the last level. A click tells what is in it.</summary>
public sealed class EventEndChest : Pressable
{
    /// <summary>
    /// Wider than the chest's 64 by 20, so 10 to the left centres it.
    /// </summary>
    private readonly Node sun = new Sun { Size = new Vector2(84), Left = -10, Top = -16 };
    private readonly Sprite chest = new("chest/violet") { Inset = 0 };
    private readonly Label number = new() { Style = Styles.Number with { Size = 15, LineHeight = 22 } };

    public EventEndChest() => CatchesPointer = true;

    /// <param name="level">The last one.</param>
    /// <param name="isActive">The player has come so far.</param>
    public void Show(int level, bool isActive)
    {
        number.Text = $"{level}";
        sun.Active = isActive;
    }

    protected override void Build()
    {
        Size = new Vector2(64, 56);
        (End, Top) = (0, 4);
        // The sun comes first so that the chest is drawn over it.
        Children.Add([sun, chest]);
        Children.Add(new Row { MinWidth = 32, Height = 24, Bottom = -8, Justify = Align.Center, Surface = new Plate(), Children = { number } });
    }

    protected override void Refresh() => chest.Scale = new Vector2(IsHovered || IsFocused ? 1.06f : 1);

    private sealed class Sun : Node
    {
        /// <summary>
        /// Room for the blurred glow, which reaches beyond the node's own box.
        /// </summary>
        protected override float Bleed => 12;

        protected override void Draw(SKCanvas canvas)
        {
            canvas.Disc(Width / 2, Height / 2, Width / 2 - 2, Palette.Brass300, .6f, blur: 5);
            using var star = Sketch.Rosette(Width / 2, Height / 2, 30, Width / 2, 16, .95f);
            canvas.Shape(star, Metal.Brass);
            // Drawn last, to cover the middle of the star with a dark disc.
            canvas.Disc(Width / 2, Height / 2, 31, new SKColor(0xFF14204A));
        }
    }

    private sealed record Plate : Surface
    {
        public override float Bleed => 2;

        public override void Draw(SKCanvas canvas, SKRect box)
        {
            canvas.Box(box, 7, Palette.Night900);
            canvas.Edge(box, 7, 1.5f, Palette.Brass200);
        }
    }
}
