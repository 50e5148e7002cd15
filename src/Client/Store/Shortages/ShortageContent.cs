/*
 * Registers the modals for a player who is short of gold or gems, and the ways in which they come
 * up. The answer to GetLowGoldPack is passed on as a LowGoldPackUpdate event, so its handler needs
 * no reference to a modal. The two gem modals are also registered as lobby dialogs, which open
 * with the gems the player owns. The samples open the same modals through the same ModalManager
 * calls, after signing in.
 */
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Store;

/// <summary>What helps a player on who cannot pay.</summary>
internal sealed class ShortageContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.Modal<LowGoldModal>(ModalNames.LowGoldModal);
        catalog.Modal<LowGemSlidingPopup>(ModalNames.LowGemSlidingPopup);
        catalog.Modal<LowGemSaleModal>(ModalNames.LowGemSaleModal);
        // A server that has no pack may say nothing at all.
        catalog.Add<UserMessageHandler>(UserPayloadURI.GetLowGoldPack, static answer =>
            EventManager.I.TriggerEventNew(EventType.LowGoldPackUpdate, ((LowGoldPackMessage)answer).Payload ?? new() { error = RequestError.Refused }));
        // OwnGems is read inside the lambda, when the dialog opens, so registering needs no user
        // data yet.
        catalog.LobbyDialog(ModalNames.LowGemSaleModal, static () => true, static () => ModalManager.I.OpenLowGemSaleModal(OwnGems, "lobby"), WaitlistType.None, reachesAll: true);
        catalog.LobbyDialog(ModalNames.LowGemSlidingPopup, static () => true, static () => ModalManager.I.OpenLowGemSlidingPopup(OwnGems, "lobby"), WaitlistType.None, reachesAll: true);
        AddSamples(catalog);
    }

    /// <summary>The more gems a player has, the larger the packs that come up by themselves.</summary>
    private static long OwnGems => UserManager.I.userData?.gems ?? 0;

    private static void AddSamples(Catalog catalog)
    {
        catalog.ModalSample("store/low-gold", static modals => Show(modals, isLimited: false, "ruz_store_gold_0.99usd"));
        catalog.ModalSample("store/comeback", static modals => Show(modals, isLimited: true, "ruz_store_lowgold_0.99usd"));
        catalog.ModalSample("store/low-gems", static modals =>
        {
            LobbySamples.SignIn();
            modals.OpenLowGemSlidingPopup(300, "");
        });
        catalog.ModalSample("store/gem-packs", static modals =>
        {
            LobbySamples.SignIn();
            modals.OpenLowGemSaleModal(300, "");
        });

        static void Show(ModalManager modals, bool isLimited, string product)
        {
            // Has to come first, since the next line takes userData to be there.
            LobbySamples.SignIn();
            UserManager.I.userData!.Take(new() { gold = 2180 });
            // A room cost of 2500 against 2180 gold leaves the sample player 320 short.
            var config = new GameConfiguration { gameMode = GameMode.Public, roomType = RoomType.Classic, isRemoteGame = true, roomCost = 2500, isAllInBet = isLimited };
            modals.OpenLowGoldModal(config, "", isLimited);
            // Raises the event that a server's answer would raise. It follows the opening, so that
            // what listens along with the modal can hear it.
            EventManager.I.TriggerEventNew(EventType.LowGoldPackUpdate, new LowGoldPack { goldNeeded = config.GetBetOption().betAmount, packID = product });
        }
    }
}
