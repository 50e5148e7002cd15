using System.Numerics;
using Ruzizezare.Client.Core;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Engine;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

// Which checkers may move, where they can go, and their moves.
public sealed partial class GameBoard
{
    /// <summary>Of the time that a checker needs to reach the one it hits: then the other jumps aside.</summary>
    private const float HitShare = .6f;

    private TokenHandler? selectedToken;

    /// <summary>Checkers that are on their way.</summary>
    internal int FlyingTokens { get; set; }

    public bool isTokenMoving => FlyingTokens > 0;

    /// <summary>The last thing shown was a move taken back.</summary>
    public bool moveReversed { get; set; }

    /// <summary>The checkers that the player may move now; null when the game has found none.</summary>
    public List<TokenHandler>? currentActivatedTokens { get; set; }

    public void ActivateTokens(int playerIndex, Dictionary<int, List<int>> activeTokens)
    {
        if (Game.gameConfiguration is { isSpectator: true })
            return;
        currentActivatedTokens = [];
        foreach (var (tokenIndex, steps) in activeTokens)
            if (GetTokenHandler(playerIndex, tokenIndex) is { } token)
            {
                currentActivatedTokens.Add(token);
                token.ActivateToken(steps);
            }
        EventManager.I.TriggerEvent(EventType.TriggerGuide);
    }

    /// <summary>Only this checker can move, so it is chosen already.</summary>
    public void EnableToken(int playerIndex, int tokenIndex, List<int> steps)
    {
        if (GetTokenHandler(playerIndex, tokenIndex) is not { } token)
            return;
        token.ActivateToken(steps);
        token.SelectToken(showHighlights: true);
    }

    public void DeActivateTokens(int playerIndex)
    {
        foreach (var token in tokenHandlers[playerIndex])
            token.DeactivateToken();
    }

    public void ReactivateTokens()
    {
        foreach (var token in currentActivatedTokens ?? [])
            token.ActivateToken(null);
        EventManager.I.TriggerEvent(EventType.TriggerGuide);
    }

    public bool IsAnyTokenActive() => currentActivatedTokens is { Count: > 0 };

    /// <summary>Shows where the selected checker can go, with the dice that bring it there. Keys off the board mean the tray.</summary>
    public void HighlightPoints(Dictionary<int, List<int>> targets, int playerIndex)
    {
        RevertPointHighlights();
        foreach (var (target, steps) in targets)
        {
            if (!pointHandlers.TryGetValue(target, out var point))
            {
                GetBearingSlotHandler(playerIndex).ShowHighlight(true, steps);
                continue;
            }
            point.ShowHighlight(true, steps);
            point.UpdateDropArea(targets.Keys);
        }
    }

    public void RevertPointHighlights()
    {
        foreach (var holder in Holders)
            holder.ShowHighlight(false);
    }

    public void DeactivateDropAreas()
    {
        foreach (var point in allPointHandlers)
            point.RevertDropArea();
    }

    /// <summary>Shows a move that the game has made.</summary>
    public void MoveToken(TokenMove move, Action moved)
    {
        DeActivateTokens(move.activeIndex);
        var token = tokenHandlers[move.activeIndex][move.tokenIndex];
        moveReversed = false;
        if (move.toBearingOff)
        {
            PlayWhenLanded(token, GetBearingSlotHandler(move.activeIndex), AudioClipNames.bearingOff);
            token.MoveToken(GetBearingSlotHandler(move.activeIndex), false, 0, Arrived);
            return;
        }
        var target = pointHandlers[move.end];
        if (move.hitTokenIndex < 0)
        {
            token.MoveToken(target, false, 0, Arrived);
            return;
        }
        var victim = tokenHandlers[1 - move.activeIndex][move.hitTokenIndex];
        var time = token.FlightTime(victim.Spot);
        token.MoveToken(target, false, 0, static () => { });
        victim.MoveToken(GetBarHandler(victim.PlayerIndex), false, time * HitShare, Arrived);

        void Arrived()
        {
            OnTokenMove();
            moved();
        }
    }

    public void OnTokenMove()
    {
    }

    /// <summary>Shows a move that the game has taken back.</summary>
    public void ReverseMove(TokenMove move, Action moved)
    {
        DeActivateTokens(move.activeIndex);
        moveReversed = true;
        var token = tokenHandlers[move.activeIndex][move.tokenIndex];
        token.MoveToken(move.fromBar ? GetBarHandler(move.activeIndex) : pointHandlers[move.start], true, 0, () =>
        {
            Game.MoveReversed();
            moved();
        });
        if (move.hitTokenIndex >= 0)
            tokenHandlers[1 - move.activeIndex][move.hitTokenIndex].MoveToken(pointHandlers[move.end], true, 0, static () => { });
    }

    /// <summary>The view has found itself out of step with the game.</summary>
    internal void OnViewOutOfStep() => Game.Reconnect();

    internal bool OnTokenSelected(TokenHandler token, bool showHighlights)
    {
        if (GameData == null)
            return false;
        selectedToken = token;
        EventManager.I.TriggerEvent(EventType.TokenSelected, new EventDataToken(token));
        Game.TokenClicked(token.PlayerIndex, token.TokenIndex, showHighlights);
        return true;
    }

    internal void OnTokenUnselected(TokenHandler token)
    {
        selectedToken = null;
        RevertPointHighlights();
        EventManager.I.TriggerEvent(EventType.TokenDeselected, new EventDataToken(token));
    }

    /// <summary>A tap on a checker that cannot move means the place it lies on, or the checker on top of it.</summary>
    internal void OnIdleTokenClicked(TokenHandler token, PointerEvent pointer)
    {
        if (token.currentPointHandler is not { } holder)
            return;
        if (holder.isHighlighted)
            RequestMove(holder);
        else if (holder.tokens is [.., { IsMovable: true } top])
            top.OnClick(pointer);
    }

    /// <summary>Where a checker goes that is let go at this place of the board; null when it is nearer to home than to any target.</summary>
    internal TokenHolder? FindDropTarget(TokenHandler token, Vector2 place)
    {
        if (allPointHandlers.FirstOrDefault(point => point.TakesDropAt(place)) is { } under)
            return under;
        var nearest = Vector2.Distance(token.Spot, token.currentPointHandler!.GetNextTokenPosition(0, landingPosition: true));
        TokenHolder? target = null;
        foreach (var holder in Holders.Where(holder => holder.isHighlighted))
        {
            var distance = Vector2.Distance(token.Spot, holder.GetNextTokenPosition(0, landingPosition: true));
            if (distance < nearest)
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

    internal void RequestMove(TokenHandler token, List<int> steps)
    {
        if (GameData?.GetPlayer(token.PlayerIndex)?.GetToken(token.TokenIndex) is not { } tokenData)
            return;
        if (!Game.MoveToken(token.PlayerIndex, token.TokenIndex, steps, tokenData.pointIndex))
            token.CancelMove();
    }

    private void PlayWhenLanded(TokenHandler token, TokenHolder target, string clip)
    {
    }
}
