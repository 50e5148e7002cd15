using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Table;

/// <summary>One step of an offer to double: the cube as it would stand, what is asked, and what both players would play for.</summary>
internal sealed class OfferFrame : Column
{
    private readonly DoublingCube cube = new() { Size = new Vector2(54) };
    private readonly Label stake = new() { Style = Styles.Heading with { Color = Palette.Brass300 } };

    /// <param name="belowStake">The time for the answer, where there is one.</param>
    public OfferFrame(string title, string sentence, Node belowStake)
    {
        Sentence = new Locale(sentence) { Style = Styles.Small with { Size = 16, LineHeight = 20, Color = Palette.Mist200 }, MaxLines = 2, Shrinks = true };
        Children.Add(new Row
        {
            Gap = 14,
            Children =
            {
                cube,
                new Column
                {
                    Grow = 1,
                    Align = Align.Start,
                    Children = { new Locale(title) { Style = Styles.Number with { Size = 23 }, MaxLines = 1, Shrinks = true }, Sentence },
                },
                new Column
                {
                    Align = Align.End,
                    Gap = 2,
                    Children = { new Row { Gap = 6, Children = { new Sprite("coin") { Size = new Vector2(28) }, stake } }, belowStake },
                },
            },
        });
    }

    public Locale Sentence { get; }

    public void ShowStake(long amount, int value)
    {
        stake.Text = NumberFormatter.ToSimpleK(amount);
        cube.Value = value;
    }

    protected override void Build()
    {
        Inset = 0;
        Padding = (16, 10);
        Gap = 8;
        Justify = Align.Center;
        Align = Align.Stretch;
        Surface = new BrassSurface(22);
    }
}
