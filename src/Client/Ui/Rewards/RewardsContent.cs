/*
 * Registers RewardsClaimModal in the catalog, together with samples that open it and two chest
 * sounds. AddTo is the way in: it binds the one modal class to two names, hands over the samples
 * as delegates and ends with AddSounds. The samples differ in the number and type of rewards and
 * in whether a gift box comes first, and so lead the modal down different paths.
 */
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Engine.Synthesis;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Ui;

internal sealed class RewardsContent : IContent
{
    /// <summary>
    /// One instance serves several samples, so a change made to it while one is open would show in
    /// the others.
    /// </summary>
    private static readonly GameRewardsInfo gold = new() { type = GameRewardType.Gold, gold = 2500 };

    public void AddTo(Catalog catalog)
    {
        catalog.Modal<RewardsClaimModal>(ModalNames.RewardsClaimModal);
        catalog.Modal<RewardsClaimModal>(ModalNames.GiftRewardsModal);
        // A single reward gets the screen to itself unless isClaimAllPending is set.
        catalog.ModalSample("rewards/one", static modals => modals.OpenRewardsClaimModal(new([gold])));
        // With more than one reward the modal shows cards, unless claimOneAfterOther is set.
        catalog.ModalSample("rewards/three", static modals => modals.OpenRewardsClaimModal(new([gold, new() { type = GameRewardType.Gem, gem = 40 }, new() { type = GameRewardType.CardPack, cardPackInfo = new() { PackType = 2, PackInfo = "3" } }])));
        catalog.ModalSample("rewards/gift", static modals => modals.OpenGiftRewardsModal([gold, new() { type = GameRewardType.Gem, gem = 40 }, new() { type = GameRewardType.Avatar, avatarId = "faces/yuki" }], 1));
        catalog.ModalSample("rewards/avatar", static modals => modals.OpenRewardsClaimModal(new([new() { type = GameRewardType.Avatar, avatarId = "faces/yuki" }])));
        // Because giftBox is set, Initialize opens the box first and calls ShowRewards only
        // afterwards.
        catalog.ModalSample("rewards/chest", static modals => modals.OpenRewardsClaimModal(new([gold, new() { type = GameRewardType.Gem, gem = 5 }]) { giftBox = "chest/night", title = "DAILY_GIFT" }));
        // Ten rewards, each of a different type, so that their looks can be compared on one
        // screen.
        catalog.ModalSample("rewards/all", static modals => modals.OpenRewardsClaimModal(new(
        [
            gold,
            new() { type = GameRewardType.Gem, gem = 40 },
            new() { type = GameRewardType.Boost, xpMulInfo = new() { minutes = 90 } },
            new() { type = GameRewardType.Dice, diceInfo = new() { diceId = "3" } },
            new() { type = GameRewardType.DiceFace, diceInfo = new() { diceId = "3", diceFaceNumber = 5 } },
            new() { type = GameRewardType.Avatar, avatarId = "faces/leyla" },
            new() { type = GameRewardType.BetTicket, betTicket = new() { betAmount = 250, roomType = RoomType.Classic } },
            new() { type = GameRewardType.GameBoard, boardSkinInfo = new() { boardSkinId = "Jade" } },
            new() { type = GameRewardType.CardPack, cardPackInfo = new() { PackType = 2, PackInfo = "3" } },
            new() { type = GameRewardType.EventAmmo, eventAmmoInfo = new() { AmmoCount = 12 } },
        ])));
        AddSounds(catalog);
    }

    private static void AddSounds(Catalog catalog)
    {
        catalog.Sound(AudioClipNames.giftBoxEntryAndOpen, 1.1f, static mix =>
        {
            // The chest is set down and rattles until the lock gives way.
            mix.Add(new Struck(Body.Board, 170, .9f), .04f);
            // Each knock is 60 higher and .08 later than the one before: 420 at .5, up to 660 at
            // .82.
            for (var i = 0; i < 5; i++)
                mix.Add(new Struck(Body.Board, 420 + 60 * i, .4f), .5f + .08f * i, .5f);
        }, level: .6f);
        catalog.Sound(AudioClipNames.giftBoxRewards, 1.4f, static mix =>
        {
            mix.Add(new Air(.4f, 600, 3200, .5f, 1.1f), volume: .4f);
            mix.Play("A4 E5 A5 D6 E6", static pitch => new Struck(Body.Kalimba, pitch, .5f), .05f, at: .05f, volume: .7f);
            mix.Room(.3f, 1);
        }, level: .7f);
    }
}
