using System.Collections;
using Ruzizezare.Client.Core;
using Ruzizezare.Client.Session;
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

    /// <summary>The control for other dice shakes its price at a user who could not pay it.</summary>
    private void InitializeGemShakeNudge()
    {
        if (!IsSelfPlayer || Game is not { } game || Config is not { isRemoteGame: true, isSpectator: false } || UserManager.I.userData is not { } user)
            return;
        var shakes = UserManager.I.canShowGemShakeAnimation && !user.IsGemSufficient(game.nextUndoCost);
        EventManager.I.TriggerEvent(shakes ? EventType.ShowGemShakeAnimation : EventType.StopGemShakeAnimation);
    }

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
