using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Table;

/// <summary>One of the 24 points.</summary>
public sealed class PointHandler : TokenHolder
{
    /// <summary>The number that the player below counts by; it never changes, as <see cref="index"/> does when the sides are changed.</summary>
    private readonly int number;
    private readonly LandingMarker marker;
    private readonly StackCount count = new();
    private bool leftDropArea, rightDropArea;

    public PointHandler(int number) : base(BoxOf(number))
    {
        this.number = number;
        index = BoardPlan.Points - number;
        Name = $"Point {number}";
        marker = new LandingMarker { PointsUp = BoardPlan.HangsFromTop(number), Active = false };
    }

    /// <summary>The point's number in the game, 0 to 23.</summary>
    public int index { get; private set; }

    internal override IEnumerable<Node> Marks => [count, marker];

    protected override int MaxTokenCounts => BoardPlan.CheckersOfPoint;

    /// <summary>The other player sits below now.</summary>
    public void ChangeSides() => index = BoardPlan.Points - 1 - index;

    public override void Initialize()
    {
        base.Initialize();
        ShowCount();
    }

    public override bool AddToken(TokenHandler token, bool initialising)
    {
        var added = base.AddToken(token, initialising);
        ShowCount();
        return added;
    }

    public override void RemoveToken(TokenHandler token)
    {
        base.RemoveToken(token);
        ShowCount();
    }

    public override void ShowHighlight(List<int> steps)
    {
        base.ShowHighlight(steps);
        var hits = tokens is [var blot] && blot.PlayerIndex != Board.ActiveIndex;
        var spot = GetNextTokenPosition(hits ? 0 : tokens.Count, landingPosition: true);
        marker.Active = true;
        marker.Show(spot, steps.Sum(), hits);
    }

    public override void HideHighlight()
    {
        base.HideHighlight();
        marker.Active = false;
    }

    /// <summary>
    /// A checker that is let go beside a target goes there too, unless that place is a target itself or the one the checker came from.
    /// </summary>
    public void UpdateDropArea(IReadOnlyCollection<int> activePointIndices)
    {
        var source = stepsToReach.Sum() == 1 ? index + (Board.ActiveIndex == 0 ? -1 : 1) : -1;
        var outwards = index < BoardPlan.Points / 2 ? 1 : -1;
        leftDropArea = IsFree(index + outwards);
        rightDropArea = IsFree(index - outwards);
        bool IsFree(int neighbour) => neighbour != source && !activePointIndices.Contains(neighbour);
    }

    internal override bool TakesDropAt(Vector2 place)
    {
        const float aside = BoardPlan.PointWidth / 2;
        var x = place.X - Left;
        return isHighlighted && BoardPlan.HangsFromTop(number) == place.Y < BoardPlan.Middle
            && x >= (leftDropArea ? -aside : 0) && x < Width + (rightDropArea ? aside : 0);
    }

    protected override Vector2 SpotOf(int index, int count)
    {
        var spot = BoardPlan.CheckerOnPoint(number, index, count);
        return new Vector2(spot.X, spot.Y);
    }

    protected override bool Accepts(TokenHandler token) => tokens.Count == 0 || tokens[0].PlayerIndex == token.PlayerIndex;

    private void ShowCount() => count.Show(tokens.Count, FirstTokenPosition, Outwards);

    private static SKRect BoxOf(int number)
    {
        const float height = BoardPlan.PointLength + 2 * BoardPlan.CheckerRadius;
        var left = BoardPlan.PointCentre(number) - BoardPlan.PointWidth / 2;
        return SKRect.Create(left, BoardPlan.HangsFromTop(number) ? BoardPlan.Top : BoardPlan.Bottom - height, BoardPlan.PointWidth, height);
    }

    /// <summary>Shadows fall downwards, so each checker covers the shadow of the one above it. In an overfull stack the top one must be seen.</summary>
    protected override void Arrange()
    {
        if (BoardPlan.HangsFromTop(number) || tokens.Count > MaxTokenCounts)
            base.Arrange();
        else
            foreach (var token in tokens)
                token.SiblingIndex = 0;
    }
}
