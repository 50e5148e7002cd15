/*
 * Checks the client's helpers for times, amounts, texts, mail links, logging and usage events by
 * comparing what they return or send with literal expected values. Tests that reach a manager
 * through `I` first build a StageDriver, because managers belong to the current stage, and dispose
 * it at the end. Culture and Launch.Current are shared state: the constructor resets the culture,
 * and a test that needs another clock or build kind replaces Launch.Current after its driver
 * exists.
 */
using System.Globalization;
using System.Text;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Tests.Core;

public class HelperTests
{
    /// <summary>
    /// xUnit builds a new instance for each case, so this runs before every one and undoes a
    /// culture that an earlier case left on the thread.
    /// </summary>
    public HelperTests() => CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;

    /// <summary>
    /// The second value is how many parts may be written, from the largest down. Parts that are
    /// zero are passed over, except seconds: 3600 with two parts skips the minutes and gives "1h
    /// 00s", while 90061 (1d 1h 1m 1s) stops after the hours. Each part but the seconds leaves a
    /// space behind it. No parts or a negative time give an empty text.
    /// </summary>
    [Theory]
    [InlineData(90061, 2, true, "1d 1h ")]
    [InlineData(3600, 2, true, "1h 00s")]
    [InlineData(3600, 1, true, "1h ")]
    [InlineData(5, 1, true, "05s")]
    [InlineData(125, 2, false, "2 minutes 05 seconds")]
    [InlineData(0, 2, true, "00s")]
    [InlineData(86400, 2, true, "1d 00s")]
    [InlineData(86400, 0, true, "")]
    [InlineData(-30, 2, true, "")]
    public void DurationsShowTheirLargestParts(int seconds, int unit, bool shortForm, string expected)
    {
        using var driver = new StageDriver();
        Assert.Equal(expected, ClockTime.FormatTime(seconds, unit, shortForm));
    }

    [Fact]
    public void OfTwoPairsWithOneKeyTheFirstAnswersAndBothStay()
    {
        // The list keeps insertion order and allows a key twice. Get stops at the first match, so
        // "second" can be reached only by enumerating, and a missing key throws instead of giving
        // a default.
        var pairs = new PairList<int, string> { { 7, "first" }, { 3, "other" }, { 7, "second" } };
        Assert.Equal(("first", "other", true, false), (pairs.Get(7), pairs.Get(3), pairs.ContainsKey(3), pairs.ContainsKey(5)));
        Assert.Equal([(7, "first"), (3, "other"), (7, "second")], pairs.Select(static pair => (pair.Key, pair.Value)));
        Assert.Equal([7, 3, 7], pairs.GetKeys());
        Assert.Equal("Key 5 not found.", Assert.Throws<KeyNotFoundException>(() => pairs.Get(5)).Message);
    }

    [Theory]
    [InlineData("en", "12%", "$2.99", "2d 3h")]
    [InlineData("de", "12 %", "2,99 $", "2T 3h")]
    [InlineData("tr", "%12", "$2,99", "2g 3sa")]
    public void FiguresAreWrittenAsTheLanguageWritesThem(string language, string percent, string price, string time)
    {
        using var driver = new StageDriver();
        LocaleManager.I.UpdateCurrLang(language);
        // Some languages put a no-break space between figure and sign, which is turned into a
        // plain one so that the expected texts stay readable. The time is two days and three
        // hours, and Trim takes off the space that follows the last part.
        Assert.Equal(
            (percent, price, time),
            (LocalFigures.Percent("12%").Replace('\u00a0', ' '), LocalFigures.Price(2.99m, "$").Replace('\u00a0', ' '), ClockTime.FormatTime(2 * 86400 + 3 * 3600, 2, shortForm: true).Trim()));
    }

    [Theory]
    [InlineData("ar", "1 يوم", "5 أيام", "12 يوم")]
    [InlineData("ro", "1 zi", "5 zile", "20 de zile")]
    [InlineData("de", "1 Tag", "5 Tage", "20 Tage")]
    public void DaysAreCountedAsTheLanguageCountsThem(string language, params string[] expected)
    {
        using var driver = new StageDriver();
        LocaleManager.I.UpdateCurrLang(language);
        // Each expected text is also the input: the number before its first space is multiplied by
        // 86400, so "5 zile" asks for 432000 seconds. A new case therefore needs only its text,
        // with the number in front.
        Assert.Equal(expected, expected.Select(static text => ClockTime.FormatTime(int.Parse(text.Split(' ')[0], CultureInfo.InvariantCulture) * 86400, 1, shortForm: false).Trim()));
    }

    [Fact]
    public void CountdownsReadLikeAClock()
    {
        using var driver = new StageDriver();
        // The second number is how many fields are shown, counted from the seconds up. Hours do
        // not roll over into days: 100000 seconds are 27:46:40.
        Assert.Equal(
            ["01:02:05", "27:46:40", "10:00:00", "01:05", "07", ""],
            new[] { (3725, 3), (100000, 3), (36000, 3), (65, 2), (7, 1), (7, 0) }.Select(time => ClockTime.FormatCountDownTime(time.Item1, time.Item2)));
        // Minutes are the largest field here, so 6000 seconds read 100:00.
        Assert.Equal(["00:07", "04:05", "12:00", "100:00"], new[] { 7, 245, 720, 6000 }.Select(ClockTime.FormatSmallTime));
        // The fraction is dropped, not rounded, so 86399.9 is still 23:59:59. From a full day on,
        // the form with lettered parts takes over.
        Assert.Equal(["23:59:59", "1d 00s"], new[] { 86399.9f, 86400 }.Select(ClockTime.GetAutoFormattedTime));
    }

    [Fact]
    public void DurationsAreReadAndDatesFallIntoWeeksFromSunday()
    {
        // Parts may be left out, and a space may stand between number and letter. Hours are not
        // limited to a day, as "1d 2h" equals 26 hours. Empty and null both give a zero duration.
        Assert.Equal(
            [new TimeSpan(2, 5, 30, 10), TimeSpan.FromHours(26), TimeSpan.FromMinutes(90), TimeSpan.FromSeconds(10), default, default],
            new[] { "2d 5h 30m 10s", "1d 2h", "90m", "10 s", "", null }.Select(ClockTime.ParseDuration));
        // This day is a Sunday. The week holds its first moment and runs to the last second of
        // Saturday; one second before Sunday belongs to the week before.
        var sunday = new DateTime(2025, 3, 2);
        Assert.True(ClockTime.IsDateInWeek(sunday, sunday.AddDays(7).AddSeconds(-1)));
        Assert.False(ClockTime.IsDateInWeek(sunday, sunday.AddSeconds(-1)));
    }

    /// <summary>
    /// Without the flag a small number of thousands is written out, so 1500 stays while 12000
    /// becomes 12K. The unit is picked before rounding: 999.999 is below a thousand, gets no
    /// letter, and only then rounds to "1000" rather than "1K".
    /// </summary>
    [Theory]
    [InlineData(950, false, "950")]
    [InlineData(1500, true, "1.5K")]
    [InlineData(1500, false, "1500")]
    [InlineData(12000, false, "12K")]
    [InlineData(2_500_000, false, "2.5M")]
    [InlineData(3e9, false, "3B")]
    [InlineData(-1500, true, "-1.5K")]
    [InlineData(999.999, true, "1000")]
    [InlineData(0, true, "0")]
    public void AmountsAreShortened(double amount, bool fromThousand, string expected) =>
        Assert.Equal(expected, NumberFormatter.ToSimpleK(amount, fromThousand));

    [Fact]
    public void AmountsAreCutToALength()
    {
        // The length counts digits and the point but not the letter, and digits are cut off, not
        // rounded: 999999 is 999.999 thousand and becomes 999K, not 1000K. A number that already
        // fits is left alone, as 12345 is at length 5. So are 9999, though longer than the 2 asked
        // for, and the negative amount.
        Assert.Equal(
            ["1.23M", "12.3K", "999K", "1.15M", "9999", "12345", "-123456"],
            new[] { (1234567, 4), (12345, 4), (999999, 4), (1150000, 4), (9999, 2), (12345, 5), (-123456, 4) }.Select(item => NumberFormatter.ToSimpleOfLength(item.Item1, item.Item2)));
        // Only the leading digit is kept and the rest become zeros, so 123456 gives 100K. Negative
        // amounts go towards zero: -4567 gives -4K, not -5K.
        Assert.Equal(["4K", "100K", "80", "0", "-4K"], new long[] { 4567, 123456, 87, 0, -4567 }.Select(NumberFormatter.GetFloorApproximation));
    }

    [Fact]
    public void TextsAreComparedForSearches()
    {
        Assert.Equal(3, StringHelper.LevenshteinDistance("kitten", "sitting"));
        // Similarity is one minus the edits divided by the length: "abd" is one edit in three
        // letters away from "abc", which gives two thirds. The expected value is worked out in
        // single precision too, so it can be compared without a tolerance.
        Assert.Equal([1, 1 - 1 / 3f, 0], new[] { "abc", "abd", "xyz" }.Select(text => StringHelper.GetSimilarityInSearch("abc", text)));
        // A text without the separator gives an empty result, not the whole text.
        Assert.Equal(["abc", "", ""], new[] { "abc_def", "_def", "abc" }.Select(text => StringHelper.GetUntilOrEmpty(text, "_")));
    }

    /// <summary>The address may come from a stranger's server.</summary>
    [Theory]
    [InlineData("help@example.org", "help@example.org")]
    [InlineData("help@example.org?attach=/home/me/letters.txt", "")]
    [InlineData("help@example.org&attach=/home/me/letters.txt", "")]
    [InlineData("help@example.org%27,attachment=%27/home/me/letters.txt", "")]
    public void ALetterHasAPlainAddressItsSubjectAndNothingElseInTheLink(string recipient, string address)
    {
        using var driver = new StageDriver();
        DeviceManager.CallEmail("Ruzizezare | 1234567 | Help & more", recipient);
        // An address that is refused is left empty, but the letter still opens with its subject.
        // The subject's own "&" is escaped to %26; left as it is, it would end the subject and
        // begin another field.
        Assert.Equal($"mailto:{address}?subject=Ruzizezare%20%7C%201234567%20%7C%20Help%20%26%20more", driver.Stage.Machine.LastPage?.AbsoluteUri);
    }

    private sealed class PlainModal : BaseModal;

    [Fact]
    public void TheBalancesShowOnTheHomePageUnderOneModalAtMost()
    {
        using var driver = new StageDriver();
        Assert.False(GameHelper.IsHudVisible());
        ScreenState.I.OnHomePage = true;
        var seen = new List<bool>();
        // No modal is closed in between, so they pile up. The balances stay while the float
        // message joins the first modal, and go when "Second" does.
        foreach (var name in new[] { "First", ModalNames.FloatMessage, "Second" })
        {
            ModalManager.I.OpenModalByTemplate(name, () => new PlainModal());
            seen.Add(GameHelper.IsHudVisible());
        }
        Assert.Equal([true, true, false], seen);
    }

    [Fact]
    public void TheLogSpeaksInDevelopmentBuildsOnly()
    {
        using var driver = new StageDriver();
        // A list that contains itself cannot be written as JSON, so the log has to fall back on
        // its ToString, which the last but one expected entry shows.
        var loop = new List<object>();
        loop.Add(loop);
        Write();
        Assert.Equal(["[Ads]: campaign"], driver.Stage.Log.Entries.Select(entry => entry.Text));
        // The first Write ran under the driver's own Launch, where only the LogProdInfo line came
        // through. From here on the other calls are logged as well, stamped with the time of the
        // clock given here; the production line stays without a stamp in both.
        Launch.Current = new Launch { IsDevelopment = true, Clock = new Noon() };
        Write();
        Assert.Equal(
            ["[12:00:00.007] abc", "[12:00:00.007] [FeatureManager]: x", "[12:00:00.007] {\n  \"a\": 1\n}", $"[12:00:00.007] {loop}", "[Ads]: campaign"],
            driver.Stage.Log.Entries.Skip(1).Select(entry => entry.Text.ReplaceLineEndings("\n")));

        void Write()
        {
            Debug.Log("abc");
            FeatureLogger.LogError(FeatureLogger.Feature.FeatureManager, "x");
            Debug.LogWarning(new { a = 1 });
            Debug.Log(loop);
            FeatureLogger.LogProdInfo(FeatureLogger.Feature.Ads, "campaign");
        }
    }

    [Theory]
    [InlineData("")]
    [InlineData("ar-SA")]
    [InlineData("th-TH")]
    public void UsageEventsSayWhoAndWhenInOneFormat(string culture)
    {
        // This comes after the constructor has set the invariant culture. The Thai and Saudi
        // cultures use calendars of their own, in which 2025 would be written as 2568 in Thailand,
        // yet the event must carry the same date under all of them.
        CultureInfo.CurrentCulture = new CultureInfo(culture);
        using var driver = new StageDriver();
        Launch.Current = new Launch { Clock = new Noon() };
        ServerEventMessage? sent = null;
        // Sending hands over the message itself, so the test can encode it with the wire codec and
        // compare the exact JSON, including the order of fields and the nulls that are written
        // out.
        ServerEventsHelper.I.Sending += message => sent = message;
        ServerEventsHelper.I.SendServerEvent(new() { Kingdom = ModalStatEvents.PopUpLaunch, Class = "StoreModal" });
        Assert.Equal(
            $$"""{"PY":{"k":"pop_up_launch","p":0,"c":"StoreModal","o":null,"f":null,"g":null,"s":null,"did":"{{DeviceManager.GetDeviceId()}}","os":1,"cv":154,"cts":"2025-03-02 12:00:00","env":0},"RH":"us","PU":"LSE","SQ":0}""",
            Encoding.UTF8.GetString(WireCodec.Write(sent!)));
    }

    /// <summary>Names of friends and countries. Turkish has two letters i, and not every keyboard has both.</summary>
    [Theory]
    [InlineData("Irmak", "ırmak")]
    [InlineData("Irmak", "irm")]
    [InlineData("Barış", "baris")]
    [InlineData("Barış", "BARIŞ")]
    [InlineData("İzlanda", "izlanda")]
    public void ANameIsFoundHoweverItsLettersAreWritten(string name, string written) =>
        Assert.Equal((true, true), (StringHelper.IsFoundBy(name, written), StringHelper.IsBegunBy(name, written)));

    /// <summary>
    /// A clock that stands still. Its 7 milliseconds show up in the log's stamps but not in a usage
    /// event's time, and the UTC zone keeps the expected texts independent of the machine's own
    /// zone.
    /// </summary>
    private sealed class Noon : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => new(2025, 3, 2, 12, 0, 0, 7, TimeSpan.Zero);
        public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;
    }
}
