using Ruzizezare.Client.Ui.Art;

namespace Ruzizezare.Client.Ui.Components;

/// <summary>A sentence that speaks of a page: what stands between &lt;link=PAGE&gt; and &lt;/link&gt; leads there. Without a page it is a sentence like any other.</summary>
public sealed class HyperLinkHelper : Locale
{
    private const string BeginMark = "<link=PAGE>", EndMark = "</link>";

    private static readonly string lit = $"<color=#{Palette.Brass300.Red:X2}{Palette.Brass300.Green:X2}{Palette.Brass300.Blue:X2}>";

    private readonly string tag;

    public HyperLinkHelper(string tag)
    {
        this.tag = tag;
        Markup = true;
        Page = "";
        LinkClicked += _ => DeviceManager.OpenLink(Page);
    }

    /// <summary>Its address; empty if there is none.</summary>
    public string Page
    {
        get;
        set
        {
            field = value;
            SetLocaleText(tag, value == "" ? [(BeginMark, ""), (EndMark, "")] : [(BeginMark, lit + BeginMark), (EndMark, $"{EndMark}</color>")]);
        }
    }
}
