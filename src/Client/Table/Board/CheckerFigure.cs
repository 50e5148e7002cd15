using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Table;

/// <summary>
/// What one checker looks like, wherever it is: flat on the board, in the air above its shadow, or on its edge in a tray, and everything
/// in between.
/// </summary>
internal sealed class CheckerFigure : Node
{
    private const float R = BoardPlan.CheckerRadius;

    /// <summary>How far a checker is held above the board, as the eye sees it.</summary>
    public const float HoverHeight = 18;

    /// <summary>A medal by itself in the dish. Several share the room.</summary>
    public const float MedalWidth = 32;

    private static readonly float[] ghosts = [.12f, .2f, .3f];

    private readonly Look lying = new(), lifted = new(), standing = new(), nearShadow = new("checker/shadow"), farShadow = new("checker/shadow/far");

    private Look[] medals = [];

    public CheckerFigure()
    {
        Size = new Vector2(2 * R);
    }

    /// <param name="skin">The shades of the board that it lies on.</param>
    public void Dress(int playerIndex, string skin)
    {
        lying.Name = SideColors.FindChecker(playerIndex, skin);
        lifted.Name = $"{lying.Name}/lifted";
        standing.Name = $"{lying.Name}/side";
        InvalidateDrawing();
    }

    /// <summary>Medals in the dish, by the names of their pictures.</summary>
    public IReadOnlyList<string> Medals
    {
        set
        {
            medals = [.. value.Select(static name => new Look(name))];
            InvalidateDrawing();
        }
    }

    /// <summary>0 lies on the board, 1 is held above it.</summary>
    public float Lift { get; set => Show(ref field, value); }

    /// <summary>0 lies flat, 1 stands on its edge.</summary>
    public float Tilt { get; set => Show(ref field, value); }

    /// <summary>From where it is to where it was a moment ago; a checker that is taken back leaves a trail on this way.</summary>
    public Vector2 Trail { get; set => Show(ref field, value); }

    protected override Caching Caching => Caching.None;

    protected override float Bleed => Trail.Length() + 2 * HoverHeight;

    protected override void Draw(SKCanvas canvas)
    {
        if (Lift == 0 && Tilt is 0 or 1)
        {
            Paint(canvas, Tilt == 0 ? lying : standing, Vector2.Zero, Tilt == 0 ? lying.Size : standing.Size, 1);
            PaintMedals(canvas, Vector2.Zero);
            return;
        }
        var ground = 1 - Tilt;
        Paint(canvas, nearShadow, Vector2.Zero, nearShadow.Size, ground * (1 - Lift));
        Paint(canvas, farShadow, Vector2.Zero, farShadow.Size, ground * Lift);
        var body = new Vector2(0, -HoverHeight * Lift);
        for (var i = 0; Trail != Vector2.Zero && i < ghosts.Length; i++)
            Paint(canvas, lifted, body + Trail * (1 - i / (float)ghosts.Length), lifted.Size, ghosts[i]);
        var size = Vector2.Lerp(lifted.Size, standing.Size, Tilt);
        var edgeOn = Math.Clamp(Tilt * 3 - 1.5f, 0, 1);
        Paint(canvas, lifted, body, size, 1);
        PaintMedals(canvas, body);
        Paint(canvas, standing, body, size, edgeOn);
    }

    /// <summary>They lie side by side round the middle, and are gone by the time that the checker stands on its edge.</summary>
    private void PaintMedals(SKCanvas canvas, Vector2 body)
    {
        var alpha = 1 - 2 * Tilt;
        var (width, distance) = medals.Length == 1 ? (MedalWidth, 0) : (MedalWidth * .74f, MedalWidth * .25f);
        for (var i = 0; i < medals.Length && alpha > 0; i++)
        {
            var size = medals[i].Size * (width / medals[i].Size.X);
            var (sin, cos) = MathF.SinCos(MathF.PI + i * MathF.Tau / medals.Length);
            // A medal's own shadow takes the foot of its picture.
            Paint(canvas, medals[i], body + new Vector2(cos, sin) * distance + new Vector2(0, width / 32), size, alpha);
        }
    }

    private void Paint(SKCanvas canvas, Look look, Vector2 middle, Vector2 size, float alpha)
    {
        if (alpha <= 0)
            return;
        var scale = size / look.Size;
        canvas.Save();
        canvas.Translate(R + middle.X - size.X / 2, R + middle.Y - size.Y / 2);
        if (scale != Vector2.One)
            canvas.Scale(scale.X, scale.Y);
        Stage.Images.Paint(canvas, look.Image(Stage), alpha);
        canvas.Restore();
    }

    private void Show<T>(ref T field, T value) where T : struct, IEquatable<T>
    {
        if (field.Equals(value))
            return;
        field = value;
        InvalidateDrawing();
    }

    /// <summary>A picture of the catalog, looked up once.</summary>
    private sealed class Look(string name = "")
    {
        private Picture? picture;
        private CachedImage? image;

        public string Name
        {
            get;
            set
            {
                field = value;
                picture = null;
                image = null;
            }
        } = name;

        public Vector2 Size => Recipe is { } recipe ? new Vector2(recipe.Width, recipe.Height) : Vector2.One;

        private Picture? Recipe => picture ??= Pictures.Find(Name);

        public CachedImage Image(Stage stage) =>
            image is { IsDrawn: true } ? image : image = stage.Images.Get((object?)Recipe ?? this, Size.X, Size.Y, Recipe?.Bleed ?? 0, canvas => Recipe?.Draw(canvas));
    }
}
