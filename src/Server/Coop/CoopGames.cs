using Ruzizezare.Protocol.Game;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Games;

namespace Ruzizezare.Server.Coop;

/// <summary>Some checkers of a public game carry ammo for the wheel. A player who bears them off has it, also after a loss.</summary>
internal sealed class CoopGames(CoopEvent coop) : IGameStartPart, IGameEndPart
{
    private const TokenSpecialAttribute Key = TokenSpecialAttribute.CoOpEvent;

    public void AddTo(GameExtras extras, PlayedGame game, Books books)
    {
        if (game.Config.IsValidConfigForCoOpEvent() && game.Option.CoOpEventAmmoTokens > 0 && coop.IsUnlocked(game.Account, books)
            && coop.Open(game.Account, books) is var record && coop.IsLive(record) && !coop.IsComplete(record))
            extras.Mark(Key, game.Option.CoOpEventAmmoTokens);
    }

    /// <summary>An event that has ended during the game takes nothing more.</summary>
    public void AddTo(GameEnd result, FinishedGame game, Books books)
    {
        var won = game.GetMarked(Key).Count(static token => token.state == TokenState.BearingOff);
        if (won == 0 || !coop.IsLive(coop.Open(game.Account, books)))
            return;
        coop.Change(game.Account, books, record => record.Ammo += won);
        result.CoOpEventAmmoCount = won;
    }
}
