using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Table;

/// <summary>The user's chance to win, as the server sees it. In the first games it says what it is.</summary>
public sealed class ProbabilityMeter : BaseComponent
{
    private const float SlideSeconds = .4f, PopSeconds = .2f, BarWidth = 92, TightWidth = 76, TooltipStays = 5;

    /// <summary>Up to which chance the bar has which colour.</summary>
    private static readonly PairList<float, BarTone> progressColors = new() { { .35f, BarTone.Garnet }, { .65f, BarTone.Brass }, { 1, BarTone.Jade } };

    private readonly Bar slider = new() { Height = 14 };
    private readonly Label winRateText = new() { Style = Styles.Number with { Size = 20, LineHeight = 24 } };
    private readonly Tip tooltip;
    private int maxTooltipShows = 3;
    private bool wasTooltipShown;
    private Tween? slide;
    private TimedCall? hiding;

    public ProbabilityMeter()
    {
        tooltip = new Tip
        {
            Width = 360,
            Active = false,
            Children =
            {
                new Column
                {
                    Grow = 1,
                    Align = Align.Start,
                    Children = { new Locale("PM_TOOLTIP_TITLE") { Style = Styles.Tip with { Weight = 800 } }, new Locale("PM_TOOLTIP_DESC") { Style = Styles.Tip } },
                },
            },
        };
        Children.Add(new Column { Gap = 4, Children = { winRateText, slider } });
        Children.Add(tooltip);
        Children.Add(new BgToolTipHandler(tooltip));
    }

    /// <summary>From the column's end to where the meter begins.</summary>
    internal float Reach { get; private set; }

    /// <summary>In the column it stands before the ways to talk.</summary>
    internal void TakePlace(DeskPlan? desk)
    {
        var isTight = desk is { IsTight: true };
        var width = slider.Width = isTight ? TightWidth : BarWidth;
        Size = new Vector2(width, 44);
        (Start, End) = desk == null ? (84f, float.NaN) : (float.NaN, isTight ? 134f : 148f);
        Reach = End + width;
        if (desk == null)
            this.At(20, .08f);
        else
            (AnchorMin, AnchorMax, Top) = (Vector2.Zero, Vector2.One, 6);
    }

    /// <summary>It has come, or gone: what stands beside it has other room.</summary>
    internal event Action? Toggled;

    protected override void OnEnable()
    {
        base.OnEnable();
        Toggled?.Invoke();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Toggled?.Invoke();
    }

    public void Show(ProbabilityMeterData data)
    {
        Active = true;
        SetProgress(data.WinRate, SlideSeconds);
        maxTooltipShows = data.MaxTooltipShows;
    }

    private void SetProgress(float progress, float seconds)
    {
        slide?.Kill();
        slide = Tween.Value(() => slider.Value, progress, seconds, value => slider.Value = value).For(this);
        winRateText.Text = LocalFigures.Percent((int)(progress * 100));
        if (progressColors.FirstOrDefault(band => band.Key >= progress) is { Key: > 0 } color)
            slider.Tone = color.Value;
        ShowIntroTooltip(TooltipStays);
    }

    /// <summary>News keep an open explanation open, and count as another showing. Once closed, it stays closed for this game.</summary>
    private void ShowIntroTooltip(float seconds)
    {
        var shown = GamePrefs.GetInt(Prefs.ProbabilityMeterTooltipShownCount);
        if (wasTooltipShown && !tooltip.Active || shown >= maxTooltipShows)
            return;
        GamePrefs.SetInt(Prefs.ProbabilityMeterTooltipShownCount, shown + 1);
        GamePrefs.Flush();
        wasTooltipShown = true;
        if (!tooltip.Active)
            tooltip.ScaleUpAndActivate(PopSeconds);
        tooltip.PointAt(slider);
        hiding?.Cancel();
        hiding = After(seconds, () => tooltip.ScaleDownAndDeactivate(PopSeconds));
    }
}
