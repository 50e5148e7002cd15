using System.Numerics;
using SkiaSharp;

namespace Ruzizezare.Client.Table;

/// <summary>
/// A place where checkers lie on one another: a point, the bar or a tray. It keeps its stack in order. While the selected checker can go there it
/// takes taps and drops as moves; else a tap anywhere on it means its top checker. The checkers themselves lie on a layer that all places share.
/// </summary>
public abstract class TokenHolder : Node, IClickable
{
    private const float RestackTime = .2f;

    private readonly SKRect box;
    private readonly List<Vector2> restackFrom = [];
    private Tween? tokenAlignmentSequence;

    /// <param name="box">Where it takes taps, in units of the board.</param>
    protected TokenHolder(SKRect box)
    {
        this.box = box;
        (Left, Top, Width, Height) = (box.Left, box.Top, box.Width, box.Height);
        CatchesPointer = true;
    }

    /// <summary>Bottom first, top last: only the top one may move.</summary>
    public List<TokenHandler> tokens { get; } = [];

    /// <summary>The selected checker can go here.</summary>
    public bool isHighlighted { get; private set; }

    /// <summary>The dice that bring the selected checker here.</summary>
    public List<int> stepsToReach { get; private set; } = [];

    /// <summary>How large checkers lie here.</summary>
    public virtual float TokenScale => 1;

    /// <summary>Checkers lie flat here, or stand on their edge.</summary>
    public virtual bool IsUpright => false;

    /// <summary>So many lie side by side; more of them share the room of these.</summary>
    protected abstract int MaxTokenCounts { get; }

    /// <summary>The middle of a checker's place in a stack of this many, in units of the board.</summary>
    protected abstract Vector2 SpotOf(int index, int count);

    internal GameBoard Board { get; set; } = null!;

    /// <summary>What is said about the place, above all that lies here.</summary>
    internal virtual IEnumerable<Node> Marks => [];

    internal Vector2 FirstTokenPosition => SpotOf(0, 1);

    /// <summary>The free side of the stack: -1 above it, 1 below.</summary>
    internal float Outwards => MathF.Sign(SpotOf(1, 2).Y - SpotOf(0, 2).Y);

    /// <summary>The place in the stack that a newcomer takes: on top, or that of the lone opposing checker which it hits.</summary>
    internal int GetLandingSlot(TokenHandler newcomer) => tokens is [var only] && only.PlayerIndex != newcomer.PlayerIndex ? 0 : tokens.Count;

    /// <summary>Forgets its checkers: a new game begins.</summary>
    public virtual void Initialize()
    {
        tokens.Clear();
        tokenAlignmentSequence?.Kill();
        HideHighlight();
    }

    /// <summary>Where a checker stands (by its index), or where the next one lands (by the number of those before it). A stack that overflows
    /// is landed on one step above its room, and closes up afterwards.</summary>
    public Vector2 GetNextTokenPosition(int stackPosition, bool landingPosition) => landingPosition
        ? SpotOf(Math.Min(stackPosition, MaxTokenCounts), MaxTokenCounts)
        : SpotOf(stackPosition, tokens.Count);

    /// <summary>The selected checker can come here with these dice.</summary>
    public virtual void ShowHighlight(List<int> steps)
    {
        isHighlighted = true;
        stepsToReach = steps;
    }

    public virtual void HideHighlight() => isHighlighted = false;

    /// <summary>Takes a checker on top. False if it cannot lie here.</summary>
    public virtual bool AddToken(TokenHandler token, bool initialising)
    {
        if (tokens.Contains(token) || !Accepts(token))
            return false;
        if (tokens is [.., var top])
            top.DeactivateToken();
        tokens.Add(token);
        token.LieOn(this);
        UpdateTokenAlignment(initialising);
        return true;
    }

    /// <summary>Lets the top checker go; any other one stays.</summary>
    public virtual void RemoveToken(TokenHandler token)
    {
        if (tokens.Count == 0 || tokens[^1] != token)
            return;
        tokens.RemoveAt(tokens.Count - 1);
        if (tokens.Count >= MaxTokenCounts)
            UpdateTokenAlignment(initialising: false);
    }

    /// <summary>Whether a checker that is let go at this place of the board goes here.</summary>
    internal virtual bool TakesDropAt(Vector2 place) => isHighlighted && box.Contains(place.X, place.Y);

    public bool InvitesClick => isHighlighted || Board.TakesAnyTap && tokens is [.., { IsMovable: true }];

    public void OnClick(PointerEvent pointer)
    {
        if (isHighlighted || Board.TakesAnyTap)
            Board.OnPlaceClicked(this, pointer);
    }

    protected abstract bool Accepts(TokenHandler token);

    /// <summary>A checker that belongs here has come down.</summary>
    internal void Settle(TokenHandler token)
    {
        token.LieOn(this);
        Arrange();
    }

    /// <summary>Brings the stack into the order in which it is drawn and every checker to its place, at once or, where a full stack closes up
    /// or opens, by sliding there.</summary>
    protected void UpdateTokenAlignment(bool initialising)
    {
        tokenAlignmentSequence?.Kill();
        Arrange();
        if (initialising || tokens.Count < MaxTokenCounts)
        {
            Slide(1);
            return;
        }
        restackFrom.Clear();
        foreach (var token in tokens)
            restackFrom.Add(token.Spot);
        tokenAlignmentSequence = Tween.Run(RestackTime, Slide).With(Eases.InOutQuad).For(this);
    }

    /// <summary>The top checker lies over the others, unless the look of the place wants it otherwise.</summary>
    protected virtual void Arrange()
    {
        foreach (var token in tokens)
            token.SiblingIndex = int.MaxValue;
    }

    private void Slide(float share)
    {
        for (var i = 0; i < tokens.Count; i++)
        {
            var spot = GetNextTokenPosition(i, landingPosition: false);
            tokens[i].Spot = share < 1 && i < restackFrom.Count ? Vector2.Lerp(restackFrom[i], spot, share) : spot;
        }
    }
}
