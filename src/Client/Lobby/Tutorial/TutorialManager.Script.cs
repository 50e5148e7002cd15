using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Lobby;

// The moves of the lesson, one after another.
public sealed partial class TutorialManager
{
    private const int Tray = 24;

    /// <param name="Token">The only checker that may move.</param>
    /// <param name="Total">By so much it has to go.</param>
    /// <param name="Prompt">Says so, unless something else already does.</param>
    /// <param name="AttemptEvent">Counts every try.</param>
    /// <param name="LeavingEvent">Counts the players who go no further.</param>
    private sealed record Move(int Phase, int Token, int Target, int Total, string Prompt, string AttemptEvent, string LeavingEvent);

    private static readonly Move[] script =
    [
        new(1, 7, 19, 3, "FTUE_MOVE_3_SPACES", "tut_sec4_1", "tut_skip_4"),
        new(1, 4, 19, 1, "FTUE_MOVE_1_SPACES", "tut_sec5_1", "tut_skip_5"),
        new(2, 7, 16, 2, "", "tut_sec8_1", "tut_skip_8"),
        new(2, 7, 17, 1, "FTUE_MOVE_1_SPACES", "tut_sec9_1", "tut_skip_9"),
        new(3, 1, Tray, 4, "FTUE_BEAROFF_MSG", "tut_sec13_1", "tut_skip_13"),
        new(3, 0, Tray, 1, "", "tut_sec14_1", "tut_skip_14"),
    ];

    /// <summary>The number of the next move in the script, from 1.</summary>
    private int playerMove = 1;

    private bool IsLearned => playerMove > script.Length;

    /// <summary>Null between the positions and at the end.</summary>
    private Move? NextMove => !IsLearned && script[playerMove - 1] is var move && move.Phase == phase ? move : null;

    public bool IsTokenMovable(int tokenIndex) => NextMove?.Token == tokenIndex;

    /// <summary>Takes a move of the user that fits the script, and goes on in it.</summary>
    public bool CanMoveInTutorial(int tokenIndex, List<int> steps)
    {
        if (NextMove is not { } move || move.Token != tokenIndex)
            return false;
        FirebaseManager.LogEvent(move.AttemptEvent);
        if (steps.Sum() != move.Total)
            return false;
        ftueScreen.TogglePopUp(PopupTypeEnum.MoveOneDice, false);
        playerMove++;
        if (IsLearned)
        {
            leavingEvent = "tut_sec15_1";
            RememberAsSeen();
        }
        return true;
    }

    /// <summary>Shows what is to be done now: the next move, or the button that ends the turn.</summary>
    public void HandleGuideHandler()
    {
        if (Manager.gameData?.GetSelfPlayer() is not { playerState: PlayerState.TokenMove })
            return;
        EventManager.I.TriggerEvent(EventType.UntriggerGuide);
        if (NextMove is not { } move)
        {
            if (board.actions.doneButton.Interactable)
            {
                Say("FTUE_DONE");
                PointAt(board.actions.doneButton);
            }
            return;
        }
        leavingEvent = move.LeavingEvent;
        if (move.Prompt != "")
            Say(move.Prompt);
        else if (phase == 2)
            ftueScreen.TogglePopUp(PopupTypeEnum.GreatRollPopup, true);
        board.ShowWay(move.Token, move.Target);
    }
}
