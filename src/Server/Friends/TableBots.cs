using System.Collections.Concurrent;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Server.Rooms;

namespace Ruzizezare.Server.Friends;

/// <summary>Remembers the cards of the bots at the tables: a player may ask about a face there long before the game is over.</summary>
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
