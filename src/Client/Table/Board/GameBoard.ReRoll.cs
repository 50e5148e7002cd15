namespace Ruzizezare.Client.Table;

// Another roll in place of the one that was made.
public sealed partial class GameBoard
{
    public void UndoDice(int index) => GetPlayerHandler(index).UndoRoll();

    public void UpdateUndoHandler(bool activate)
    {
        if (activate)
            GetPlayerHandler(ActiveIndex).OnNewDice();
    }
}
