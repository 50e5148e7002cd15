using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using SkiaSharp;

namespace Ruzizezare.Client.Table;

/// <summary>One thing that a game has changed, or one number of it.</summary>
public sealed class Figure : Column
{
    private const float AppearSeconds = .3f;

    public Figure(Sprite picture, string caption, string value, SKColor? color = null)
    {
        Grow = 1;
        Gap = 2;
        Picture = picture;
        picture.Size = new Vector2(96, 58);
        Children.Add([picture, new Label(value) { Style = Styles.Heading, Color = color }, new Locale(caption) { Style = Styles.Small, Align = Align.Center }]);
    }

    /// <summary>What has grown, or has become less.</summary>
    public static Figure Change(string picture, string caption, long change, SKColor? color = null) =>
        new(new(picture), caption, (change > 0 ? "+" : "") + NumberFormatter.ToSimpleK(change), change < 0 ? Palette.Garnet300 : color);

    public Sprite Picture { get; }

    /// <summary>Something appears here as soon as it is told.</summary>
    public Tween Appear()
    {
        Scale = Vector2.Zero;
        return this.ScaleTo(1, AppearSeconds).With(Eases.OutBack);
    }
}
