/*
 * Turns keys, typed text, input-method text and pointer events into changes of the shared edit.
 * What alters the text passes through Write or Erase and ends in TextChanged, which drops the
 * layout and raises Changed. What only moves the caret or selection ends in ShowCaret, which
 * scrolls it into view and restarts its blinking. Composing text stays outside edit until it comes
 * in through OnText. Points are turned into indices, and back, through the layout from Placed,
 * with scroll between the two.
 */
using System.Numerics;
using System.Text;
using SkiaSharp;

namespace Ruzizezare.Engine;

/// <summary>How keys, the pointer and input methods change the text.</summary>
public partial class TextField : IKeyTarget, IPressable, IDraggable
{
    /// <summary>
    /// The caret shows for one Blink and hides for the next, so a round takes 1.06 in the unit of
    /// Stage.RealTime.
    /// </summary>
    private const double Blink = .53, DoubleClick = .4;

    /// <summary>
    /// Negative infinity makes the time since the last press infinite, so the first press can't
    /// pass for a double click.
    /// </summary>
    private double touchedAt, pressedAt = double.NegativeInfinity;
    private bool caretShows;

    public bool IsFocused { get; private set; }

    /// <summary>Where the caret stands among the characters.</summary>
    public int CaretIndex
    {
        get => edit.Caret;
        set => MoveTo(value, selecting: false);
    }

    public string SelectedText => edit.Selected;

    bool IKeyTarget.TakesText => !IsReadOnly;

    /// <summary>
    /// The caret box lies in the coordinates of the whole text, so scroll comes off before it goes
    /// to the stage. During composing it is the caret inside the composed text.
    /// </summary>
    SKRect IKeyTarget.Caret
    {
        get
        {
            var box = CaretBox(Placed());
            var (from, to) = (ToStage(new Vector2(box.Left, box.Top) - scroll), ToStage(new Vector2(box.Right, box.Bottom) - scroll));
            return new SKRect(from.X, from.Y, to.X, to.Y);
        }
    }

    /// <summary>Lets the player write here.</summary>
    public void Focus() => Stage.Input.SetFocus(this);

    public void SelectAll() => Select(0, edit.Text.Length);

    /// <summary>
    /// The start becomes the anchor and the far end the caret. Both are held inside the text: with
    /// 5 characters, Select(3, 10) marks 3 to 5.
    /// </summary>
    public void Select(int start, int length)
    {
        edit.Select(Math.Clamp(start, 0, edit.Text.Length), Math.Clamp(start + length, 0, edit.Text.Length));
        ShowCaret();
    }

    public void OnFocus(bool focused)
    {
        IsFocused = focused;
        // Unfinished composing text is dropped, not written. Renew must follow, as the layout may
        // still hold it.
        composing = "";
        Renew();
        if (focused)
            Selected?.Invoke();
        else
            Ended?.Invoke(edit.Text);
    }

    public void OnText(string text)
    {
        // Cleared before writing, so that the layout made after the change doesn't show the
        // composed text beside the written one.
        composing = "";
        Write(text);
    }

    /// <summary>
    /// Only shown, never put into edit, so Changed stays silent. The caret counts from the start of
    /// the composed text and is clamped where it is used.
    /// </summary>
    public void OnComposing(string text, int caret)
    {
        if (IsReadOnly)
            return;
        composing = Script.Clean(text);
        composingCaret = caret;
        Renew();
    }

    public bool OnKey(Key key, KeyModifiers modifiers)
    {
        var selecting = (modifiers & KeyModifiers.Shift) != 0;
        var byWord = (modifiers & KeyModifiers.Control) != 0;
        // The order of the cases counts: an arrow with a selection comes before a plain step, and
        // Up and Down reach the jumps to the start and end only in a field of one line.
        switch (key)
        {
            case Key.Escape or Key.Tab or Key.F11:
                return false;
            case Key.Left or Key.Right when !selecting && edit.Start != edit.End:
                // Without Shift an arrow only closes the selection, at the side it points to: with
                // 2 to 4 marked in left-to-right text, Right goes to 4 and Left to 2.
                MoveTo(IsForward(key) ? edit.End : edit.Start, selecting: false);
                break;
            case Key.Left or Key.Right:
                MoveTo(Beside(edit.Caret, IsForward(key), byWord), selecting);
                break;
            case Key.Up or Key.Down when HasManyLines:
                MoveTo(LineBeside(key == Key.Down ? 1 : -1), selecting);
                break;
            case Key.Home or Key.PageUp or Key.Up:
                MoveTo(HasManyLines && key == Key.Home && !byWord ? LineStart() : 0, selecting);
                break;
            case Key.End or Key.PageDown or Key.Down:
                MoveTo(HasManyLines && key == Key.End && !byWord ? LineEnd() : edit.Text.Length, selecting);
                break;
            case Key.Backspace or Key.Delete:
                Erase(forward: key == Key.Delete, byWord);
                break;
            case Key.Enter when HasManyLines && !byWord:
                Write("\n");
                break;
            case Key.Enter:
                Submitted?.Invoke(edit.Text);
                break;
            case Key.A when byWord:
                SelectAll();
                break;
            case Key.C or Key.X when byWord && edit.Start != edit.End:
                Stage.Input.Clipboard.Text = edit.Selected;
                // A selection exists here, so the direction has no effect. In a read-only field
                // Erase does nothing and the cut is just a copy.
                if (key == Key.X)
                    Erase(forward: true, byWord: false);
                break;
            case Key.V when byWord:
                Paste(Stage.Input.Clipboard.Text);
                break;
        }
        // Letters arrive as text; no other node may take them for shortcuts.
        return true;
    }

    public void OnPress(PointerEvent pointer)
    {
        if (!IsFocused)
        {
            Focus();
            if (MarksAllAtFirst)
            {
                // Returns before pressedAt is set, so this press doesn't count as the first half
                // of a double click.
                SelectAll();
                return;
            }
        }
        var place = IndexUnder(pointer.Place);
        // The second press must also hit the index where the first left the caret; two quick
        // presses on different characters just move it.
        if (pointer.PressTime - pressedAt < DoubleClick && place == edit.Caret)
            edit.SelectWord(place);
        else
            edit.MoveTo(place, selecting: false);
        pressedAt = pointer.PressTime;
        ShowCaret();
    }

    public void OnRelease(PointerEvent pointer)
    {
    }

    /// <summary>
    /// Anchors at the place of the press, not where the pointer is by now. OnDrag then moves the
    /// caret alone.
    /// </summary>
    public void OnBeginDrag(PointerEvent pointer) => MoveTo(IndexUnder(pointer.PressPlace), selecting: false);

    public void OnDrag(PointerEvent pointer) => MoveTo(IndexUnder(pointer.Place), selecting: true);

    public void OnEndDrag(PointerEvent pointer)
    {
    }

    protected override void Update()
    {
        if (!IsFocused)
            return;
        // Counted from the last ShowCaret: at .3 the caret shows, at .7 it hides, at 1.2 it shows
        // again. Drawing is invalidated only when this flips.
        var shows = (Stage.RealTime - touchedAt) % (2 * Blink) < Blink;
        if (shows == caretShows)
            return;
        caretShows = shows;
        InvalidateDrawing();
    }

    protected virtual void Paste(string text) => Write(text);

    private void Write(string text)
    {
        if (IsReadOnly)
            return;
        text = Accepted(text);
        // If nothing is accepted the selection stays: a letter typed over marked figures in a
        // WholeNumbers field erases nothing.
        if (text.Length == 0)
            return;
        edit.Replace(text);
        TextChanged();
    }

    /// <summary>What of a typed or pasted text the field may take.</summary>
    private string Accepted(string text)
    {
        // The selection will be replaced, so its length counts as room: limit 10, 8 characters and
        // 3 of them marked leave 5. Lengths are in UTF-16 units, so an emoji may take two or more.
        var room = CharacterLimit == 0 ? int.MaxValue : CharacterLimit - (edit.Text.Length - (edit.End - edit.Start));
        var taken = new StringBuilder();
        foreach (var rune in Script.Clean(text).EnumerateRunes())
        {
            // A minus passes only while nothing precedes it: pasted at the start, "a-5" gives "-5"
            // and "5-3" gives "53".
            var allowed = WholeNumbers ? Figure(rune, atStart: edit.Start + taken.Length == 0) : Printable(rune);
            if (allowed is not { } character)
                continue;
            // Stops instead of skipping, or a shorter character from further on could slip in
            // after a gap.
            if (taken.Length + character.Utf16SequenceLength > room)
                break;
            taken.Append(character);
        }
        return taken.ToString();
    }

    private Rune? Printable(Rune rune)
    {
        // Tested before IsControl, which would drop both. In one line "a\nb" becomes "a b", so the
        // words stay apart.
        if (rune.Value is '\n' or '\t')
            return HasManyLines && rune.Value == '\n' ? rune : new Rune(' ');
        return Rune.IsControl(rune) ? null : rune;
    }

    /// <summary>Figures of every script become 0 to 9, which is what others can read.</summary>
    private static Rune? Figure(Rune rune, bool atStart)
    {
        // The value of a decimal digit is 0 to 9, so adding it to '0' gives the plain figure: '٣'
        // becomes '3'.
        if (Rune.IsDigit(rune))
            return new Rune((char)('0' + (int)Rune.GetNumericValue(rune)));
        return rune.Value == '-' && atStart ? rune : null;
    }

    private void Erase(bool forward, bool byWord)
    {
        var to = Beside(edit.Caret, forward, byWord);
        // At the edge of the text there is nothing to remove, and Changed must not be raised. With
        // a selection, the place beside the caret is ignored.
        if (IsReadOnly || edit.Start == edit.End && to == edit.Caret)
            return;
        edit.Erase(to);
        TextChanged();
    }

    private void MoveTo(int place, bool selecting)
    {
        edit.MoveTo(place, selecting);
        ShowCaret();
    }

    private int Beside(int place, bool forward, bool byWord) => (forward, byWord) switch
    {
        (true, true) => edit.NextWord(place),
        (true, false) => edit.Next(place),
        (false, true) => edit.PreviousWord(place),
        (false, false) => edit.Previous(place),
    };

    /// <summary>In Arabic and Hebrew the text goes on to the left.</summary>
    private bool IsForward(Key key) => key == Key.Right != Script.RunsRightToLeft(edit.Text);

    /// <summary>
    /// The layout may hold composing text that edit lacks: 3 characters and 4 composed give indices
    /// up to 7, hence the limit.
    /// </summary>
    private int IndexUnder(Vector2 place) => Math.Min(edit.Text.Length, Placed().IndexAt(FromStage(place) + scroll));

    /// <summary>
    /// Looks up the point one line height from the caret's middle, at the same x. That x is taken
    /// anew each time, so a short line on the way changes the column. Beyond the first or last line
    /// it goes to the start or end of the text.
    /// </summary>
    private int LineBeside(int way)
    {
        var text = Placed();
        var caret = text.CaretAt(edit.Caret);
        var line = text.LineIndexOf(edit.Caret) + way;
        return line < 0 ? 0 : line >= text.Lines.Count ? edit.Text.Length : text.IndexAt(new Vector2(caret.Left, caret.MidY + way * caret.Height));
    }

    private int LineStart()
    {
        var text = Placed();
        return text.Lines[text.LineIndexOf(edit.Caret)].Start;
    }

    private int LineEnd()
    {
        var text = Placed();
        var line = text.Lines[text.LineIndexOf(edit.Caret)];
        // The space or line break that ends a line belongs to it.
        var goesOn = line.End < edit.Text.Length || line.End > line.Start && edit.Text[line.End - 1] == '\n';
        // The line's End is already the Start of the next, where the caret would jump a line down.
        // In "ab\n" the first line is 0 to 3, so this gives 2; the empty line after it stays at 3.
        return goesOn ? edit.Previous(line.End) : line.End;
    }
}
