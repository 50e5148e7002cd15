using System.Numerics;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Progress;

/// <summary>What a game has done to a streak. One that it has ended may be for sale.</summary>
internal abstract class StreakCard : BaseComponent
{
    private const float AppearSeconds = .3f;

    private readonly Button revive;
    private readonly Row content;

    protected StreakCard()
    {
        Grow = 1;
        Surface = new PanelSurface(18);
        revive = new Button("", Revive) { Name = "Revive", Kind = ButtonKind.Second, Format = ButtonSize.Small, Art = new Sprite("gem") { Size = new Vector2(26) }, Active = false };
        Children.Add(content = new Row { Inset = 0, Gap = 12, Padding = (14, 0), Justify = Align.Center, Children = { revive } });
    }

    /// <summary>What stands before the button.</summary>
    protected void Fill(params ReadOnlySpan<Node> parts)
    {
        for (var i = 0; i < parts.Length; i++)
            content.Children.Insert(i, parts[i]);
    }

    protected void Offer(long gems)
    {
        revive.Text = NumberFormatter.ToSimpleK(gems);
        revive.Active = true;
    }

    protected void SetAsked(bool isAsked) => revive.Waits = isAsked;

    protected void EndOffer() => revive.Active = false;

    protected override void OnStart()
    {
        base.OnStart();
        Alpha = 0;
        this.FadeTo(1, AppearSeconds).OnDone(Begin);
    }

    /// <summary>Shows the change. The card has just appeared.</summary>
    protected abstract void Begin();

    /// <summary>The player wants the streak back.</summary>
    protected abstract void Revive();
}
