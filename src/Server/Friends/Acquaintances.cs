using Ruzizezare.Protocol.Game;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Friends;

/// <summary>Finds the account that a game code stands for. An invented player, from a table or from a leaderboard, gets an account as soon as a
/// player wants more of him than a game or a look.</summary>
internal sealed class Acquaintances(IEnumerable<IKnowsBots> bots) : IPart
{
    /// <summary>A player wants something of this one.</summary>
    public event Action<long>? Wanted;

    /// <summary>Null for a code that the player cannot have met.</summary>
    public Account? Find(Books books, long player, string? gameCode)
    {
        var found = books.FindByGameCode(gameCode ?? "")
            ?? ((books.Read<MetPlayers>(player).FindCard(gameCode) ?? FindInvented(gameCode)) is { } card ? Newcomers.Open(books, card) : null);
        if (found is not null)
            Wanted?.Invoke(found.Id);
        return found;
    }

    private PlayerStat? FindInvented(string? gameCode) =>
        bots.Where(static known => known.CanBeFriends).Select(known => known.FindCard(gameCode)).FirstOrDefault(static card => card is not null);
}
