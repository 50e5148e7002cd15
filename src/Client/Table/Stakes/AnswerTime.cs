using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Engine;

namespace Ruzizezare.Client.Table;

/// <summary>The time for an answer runs down; after that only the server is waited for.</summary>
internal sealed class AnswerTime : Row
{
    private readonly Bar timerBar = new() { Grow = 1 };
    private readonly Label timerText = new() { Style = Styles.Number, MinWidth = 64, Align = Align.End };
    private readonly Spinner spinner = new() { Size = new Vector2(28), Active = false };

    public void Show(float left, float whole)
    {
        spinner.Active = false;
        timerBar.Active = timerText.Active = true;
        timerBar.Value = left / whole;
        timerText.Text = ClockTime.FormatSmallTime((int)MathF.Ceiling(left));
    }

    public void ShowSpinner()
    {
        spinner.Active = true;
        timerBar.Active = timerText.Active = false;
    }

    protected override void Build()
    {
        Height = 28;
        Gap = 12;
        Padding = (4, 0);
        Justify = Align.Center;
        Children.Add(timerBar);
        Children.Add(timerText);
        Children.Add(spinner);
    }
}
