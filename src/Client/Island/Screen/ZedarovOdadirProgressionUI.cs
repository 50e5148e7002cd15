/*
 * Shows the levels as points on a line that is lit as far as the player has come. SetLevel chooses
 * which levels the points stand for, Place spreads them over the width, and Track draws the line
 * between them. The two animations first move the light along the points now shown, then fade the
 * road out, call SetLevel for the new level unseen, and fade it in again. They therefore count on
 * SetLevel having been called for the level they start from. The great chest is no part of the
 * road, so it does not fade.
 */
using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Island;

/// <summary>
/// The way through the levels, with the great treasure at its end. Far from the end it shows the last levels up to the present one, dots, and the last
/// but one; near it, all that are left.
/// </summary>
public sealed class ZedarovOdadirProgressionUI : Node
{
    private const int StartingPoints = 4, AllowedPoints = 8;
    private const float PointWidth = 40, ChestWidth = 64, TurnSeconds = .18f;

    private readonly Node road = new() { Inset = 0 };
    private readonly Track track = new();
    /// <summary>
    /// Made once and used again. SetLevel fills them from the front, and Place relies on the active
    /// ones coming first.
    /// </summary>
    private readonly ZedarovOdadirLevelPointerUI[] points = [.. Enumerable.Range(0, AllowedPoints).Select(static _ => new ZedarovOdadirLevelPointerUI())];
    private readonly Row dots = new() { Gap = 6 };
    private int maxLevel;
    private bool hasDots;

    /// <summary>The great treasure's chest.</summary>
    public EventEndChest EndChest { get; } = new();

    /// <summary>How many points of the way are reached.</summary>
    private float Progress { get => track.Share; set => track.Show(value); }

    private int PointCount => points.Count(static point => point.Active);

    protected override void Build()
    {
        Height = 64;
        for (var i = 0; i < 3; i++)
            dots.Children.Add(new Node { Size = new Vector2(6), Surface = new Dot() });
        road.Children.Add([track, dots, .. points]);
        Children.Add(road);
        Children.Add(EndChest);
    }

    public void SetLevel(int level, int levels)
    {
        // Kept for Turn, which is told only the level.
        maxLevel = levels;
        EndChest.Show(levels, isActive: level >= levels);
        var final = levels - 1;
        var first = Math.Max(1, final - AllowedPoints + 1);
        hasDots = level < first;
        // With 20 levels the last point is 19, and 12 to 19 fit. Level 5 lies before 12, so 2, 3,
        // 4, 5, dots and 19 are shown; level 15 gets 12 to 19 without dots. With a single level
        // there is no point at all, and Max keeps the count given to Range from going below zero.
        var shown = hasDots ? [.. Enumerable.Range(Math.Max(1, level - StartingPoints + 1), StartingPoints), final] : Enumerable.Range(first, Math.Max(0, final - first + 1)).ToArray();
        foreach (var (i, point) in points.Index())
        {
            point.Active = i < shown.Length;
            if (point.Active)
                point.Init(shown[i], ZedarovOdadirManager.Table.IsACheckpointLevel(shown[i]), shown[i] < level, shown[i] == level);
        }
        dots.Active = hasDots;
        Place();
        // Counts points, not levels: level 15 among 12 to 19 gives 4. On the last level it is one
        // more than there are points, which lights the line up to the chest.
        Progress = level > final ? shown.Length + 1 : Array.IndexOf(shown, level) + 1;
    }

    /// <summary>The level is done, and the light goes on to the next one.</summary>
    public async Task PlayNextLevelAnimation(int startLevel)
    {
        if (Find(startLevel) is not { } done)
            return;
        done.Init(startLevel, ZedarovOdadirManager.Table.IsACheckpointLevel(startLevel), completed: true, active: false);
        AudioManager.I.PlayEffect(IslandSounds.Progress);
        await GoTo(Progress + 1, .6f);
        await Turn(startLevel + 1);
    }

    public async Task PlayLevelLostAnimation(int startLevel, int levelToGoTo)
    {
        if (levelToGoTo >= startLevel)
            return;
        AudioManager.I.PlayEffect(IslandSounds.Progress);
        // A level that is not among the points gives -1 + 1 = 0, and the light goes out along the
        // whole line before the road turns.
        await GoTo(Array.FindIndex(points, point => point.Active && point.Value == levelToGoTo) + 1, .8f);
        await Turn(levelToGoTo);
    }

    public ZedarovOdadirLevelPointerUI? Find(int level) => points.FirstOrDefault(point => point.Active && point.Value == level);

    public ZedarovOdadirLevelPointerUI? FindCheckpoint() => points.FirstOrDefault(static point => point.Active && ZedarovOdadirManager.Table.IsACheckpointLevel(point.Value));

    protected override void OnResize()
    {
        base.OnResize();
        Place();
    }

    private Task GoTo(float progress, float seconds) => Awaitable.FromCallback(done => Tween.Value(() => Progress, progress, seconds, value => Progress = value).For(this).OnDone(done));

    /// <summary>Shows the way as it is seen from another level.</summary>
    private Task Turn(int level) => Awaitable.FromCallback(done => new Sequence()
        .Append(road.FadeTo(0, TurnSeconds))
        .Call(() => SetLevel(level, maxLevel))
        .Append(road.FadeTo(1, TurnSeconds))
        .Call(done).For(road));

    /// <summary>The great chest stands at the end, and all others share what is left.</summary>
    private void Place()
    {
        // Before SetLevel, or before there is a width, there is nothing to place; OnResize calls
        // again once the width changes.
        if (PointCount is not (> 0 and var count) || Width <= 0)
            return;
        // The stretch with the dots is 1.3 steps long. At a width of 582 with five points a step
        // is 528 / 5.3, about 100: the centres lie at 20, 120, 220, 320 and 450, and the chest at
        // 550.
        var step = (Width - (ChestWidth + PointWidth) / 2) / (count + (hasDots ? .3f : 0));
        var places = Enumerable.Range(0, count).Select(i => PointWidth / 2 + step * (hasDots && i == count - 1 ? i + .3f : i)).ToArray();
        foreach (var (i, x) in places.Index())
            (points[i].Start, points[i].Top) = (x - PointWidth / 2, 12);
        // Three dots of 6 with two gaps of 6 are 30 wide, so 15 less than the middle centres them.
        if (hasDots)
            (dots.Start, dots.Top) = ((places[^2] + places[^1]) / 2 - 15, 29);
        // The chest is one more stop after the points. The gap is the number of the stretch that
        // is left undrawn for the dots; -1 matches none.
        track.SetStops([.. places, Width - ChestWidth / 2], hasDots ? count - 2 : -1);
    }

    /// <summary>The line between the levels, bright as far as the player has come.</summary>
    private sealed class Track : Node
    {
        private float[] stops = [];
        private int gapAfter = -1;

        public float Share { get; private set; }

        public void SetStops(float[] places, int gap)
        {
            (stops, gapAfter) = (places, gap);
            InvalidateDrawing();
        }

        public void Show(float share)
        {
            Share = share;
            InvalidateDrawing();
        }

        protected override void Build() => Inset = 0;

        protected override void Draw(SKCanvas canvas)
        {
            for (var i = 0; i + 1 < stops.Length; i++)
                if (i != gapAfter)
                {
                    Line(canvas, stops[i], stops[i + 1], new SKColor(0xFF2C4179));
                    // Stretch i begins at point i + 1 in the count of Share. A Share of 4.5 lights
                    // stretches 0 to 2 fully and half of stretch 3.
                    if (Math.Clamp(Share - 1 - i, 0, 1) is > 0 and var lit)
                        Line(canvas, stops[i], float.Lerp(stops[i], stops[i + 1], lit), Palette.Brass400);
                }
        }

        private void Line(SKCanvas canvas, float from, float to, SKColor color)
        {
            // Both ends are mirrored and change places, so that from stays the smaller: at a width
            // of 580, 20 to 86 becomes 494 to 560.
            if (IsMirrored)
                (from, to) = (Width - to, Width - from);
            canvas.Box(new SKRect(from, 28, to, 36), 0, color);
        }
    }

    private sealed record Dot : Surface
    {
        public override float Bleed => 0;

        public override void Draw(SKCanvas canvas, SKRect box) => canvas.Disc(box.MidX, box.MidY, box.Width / 2, new SKColor(0xFF7F97CF));
    }
}
