using System.Numerics;

namespace Ruzizezare.Client.Coop;

/// <summary>The lighthouse keeper lives behind the tower. He comes out when the wheel has been kind, and celebrates when the light is on.</summary>
internal sealed class CoopCrab : Node
{
    private const float Scaled = .56f, Home = -128, WalkSeconds = .55f, WaveSeconds = 1, JumpSeconds = 1.8f;

    private readonly Sprite face = Make("body", 180, 132, 0, 0);
    private readonly Sprite left = Make("claw-left", 90, 88, -38, 8), right = Make("claw-right", 90, 88, 128, 8);
    private readonly Node body;

    public CoopCrab()
    {
        (Size, KeepsDirection, Active) = (new Vector2(180, 132) * Scaled, true, false);
        // The claws turn where they hang on the body.
        (left.Pivot, right.Pivot) = (new Vector2(78 / 90f, 12 / 88f), new Vector2(12 / 90f, 12 / 88f));
        body = new Node { Inset = 0, Children = { left, right, face } };
        Children.Add([Make("shade", 180, 24, 0, 112), body]);
    }

    /// <summary>Waves, and goes back to work.</summary>
    public void Greet() => ComeOut("body")
        .Append(Tween.Run(WaveSeconds, t => Wave(22 * MathF.Sin(t * 3 * MathF.Tau))).With(Eases.Linear))
        .Append(this.ShiftTo(new Vector2(Home, 0), WalkSeconds).With(Eases.InQuad))
        .Join(Walk())
        .Append(this.FadeTo(0, .1f))
        .Call(Hide).For(this);

    /// <summary>Jumps for joy, and stays to see the light.</summary>
    public void Cheer() => ComeOut("laugh").Append(Tween.Run(JumpSeconds, t =>
    {
        var strength = 1 - t;
        body.Shift = new Vector2(0, 26 * strength * MathF.Abs(MathF.Sin(t * 5 * MathF.PI)));
        Wave(20 * strength * MathF.Sin(t * 5 * MathF.Tau));
    }).With(Eases.Linear)).For(this);

    public void Hide()
    {
        Stage.Tweens.KillAll(this);
        Active = false;
    }

    private Sequence ComeOut(string mood)
    {
        Stage.Tweens.KillAll(this);
        face.PictureName = $"events/crab/{mood}";
        (Active, Alpha, Shift, body.Shift) = (true, 0, new Vector2(Home, 0), Vector2.Zero);
        Wave(0);
        return new Sequence().Append(this.FadeTo(1, .12f)).Join(this.ShiftTo(Vector2.Zero, WalkSeconds).With(Eases.OutQuad)).Join(Walk());
    }

    /// <summary>Sideways, of course.</summary>
    private Tween Walk() => Tween.Run(WalkSeconds, t => body.Rotation = 5 * MathF.Sin(t * 3 * MathF.Tau)).With(Eases.Linear);

    private void Wave(float degrees) => (left.Rotation, right.Rotation) = (degrees, -degrees);

    private static Sprite Make(string name, float width, float height, float x, float y) =>
        new($"events/crab/{name}") { Size = new Vector2(width, height) * Scaled, Left = x * Scaled, Top = y * Scaled };
}
