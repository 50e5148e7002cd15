using System.Numerics;
using Ruzizezare.Client.Ui.Art;

namespace Ruzizezare.Client.Ui.Components;

/// <summary>The time that is left, beside a small clock, on any picture. Without any time it is not there.</summary>
public sealed class TimeChip : Row
{
    public TimeChip()
    {
        Children.Add(new Sprite(Icons.ClockOutline) { Size = new Vector2(22), Tint = Palette.Brass300 });
        Children.Add(Timer);
    }

    public CountDownTimer Timer { get; } = new() { Style = Chip.Calm };

    public void ShowTime(double seconds)
    {
        Timer.StartTimer(seconds);
        Active = seconds > 0;
    }

    protected override void Build()
    {
        Height = 34;
        Gap = 6;
        Padding = (10, 0, 14, 0);
        Surface = new ChipSurface();
    }
}
