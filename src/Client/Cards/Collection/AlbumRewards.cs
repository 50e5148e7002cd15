using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Cards;

/// <summary>What sets and albums bring, small enough to stand beside a bar.</summary>
internal static class AlbumRewards
{
    private const float Side = 26;

    /// <summary>What a whole set brings this player. Until he has it, gems stand there for dice that are his already.</summary>
    public static IEnumerable<GameRewardsInfo> Of(int set)
    {
        var table = CardCollectionManager.Table.GetCollectionSetByNo(set);
        var isDone = CardCollectionManager.Own!.Album.GetOwnedCardsForSet(set).Count() >= (table?.cards?.Count ?? 0);
        return (table?.reward ?? []).Select(reward => isDone ? reward : UserManager.I.userData!.Exchange(reward));
    }

    public static Node MakeSmall(GameRewardsInfo reward) => reward.type switch
    {
        GameRewardType.Gold => new Sprite("coin") { Size = new Vector2(Side) },
        GameRewardType.Gem => new Sprite("gem") { Size = new Vector2(Side) },
        _ => RewardLooks.GetPicture(reward, new Vector2(Side + 4, Side)),
    };

    public static string GetWord(GameRewardsInfo reward) => RewardLooks.GetAmount(reward) is { Length: > 0 } amount ? amount : RewardLooks.GetName(reward);
}
