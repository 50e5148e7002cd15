using System.Numerics;
using Ruzizezare.Client.Core;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Ui;

/// <summary>A reward on a card: its picture, how much of it there is and what it is.</summary>
public class RewardItem : ItemCard
{
    private static readonly Vector2 pictureRoom = new(92, 68);

    public RewardItem(GameRewardsInfo reward)
    {
        rewardInfo = reward;
        Width = 116;
        Height = 150;
        Picture = RewardLooks.GetPicture(reward, pictureRoom);
        var (amount, name) = (RewardLooks.GetAmount(reward), RewardLooks.GetName(reward));
        Title = amount == "" ? name : amount;
        Note = amount == "" ? "" : name;
    }

    public GameRewardsInfo rewardInfo { get; }

    /// <summary>The way from this card into the purse. Only gold and gems go there.</summary>
    internal EventDataCurrency GetFlight() => RewardLooks.GetFlight(rewardInfo, WorldPosition);
}
