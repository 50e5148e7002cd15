using System.Globalization;
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art.Faces;

/// <summary>Stands in for a player without a picture: the first letter of the name on a tinted rosette.</summary>
public sealed class Monogram : Node
{
    private const float Side = 120;

    private static readonly (SKColor Middle, SKColor Edge)[] tints =
    [
        (0xFF5F7FDB, 0xFF22356B), (0xFFC88BFF, 0xFF5A249F), (0xFF5FDDA2, 0xFF0E5F41),
        (0xFFFF9A8B, 0xFF8E1E1F), (0xFFFACB63, 0xFF8A5411), (0xFF6FCBF7, 0xFF11456F),
    ];

    private readonly Label letter = new()
    {
        Align = Align.Center,
        Style = new TextStyle { Size = 62, Weight = 800, Color = Palette.Ivory50, HardShadow = new(SKColors.Black.Faded(.3f), 2.5f) },
    };

    public Monogram(string player = "")
    {
        Width = Height = Side;
        Children.Add(letter);
        Player = player;
    }

    public string Player
    {
        get;
        set
        {
            field = value;
            letter.Text = FirstLetter(value);
            InvalidateDrawing();
        }
    }

    protected override Caching Caching => Caching.Picture;

    protected override void Draw(SKCanvas canvas)
    {
        canvas.Scale(Width / Side, Height / Side);
        canvas.ClipRect(new(0, 0, Side, Side));
        var (middle, edge) = tints[Sum(Player) % tints.Length];
        canvas.Box(0, 0, Side, Side, 0, Fill.Radial(.5f, .35f, .75f, (0, middle), (1, edge)));
        using var rays = Sketch.Rosette(60, 60, 40, 84, 16, .6f);
        canvas.Shape(rays, SKColors.White, .14f);
    }

    /// <summary>The letter grows as part of the picture, not as a text of another size. It stands a little high, for capitals have no tail.</summary>
    protected override void ArrangeChildren() => Place(letter, (Width - Side) / 2, (Height - Side) / 2 - Height * .04f, Side, Side);

    protected override void OnResize() => letter.Scale = new(Height / Side);

    /// <summary>What a reader takes for one letter, even if it is made of several characters.</summary>
    private static string FirstLetter(string name) => StringInfo.GetNextTextElement(name.TrimStart()).ToUpperInvariant();

    /// <summary>Gives a name the same tint everywhere and always.</summary>
    private static int Sum(string name)
    {
        var sum = 0;
        foreach (var character in name)
            sum += character;
        return sum;
    }
}
