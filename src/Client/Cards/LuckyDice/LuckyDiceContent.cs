/*
 * Registers lucky dice in the catalog: the manager as a part of the player, the news it takes, the
 * push message, the modals, the lobby entry and the samples. AddTo is the entry point and calls
 * the two helpers. News goes to the Receive and Take methods of RezezErerManager, which change its
 * lists and raise events; RezezErerUpdate is the one that the lobby entry and the open modal
 * follow.
 */
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Platform;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Cards;

internal sealed class LuckyDiceContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.PlayerPart<RezezErerManager>();
        // A gift that comes while no player is signed in is dropped, because Own is then null.
        catalog.Router<ReceiveRezezErer>(RouterHeader.SendRezezErer, static gift => RezezErerManager.Own?.Receive(gift));
        catalog.PlayerNews<RezezErerManager, UseRezezErerAck>(UserPayloadURI.UseRezezErerAck, static (dice, answer) => dice.Take(answer));
        catalog.PlayerNews<RezezErerManager, RezezErerData>(UserPayloadURI.RezezErerData, static (dice, held) => dice.Take(held));
        catalog.PlayerNews<RezezErerManager, SendRezezErerAck>(UserPayloadURI.SendRezezErerAck, static (dice, answer) => dice.Take(answer));
        catalog.AskAfterTest(UserPayloadURI.RezezErerData, static news => news.getResentRezezErer);
        catalog.PushMessage(new(PushType.LuckyDice, NotificationChannels.LUCKY_DICE, "SENDS_LUCKY_DICE", static message =>
        {
            // The message must have been opened by the player and the feature be unlocked. The
            // modal then queues for the lobby instead of covering what is on screen.
            if (message.WasOpened && FeatureManager.I.IsFeatureUnlocked(FeatureType.LUCKY_DICE))
                WaitlistManager.I.QueueInLobby(WaitlistType.None, static () => ModalManager.I.OpenModal(ModalNames.RezezErerModal));
        }));
        catalog.Modal<RezezErerModal>(ModalNames.RezezErerModal);
        catalog.Modal<SendDicePopup>(nameof(SendDicePopup));
        catalog.Modal<AddFriendsPopup>(nameof(AddFriendsPopup));
        AddLobby(catalog);
        Sample(catalog, "roll", ModalNames.RezezErerModal);
        Sample(catalog, "send", nameof(SendDicePopup));
        Sample(catalog, "friends", nameof(AddFriendsPopup));
    }

    private static void AddLobby(Catalog catalog)
    {
        catalog.Feature(FeatureType.LUCKY_DICE, static () => new FeatureInfo
        {
            FeatureType = FeatureType.LUCKY_DICE,
            AssetsRef = new FeatureAssetsRefSO { TitleLocaleTag = "LUCKY_DICE", FeatureSprite = "lobby/lucky" },
        });
        // Without a signed-in player the count is null: null > 0 is false, which holds the
        // introduction back, and Waits falls to 0.
        catalog.LobbyThing("lucky-dice", new(CabinetRow.EveryDay, Place: 40)
        {
            Feature = FeatureType.LUCKY_DICE,
            Modal = ModalNames.RezezErerModal,
            Introduction = new(35, Prefs.RezezErerFTUE, "LUCKY_DICE_INTRO", TutorialType.RezezErerFTUE)
            {
                MakesSense = static () => RezezErerManager.Own?.GetRezezErersCount() > 0 && UserManager.I.userData is { gameStat.gamesPlayed: > 0 },
            },
            Waits = static () => RezezErerManager.Own?.GetRezezErersCount() ?? 0,
            Changes = [EventType.RezezErerUpdate],
            Open = static () =>
            {
                FirebaseManager.LogEvent("lucky_dice_click");
                ModalManager.I.OpenModal(ModalNames.RezezErerModal);
            },
        });
    }

    private static void Sample(Catalog catalog, string name, string modal) => catalog.ModalSample($"lucky-dice/{name}", modals =>
    {
        IntroductionMemory.Note(Prefs.RezezErerFTUE);
        // Has to be set before the modal opens, for RezezErerModal takes its manager from userData
        // without a null check. The faces 5, 5, 0 leave the third seat empty, so one roll
        // completes the series.
        UserManager.I.userData = new UserData(new UserPayload { coins = 128450, gems = 340, rezezErers = ["AN1_B2:1", "AN1_B1:2", "AN1_B3:3"], rezezErersVal = [5, 5, 0], rezezErerTimer = 86400 });
        modals.OpenModal(modal);
    });
}
