using System.Numerics;
using Ruzizezare.Client.Core;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Engine;

namespace Ruzizezare.Client.Table;

/// <summary>One step of an offer to double: the cube as it would stand, what is asked, and what both players would play for.</summary>
internal sealed class OfferFrame : Column
{
    private readonly DoublingCube cube = new() { Size = new Vector2(72) };
    private readonly Label stake = new() { Style = Styles.Heading with { Color = Palette.Brass300 } };

    public OfferFrame(string title, string sentence)
    {
        Sentence = new Locale(sentence) { Style = Styles.Small with { Color = Palette.Mist200 } };
        Children.Add(new Row
        {
            Gap = 16,
            Children =
            {
                cube,
                new Column { Grow = 1, Align = Align.Start, Gap = 2, Children = { new Locale(title) { Style = Styles.Heading }, Sentence } },
                new Column
                {
                    Align = Align.End,
                    Gap = 2,
                    Children = { new Locale("NEW_STAKE") { Style = Styles.Small }, new Row { Gap = 6, Children = { new Sprite("coin") { Size = new Vector2(30) }, stake } } },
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
        Padding = 20;
        Gap = 16;
        Justify = Align.Center;
        Align = Align.Stretch;
        Surface = new BrassSurface(24);
    }
}
