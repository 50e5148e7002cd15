using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using SkiaSharp;

namespace Ruzizezare.Client.Ui;

/// <summary>How strong a player is thought to be, small enough to stand beside his name.</summary>
public sealed class RatingBadge : Row
{
    private readonly Label number = new() { Style = Styles.Small with { Weight = 800, Color = Palette.Ivory100 } };

    public void Show(int rating, SKColor? color = null)
    {
        number.Text = rating.ToString("N0", CultureInfo.CurrentCulture);
        number.Style = number.Style with { Color = color ?? Palette.Ivory100 };
    }

    protected override void Build()
    {
        Gap = 4;
        Children.Add([new Sprite("rating") { Size = new Vector2(22, 28) }, number]);
    }
}
