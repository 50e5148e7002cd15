using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Engine;
using SkiaSharp;

namespace Ruzizezare.Client.Ui;

/// <summary>Takes what lies behind a modal out of focus and into the dark, and the taps that miss the modal.</summary>
public sealed class Scrim : Node, IClickable
{
    private const float BlurSigma = 3;
    private static readonly SKColor Dark = new(0xFF050814);

    protected override void Build()
    {
        Inset = 0;
        CatchesPointer = true;
    }

    /// <summary>From 0 to 1. Not the node's alpha: a faded node is drawn apart, where it could not see what lies behind it.</summary>
    public float Strength
    {
        get;
        set
        {
            field = value;
            InvalidateDrawing();
        }
    }

    public Action? Tapped { get; set; }

    public void OnClick(PointerEvent pointer) => Tapped?.Invoke();

    protected override Caching Caching => Caching.None;

    protected override void Draw(SKCanvas canvas)
    {
        if (Strength <= 0)
            return;
        using var blur = SKImageFilter.CreateBlur(BlurSigma * Strength, BlurSigma * Strength, SKShaderTileMode.Clamp);
        canvas.SaveLayer(new SKCanvasSaveLayerRec { Backdrop = blur });
        canvas.DrawColor(Dark.Faded(.8f * Strength), SKBlendMode.SrcOver);
        canvas.Restore();
    }
}
