using System.Numerics;

namespace Ruzizezare.Client.Table;

// What the player may move, where to, and what he chooses.
public sealed partial class GameBoard
{
    /// <summary>The checkers that may move now; null when the game has found none.</summary>
    private List<TokenHandler>? currentActivatedTokens;
    private TokenHandler? selectedToken;

    /// <summary>A player who knows what he wants clicks the next checkers while one is still in the air. They go as soon as they may.</summary>
    private readonly Queue<(TokenHolder Place, double Time)> nextClicks = new();

    public void ActivateTokens(int playerIndex, Dictionary<int, List<int>> tokens)
    {
        if (Config is { isSpectator: true })
            return;
        ShowTraces();
        currentActivatedTokens = [];
        foreach (var (tokenIndex, steps) in tokens)
        {
            if (Lesson?.IsTokenMovable(tokenIndex) == false)
                continue;
            var token = tokenHandlers[playerIndex][tokenIndex];
            currentActivatedTokens.Add(token);
            token.ActivateToken(steps);
        }
        if (!IsFirstMove)
            EventManager.I.TriggerEvent(EventType.TriggerGuide);
        ClickSoon();
    }

    /// <summary>Many people click twice where once is enough, and mean one checker.</summary>
    private void KeepClick(TokenHolder place, double time, int most)
    {
        const double doubleClick = .22;
        var last = nextClicks.Count > 0 ? nextClicks.Last().Time : selectedToken?.LastTap ?? 0;
        if (nextClicks.Count < most && time - last > doubleClick)
            nextClicks.Enqueue((place, time));
    }

    private void ClickSoon()
    {
        if (nextClicks.Count > 0)
            After(0, ClickNext);
    }

    private void ClickNext()
    {
        if (nextClicks.TryDequeue(out var click) && click.Place.tokens is [.., { IsMovable: true } top])
            top.Tap(click.Time);
        else
            nextClicks.Clear();
    }

    public void EnableToken(int playerIndex, int tokenIndex, List<int> steps)
    {
        if (Game?.GetPlayer(playerIndex) is not { } player || !IsPlayedHere(player))
            return;
        var token = tokenHandlers[playerIndex][tokenIndex];
        token.ActivateToken(steps);
        token.SelectToken(showHighlights: true);
        if (Manager.gameEngine!.autoMoving)
            ExplainForcedMove();
    }

    public void DeActivateTokens(int playerIndex)
    {
        RevertPointHighlights();
        foreach (var token in tokenHandlers[playerIndex])
            token.DeactivateToken();
    }

    public void ForgetActivatedTokens()
    {
        currentActivatedTokens = null;
        if (Game?.GetActivePlayer() is { rolledDices.Count: > 0 } player)
            ShakeBar(player.index);
    }

    public void HighlightPoints(Dictionary<int, List<int>> targets, int playerIndex)
    {
        RevertPointHighlights();
        foreach (var (pointIndex, steps) in targets)
        {
            var holder = GetHolder(playerIndex, pointIndex);
            holder.ShowHighlight(steps);
            (holder as PointHandler)?.UpdateDropArea(targets.Keys);
        }
    }

    internal void RevertPointHighlights()
    {
        foreach (var holder in holders)
            holder.HideHighlight();
    }

    /// <summary>The player has changed his mind and may choose again.</summary>
    internal void ReactivateTokens()
    {
        RevertPointHighlights();
        foreach (var token in currentActivatedTokens ?? [])
            token.ActivateToken(token.validSteps);
        EventManager.I.TriggerEvent(EventType.TriggerGuide);
        Lesson?.HandleGuideHandler();
        ClickSoon();
    }

    internal void OnTokenSelected(TokenHandler token, bool showHighlights)
    {
        selectedToken = token;
        tossJustEnded &= IsOnShownWay(token);
        EventManager.I.TriggerEvent(EventType.TokenSelected, new EventDataToken(token));
        EventManager.I.TriggerEvent(EventType.HideFTUE);
        Manager.gameEngine?.TokenClicked(token.PlayerIndex, token.TokenIndex, showHighlights);
        EventManager.I.TriggerEvent(EventType.UntriggerGuide);
    }

    internal void OnTokenUnselected(TokenHandler token)
    {
        selectedToken = null;
        RevertPointHighlights();
        EventManager.I.TriggerEvent(EventType.TokenDeselected, new EventDataToken(token));
    }

    /// <summary>A tap on a checker that cannot move means the place it lies on.</summary>
    internal void OnIdleTokenClicked(TokenHandler token, PointerEvent pointer)
    {
        if (token.currentPointHandler is { } holder)
            OnPlaceClicked(holder, pointer);
    }

    /// <summary>A tap beside a checker means it, too. In a narrow window it may only be there to close the talk that lies over the board.</summary>
    internal bool TakesAnyTap => isAtDesk || isTokenMoving;

    /// <summary>The selected checker is to go there, or the one on top is meant.</summary>
    internal void OnPlaceClicked(TokenHolder holder, PointerEvent pointer)
    {
        if (holder.isHighlighted)
            RequestMove(holder);
        else if (holder.tokens is [.., { IsMovable: true } top])
            top.OnClick(pointer);
        else if (isTokenMoving && Game?.GetActivePlayer() is { } player && IsPlayedHere(player) && holder.tokens is [.., var own] && own.PlayerIndex == player.index)
            KeepClick(holder, pointer.PressTime, player.rolledDices.Count);
        else
            Lesson?.HandleGuideHandler();
    }

    /// <summary>Where a checker goes that is let go at this place of the board; null when it is nearer to home than to any target.</summary>
    internal TokenHolder? FindDropTarget(TokenHandler token, Vector2 place)
    {
        if (Array.Find(holders, holder => holder.TakesDropAt(place)) is { } under)
            return under;
        var nearest = Vector2.Distance(token.Spot, token.currentPointHandler!.FirstTokenPosition);
        TokenHolder? target = null;
        foreach (var holder in holders)
        {
            var distance = Vector2.Distance(token.Spot, holder.FirstTokenPosition);
            if (holder.isHighlighted && distance < nearest)
                (nearest, target) = (distance, holder);
        }
        return target;
    }

    /// <summary>The player wants the selected checker to go there.</summary>
    internal void RequestMove(TokenHolder target)
    {
        if (selectedToken is { } token)
            RequestMove(token, target.stepsToReach);
    }

    /// <summary>Plays a move of the player's own. One that the rules refuse leaves the checker where it was.</summary>
    internal void RequestMove(TokenHandler token, List<int> steps)
    {
        if (Lesson?.CanMoveInTutorial(token.TokenIndex, steps) == false || Manager.gameEngine?.PlayToken(token.PlayerIndex, token.TokenIndex, steps) == false)
            token.CancelMove();
    }

    private void ForgetGame()
    {
        isPlacing = false;
        nextToss = null;
        currentActivatedTokens = null;
        selectedToken = null;
        nextClicks.Clear();
        moveReversed = false;
        traces.Show([]);
    }
}
