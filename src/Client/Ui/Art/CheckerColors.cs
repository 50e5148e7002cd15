using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>What the checkers of one side are made of, lit from above: each pair runs from its top to its foot.</summary>
public sealed record CheckerColors(
    (SKColor Top, SKColor Foot) Edge,
    (SKColor Top, SKColor Foot) Rim,
    (SKColor Top, SKColor Foot) Dish,
    (SKColor Top, SKColor Foot) Inlay,
    SKColor Line,
    float Glint)
{
    public static readonly CheckerColors Ivory = new(
        (0xFFA98A58, 0xFF6F5530), (0xFFFFFCF3, 0xFFEBD9B4), (0xFFE6D2AA, 0xFFFDF5E3),
        (0xFFC39A55, 0xFF8E6526), 0xFFB4925A, .9f);

    public static readonly CheckerColors Night = new(
        (0xFF0B1434, 0xFF040817), (0xFF5470C0, 0xFF1D2F6C), (0xFF16244F, 0xFF2E478F),
        (Palette.Brass200, Palette.Brass500), 0xFF0A1230, .55f);
}
