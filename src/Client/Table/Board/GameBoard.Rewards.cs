using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

// What the user earns while he plays. Games on this device earn nothing, so nothing flies there.
public sealed partial class GameBoard
{
    private bool isTurnRewarded;   // until the next turn begins: whoever gives up may still hear that his last one is over

    public void TriggerAllTokensHomeXpGiven() => GetPlayerHandler(Game!.GetSelfIndex()).ShowXpAnim(XpInPlay.ForAllHome, WorldPosition);

    public void ShowDoubleDicesXpAnim(int amount)
    {
        if (Config!.IsValidModeForXp())
            GetPlayerHandler(Game!.selfIndex).ShowDoubleDicesXpAnim(amount);
    }

    private void RewardBearingOff(TokenMove move, TokenHandler token)
    {
        if (move.toBearingOff && move.activeIndex == Game!.selfIndex && Config!.IsValidModeForXp())
            GetPlayerHandler(move.activeIndex).ShowXpAnim(XpInPlay.ForBearingOff, token.WorldPosition);
    }

    /// <summary>What the user has done counts once he can no longer take it back: he is done, or his time is over.</summary>
    private void RewardTurn()
    {
        if (isTurnRewarded)
            return;
        isTurnRewarded = true;
        var (hits, borneOff) = CountOwnMoves();
        var panel = GetPlayerHandler(Game!.selfIndex);
        var victim = hits > 0 ? GetBarHandler(1 - Game.selfIndex).tokens.LastOrDefault()?.WorldPosition : null;
        var last = borneOff > 0 ? GetBearingSlotHandler(Game.selfIndex).tokens.LastOrDefault()?.WorldPosition : null;
        if (victim is { } place && Config!.IsValidModeForXp())
            panel.ShowXpAnim(XpInPlay.ForHit * hits, place);
        if (Config is { isRemoteGame: true, isSpectator: false })
            TableFeatures.Tell(Stage, new OwnTurn(Config, Game, hits, borneOff, victim, last, panel));
    }

    /// <summary>What the user has done in this turn.</summary>
    private static (int Hits, int BorneOff) CountOwnMoves()
    {
        var own = Game!.previousMovesData.FindAll(static move => move.activeIndex == Game!.selfIndex);
        return (own.Count(static move => move.hitTokenIndex >= 0), own.Count(static move => move.toBearingOff));
    }
}
