/*
 * Hands the catalog what VIP consists of: parts of the player, the lobby button, the game kind,
 * modals, server messages, lobby pop-ups and sales. AddTo mostly registers delegates, which look
 * at VipManager.I when they run, because it can be null and its state changes. Server news goes to
 * VipManager or VipBoostsManager, messages about rooms to VipRooms. Pop-ups wait in the lobby's
 * waitlist; the one for guests is remembered in GamePrefs, the membership offer by a flag for the
 * session.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Store;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Engine.Synthesis;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Vip;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Vip;

/// <summary>The VIP rooms and the club.</summary>
internal sealed class VipContent : IContent
{
    /// <summary>
    /// Given to the perks modal as the place it was opened from, both by the offer that comes up in
    /// the lobby and by OfferNextGame.
    /// </summary>
    private const string Lobby = "lobby";

    public void AddTo(Catalog catalog)
    {
        // The PlayerNews handlers below get one of these two parts as their first argument, and a
        // purchase reaches VipManager through user.Part, so both have to be registered here.
        catalog.PlayerPart<VipManager>();
        catalog.PlayerPart<VipBoostsManager>();
        catalog.Feature(FeatureType.VIP, static () => new FeatureInfo
        {
            FeatureType = FeatureType.VIP,
            AssetsRef = new FeatureAssetsRefSO { TitleLocaleTag = "VIP_TABLES", FeatureSprite = "lobby/vip", ShopCard = static () => new VipPassShopCard() },
            CanShowShopCardCustomProvider = static () => VipManager.I is { CanNudgeForVipBenefit: true },
        });
        // The introduction is tied to VipButtonFtueShown, and CanOfferMembership requires the same
        // pref, so the membership offer holds back until it is set. MakesSense stops the
        // introduction once a free trial has been claimed. The number that waits is read from
        // VipRooms, with VipNotifUpdate as its event of change, while VipTableCounter sends the
        // requests.
        catalog.LobbyThing("vip", new(CabinetRow.Lasting, Place: 60)
        {
            Feature = FeatureType.VIP,
            Modal = ModalNames.VipModal,
            Introduction = new(60, Prefs.VipButtonFtueShown, "VIP_INTRO", TutorialType.VipFTUE)
            {
                IsStubborn = true,
                MakesSense = static () => VipManager.I is { VipData.FreeTrialsClaimed: 0 },
            },
            Title = "VIP",
            IsThere = static () => VipManager.I is { IsVipEnabled: true },
            Waits = static () => VipRooms.I.TablesThatWait,
            Changes = [EventType.VipNotifUpdate],
            Open = static () => ModalManager.I.OpenModal(ModalNames.VipModal, new VipModalData { showEntryAnimation = true }),
            Keeper = static () => new VipTableCounter(),
        });
        catalog.GameKind("vip", new VipGameKind(), static game => game.suiteType == SuiteType.Vip);
        catalog.TablePart("vip", order: 40, static () => new SpectatorsHandler());
        AddModals(catalog);
        AddMessages(catalog);
        AddSurfaces(catalog);
        AddSales(catalog);
        catalog.Sound(AudioClipNames.vipIntro, 2.2f, static mix =>
        {
            // The curtain, and the key in its lock.
            mix.Add(new Air(.7f, 300, 1500, .35f, .8f), volume: .5f);
            // The knock at .5 comes just ahead of the first note at .55 and leads into the melody.
            mix.Add(new Struck(Body.Board, 420, .5f), at: .5f, volume: .5f);
            mix.Play("D4 A4 D5 F#5 A5", static pitch => new Struck(Body.Kalimba, pitch, .8f), .07f, at: .55f, volume: .55f);
            mix.Room(.35f, 1.2f);
        }, level: .6f);
    }

    private static void AddModals(Catalog catalog)
    {
        catalog.Modal<VipModal>(ModalNames.VipModal);
        catalog.Modal<VipHostModal>(ModalNames.VipHostModal);
        catalog.Modal<VipSubscriptionPerksDialog>(ModalNames.VipSubscriptionPerksModal);
        catalog.Modal<VipFreeTrialModal>(ModalNames.VipFreeTrialModal);
        catalog.Modal<VipSubscriptionDetailsModal>(ModalNames.VipSubscriptionDetailsModal);
        catalog.Modal<VipGratificationModal>(ModalNames.VipGratificationModal);
        catalog.Modal<NoLongerVipModal>(ModalNames.NoLongerVipModal);
        catalog.Modal<VipBenefitsModal>(ModalNames.VipBenefitsModal);
        catalog.Modal<VipLeaderboardModal>(ModalNames.VipLeaderboardModal);
        catalog.Modal<VipLeaderboardGratifModal>(ModalNames.VipLeaderboardGratifModal);
        catalog.Modal<VipLeaderboardSoCloseModal>(ModalNames.VipLeaderboardSoCloseModal);
    }

    private static void AddMessages(Catalog catalog)
    {
        // Messages under this header reach VipRooms as they are, whereas the news below is bound
        // to a payload type and a part of the player.
        catalog.Router(RouterHeader.VipUpdates, static message => VipRooms.I.OnMessage(message));
        catalog.PlayerNews<VipManager, VipData>(UserPayloadURI.VipData, static (vip, data) => vip.HandleVipDataRes(data));
        // An answer without a membership may mean that there is none any more.
        catalog.AskAfterTest(UserPayloadURI.VipData, static _ => true, new WireMessage());
        catalog.PlayerNews<VipManager, VIPGuestData>(UserPayloadURI.VipGuestData, static (vip, data) => vip.HandleVipGuestData(data));
        catalog.PlayerNews<VipManager, VipFreeTrialClaimAck>(UserPayloadURI.VipFreeTrialClaim, static (vip, ack) => vip.HandleVipFreeTrialClaim(ack));
        catalog.PlayerNews<VipManager, VipLeaderboardEntry>(UserPayloadURI.VipLeaderboardResult, static (vip, entry) => vip.HandleVipLeaderboardResult(entry));
        catalog.PlayerNews<VipManager, VipLeaderboardDataRes>(UserPayloadURI.VipLeaderboardDataRes, static (vip, answer) => vip.SetLeaderboardTimeLeft(answer.TimeLeft));
        catalog.UserRecord("VIP", order: 40, static _ => VipResults.Surface(VipManager.I!.VipLeaderboardEntry));
        // A missing reward list becomes an empty one, so the boost gets no null from here. The
        // card collection offer carries no points, hence the 0 in its place.
        catalog.PlayerNews<VipBoostsManager, SeasonPassVIPBoost>(UserPayloadURI.VipSeasonPassBoost,
            static (boosts, offer) => boosts.AddOrUpdateBoost(new(VipBoostsManager.SeasonPass, offer.SeasonPoints, offer.Rewards ?? [])));
        catalog.PlayerNews<VipBoostsManager, CardCollectionVIPBoost>(UserPayloadURI.VipCardCollectionBoost,
            static (boosts, offer) => boosts.AddOrUpdateBoost(new(VipBoostsManager.CardCollection, 0, offer.Rewards ?? [])));
    }

    private static void AddSurfaces(Catalog catalog)
    {
        // A player who comes from a VIP game goes on in the room that he came from.
        catalog.LobbyCheck("vip-rooms", order: 94, static () =>
        {
            // The "or" belongs to the pattern on VipManager: the last game must have been VIP in
            // either case, and then enabled VIP or an active membership is enough. A former
            // spectator comes back to tab 1, a player to tab 0. Only a player for whom
            // VipMatchingScreen.HasMet holds gets OfferNextGame as the callback.
            if (GameManager.I.lastGameConfiguration is { suiteType: SuiteType.Vip } last && VipManager.I is { IsVipEnabled: true } or { IsVipActive: true })
                WaitlistManager.I.QueueInLobby(WaitlistType.AutoPopup, () => ModalManager.I.OpenModal(ModalNames.VipModal, new VipModalData
                {
                    defaultTabIndex = last.isSpectator ? 1 : 0,
                    showDoneCallback = last.isSpectator || !VipMatchingScreen.HasMet ? null : OfferNextGame,
                }));
        });
        catalog.LobbyCheck("vip-benefits", order: 40, static () =>
        {
            // This is for a member by present who has not seen the benefits yet.
            if (VipManager.I is not { IsMemberByPresent: true } || GamePrefs.GetBool(Prefs.VipGuestFTUE))
                return;
            WaitlistManager.I.QueueInLobby(WaitlistType.None, static () =>
            {
                // Written when the queued entry runs and not when it is queued, so a player who
                // leaves before his turn comes is still shown the benefits another time.
                GamePrefs.SetBool(Prefs.VipGuestFTUE, true);
                ModalManager.I.OpenModal(ModalNames.VipBenefitsModal);
            }, Priority.HIGH);
        });
        // The server's table may know the offer by either name, or by both.
        foreach (var name in new[] { ModalNames.VipSubscriptionPerksModal, ModalNames.VipSubscriptionModal })
            catalog.LobbyDialog(name, CanOfferMembership, static () =>
            {
                // While it waited, it may have come up by its other name, or the player have joined.
                if (!CanOfferMembership())
                    return;
                // This is what turns the entry under the other name away at the check above, so it
                // has to be set when the modal opens. Set at queueing, it would make the offer
                // refuse itself.
                VipManager.IsVipSurfacingShownForSession = true;
                ModalManager.I.OpenVipSubscriptionPerksModal(Lobby, ModalLaunchType.SystemLaunch);
            });
    }

    /// <summary>
    /// Asked twice, as the condition for the dialog and again when its turn comes. A missing
    /// VipManager fails the pattern and gives false.
    /// </summary>
    private static bool CanOfferMembership() =>
        !VipManager.IsVipSurfacingShownForSession && GamePrefs.GetBool(Prefs.VipButtonFtueShown) && VipManager.I is { CanNudgeForVipBenefit: true };

    private static void AddSales(Catalog catalog)
    {
        // The ids come from two configs, the membership packs and the store section. Only a store
        // pack with rewards is described by its prizes; for other products GetPackByID or Rewards
        // gives null and the text key VIP_KEY is used.
        catalog.Products("vip", static () =>
            ConfigManager.I.GetConfig<VipConfig>().AllPacks.Select(static pack => pack.pkgId).Concat(ConfigManager.I.GetConfig<VipStoreSectionConfig>().GetAllPacks().Select(static pack => pack.pkgId)),
            static product => ConfigManager.I.GetConfig<VipStoreSectionConfig>().GetPackByID(product)?.Rewards is { } rewards ? Prize.Describe(rewards.Select(Prize.Of)) : "VIP_KEY");
        // A receipt with vipData is a membership: VipManager takes it over, and the null result
        // lists no prizes.
        catalog.Purchase("vip", order: 4, static receipt => receipt.vipData != null, static (user, receipt) =>
        {
            user.Part<VipManager>().HandleVipPassPurchase(receipt.vipData!);
            return null;
        });
        // Store packs are recognised by their id, and the prizes are taken from the amounts on the
        // receipt, not from the config. Amounts of zero drop out: 5000 coins and 0 gems give a
        // single gold prize.
        catalog.Purchase("vip-store", order: 5, static receipt => ConfigManager.I.GetConfig<VipStoreSectionConfig>().GetPackByID(receipt.pkgId ?? "") != null, static (_, receipt) =>
            new([.. new[] { (receipt.coins, Prize.Gold(receipt.coins)), (receipt.gems, Prize.Gems(receipt.gems)) }.Where(static part => part.Item1 > 0).Select(static part => part.Item2)]));
        // The section is needed only while VipManager exists and is open.
        catalog.StoreSection(new(StoreType.VIP, 50, "VIP_STORE", static () => new VipStoreSection()) { IsNeeded = static () => VipManager.I is { IsOpen: true } });
    }

    /// <summary>
    /// Runs as showDoneCallback of the VIP modal after a game: an active member can host the next
    /// table at once, anyone else is shown the membership first.
    /// </summary>
    private static void OfferNextGame()
    {
        if (VipManager.I is { IsVipActive: true })
            ModalManager.I.OpenModal(ModalNames.VipHostModal);
        else
            ModalManager.I.OpenVipSubscriptionPerksModal(Lobby, ModalLaunchType.SystemLaunch);
    }
}
