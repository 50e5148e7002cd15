using Ruzizezare.Protocol.Game;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Games;

/// <summary>A feature that players earn something for in play, such as the ammo of a pass.</summary>
internal interface IGameTurnPart : IPart
{
    /// <summary>The player has ended a turn, perhaps the last one of the game.</summary>
    /// <param name="news">What this player alone is told of it. Its ammo is added up for the game's end, where <see cref="IGameEndPart"/> books
    /// it.</param>
    void AddTo(TurnSwitch news, PlayedGame game, IReadOnlyList<TokenMove> moves, Books books);
}
