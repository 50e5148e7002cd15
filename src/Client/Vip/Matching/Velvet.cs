using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Vip;

/// <summary>The violet velvet of the club, hanging in folds.</summary>
internal static class Velvet
{
    private const float Fold = 80;

    private static readonly Fill cloth = Fill.Down(0xFF2B0F57, 0xFF4A1D8E, 0xFF2B0F57);
    private static readonly SKColor shade = 0xFF1C0A3D;

    /// <param name="seam">Where one of the folds runs; the others follow from it.</param>
    public static void Draw(SKCanvas canvas, SKRect box, float seam)
    {
        canvas.Save();
        canvas.ClipRect(box);
        canvas.Box(box, 0, cloth);
        var middle = (box.Top + box.Bottom) / 2;
        for (var x = seam - Fold * MathF.Ceiling((seam - box.Left) / Fold + 1); x < box.Right + Fold; x += Fold)
            canvas.Shape(FormattableString.Invariant($"M{x - 40} {box.Top - 10}Q{x - 12} {middle} {x - 40} {box.Bottom}H{x + 4}Q{x + 32} {middle} {x + 4} {box.Top - 10}Z"), shade, .38f, blur: 8);
        canvas.Restore();
    }
}

/// <summary>The hall of the club: the curtain, with light behind the key, over the room in which the lists stand.</summary>
/// <param name="LightX">Where the light is, in the direction of reading.</param>
internal sealed record VelvetHall(float Foot, float LightX, float LightY, float LightRadius) : Backdrop
{
    private const float FadesFrom = .56f;

    private static readonly NightRoom room = NightRoom.Plain with { Company = Company.None };
    private static readonly SKColor violet = 0xFFC88BFF;

    protected override Backdrop On(Stage stage) => stage.IsRightToLeft ? this with { LightX = ViewFit.Width - LightX } : this;

    public override void DrawGround(SKCanvas canvas, SKRect window) => room.DrawGround(canvas, window);

    public override void Draw(SKCanvas canvas, SKRect window, Catalog catalog)
    {
        room.Draw(canvas, window, catalog);
        var hall = window with { Bottom = Tall.Y(Foot, .4f, window) };
        canvas.SaveLayer();
        Velvet.Draw(canvas, hall, seam: 0);
        using (canvas.At(LightX - LightRadius, Tall.Y(LightY - LightRadius, .2f, window), LightRadius / 200))
            Burst.Draw(canvas, violet, 20, litCore: true);
        using var fade = Fill.Down((0, SKColors.Black), (FadesFrom, SKColors.Black), (1, SKColors.Transparent)).Paint(hall);
        fade.BlendMode = SKBlendMode.DstIn;
        canvas.DrawRect(window, fade);
        canvas.Restore();
    }
}
