using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Engine;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Lobby;

/// <summary>The scenes and modals between the program's start and a game.</summary>
internal sealed class LobbyContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.Add<SceneSource>("LoadingScene", static () => new LoadingScene());
        catalog.Modal<BetScreenOfflineModal>(ModalNames.BetScreenOffline);
        catalog.Sample("lobby/start", static () => new LoadingScene());
        catalog.ModalSample("lobby/offline", static modals => modals.OpenBetScreenOfflineModal(GameMode.Public, isLogin: true));
    }
}
