using System.Numerics;

namespace Ruzizezare.Client.Coop;

/// <summary>A lighthouse of fifteen checkers in the colours of two players. What is still to be built is there as a plan.</summary>
public sealed class CoopTower : Node
{
    private const float Middle = 100, Foot = 400, FullHeight = 468, Thickness = .42f, Lift = 3, Lantern = 268;
    private const float FallHeight = 260, FallSeconds = .35f, NextFalls = .12f, LightSeconds = .6f;
    private const string Colours = "iininniniininin";

    /// <summary>Of the checkers, from below.</summary>
    private static readonly float[] radii = [50, 50, 50, 45, 45, 45, 41, 41, 41, 38, 38, 38, 36, 36, 36];

    private readonly float scale;
    private readonly Sprite[] checkers;
    private readonly Node plan, lantern;
    private readonly float[] heights = new float[radii.Length + 1]; // over the foot, where each checker lies and the plan begins
    private Tween? growth;
    private Action? grown;

    /// <param name="begins">The colours change with it, so that neighbours differ.</param>
    public CoopTower(float scale, int begins = 0)
    {
        this.scale = scale;
        Size = new Vector2(2 * Middle, FullHeight) * scale;
        KeepsDirection = true;
        Children.Add(Place(new Sprite("events/tower/base"), 200, 124, 100, 56, 0));
        for (var i = 0; i < radii.Length; i++)
            heights[i + 1] = heights[i] + radii[i] * Thickness;
        plan = new Node { Clips = true, Left = (Middle - 64) * scale, Top = (Foot - 356) * scale, Width = 128 * scale, Children = { new Sprite("events/tower/plan") { Size = new Vector2(128, 360) * scale, Left = 0, Top = 0 } } };
        checkers = [.. radii.Select((radius, i) =>
        {
            var isIvory = Colours[i] == 'i' == (begins % 2 == 0);
            var size = radius / 50;
            return Place(new Sprite(isIvory ? "events/tower/ivory" : "events/tower/night"), 104 * size, 82 * size, 52 * size, 30 * size, heights[i + 1] + Lift);
        })];
        lantern = new Node { Inset = 0, Children = { Place(new Sprite("events/tower/light"), 500, 196, 250, 126, Lantern), Place(new Sprite("events/tower/lamp-lit"), 72, 112, 36, 90, Lantern) } };
        Children.Add(plan);
        Children.Add(checkers);
        Children.Add(lantern);
        Show(0);
    }

    /// <summary>How many checkers stand.</summary>
    public int Count { get; private set; }

    /// <summary>So many checkers belong to a tower whose stages have come so far.</summary>
    public static int CountFor(int points)
    {
        var stages = CoOpEventManager.Stages;
        return stages.Ladder.Count == 0 ? 0 : radii.Length * stages.GetCompletedStageIds(points).Count / stages.Ladder.Count;
    }

    public void Show(int count)
    {
        EndGrowth();
        Count = count;
        for (var i = 0; i < checkers.Length; i++)
            (checkers[i].Active, checkers[i].Shift) = (i < count, Vector2.Zero);
        lantern.Active = count == checkers.Length;
        lantern.Alpha = 1;
        plan.Active = !lantern.Active;
        plan.Height = count == 0 ? 360 * scale : (356 - heights[count] - Lift) * scale;
    }

    /// <summary>New checkers drop onto the tower, and the last one lights its lantern. The action runs in any case.</summary>
    public void GrowTo(int count, Action done)
    {
        EndGrowth();
        var before = Count;
        Show(count);
        if (count <= before)
        {
            done();
            return;
        }
        grown = done;
        var fall = new Sequence();
        for (var i = before; i < count; i++)
        {
            checkers[i].Shift = new Vector2(0, FallHeight * scale);
            checkers[i].Alpha = 0;
            fall.Insert((i - before) * NextFalls, checkers[i].FadeTo(1, FallSeconds / 3));
            fall.Insert((i - before) * NextFalls, checkers[i].ShiftTo(Vector2.Zero, FallSeconds).With(Eases.OutBounce));
        }
        if (lantern.Active)
        {
            lantern.Alpha = 0;
            fall.Append(lantern.FadeTo(1, LightSeconds));
        }
        growth = fall.Call(EndGrowth).For(this);
    }

    protected override void OnDisable()
    {
        EndGrowth();
        base.OnDisable();
    }

    private void EndGrowth()
    {
        growth?.Kill();
        growth = null;
        foreach (var checker in checkers)
            (checker.Shift, checker.Alpha) = (Vector2.Zero, 1);
        lantern.Alpha = 1;
        var action = grown;
        grown = null;
        action?.Invoke();
    }

    /// <param name="x">Of the picture's own origin, which comes to stand so high over the foot.</param>
    private Sprite Place(Sprite picture, float width, float height, float x, float y, float over)
    {
        (picture.Size, picture.Left, picture.Top) = (new Vector2(width, height) * scale, (Middle - x) * scale, (Foot - over - y) * scale);
        return picture;
    }
}
