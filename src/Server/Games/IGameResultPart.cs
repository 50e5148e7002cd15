using Ruzizezare.Protocol.Game;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Games;

/// <summary>A feature that goes by what a finished game has brought, such as its experience. It comes after every <see cref="IGameEndPart"/> of
/// both players, so that the figures stand.</summary>
internal interface IGameResultPart : IPart
{
    /// <summary>May add to the result, too, but nothing that another such part goes by.</summary>
    void Follow(GameEnd result, FinishedGame game, Books books);
}
