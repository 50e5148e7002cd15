/*
 * Registers the island with the catalog: its manager as a part of the player, the answers that
 * feed it, a debug option and its modals. Each answer comes in under its payload URI and goes to
 * the Take overload that fits its type, so a new kind of answer needs both a registration here and
 * an overload there.
 */
using Ruzizezare.Client.Debugging;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Island;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Island;

internal sealed class IslandContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.PlayerPart<ZedarovOdadirManager>();
        // The lobby's answer brings the island's data along. Own may be null at that time, and
        // then the data is dropped.
        catalog.ReadAlong<LobbyInfoGet>("island", UserPayloadURI.LobbyInfoGet, static lobby => ZedarovOdadirManager.Own?.Take(lobby.ZedarovOdadirData));
        catalog.PlayerNews<ZedarovOdadirManager, ZedarovOdadirData>(UserPayloadURI.ZedarovOdadirData, static (island, data) => island.Take(data));
        catalog.PlayerNews<ZedarovOdadirManager, ZedarovOdadirChestClaimResponse>(UserPayloadURI.ClaimZedarovOdadirChest, static (island, answer) => island.Take(answer));
        catalog.PlayerNews<ZedarovOdadirManager, ZedarovOdadirAmmoGrantResponse>(UserPayloadURI.ClaimZedarovOdadirAmmo, static (island, answer) => island.Take(answer));
        catalog.PlayerNews<ZedarovOdadirManager, ZedarovOdadirLevelReviveResponse>(UserPayloadURI.ReviveZedarovOdadirLevel, static (island, answer) => island.Take(answer));
        catalog.PlayerNews<ZedarovOdadirManager, ZedarovOdadirLevelFailedResponse>(UserPayloadURI.LoseZedarovOdadirLevel, static (island, answer) => island.Take(answer));
        catalog.PlayerNews<ZedarovOdadirManager, ZedarovOdadirVIPBoost>(UserPayloadURI.VipZedarovOdadirBoost, static (island, offer) => island.Take(offer));
        catalog.DebugOption("Island: an event of your own", static () =>
        {
            // The event has to begin before the modal opens, because the state machine reads the
            // event's status first and closes the screen on InvalidState or EventOver. Own must
            // not be null here.
            ZedarovOdadirManager.Own!.BeginMockEvent();
            ModalManager.I.OpenModal(ModalNames.ZedarovOdadirMainModal);
        });
        catalog.Modal<ZedarovOdadirMainModal>(ModalNames.ZedarovOdadirMainModal);
        catalog.Modal<ZedarovOdadirMetaModal>(ModalNames.ZedarovOdadirMetaModal);
        catalog.Modal<ZedarovOdadirFreeAmmoModal>(ModalNames.ZedarovOdadirFreeAmmoModal);
        catalog.Modal<ZedarovOdadirPaidAmmoModal>(ModalNames.ZedarovOdadirPaidAmmoModal);
        catalog.Modal<ZedarovOdadirBombHitModal>(ModalNames.ZedarovOdadirBombHitModal);
        catalog.Modal<ZedarovOdadirEventCompleteRewardsModal>(ModalNames.ZedarovOdadirEventCompleteRewardsModal);
    }
}
