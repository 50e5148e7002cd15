using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Games;

/// <summary>A feature that adds something to a player's game as he sits down to it, for example ammo on his board. Every class that implements
/// it is found at the start of the server.</summary>
internal interface IGameStartPart : IPart
{
    void AddTo(GameExtras extras, PlayedGame game, Books books);
}
