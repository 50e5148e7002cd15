using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Lobby;

internal sealed class LevelUpContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.Modal<LevelupModal>(ModalNames.LevelupModal);
        catalog.ModalSample("lobby/level-up", static modals =>
        {
            UserManager.I.userData = new UserData(new UserPayload { xp = 130, experimentData = new() { [Experiment.BetTicket] = 1 } });
            modals.OpenModal(ModalNames.LevelupModal, new LevelupModalData(3, showNext: false));
        });
    }
}
