using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Games;

/// <summary>A feature that has something of its own to tell the player after the result of a game.</summary>
internal interface IGameNewsPart : IPart
{
    /// <summary>All that the game brought is booked by now. The messages follow the result; a player who is not connected misses them.</summary>
    IEnumerable<WireMessage> GetNews(GameEnd result, FinishedGame game, Books books);
}
