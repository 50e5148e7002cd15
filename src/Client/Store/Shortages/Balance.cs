/*
 * Draws a balance with the player's gold on the left and the stake on the right. Weigh sets it at
 * once to a tilt that fits the shortage, and Level drops coins and swings it from there to level.
 * Both go through Lean, which moves beam and pans together and keeps the angle in tilt.
 */
using System.Numerics;

namespace Ruzizezare.Client.Store;

/// <summary>A balance that weighs what the player has against what the game asks.</summary>
internal sealed class Balance : Node
{
    private const float Arm = 150, LeastTilt = 3, MostTilt = 9, TiltOfAll = 16, LevelSeconds = .6f;

    private static readonly Vector2 pivot = new(220, 62), beamMiddle = new(165, 24), hook = new(70, 8), panSize = new(140, 150);

    private readonly Sprite beam = new("shared/balance/beam") { Size = new Vector2(330, 48), Left = pivot.X - beamMiddle.X, Top = pivot.Y - beamMiddle.Y };
    private readonly Node own = MakePan("gold/0", -1), stake = MakePan("gold/1", 1);
    private readonly Node dropped = new() { Inset = 0 };
    private float tilt;

    /// <summary>The more is missing, the lower the stake hangs.</summary>
    public void Weigh(long gold, long needed)
    {
        // Coins from an earlier Level would otherwise still lie in the pan.
        dropped.Children.Clear();
        // With 900 of 1000 the tilt is 3 + 16 * 0.1 = 4.6 degrees; with 400 it would be 12.6 and
        // is held at 9. Even the smallest shortage shows as 3 degrees or more, and Math.Max keeps
        // the divisor from being zero.
        Lean(gold >= needed ? 0 : Math.Min(MostTilt, LeastTilt + TiltOfAll * (needed - gold) / Math.Max(1, needed)));
    }

    /// <summary>The missing coins drop into the player's pan.</summary>
    public void Level(Action done)
    {
        for (var i = 0; i < 3; i++)
        {
            var coin = new Sprite("coin") { Size = new Vector2(36), Left = 34 + 18 * i, Top = 82, Shift = new Vector2(0, 130), Alpha = 0 };
            dropped.Children.Add(coin);
            new Sequence().Wait(.1f * i).Call(() => coin.Alpha = 1).Append(coin.ShiftTo(Vector2.Zero, .25f).With(Eases.InQuad)).For(coin);
        }
        // Starts at .3 seconds, just after the first coin has landed at .25, while the last one
        // lands at .45. The spring begins at the present tilt, so nothing jumps.
        Tween.Value(() => tilt, 0, LevelSeconds, Lean).With(Eases.Spring).Delay(.3f).For(this).OnDone(done);
    }

    protected override void Build()
    {
        Size = new Vector2(440, 300);
        KeepsDirection = true;
        // Index 1 is between the back of the pan and its coins, so the dropped ones fall in behind
        // the front.
        own.Children.Insert(1, dropped);
        Children.Add([new Sprite("shared/balance/foot") { Size = new Vector2(440, 300) }, own, stake, beam, new Sprite("shared/balance/hub") { Size = new Vector2(40), Left = 200, Top = 42 }]);
    }

    private void Lean(float degrees)
    {
        tilt = degrees;
        beam.Rotation = -degrees;
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        // The pans hang from the ends of the beam but do not turn with it. At 9 degrees the
        // player's pan rises by about 23 and moves inwards by about 2; the stake does the
        // opposite.
        own.Shift = new Vector2(Arm * (1 - cos), Arm * sin);
        stake.Shift = -own.Shift;
    }

    /// <summary>
    /// The side is -1 for left and 1 for right: 220 - 150 - 70 puts the left pan at 0, and 220 +
    /// 150 - 70 the right one at 300.
    /// </summary>
    private static Node MakePan(string coins, int side) => new()
    {
        Size = panSize,
        Left = pivot.X + side * Arm - hook.X,
        Top = pivot.Y - hook.Y,
        Children =
        {
            new Sprite("shared/balance/pan-back") { Size = panSize },
            new Sprite(coins) { Size = new Vector2(92, 66), Left = 24, Top = 72 },
            new Sprite("shared/balance/pan-front") { Size = panSize },
        },
    };
}
