using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Rewards;
using SkiaSharp;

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
        Picture = Shown = RewardLooks.GetPicture(reward, pictureRoom);
        var (amount, name) = RewardLooks.Describe(reward);
        Title = amount == "" ? name : amount;
        Note = amount == "" ? "" : name;
    }

    public GameRewardsInfo rewardInfo { get; }

    /// <summary>The reward's picture.</summary>
    internal Node Shown { get; }

    /// <summary>The way from this card into the purse. Only gold and gems go there.</summary>
    internal EventDataCurrency GetFlight() => RewardLooks.GetFlight(rewardInfo, WorldPosition);
}

/// <summary>Lies on a reward, or on any other thing, that the player has taken.</summary>
public sealed class ClaimedTick : Node
{
    protected override float Bleed => 6;

    protected override Caching Caching => Caching.Picture;

    protected override void Build()
    {
        Size = new Vector2(48);
        IgnoreLayout = true;
        Children.Add(new Sprite(Icons.Check) { Size = new Vector2(32), Tint = SKColors.White });
    }

    protected override void Draw(SKCanvas canvas)
    {
        canvas.Disc(24, 26, 24, SKColors.Black, .4f, blur: 3);
        canvas.Disc(24, 24, 24, Palette.Ivory50);
        canvas.Disc(24, 24, 21, Fill.Down(Palette.Jade400, Palette.Jade600));
    }
}
