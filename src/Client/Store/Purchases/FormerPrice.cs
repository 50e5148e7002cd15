using System.Globalization;
using Ruzizezare.Client.Ui;
using SkiaSharp;

namespace Ruzizezare.Client.Store;

/// <summary>What something is worth, struck through beside what it costs now.</summary>
internal sealed class FormerPrice : Label
{
    protected override void Draw(SKCanvas canvas)
    {
        base.Draw(canvas);
        using var line = new SKPaint { Color = Style.Color, StrokeWidth = 2, IsAntialias = true };
        canvas.DrawLine(0, Height * .54f, Width, Height * .54f, line);
    }

    /// <summary>In the buyer's own money; empty where the shop's price is not known or is no less.</summary>
    /// <param name="worth">By the table, as is the cost.</param>
    public static string Of(string product, string? cost, string? worth)
    {
        var price = GamePrefs.GetFloat(Prefs.LocalPrice + product);
        if (price <= 0 || !float.TryParse(worth, CultureInfo.InvariantCulture, out var before) || !float.TryParse(cost, CultureInfo.InvariantCulture, out var now) || now <= 0)
            return "";
        var old = MathF.Round(price * before / now, 2);
        var figures = LocaleManager.I.Figures;
        return price < old ? StoreUtils.GetPrice(product, "").Replace(price.ToString("N2", figures), old.ToString("N2", figures), StringComparison.Ordinal) : "";
    }
}
