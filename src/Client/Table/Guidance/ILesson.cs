namespace Ruzizezare.Client.Table;

/// <summary>A scripted game in which only what is spoken of can be moved. The board asks it, and tells what the player does.</summary>
public interface ILesson
{
    /// <summary>Shows the way again, if there is one to show.</summary>
    void HandleGuideHandler();

    /// <summary>The player has ended his turn.</summary>
    void HandleDoneClick();

    bool IsTokenMovable(int tokenIndex);

    bool CanMoveInTutorial(int tokenIndex, List<int> steps);
}
