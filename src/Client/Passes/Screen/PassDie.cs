using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Passes;

/// <summary>One of the five things that a roll throws. It shows a number from 1 to 6.</summary>
internal abstract class PassDie : Node
{
    private const float DimAlpha = .5f, DimSeconds = .2f;

    protected PassDie(string glow, Vector2 size)
    {
        Size = size;
        KeepsDirection = true;
        Glow = new Sprite(glow) { Inset = 0, Alpha = 0 };
    }

    protected abstract Node Face { get; }

    /// <summary>Shows around the face while it is lit.</summary>
    protected Sprite Glow { get; }

    /// <param name="order">From left to right.</param>
    /// <param name="seconds">Until it lies still.</param>
    public abstract void Throw(int number, int order, float seconds);

    /// <summary>As it waits for a roll.</summary>
    public virtual void Reset()
    {
        Glow.Alpha = 0;
        Face.Alpha = 1;
    }

    public void Dim() => Face.FadeTo(DimAlpha, DimSeconds);

    /// <summary>It belongs to a combination.</summary>
    public void Light()
    {
        Face.FadeTo(1, DimSeconds);
        Glow.FadeTo(1, DimSeconds);
    }
}

/// <summary>A die that jumps out of the cup.</summary>
internal sealed class TumblerDie : PassDie
{
    private const float TurnsPerSecond = 14, JumpHeight = 90;
    private const int Hops = 3;

    private readonly Sprite shadow = new("events/dice/shadow") { Inset = 0 }, cube = new() { Inset = 0 };
    private readonly Vector2 fromCup;

    /// <param name="fromCup">The way from its place to the cup's mouth.</param>
    public TumblerDie(Vector2 fromCup) : base("events/dice/halo", new Vector2(168, 130))
    {
        this.fromCup = fromCup;
        Children.Add([shadow, Glow, cube]);
        Active = false;
    }

    protected override Node Face => cube;

    public override void Reset()
    {
        base.Reset();
        Active = false;
    }

    public override void Throw(int number, int order, float seconds)
    {
        Reset();
        Active = true;
        var touches = 0;
        Tween.Run(seconds, t =>
        {
            // Out of the cup in the first third, then smaller and smaller hops.
            var way = Math.Min(1, t * 1.8f);
            var hops = t * t * Hops;
            var hop = MathF.Abs(MathF.Sin(hops * MathF.PI)) * (1 - t);
            if (touches < (int)hops)
                AudioManager.I.PlayEffect(PassSounds.Knock, 1f / ++touches);
            Shift = fromCup * (1 - way);
            cube.Shift = new Vector2(0, JumpHeight * hop);
            shadow.Alpha = 1 - .6f * hop;
            var left = (int)MathF.Ceiling((1 - t) * seconds * TurnsPerSecond);
            Show((number - 1 + left) % 6 + 1, order + left);
        }).With(Eases.Linear).For(this);
    }

    private void Show(int number, int side) => cube.PictureName = string.Create(CultureInfo.InvariantCulture, $"events/dice/{number}{(side % 2 == 0 ? 'a' : 'b')}");
}

/// <summary>A propeller behind glass: it has as many blades as it shows.</summary>
internal sealed class PropellerDial : PassDie
{
    private const float Whirling = .7f, TurnsAtEnd = 1.25f;

    private readonly Sprite blades = new("events/dial/blades-4") { Inset = 0, Pivot = Middle }, whirl = new("events/dial/whirl") { Inset = 0, Pivot = Middle, Active = false };
    private readonly Label number = new() { Style = Styles.Number, Align = Align.Center, Left = 0, Right = 0, Top = 60 };
    private readonly Node face;

    public PropellerDial() : base("events/dial/lit", new Vector2(152, 160))
    {
        Children.Add(face = new Node { Inset = 0, Children = { new Sprite("events/dial/stand") { Inset = 0 }, whirl, blades, new Sprite("events/dial/hub") { Inset = 0 }, number } });
        Children.Add(Glow);
        Reset();
    }

    /// <summary>Where the blades turn, in shares of the picture from below.</summary>
    private static Vector2 Middle => new(.5f, 86f / 160);

    protected override Node Face => face;

    public override void Reset()
    {
        base.Reset();
        number.Text = "";
        face.Alpha = .62f;
    }

    public override void Throw(int number, int order, float seconds)
    {
        Reset();
        face.Alpha = 1;
        blades.Active = false;
        whirl.Active = true;
        Tween.Run(seconds, t =>
        {
            if (t < Whirling)
            {
                whirl.Rotation = t * seconds * 1500;
                return;
            }
            if (whirl.Active)
            {
                whirl.Active = false;
                blades.Active = true;
                blades.PictureName = string.Create(CultureInfo.InvariantCulture, $"events/dial/blades-{number}");
            }
            var left = (1 - t) / (1 - Whirling);
            blades.Rotation = -360 * TurnsAtEnd * left * left;
        }).With(Eases.Linear).For(this).OnDone(() =>
        {
            Show(number);
            AudioManager.I.PlayEffect(PassSounds.Knock);
        });
    }

    /// <summary>It stands still.</summary>
    public void Show(int shown)
    {
        face.Alpha = 1;
        blades.PictureName = string.Create(CultureInfo.InvariantCulture, $"events/dial/blades-{shown}");
        number.Text = $"{shown}";
    }
}
