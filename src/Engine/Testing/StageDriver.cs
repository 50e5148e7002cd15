using System.Numerics;
using SkiaSharp;

namespace Ruzizezare.Engine;

/// <summary>Drives a stage by hand, without a window: frames of a given length, a pointer, keys, and a picture of what would be seen.</summary>
public sealed class StageDriver : IDisposable
{
    /// <summary>The scale of pictures that are drawn and never looked at.</summary>
    public const float Coarse = .25f;

    private const double FrameTime = 1 / 60d;

    public StageDriver(Catalog? catalog = null, int seed = 1, float height = 1136, float pixelScale = 1, float side = 0)
    {
        Stage = new Stage(catalog, seed) { Workers = new InPlace() };
        Stage.Resize(640, height, pixelScale, side);
        Stage.Sound.Output = new Listener(Heard);
    }

    public Stage Stage { get; }

    /// <summary>What went wrong so far: thrown errors and unknown names.</summary>
    public IEnumerable<string> Problems => Stage.Log.Entries.Where(entry => entry.Level != LogLevel.Info).Select(entry => entry.Text);

    /// <summary>A frame has passed that took so many seconds.</summary>
    public event Action<double>? Lived;

    /// <summary>Names of the sounds that a player would have heard, in their order.</summary>
    public List<string> Heard { get; } = [];

    /// <summary>Adds a node to the stage and lives the first frame with it.</summary>
    public T Add<T>(T node) where T : Node
    {
        Stage.Root.Children.Add(node);
        Frame();
        return node;
    }

    public void Frame(double seconds = FrameTime)
    {
        using (Stage.Enter())
            Stage.Step(seconds);
        Lived?.Invoke(seconds);
    }

    public void Run(double seconds)
    {
        for (var left = seconds; left > 1e-9; left -= FrameTime)
            Frame(Math.Min(FrameTime, left));
    }

    /// <summary>Steps until the condition holds; false if it does not within these seconds.</summary>
    public bool RunUntil(Func<bool> condition, double atMost = 30)
    {
        for (var spent = 0d; spent < atMost; spent += FrameTime)
        {
            if (condition())
                return true;
            Frame();
        }
        return condition();
    }

    public void Click(Node node) => Click(MiddleOf(node));

    public void Click(Vector2 place)
    {
        Stage.Input.PointerMoved(place);
        Stage.Input.PointerDown(place);
        Frame();
        Stage.Input.PointerUp(place);
        Frame();
    }

    /// <summary>Presses at one place and lets go at another, moving over some frames in between.</summary>
    public void Drag(Vector2 from, Vector2 to, int frames = 10)
    {
        Stage.Input.PointerMoved(from);
        Stage.Input.PointerDown(from);
        for (var i = 1; i <= frames; i++)
        {
            Stage.Input.PointerMoved(Vector2.Lerp(from, to, i / (float)frames));
            Frame();
        }
        Stage.Input.PointerUp(to);
        Frame();
    }

    public void Press(Key key, KeyModifiers modifiers = KeyModifiers.None)
    {
        Stage.Input.KeyDown(key, modifiers);
        Frame();
    }

    public void Type(string text)
    {
        Stage.Input.Text(text);
        Frame();
    }

    public static Vector2 MiddleOf(Node node) => node.ToStage(node.Size / 2);

    /// <summary>What a person sees once everything that is drawn beside the screen has come.</summary>
    public SKImage Picture()
    {
        var picture = Stage.Picture();
        while (IsDrawing)
        {
            picture.Dispose();
            while (IsDrawing)
            {
                Thread.Yield();
                Frame(0);
            }
            Stage.Backdrops.Settle();
            picture = Stage.Picture();
        }
        return picture;
    }

    private bool IsDrawing => Stage.Images.IsBusy || Stage.Backdrops.IsBusy;

    public void SavePicture(string file)
    {
        using var picture = Picture();
        using var data = picture.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(file, data.ToArray());
    }

    public void Dispose() => Stage.Dispose();
}
