/*
 * Texts, names and amounts are checked against the language in use, and the string tables against
 * the client's code. The first group runs on a StageDriver, switches through LocaleManager and
 * reads the labels afterwards. The second needs no stage: Rows gathers the entries of the
 * Strings.json files below the client's folder, and two regular expressions find keys in C# code
 * and placeholders in texts. Their results are lists of offenders which must be empty, so a
 * failure names the key and the language or file.
 */
using System.Globalization;
using System.Text;
using System.Text.Json;
using System.Text.RegularExpressions;
using Ruzizezare.Client.Cards;
using Ruzizezare.Client.Modes.Tournaments;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Tests.Ui;

public partial class LanguageTests
{
    /// <summary>
    /// A Locale must show the present language whether it was active, inactive or out of the tree
    /// when the language changed.
    /// </summary>
    [Fact]
    public void TextsFollowTheLanguageWhetherTheyShowOrNot()
    {
        using var driver = new StageDriver();
        var shown = driver.Add(new Locale("YES"));
        var hidden = driver.Add(new Locale("NO") { Active = false });
        // No key of the table, so the text stays as it is and its direction stays undecided, which
        // the null below shows.
        var name = driver.Add(new Locale("Leyla"));
        var changes = 0;
        EventManager.I.StartListening(EventType.LocaleChange, _ => changes++);
        var sent = new List<string?>();
        LocaleManager.I.Sending += message => sent.Add(message.Payload?.language);

        LocaleManager.I.UpdateCurrLang("AR");
        // It was inactive during the change and must have caught up once it is shown.
        hidden.Active = true;
        Assert.Equal(("نعم", "لا", "Leyla"), (shown.Text, hidden.Text, name.Text));
        Assert.Equal((true, true, null), (shown.RightToLeft, hidden.RightToLeft, name.RightToLeft));
        Assert.True(driver.Stage.IsRightToLeft);

        hidden.Parent!.Children.Remove(hidden);
        // Asking for the present language again changes nothing, and an unknown one leads to
        // English. So the three calls make two changes and two messages, "ar" and "en", in small
        // letters although "AR" was asked for.
        LocaleManager.I.UpdateCurrLang("ar");
        LocaleManager.I.UpdateCurrLang("xx");
        driver.Add(hidden);
        Assert.Equal(("Yes", "No"), (shown.Text, hidden.Text));
        Assert.False(driver.Stage.IsRightToLeft);
        Assert.Equal(2, changes);
        Assert.Equal(["ar", "en"], sent);
    }

    /// <summary>Dice, places and bots are called by plain words, and some of these are names of people, too.</summary>
    [Fact]
    public void NobodysNameIsTranslated()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        LocaleManager.I.UpdateCurrLang("TR");
        var bracket = driver.Add(new TournamentMatchingScreen());
        bracket.AddPlayer(new PlayerInfo { id = "1", name = "Ruby", tournamentStatus = TournamentStatus.Qualifier }, animate: false, getOldIndex: false, timeLeft: 30);
        driver.Add(new SendDiceScrollItem()).SetInfo(new() { name = "Ruby", level = 3 });
        driver.Run(1);
        // Both names were set under one language and must outlive the change to another. One label
        // is expected from the bracket and one from the row of the list; a translated name would
        // lower the count.
        LocaleManager.I.UpdateCurrLang("DE");
        Assert.Equal(2, driver.Stage.Root.FindAll<Label>().Count(static label => label.Text == "Ruby"));
    }

    /// <summary>
    /// An empty translation counts as a missing one: B has "" for de, so Find gives the English "b"
    /// and IsTranslated says false. C has no row, and Find gives null; putting the key in its place
    /// isn't the table's work.
    /// </summary>
    [Fact]
    public void AMissingTranslationFallsBackToEnglishAndAMissingTextToItsKey()
    {
        var table = new StringTable();
        table.Add(new MemoryStream(Encoding.UTF8.GetBytes("""{"version":1,"tags":[{"k":"A","en":"a","de":"ä"},{"k":"B","en":"b","de":""}]}""")));
        Assert.Equal(("ä", "a", "b", null), (table.Find("A", "de"), table.Find("A", "el"), table.Find("B", "de"), table.Find("C", "de")));
        Assert.Equal((true, false), (table.IsTranslated("A", "de"), table.IsTranslated("B", "de")));
    }

    [Fact]
    public void ValuesTakeTheirPlacesInEveryLanguage()
    {
        using var driver = new StageDriver();
        var text = driver.Add(new Locale("REACH_TO_UNLOCK", ("LVL", "12"), ("XYZ", "Puzzles")));
        Assert.Equal("Reach level 12 to unlock Puzzles", text.Text);
        LocaleManager.I.UpdateCurrLang("DE");
        // Only the values are looked for, so that the German wording may change without breaking
        // the test.
        Assert.Contains("12", text.Text);
        Assert.Contains("Puzzles", text.Text);
    }

    /// <summary>Whatever language the machine speaks.</summary>
    [Theory]
    [InlineData("EN", "12.5K", "1,234")]
    [InlineData("DE", "12,5K", "1.234")]
    [InlineData("AR", "12.5K", "1,234")]
    public void AmountsAreWrittenAsTheLanguageDoes(string language, string thousands, string full)
    {
        using var driver = new StageDriver();
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("fr-FR");
        LocaleManager.I.UpdateCurrLang(language);
        var texts = new List<string>();
        // The posted action runs within Frame, and there the culture must be that of the game's
        // language. The list is still empty until then.
        driver.Stage.Post(() => texts.AddRange([NumberFormatter.ToSimpleK(12_500), 1234.ToString("N0", CultureInfo.CurrentCulture)]));
        // Set once more because UpdateCurrLang may have changed it. Otherwise the right culture
        // could be a leftover of that call and not the work of the frame.
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("fr-FR");
        driver.Frame();
        Assert.Equal([thousands, full], texts);
    }

    /// <summary>
    /// The button works only while the chosen language differs from the present one, so going back
    /// to ENGLISH disables it again. When the list is opened anew, the language now in use must
    /// lead it.
    /// </summary>
    [Fact]
    public void ALanguageIsChosenFromTheListAndConfirmed()
    {
        using var driver = new StageDriver(Catalog.From(typeof(ModalManager).Assembly));
        ModalManager.I.OpenChooseLangModal();
        driver.Run(1);
        var confirm = driver.Stage.Root.FindAll<Button>().Single();
        Assert.False(confirm.Interactable);
        Tap("DEUTSCH");
        Assert.True(confirm.Interactable);
        Tap("ENGLISH");
        Assert.False(confirm.Interactable);
        Tap("DEUTSCH");
        driver.Click(confirm);
        driver.Run(1);
        Assert.Equal(Lang.German, LocaleManager.I.GetCurrLang());
        Assert.False(ModalManager.I.IsModalOpen());
        ModalManager.I.OpenChooseLangModal();
        driver.Run(1);
        // Names of languages are plain labels and not Locales. They are sorted by rising Y and
        // then reversed, so names[0] is the one with the greatest Y.
        var names = driver.Stage.Root.FindAll<Label>().Where(label => label is not Locale && label.IsActive)
            .OrderBy(label => label.WorldPosition.Y).Select(label => label.Text).Reverse().ToArray();
        Assert.Equal("DEUTSCH", names[0]);
        Assert.Single(names, "DEUTSCH");

        void Tap(string name) => driver.Click(driver.Stage.Root.FindAll<Label>().First(label => label.Text == name));
    }

    /// <summary>One of two rows for the same key would hide the other with its translations.</summary>
    [Fact]
    public void EveryKeyStandsInOneTableOnly()
    {
        var keys = from row in Rows select row.GetProperty("k").GetString();
        Assert.Empty(keys.GroupBy(key => key).Where(rows => rows.Count() > 1).Select(rows => rows.Key));
    }

    /// <summary>Words in capitals, such as NMBR, stand for values; only VIP is a word. A translation without them would keep the value to itself.</summary>
    [Fact]
    public void EveryTranslationHasRoomForTheSameValues()
    {
        // Values are compared in sorted order, because another language may need them in another
        // order: LVL and XYZ may change places, but neither may be missing or stand twice. Each
        // property except "k" is taken for a language, so a new field of another kind in the rows
        // would be checked as a translation.
        var wrong =
            from row in Rows
            from text in row.EnumerateObject()
            where text.Name != "k" && !Values(row.GetProperty("en")).SequenceEqual(Values(text.Value))
            select $"{row.GetProperty("k")} in {text.Name}";
        Assert.Empty(wrong);

        static IEnumerable<string> Values(JsonElement text) => Value().Matches(text.GetString()!).Select(match => match.Value).Order();
    }

    /// <summary>
    /// The query is lazy and reads the files again at each enumeration. The elements draw on their
    /// JsonDocument, so it must not be disposed while rows are in use.
    /// </summary>
    private static IEnumerable<JsonElement> Rows =>
        from file in Directory.EnumerateFiles(FloorTests.ClientFolder, "Strings.json", SearchOption.AllDirectories)
        from row in JsonDocument.Parse(File.ReadAllText(file)).RootElement.GetProperty("tags").EnumerateArray()
        select row;

    /// <summary>Whatever looks like a key in the client's code must have an English text, or players would read the key.</summary>
    [Fact]
    public void EveryKeyInTheCodeHasAnEnglishText()
    {
        // One match may hold several keys, as in Button("YES", "NO"), which gives two captures.
        // The group's own value would be just the last of them, hence Captures.
        var missing =
            from file in Directory.EnumerateFiles(FloorTests.ClientFolder, "*.cs", SearchOption.AllDirectories)
            from Match match in Key().Matches(File.ReadAllText(file))
            from Capture key in match.Groups["key"].Captures
            where StringTable.BuiltIn.Find(key.Value, "en") == null
            select $"{key.Value} in {Path.GetFileName(file)}";
        Assert.Empty(missing);
    }

    /// <summary>Words in capitals joined by underscores, except what is filled in or counted, and single ones where a text is expected.</summary>
    [GeneratedRegex("""
        (?<!(Variable|TrackEvent)\()"(?<key>(?!XYZ_|X_NUM|ROOM_ID")[A-Z][A-Z0-9]*(_[A-Z0-9]+)+)"|(Locale|Kit\.\w+|Button|Get\w*Locale\w*|SetLocaleText|Open\w*(Message|LoaderModal))\(([^"(\n]*"(?<key>[A-Z]{2,})")+|(heading|message|\w*BtnName|\w*LocaleTag|Text|Title)\s=\s"(?<key>[A-Z]{2,})"
        """, RegexOptions.IgnorePatternWhitespace)]
    private static partial Regex Key();

    /// <summary>
    /// At least three capitals or underscores, beginning where such a run begins. "VIP" alone is
    /// passed over, but a longer run such as "VIPS" is taken whole.
    /// </summary>
    [GeneratedRegex("(?<![A-Z_])(?!VIP(?![A-Z_]))[A-Z][A-Z_]{2,}")]
    private static partial Regex Value();
}
