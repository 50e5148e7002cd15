using System.Numerics;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Table;

// Moves, as the game has made them or taken them back.
public sealed partial class GameBoard
{
    /// <summary>Of the time that a checker needs to reach the one it hits: then it pushes the other away.</summary>
    private const float HitShare = .62f;

    private static readonly string[] placeSounds =
        [AudioClipNames.tokenPlace1, AudioClipNames.tokenPlace2, AudioClipNames.tokenPlace3, AudioClipNames.tokenPlace4];

    private readonly MoveTraces traces = new() { Inset = 0 };

    /// <summary>Checkers that are on their way.</summary>
    internal int FlyingTokens { get; set; }

    public bool isTokenMoving => FlyingTokens > 0;

    public bool moveReversed { get; set; }

    public void MoveToken(TokenMove move, Action moved)
    {
        DeActivateTokens(move.activeIndex);
        moveReversed = false;
        var token = tokenHandlers[move.activeIndex][move.tokenIndex];
        var target = GetHolder(move.activeIndex, move.end);
        if (move.hitTokenIndex < 0)
        {
            token.MoveToken(target, Arrived, move.toBearingOff ? AudioClipNames.bearingOff : PlaceSound(move));
        }
        else
        {
            var victim = tokenHandlers[1 - move.activeIndex][move.hitTokenIndex];
            var contact = HitShare * token.MoveToken(target, static () => { }, PlaceSound(move));
            victim.MoveToken(GetBarHandler(victim.PlayerIndex), Arrived, AudioClipNames.tokenPlace, delay: contact);
            After(contact, () =>
            {
                AudioManager.I.PlayEffect(AudioClipNames.tokenKill);
                EventManager.I.TriggerEvent(EventType.TokenHit, new EventDataToken(victim));
                TellMarks(victim, static mark => mark.Hit);
            });
            // The victim is pushed out from under the newcomer.
            token.SiblingIndex = int.MaxValue;
        }
        GetPlayerHandler(move.activeIndex).UpdateDicesByRolls();
        OfferDoneEarly();

        void Arrived()
        {
            OnTokenMove();
            RewardBearingOff(move, token);
            if (move.toBearingOff)
                TellOfBearingOff(token);
            moved();
        }
    }

    public void ReverseMove(TokenMove move, Action moved)
    {
        DeActivateTokens(move.activeIndex);
        moveReversed = true;
        var token = tokenHandlers[move.activeIndex][move.tokenIndex];
        if (move.toBearingOff)
            TellOfReturn(token);
        token.ReverseMove(move.fromBar ? GetBarHandler(move.activeIndex) : GetHolder(move.activeIndex, move.start), Landed, PlaceSound(move, isBack: true));
        if (move.hitTokenIndex >= 0)
            tokenHandlers[1 - move.activeIndex][move.hitTokenIndex].ReverseMove(GetHolder(move.activeIndex, move.end), Landed);
        GetPlayerHandler(move.activeIndex).UpdateDicesByRolls();

        // The next one can be taken back when both checkers lie.
        void Landed()
        {
            if (isTokenMoving)
                return;
            moved();
            OfferRedo();
            UpdatePipCounts();
            ShowTraces();
            ShowAmmo();
        }
    }

    private void OnTokenMove()
    {
        OfferRedo();
        if (Game?.GetActivePlayer() is { playerState: PlayerState.TokenMove } player && IsPlayedHere(player))
        {
            var autoMoving = Manager.gameEngine!.autoMoving;
            if (player.rolledDices.Count == 0)
                ToggleRedoDoneButtons(true, turnSwitch: IsRemoteGame && !autoMoving);
            else if (currentActivatedTokens == null && !autoMoving)
                ToggleRedoDoneButtons(true, turnSwitch: false);
        }
        UpdatePipCounts();
        ShowTraces();
        ShowAmmo();
    }

    /// <summary>Shows the ways of this turn. Those of the turn before stay until the next player can do something.</summary>
    private void ShowTraces()
    {
        var ways = new List<(Vector2 From, Vector2 To)>();
        var gone = new Dictionary<TokenHolder, int>();
        // The checker that left a stack last lay lowest.
        foreach (var move in (Game?.previousMovesData ?? []).DistinctBy(move => move.tokenIndex).Reverse())
        {
            var origin = move.fromBar ? GetBarHandler(move.activeIndex) : GetHolder(move.activeIndex, move.start);
            var slot = origin.tokens.Count + gone.GetValueOrDefault(origin);
            gone[origin] = gone.GetValueOrDefault(origin) + 1;
            ways.Insert(0, (origin.GetNextTokenPosition(slot, landingPosition: true), tokenHandlers[move.activeIndex][move.tokenIndex].RestingSpot));
        }
        traces.Show(ways);
    }

    private void OfferRedo()
    {
        if (Game?.GetActivePlayer() is { playerState: PlayerState.TokenMove } player && IsPlayedHere(player))
            ToggleRedoButton(Game.previousMovesData.Count > 0);
    }

    private void UpdatePipCounts()
    {
        foreach (var player in playerHandlers)
            player.UpdatePipCount();
    }

    /// <summary>Each checker of a turn is set down a little higher than the one before, and sounds the same when it is taken back.</summary>
    private static string PlaceSound(TokenMove move, bool isBack = false)
    {
        var player = Game!.GetPlayer(move.activeIndex)!;
        var played = player.lastRolls.Count - player.rolledDices.Count - (isBack ? 0 : move.nums?.Count ?? 1);
        return placeSounds.ElementAtOrDefault(played) ?? AudioClipNames.tokenPlace;
    }
}
