using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Store;

/// <summary>One thing that was bought, as it lies on the tray.</summary>
/// <param name="Picture">Made anew wherever it shows, for the room given.</param>
/// <param name="Amount">Empty for what is not counted.</param>
/// <param name="Name">The key of a text.</param>
public sealed record Prize(Func<Vector2, Node> Picture, string Amount, string Name)
{
    /// <summary>What of it flies into the purse.</summary>
    public (GameCurrencyType Type, long Count) Flight { get; init; }

    /// <summary>What can be done with it, and where it goes; null for plain gold and gems.</summary>
    public GameRewardsInfo? Reward { get; private init; }

    /// <summary>The shortest that tells what it is.</summary>
    public string Word { get => field ?? (Amount != "" ? Amount : LocaleManager.I.GetLocaleString(Name)); init; }

    public static Prize Of(GameRewardsInfo reward)
    {
        var (amount, name) = RewardLooks.Describe(reward);
        return new(room => RewardLooks.GetPicture(reward, room), amount, name) { Flight = RewardLooks.Of(reward).Flight(reward), Reward = reward, Word = OfferGoods.GetWord(reward) };
    }

    /// <summary>All of them in one line, such as "5000 gold · 20 gems".</summary>
    public static string Describe(IEnumerable<Prize> all) => string.Join(" · ", all.Select(static prize => prize.Flight is { Count: > 0 } coins
        ? RewardLooks.Count(coins.Type, coins.Count)
        : $"{prize.Amount} {LocaleManager.I.GetLocaleString(prize.Name)}".Trim()));

    public static Prize Gold(long count) => new(static room => new Sprite("gold/3") { Size = room }, NumberFormatter.ToSimpleK(count), "REWARD_GOLD") { Flight = (GameCurrencyType.Gold, count) };

    public static Prize Gems(long count) => new(static room => new Sprite("gems") { Size = room }, NumberFormatter.ToSimpleK(count), "REWARD_GEMS") { Flight = (GameCurrencyType.Gem, count) };
}
