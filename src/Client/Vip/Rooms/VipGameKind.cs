using Ruzizezare.Client.Game;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;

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

    public override bool MayPlayAgain()
    {
        if (VipManager.I is { CanPlayVipGame: true })
            return true;
        ModalManager.I.OpenCommonModal(new CommonModalParams
        {
            heading = "VIP_TABLES",
            message = "VIP_MEMBERS_ONLY",
            redBtnName = "OKAY",
            redBtnAction = static _ => ModalManager.I.CloseCommonModal(),
            greenBtnName = "VIP_SEE",
            greenBtnAction = static _ =>
            {
                ModalManager.I.CloseCommonModal();
                ModalManager.I.OpenVipSubscriptionPerksModal("game_end");
            },
        });
        return false;
    }
}
