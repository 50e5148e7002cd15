using System.Collections;
using Ruzizezare.Client.Core;
using Ruzizezare.Engine;

namespace Ruzizezare.Client.Table;

// The player has paid for other dice.
public sealed partial class PlayerHandler
{
    private const float DiscardSeconds = .7f, ReRollDelay = .8f, AnswerSeconds = 5;

    /// <summary>The server has dealt the dice that take the place of the discarded ones.</summary>
    private bool hasNewDice;

    /// <summary>The dice fly away, and roll anew when the next ones are known.</summary>
    public void UndoRoll()
    {
        hasNewDice = false;
        rollAnimation?.Kill();
        StopRoutine(nameof(DiscardAndReroll));
        StartRoutine(DiscardAndReroll(), nameof(DiscardAndReroll));
    }

    public void OnNewDice() => hasNewDice = true;

    private IEnumerator DiscardAndReroll()
    {
        var game = Game;
        var giveUp = Stage.Time + AnswerSeconds;
        foreach (var die in dices)
            die.DiscardAnimation(DiscardSeconds);
        yield return Wait.Seconds(ReRollDelay);
        foreach (var die in dices)
            die.StopDiscardAnimation();
        yield return Wait.Until(() => hasNewDice || Stage.Time >= giveUp);
        if (!Manager.IsStillPlaying(game))
            yield break;
        if (hasNewDice)
            RollDice(null, useTestNums: false);
        else
            Manager.Reconnect();
    }
}
