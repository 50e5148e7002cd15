using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>
/// Where everything lies on the board, in the units of its picture. Points are numbered 1 to 24 as the player below counts them,
/// with the home at the lower right; points above 12 hang from the upper edge.
/// </summary>
public static class BoardPlan
{
    public const float Width = 632, Height = 664;
    public const float FrameWidth = 14;
    public const float Top = FrameWidth, Bottom = Height - FrameWidth, Middle = Height / 2;

    public const float PointWidth = 44, PointLength = 246;
    public const float BarWidth = 36, RailWidth = 8, TrayWidth = 36;
    public const float LeftHalf = FrameWidth;
    public const float Bar = LeftHalf + 6 * PointWidth;
    public const float RightHalf = Bar + BarWidth;
    public const float Rail = RightHalf + 6 * PointWidth;
    public const float Tray = Rail + RailWidth;

    /// <summary>A tray fills half of the height; the doubling cube has its seat between the two.</summary>
    public const float TrayHeight = (Bottom - Top - 72) / 2;
    public const int CheckersOfASide = 15;
    public const int Points = 24;

    /// <summary>So many lie on a point or on a half of the bar without crowding; more of them share the room of these.</summary>
    public const int CheckersOfPoint = 5, CheckersOfBar = 3;

    public const float CheckerRadius = 21;
    public const float BarCheckerRadius = 17;
    public const float DieSize = 52, CubeSize = 38;

    public static SKPoint CubeSeat => new(Tray + TrayWidth / 2, Middle);

    public static bool HangsFromTop(int point) => point > 12;

    public static float PointCentre(int point)
    {
        var column = HangsFromTop(point) ? point - 13 : 12 - point;
        return (column < 6 ? LeftHalf : RightHalf) + column % 6 * PointWidth + PointWidth / 2;
    }

    /// <summary>The centre of one of <paramref name="count"/> checkers on a point, counted from the edge (0); more than five overlap.</summary>
    public static SKPoint CheckerOnPoint(int point, int index, int count)
    {
        var along = index * Step(count, CheckersOfPoint, 2 * CheckerRadius);
        return new(PointCentre(point), HangsFromTop(point) ? Top + CheckerRadius + 3 + along : Bottom - CheckerRadius - 4 - along);
    }

    /// <summary>The centre of a checker that waits on the bar, counted from the middle (0) towards the upper or lower edge; they overlap by half.</summary>
    public static SKPoint CheckerOnBar(bool upper, int index, int count)
    {
        var along = 76 + index * Step(count, CheckersOfBar, BarCheckerRadius);
        return new(Bar + BarWidth / 2, upper ? Middle - along : Middle + along);
    }

    /// <summary>The box of a checker that has left the board and stands in a tray, counted from the frame (0).</summary>
    public static SKRect CheckerInTray(bool upper, int index)
    {
        const float height = 14.5f, slot = TrayHeight / CheckersOfASide;
        var along = index * slot + (slot - height) / 2;
        return SKRect.Create(Tray + 3, upper ? Top + along : Bottom - along - height, TrayWidth - 6, height);
    }

    private static float Step(int count, int most, float step) => count <= most ? step : step * (most - 1) / (count - 1);
}
