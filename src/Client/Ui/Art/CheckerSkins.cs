using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>
/// What the checkers are made of on each board. One side stays light and the other dark, so that the player need not learn anew which are whose; rims and
/// inlays go with the board.
/// </summary>
internal static class CheckerSkins
{
    private static readonly (SKColor, SKColor) gold = (0xFFF7DC9A, 0xFF9A6418);

    public static readonly (string Board, CheckerColors Ivory, CheckerColors Night)[] All =
    [
        ("Night", CheckerColors.Ivory with { Inlay = (0xFF6C8AE0, 0xFF1D2F6C) }, CheckerColors.Night with { Edge = (0xFF6B4310, 0xFF2E1B05), Rim = gold }),
        ("Jade", CheckerColors.Ivory with { Inlay = (0xFF23986A, 0xFF0B4A32) },
            CheckerColors.Night with { Edge = (0xFF26120A, 0xFF0D0603), Rim = (0xFF8E5A33, 0xFF3A1E0F), Dish = (0xFF2A1409, 0xFF5A3420) }),
        ("Garnet", CheckerColors.Ivory with { Inlay = (0xFFD2453F, 0xFF6E1417) },
            CheckerColors.Night with { Edge = (0xFF120D10, 0xFF050304), Rim = (0xFF6F6468, 0xFF1F1A1D), Dish = (0xFF120D10, 0xFF3A3236) }),
        ("Violet", CheckerColors.Ivory with { Inlay = (0xFF9A5CF0, 0xFF481B87) },
            CheckerColors.Night with { Edge = (0xFF6B4310, 0xFF2E1B05), Rim = gold, Dish = (0xFF1C0A3D, 0xFF3C1A6E) }),
        ("Ivory", CheckerColors.Ivory with { Edge = (0xFF7A4A1E, 0xFF4A2A0E), Dish = (0xFFB9763A, 0xFFE9BE84), Line = 0xFF8A5426 },
            CheckerColors.Night),
    ];
}
