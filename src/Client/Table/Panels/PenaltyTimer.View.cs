/*
 * Builds what is seen of the reserve: a caption with one clock for running and one for paused, the
 * time below it, and a ring. A click opens an explanation that holds a second PenaltyTimer, which
 * is given this one's duration, time and running state and then counts by itself. The explanation
 * closes after three seconds or at the next click. ShowTime brings the counted values to the label
 * and the ring.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Table;

public partial class PenaltyTimer
{
    private const float TooltipSeconds = .3f, TooltipStays = 3;

    /// <summary>Stands in the place of the turn's ring while the reserve runs.</summary>
    public readonly TimeRing selfImage = new() { Color = Palette.Garnet300, Active = false };
    private readonly Locale caption = new("RESERVE_TIME") { MaxLines = 1, Shrinks = true };
    private readonly Label timerText = new();
    private readonly Sprite activatedClock = Clock(Palette.Garnet300), deactivatedClock = Clock(Palette.Mist300);
    private PenaltyTimer? dummyTimer;
    private Column? tooltip;
    private Sequence? closingSeq;

    /// <summary>The explanation opens towards the middle of the table.</summary>
    public bool OpensUpwards { get; init; }

    private bool IsTooltipOpen => tooltip is { Active: true };

    protected override void Build()
    {
        Children.Add(new Row { Gap = 4, Children = { activatedClock, deactivatedClock, caption } });
        Children.Add(timerText);
        CatchesPointer = true;
        Dress(isLarge: false);
    }

    /// <summary>Beside a large board there is room for larger letters.</summary>
    public void Dress(bool isLarge, FontCut cut = FontCut.Normal)
    {
        Align = isLarge ? Align.Start : Align.Center;
        Gap = isLarge ? 1 : 0;
        caption.Style = isLarge ? Styles.Small with { Size = 20, LineHeight = 24, Cut = cut, Color = Palette.Mist200 } : Styles.Small with { Size = 16, LineHeight = 20 };
        timerText.Style = isLarge ? Styles.Number with { Size = 27, LineHeight = 32 } : Styles.Number with { Size = 20, LineHeight = 24 };
    }

    public void OnClick(PointerEvent pointer) => ToggleTooltip();

    /// <summary>Explains the reserve, once some of it was needed.</summary>
    public void ToggleTooltip()
    {
        // With a full reserve InitializeTimer leaves both clocks dark, and a click does nothing;
        // an explanation that is open can still be closed.
        if (!activatedClock.Active && !deactivatedClock.Active && !IsTooltipOpen)
            return;
        // Otherwise the pending close of an earlier opening could shut one that was opened again
        // within its three seconds.
        closingSeq?.Kill();
        if (IsTooltipOpen)
        {
            CloseTooltip();
            return;
        }
        OpenTooltip();
        closingSeq = new Sequence().Wait(TooltipStays).Call(CloseTooltip);
        closingSeq.For(this);
    }

    private void OpenTooltip()
    {
        // Made at the first opening, because it contains a PenaltyTimer: made in Build, each timer
        // would build another without end.
        tooltip ??= MakeTooltip();
        tooltip.Active = true;
        // Has to come before StartTimer: once marked as a dummy, it lights neither clocks nor ring
        // and arms no opening beeps. The warning time of 0 keeps its last seconds silent, too.
        dummyTimer!.InitializeTimer(timeDuration, 0, -1, dummy: true);
        dummyTimer.StartTimer(stateTime, timeDuration, 0);
        // StartTimer has set it running, but beside a paused reserve it must stand still.
        dummyTimer.isRunning = isRunning;
        tooltip.Scale = Vector2.Zero;
        tooltip.ScaleTo(1, TooltipSeconds).With(Eases.OutBack);
    }

    private void CloseTooltip()
    {
        dummyTimer!.PauseTimer();
        var closing = tooltip!;
        // It stays active until it has shrunk, so IsTooltipOpen is still true meanwhile.
        closing.ScaleTo(0, TooltipSeconds).With(Eases.InBack).OnDone(() => closing.Active = false);
    }

    /// <summary>
    /// Opening upwards, its lower edge stands 26 above the timer's upper edge; otherwise its upper
    /// edge hangs 26 below the lower one.
    /// </summary>
    private Column MakeTooltip()
    {
        var tip = new Column
        {
            IgnoreLayout = true,
            Width = 260,
            Padding = (18, 12),
            Gap = 6,
            Surface = new TipSurface(),
            AnchorMin = new Vector2(.5f, OpensUpwards ? 1 : 0),
            AnchorMax = new Vector2(.5f, OpensUpwards ? 1 : 0),
            Pivot = new Vector2(.5f, OpensUpwards ? 0 : 1),
            AnchoredPosition = new Vector2(0, OpensUpwards ? 26 : -26),
            Layer = 5,
            Active = false,
            Children =
            {
                (dummyTimer = new PenaltyTimer { CatchesPointer = false, caption = { Color = Styles.Tip.Color }, timerText = { Color = Styles.Tip.Color } }),
                new Locale("RESERVE_TIME_INFO") { Style = Styles.Tip, Align = Align.Center },
            },
        };
        Children.Add(tip);
        return tip;
    }

    private void ShowTime(int seconds)
    {
        // 125 seconds read 2:05. The ring takes its share from fill, which callers must bring up
        // to date first.
        timerText.Text = $"{seconds / 60}:{seconds % 60:00}";
        selfImage.FillAmount = fill;
        selfImage.Seconds = seconds;
    }

    private static Sprite Clock(SkiaSharp.SKColor color) => new(Icons.ClockOutline) { Size = new Vector2(16), Tint = color, Active = false };
}
