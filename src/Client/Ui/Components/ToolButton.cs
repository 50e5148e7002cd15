using System.Numerics;
using Ruzizezare.Client.Ui.Art;

namespace Ruzizezare.Client.Ui.Components;

/// <summary>A small panel to press: a drawn picture over one word. While the rules forbid it, it looks off and still answers, with the reason.</summary>
public class ToolButton : Pressable
{
    /// <summary>From the button's lower edge to its word.</summary>
    internal const float CaptionFoot = 6;

    internal static readonly TextStyle Caption = new() { Size = 17, LineHeight = 20, Weight = 700, Cut = FontCut.SemiCondensed, Color = Palette.Ivory100 };

    private readonly Node art;
    private readonly Locale caption = new()
    {
        Style = Caption,
        Left = 6,
        Right = 6,
        Bottom = CaptionFoot,
        Align = Align.Center,
        MaxLines = 1,
        Shrinks = true,
    };

    public ToolButton(string text, Node art)
    {
        this.art = art;
        art.AnchoredPosition = new Vector2(0, 12);
        caption.SetLocaleText(text);
        Children.Add(art);
        Children.Add(caption);
    }

    public bool LooksOff
    {
        get;
        set
        {
            field = value;
            art.Alpha = value ? .5f : 1;
            caption.Color = value ? Palette.Mist300 : null;
        }
    }

    /// <summary>Wider than high, with larger letters.</summary>
    public bool IsLarge { set => caption.Style = value ? Caption with { Size = 20, LineHeight = 24 } : Caption; }

    protected override void Refresh() => Scale = new Vector2(IsPressed && !LooksOff ? .96f : 1);

    protected override void Build()
    {
        Width = 100;
        Height = 92;
        CatchesPointer = true;
        Surface = new PanelSurface(18);
    }
}
