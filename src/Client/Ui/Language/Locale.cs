namespace Ruzizezare.Client.Ui;

/// <summary>
/// A text by its key, in the player's language, and written anew when that changes. Values take the place of the words that stand for
/// them: <c>new Locale("REACH_TO_UNLOCK", ("LVL", "12"))</c>. What players wrote themselves goes into a plain <see cref="Label"/>.
/// </summary>
public class Locale : Label
{
    private (string Search, string Replace)[] values = [];
    private Lang lang = Lang.Null;

    public Locale()
    {
    }

    public Locale(string tag, params (string Search, string Replace)[] values) => SetLocaleText(tag, values);

    public string LocaleTag { get; private set; } = "";

    public void SetLocaleText(string tag, params (string Search, string Replace)[] values)
    {
        LocaleTag = tag;
        this.values = values;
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
        Text = language.GetLocaleString(LocaleTag, values);
        // A sentence may begin with a foreign name, so its first letter says nothing; what is not translated is on its own.
        RightToLeft = StringTable.BuiltIn.IsTranslated(LocaleTag, lang.Code()) ? lang.RunsRightToLeft() : null;
    }
}
