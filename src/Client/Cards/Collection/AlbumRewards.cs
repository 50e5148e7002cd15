/*
 * Works out the rewards of one set or of the whole album, and turns a single reward into a small
 * picture and a word. Both lists come from the user's GetPromise, which is told whether the goal
 * is reached already.
 */
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Cards;

/// <summary>What sets and albums bring, small enough to stand beside a bar.</summary>
internal static class AlbumRewards
{
    private const float Side = 26;

    private static CardCollectionManager Cards => CardCollectionManager.Own!;
    private static CardCollectionConfig Table => CardCollectionManager.Table;

    /// <summary>
    /// Kept means that the owned cards have reached the table's count: 89 of 90 is not kept, 90 of
    /// 90 is.
    /// </summary>
    public static List<GameRewardsInfo> OfAlbum() => UserManager.I.userData!.GetPromise(Table.albumRewards, isKept: Cards.Album.GetOwnedCards().Count() >= Table.Cards.Count());

    /// <summary>
    /// A set the table does not know brings an empty list. One without a card list counts as not
    /// kept, since a comparison with null is false.
    /// </summary>
    public static List<GameRewardsInfo> Of(int set) => Table.GetCollectionSetByNo(set) is { } table
        ? UserManager.I.userData!.GetPromise(table.reward, isKept: Cards.Album.GetOwnedCardsForSet(set).Count() >= table.cards?.Count) : [];

    public static Node MakeSmall(GameRewardsInfo reward) => reward.type switch
    {
        GameRewardType.Gold => new Sprite("coin") { Size = new Vector2(Side) },
        GameRewardType.Gem => new Sprite("gem") { Size = new Vector2(Side) },
        _ => RewardLooks.GetPicture(reward, new Vector2(Side + 4, Side)),
    };

    /// <summary>
    /// Falls back to the name when the reward has no amount or an empty one.
    /// </summary>
    public static string GetWord(GameRewardsInfo reward) => RewardLooks.GetAmount(reward) is { Length: > 0 } amount ? amount : RewardLooks.GetName(reward);
}
