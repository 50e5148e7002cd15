using System.Globalization;

namespace Ruzizezare.Client.Ui;

/// <summary>A number that counts to its new value in about ten steps.</summary>
public class NumberAnimator : Label
{
    private const double StepSeconds = .05;
    private int shown;
    private TimedCall? count;

    public NumberAnimator() => Show(0);

    public void UpdateNumber(int newValue, bool showAnimation)
    {
        // Whatever still counts towards an older value would bring it back.
        count?.Cancel();
        if (!showAnimation || newValue == shown)
        {
            Show(newValue);
            return;
        }
        var step = Math.Max(1, Math.Abs((long)newValue - shown) / 10);
        count = Every(StepSeconds, StepOn, firstAfter: 0);

        void StepOn()
        {
            Show((int)(newValue > shown ? Math.Min(newValue, shown + step) : Math.Max(newValue, shown - step)));
            if (shown == newValue)
                count?.Cancel();
        }
    }

    private void Show(int value)
    {
        shown = value;
        Text = value.ToString(CultureInfo.InvariantCulture);
    }
}
