using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Table;

/// <summary>What a checker says to its player: the ring round it, and the dice that it can use.</summary>
internal sealed class TokenMarks : Node
{
    private static readonly TextStyle StepsStyle = new() { Size = 15, LineHeight = 18, Weight = 800, Color = Palette.Brass100 };

    private readonly Sprite ring = new();
    private readonly Label movableDiceRollsText = new() { Style = StepsStyle };
    private readonly Label movableDiceRollsText2 = new() { Style = StepsStyle with { Size = 18, LineHeight = 22, Color = Palette.Walnut800 } };
    private readonly Row countHolder;

    /// <summary>A larger one on brass, for players whom the server lets try it.</summary>
    private readonly Row countHolder2;

    public TokenMarks()
    {
        Size = new Vector2(2 * BoardPlan.CheckerRadius);
        Anchor = new Vector2(0, 1);
        Active = false;
        Children.Add(ring);
        Children.Add(countHolder = new Row
        {
            Height = 20,
            Padding = (7, 0),
            Surface = new ChipSurface(),
            Children = { movableDiceRollsText },
        });
        Children.Add(countHolder2 = new Row
        {
            Height = 24,
            Padding = (5, 0),
            Surface = new RibbonSurface(RibbonKind.Value),
            Children = { movableDiceRollsText2 },
        });
    }

    public Vector2 RingScale { set => ring.Scale = value; }

    /// <param name="steps">The dice; none shows no badge.</param>
    /// <param name="outwards">The side of the stack that is free: -1 above, 1 below.</param>
    public void ShowMovable(IReadOnlyList<int> steps, float outwards)
    {
        Active = true;
        ring.PictureName = "checker/movable";
        HideBadges();
        var (badge, text) = UserManager.I.userData is { newTokenHighlight: true } ? (countHolder2, movableDiceRollsText2) : (countHolder, movableDiceRollsText);
        badge.Active = steps.Count > 0;
        text.Text = string.Join(',', steps);
        badge.AnchoredPosition = new Vector2(0, -outwards * BoardPlan.CheckerRadius);
    }

    public void ShowSelected()
    {
        Active = true;
        ring.PictureName = "checker/chosen";
        HideBadges();
    }

    private void HideBadges() => countHolder.Active = countHolder2.Active = false;
}
