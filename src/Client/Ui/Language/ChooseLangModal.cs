using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Client.Ui;

/// <summary>The languages to choose from, each by its own name.</summary>
public sealed class ChooseLangModal : ChoiceModal
{
    protected override string Heading => "LANGUAGE";

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        var present = LocaleManager.I.GetCurrLangStr();
        var all = (ConfigManager.I.GetConfig<LanguageConfig>().languages ?? []).DistinctBy(static language => language.code, StringComparer.OrdinalIgnoreCase).ToArray();
        Offer(
            Named(present, all.FirstOrDefault(language => IsSame(language.code, present)).nativeName ?? present),
            from language in all
            where language.code != null && !IsSame(language.code, present)
            let name = language.nativeName ?? language.code
            // A player who chose a language without letters would stand before blank screens.
            where Fonts.CanWrite(name)
            select Named(language.code!, name));
    }

    protected override void Save(string code) => LocaleManager.I.UpdateCurrLang(code);

    private static bool IsSame(string? code, string other) => string.Equals(code, other, StringComparison.OrdinalIgnoreCase);

    /// <summary>In capitals, by the language's own rules.</summary>
    private static Choice Named(string code, string name) =>
        new(code, name.ToUpper(LocaleManager.CultureOf(code)));
}
