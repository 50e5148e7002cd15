using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Ui;

/// <summary>Says for a moment, beside a part of a pass, what is missing for it.</summary>
internal sealed class TierTip : Tip
{
    private readonly Locale text = new() { Style = Styles.Tip };

    public TierTip()
    {
        (Active, Layer) = (false, 3);
        Children.Add(text);
    }

    public void Explain(Node place, string reason)
    {
        text.SetLocaleText(reason);
        Active = true;
        PointAt(place);
        this.ScaleUpAndActivate(.3f);
        new Sequence().Wait(2.5f).Append(this.ScaleTo(0, .3f).With(Eases.InBack)).Call(() => Active = false).For(this);
    }
}
