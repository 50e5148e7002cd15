using System.Globalization;

namespace Ruzizezare.Client.Ui;

/// <summary>Percentages and prices as the player's language writes them.</summary>
public static class LocalFigures
{
    /// <summary>"12%", "12 %", "%12".</summary>
    public static string Percent(double percent, int decimals = 0) => (percent / 100).ToString($"P{decimals}", LocaleManager.I.Figures);

    /// <summary>The same for one that a table holds as a text, with or without its sign.</summary>
    public static string Percent(string percent) =>
        double.TryParse(percent.Trim().TrimEnd('%'), CultureInfo.InvariantCulture, out var number) ? Percent(number) : percent;

    /// <summary>"$2.99", "2,99 $".</summary>
    public static string Price(decimal amount, string currency)
    {
        var format = (NumberFormatInfo)LocaleManager.I.Figures.Clone();
        format.CurrencySymbol = currency;
        return amount.ToString("C2", format);
    }
}
