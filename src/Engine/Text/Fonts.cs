using System.Collections.Concurrent;
using SkiaSharp;

namespace Ruzizezare.Engine;

/// <summary>A cut of the standard family. In the catalog it stands for a font that the program does not bring along.</summary>
public sealed record FontFace(int? Weight = null, FontCut? Cut = null);

/// <summary>The font family that comes with the program. Loaded when first used, once for all stages, and never changed.</summary>
public static class Fonts
{
    public const string Standard = "Open Sans";

    // Shares of the size, the same in every cut.
    internal const float Ascent = 1.069f, Descent = .293f;

    private static readonly (int Weight, string Name)[] Weights = [(400, "Regular"), (600, "SemiBold"), (700, "Bold"), (800, "ExtraBold")];
    private static readonly ConcurrentDictionary<string, Lazy<SKTypeface>> Loaded = new();

    /// <summary>Leads texts that ask for this font to a cut of the standard one.</summary>
    public static void Font(this Catalog catalog, string name, FontFace standIn) => catalog.Add(name, standIn);

    /// <summary>Whether there are letters for this text, judged by its first one: for many scripts the machine has to bring the font.</summary>
    public static bool CanWrite(string text)
    {
        if (Bring(text))
            return true;
        using var other = SKFontManager.Default.MatchCharacter(FirstLetter(text));
        return other != null;
    }

    /// <summary>Whether the program itself brings the letters for this text, the same on every machine.</summary>
    public static bool Bring(string text)
    {
        using var own = new SKFont(Find(400, FontCut.Normal));
        return own.ContainsGlyph(FirstLetter(text));
    }

    /// <summary>The same style in the program's own fonts. An unknown name is reported once and changes nothing.</summary>
    internal static TextStyle Resolve(TextStyle style)
    {
        if (style.Font == Standard)
            return style;
        var stage = Stage.Current;
        if (stage.Catalog.Find<FontFace>(style.Font) is { } face)
            return style with { Font = Standard, Weight = face.Weight ?? style.Weight, Cut = face.Cut ?? style.Cut };
        stage.Log.Once(LogLevel.Warning, $"No font is called \"{style.Font}\".");
        return style;
    }

    internal static SKTypeface Find(int weight, FontCut cut)
    {
        var nearest = Weights.MinBy(known => Math.Abs(known.Weight - weight)).Name;
        var file = cut == FontCut.Normal ? $"OpenSans-{nearest}.ttf" : $"OpenSans_{cut}-{nearest}.ttf";
        return Loaded.GetOrAdd(file, static name => new Lazy<SKTypeface>(() => Load(name))).Value;
    }

    private static int FirstLetter(string text) => text.EnumerateRunes().FirstOrDefault().Value;

    private static SKTypeface Load(string file)
    {
        using var stream = typeof(Fonts).Assembly.GetManifestResourceStream(file) ?? throw new InvalidOperationException($"The font {file} was not built in.");
        return SKTypeface.FromStream(stream);
    }
}
