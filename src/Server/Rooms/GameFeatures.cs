using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Games;

namespace Ruzizezare.Server.Rooms;

/// <summary>All features that take part in games.</summary>
internal sealed record GameFeatures(
    GameKinds Kinds,
    Parts<IGameStartPart> AtStart,
    Parts<IGameTurnPart> AfterTurns,
    Parts<IGameEndPart> AtEnd,
    Parts<IGameResultPart> AfterEnd,
    Parts<IGameNewsPart> News,
    IEnumerable<ISilencePart> Silences);
