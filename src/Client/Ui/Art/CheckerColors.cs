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
        (new(0xFFA98A58), new(0xFF6F5530)), (new(0xFFFFFCF3), new(0xFFEBD9B4)), (new(0xFFE6D2AA), new(0xFFFDF5E3)),
        (new(0xFFC39A55), new(0xFF8E6526)), new(0xFFB4925A), .9f);

    public static readonly CheckerColors Night = new(
        (new(0xFF0B1434), new(0xFF040817)), (new(0xFF5470C0), new(0xFF1D2F6C)), (new(0xFF16244F), new(0xFF2E478F)),
        (Palette.Brass200, Palette.Brass500), new(0xFF0A1230), .55f);
}
