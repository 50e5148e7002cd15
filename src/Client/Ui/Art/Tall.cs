using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>Pictures behind screens are made for views 1136 high; in taller ones each thing moves down by its share of the rest.</summary>
internal static class Tall
{
    public static float Y(float y, float share, SKRect view) => MathF.Round(y + (view.Height - 1136) * share);
}
