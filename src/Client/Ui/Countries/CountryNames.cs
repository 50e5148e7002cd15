using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Ui;

/// <summary>What the player's language calls the countries. Few players open their list, so the names are read only when one is needed.</summary>
public static class CountryNames
{
    private static readonly Lazy<StringTable> names = new(static () =>
    {
        var table = new StringTable();
        using var rows = typeof(CountryNames).Assembly.GetManifestResourceStream(typeof(CountryNames), "Countries.Names.json")!;
        table.Add(rows);
        return table;
    });

    /// <summary>A country that came later than the names is called as its table calls it; without a code it is the whole world.</summary>
    public static string Find(string? code) => names.Value.Find(code ?? "", LocaleManager.I.GetCurrLangStr())
        ?? ConfigManager.I.GetConfig<CountryConfig>().GetCountryNameByCode(code, static key => LocaleManager.I.GetLocaleString(key));
}
