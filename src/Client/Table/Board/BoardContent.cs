using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Engine;
using SkiaSharp;

namespace Ruzizezare.Client.Table;

/// <summary>The parts of the standard board; the shadows that checkers throw from the air, and the rings round them.</summary>
internal sealed class BoardContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        AddPart(catalog, "board_play_area_new", BoardSkin.PlayArea, EmptyBoard.DrawField);
        AddPart(catalog, "board_frame_left", BoardSkin.LeftFrame, EmptyBoard.DrawFrame);
        AddPart(catalog, "board_frame_right", BoardSkin.RightFrame, EmptyBoard.DrawFrame);
        AddPart(catalog, "bearing_off_slot", BoardSkin.UpperTray, canvas => EmptyBoard.DrawTray(canvas, BoardPlan.Top));

        const float r = BoardPlan.CheckerRadius;
        catalog.Picture("checker/shadow", 2 * r, 2 * r, canvas => canvas.Oval(r, r * 1.17f, r * 1.02f, r, SKColors.Black, .5f, blur: 2.6f), bleed: 14);
        catalog.Picture("checker/shadow/far", 2 * r, 2 * r, canvas => canvas.Oval(r, r * 1.3f, r * 1.02f, r, SKColors.Black, .42f, blur: 7), bleed: 30);
        catalog.Picture("checker/chosen", 2 * r, 2 * r, canvas => CheckerMarks.DrawChosen(canvas, r, r, r), bleed: 24);
        catalog.Picture("checker/movable", 2 * r, 2 * r, canvas => CheckerMarks.DrawMovable(canvas, r, r, r), bleed: 6);
    }

    private static void AddPart(Catalog catalog, string name, SKRect box, Action<SKCanvas> drawBoard) =>
        catalog.Picture(BoardSkin.NameOf(BoardSkin.Standard, name), box.Width, box.Height, canvas =>
        {
            canvas.ClipRect(new SKRect(0, 0, box.Width, box.Height));
            canvas.Translate(-box.Left, -box.Top);
            drawBoard(canvas);
        });
}
