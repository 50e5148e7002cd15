using System.Collections.Concurrent;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Server.Rooms;

namespace Ruzizezare.Server.Friends;

/// <summary>What the bots at public tables tell of themselves: whoever sees a face there may ask about it, long before he has played it.</summary>
internal sealed class PublicBots : IKnowsBots
{
    private const int Limit = 200;

    private readonly ConcurrentDictionary<string, PlayerStat> cards = [];
    private readonly ConcurrentQueue<string> oldest = [];

    public PublicBots(Matchmaker matchmaker) => matchmaker.RoomChanged += room =>
    {
        foreach (var card in room.BotCards)
            if (card.gameCode is { } gameCode && cards.TryAdd(gameCode, card))
                oldest.Enqueue(gameCode);
        while (oldest.Count > Limit && oldest.TryDequeue(out var gone))
            cards.TryRemove(gone, out _);
    };

    public PlayerStat? FindCard(string? gameCode) => cards.GetValueOrDefault(gameCode ?? "");
}
