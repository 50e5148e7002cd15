using Ruzizezare.Protocol.Game;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Games;

/// <summary>A feature for which a finished game counts: it books what the player earned and adds it to the result. Such parts come in no order; what
/// goes by the figures of others is an <see cref="IGameResultPart"/>.</summary>
internal interface IGameEndPart : IPart
{
    /// <summary>The purses are settled by now, and the game stands in the player's career. Book first and fill in the result last: what fails is
    /// not booked, so it should not be told either.</summary>
    void AddTo(GameEnd result, FinishedGame game, Books books);
}
