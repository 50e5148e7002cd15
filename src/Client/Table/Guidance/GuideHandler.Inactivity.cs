/*
 * Lets the hand point at the next useful press when a beginner has been idle. The trigger event
 * starts a delayed call of HelpOn, which asks FindNextStep for a node and passes it to ShowGuide;
 * the untrigger event cancels the call and hides the hand. The call is known by one name, so a new
 * trigger restarts the wait.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Table;

// In a new player's first games the hand helps one who does nothing for a while.
public sealed partial class GuideHandler
{
    private const float Patience = 3;
    /// <summary>
    /// GuideUser counts the taps down, so this many keep the hand there until something hides it.
    /// </summary>
    private const int LastLevel = 4, TapsUntilHeActs = 10000;

    private void TriggerInactivityGuide(EventData? data)
    {
        CancelCalls(nameof(HelpOn));
        if (GameManager.I is { gameConfiguration.IsOnboardingMode: true } && UserManager.I.GetCurrentLevel() <= LastLevel)
            After(Patience, HelpOn, nameof(HelpOn));
    }

    private void UntriggerInactivityGuide(EventData? data)
    {
        CancelCalls(nameof(HelpOn));
        HideGuide();
    }

    private void HelpOn()
    {
        // An open modal only postpones the help by another three seconds.
        if (ModalManager.I.IsModalOpen())
        {
            After(Patience, HelpOn, nameof(HelpOn));
            return;
        }
        // Both places are the same, so the hand taps and carries no checker.
        if (FindNextStep() is { } step)
            ShowGuide(new EventDataGuide
            {
                tutorialType = TutorialType.InactivityGuide,
                FindPlaces = () => (step.WorldPosition, step.WorldPosition),
                tapCount = TapsUntilHeActs,
                handFtueAnimType = HandFtueAnimType.newAnim,
            });
    }

    /// <summary>What the user could press now; null while it is not his turn.</summary>
    private Node? FindNextStep()
    {
        if (GameManager.I is not { gameBoard: GameBoard board, gameData: { } game } || game.GetActivePlayer() is not { playerType: PlayerType.Self } user)
            return null;
        if (user.playerState == PlayerState.DiceRoll)
            return board.GetPlayerHandler(user.index).RollButton;
        // Comes before the checkers, so a turn that can be ended is not prolonged by pointing at
        // one.
        if (board.actions.doneButton.Interactable)
            return board.actions.doneButton;
        var movable = board.FindAll<TokenHandler>().Where(static token => token is { IsActive: true, IsMovable: true }).ToArray();
        return movable.Length > 0 ? movable[Stage.Random.Next(movable.Length)] : null;
    }
}
