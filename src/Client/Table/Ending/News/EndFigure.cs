using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

/// <summary>A figure of a player that a game changes, such as his trophies. It stands under his name.</summary>
/// <param name="Total">What the player has now.</param>
/// <param name="Change">0 where the game has changed nothing, or nothing is known.</param>
public sealed record EndFigure(string Picture, long Total, long Change);

internal sealed record EndFigureSource(int Order, Func<GameOutcome, PlayerData, EndFigure?> Make);
