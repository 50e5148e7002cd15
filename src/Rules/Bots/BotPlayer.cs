using Ruzizezare.Rules.Judgement;

namespace Ruzizezare.Rules.Bots;

/// <summary>
/// A computer player that plans whole turns, and doubles, takes and drops by the same judgement. All that it goes by stands in the game, so
/// another one of the same level takes over at any moment and goes on with the same plan.
/// </summary>
public sealed class BotPlayer(BotLevel level)
{
    private const float LastTurns = 3;

    private readonly Skill skill = level.GetSkill();
    private Judge? judge;
    private Thinker? thinker;

    /// <summary>How hard the last choice of a move was, from 0 to 1.</summary>
    public float Doubt => thinker?.Doubt ?? 0;

    /// <summary>The next move of the turn; null when no die can be played.</summary>
    public MoveInfo? ChooseMove(GameData game, int seat)
    {
        var player = game.GetPlayer(seat)!;
        if (player.rolledDices.Count == 0)
            return null;
        var board = Board.Of(game.GetPosition(), seat);
        thinker ??= new Thinker(GetJudge(in board), skill);
        var turn = thinker.Choose(in board, player.rolledDices[0], player.rolledDices[^1], player.rolledDices.Count, GetMood(player));
        return turn.Die == 0 ? null : new MoveInfo(
            game.GetStack(seat, turn.From)[^1],
            turn.From == Place.Bar ? Place.OffBoardPoint : Place.ToPoint(seat, turn.From),
            [turn.Die]);
    }

    /// <summary>Whether to double before rolling.</summary>
    /// <param name="isLast">Whether the cube could not be turned once more after that.</param>
    public bool WantsToDouble(GameData game, int seat, bool isLast) => Weigh(game, seat, seat, out var turnsLeft)
        // Where there is one double only, it would pay from the first roll on. No person likes to play against that.
        .IsDouble(game.curDoubleUser == seat ? CubeOwner.Doubler : CubeOwner.Both, isLast && turnsLeft <= LastTurns);

    /// <summary>Whether to play on for twice the stake after the opponent's offer.</summary>
    public bool TakesDouble(GameData game, int seat, bool isLast) => Weigh(game, 1 - seat, seat, out _).IsTake(isLast);

    private Cube Weigh(GameData game, int doubler, int seat, out float turnsLeft)
    {
        var board = Board.Of(game.GetPosition(), doubler);
        var outlook = GetJudge(in board).Look(in board);
        float error = skill.Misjudge(in board, GetMood(game.GetPlayer(seat)!)) / 2;
        turnsLeft = board.GetTurnsLeft();
        // A player who is unsure of the chances doubles too late rather than too early.
        return new Cube(outlook with { Win = outlook.Win + (seat == doubler ? -Math.Abs(error) : error) }, turnsLeft);
    }

    private Judge GetJudge(in Board board) => judge ??= Judge.For(in board, skill.SeesShots);

    /// <summary>It changes from turn to turn and from game to game, but not with a restart.</summary>
    private static ulong GetMood(PlayerData player)
    {
        ulong mood = (ulong)player.turnCount;
        foreach (char letter in player.id)
            mood = mood * 31 + letter;
        return mood;
    }
}
