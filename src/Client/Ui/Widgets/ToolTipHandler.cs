using Ruzizezare.Client.Core;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Engine;

namespace Ruzizezare.Client.Ui;

/// <summary>Tells what is in a gift before it is opened. There is one such tip for all gifts of a screen; it goes from one to the next.</summary>
public class ToolTipHandler : Node
{
    private const float ReadingTime = 3;

    private readonly Tip tip = new() { Active = false };
    private Node? shownFor;

    /// <summary>Opens the tip over a gift, or closes it there. An avatar that the player has already is no news: leave it out.</summary>
    /// <param name="avatar">The name of its picture.</param>
    public void ActivateToolTip(Node gift, long gold, long gems, string? avatar = null)
    {
        var wasShownFor = tip.Active ? shownFor : null;
        if (tip.Active)
            DisableActiveToolTip();
        if (wasShownFor == gift)
            return;
        shownFor = gift;
        tip.Children.Clear();
        if (gold > 0)
            AddReward("coin", NumberFormatter.ToSimpleK(gold));
        if (gems > 0)
            AddReward("gem", NumberFormatter.ToSimpleK(gems));
        if (!string.IsNullOrEmpty(avatar))
            tip.Children.Add(new Avatar { Width = 44, Height = 44, Face = avatar });
        tip.Active = true;
        tip.PointAt(gift);
        tip.ScaleUpAndActivate(.2f);
        new Sequence().Wait(ReadingTime).Call(DisableActiveToolTip).For(tip);
    }

    public void DisableActiveToolTip()
    {
        Stage.Tweens.KillAll(tip);
        tip.Active = false;
    }

    protected override void Build()
    {
        Inset = 0;
        Children.Add(tip);
    }

    private void AddReward(string picture, string amount) => tip.Children.Add(new Row
    {
        Gap = 6,
        Children = { new Sprite(picture) { Width = 36, Height = 36 }, new Label(amount) { Style = Tip.Text with { Weight = 800 } } },
    });
}
