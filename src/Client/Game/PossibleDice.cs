using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Game;

/// <summary>Looks whether the dice that a server deals have faces at all. With others the player could never end a turn.</summary>
internal static class PossibleDice
{
    private const int Most = 6;

    public static bool In(object record) => DiceOf(record).All(static dice => dice?.All(static die => die is >= 0 and <= Most) != false);

    private static IEnumerable<int[]?> DiceOf(object record) => record switch
    {
        Toss toss => [toss.dices],
        GameStart start => [start.dices],
        TurnSwitch turn => [turn.dices],
        UpdateDice shown => [shown.dices],
        FetchDiceAck dealt => [dealt.dices],
        UndoAck dealt => [dealt.dices, dealt.rolls],
        RoomCheckAck picture => (picture.players ?? []).SelectMany(static player => new[] { player.dices, player.rolls, player.lastRolls }),
        _ => [],
    };
}
