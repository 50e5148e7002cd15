/*
 * Keeps the text styles that components share, and derives others from them. The fixed ones are
 * built once, when the class is first used. OnPicture and Button make their variants by `with`,
 * which copies, so a shared style never changes under the texts that already use it. Button starts
 * from the size and then adds a colour by state and kind.
 */
using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Components;

/// <summary>Every way in which a text is written.</summary>
public static class Styles
{
    public static readonly TextStyle Title = new() { Size = 34, LineHeight = 40, Weight = 800, Color = Palette.Ivory100 };
    public static readonly TextStyle Heading = new() { Size = 26, LineHeight = 32, Weight = 800, Color = Palette.Ivory100 };
    public static readonly TextStyle Number = new() { Size = 22, LineHeight = 28, Weight = 800, Color = Palette.Ivory100 };
    public static readonly TextStyle Label = new() { Size = 20, LineHeight = 26, Weight = 700, Color = Palette.Ivory100 };
    public static readonly TextStyle Body = new() { Size = 20, LineHeight = 28, Weight = 600, Color = Palette.Mist200 };
    public static readonly TextStyle Small = new() { Size = 17, LineHeight = 22, Weight = 600, Color = Palette.Mist300 };

    /// <summary>On the ivory plate of an explanation.</summary>
    public static readonly TextStyle Tip = new() { Size = 18, LineHeight = 24, Weight = 600, Color = new SKColor(0xFF2A1810) };

    /// <summary>Brass letters for the one thing a screen shouts.</summary>
    public static readonly TextStyle Display = new()
    {
        Size = 60,
        LineHeight = 64,
        Weight = 800,
        Spacing = -.5f,
        Gradient = new((.12f, new(0xFFFFF7DC)), (.42f, Palette.Brass200), (.62f, new(0xFFF2B23F)), (.9f, new(0xFFFFD67A))),
        HardShadow = new(Palette.Brass700, 2),
        SoftShadow = new(Palette.Shadow.Faded(.6f), 5, 4),
    };

    /// <summary>On a picture, where plain letters would drown.</summary>
    public static TextStyle OnPicture(this TextStyle style) => style with
    {
        Color = Palette.Ivory100,
        HardShadow = new(Palette.Night950.Faded(.55f), 2),
        SoftShadow = new(Palette.Night950.Faded(.6f), 0, 6),
    };

    /// <summary>On a bar, half of it bright and half dark.</summary>
    public static readonly TextStyle OnBar = new()
    {
        Size = 16,
        LineHeight = 28,
        Weight = 800,
        Spacing = .5f,
        Color = Palette.Ivory50,
        Outline = new(Palette.Night900, 3),
    };

    /// <summary>
    /// The size sets the letters, the state and kind set the colour. Being off is asked first and
    /// so wins over the kind: a large Main button that is off has letters of 28 in grey-blue, and
    /// no shadow.
    /// </summary>
    internal static TextStyle Button(ButtonKind kind, ButtonSize size, bool off)
    {
        // No colour is set here, so each return below must add one. A size without an arm of its
        // own gets the smallest letters.
        var style = size switch
        {
            ButtonSize.Large => new TextStyle { Size = 28, LineHeight = 34, Weight = 800 },
            ButtonSize.Medium => new TextStyle { Size = 22, LineHeight = 26, Weight = 800 },
            _ => new TextStyle { Size = 18, LineHeight = 22, Weight = 800 },
        };
        // Returning here keeps Main's light shadow off a button that is off. Quiet alone is faded
        // further, by .5.
        if (off)
            return style with { Color = new SKColor(0xFFB0BBD8).Faded(kind == ButtonKind.Quiet ? .5f : 1) };
        // A kind not named here gets white letters.
        return kind switch
        {
            ButtonKind.Main => style with { Color = new SKColor(0xFF3A1D08), HardShadow = new(new SKColor(0xFFFFF6D6).Faded(.6f), 1) },
            ButtonKind.Second => style with { Color = Palette.Ivory100 },
            ButtonKind.Quiet => style with { Color = Palette.Mist200 },
            _ => style with { Color = SKColors.White },
        };
    }
}
