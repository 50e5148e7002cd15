using System.Collections.Concurrent;
using SkiaSharp;
using Topten.RichTextKit;

namespace Ruzizezare.Engine;

/// <summary>Finds system fonts for the characters that the program's own fonts lack. The system answers slowly, so its answers are kept.</summary>
internal sealed class SystemFonts : ICharacterMatcher
{
    private readonly ConcurrentDictionary<(int Character, int Weight), SKTypeface?> known = new();

    public SKTypeface? MatchCharacter(string familyName, int weight, int width, SKFontStyleSlant slant, string[] bcp47, int character) =>
        known.GetOrAdd((character, weight), static key => Find(key.Character, new SKFontStyle(key.Weight, (int)SKFontStyleWidth.Normal, SKFontStyleSlant.Upright)));

    private static SKTypeface? Find(int character, SKFontStyle style)
    {
        // Systems like to answer with a general font whose Arabic letters are an afterthought.
        if (character is >= 0x600 and < 0x780 or >= 0xFB50 and < 0xFF00 && SKFontManager.Default.MatchFamily("Noto Sans Arabic", style) is { } arabic)
        {
            using var font = new SKFont(arabic);
            if (font.ContainsGlyph(character))
                return arabic;
            arabic.Dispose();
        }
        return SKFontManager.Default.MatchCharacter(null, style, null, character);
    }
}
