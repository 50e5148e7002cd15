/*
 * Stacks sprites into a bell with dice in it and shows it in one of two ways. ShowAtRest puts the
 * parts straight into their final state. Fall begins with that state, moves the parts to their
 * starting points and plays them back into place.
 */
using System.Numerics;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Store;

/// <summary>Premium dice under a glass bell. They can be seen falling into their place.</summary>
internal sealed class DiceBell : Pressable
{
    private const float FallSeconds = .9f, LightSeconds = .6f, CoverSeconds = .5f, FromAbove = 300;

    private static readonly Vector2 art = new(150, 180);

    private readonly Sprite shine = new("burst/lit") { Size = new Vector2(360), Left = -105, Top = -76 };
    private readonly Sprite dice = new() { Size = new Vector2(78, 62), Left = 36, Top = 84 };
    private readonly Sprite glass = new("vip/bell/glass") { Size = art };

    public string? Dice { set => dice.PictureName = Addresses.GetNeutralDiceFaceAddress(value); }

    public void ShowAtRest()
    {
        Stage.Tweens.KillAll(this);
        (dice.Shift, dice.Rotation, dice.Alpha, glass.Shift, glass.Alpha, shine.Alpha) = (Vector2.Zero, 0, 1, Vector2.Zero, 1, .8f);
    }

    public void Fall()
    {
        // Ends a fall that is still running, whose tweens would pull at the same parts, and resets
        // what the next line leaves alone, such as the alpha of the dice.
        ShowAtRest();
        (dice.Shift, dice.Rotation, glass.Shift, glass.Alpha, shine.Alpha) = (new Vector2(0, FromAbove), 540, new Vector2(0, 90), 0, 0);
        // Join runs beside the step before it, so .9 s of falling, .6 s of light and .5 s of
        // covering make 2 seconds.
        new Sequence()
            .Append(dice.ShiftTo(Vector2.Zero, FallSeconds).With(Eases.OutBounce))
            .Join(dice.TurnTo(0, FallSeconds).With(Eases.Out))
            .Append(shine.FadeTo(.8f, LightSeconds))
            .Append(glass.ShiftTo(Vector2.Zero, CoverSeconds).With(Eases.Out))
            .Join(glass.FadeTo(1, CoverSeconds))
            .For(this);
    }

    protected override void Build()
    {
        Size = art;
        CatchesPointer = true;
        Children.Add([shine, new Sprite("vip/bell/foot") { Size = art }, dice, glass]);
    }

    protected override void Refresh()
    {
    }
}
