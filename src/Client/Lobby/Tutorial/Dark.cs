using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Lobby;

/// <summary>Darkens everything but what is introduced.</summary>
internal sealed class Dark(Action tapped) : Node, IClickable
{
    public const float Depth = .72f;

    /// <summary>Over everything else on the screen, and below what flies.</summary>
    public const int OverIt = Over + 1;

    private const int Over = 40;

    protected override void OnCreate()
    {
        base.OnCreate();
        (Inset, Layer, CatchesPointer, SpansWindow) = (0, Over, true, true);
    }

    public void OnClick(PointerEvent pointer) => tapped();

    // A wide window goes dark as a whole.
    protected override bool RunsOn => true;

    protected override Caching Caching => Caching.None;

    protected override void Draw(SKCanvas canvas) => canvas.Box(new SKRect(-Stage.Side, 0, Width + Stage.Side, Height), 0, Palette.Night950);
}
