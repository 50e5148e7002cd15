/*
 * Turns marked text into the text to show and a list of spans that carry its looks. One reader
 * serves one call: ReadAll copies plain stretches and hands what stands between brackets to
 * TryMark, which changes the open bold, italic, colour and link state. EndSpan must run before
 * each such change, because it stamps the state of that moment on the text gathered since the last
 * span. The spans therefore follow one another without gaps and cover the whole shown text.
 */
using System.Globalization;
using System.Text;
using SkiaSharp;

namespace Ruzizezare.Engine;

/// <summary>
/// Reads marks like <c>&lt;color=#FBBA26&gt;</c>, <c>&lt;b&gt;</c>, <c>&lt;i&gt;</c>, <c>&lt;link=id&gt;</c> and <c>&lt;sprite=name&gt;</c>.
/// A mark that is not closed holds to the end of the text; whatever makes no sense is text.
/// </summary>
internal sealed class Markup
{
    private const char PictureMark = '\uFFFC';

    private readonly StringBuilder shown = new();
    private readonly List<TextSpan> spans = [];
    private readonly Stack<SKColor> colors = [];
    private readonly Stack<string> links = [];
    /// <summary>
    /// Bold and italic are counted, not switched, so in "&lt;b&gt;&lt;b&gt;x&lt;/b&gt;y" the y is
    /// still bold. spanStart is the index in the shown text where the span now being gathered
    /// begins.
    /// </summary>
    private int bold, italic, spanStart;

    private Markup()
    {
    }

    public static MarkedText Read(string text)
    {
        var reader = new Markup();
        reader.ReadAll(text);
        return new MarkedText(reader.shown.ToString(), reader.spans);
    }

    private void ReadAll(string text)
    {
        var place = 0;
        while (place < text.Length)
        {
            var open = text.IndexOf('<', place);
            var close = open < 0 ? -1 : text.IndexOf('>', open);
            // Without a bracket pair ahead, as in "1 < 2", the rest is plain and gets copied after
            // the loop.
            if (close < 0)
                break;
            shown.Append(text, place, open - place);
            // "a < b <i>": the mark begins at the last bracket before its end.
            var last = text.LastIndexOf('<', close);
            shown.Append(text, open, last - open);
            // A refused mark goes back into the text with both its brackets, so "<x>" shows as
            // three characters.
            if (!TryMark(text.AsSpan(last + 1, close - last - 1)))
                shown.Append(text, last, close - last + 1);
            place = close + 1;
        }
        shown.Append(text, place, text.Length - place);
        EndSpan();
    }

    private bool TryMark(ReadOnlySpan<char> mark)
    {
        var equals = mark.IndexOf('=');
        // Spaces and then quotes are taken off the value only, so link="shop" gives shop, while a
        // space beside the mark's name makes it plain text.
        var value = equals < 0 ? "" : mark[(equals + 1)..].Trim().Trim('"').ToString();
        switch (equals < 0 ? mark : mark[..equals])
        {
            case "b" when equals < 0:
                EndSpan();
                bold++;
                return true;
            case "i" when equals < 0:
                EndSpan();
                italic++;
                return true;
            case "color" when ReadColor(value) is { } color:
                EndSpan();
                colors.Push(color);
                return true;
            case "link" when value.Length > 0:
                EndSpan();
                links.Push(value);
                return true;
            case "sprite" when value.Length > 0:
                EndSpan();
                AddPicture(value);
                return true;
            // A closing mark with nothing open falls through to the default and stays visible;
            // this also keeps the counts from going below zero and the stacks from being popped
            // empty.
            case "/b" when bold > 0:
                EndSpan();
                bold--;
                return true;
            case "/i" when italic > 0:
                EndSpan();
                italic--;
                return true;
            case "/color" when colors.Count > 0:
                EndSpan();
                colors.Pop();
                return true;
            case "/link" when links.Count > 0:
                EndSpan();
                links.Pop();
                return true;
            default:
                return false;
        }
    }

    private void AddPicture(string name)
    {
        // An unknown name adds no character, yet the mark still counts as read and does not show.
        if (Pictures.Find(name) is not { } picture)
            return;
        shown.Append(PictureMark);
        // The text before was already closed off by TryMark, so this span holds exactly the one
        // placeholder, which label code relies on when it asks for the picture's box.
        EndSpan(picture);
    }

    private void EndSpan(Picture? picture = null)
    {
        // Marks that touch, as in "<b><i>", leave nothing between them and must not produce an
        // empty span.
        if (shown.Length == spanStart)
            return;
        spans.Add(new TextSpan(spanStart, shown.Length - spanStart)
        {
            Color = colors.TryPeek(out var color) ? color : null,
            Bold = bold > 0,
            Italic = italic > 0,
            Link = links.TryPeek(out var link) ? link : null,
            Picture = picture,
        });
        spanStart = shown.Length;
    }

    private static SKColor? ReadColor(string value) => value.ToLowerInvariant() switch
    {
        "white" => SKColors.White,
        "black" => SKColors.Black,
        "red" => SKColors.Red,
        "green" => SKColors.Green,
        "blue" => SKColors.Blue,
        "yellow" => SKColors.Yellow,
        "orange" => SKColors.Orange,
        "purple" => SKColors.Purple,
        ['#', .. var digits] => ReadHex(digits),
        _ => null,
    };

    /// <summary>RGB, RRGGBB or RRGGBBAA: the alpha stands last, other than in most of Skia.</summary>
    private static SKColor? ReadHex(string digits)
    {
        // Each digit is doubled, so "fa0" becomes "ffaa00" and then, opaque, "ffaa00ff".
        if (digits.Length == 3)
            digits = string.Concat(digits.Select(digit => new string(digit, 2)));
        if (digits.Length == 6)
            digits += "ff";
        if (digits.Length != 8 || !uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var color))
            return null;
        // SKColor wants the alpha in the top byte: FBBA26FF shifts to 00FBBA26 and FF000000, which
        // join to FFFBBA26.
        return new SKColor(color >> 8 | color << 24);
    }
}
