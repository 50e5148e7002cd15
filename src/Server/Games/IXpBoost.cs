using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Games;

/// <summary>A feature that multiplies the experience of a game. Of several boosts the strongest counts.</summary>
internal interface IXpBoost : IPart
{
    /// <summary>1 for a game that is not boosted.</summary>
    float GetFactor(FinishedGame game, Books books);
}
