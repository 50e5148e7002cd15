using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

/// <summary>
/// One checker. It can be movable, with a ring and the dice it can use, or selected, with its targets shown; it follows the hand that drags
/// it and flies to wherever the game puts it.
/// </summary>
public sealed partial class TokenHandler : BaseComponent
{
    private readonly GameBoard board;
    private readonly CheckerFigure figure = new();
    private readonly TokenMarks marks = new();

    public TokenHandler(GameBoard board)
    {
        this.board = board;
        Size = new Vector2(2 * BoardPlan.CheckerRadius);
        Anchor = new Vector2(0, 1);
        CatchesPointer = true;
        Children.Add(figure);
    }

    public int TokenIndex { get; private set; }
    public int PlayerIndex { get; private set; }

    /// <summary>Where it lies, or belongs while it is in the air.</summary>
    public TokenHolder? currentPointHandler { get; private set; }

    /// <summary>It may move in this turn.</summary>
    public bool IsMovable { get; private set; }
    public bool isSelected { get; private set; }

    /// <summary>The dice it can move by, the largest first.</summary>
    public List<int> validSteps { get; private set; } = [];

    /// <summary>The middle of its place on the board, in the units of the board's picture. In the air it is the place below it.</summary>
    public Vector2 Spot
    {
        get => AnchoredPosition * new Vector2(1, -1);
        set => marks.AnchoredPosition = AnchoredPosition = value * new Vector2(1, -1);
    }

    /// <summary>Pictures of the features that have marked it.</summary>
    internal IReadOnlyList<string> Medals { set => figure.Medals = value; }

    /// <summary>Where it comes to lie once its stack has closed up.</summary>
    internal Vector2 RestingSpot => currentPointHandler is { } home && home.tokens.IndexOf(this) is >= 0 and var place ? home.GetNextTokenPosition(place, landingPosition: false) : Spot;

    /// <summary>Ring and dice, which lie above all checkers.</summary>
    internal Node Marks => marks;

    /// <summary>Puts the checker where the game has it.</summary>
    public void Initialize(TokenData tokenData, TokenHolder holder)
    {
        TokenIndex = tokenData.index;
        PlayerIndex = tokenData.playerIndex;
        Name = $"{(PlayerIndex == 0 ? "WHITE" : "BLACK")}_{TokenIndex}";
        Dress();
        holder.AddToken(this, initialising: true);
        DeactivateToken();
    }

    /// <summary>Puts on the looks that go with the board on the table.</summary>
    internal void Dress() => figure.Dress(PlayerIndex, board.TokenSkin);

    /// <summary>Leaves whatever it was doing, unseen, for the next game.</summary>
    public void PutAway()
    {
        StopFlight();
        isDragged = false;
        currentPointHandler = null;
        DeactivateToken();
        Active = false;
    }

    /// <summary>Offers the checker to the player. Without steps it keeps those it had, and doesn't show them.</summary>
    public void ActivateToken(List<int>? steps)
    {
        if (isSelected)
            return;
        IsMovable = true;
        if (steps != null)
            validSteps = [.. steps.OrderDescending()];
        marks.ShowMovable(steps == null ? [] : validSteps, currentPointHandler?.Outwards ?? -1);
        marks.Active = board.IsMarked(this);
    }

    public void DeactivateToken()
    {
        IsMovable = isSelected = false;
        marks.Active = false;
        if (isDragged)
            GoHome();
    }

    /// <summary>Chooses the checker; the board shows its targets if asked to.</summary>
    public void SelectToken(bool showHighlights)
    {
        if (!IsMovable)
            return;
        board.OnTokenSelected(this, showHighlights);
        isSelected = true;
        marks.ShowSelected();
    }

    /// <summary>Still movable, but no longer the chosen one.</summary>
    public void DeselectToken()
    {
        if (!isSelected && !IsMovable)
            return;
        isSelected = false;
        ActivateToken(null);
    }

    /// <summary>Lies down on a holder that has taken it.</summary>
    internal void LieOn(TokenHolder holder)
    {
        currentPointHandler = holder;
        MoveTo(board.TokenLayer);
        Scale = marks.RingScale = new Vector2(holder.TokenScale);
        figure.Lift = 0;
        figure.Tilt = holder.IsUpright ? 1 : 0;
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.TokenSelected] = OnOther(DeselectToken);
        eventsToListen[EventType.TokenDeselected] = OnOther(() =>
        {
            if (IsMovable)
                ActivateToken(validSteps);
        });
        eventsToListen[EventType.TokenDragged] = OnOther(DeactivateToken);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        marks.Active = false;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        marks.Destroy();
    }

    private Action<EventData?> OnOther(Action action) => data =>
    {
        if (data is EventDataToken { tokenHandler: var other } && other != this)
            action();
    };
}

/// <summary>An event about one checker.</summary>
public sealed class EventDataToken(TokenHandler tokenHandler) : EventData
{
    public readonly TokenHandler tokenHandler = tokenHandler;
}
