using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Games;

/// <summary>All features that take part in games.</summary>
internal sealed record GameFeatures(
    GameKinds Kinds,
    Parts<IGameStartPart> AtStart,
    Parts<IGameTurnPart> AfterTurns,
    Parts<IGameEndPart> AtEnd,
    Parts<IGameResultPart> AfterEnd,
    Parts<IGameNewsPart> News);
