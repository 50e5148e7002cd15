using System.Numerics;

namespace Ruzizezare.Client.Modes.Puzzles;

/// <summary>A picture in its walnut frame. What still hides it lies between the two.</summary>
internal class PuzzlesPicture : Node
{
    protected const float Edge = 22;

    public static readonly Vector2 FrameSize = new(592, 580), Opening = FrameSize - 2 * new Vector2(Edge);

    /// <summary>The drawing counts the shadow's depth as its own.</summary>
    private static readonly Vector2 drawnFrame = new(592, 590);

    private readonly Sprite picture = new();

    /// <summary>Lies on the picture.</summary>
    protected Node Cover { get; } = new() { Left = Edge, Top = Edge, Size = Opening };

    public PuzzlesPicture()
    {
        Size = FrameSize;
        // A picture is no text: it looks the same in every language.
        KeepsDirection = true;
        Children.Add(
        [
            new Node { Left = Edge, Top = Edge, Size = Opening, Clips = true, Children = { picture } },
            Cover,
            new Sprite("modes/frame") { Left = 0, Top = 0, Size = drawnFrame },
        ]);
    }

    /// <summary>Fills the frame with a picture, whatever its shape.</summary>
    public void Show(string? name)
    {
        picture.PictureName = name;
        if (picture.Picture is not { } known)
            return;
        var scale = Math.Max(Opening.X / known.Width, Opening.Y / known.Height);
        picture.Size = new Vector2(known.Width, known.Height) * scale;
        (picture.Left, picture.Top) = ((Opening.X - picture.Width) / 2, Opening.Y - picture.Height);
    }
}
