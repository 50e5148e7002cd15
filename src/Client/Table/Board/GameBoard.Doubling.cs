namespace Ruzizezare.Client.Table;

// The doubling cube.
public sealed partial class GameBoard
{
    public void ToggleDoubleButton(bool show)
    {
    }
}
