using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using SkiaSharp;

namespace Ruzizezare.Client.Friends;

/// <summary>Stands over a group of people.</summary>
internal sealed class FriendHeadingData(string text) : BaseScrollData<FriendHeading>
{
    public readonly string text = text;
}

internal sealed class FriendHeading : AbstractBaseScrollItem<FriendHeadingData>
{
    private readonly Label text = new() { Style = Styles.Label with { Color = Palette.Mist200 }, Start = 2, Bottom = 10, MaxLines = 1 };

    public override void SetInfo(FriendHeadingData data) => text.Text = data.text;

    protected override void Build()
    {
        Height = 48;
        Children.Add(text);
    }
}

/// <summary>One row's part of a panel that has several of them: the corners are round where the group begins and ends.</summary>
/// <param name="IsLit">What was opened from it is open.</param>
internal sealed record PanelSlice(bool IsFirst, bool IsLast, bool IsLit = false) : Surface
{
    private const float Radius = 20, Beyond = 60, Shade = 24;

    /// <summary>The same for all rows, so that all come to lie on the same pixels.</summary>
    public override float Bleed => Shade;

    public override void Draw(SKCanvas canvas, SKRect box)
    {
        // The whole panel is larger than the row, and only what belongs to the row is drawn.
        var whole = new SKRect(box.Left, box.Top - (IsFirst ? 0 : Beyond), box.Right, box.Bottom + (IsLast ? 0 : Beyond));
        canvas.Save();
        canvas.ClipRect(new SKRect(box.Left - Shade, box.Top, box.Right + Shade, box.Bottom + (IsLast ? Shade : 0)));
        if (IsLast)
            canvas.Shadow(whole, Radius, 8, 10, .42f);
        canvas.Box(whole, Radius, Fill.Down(0xFF203164, 0xFF1C2B59));
        if (IsLit)
            DrawLight(canvas, whole, box);
        canvas.Edge(whole, Radius, 1.5f, Tones.Line.Faded(.15f));
        if (!IsLast)
            canvas.Box(new SKRect(box.Left + 2, box.Bottom - 1.5f, box.Right - 2, box.Bottom), 0, Tones.Line.Faded(.12f));
        canvas.Restore();
    }

    private static void DrawLight(SKCanvas canvas, SKRect whole, SKRect row)
    {
        using var _ = new SKAutoCanvasRestore(canvas);
        canvas.ClipRoundRect(new SKRoundRect(whole, Radius), antialias: true);
        canvas.Box(row, 0, Fill.Down(0xFF3A539E, 0xFF283C78));
    }
}
