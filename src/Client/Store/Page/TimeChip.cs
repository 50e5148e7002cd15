using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Store;

/// <summary>The time that is left, on a small dark plate.</summary>
internal sealed class TimeChip : Row
{
    private readonly CountDownTimer timer = new() { Style = Styles.Label with { Size = 17, LineHeight = 22 } };

    /// <param name="phrase">The key of a few words before the time.</param>
    public void StartTimer(double seconds, string phrase = "")
    {
        timer.timerParameters = new() { phrase = phrase };
        timer.StartTimer(seconds);
        Active = timer.Active;
    }

    protected override void Build()
    {
        Height = 34;
        Gap = 6;
        Padding = (12, 0);
        Surface = new ChipSurface();
        Children.Add([new Sprite(Icons.ClockOutline) { Size = new Vector2(20), Tint = Palette.Brass300 }, timer]);
    }
}
