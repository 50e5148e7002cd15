/*
 * Checks how texts are measured, wrapped, marked up, shrunk and ordered in scripts of both
 * directions. Most tests add a `Label` to a `StageDriver`, often through `Shown`, and then ask it
 * for its size, its `ShownText` or the boxes of a stretch of characters. Heights stand for line
 * counts, as the styles fix the line height. Expected widths are mostly ranges, because they
 * depend on the font.
 */
using System.Numerics;
using SkiaSharp;

namespace Ruzizezare.Engine.Tests;

public class LabelTests
{
    /// <summary>
    /// One line is 28 high and two are 56, which the tests use to count lines.
    /// </summary>
    private static readonly TextStyle Body = new() { Size = 20, LineHeight = 28 };

    /// <summary>
    /// With NaN as width the label takes the width of its text. Markup is off unless asked for, so
    /// marks then stay visible as typed.
    /// </summary>
    private static Label Shown(StageDriver driver, string text, float width = float.NaN, bool markup = false) =>
        driver.Add(new Label { Text = text, Style = Body, Markup = markup, Left = 0, Top = 0, Width = width });

    [Fact]
    public void TextWrapsInsideItsParentAndKeepsItsOwnWidthOtherwise()
    {
        using var driver = new StageDriver();
        var label = new Label("Find an opponent") { Style = Body };
        var column = driver.Add(new Column { Left = 0, Top = 0, Width = 500, Align = Align.Start, Children = { label } });
        Assert.Equal(28, label.Height);
        Assert.InRange(label.Width, 140, 200);
        // Narrowing the parent wraps the label anew without any call on the label itself, and a
        // shorter text brings it back to one line.
        column.Width = 120;
        Assert.Equal(56, label.Height);
        Assert.InRange(label.Width, 60, 120);
        label.Text = "Go";
        Assert.Equal(28, label.Height);
    }

    /// <summary>
    /// Known marks vanish even if they are unclosed or crossed. Lone angle brackets, unknown marks
    /// and marks with useless values stay in the text.
    /// </summary>
    [Theory]
    [InlineData("a <b>bold</b> word", "a bold word")]
    [InlineData("<color=#0A0>+2</color> <color=red>↓</color>", "+2 ↓")]
    [InlineData("never <i>closed", "never closed")]
    [InlineData("1 < 2 <b>yes</b> 3 > 2", "1 < 2 yes 3 > 2")]
    [InlineData("</b><x><color=nope><color=#12><link><sprite=><", "</b><x><color=nope><color=#12><link><sprite=><")]
    [InlineData("<b><i>crossed</b> over</i>", "crossed over")]
    public void MarksVanishAndNonsenseStays(string text, string shown)
    {
        using var driver = new StageDriver();
        Assert.Equal(shown, Shown(driver, text, markup: true).ShownText);
        // The same text without markup must come out unchanged.
        Assert.Equal(text, Shown(driver, text).ShownText);
    }

    [Fact]
    public void LinesOfOneLengthCostNoFurtherLine()
    {
        using var driver = new StageDriver();
        const string text = "The winner takes it all but one";
        var plain = driver.Add(new Label(text) { MaxWidth = 290 });
        var even = driver.Add(new Label(text) { MaxWidth = 290, Balances = true });
        Assert.Equal(plain.Height, even.Height);
        // The balanced lines are at least 60 narrower than the plain ones, at the same height.
        // With room for a single line there is nothing to balance, and the sizes agree.
        Assert.InRange(even.Width, 100, plain.Width - 60);
        even.MaxWidth = 1000;
        plain.MaxWidth = 1000;
        Assert.Equal(plain.Size, even.Size);
    }

    /// <summary>So long a text covers the upper half of its circle, and nothing else.</summary>
    [Theory]
    [InlineData("Round and round it goes")]
    [InlineData("סביב סביב בלי סוף וקץ")]
    public void ATextRunsRoundItsMiddle(string text)
    {
        using var driver = new StageDriver();
        var straight = Shown(driver, text);
        // Half a circle is π times its radius long, so this radius makes the text exactly as long
        // as the upper half.
        var radius = straight.Width / MathF.PI;
        // Hidden, as the straight text would otherwise leave pixels that the search below takes
        // for the round one.
        straight.Active = false;
        var round = driver.Add(new CircularText { Text = text, Style = Body, Radius = radius, Left = 100, Top = 100 });
        var middle = 100 + round.Width / 2;
        using var picture = driver.Picture();
        using var pixels = picture.PeekPixels();
        var empty = pixels.GetPixelColor(0, 0);
        // Collects each pixel that differs from the empty corner, measured from the middle of the
        // circle.
        var painted = (from x in Enumerable.Range(0, 400) from y in Enumerable.Range(0, 400) where pixels.GetPixelColor(x, y) != empty select (X: x - middle, Y: y - middle)).ToArray();
        var letter = Body.Size;
        Assert.All(painted, place => Assert.InRange(new Vector2(place.X, place.Y).Length(), radius - letter, radius + letter));
        // The text reaches the left, right and upper ends of the circle and stops at the height of
        // its middle. One letter's size is allowed as error, since letters stand on both sides of
        // the line.
        Assert.Equal((-radius, radius, -radius, 0f), (painted.Min(static place => place.X), painted.Max(static place => place.X), painted.Min(static place => place.Y), painted.Max(static place => place.Y)),
            (a, b) => Math.Abs(a.Item1 - b.Item1) < letter && Math.Abs(a.Item2 - b.Item2) < letter && Math.Abs(a.Item3 - b.Item3) < letter && Math.Abs(a.Item4 - b.Item4) < letter);
    }

    [Theory]
    [InlineData("Collector’s piece")]
    [InlineData("সৌভাগ্যের পাশা")]
    public void NoWordIsTornForLinesOfOneLength(string text)
    {
        using var driver = new StageDriver();
        // A tenth less than the text needs forces a second line. The first word must still lie on
        // a single line, so all its boxes share one top.
        var label = driver.Add(new Label(text) { Style = Body, MaxWidth = Shown(driver, text).Width * .9f, Balances = true });
        Assert.Single(label.BoxesOf(0, text.IndexOf(' ')).Select(static box => box.Top).Distinct());
    }

    [Fact]
    public void LinksReportTheirIdAndTheRestOfTheTextLetsTapsThrough()
    {
        using var driver = new StageDriver();
        var label = Shown(driver, "By playing you accept <link=terms>the <b>terms</b></link> of use", width: 200, markup: true);
        var clicked = new List<string>();
        label.LinkClicked += clicked.Add;
        // Taps the middle of a word before, in and after the link. Only the one inside may report,
        // although a bold mark lies within the link.
        foreach (var word in new[] { "playing", "terms", "use" })
        {
            var box = label.BoxesOf(label.ShownText.IndexOf(word, StringComparison.Ordinal), word.Length)[0];
            driver.Click(new Vector2(box.MidX, box.MidY));
        }
        Assert.Equal(["terms"], clicked);
    }

    [Fact]
    public void APictureStandsWhereItsMarkWas()
    {
        var catalog = new Catalog();
        catalog.Picture("coin", 40, 20, canvas => canvas.Clear(SKColors.Gold));
        using var driver = new StageDriver(catalog);
        var label = Shown(driver, "50<sprite=coin><sprite=nobody> won", markup: true);
        var picture = label.Find<Sprite>()!;
        // The picture takes the place of one character, between the carets 2 and 3 behind the 50.
        // It keeps its proportions of 40 to 20, and the unknown name only adds a problem.
        Assert.Equal(label.CaretAt(2).Left, picture.ToStage(Vector2.Zero).X, .1f);
        Assert.Equal(label.CaretAt(3).Left, picture.ToStage(picture.Size).X, .1f);
        Assert.Equal(2, picture.Width / picture.Height, .1f);
        Assert.Single(driver.Problems);
    }

    /// <summary>Each case lists words in the order in which they must stand from left to right.</summary>
    [Theory]
    [InlineData("سعر +5 نقطة", "نقطة", "+", "5", "سعر")]
    [InlineData("سعر Gold Cup نقطة", "نقطة", "Gold", "Cup", "سعر")]
    [InlineData("Chat: سعر 100 نقطة then", "Chat", "نقطة", "100", "سعر", "then")]
    [InlineData("סכום 5/10 מטבעות", "מטבעות", "5", "10", "סכום")]
    [InlineData("רק ב-5 שניות", "שניות", "5", "-", "ב")]
    [InlineData("المستوى 5 / 10", "5", "10", "المستوى")]
    [InlineData("مضاعفة حتى ×8", "×", "8", "حتى", "مضاعفة")]
    [InlineData("نقاط 900 / 1.5K ذهب", "ذهب", "900", "1.5K", "نقاط")]
    public void DirectionsMix(string text, params string[] fromTheLeft)
    {
        using var driver = new StageDriver();
        var label = Shown(driver, text);
        // Takes the middle of each word's first box. If sorting changes nothing, the words stand
        // in the listed order.
        var places = fromTheLeft.Select(word => label.BoxesOf(text.IndexOf(word, StringComparison.Ordinal), word.Length)[0].MidX).ToArray();
        Assert.Equal(places.Order(), places);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ASentenceThatBeginsWithAForeignNameRunsAsItsReaderReads(bool fromTheRight)
    {
        using var driver = new StageDriver();
        driver.Stage.IsRightToLeft = fromTheRight;
        // Characters 0 to 4 are the name and 6 to 9 the Hebrew word. The name stands on the right
        // only if the stage reads from the right, whatever the first letter's script.
        var label = Shown(driver, "Marco ניצח");
        Assert.Equal(fromTheRight, label.BoxesOf(0, 5)[0].MidX > label.BoxesOf(6, 4)[0].MidX);
    }

    /// <summary>
    /// The width is the same in all cases. The first two stay on one line of 28, the second by
    /// narrower letters, and the third changes to the smaller style with two lines, 2 × 22 = 44.
    /// </summary>
    [Theory]
    [InlineData("Play", 1, 22f)]
    [InlineData("Spielen Sie jetzt", 1, 22f)]
    [InlineData("Jetzt einen Gegner suchen", 2, 19f)]
    public void LongerLanguagesGetNarrowerLettersThenASecondLine(string text, int lines, float size)
    {
        using var driver = new StageDriver();
        var button = new TextStyle { Size = 22, LineHeight = 28, Weight = 800 };
        var label = driver.Add(new Label(text) { Shrinks = true, Style = button, TwoLineStyle = button with { Size = 19, LineHeight = 22 }, Width = 186 });
        Assert.Equal(lines * (size == 22 ? 28 : 22), label.Height);
        // No box may be wider than the label, with one unit allowed for rounding.
        Assert.All(label.BoxesOf(0, text.Length), box => Assert.InRange(box.Width, 1, 187));
    }

    /// <summary>
    /// The width grows with the size, so both cases are equally tight. Letters of size 60 can
    /// shrink until the line fits, but those of 16 would become too small, and the line stays wider
    /// than its label.
    /// </summary>
    [Theory]
    [InlineData(60, true)]
    [InlineData(16, false)]
    public void OneLineFitsAsLongAsItsLettersCanBeRead(float size, bool fits)
    {
        using var driver = new StageDriver();
        const string text = "Ein Geschenk fürs Wiederkommen";
        var label = driver.Add(new Label(text) { Shrinks = true, MaxLines = 1, Style = new() { Size = size, Weight = 800 }, Width = size * 9 });
        Assert.Equal(fits, label.BoxesOf(0, text.Length).Single().Width <= label.Width);
    }

    [Fact]
    public void ALongWordGetsSmallerLettersBeforeItIsTorn()
    {
        using var driver = new StageDriver();
        var label = driver.Add(new Label("Hypergammon ticket for 100") { Shrinks = true, Style = new() { Size = 20, LineHeight = 26, Weight = 700 }, Width = 92 });
        // One box means that the word was not torn. The lower limit of 80 shows that it shrank no
        // further than it had to.
        Assert.InRange(label.BoxesOf(0, "Hypergammon".Length).Single().Width, 80, 92.1f);
    }

    /// <summary>
    /// Four letters have three gaps, so a spacing of 10 adds 30. Joined Arabic letters get none.
    /// </summary>
    [Theory]
    [InlineData("WORD", 30)]
    [InlineData("سعر", 0)]
    public void SpaceStandsBetweenLettersOnlyAndNeverTearsJoinedOnes(string text, float added)
    {
        using var driver = new StageDriver();
        var plain = Shown(driver, text);
        var spaced = driver.Add(new Label(text) { Style = Body with { Spacing = 10 } });
        Assert.Equal(plain.Width + added, spaced.Width, .01f);
    }

    /// <summary>
    /// No character is assigned to the second code, so no font can be expected to draw it.
    /// </summary>
    [Theory]
    [InlineData("Ελληνικά", true)]
    [InlineData("\u0378", false)]
    public void ScriptsWithoutLettersAreKnown(string text, bool known) => Assert.Equal(known, Fonts.CanWrite(text));

    [Fact]
    public void AnEllipsisEndsWhatFindsNoRoom()
    {
        using var driver = new StageDriver();
        var label = driver.Add(new Label("A very long name indeed") { Style = Body, MaxLines = 1, Ellipsis = true, Left = 0, Top = 0, MaxWidth = 100 });
        // The text is cut to fit 100, but not far below it, and it stays on one line.
        Assert.InRange(label.Width, 60, 100);
        Assert.Equal(28, label.Height);
    }

    [Fact]
    public void WhateverOthersTypeCanBeShown()
    {
        using var driver = new StageDriver();
        // Among these are halves of surrogate pairs, piled-up accents, bare line breaks, direction
        // marks, control characters and a very long row of one wide ligature.
        foreach (var text in new[] { "half \uD83D", "\uDE00\uD83D", "👍🏽 é\u0301\u0301", "\r\n\r\n", "\u202Eabc\u2066", "\0\a\t", "\uFFFF", new string('ﷺ', 300) })
        {
            var label = Shown(driver, text, width: 200);
            driver.Picture().Dispose();
            // The end of the text is a valid caret place too, hence the <=.
            for (var i = 0; i <= label.ShownText.Length; i++)
                label.CaretAt(i);
            label.Destroy();
        }
        Assert.Empty(driver.Problems);
    }

    [Fact]
    public void StagesOnSeveralThreadsShapeTextsAtOnce()
    {
        var widths = new float[8];
        // Each thread has its own stage and writes only to its own slot, so only what the engine
        // shares between stages can clash.
        Parallel.For(0, widths.Length, new ParallelOptions { MaxDegreeOfParallelism = 8 }, thread =>
        {
            using var driver = new StageDriver();
            // Each round overwrites the last, so the slot ends with the width for i = 199, which
            // must be the same on all threads. The number makes each round's text a new one.
            for (var i = 0; i < 200; i++)
                widths[thread] = Shown(driver, $"Find سعر হ {i} opponents").Width;
        });
        Assert.Single(widths.Distinct());
    }
}
