using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Friends;

/// <summary>Knows whom a player means by a game code. A bot from a table gets an account as soon as somebody wants more of him than a game.</summary>
internal sealed class Acquaintances(TableBots bots) : IPart
{
    /// <summary>Null for somebody whom the player cannot have met.</summary>
    public Account? Find(Books books, long player, string? gameCode) => books.FindByGameCode(gameCode ?? "")
        ?? ((books.Read<MetPlayers>(player).FindCard(gameCode) ?? bots.FindCard(gameCode)) is { } card ? Newcomers.Open(books, card) : null);
}
