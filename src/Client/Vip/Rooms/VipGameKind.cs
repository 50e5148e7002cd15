using Ruzizezare.Client.Game;
using Ruzizezare.Client.Table;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Vip;

/// <summary>A game at a table of the VIP rooms: one who waits there, one who comes to him, and anybody who looks on.</summary>
internal sealed class VipGameKind : GameKind
{
    public override string RouterHeader => Protocol.Wire.RouterHeader.VipGame;

    public override bool CanBeWatched => true;

    public override string BoardId => "vip";

    public override Node MakeMatchingScreen(IGameBoard? board) => new VipMatchingScreen((GameBoard?)board);

    /// <summary>The rooms open again in the lobby, and offer the next table.</summary>
    public override void PlayNext(GameConfiguration last) => GoBack();
}
