using SkiaSharp;

namespace Ruzizezare.Engine;

/// <summary>The recipe of a drawn picture: its natural size in units and the code that draws it.</summary>
/// <param name="Bleed">How far shadows and glows reach beyond the box.</param>
public sealed record Picture(float Width, float Height, Action<SKCanvas> Draw, float Bleed = 0)
{
    /// <summary>Points somewhere along the text, as an arrow back does: the other way round where reading runs from the right.</summary>
    public bool Mirrors { get; init; }

    /// <summary>Takes longer to draw than a frame may: it is drawn beside the screen, and shows a moment later.</summary>
    public bool IsDear { get; init; }
}

public static class Pictures
{
    public static void Picture(this Catalog catalog, string name, float width, float height, Action<SKCanvas> draw, float bleed = 0) =>
        catalog.Add(name, new Picture(width, height, draw, bleed));

    /// <summary>The picture of this name; an unknown one is reported once and shows nothing.</summary>
    public static Picture? Find(string? name)
    {
        if (string.IsNullOrEmpty(name))
            return null;
        var stage = Stage.Current;
        var picture = stage.Catalog.Find<Picture>(name);
        if (picture == null)
            stage.Log.Once(LogLevel.Warning, $"No picture is called \"{name}\".");
        return picture;
    }
}
