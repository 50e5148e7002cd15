using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Rooms;

namespace Ruzizezare.Server.Games;

/// <summary>A feature with a kind of game of its own, beside those that are open to everybody. Every class that implements it is found at the
/// start of the server.</summary>
internal interface IGameKind : IPart
{
    /// <summary>Whether this is a game of the feature, and the player may play it now.</summary>
    bool IsOpen(GameTerms terms, long account, Books books);
}
