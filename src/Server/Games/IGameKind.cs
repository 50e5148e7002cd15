namespace Ruzizezare.Server.Games;

/// <summary>What features ask of the kind of a game, unless it is their own.</summary>
internal interface IGameKind
{
    bool HasAdverts { get; }
}
