using System.Numerics;

namespace Ruzizezare.Client.Ui;

/// <summary>The parts of a long page, one below the other. While the book lies open they go on in its second column, in the same order.</summary>
public sealed class BookColumn : Column
{
    private float otherPlace; // to which the player has scrolled in the book's other state
    private int secondIndex;

    /// <summary>The part that has the second column for itself. Without one the second begins where both come nearest to one height.</summary>
    public Node? Second { get; set; }

    /// <summary>Free above the second column, if that is not the same as above the first.</summary>
    public float? SecondTop { get; init; }

    protected override void OnCreate()
    {
        base.OnCreate();
        FindParent<Book>()?.Turned += OnTurn;
        secondIndex = Second?.SiblingIndex ?? 0;
        SortForKeyboard();
    }

    protected override Vector2 MeasureContent(float available)
    {
        if (!IsOpen)
            return base.MeasureContent(available);
        var (first, second) = Divide();
        return new Vector2(available, Math.Max(Padding.Top + HeightOf(first), TopOfSecond + HeightOf(second)) + Padding.Bottom);
    }

    protected override void ArrangeChildren()
    {
        if (!IsOpen)
        {
            base.ArrangeChildren();
            return;
        }
        var (first, second) = Divide();
        Stack(first, 0, Padding.Top);
        Stack(second, Book.ToNext, TopOfSecond);
    }

    /// <summary>The keyboard goes through the first column before it comes to the second.</summary>
    private void SortForKeyboard() => Second?.SiblingIndex = IsOpen ? Children.Count - 1 : secondIndex;

    private void OnTurn()
    {
        SortForKeyboard();
        if (FindParent<ScrollArea>() is not { } view)
            return;
        view.Stop();
        (otherPlace, view.Offset) = (view.Offset, Math.Min(otherPlace, view.MaxOffset));
    }

    private bool IsOpen => FindParent<Book>() is { IsOpen: true };

    private float TopOfSecond => SecondTop ?? Padding.Top;

    private float PartWidth => ViewFit.Width - Padding.Across;

    private (Node[] First, Node[] Second) Divide()
    {
        var parts = Children.Where(static part => part.Active).ToArray();
        if (Second != null)
            return ([.. parts.Where(part => part != Second)], [.. parts.Where(part => part == Second)]);
        var first = Enumerable.Range(1, Math.Max(1, parts.Length - 1))
            .MinBy(count => Math.Abs(Padding.Top + HeightOf(parts[..Math.Min(count, parts.Length)]) - TopOfSecond - HeightOf(parts[Math.Min(count, parts.Length)..])));
        return (parts[..Math.Min(first, parts.Length)], parts[Math.Min(first, parts.Length)..]);
    }

    private float HeightOf(Node[] parts) => parts.Sum(part => part.Measure(PartWidth).Y) + Gap * Math.Max(0, parts.Length - 1);

    private void Stack(Node[] parts, float start, float top)
    {
        var left = Padding.Left + (IsMirrored ? Width - ViewFit.Width - start : start);
        foreach (var part in parts)
        {
            var height = part.Measure(PartWidth).Y;
            Place(part, left, top, PartWidth, height);
            top += height + Gap;
        }
    }
}
