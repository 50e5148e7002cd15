/*
 * Draws a pot over five glasses and turns a number from 0 to 100 into how full each glass looks.
 * Show sets the number at once, while Pour returns an animation that tips the pot, calls Show for
 * the numbers in between and sets the pot upright again. Glasses and steam are both made from
 * places, so one index means the same glass in each.
 */
using System.Numerics;

namespace Ruzizezare.Client.Friends;

/// <summary>The meter itself: a pot that fills five glasses in their order.</summary>
internal sealed class TeaTray : Node
{
    private const int Levels = 4, PerGlass = 20;
    private const float Tipped = 12, TipSeconds = .3f;

    private static readonly (float X, float Y)[] places = [(26, 216), (146, 230), (270, 242), (394, 230), (512, 216)];

    private readonly Sprite pot = new("vip/tea/pot") { Size = new Vector2(260, 220), Left = 186, Top = 0 };
    private readonly Sprite[] glasses = [.. places.Select(static place => new Sprite("vip/tea/0") { Size = new Vector2(100, 130), Start = place.X, Top = place.Y })];
    private readonly Sprite[] steam = [.. places.Select(static place => new Sprite("vip/tea/steam") { Size = new Vector2(40, 60), Start = place.X + 30, Top = place.Y - 38, Active = false })];
    private int value;

    /// <summary>How full they are together, from 0 to 100.</summary>
    public void Show(int value)
    {
        this.value = value;
        foreach (var (i, glass) in glasses.Index())
        {
            // Each glass covers 20 points in four steps of 5, rounded down. At 50 the first two
            // clamp to 4, the third gets (50 - 40) * 4 / 20 = 2, and the last two fall below zero
            // and clamp to 0.
            var level = Math.Clamp((value - PerGlass * i) * Levels / PerGlass, 0, Levels);
            glass.PictureName = $"vip/tea/{level}";
            steam[i].Active = level == Levels;
        }
    }

    public Tween Pour(int to, float seconds)
    {
        // With nothing to pour the pot stays upright, but the caller still gets a tween to chain.
        if (to == value)
            return new Sequence().Wait(.1f);
        return new Sequence()
            .Append(Tween.Value(() => pot.Rotation, Tipped, TipSeconds, angle => pot.Rotation = angle))
            .Append(Tween.Value(() => (float)value, to, seconds, now => Show((int)now)))
            .Append(Tween.Value(() => pot.Rotation, 0, TipSeconds, angle => pot.Rotation = angle));
    }

    protected override void Build()
    {
        // The page is wider than the picture in a wide window.
        Children.Add(new Node
        {
            Width = 640,
            Top = 0,
            Bottom = 0,
            Children =
            {
                new TeaTable(edge: 100, atHarbour: false) { Left = 0, Right = 0, Top = 18, Height = 560 }, new Sprite("vip/tea/tray") { Size = new Vector2(640, 170), Top = 240 },
                pot, glasses, steam,
            },
        });
    }
}
