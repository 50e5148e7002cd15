using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Table;

/// <summary>Shows on a point where the selected checker would come to lie and how far that is; over a lone opposing checker, that it would hit it.</summary>
internal sealed class LandingMarker : Node
{
    private static readonly TextStyle StepsStyle = new() { Size = 19, LineHeight = 22, Weight = 800, Color = SKColors.White };

    private readonly Label stepsToReachText = new() { Style = StepsStyle };
    private Sequence? tokenHighlightSeq;
    private bool hits;

    public LandingMarker()
    {
        Size = new Vector2(2 * BoardPlan.CheckerRadius);
        Anchor = new Vector2(0, 1);
        Children.Add(stepsToReachText);
    }

    /// <summary>The stack lies above the marker.</summary>
    public bool PointsUp { get; init; }

    public void Show(Vector2 spot, int steps, bool hits)
    {
        this.hits = hits;
        AnchoredPosition = spot * new Vector2(1, -1);
        stepsToReachText.Text = $"{steps}";
        stepsToReachText.AnchoredPosition = new Vector2(0, PointsUp ? -4.5f : 4.5f);
        InvalidateDrawing();
        Pulse();
    }

    protected override void Draw(SKCanvas canvas)
    {
        const float r = BoardPlan.CheckerRadius;
        CheckerMarks.DrawTarget(canvas, r, r, r, PointsUp, hits);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        tokenHighlightSeq?.Kill();
    }

    private void Pulse()
    {
        tokenHighlightSeq?.Kill();
        var (rest, high, low) = hits ? (.95f, 1, .85f) : (.9f, 1, .75f);
        Alpha = rest;
        tokenHighlightSeq = new Sequence();
        tokenHighlightSeq
            .Append(this.FadeTo(high, .4f).With(Eases.InOutQuad))
            .Append(this.FadeTo(low, .4f).With(Eases.InOutQuad))
            .Append(this.FadeTo(rest, .2f).With(Eases.InOutQuad))
            .Wait(.5f)
            .Loop().For(this);
    }
}

/// <summary>The selected checker can be borne off to this tray.</summary>
internal sealed class TrayMarker : Node
{
    protected override void Draw(SKCanvas canvas)
    {
        var box = new SKRect(0, 0, Width, Height);
        canvas.Box(box, 5, Palette.Jade600, .45f);
        canvas.Frame(SKRect.Inflate(box, -1.75f, -1.75f), 5, Palette.Jade200, 3.5f);
    }
}
