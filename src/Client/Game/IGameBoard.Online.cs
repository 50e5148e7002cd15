using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Game;

// What only games on a server need.
public partial interface IGameBoard
{
    /// <summary>The window for another roll is open.</summary>
    bool IsUndoActive { get; }

    /// <summary>Explains to a new player what has just happened, and then goes on. False when there is nothing to explain; nobody goes on then.</summary>
    bool Explain(TrackerType what, Action goOn);

    /// <summary>Offers another roll for some seconds, then calls <see cref="RuzizezareEngine.Undo"/> with the user's choice.</summary>
    void EnableUndo(int cost, float seconds);

    void StopUndo();

    /// <summary>Takes the dice back and rolls again, but not before <see cref="UpdateUndoHandler"/> says that the new dice are there.</summary>
    void UndoDice(int index);

    void UpdateUndoHandler(bool activate);
    void UpdateUndoLeft(int count);

    /// <summary>Goes on in the middle of a turn.</summary>
    void ReStartTurn(int index);

    void UpdateLastRollsOnDices(int index);
    void UpdatePlayerHandlerData();
    void ResumeToss(int index);

    /// <summary>An offer to double is open; the user has made it, or has to answer.</summary>
    void ResumeDouble(bool self);

    void ResumeTimer(int index);
    void UpdateProfileCoins();
    void UpdateDoublingDice(bool hide);
    void ToggleDoubleButton(bool show);
    void SetProbabilityMeter(ProbabilityMeterData data);
    void TriggerAllTokensHomeXpGiven();
    void NewMessage(string text, int index);
    void NewEmoji(int emoji, int index);
}
