using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Friends;

/// <summary>Finds the account that a game code stands for. A bot from a table gets an account as soon as a player wants more of it than a
/// game.</summary>
internal sealed class Acquaintances(TableBots bots) : IPart
{
    /// <summary>Null for a code that the player cannot have met.</summary>
    public Account? Find(Books books, long player, string? gameCode) => books.FindByGameCode(gameCode ?? "")
        ?? ((books.Read<MetPlayers>(player).FindCard(gameCode) ?? bots.FindCard(gameCode)) is { } card ? Newcomers.Open(books, card) : null);
}
