using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Engine;
using SkiaSharp;

namespace Ruzizezare.Client.Table;

/// <summary>Faces that rush past in a portrait's frame while nobody is found yet.</summary>
internal sealed class FaceReel : Node
{
    private const float FacesPerSecond = 5;

    private static readonly string[] faces = ["finn", "nadia", "kofi", "yuki", "marco", "ines"];
    private readonly Strip strip = new() { Left = 0, Right = 0, Top = 0 };

    public FaceReel()
    {
        Clips = true;
        Children.Add(strip);
        Children.Add(new Shade { Inset = 0 });
    }

    // All reels turn alike, so that it goes on smoothly where one screen takes over from another.
    protected override void Update() =>
        strip.Shift = new Vector2(0, (float)(Stage.RealTime * FacesPerSecond % faces.Length - faces.Length) * -Width);

    protected override void OnResize() => strip.Height = Width * (faces.Length + 1);

    /// <summary>The faces one below the other, blurred by their speed. The first one comes again at the end.</summary>
    private sealed class Strip : Node
    {
        private const float FaceSize = 120, Blur = 3.2f;

        protected override Caching Caching => Caching.Picture;

        protected override object SharedLook => typeof(Strip);

        protected override void Draw(SKCanvas canvas)
        {
            using var blur = SKImageFilter.CreateBlur(0, Blur);
            using var paint = new SKPaint { ImageFilter = blur };
            canvas.SaveLayer(paint);
            canvas.Scale(Width / FaceSize);
            for (var i = 0; i <= faces.Length; i++)
                using (canvas.At(0, i * FaceSize))
                    Pictures.Find($"faces/{faces[i % faces.Length]}")?.Draw(canvas);
            canvas.Restore();
        }
    }

    private sealed class Shade : Node
    {
        protected override Caching Caching => Caching.Picture;

        protected override void Draw(SKCanvas canvas)
        {
            var (edge, middle) = (Palette.Night900.Faded(.75f), Palette.Night900.Faded(.1f));
            canvas.Box(new SKRect(0, 0, Width, Height), 0, Fill.Down((0, edge), (.35f, middle), (.65f, middle), (1, edge)));
        }
    }
}
