using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Table;

/// <summary>
/// Where everything lies in a window that is wide enough for the board to be as high as it is: the board, and at its end side one column with
/// all else. Units from the window's upper left corner.
/// </summary>
/// <param name="BoardScale">How much larger than in a narrow window the board is shown.</param>
/// <param name="Board">All of the board, as large as it shows.</param>
public sealed record DeskPlan(float Width, float Height, float BoardScale, SKRect Board, SKRect Column)
{
    /// <summary>From this shape on a window is wide; one that was it stays so a little longer, or the table would flicker in the hand that drags the edge.</summary>
    private const float Wide = 1.1f, StillWide = 1.06f;

    private const float FreeLeft = BoardPlan.LeftHalf, FreeWidth = BoardPlan.Rail - BoardPlan.LeftHalf, FreeHeight = 128;
    private const float Margin = 16, Gap = 20, LeastColumn = 400, MostColumn = 520;

    /// <summary>Columns narrower than this have smaller faces and clocks.</summary>
    private const float TightColumn = 460;

    private static readonly StageLocal<bool> wasWide = new(static () => false);

    /// <summary>The plan for the present window; null where that is too narrow for it.</summary>
    public static DeskPlan? Now
    {
        get
        {
            var stage = Stage.Current;
            var (width, height) = (stage.Size.X + 2 * stage.Side, stage.Size.Y);
            wasWide.Value = width / height >= (wasWide.Value ? StillWide : Wide);
            return wasWide.Value ? For(width, height, stage.IsRightToLeft) : null;
        }
    }

    public bool IsTight => Column.Width < TightColumn;

    /// <summary>Between the points, where no checker lies.</summary>
    public SKRect FreeMiddle => SKRect.Create(Board.Left + FreeLeft * BoardScale, Board.MidY - FreeHeight / 2 * BoardScale, FreeWidth * BoardScale, FreeHeight * BoardScale);

    public static DeskPlan For(float width, float height, bool isRightToLeft)
    {
        var most = (height - 2 * Margin) / BoardPlan.Height;
        var column = Math.Clamp(width - 2 * Margin - Gap - most * BoardPlan.Width, LeastColumn, MostColumn);
        var scale = Math.Min(most, (width - 2 * Margin - Gap - column) / BoardPlan.Width);
        var (boardWidth, boardHeight) = (scale * BoardPlan.Width, scale * BoardPlan.Height);
        var left = (width - boardWidth - Gap - column) / 2;
        return new DeskPlan(width, height, scale,
            SKRect.Create(isRightToLeft ? width - left - boardWidth : left, (height - boardHeight) / 2, boardWidth, boardHeight),
            SKRect.Create(isRightToLeft ? left : left + boardWidth + Gap, Margin, column, height - 2 * Margin));
    }
}
