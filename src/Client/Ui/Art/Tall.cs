using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>Pictures behind whole screens are drawn for a view 1136 high; in a taller one each thing moves down by its share of the rest.</summary>
internal static class Tall
{
    public static float Y(float y, float share, SKRect view) => MathF.Round(y + (view.Height - 1136) * share);
}
