namespace Ruzizezare.Client.Table;

// Moves without a choice play themselves. A new player is told why, until he has seen it often enough.
public sealed partial class GameBoard
{
    private const string ForcedMovesExplained = "forced-moves-explained";
    private const int Explanations = 3;

    private void ExplainForcedMove()
    {
        var shown = GamePrefs.GetInt(ForcedMovesExplained);
        if (shown >= Explanations)
            return;
        GamePrefs.SetInt(ForcedMovesExplained, shown + 1);
        Say("FORCED_MOVE");
    }
}
