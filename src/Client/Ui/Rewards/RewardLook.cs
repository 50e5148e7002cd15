using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Ui;

/// <summary>How one kind of reward shows, wherever rewards are shown.</summary>
/// <param name="Name">The key of a text.</param>
/// <param name="Picture">Made anew wherever it shows.</param>
public record RewardLook(string Name, Func<GameRewardsInfo, Node> Picture)
{
    /// <summary>For a kind whose name depends on what it carries.</summary>
    public Func<GameRewardsInfo, string> NameOf { get; init; } = _ => Name;

    /// <summary>Empty for what is not counted.</summary>
    public Func<GameRewardsInfo, string> Amount { get; init; } = static _ => "";

    /// <summary>Amount and name in one, such as "Free ticket for 1000", for a kind whose name cannot simply follow the amount.</summary>
    public Func<GameRewardsInfo, string>? Phrase { get; init; }

    /// <summary>What is sure to be in it, in a word or two, for whoever thinks of buying it. Empty for what holds no surprise.</summary>
    public Func<GameRewardsInfo, string> Promise { get; init; } = static _ => "";

    /// <summary>What of it flies into the purse.</summary>
    public Func<GameRewardsInfo, (GameCurrencyType Type, long Count)> Flight { get; init; } = static _ => default;

    /// <summary>The key of what is said below it when it has the screen to itself; without it, its name.</summary>
    public string? News { get; init; }

    /// <summary>What can be worn or laid on the table at once.</summary>
    public RewardUse? Use { get; init; }

    /// <summary>Takes the pictures of this kind away when the player has seen them, for instance into the feature's button.</summary>
    public Action<IReadOnlyList<Node>>? Leave { get; init; }
}

/// <param name="Offer">The key of what its button says.</param>
/// <param name="Done">The key of what is said then.</param>
public sealed record RewardUse(string Offer, Action<GameRewardsInfo> Begin, string Done)
{
    public Func<GameRewardsInfo, bool> IsPossible { get; init; } = static _ => true;
}

/// <summary>A reward that can be put to use where it shows.</summary>
public sealed record UsableReward(RewardUse Use, GameRewardsInfo Reward)
{
    public void Begin() => Use.Begin(Reward);
}
