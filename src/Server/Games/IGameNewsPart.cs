using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Games;

/// <summary>A feature that has something of its own to tell a player once he knows how his game ended. Every class that implements it is found at the start
/// of the server.</summary>
internal interface IGameNewsPart : IPart
{
    /// <summary>All that the game brought is booked by now. The messages follow the result; whoever is away misses them.</summary>
    IEnumerable<WireMessage> GetNews(GameEnd result, FinishedGame game, Books books);
}
