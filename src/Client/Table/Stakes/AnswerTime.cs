/*
 * Shows either a bar with the seconds left or a spinner; Show and ShowSpinner each switch all
 * three parts. It counts nothing itself: DoublingDiceModal passes in the time on each update.
 */
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Table;

/// <summary>The time for an answer runs down; after that only the server is waited for.</summary>
internal sealed class AnswerTime : Row
{
    private readonly Bar timerBar = new() { Width = 84, Height = 12 };
    private readonly Label timerText = new() { Style = Styles.Small with { Weight = 800 }, MinWidth = 40, Align = Align.End };
    private readonly Spinner spinner = new() { Size = new(22), Active = false };

    public void Show(float left, float whole)
    {
        spinner.Active = false;
        timerBar.Active = timerText.Active = true;
        // The whole must be above zero; 5 of 20 seconds fill .25 of the bar.
        timerBar.Value = left / whole;
        // Rounded up, so 4.2 counts as 5 and zero appears only at the end.
        timerText.Text = ClockTime.FormatSmallTime((int)MathF.Ceiling(left));
    }

    public void ShowSpinner()
    {
        spinner.Active = true;
        timerBar.Active = timerText.Active = false;
    }

    protected override void Build()
    {
        Height = 22;
        Gap = 8;
        Children.Add(timerBar);
        Children.Add(timerText);
        Children.Add(spinner);
    }
}
