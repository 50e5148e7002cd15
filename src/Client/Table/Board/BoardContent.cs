/*
 * Registers the pictures of the boards, checkers, dice, shadows and rings, along with the modal
 * for choosing a board and samples of it all. AddBoard draws a board once as a whole and then cuts
 * the parts for the table out of the same drawing. Pictures are registered under names, and the
 * samples find them again by building the same names, so both sides have to agree.
 */
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Rules;
using SkiaSharp;

namespace Ruzizezare.Client.Table;

/// <summary>The boards that can lie on the table; the shadows that checkers throw from the air, and the rings round them.</summary>
internal sealed class BoardContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        AddBoard(catalog, BoardSkin.Standard, BoardColors.Walnut);
        AddBoard(catalog, nameof(BoardColors.Night), BoardColors.Night);
        AddBoard(catalog, nameof(BoardColors.Jade), BoardColors.Jade);
        AddBoard(catalog, nameof(BoardColors.Garnet), BoardColors.Garnet);
        AddBoard(catalog, nameof(BoardColors.Violet), BoardColors.Violet);
        AddBoard(catalog, nameof(BoardColors.Ivory), BoardColors.Ivory);

        // Each entry has two sets of checkers, but dice are registered only for the night set, in
        // colors derived from it.
        foreach (var (board, ivory, night) in CheckerSkins.All)
        {
            BoardPictures.AddCheckers(catalog, $"{board}/ivory", ivory);
            BoardPictures.AddCheckers(catalog, $"{board}/night", night);
            BoardPictures.AddDice(catalog, $"{board}/night", DieColors.Of(night));
        }

        catalog.Modal<BoardChoiceModal>(ModalNames.BoardChoiceModal);
        catalog.Sample("board/rival", static () => new SampleTable(SitWithOwnBoard));
        catalog.Sample("board/choice", static () => new SampleTable(static (game, board) =>
        {
            SitWithOwnBoard(game, board);
            ModalManager.I.OpenModal(ModalNames.BoardChoiceModal);
        }));
        // Only the sample's key is in lower case; LayBoard gets the name as it was registered,
        // such as "Night" for "board/table/night".
        foreach (var name in new[] { BoardSkin.Standard, "Night", "Jade", "Garnet", "Violet", "Ivory" })
            catalog.Sample($"board/table/{name.ToLowerInvariant()}", () => new SampleTable((_, board) => board.LayBoard(name)));
        // These strings must match the names given to AddBoard above. Renaming a member of
        // BoardColors would change its nameof there, but not the text here.
        catalog.Sample("board/collection", static () => new Grid
        {
            Width = 620,
            Columns = 2,
            CellHeight = 330,
            Children = { from board in new[] { BoardSkin.Standard, "Night", "Jade", "Garnet", "Violet", "Ivory" } select new Sprite(Addresses.GetBoardSkinIconAddress(board)) { Size = new(305, 320) } },
        });

        const float r = BoardPlan.CheckerRadius;
        // The shadow's middle lies at 1.17 r, so it reaches down to 2.17 r, past the picture's
        // height of 2 r, and the blur spreads it further. The bleed leaves room for that. The far
        // shadow hangs lower, to 2.3 r, and is blurred more, so it needs a larger one.
        catalog.Picture("checker/shadow", 2 * r, 2 * r, canvas => canvas.Oval(r, r * 1.17f, r * 1.02f, r, SKColors.Black, .5f, blur: 2.6f), bleed: 14);
        catalog.Picture("checker/shadow/far", 2 * r, 2 * r, canvas => canvas.Oval(r, r * 1.3f, r * 1.02f, r, SKColors.Black, .42f, blur: 7), bleed: 30);
        catalog.Picture("checker/chosen", 2 * r, 2 * r, canvas => CheckerMarks.DrawChosen(canvas, r, r, r), bleed: 24);
        catalog.Picture("checker/movable", 2 * r, 2 * r, canvas => CheckerMarks.DrawMovable(canvas, r, r, r), bleed: 6);
    }

    private static void SitWithOwnBoard(GameData game, GameBoard board)
    {
        // Set before the two calls below, so that they already find the rival's board. The
        // differing id is also what BoardChoice.Find needs to offer a choice.
        game.GetOpponentPlayer()!.customBoardSkinID = "Jade";
        board.Initialize();
        board.LoadBoardAssets();
    }

    /// <summary>The whole board, as it shows in a collection, and its parts for the table.</summary>
    private static void AddBoard(Catalog catalog, string name, BoardColors colors)
    {
        var board = new EmptyBoard(colors);
        catalog.Picture(Addresses.GetBoardSkinIconAddress(name), BoardPlan.Width, BoardPlan.Height, board.Draw);
        AddPart("board_play_area_new", BoardSkin.PlayArea, board.DrawField);
        AddPart("board_frame_left", BoardSkin.LeftFrame, board.DrawFrame);
        AddPart("board_frame_right", BoardSkin.RightFrame, board.DrawFrame);
        AddPart("bearing_off_slot", BoardSkin.UpperTray, canvas => board.DrawTray(canvas, BoardPlan.Top));

        // The draw methods work in coordinates of the whole board. Moving the canvas back by the
        // box's corner brings the part to the picture's origin: a point 10 right of and 5 below
        // that corner lands at (10, 5).
        void AddPart(string part, SKRect box, Action<SKCanvas> draw) => catalog.Picture(BoardSkin.NameOf(name, part), box.Width, box.Height, canvas =>
        {
            // Clips before the shift, while the coordinates are still the picture's own; after it,
            // this rectangle would cover another piece of the board.
            canvas.ClipRect(new SKRect(0, 0, box.Width, box.Height));
            canvas.Translate(-box.Left, -box.Top);
            draw(canvas);
        });
    }
}
