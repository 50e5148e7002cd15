/*
 * Registers the look of a card pack reward: one fixed picture whatever the pack, and its PackInfo
 * as the amount, or empty text when that is null.
 */
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Cards;

/// <summary>A pack of cards as a reward.</summary>
internal sealed class CardPackReward : IContent
{
    public void AddTo(Catalog catalog) => catalog.Reward(GameRewardType.CardPack, new RewardLook("REWARD_CARDS", static _ => new Sprite("cards/pack/violet"))
    {
        Amount = static reward => reward.cardPackInfo.PackInfo ?? "",
    });
}
