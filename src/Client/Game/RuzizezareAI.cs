using System.Collections;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;
using Ruzizezare.Rules.Bots;

namespace Ruzizezare.Client.Game;

/// <summary>
/// The computer opponent on the device. It also plays the server's part: it deals the dice and ends the game. Its pauses are those of a
/// person who looks, thinks and reaches out.
/// </summary>
public sealed class RuzizezareAI
{
    private readonly GameSession session;

    internal RuzizezareAI(GameSession session) => this.session = session;

    private GameData Game => session.Data;

    /// <summary>Rolls the dice that came with the turn; without any it draws two itself.</summary>
    public void RollDice(int index)
    {
        if (!Game.GetPlayer(index)!.HasDices(2))
            Game.UpdateDice(index, Game.GetNextRolls(index, session.Stage.Random));
        session.Later(Pause(0.1, 0.5), () => session.Play.Roll(new DiceRoll { activeIndex = index, numDices = 2 }));
    }

    /// <summary>Chooses one of the moves that the dice allow, and plays it.</summary>
    public void SelectToken(int index) => session.StartRoutine(Think(Game, new BotTurn(Game, index), index));

    /// <summary>Passes the turn, or ends the game.</summary>
    public void SwitchTurn()
    {
        if (Game.IsGameOver())
        {
            var result = Game.GetGameEnd(Game.GetWinner());
            result.gameEndMessage = result.ranks![Game.GetSelfIndex()] == 1 ? "WELL_DONE" : "GOOD_GAME";
            session.Later(0.5, () => session.Ending.End(result, fromRCA: false));
        }
        else
            session.Later(0.5, () =>
            {
                session.Board.PauseTimer(0);
                session.Board.PauseTimer(1);
                session.Play.SwitchTurn(session.Engine.DealNextTurn());
            });
    }

    private IEnumerator Think(GameData game, BotTurn turn, int index)
    {
        double pause = Pause(0.1, 1) + Pause(0.5, 0.7);
        MoveInfo? move;
        if (turn.IsEndgame)
        {
            // Trying thousands of games out takes longer than a frame may.
            var random = new Random(session.Stage.Random.Next());
            var choice = session.Stage.Beside(() => turn.ChooseByPlayOuts(random));
            yield return Await(choice, atLeast: 0.3 + pause);
            move = choice.Result;
        }
        else
        {
            move = turn.ChooseByScore();
            yield return Wait.Seconds(pause);
        }
        if (move != null && session.IsStillPlaying(game))
            session.Play.Move(new TokenMove { activeIndex = index, tokenIndex = move.TokenIndex, nums = move.Steps, start = move.StartPointIndex });
    }

    /// <summary>Waits for work beside the stage without holding up a frame.</summary>
    private static IEnumerator Await(Task work, double atLeast)
    {
        yield return Wait.Seconds(atLeast);
        while (!work.IsCompleted)
            yield return null;
    }

    private double Pause(double least, double most) => least + session.Stage.Random.NextDouble() * (most - least);
}
