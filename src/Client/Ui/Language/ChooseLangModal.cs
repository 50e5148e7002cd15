using System.Globalization;
using Ruzizezare.Client.Core;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Engine;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Client.Ui;

/// <summary>The languages to choose from, each by its own name, with the present one on top.</summary>
public sealed class ChooseLangModal : BaseModal
{
    private readonly DynamicScrollView scrollView = new() { Height = 560, FadeLength = 40 };
    private readonly Button confirmTick = new("OKAY") { Height = 68, MinWidth = 280 };
    private string selectedLang = "", activeLanguage = "";

    protected override void Build()
    {
        Children.Add(container = new DialogFrame
        {
            Closes = CloseModal,
            Children =
            {
                new Locale("LANGUAGE") { Style = Styles.Title with { Size = 32, LineHeight = 38 }, Align = Align.Center },
                scrollView,
                // The list must not jump when the button comes.
                new DialogButtons { MinHeight = 84, Children = { confirmTick } },
            },
        });
        confirmTick.Clicked += SaveLangChange;
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        selectedLang = LocaleManager.I.GetCurrLangStr();
        var all = (ConfigManager.I.GetConfig<LanguageConfig>().languages ?? []).DistinctBy(static language => language.code, StringComparer.OrdinalIgnoreCase).ToArray();
        var current = all.FirstOrDefault(language => IsSame(language.code, selectedLang));
        scrollView.SetData(
        [
            new LanguageScrollData(this, selectedLang, current.nativeName ?? selectedLang),
            ..
            from language in all
            where language.code != null && !IsSame(language.code, selectedLang)
            let name = language.nativeName ?? language.code
            // Whoever chose a language without letters would stand before blank screens.
            where Fonts.CanWrite(name)
            select new LanguageScrollData(this, language.code!, name),
        ]);
        LanguageToggled(selectedLang);
    }

    private static bool IsSame(string? code, string other) => string.Equals(code, other, StringComparison.OrdinalIgnoreCase);

    private void LanguageToggled(string code)
    {
        activeLanguage = code;
        confirmTick.Active = code != selectedLang;
        scrollView.Refresh();
    }

    private void SaveLangChange()
    {
        LocaleManager.I.UpdateCurrLang(activeLanguage);
        CloseModal();
    }

    private sealed class LanguageScrollData(ChooseLangModal modal, string code, string name) : BaseScrollData<LanguageScrollItem>
    {
        /// <summary>In capitals, by the language's own rules.</summary>
        public string Name { get; } = name.ToUpper(CultureInfo.GetCultureInfo(code.ToUpperInvariant() switch { "IN" => "id", "IW" => "he", _ => code }));
        public bool IsActive => modal.activeLanguage == code;

        public void Choose() => modal.LanguageToggled(code);
    }

    private sealed class LanguageScrollItem : AbstractBaseScrollItem<LanguageScrollData>, IClickable
    {
        private readonly Label languageName = new() { Style = Styles.Label };
        private readonly Sprite activeState = new(Icons.CheckBold) { Width = 28, Height = 28, Tint = Palette.Brass300 };

        protected override void Build()
        {
            Height = 64;
            CatchesPointer = true;
            Children.Add(new Row { Inset = 0, Padding = (20, 0), Justify = Align.SpaceBetween, Children = { languageName, activeState } });
        }

        public override void SetInfo(LanguageScrollData data)
        {
            languageName.Text = data.Name;
            languageName.Color = data.IsActive ? Palette.Brass300 : null;
            activeState.Active = data.IsActive;
        }

        public void OnClick(PointerEvent pointer) => Data.Choose();
    }
}
