namespace Ruzizezare.Client.Ui;

/// <summary>
/// A text by its key, in the player's language, and written anew when that changes. Values, be they texts or numbers, take the place of the
/// words that stand for them: <c>new Locale("REACH_TO_UNLOCK", ("LVL", 12))</c>. What players wrote themselves goes into a plain <see cref="Label"/>.
/// </summary>
public class Locale : Label
{
    private (string Search, IConvertible Replace)[] values = [];
    private Lang lang = Lang.Null;
    private bool isName;

    public Locale()
    {
    }

    public Locale(string tag, params (string Search, IConvertible Replace)[] values) => SetLocaleText(tag, values);

    public string LocaleTag { get; private set; } = "";

    public void SetLocaleText(string tag, params (string Search, IConvertible Replace)[] values)
    {
        (LocaleTag, this.values, isName) = (tag, values, false);
        Rewrite();
    }

    /// <summary>A player's name stands here as he wrote it, also if it is a key: people are called Ruby or Captain, too.</summary>
    public void SetPlayerName(string name)
    {
        (LocaleTag, values, isName) = (name, [], true);
        Rewrite();
    }

    // A hidden text sleeps through a change of the language.
    protected override void OnEnable()
    {
        base.OnEnable();
        if (lang != Lang.Null && lang != LocaleManager.I.GetCurrLang())
            Rewrite();
    }

    internal void Rewrite()
    {
        var language = LocaleManager.I;
        lang = language.GetCurrLang();
        Text = isName ? LocaleTag : language.GetLocaleString(LocaleTag, values);
        // A sentence may begin with a foreign name, so its first letter says nothing; what is not translated is on its own.
        RightToLeft = !isName && StringTable.BuiltIn.IsTranslated(LocaleTag, lang.Code()) ? lang.RunsRightToLeft() : null;
    }
}
