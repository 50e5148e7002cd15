using System.Globalization;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Ui;

/// <summary>Knows the player's language and gives every text in it. A key that has no text is shown as it stands.</summary>
public sealed class LocaleManager : Singleton<LocaleManager>
{
    private Lang currLang;

    /// <summary>A message is ready for the server. The connection listens here.</summary>
    public event Action<UpdateLangMessage>? Sending;

    protected override void OnCreate()
    {
        base.OnCreate();
        var chosen = (Lang)GamePrefs.GetInt(Prefs.CurrLang, (int)Lang.Null);
        if (chosen != Lang.Null)
            Use(chosen);
        else
            UseFromNowOn(FirstLanguage());
    }

    public Lang GetCurrLang() => currLang;

    public string GetCurrLangStr() => currLang.Code();

    /// <summary>How dates are written in the player's language, whatever that of his machine is.</summary>
    public CultureInfo Culture => CultureOf(GetCurrLangStr());

    /// <summary>How figures are written in the player's language.</summary>
    public NumberFormatInfo Figures => WithPlainFigures(Culture).NumberFormat;

    /// <summary>Two of the codes have been given up elsewhere.</summary>
    public static CultureInfo CultureOf(string code) => CultureInfo.GetCultureInfo(code.ToUpperInvariant() switch { "IN" => "id", "IW" => "he", _ => code });

    /// <summary>The text of a key, with the words that stand for values replaced by them.</summary>
    public string GetLocaleString(string tag, params ReadOnlySpan<(string Search, IConvertible Replace)> values)
    {
        var text = StringTable.BuiltIn.Find(tag, currLang.Code()) ?? tag;
        foreach (var (search, replace) in values)
            text = text.Replace(search, replace.ToString(CultureInfo.InvariantCulture), StringComparison.Ordinal);
        return text;
    }

    /// <summary>For keys that are made of a name from elsewhere.</summary>
    public bool HasText(string tag) => StringTable.BuiltIn.Find(tag, currLang.Code()) != null;

    /// <summary>Changes the language at once, for all that is shown.</summary>
    public void UpdateCurrLang(string code)
    {
        var lang = Langs.FromCode(code);
        if (lang == currLang)
            return;
        UseFromNowOn(lang);
        foreach (var text in Stage.Root.FindAll<Locale>())
            text.Rewrite();
        Sending?.Invoke(new UpdateLangMessage
        {
            RouterHeader = RouterHeader.User,
            PayloadURI = UserPayloadURI.UpdateLang,
            Payload = new UpdateLang { language = lang.Code() },
        });
        EventManager.I.TriggerEvent(EventType.LocaleChange);
    }

    private void UseFromNowOn(Lang lang)
    {
        Use(lang);
        GamePrefs.SetInt(Prefs.CurrLang, (int)lang);
        GamePrefs.Flush();
    }

    private void Use(Lang lang)
    {
        currLang = lang;
        Stage.IsRightToLeft = lang.RunsRightToLeft();
        Stage.Culture = WithPlainFigures(Culture);
    }

    /// <summary>Where a language has a decimal point of its own, that belongs to digits which are not used here.</summary>
    private static CultureInfo WithPlainFigures(CultureInfo culture)
    {
        if (culture.NumberFormat.NumberDecimalSeparator is "." or ",")
            return culture;
        var plain = (CultureInfo)culture.Clone();
        plain.NumberFormat = new() { PercentPositivePattern = 1, PercentNegativePattern = 1 };
        return plain;
    }

    /// <summary>English where the machine's own language is not among ours, or the machine lacks its letters.</summary>
    private Lang FirstLanguage() =>
        LanguageOfDevice() is var lang && Fonts.CanWrite(StringTable.BuiltIn.Find("LANGUAGE", lang.Code())!) ? lang : Lang.English;

    private Lang LanguageOfDevice() => Stage.Machine.Language.Split('-')[0] switch
    {
        "ar" => Lang.Arabic,
        "fr" => Lang.French,
        "de" => Lang.German,
        "el" => Lang.Greek,
        "he" => Lang.Hebrew,
        "it" => Lang.Italian,
        "ja" => Lang.Japanese,
        "ro" => Lang.Romanian,
        "ru" => Lang.Russian,
        "tr" => Lang.Turkish,
        _ => Lang.English,
    };
}
