using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Server.Games;

/// <summary>A player's game as features see it.</summary>
/// <param name="Bets">The table that the game is played by.</param>
/// <param name="Option">The terms of its stake.</param>
internal record PlayedGame(long Account, PlayerData Player, IGameKind Kind, GameConfiguration Config, BetConfig Bets, BetOption Option, GameExtras Extras)
{
    /// <summary>The player's own checkers that carry a feature's mark, wherever they are now.</summary>
    public IEnumerable<TokenData> GetMarked(TokenSpecialAttribute mark) => GetMarked(mark, Player);

    protected IEnumerable<TokenData> GetMarked(TokenSpecialAttribute mark, PlayerData owner) => Extras.Marks
        .Where(checkers => checkers.Mark == mark && checkers.AreOpponents == (owner != Player))
        .SelectMany(static checkers => checkers.Checkers ?? [])
        .Select(checker => owner.tokenData[checker]);
}

internal sealed record FinishedGame : PlayedGame
{
    public FinishedGame(PlayedGame game, PlayerData opponent, bool isWinner, long paid) : base(game) => (Opponent, IsWinner, Paid) = (opponent, isWinner, paid);

    public PlayerData Opponent { get; }

    public bool IsWinner { get; }

    /// <summary>The player has left the game before its end.</summary>
    public bool HasQuit { get; init; }

    /// <summary>One of the two gave up before anything had happened. It brings no experience, or friends could do it all day.</summary>
    public bool EndedAtOnce { get; init; }

    /// <summary>What this player had put into the pot, with all doubles. A free ticket puts nothing in.</summary>
    public long Paid { get; }

    /// <summary>The opponent's checkers that carried a feature's mark for the player.</summary>
    public IEnumerable<TokenData> GetMarkedOfOpponent(TokenSpecialAttribute mark) => GetMarked(mark, Opponent);
}
