namespace Ruzizezare.Engine;

/// <summary>Lines of one length, for texts that stand in the middle.</summary>
public partial class Label
{
    /// <summary>Breaks the text so that its lines are about equally long, in place of filling each up: a last word never stands alone.</summary>
    public bool Balances { get; set => Reshape(ref field, value); }

    /// <summary>Narrows the text for as long as that costs no further line.</summary>
    private TextLayout Balance(TextLayout best, TextStyle look, int lines)
    {
        if (!Balances || lines == 1)
            return best;
        var (low, high) = (best.Width / 2, best.Width);
        while (high - low > 4)
        {
            var middle = (low + high) / 2;
            var narrower = Shape(look, middle, lines);
            if (narrower.Height > best.Height || narrower.IsCut || narrower.BreaksWords)
            {
                narrower.Dispose();
                low = middle;
                continue;
            }
            best.Dispose();
            best = narrower;
            high = middle;
        }
        return best;
    }
}
