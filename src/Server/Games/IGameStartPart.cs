using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Games;

/// <summary>A feature that adds something to a player's game at the moment of sitting down, for example ammo on the board.</summary>
internal interface IGameStartPart : IPart
{
    void AddTo(GameExtras extras, PlayedGame game, Books books);
}
