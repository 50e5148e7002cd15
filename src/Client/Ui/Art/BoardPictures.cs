using Ruzizezare.Client.Ui.Gallery;
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>The board and its pieces by name, each piece lying free so that it can be moved, turned and scaled.</summary>
internal sealed class BoardPictures : IContent
{
    private const float CheckerShadow = 14;

    public void AddTo(Catalog catalog)
    {
        catalog.Picture("board", BoardPlan.Width, BoardPlan.Height, new EmptyBoard(BoardColors.Walnut).Draw);
        AddCheckers(catalog, "ivory", CheckerColors.Ivory);
        AddCheckers(catalog, "night", CheckerColors.Night);
        AddDice(catalog, "ivory", DieColors.Ivory);
        AddDice(catalog, "night", DieColors.Night);
        catalog.Sample("board/empty", () => new Sprite("board"));
    }

    /// <summary>"checker/ivory" lies on the board, "checker/ivory/lifted" has no shadow, "checker/ivory/side" stands in a tray.</summary>
    public static void AddCheckers(Catalog catalog, string side, CheckerColors colors)
    {
        const float r = BoardPlan.CheckerRadius;
        catalog.Picture($"checker/{side}", 2 * r, 2 * r, canvas => FlatChecker.DrawTop(canvas, r, r, r, colors), CheckerShadow);
        catalog.Picture($"checker/{side}/lifted", 2 * r, 2 * r, canvas => FlatChecker.DrawTop(canvas, r, r, r, colors, shadow: false), 2);
        var standing = BoardPlan.CheckerInTray(upper: true, 0);
        standing.Offset(-standing.Left, -standing.Top);
        // It is no whole number of units high, and its last row must not be cut off.
        catalog.Picture($"checker/{side}/side", standing.Width, standing.Height, Draw, bleed: 1);
        void Draw(SKCanvas canvas) => FlatChecker.DrawSide(canvas, standing, colors);
    }

    /// <summary>"die/ivory/0" is blank, "die/ivory/1" to "die/ivory/6" have pips.</summary>
    public static void AddDice(Catalog catalog, string side, DieColors colors)
    {
        catalog.Add($"die/{side}", colors);
        const float size = BoardPlan.DieSize;
        for (var value = 0; value <= 6; value++)
        {
            var shown = value;
            catalog.Picture($"die/{side}/{value}", size, size, Draw, FlatDie.Bleed);
            void Draw(SKCanvas canvas) => FlatDie.Draw(canvas, size / 2, size / 2, size, shown, colors);
        }
    }
}
