using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Art.Faces;
using SkiaSharp;

namespace Ruzizezare.Client.Table;

/// <summary>Faces that rush past in a portrait's frame while no opponent is found yet.</summary>
internal sealed class FaceReel : Node
{
    private const string StripName = "faces/reel";
    private const float FacesPerSecond = 5, FaceSize = 120, Blur = 2;

    private static readonly Person[] people = [Person.Finn, Person.Nadia, Person.Kofi, Person.Yuki, Person.Marco, Person.Ines];
    private readonly Sprite strip = new(StripName) { Left = 0, Right = 0, Top = 0, Stretches = true };

    public FaceReel()
    {
        Clips = true;
        Children.Add(strip);
        Children.Add(new Shade { Inset = 0 });
    }

    /// <summary>The faces one below the other, blurred by their speed. The first one comes again at the end.</summary>
    public static void AddStripTo(Catalog catalog) => catalog.Picture(StripName, FaceSize, FaceSize * (people.Length + 1), static canvas =>
    {
        using var blur = SKImageFilter.CreateBlur(0, Blur);
        using var paint = new SKPaint { ImageFilter = blur };
        canvas.ClipRect(new SKRect(0, 0, FaceSize, FaceSize * (people.Length + 1)));
        canvas.SaveLayer(paint);
        for (var i = 0; i <= people.Length; i++)
            using (canvas.At(0, i * FaceSize))
                Face.Draw(canvas, people[i % people.Length]);
        canvas.Restore();
    });

    public void DrawAhead() => Stage.Images.DrawAhead(Stage.Images.Get(strip.Picture!, strip.Size));

    // All reels turn alike, so that it goes on smoothly where one screen takes over from another.
    protected override void Update() =>
        strip.Shift = new Vector2(0, (float)(Stage.RealTime * FacesPerSecond % people.Length - people.Length) * -Width);

    protected override void OnResize() => strip.Height = Width * (people.Length + 1);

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
