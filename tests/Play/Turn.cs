using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Play;

internal sealed record Purse(long Gold, long Gems);

/// <summary>Which turn it is. With each double, it begins once more.</summary>
internal readonly record struct TurnId(string Room, int Seat, int Number, int Cube);

/// <summary>A game at the start of a turn, before the dice are thrown, as one side sees it.</summary>
internal sealed record Turn(TurnId Id, Position Board, long Pot, int CubeOwner)
{
    /// <summary>Null in the middle of a turn.</summary>
    public static Turn? Of(GameData game) => game.GetActivePlayer() is { playerState: PlayerState.DiceRoll, rolledDices.Count: 0 }
        ? new Turn(IdOf(game), game.GetPosition(), game.betPool, game.curDoubleUser)
        : null;

    public static TurnId IdOf(GameData game) => new(game.roomId!, game.activeIndex, game.GetActivePlayer()!.turnCount, game.curDoubleValue);
}
