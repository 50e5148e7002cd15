using Ruzizezare.Rules;
using Ruzizezare.Rules.Bots;

namespace Ruzizezare.Server.Rooms;

// What a bot does at the table, at the pace of a person. All that it goes by stands in the game.
internal sealed partial class Room
{
    private BotPlayer? bot;

    private BotPlayer Bot => bot ??= new BotPlayer(Kind.GetBotLevel(this));

    /// <summary>Whether the next double would be the last one possible.</summary>
    private bool IsLastDouble => !game.gameConfig.IsNextDoublingAllowed(Bets, 2 * game.curDoubleValue);

    private void BeginBotTurn(Seat seat)
    {
        if (CanDouble(seat) && Kind.LetsBotDouble(this) && Bot.WantsToDouble(game, seat.Index, IsLastDouble))
            next.Set(Pause(2, 4), () => OfferDouble(seat));
        else
            RollForBot();
    }

    private void RollForBot() => next.Set(Pause(.5, 1), CommitRoll);

    private void MoveBot(Seat seat)
    {
        var move = Bot.ChooseMove(game, seat.Index);
        // The first move takes the longer the harder the choice is; the others follow from the plan. Without any, people want to see the dice.
        var pause = game.previousMovesData.Count > 0 ? Pause(.4, .65) : move is null ? Pause(TimeToReadDice) : Pause(.9, 1.1 + 2.5 * Bot.Doubt * Bot.Doubt);
        next.Set(pause, () =>
        {
            if (move is null)
                SwitchTurn();
            else
                TryMove(move.TokenIndex, move.Steps, move.StartPointIndex);
        });
    }

    private void AnswerDoubleForBot(Seat seat)
    {
        var isTaken = Bot.TakesDouble(game, seat.Index, IsLastDouble);
        next.Set(Pause(2, 4), () => AnswerDouble(isTaken));
    }
}
