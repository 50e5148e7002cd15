using System.Numerics;

namespace Ruzizezare.Engine;

/// <summary>
/// Where the stage's view lies in a window: always 640 units wide, as high as the window allows between 9:16 and 9:20, and in the
/// middle of whatever is left over.
/// </summary>
public readonly record struct ViewFit(float Height, float Scale, float Left, float Top)
{
    public const float Width = 640, LeastHeight = 1136, MostHeight = 1422;

    public static ViewFit Into(int pixelWidth, int pixelHeight)
    {
        var height = Math.Clamp(Width * pixelHeight / pixelWidth, LeastHeight, MostHeight);
        var scale = Math.Min(pixelWidth / Width, pixelHeight / height);
        // On whole pixels, or every picture in the view would blur.
        return new ViewFit(height, scale, MathF.Round((pixelWidth - Width * scale) / 2), MathF.Round((pixelHeight - height * scale) / 2));
    }

    /// <summary>Units of the window beside the view, on each side. A hair more than there is, for the view lies on whole pixels.</summary>
    public float Side => Left > 0 ? (Left + 1) / Scale : 0;

    /// <summary>From a pixel of the window to the view.</summary>
    public Vector2 ToView(Vector2 pixel) => (pixel - new Vector2(Left, Top)) / Scale;

    /// <summary>From a place in the view to a pixel of the window.</summary>
    public Vector2 ToPixel(Vector2 place) => place * Scale + new Vector2(Left, Top);
}
