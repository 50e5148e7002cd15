/*
 * Shows the points of two players as adjoining stretches of one bar, with a mark for each stage.
 * Show sets the points at once and rebuilds the marks, while MoveTo lets a tween write the two
 * amounts step by step. Both end in Mark, which updates the marks and has the fill drawn again
 * from the same fields. XOf places fill and marks alike, so they line up. A new movement, a
 * finished one and disabling the bar all go through EndMove, which runs the waiting action.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using SkiaSharp;

namespace Ruzizezare.Client.Coop;

/// <summary>How far a tower has come, and which part is whose. Every stage lies on the bar with its reward below it.</summary>
public sealed class SharedBar : Node
{
    private const float Rim = 3, BarHeight = 28, MoveSeconds = 1, MarkWidth = 80;

    private static readonly Fill
        ivory = Fill.Down((0, 0xFFFFFCF3), (.5f, 0xFFEBD9B4), (1, 0xFFC3A672)),
        night = Fill.Down((0, 0xFF7E9BEF), (.5f, 0xFF3A549F), (1, 0xFF2C4179));

    private readonly List<StageMark> marks = [];
    private readonly Node well = new() { Left = 0, Right = 0, Top = 0, Height = BarHeight, Surface = new WellSurface(BarHeight / 2) };
    private readonly Fills fills;
    /// <summary>
    /// Fractions occur while a movement runs, which is why Points rounds their sum.
    /// </summary>
    private float own, partners;
    private Tween? moving;
    private Action? arrived;

    public SharedBar()
    {
        Height = 130;
        Children.Add(well);
        Children.Add(fills = new Fills(this) { Left = 0, Right = 0, Top = 0, Height = BarHeight });
    }

    /// <summary>Tells what is in a chest.</summary>
    public required RewardInfoTooltip Tooltip { get; init; }

    /// <summary>The points that it shows.</summary>
    public int Points => (int)MathF.Round(own + partners);

    public void Show(int ownPoints, int partnersPoints)
    {
        // Comes first, so that a running tween can't overwrite the new points.
        EndMove();
        (own, partners) = (ownPoints, partnersPoints);
        foreach (var mark in marks)
            mark.Destroy();
        marks.Clear();
        foreach (var stage in CoOpEventManager.Stages.Ladder)
            marks.Add(new StageMark(stage, Tooltip));
        Children.Add(marks);
        Mark();
    }

    /// <summary>Goes on to other points. The action runs in any case, also when the next movement comes before this one has ended.</summary>
    public void MoveTo(int ownPoints, int partnersPoints, Action done)
    {
        EndMove();
        // Read only after EndMove, so that whatever the earlier action changed is part of the
        // start.
        var (fromOwn, fromPartners) = (own, partners);
        arrived = done;
        moving = Tween.Value(0, 1, MoveSeconds, share =>
        {
            (own, partners) = (float.Lerp(fromOwn, ownPoints, share), float.Lerp(fromPartners, partnersPoints, share));
            Mark();
        }).With(Eases.InOutQuad).For(this).OnDone(EndMove);
    }

    /// <summary>Where a stage's reward lies.</summary>
    public Vector2 PlaceOf(int stage) => (marks.Find(mark => mark.Step.StageID == stage) ?? (Node)this).WorldPosition;

    protected override void ArrangeChildren()
    {
        base.ArrangeChildren();
        foreach (var mark in marks)
        {
            // The last mark is kept 26 from the end, so that it doesn't hang half over it. In a
            // bar 400 wide, the final stage would lie at 397 but is put at 374, or at 26 when
            // mirrored.
            var middle = Math.Min(XOf(mark.Step.CumulativePoints), Width - 26);
            Place(mark, (IsMirrored ? Width - middle : middle) - MarkWidth / 2, -3, MarkWidth, 130);
        }
    }

    protected override void OnDisable()
    {
        EndMove();
        base.OnDisable();
    }

    /// <summary>
    /// The lower limit of 1 prevents a division by zero when there are no points to reach. Points
    /// beyond the goal stay at the end of the bar.
    /// </summary>
    private float XOf(float points) => Rim + (Width - 2 * Rim) * Math.Clamp(points / Math.Max(1, CoOpEventManager.Stages.PointsToComplete), 0, 1);

    private void Mark()
    {
        foreach (var mark in marks)
            mark.IsReached = own + partners >= mark.Step.CumulativePoints - .5f;
        fills.Renew();
    }

    private void EndMove()
    {
        moving?.Kill();
        moving = null;
        // The field is emptied before the action runs, so an action that starts another movement
        // or comes back here doesn't run twice.
        var action = arrived;
        arrived = null;
        action?.Invoke();
    }

    private sealed class Fills(SharedBar bar) : Node
    {
        public void Renew() => InvalidateDrawing();

        protected override void Draw(SKCanvas canvas)
        {
            var room = new SKRect(Rim, Rim, Width - Rim, Height - Rim);
            using var track = new SKRoundRect(room, room.Height / 2);
            canvas.Save();
            canvas.ClipRoundRect(track, antialias: true);
            if (IsMirrored)
                canvas.Scale(-1, 1, Width / 2, 0);
            // The night fill runs from the start to the sum and the ivory one covers its first
            // part. With 300 and 200 of 1000 points and a width of 400, ivory ends at about 121
            // and night at 200.
            var (middle, end) = (bar.XOf(bar.own), bar.XOf(bar.own + bar.partners));
            canvas.Box(room with { Right = end }, room.Height / 2, night);
            // The ivory end is square where night goes on beside it, and round when less than
            // about one unit of night would show.
            canvas.Box(room with { Right = middle }, middle >= end - 1 ? room.Height / 2 : 0, ivory);
            canvas.Restore();
        }
    }
}
