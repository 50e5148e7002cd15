/*
 * Draws one place of the test board and turns taps and drags on it into a checker count and an
 * owner. The factory methods take the place's box from BoardPlan, and the modal then sets its
 * contents through OnValueChange. A drag runs from OnBeginDrag through OnDrag to CalculateTokens,
 * which changes the place and tells the modal to refresh its totals. A tap opens the modal's
 * slider for this place.
 */
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using SkiaSharp;

namespace Ruzizezare.Client.Debugging;

/// <summary>One place of the test board: a point, a half of the bar or a tray. A tap chooses it, a drag changes how many checkers lie there.</summary>
public sealed class TestPointHandler : Node, IClickable, IDraggable
{
    private const int MostTokens = BoardPlan.CheckersOfASide;
    private const float DragPerToken = 50;
    /// <summary>
    /// Also the default of OnValueChange's player, where it means that the owner stays.
    /// </summary>
    private const int NoPoint = -1;
    private const float CountHeight = 30, CountMargin = 9;

    private readonly TestBoardSetupModal testBoardSetupModal;
    private readonly Label countText = new() { Style = Styles.Number.OnPicture(), Align = Align.Center };
    /// <summary>
    /// Signed, with player 1's checkers below zero, so that one number line covers both owners
    /// during a drag.
    /// </summary>
    private int tokenCountAtStart;

    private TestPointHandler(TestBoardSetupModal modal, int point, TokenState state, int player, SKRect box)
    {
        (testBoardSetupModal, pointIndex, tokenState, playerIndex) = (modal, point, state, player);
        (Left, Top, Width, Height) = (box.Left, box.Top, box.Width, box.Height);
        Name = state == TokenState.OnBoard ? $"Point{point}" : $"{state}{player}";
        CatchesPointer = true;
        (countText.Left, countText.Right, countText.Height) = (0, 0, CountHeight);
        // IsUpper reads pointIndex, tokenState and playerIndex, so these must be assigned above.
        if (IsUpper)
            countText.Top = CountMargin;
        else
            countText.Bottom = CountMargin;
        Children.Add(countText);
    }

    /// <summary>-1 beside the points.</summary>
    public int pointIndex { get; }
    public TokenState tokenState { get; }
    public int playerIndex { get; private set; }
    public int tokenCount { get; private set; }

    public bool IsChosen
    {
        get;
        set
        {
            field = value;
            InvalidateDrawing();
        }
    }

    /// <summary>
    /// A point's side comes from its position and doesn't move when its owner changes. A bar half
    /// or tray goes by its player, whom drags and the slider leave alone.
    /// </summary>
    private bool IsUpper => tokenState == TokenState.OnBoard ? BoardPlan.HangsFromTop(PlanPoint) : playerIndex == 1;

    /// <summary>The player 0 sits below.</summary>
    private int PlanPoint => Rules.Place.OfPoint(0, pointIndex);

    public static TestPointHandler OfPoint(TestBoardSetupModal modal, int point)
    {
        var place = Rules.Place.OfPoint(0, point);
        var left = BoardPlan.PointCentre(place) - BoardPlan.PointWidth / 2;
        var top = BoardPlan.HangsFromTop(place) ? BoardPlan.Top : BoardPlan.Middle;
        return new(modal, point, TokenState.OnBoard, 0, SKRect.Create(left, top, BoardPlan.PointWidth, BoardPlan.Middle - BoardPlan.Top));
    }

    public static TestPointHandler OfBar(TestBoardSetupModal modal, int player) => new(modal, NoPoint, TokenState.Bar, player,
        SKRect.Create(BoardPlan.Bar, player == 1 ? BoardPlan.Top : BoardPlan.Middle, BoardPlan.BarWidth, BoardPlan.Middle - BoardPlan.Top));

    public static TestPointHandler OfTray(TestBoardSetupModal modal, int player) => new(modal, NoPoint, TokenState.BearingOff, player,
        SKRect.Create(BoardPlan.Tray, player == 1 ? BoardPlan.Top : BoardPlan.Bottom - BoardPlan.TrayHeight, BoardPlan.TrayWidth, BoardPlan.TrayHeight));

    public void OnClick(PointerEvent pointer) => testBoardSetupModal.OpenSlider(this);

    public void OnBeginDrag(PointerEvent pointer)
    {
        tokenCountAtStart = playerIndex == 1 ? -tokenCount : tokenCount;
        // Counts the distance covered before the drag was recognised, so the place reacts at once.
        OnDrag(pointer);
    }

    public void OnDrag(PointerEvent pointer)
    {
        // Measured from the press, not from the last event, so moving back to the start restores
        // the first count. The longer direction wins, and Y is negated because it grows downwards.
        var way = pointer.Place - pointer.PressPlace;
        CalculateTokens(Math.Abs(way.X) > Math.Abs(way.Y) ? way.X : -way.Y);
    }

    public void OnEndDrag(PointerEvent pointer)
    {
    }

    public void OnValueChange(int count, int player = NoPoint)
    {
        if (player != NoPoint)
            playerIndex = player;
        tokenCount = count;
        // A single checker or an empty place needs no number.
        countText.Text = count > 1 ? $"{count}" : "";
        InvalidateDrawing();
    }

    protected override void Draw(SKCanvas canvas)
    {
        // The frame uses the node's own coordinates, so it is drawn before the canvas is shifted.
        // BoardPlan gives checker positions on the whole board, and the shift by -Left and -Top
        // makes them fit this node.
        if (IsChosen)
            canvas.Edge(new SKRect(0, 0, Width, Height), 8, 2.5f, Palette.Brass200);
        canvas.Translate(-Left, -Top);
        var colors = playerIndex == 1 ? CheckerColors.Night : CheckerColors.Ivory;
        for (var i = 0; i < tokenCount; i++)
            if (tokenState == TokenState.BearingOff)
                FlatChecker.DrawSide(canvas, BoardPlan.CheckerInTray(IsUpper, i), colors);
            else
            {
                var (place, radius) = tokenState == TokenState.Bar
                    ? (BoardPlan.CheckerOnBar(IsUpper, i, tokenCount), BoardPlan.BarCheckerRadius)
                    : (BoardPlan.CheckerOnPoint(PlanPoint, i, tokenCount), BoardPlan.CheckerRadius);
                FlatChecker.DrawTop(canvas, place.X, place.Y, radius, colors);
            }
    }

    /// <summary>To the right and up for player 0, the other way for player 1. A place beside the points keeps its owner.</summary>
    private void CalculateTokens(float distance)
    {
        // The cast rounds towards zero, so 49 units change nothing and 50 add one checker. On a
        // point with two checkers of player 0, a drag of -200 gives 2 - 4 = -2, which is two
        // checkers of player 1. The cap holds for this place alone, and the modal checks each
        // side's total.
        var tokens = tokenCountAtStart + (int)(distance / DragPerToken);
        OnValueChange(Math.Min(Math.Abs(tokens), MostTokens), tokenState != TokenState.OnBoard ? playerIndex : tokens < 1 ? 1 : 0);
        testBoardSetupModal.OnDragValueChange();
    }
}
