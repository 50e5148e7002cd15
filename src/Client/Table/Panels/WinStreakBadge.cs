using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using SkiaSharp;

namespace Ruzizezare.Client.Table;

/// <summary>A flame with the number of games that a player has won in a row. A tap explains it, and so do the first games by themselves.</summary>
internal sealed class WinStreakBadge : Row, IClickable
{
    private const int maxWinStreakTooltipShows = 3;
    private const float TipStays = 3;

    /// <summary>The longer the streak, the hotter the flame.</summary>
    private static readonly (int Threshold, SKColor Color)[] flames = [(10, Palette.Violet300), (5, Palette.Garnet300), (1, Palette.Brass300)];

    private readonly Sprite flame = new("common/flame") { Size = new Vector2(20) };
    private readonly Label number = new() { Style = Styles.Small with { Weight = 800, Color = Palette.Ivory100 } };
    private readonly Label words = new() { Style = Styles.Tip };

    /// <summary>The explanation. It needs the whole screen to find its place in.</summary>
    public readonly Tip tip;

    public WinStreakBadge()
    {
        Height = 26;
        Gap = 3;
        Padding = (8, 0, 10, 0);
        Active = false;
        CatchesPointer = true;
        Surface = new ChipSurface();
        Children.Add(flame);
        Children.Add(number);
        tip = new Tip { Layer = 5, Active = false, Children = { words } };
        Children.Add(new BgToolTipHandler(tip, this));
    }

    public void Show(int streak)
    {
        tip.Active = false;
        Active = streak > 0;
        if (!Active)
            return;
        number.Text = $"{streak}";
        flame.Tint = flames.First(flame => flame.Threshold <= streak).Color;
    }

    public void OnClick(PointerEvent pointer)
    {
        AudioManager.I.PlayClickEffect();
        ToggleTip();
    }

    /// <summary>Explains itself unasked in the first few games.</summary>
    public void ShowWinStreakTooltipOnGameStart()
    {
        var shown = GamePrefs.GetInt(Prefs.WinStreakTooltipShownCount);
        if (!Active || tip.Active || shown >= maxWinStreakTooltipShows)
            return;
        GamePrefs.SetInt(Prefs.WinStreakTooltipShownCount, shown + 1);
        GamePrefs.Flush();
        ToggleTip();
    }

    private void ToggleTip()
    {
        words.Text = LocaleManager.I.GetLocaleString("WS_TOOLTIP_DESC", ("NMBR", number.Text));
        AnimationManager.I.ToggleTooltip(tip, TipStays);
        if (tip.Active)
            tip.PointAt(this, under: true);
    }
}
