using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Games;

namespace Ruzizezare.Server.Progress;

/// <summary>Counts the experience that the player's screen has shown in a turn. The game's end books it.</summary>
internal sealed class TurnExperience : IGameTurnPart
{
    public void AddTo(TurnSwitch news, PlayedGame game, IReadOnlyList<TokenMove> moves, Books books) =>
        game.Extras.XpInPlay += (HasKeptDouble(game.Player) ? XpInPlay.ForDouble : 0)
            + XpInPlay.ForHit * moves.Count(static move => move.hitTokenIndex >= 0)
            + XpInPlay.ForBearingOff * moves.Count(static move => move.toBearingOff);

    /// <summary>Dice that are dealt and not yet thrown earn nothing.</summary>
    private static bool HasKeptDouble(PlayerData player) => player.dices.Count == 0 && player.lastRolls.Count > 2;
}
