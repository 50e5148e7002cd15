using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Table;

/// <summary>One step of an offer to double: the cube as it would stand, what is asked, and what both players would play for.</summary>
internal sealed class OfferFrame : Column
{
    private readonly DoublingCube cube = new();
    private readonly Sprite coin = new("coin");
    private readonly Label stake = new();
    private readonly Locale title;

    /// <param name="belowStake">The time for the answer, where there is one.</param>
    public OfferFrame(string title, string sentence, Node belowStake)
    {
        Sentence = new Locale(sentence) { MaxLines = 2, Shrinks = true };
        this.title = new Locale(title) { MaxLines = 1, Shrinks = true };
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
                    Children = { this.title, Sentence },
                },
                new Column
                {
                    Align = Align.End,
                    Gap = 2,
                    Children = { new Row { Gap = 6, Children = { coin, stake } }, belowStake },
                },
            },
        });
        IsLarge = false;
    }

    public Locale Sentence { get; }

    /// <summary>Between the points of a large board there is room for larger letters.</summary>
    public bool IsLarge
    {
        set
        {
            cube.Size = new Vector2(value ? 84 : 54);
            coin.Size = new Vector2(value ? 36 : 28);
            stake.Style = (value ? Styles.Title with { Size = 32, LineHeight = 38 } : Styles.Heading) with { Color = Palette.Brass300 };
            title.Style = value ? Styles.Title with { Size = 32, LineHeight = 38 } : Styles.Number with { Size = 23 };
            Sentence.Style = Styles.Small with { Size = value ? 20 : 16, LineHeight = value ? 25 : 20, Color = Palette.Mist200 };
            Padding = value ? (20, 14) : (16, 10);
            Surface = new BrassSurface(value ? 26 : 22);
        }
    }

    public void ShowStake(long amount, int value)
    {
        stake.Text = NumberFormatter.ToSimpleK(amount);
        cube.Value = value;
    }

    protected override void Build()
    {
        Inset = 0;
        Gap = 8;
        Justify = Align.Center;
        Align = Align.Stretch;
    }
}
