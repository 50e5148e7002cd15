/*
 * Draws two decorations that move for a set time: a sprite that turns and slips of paper that
 * fall. The method that starts each one first kills the node's running tweens, so a second call
 * begins afresh instead of leaving two tweens to write the same value.
 */
using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Table;

/// <summary>Rays of light behind a prize. They turn slowly and come to rest: a page that stands still costs nothing.</summary>
public sealed class TurningBurst() : Sprite("burst/lit")
{
    private const float DegreesPerSecond = 6, TurnsFor = 12;

    public void Turn()
    {
        Stage.Tweens.KillAll(this);
        // OutQuad starts at twice its average speed, hence the half: 6 * 12 / 2 makes 36 degrees
        // in all, begun at 6 degrees per second.
        Tween.Run(TurnsFor, t => Rotation = -DegreesPerSecond * TurnsFor / 2 * t).With(Eases.OutQuad).For(this);
    }
}

/// <summary>Snippets of paper that rain down once, over the whole screen.</summary>
public sealed class ConfettiRain : Node
{
    private const int Count = 46;
    private const float Seconds = 6, FallShare = .55f, Above = 40;

    private static readonly SKColor[] papers = [Palette.Brass200, Palette.Brass300, Palette.Ivory100, new(0xFF7FA0FF), Palette.Garnet300];
    private readonly Snippet[] snippets = new Snippet[Count];
    private readonly SKPaint paint = new() { IsAntialias = true };
    private readonly SKPath paper = Sketch.Path("M0 -1.4L.5 .8H-.5Z");
    private float fallen;

    private readonly record struct Snippet(float Column, float Size, float Turn, float Delay, SKColor Color);

    protected override Caching Caching => Caching.None;

    protected override float Bleed => Above;

    public void Restart()
    {
        Stage.Tweens.KillAll(this);
        var chance = new Chance(14);
        // The delay is at most 1 - .55 = .45 of the time, so even the last snippet to start
        // finishes its fall within the tween.
        for (var i = 0; i < Count; i++)
            snippets[i] = new Snippet(
                chance.Next(), 5 + chance.Next() * 8, chance.Next() * 360, chance.Next() * (1 - FallShare),
                papers[i % papers.Length].Faded(.55f + chance.Next() * .45f));
        Tween.Run(Seconds, t =>
        {
            fallen = t;
            InvalidateDrawing();
        }).With(Eases.Linear).For(this);
    }

    protected override void Draw(SKCanvas canvas)
    {
        foreach (var snippet in snippets)
        {
            // The snippet's share of its own fall: at fallen .5, a delay of .225 gives .275 / .55
            // = .5. Up to 0 it still waits and from 1 it is through, so nothing is left once the
            // tween ends.
            var way = (fallen - snippet.Delay) / FallShare;
            if (way is <= 0 or >= 1)
                continue;
            canvas.Save();
            var sway = MathF.Sin(way * 14 + snippet.Turn) * 22;
            canvas.Translate(snippet.Column * Width + sway, (Height + 2 * Above) * way - Above);
            canvas.RotateDegrees(snippet.Turn + 900 * way);
            canvas.Scale(snippet.Size);
            paint.Color = snippet.Color;
            canvas.DrawPath(paper, paint);
            canvas.Restore();
        }
    }

    protected override void OnDestroy()
    {
        paint.Dispose();
        paper.Dispose();
    }
}
