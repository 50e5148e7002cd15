using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Cards;

/// <summary>What was in a pack, as its opening shows it.</summary>
internal sealed record OpenedPack(int Type, IReadOnlyList<OpenedCard> Cards, int StarsBefore, int WildCardsWon, IReadOnlyList<Completion> Completion);

/// <param name="Stars">What it brings when the player has it already; 0 for a new one.</param>
internal sealed record OpenedCard(CardCollectionCardData Card, int Stars);

internal sealed record UnlockedCard(CardCollectionCardData Card, IReadOnlyList<Completion> Completion);

/// <summary>A set that is complete now, or the whole album (0), and what that has brought.</summary>
internal sealed record Completion(int Set, IReadOnlyList<GameRewardsInfo> Rewards)
{
    public static IReadOnlyList<Completion> Of(Dictionary<int, List<GameRewardsInfo>>? sets, List<GameRewardsInfo>? album) =>
    [
        .. (sets ?? []).Select(static set => new Completion(set.Key, set.Value)),
        .. album is { Count: > 0 } ? [new Completion(0, album)] : Array.Empty<Completion>(),
    ];
}
