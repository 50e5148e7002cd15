using Ruzizezare.Client.Game;
using Ruzizezare.Client.Table;

namespace Ruzizezare.Client.Vip;

/// <summary>A game at a table of the VIP rooms: a host who waits there, a challenger who comes, and all who watch.</summary>
internal sealed class VipGameKind : GameKind
{
    public override string RouterHeader => Protocol.Wire.RouterHeader.VipGame;

    public override bool CanBeWatched => true;

    public override string BoardId => VipManager.I!.GetVipBoardID();

    public override Node MakeMatchingScreen(IGameBoard? board) => new VipMatchingScreen((GameBoard?)board);

    /// <summary>One plays the same opponent once more, or goes back to the rooms, which offer the next table.</summary>
    public override string? NextGame => null;
}
