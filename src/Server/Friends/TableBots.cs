using System.Collections.Concurrent;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Server.Rooms;

namespace Ruzizezare.Server.Friends;

/// <summary>What the bots at the tables tell of themselves: whoever sees a face there may ask about it, long before his game with it is over.</summary>
internal sealed class TableBots : IKnowsBots
{
    private const int Limit = 1000;

    private readonly ConcurrentDictionary<string, PlayerStat> cards = [];
    private readonly ConcurrentQueue<string> oldest = [];

    public TableBots(Matchmaker matchmaker) => matchmaker.BotSeated += card =>
    {
        if (card.gameCode is { } gameCode && cards.TryAdd(gameCode, card))
            oldest.Enqueue(gameCode);
        while (oldest.Count > Limit && oldest.TryDequeue(out var gone))
            cards.TryRemove(gone, out _);
    };

    public PlayerStat? FindCard(string? gameCode) => cards.GetValueOrDefault(gameCode ?? "");
}
