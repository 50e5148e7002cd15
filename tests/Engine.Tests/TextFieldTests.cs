/*
 * Drives a text field with keys, pointer moves and input-method text through a StageDriver, then
 * reads back its text, caret, selection and events. Most tests take their field from Focused,
 * which puts it on the stage and gives it the keys, and then hand Do a script of steps. Focus has
 * to come before the script, since keys go to whatever holds it. Each test makes a driver of its
 * own, so no stage is carried from one test to the next.
 */
using System.Numerics;

namespace Ruzizezare.Engine.Tests;

public class TextFieldTests
{
    private static readonly TextStyle Body = new() { Size = 20, LineHeight = 28 };

    /// <summary>
    /// A second call moves the focus to the new field, so later keys go there;
    /// OnlyWhatIsAllowedComesIn relies on it. The caret starts behind the given text.
    /// </summary>
    private static TextField Focused(StageDriver driver, string text = "", bool manyLines = false)
    {
        var field = driver.Add(new TextField { Left = 20, Top = 20, Width = 200, Style = Body, Text = text, HasManyLines = manyLines });
        field.Focus();
        return field;
    }

    /// <summary>Keys as words: letters in quotes are typed, "^" is Control, "+" is Shift.</summary>
    private static void Do(StageDriver driver, string steps)
    {
        // A space parts the steps, so a typed space is written as "_". A misspelt key makes
        // Enum.Parse throw, and the test fails instead of skipping the step.
        foreach (var step in steps.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            if (step[0] == '\'')
                driver.Type(step[1..].Replace('_', ' '));
            else
                driver.Press(Enum.Parse<Key>(step.TrimStart('^', '+')), (step.Contains('^') ? KeyModifiers.Control : 0) | (step.Contains('+') ? KeyModifiers.Shift : 0));
    }

    /// <summary>
    /// The bar in the expected text marks the caret. In "abc def", Home and ^Right bring it to 4,
    /// +End selects "def" and x replaces that: "abc x|". Arrows follow what the eye sees: in
    /// Arabic, Left after Home goes one letter forward in the text. An emoji with its skin tone is
    /// passed or erased as one letter.
    /// </summary>
    [Theory]
    [InlineData("", "'hello_world ^Backspace 'you", "hello you|")]
    [InlineData("abc", "Left Left 'x Delete", "ax|c")]
    [InlineData("abc def", "Home ^Right +End 'x", "abc x|")]
    [InlineData("abc def", "^A ^C End ^V", "abc defabc def|")]
    [InlineData("abc def", "+^Left ^X Home ^V", "def|abc ")]
    [InlineData("abc", "+Left +Left Left 'x", "ax|bc")]
    [InlineData("a👍🏽é", "Left Left 'x", "ax|👍🏽é")]
    [InlineData("a👍🏽", "Backspace", "a|")]
    [InlineData("سعر", "Left Right 'x", "سعxر")]
    [InlineData("سعر", "Home Left 'x", "سx|عر")]
    public void KeysEditTheText(string text, string steps, string expected)
    {
        using var driver = new StageDriver();
        var field = Focused(driver, text);
        Do(driver, steps);
        Assert.Equal(expected.Replace("|", ""), field.Text);
        // With the bar taken out again, its index is the number of UTF-16 units before the caret.
        // Rows without a bar check the text alone.
        if (expected.Contains('|'))
            Assert.Equal(expected.IndexOf('|'), field.CaretIndex);
    }

    [Fact]
    public void LinesAreWalkedUpAndDown()
    {
        using var driver = new StageDriver();
        var field = Focused(driver, "first\nsecond", manyLines: true);
        // Enter opens a third line, and each Up or Down goes one line on. The last of the three
        // Downs has no line below it and must leave the caret on the third.
        Do(driver, "Enter 'third Up Home 'A Up End 'B Down Down Down End 'C");
        Assert.Equal("firstB\nAsecond\nthirdC", field.Text);
        // The field was given no height, so it grows with its lines: 3 * 28 = 84.
        Assert.Equal(3 * 28, field.Height);
    }

    [Fact]
    public void OnlyWhatIsAllowedComesIn()
    {
        using var driver = new StageDriver();
        var code = Focused(driver);
        code.WholeNumbers = true;
        code.CharacterLimit = 7;
        // The letter a is refused, the Arabic three becomes 3, and a minus is refused past the
        // start. That makes "-12345", so of 6789 just the 6 fits within the limit of 7, which
        // counts the minus too.
        Do(driver, "'-12a ^V '٣4-5 '6789");
        Assert.Equal("-123456", code.Text);

        var name = Focused(driver);
        name.CharacterLimit = 6;
        // The line break becomes one space and the zero character goes. "a bc" takes 4 of the 6
        // units and the first thumb 2, so the second is left out whole rather than cut in half.
        driver.Stage.Input.Clipboard.Text = "a\r\nb\0c👍👍";
        Do(driver, "^V");
        Assert.Equal("a bc👍", name.Text);
        name.IsReadOnly = true;
        // In a read-only field, cutting copies the selection to the clipboard but leaves the text
        // alone.
        Do(driver, "'x Backspace ^A ^X");
        Assert.Equal(("a bc👍", "a bc👍"), (name.Text, driver.Stage.Input.Clipboard.Text));
    }

    [Fact]
    public void ThePointerPlacesTheCaretAndSelects()
    {
        using var driver = new StageDriver();
        var field = driver.Add(new TextField { Left = 20, Top = 20, Width = 200, Style = Body, Text = "find an opponent" });
        // One unit inside the left edge at 20, and in the middle of the first line: 20 + 28 / 2 =
        // 34.
        driver.Click(new Vector2(21, 34));
        Assert.True(field.IsFocused);
        Assert.Equal(0, field.CaretIndex);
        // A second click on the same spot right after the first selects the word under it.
        driver.Click(new Vector2(21, 34));
        Assert.Equal("find", field.SelectedText);
        // The drag ends well past the right edge at 220, which selects up to the end of the text.
        driver.Drag(new Vector2(21, 34), new Vector2(400, 34));
        Assert.Equal("find an opponent", field.SelectedText);
        driver.Click(new Vector2(400, 400));
        Assert.False(field.IsFocused);
    }

    [Fact]
    public void EventsTellOfChangesSubmissionAndFocus()
    {
        using var driver = new StageDriver();
        var heard = new List<string>();
        var first = new TextField { Width = 200, Height = 40, Style = Body };
        var second = new TextField { Width = 200, Height = 40, Style = Body };
        first.Changed += text => heard.Add($"changed {text}");
        first.Submitted += text => heard.Add($"submitted {text}");
        first.Selected += () => heard.Add("selected");
        first.Ended += text => heard.Add($"ended {text}");
        // The dialog lies over the whole stage and catches the pointer. Tab must stay among its
        // two fields and pass over the one beneath.
        var dialog = new Node { Inset = 0, CatchesPointer = true, Children = { new Column { Top = 0, Children = { first, second } } } };
        driver.Add(new Node { Inset = 0, Children = { new TextField { Top = 300, Width = 100, Height = 100 }, dialog } });
        // The first Tab enters the first field and the second leaves it. The x goes to the second
        // field, where nobody listens, and the last Tab comes round to the first again.
        Do(driver, "Tab 'ab Enter Tab 'x Tab");
        first.Text = "";
        // Switching off the focused field ends its input and leaves the stage without a focus.
        first.Active = false;
        Assert.Equal(["selected", "changed ab", "submitted ab", "ended ab", "selected", "changed ", "ended "], heard);
        Assert.Null(driver.Stage.Input.Focus);
    }

    [Fact]
    public void AListenerThatThrowsStopsOnlyItselfAndTheDeadHearNoKeys()
    {
        using var driver = new StageDriver();
        var field = Focused(driver);
        // Each of the two typed letters brings one problem to the driver, yet both stay in the
        // text.
        field.Changed += text => throw new InvalidOperationException(text);
        Do(driver, "'a 'b");
        Assert.Equal("ab", field.Text);
        Assert.Equal(2, driver.Problems.Count());
        field.DestroyNow();
        Do(driver, "'c");
        Assert.Equal(("ab", null), (field.Text, driver.Stage.Input.Focus));
    }

    [Fact]
    public void AnInputMethodShowsItsWorkUntilItIsDone()
    {
        using var driver = new StageDriver();
        var field = Focused(driver, "ab");
        Do(driver, "Left");
        var target = (IKeyTarget)field;
        var before = target.Caret.Left;
        driver.Stage.Input.Composing("にほ", 2);
        driver.Frame();
        // Unfinished text is shown and moves the caret, but is not part of Text until it is typed.
        // The typed word then takes its place at the caret.
        Assert.Equal("ab", field.Text);
        Assert.True(target.Caret.Left > before + 20, "the caret stands behind the unfinished text");
        driver.Type("日本");
        Assert.Equal("a日本b", field.Text);
    }

    [Fact]
    public void TheCaretOfALongTextStaysInView()
    {
        using var driver = new StageDriver();
        var field = Focused(driver);
        var target = (IKeyTarget)field;
        foreach (var _ in Enumerable.Range(0, 20))
        {
            Do(driver, "'word_");
            // Checked after each word, since the view has to follow while the text grows. The
            // field reaches from 20 to 220, with one unit to spare.
            Assert.InRange(target.Caret.Right, 20, 221);
        }
        Assert.True(target.Caret.Left > 200);
        Do(driver, "Home");
        Assert.InRange(target.Caret.Left, 19, 22);
    }
}
