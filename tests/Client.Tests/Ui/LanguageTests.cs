using System.Text;
using Ruzizezare.Client.Core;
using Ruzizezare.Client.Ui;
using Ruzizezare.Engine;

namespace Ruzizezare.Client.Tests.Ui;

public class LanguageTests
{
    [Fact]
    public void TextsFollowTheLanguageWhetherTheyShowOrNot()
    {
        using var driver = new StageDriver();
        var shown = driver.Add(new Locale("YES"));
        var hidden = driver.Add(new Locale("NO") { Active = false });
        var name = driver.Add(new Locale("Leyla"));
        var changes = 0;
        EventManager.I.StartListening(EventType.LocaleChange, _ => changes++);

        LocaleManager.I.UpdateCurrLang("AR");
        hidden.Active = true;
        Assert.Equal(("نعم", "لا", "Leyla"), (shown.Text, hidden.Text, name.Text));
        Assert.Equal((true, true, null), (shown.RightToLeft, hidden.RightToLeft, name.RightToLeft));
        Assert.True(driver.Stage.IsRightToLeft);

        hidden.Parent!.Children.Remove(hidden);
        LocaleManager.I.UpdateCurrLang("ar");
        LocaleManager.I.UpdateCurrLang("xx");
        driver.Add(hidden);
        Assert.Equal(("Yes", "No"), (shown.Text, hidden.Text));
        Assert.False(driver.Stage.IsRightToLeft);
        Assert.Equal(2, changes);
    }

    [Fact]
    public void AMissingTranslationFallsBackToEnglishAndAMissingTextToItsKey()
    {
        var table = new StringTable();
        table.Add(new MemoryStream(Encoding.UTF8.GetBytes("""{"version":1,"tags":[{"k":"A","en":"a","de":"ä"},{"k":"B","en":"b","de":""}]}""")));
        Assert.Equal(("ä", "a", "b", null), (table.Find("A", "de"), table.Find("A", "el"), table.Find("B", "de"), table.Find("C", "de")));
    }

    [Fact]
    public void ValuesTakeTheirPlacesInEveryLanguage()
    {
        using var driver = new StageDriver();
        var text = driver.Add(new Locale("REACH_TO_UNLOCK", ("LVL", "12"), ("XYZ", "Puzzles")));
        Assert.Equal("Reach level 12 to unlock Puzzles", text.Text);
        LocaleManager.I.UpdateCurrLang("DE");
        Assert.Contains("12", text.Text);
        Assert.Contains("Puzzles", text.Text);
    }
}
