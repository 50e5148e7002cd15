using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Cards;

/// <summary>A pack of cards as a reward. It goes into the album, unopened.</summary>
internal sealed class CardPackReward : IContent
{
    private static readonly string[] colors = ["night", "jade", "violet", "garnet", "brass"];

    /// <summary>Each type has its colour, wherever a pack shows.</summary>
    public static string GetPicture(int type) => $"cards/pack/{GetColor(type)}";

    public static string GetColor(int type) => colors[Math.Clamp(type, 1, AlbumLimits.PackTypes) - 1];

    public void AddTo(Catalog catalog) => catalog.Reward(GameRewardType.CardPack, new RewardKind("REWARD_CARDS", static reward => new Sprite(GetPicture(reward.cardPackInfo.PackType)))
    {
        Amount = static reward => reward.cardPackInfo.PackInfo ?? "1",
        Promise = static reward => LocaleManager.I.GetLocaleString(HasAce(reward.cardPackInfo.PackType) ? "NEW_ACE_INSIDE" : "NEW_CARD_INSIDE"),
        Take = static (user, reward) => user.Part<CardCollectionManager>().AddPack(reward.cardPackInfo.PackType),
        Leave = PackCatcher.Catch,
    });

    /// <summary>Each pack brings a new card as long as one is missing, the dearest type a rare one as long as there is one.</summary>
    private static bool HasAce(int type) => type == AlbumLimits.PackTypes && CardCollectionManager.Own?.Album.HasNewAce(CardCollectionManager.Table) != false;
}
