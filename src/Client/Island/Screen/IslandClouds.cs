/*
 * Covers the island with two overlapping banks of cloud and draws them aside to show it again.
 * Cover puts both banks in place at once, without a tween; Part then shifts them outwards and
 * turns the node off. Each bank paints its heap from a fixed seed, so it looks the same at every
 * drawing.
 */
using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Island;

/// <summary>Clouds that cover the island between two levels, inside the glass.</summary>
internal sealed class IslandClouds : Node
{
    private const float PartSeconds = .9f;

    private static readonly SKRect glass = new(36, 30, 604, 606);

    private readonly Bank left = new(seed: 3), right = new(seed: 8);

    protected override void Build()
    {
        (Left, Top, Width, Height, Clips) = (glass.Left, glass.Top, glass.Width, glass.Height, true);
        // The bell is round above; below it only the clouds' feet would be cut.
        Children.Add(new Node { Left = 0, Top = 0, Width = glass.Width, Height = 2 * glass.Height, Clips = true, ClipRadius = glass.Width / 2, Children = { left, right } });
        (left.Left, right.Left) = (-70, 238);
        Active = false;
    }

    public void Cover()
    {
        // Tweens still running on the banks are stopped first, or they would go on changing the
        // Shift that is reset below.
        Stage.Tweens.KillAll(left);
        Stage.Tweens.KillAll(right);
        (Active, left.Shift, right.Shift) = (true, Vector2.Zero, Vector2.Zero);
    }

    /// <summary>
    /// Each bank is 400 wide in a glass of 568: the left one's right edge goes from 330 to -230,
    /// the right one's left edge from 238 to 798, so both end outside. The task completes at .54 s,
    /// while they are still moving; the node is turned off only at .9 s.
    /// </summary>
    public Task Part() => Awaitable.FromCallback(done =>
    {
        AudioManager.I.PlayEffect(IslandSounds.Clouds);
        new Sequence()
            .Append(left.ShiftTo(new Vector2(-560, 30), PartSeconds).With(Eases.InOutQuad))
            .Join(right.ShiftTo(new Vector2(560, 10), PartSeconds).With(Eases.InOutQuad))
            .CallAt(PartSeconds * .6f, done)
            .CallAt(PartSeconds, () => Active = false).For(this);
    });

    /// <summary>Heaped up from behind; the last ones hang a little over the sand.</summary>
    private sealed class Bank(int seed) : Node
    {
        private const int Rows = 8, PerRow = 4;

        protected override Caching Caching => Caching.Picture;

        protected override float Bleed => 150;

        protected override void Build() => (Top, Size) = (0, new Vector2(400, 560));

        protected override void Draw(SKCanvas canvas)
        {
            var chance = new Random(seed);
            for (var row = 0; row < Rows; row++)
                for (var i = 0; i < PerRow; i++)
                {
                    // Rows are painted from the top down, so each lies over the one behind it. One
                    // more call to Next here would change all puffs after it.
                    var (x, y, size) = ((i + .5f) * Width / PerRow + chance.Next(-34, 34), row * 68 + chance.Next(-16, 16), 96 + chance.Next(44));
                    canvas.Oval(x, y + 14, size, size * .7f, new SKColor(0xFF7FA6C6), .35f, blur: 16);
                    canvas.Oval(x, y, size, size * .66f, new SKColor(0xFFDCE9F5), .95f, blur: 9);
                    canvas.Oval(x - size * .1f, y - size * .2f, size * .7f, size * .34f, new SKColor(0xFFF8FCFF), .8f, blur: 12);
                }
        }
    }
}
