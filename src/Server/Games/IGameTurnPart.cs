using Ruzizezare.Protocol.Game;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Games;

/// <summary>A feature that players earn something for in play, such as the ammo of a pass. Every class that implements it is found at the start
/// of the server.</summary>
internal interface IGameTurnPart : IPart
{
    /// <summary>A player has ended a turn, be it his last one.</summary>
    /// <param name="news">What the player, and nobody else, is told of it. Its ammo is added up for the game's end, where <see cref="IGameEndPart"/>
    /// books it.</param>
    void AddTo(TurnSwitch news, PlayedGame game, IReadOnlyList<TokenMove> moves, Books books);
}
