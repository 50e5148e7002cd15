namespace Ruzizezare.Client.Table;

/// <summary>What there is to show at the end of a game.</summary>
/// <param name="Cards">What stands large.</param>
/// <param name="Things">What stands on the shelf.</param>
/// <param name="ReasonHeight">Of the line that says why, or the two that a heavy loss needs.</param>
/// <param name="HasTools">There are buttons besides the main one.</param>
internal readonly record struct EndParts(bool IsFestive, int Cards, int Things, bool HasLevel, bool LevelOpensSomething, bool HasGold, float ReasonHeight, bool HasButtons, bool HasTools);

/// <summary>
/// Where everything lies at the end of a game. It is built from the foot of the window upwards: what is missing leaves its height to the cup, or
/// to the tea, and what is still free after that stands over and under them. Heights are counted from the window's upper edge, places across it from its middle.
/// </summary>
internal sealed record EndPlan
{
    public const float CardGap = 16, ToolGap = 12;

    private const float ColumnWidth = 592, WidestPage = 1248, ShelfAbove = 86, LeastForHeap = 190;
    private const float CrownAbove = .45f, ShareBelow = .4f;
    private const float MostCards = 4, ColumnCards = 2, CardStep = 316;

    public EndPlan(float width, float height, bool isWide, EndParts parts)
    {
        (IsWide, PageWidth) = (isWide, isWide ? Math.Min(width - 48, WidestPage) : ColumnWidth);
        // In a tall column the buttons go down with the foot of the page, as everywhere.
        MainTop = isWide ? height - 140 : MathF.Round(996 + .74f * (height - 1136));
        ToolsTop = isWide ? MainTop : MainTop - 76;
        var end = !parts.HasButtons ? height - 40 : isWide || !parts.HasTools ? MainTop : ToolsTop;
        ShelfFoot = end - (isWide ? 54 : 50);
        var y = parts.Things > 0 ? ShelfFoot - ShelfAbove : end - (isWide ? 40 : 32);
        CardsTop = Take(parts.Cards > 0, EndCard.CardHeight, 20);
        LevelTop = Take(parts.HasLevel, parts.LevelOpensSomething ? LevelProgress.CardHeight : LevelProgress.RowHeight, parts.LevelOpensSomething ? 20 : 8);
        TitleHeight = isWide ? 104 : 90;
        var above = isWide ? 36 : 84;
        var spare = y - above - parts.ReasonHeight - 56 - TitleHeight - (isWide ? 300 : 250);
        // Right under the title its letters would reach into it.
        ReasonTop = Take(parts.ReasonHeight > 0, parts.ReasonHeight, parts.HasGold ? 0 : 14);
        HasHeap = parts is { IsFestive: true, HasGold: true } && spare > LeastForHeap;
        GoldTop = Take(parts.HasGold, HasHeap ? 66 : 56, 0);
        HeapTop = Take(HasHeap, 104, -4);
        TitleTop = y -= TitleHeight;
        SceneFoot = y + 4;
        var room = SceneFoot - above;
        CupWidth = Math.Min(room / 148 * 140, isWide ? 370 : 326);
        FaceSize = !parts.IsFestive ? isWide ? 206 : 164 : Math.Max(112, Math.Min(isWide ? 176 : 148, CupWidth * (isWide ? .48f : .42f)));
        FaceAside = isWide ? parts.IsFestive ? 330 : 300 : 320 - 24 - FaceSize / 2;
        FaceTop = isWide ? SceneFoot - (Math.Min(room, parts.IsFestive ? CupWidth * .98f : 330) + FaceSize) / 2 : SceneFoot - FaceSize - 76;

        // Height that neither the cup nor the faces fill is not left over their heads alone.
        var unused = room - (parts.IsFestive ? CupWidth / 140 * 148 : SceneFoot - FaceTop + CrownAbove * FaceSize);
        var lift = MathF.Round(Math.Max(0, unused) * ShareBelow);
        (SceneFoot, FaceTop, TitleTop) = (SceneFoot - lift, FaceTop - lift, TitleTop - lift);
        (HeapTop, GoldTop, ReasonTop) = (HeapTop - lift, GoldTop - lift, ReasonTop - lift);

        float Take(bool isThere, float size, float gap)
        {
            if (!isThere)
                return y;
            y -= size;
            var top = y;
            y -= gap;
            return top;
        }
    }

    public bool IsWide { get; }

    /// <summary>The purse stands at one end of this, the cards fill it.</summary>
    public float PageWidth { get; }

    public float MainTop { get; }

    /// <summary>The smaller buttons. In a wide window they stand beside the main one.</summary>
    public float ToolsTop { get; }

    /// <summary>The line on which the things stand.</summary>
    public float ShelfFoot { get; }

    public float CardsTop { get; }
    public float LevelTop { get; }
    public float ReasonTop { get; }
    public float GoldTop { get; }

    /// <summary>There is so much room that the gold lies there as a heap.</summary>
    public bool HasHeap { get; }

    public float HeapTop { get; }
    public float TitleTop { get; }
    public float TitleHeight { get; }

    /// <summary>On this line stands the cup, or the tea.</summary>
    public float SceneFoot { get; }

    public float CupWidth { get; }
    public float FaceSize { get; }

    /// <summary>From the window's middle to that of a face.</summary>
    public float FaceAside { get; }

    public float FaceTop { get; }

    /// <summary>So many things may stand large.</summary>
    public static int CountPlaces(float width, bool isWide) => (int)(isWide ? Math.Min(MostCards, MathF.Floor((width - 64) / CardStep)) : ColumnCards);
}
