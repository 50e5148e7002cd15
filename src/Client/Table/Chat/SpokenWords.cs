using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using SkiaSharp;

namespace Ruzizezare.Client.Table;

/// <summary>Where the speaker is, seen from the words.</summary>
internal enum Speaker { Before, Behind, Above, Below }

/// <summary>Words on an ivory plate beside the speaker, with a tail towards the mouth.</summary>
internal sealed class SpokenWords : Row
{
    /// <summary>From the start edge to a tail that points up or down.</summary>
    private const float Tail = 12, TailStart = 45;

    private readonly Label label = new() { Style = Styles.Tip with { Size = 19, LineHeight = 23 }, MaxLines = 3, Ellipsis = true };

    public string Text { set => label.Text = value; }

    public TextStyle Style { set => label.Style = value; }

    /// <summary>On night, as the other player's checkers, and not on ivory.</summary>
    public bool IsNight
    {
        get;
        set
        {
            field = value;
            label.Color = value ? Palette.Ivory100 : null;
            Surface = value ? new NightPlate() : new TipSurface();
            InvalidateDrawing();
        }
    }

    public Speaker Speaker
    {
        get;
        set
        {
            field = value;
            SetPivot();
            InvalidateDrawing();
        }
    }

    protected override float Bleed => Tail + 2;

    protected override void Build()
    {
        Padding = (18, 4);
        Surface = new TipSurface();
        Children.Add(label);
    }

    protected override void OnResize() => SetPivot();

    /// <summary>They grow out of the tail.</summary>
    private void SetPivot()
    {
        if (!IsOnStage || Width <= 0)
            return;
        var along = TailX / Width;
        Pivot = Speaker switch
        {
            Speaker.Above => new Vector2(along, 1),
            Speaker.Below => new Vector2(along, 0),
            _ => new Vector2(IsTailRight ? 1 : 0, .5f),
        };
    }

    private bool IsTailRight => IsMirrored != (Speaker == Speaker.Behind);

    /// <summary>From the end edge to a tail that points up or down, in place of the usual distance from the start.</summary>
    public float? TailEnd
    {
        get;
        set
        {
            field = value;
            SetPivot();
            InvalidateDrawing();
        }
    }

    private float TailX => TailEnd is { } end ? IsMirrored ? end : Width - end : IsMirrored ? Width - TailStart : TailStart;

    protected override void Draw(SKCanvas canvas)
    {
        using var outline = new SKPathBuilder();
        if (Speaker is Speaker.Above or Speaker.Below)
        {
            var (foot, tip) = Speaker == Speaker.Above ? (1f, -Tail) : (Height - 1, Height + Tail);
            outline.MoveTo(TailX - Tail, foot);
            outline.LineTo(TailX, tip);
            outline.LineTo(TailX + Tail, foot);
        }
        else
        {
            var (foot, tip) = IsTailRight ? (Width - 1, Width + Tail) : (1f, -Tail);
            outline.MoveTo(foot, Height / 2 - Tail);
            outline.LineTo(tip, Height / 2);
            outline.LineTo(foot, Height / 2 + Tail);
        }
        outline.Close();
        using var path = outline.Detach();
        canvas.Shape(path, IsNight ? Speaker == Speaker.Below ? nightFoot : nightTop : Speaker == Speaker.Above ? Palette.Ivory50 : Palette.Ivory100);
    }

    private static readonly SKColor nightTop = 0xFF4A66B8, nightFoot = 0xFF34499A;

    private sealed record NightPlate : Surface
    {
        public override float Bleed => 40;

        public override void Draw(SKCanvas canvas, SKRect box)
        {
            canvas.Shadow(box, 14, 8, 10, .5f);
            canvas.Box(box, 14, Fill.Down(nightTop, nightFoot));
        }
    }
}
