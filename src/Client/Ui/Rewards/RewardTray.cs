using System.Numerics;

namespace Ruzizezare.Client.Ui;

/// <summary>
/// The café's hanging brass tray, on which everything comes that the player has won or bought, always with a glass of tea. It hangs from
/// beyond the upper edge of the screen, however far down its own foot is.
/// </summary>
public sealed class RewardTray : Node
{
    private const float ComeSeconds = .5f, SwaySeconds = .35f, Sway = 3;
    private const float BackFoot = 505, FrontFoot = 548, FirstX = 165, LastX = 365;
    private const int MostGoods = 6;

    private static readonly Vector2 art = new(600, 620);

    private readonly Node hung = new() { Size = art, Bottom = 0, Pivot = new Vector2(.5f, 1) };
    private readonly Node goods = new() { Inset = 0 };

    /// <summary>How much room a single thing has on the tray.</summary>
    public static Vector2 LoneRoom { get; } = new(240, 200);

    protected override void Build()
    {
        HangOnChain();
        hung.Children.Add(new Sprite("cards/tray/dish") { Size = art });
        hung.Children.Add(new Sprite("cards/tea") { Size = new Vector2(100, 104), Left = 440, Top = 450 });
        hung.Children.Add(goods);
        hung.Children.Add(new Sprite("cards/tray/chains") { Size = art });
        Children.Add(hung);
    }

    /// <summary>The drawn chain ends a little above the ring. Two of its links, again and again, lead on beyond the screen.</summary>
    private void HangOnChain()
    {
        const float TwoLinks = 28, FirstLink = 4, Side = 280;
        for (var i = 1; i <= 18; i++)
            hung.Children.Add(new Node
            {
                Clips = true,
                Left = Side,
                Top = FirstLink - i * TwoLinks,
                Size = new Vector2(art.X - 2 * Side, TwoLinks),
                Children = { new Sprite("cards/tray/dish") { Size = art, Left = -Side, Top = -FirstLink } },
            });
    }

    /// <summary>Lays these pictures on the tray instead of what lay there. What there is no room for is left out.</summary>
    public void Lay(IEnumerable<Node> pictures)
    {
        Clear();
        var things = pictures.Take(MostGoods).ToArray();
        var room = things.Length switch { 1 => LoneRoom, 2 => new Vector2(170, 140), 3 => new(165, 135), _ => new(124, 104) };
        // Those at the back come first, so that those in front cover their feet.
        foreach (var (i, thing) in things.Index().OrderBy(static entry => entry.Index % 2))
        {
            var x = things.Length switch
            {
                1 => (FirstX + LastX) / 2,
                2 => float.Lerp(FirstX, LastX, .2f + .6f * i),
                _ => float.Lerp(FirstX, LastX, (float)i / (things.Length - 1)),
            };
            var foot = things.Length > 2 && i % 2 == 0 ? BackFoot : FrontFoot;
            thing.Size = Vector2.Min(thing.Size, room);
            (thing.Left, thing.Top) = (x - thing.Width / 2, foot - thing.Height);
            goods.Children.Add(thing);
        }
    }

    public void Clear()
    {
        foreach (var thing in goods.Children.ToArray())
            thing.Destroy();
    }

    /// <summary>Comes down from above and settles.</summary>
    public void ComeDown(Action arrived)
    {
        Stage.Tweens.KillAll(hung);
        hung.Shift = new Vector2(0, art.Y);
        hung.Rotation = 0;
        new Sequence()
            .Append(hung.ShiftTo(Vector2.Zero, ComeSeconds).With(Eases.OutQuad))
            .Call(arrived)
            .Append(hung.TurnTo(Sway, SwaySeconds).With(Eases.Out))
            .Append(hung.TurnTo(-Sway, 2 * SwaySeconds).With(Eases.InOutQuad))
            .Append(hung.TurnTo(0, SwaySeconds).With(Eases.InOutQuad))
            .For(hung);
    }
}
