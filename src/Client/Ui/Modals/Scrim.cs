using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Ui;

/// <summary>Takes what lies behind a modal out of focus and into the dark, and the taps that miss the modal.</summary>
public sealed class Scrim : Node, IClickable, ICover
{
    private const float BlurSigma = 3;

    /// <summary>What was about to leave as the modal opened, such as the menu that it was chosen in, is gone by then.</summary>
    private const float BehindSettles = .3f;

    private static readonly SKColor Dark = new SKColor(0xFF050814).Faded(.68f);
    private readonly SKPaint paint = new();

    /// <summary>What is covered stands still, so one picture of it is enough.</summary>
    private SKImage? behind;
    private (System.Numerics.Vector2, float, float) behindSize;
    private bool hides;

    protected override void Build()
    {
        Inset = 0;
        CatchesPointer = SpansWindow = true;
    }

    /// <summary>From 0 to 1. Not the node's alpha: what is faded is drawn apart from the screen, and could not hide it.</summary>
    public float Strength
    {
        get;
        set
        {
            field = value;
            InvalidateDrawing();
            CancelCalls(nameof(HideBehind));
            if (value >= 1)
                After(BehindSettles, HideBehind, nameof(HideBehind));
            else
                Hide(false);
        }
    }

    public Action? Tapped { get; set; }

    public void OnClick(PointerEvent pointer) => Tapped?.Invoke();

    public void OnChangeBehind()
    {
        DropBehind();
        InvalidateDrawing();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Hide(Strength >= 1);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Hide(false);
    }

    private void HideBehind() => Hide(Strength >= 1);

    private void Hide(bool now)
    {
        now &= IsActive;
        if (hides == now)
            return;
        hides = now;
        if (now)
            Stage.Cover(this);
        else
            Stage.Uncover(this);
        DropBehind();
    }

    private void DropBehind()
    {
        behind?.Dispose();
        behind = null;
    }

    protected override Caching Caching => Caching.None;

    protected override bool RunsOn => true;

    protected override void Draw(SKCanvas canvas)
    {
        if (Strength <= 0)
            return;
        paint.Color = SKColors.Black.Faded(Strength);
        var size = (Stage.Size, Stage.Side, Stage.PixelScale);
        if (behindSize != size)
            DropBehind();
        behindSize = size;
        behind ??= Stage.BlurBehind(this, BlurSigma, Dark);
        if (behind != null)
            canvas.DrawImage(behind, new SKRect(-Stage.Side, 0, Width + Stage.Side, Height), new SKSamplingOptions(SKFilterMode.Linear), paint);
        else
            canvas.DrawColor(Dark.Faded(Dark.Alpha / 255f * Strength), SKBlendMode.SrcOver);
        if (!hides)
            DropBehind();
    }
}
