/*
 * Tells a short tap from a long hold by the time between press and click. OnPress starts a timer
 * of one second that switches the rolling on; OnRelease and OnDisable cancel it. OnClick counts as
 * a tap only up to .35 seconds, so letting go between .35 and 1 second does nothing. IsOn is
 * changed by Switch alone, which also sets the caption and raises Held.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Passes;

/// <summary>A tap rolls once. Held down for a second it goes on rolling by itself, until the next press.</summary>
internal sealed class RollButton : Button, IPressable, IClickable
{
    private const double LongPress = 1, ShortPress = .35;

    private readonly Locale caption = new() { Style = Styles.Heading with { Size = 30, LineHeight = 34 }, MaxLines = 1, Shrinks = true, MaxWidth = 260 };
    private readonly Locale count = new() { Style = Styles.Small, MaxLines = 1, Shrinks = true, MaxWidth = 260 };
    private readonly string action;
    private double pressedAt;
    private TimedCall? hold;
    /// <summary>
    /// The present press has already had its effect, so the click that ends it must not roll as
    /// well.
    /// </summary>
    private bool isAnswered;

    public RollButton(string action, string thing)
    {
        this.action = action;
        (Format, Glows) = (ButtonSize.Large, true);
        caption.Color = count.Color = Styles.Button(ButtonKind.Main, ButtonSize.Large, off: false).Color;
        Art = new Row
        {
            Gap = 16,
            Children = { new Sprite(thing) { Size = new Vector2(72) }, new Column { Align = Align.Start, Children = { caption, count } } },
        };
        Clicked += () =>
        {
            if (IsOn)
                Switch(false);
            else
                Tapped?.Invoke();
        };
    }

    public event Action? Tapped;

    /// <summary>It goes on by itself, or does so no longer.</summary>
    public event Action<bool>? Held;

    public bool IsOn { get; private set; }

    public void ShowCount(int rolls) => count.SetLocaleText("LEFT_NUM", ("NMBR", rolls));

    public void Switch(bool on)
    {
        // Without this, a repeated call would raise Held again for a state that has not changed.
        if (IsOn == on)
            return;
        IsOn = on;
        caption.SetLocaleText(on ? "STOP_ROLLING" : action);
        Held?.Invoke(on);
    }

    void IPressable.OnPress(PointerEvent pointer)
    {
        OnPress(pointer);
        // Read before Switch clears IsOn; otherwise the press that stops the rolling would also
        // count as a tap.
        isAnswered = IsOn;
        if (IsOn)
        {
            Switch(false);
            return;
        }
        pressedAt = Stage.RealTime;
        hold = AfterReal(LongPress, () =>
        {
            isAnswered = true;
            // The button may have stopped inviting clicks during that second, so it is asked again
            // here.
            if (InvitesClick)
                Switch(true);
        });
    }

    void IPressable.OnRelease(PointerEvent pointer)
    {
        OnRelease(pointer);
        hold?.Cancel();
    }

    /// <summary>A player who held it for a while and let go has thought better of it.</summary>
    void IClickable.OnClick(PointerEvent pointer)
    {
        if (!isAnswered && Stage.RealTime - pressedAt <= ShortPress)
            Press();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        caption.SetLocaleText(action);
    }

    protected override void OnDisable()
    {
        // A button that disappears under the finger must not start rolling later.
        hold?.Cancel();
        base.OnDisable();
    }
}
