using Ruzizezare.Client.Game;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Store;

/// <summary>What the lobby offers by itself: gold to whoever cannot go on playing, else the offer that runs now, once a run of the program.</summary>
internal sealed class LobbyOffer : Singleton<LobbyOffer>
{
    /// <summary>Whoever has looked at an offer by himself need not be shown another.</summary>
    public bool HasShownOffer { get; set; }

    /// <summary>Null if there is nothing to offer.</summary>
    public Action? Choose()
    {
        if (UserManager.I.userData is not { } user)
            return null;
        if (GameManager.I.lastGameConfiguration is { isRemoteGame: true } last && !user.IsGoldSufficient(GameStakes.GetLowestBet(), last.gameMode, last.roomType, last.suiteType))
            return last.isAllInBet ? null : () => ModalManager.I.OpenLowGoldModal(last, "lobby");
        if (HasShownOffer || user.gameStat.gamesPlayed == 0 || user.Part<Offers>().ActiveID == 0)
            return null;
        return static () => ModalManager.I.OpenModal(ModalNames.OfferHandlerModal, LobbySurfaces.FromLobby());
    }
}
