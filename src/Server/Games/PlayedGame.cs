using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Server.Games;

/// <summary>A player's game as features see it.</summary>
/// <param name="Bets">The table that the game is played by.</param>
/// <param name="Option">The terms of its stake.</param>
internal record PlayedGame(long Account, PlayerData Player, GameConfiguration Config, BetConfig Bets, BetOption Option, GameExtras Extras);

internal sealed record FinishedGame : PlayedGame
{
    public FinishedGame(PlayedGame game, PlayerData opponent, bool isWinner) : base(game) => (Opponent, IsWinner) = (opponent, isWinner);

    public PlayerData Opponent { get; }

    public bool IsWinner { get; }
}
