using Ruzizezare.Rules;

namespace Ruzizezare.Play;

/// <summary>
/// Holds both clients to what the server says, turn by turn. While it waits for a player to throw, the server stands still and can be asked;
/// the opponent may see the turn later, so his view is compared in the end.
/// </summary>
internal sealed class Referee(ServerView server)
{
    private readonly Dictionary<TurnId, (Turn Turn, Dictionary<string, Purse> Purses)> truth = new();
    private readonly Dictionary<(TurnId, string Device), (Turn Turn, Purse Purse)> watched = new();

    public List<string> Devices { get; } = [];

    /// <summary>Looks at a game through the eyes of one player.</summary>
    public void Look(OnlinePlayer player, GameData game)
    {
        if (Turn.Of(game) is not { } turn)
            return;
        if (game.activeIndex != game.selfIndex)
            watched.TryAdd((turn.Id, player.Device), (turn, player.Purse));
        else if (!game.IsPlayerBlocked(game.activeIndex) && !truth.ContainsKey(turn.Id))
        {
            Assert.Equal(server.GetTurn(player.Device), turn);
            Assert.Equal(server.GetPurse(player.Device), player.Purse);
            truth[turn.Id] = (turn, Devices.ToDictionary(device => device, server.GetPurse));
        }
    }

    /// <summary>How many turns both players and the server agreed on.</summary>
    public int CompareOpponents()
    {
        var agreed = 0;
        foreach (var ((id, device), (turn, purse)) in watched)
        {
            if (!truth.TryGetValue(id, out var known))
                continue;
            Assert.Equal(known.Turn, turn);
            Assert.Equal(known.Purses[device], purse);
            agreed++;
        }
        return agreed;
    }
}
