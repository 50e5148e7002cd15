namespace Ruzizezare.Server.Rooms;

/// <summary>All kinds of games that there are on this server.</summary>
internal sealed class GameKinds(IEnumerable<GameKind> kinds)
{
    /// <summary>Null for a game that this server does not have.</summary>
    public GameKind? Find(GameTerms terms) => kinds.FirstOrDefault(kind => kind.Includes(terms));
}
