using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Rules;

// Who has won, how, and what it does to the players' statistics.
public sealed partial class GameData
{
    private const int PercentAtStart = 85, TurnsAtStart = 6; // of both players together

    public bool IsGameOver() => GetPlayers().Any(player => player.IsGameOver());

    /// <summary>The seat that has won; -1 while the game runs. A player who runs out of time loses.</summary>
    public int GetWinner() => GetPlayers().FirstOrDefault(player => player.IsGameOver()) switch
    {
        null => -1,
        { playerState: PlayerState.TimeOut } loser => loser.GetOpponentIndex(),
        var winner => winner.index,
    };

    /// <summary>A loser without a checker borne off loses a gammon; with one on the bar or still in the winner's home, a ruzizezare. Only
    /// a game played to its end counts for more than a normal win.</summary>
    public WinType GetWinType(int winnerIndex) => IsPlayedOutBy(winnerIndex) ? GetWinTypeIfLeftBy(1 - winnerIndex) : WinType.Normal;

    /// <summary>The player has borne off all that he has to.</summary>
    public bool IsPlayedOutBy(int index) => GetPosition()[index, Place.Tray] == gameConfig.GetGoalRequired();

    /// <summary>Both players' checkers are about where they stood at the start, for instance because a player has left at once. In a long game hits may
    /// have brought them back there.</summary>
    public bool HasHardlyBegun => GetPlayers().Sum(static player => player.turnCount) <= TurnsAtStart
        && 100 * GetPlayers().Sum(static player => player.GetPipCount()) > PercentAtStart * 2 * BoardData.CountPips(gameConfig.roomType);

    /// <summary>Whether a player has lost by not accepting a double, or by giving no answer.</summary>
    public bool IsDoubleRefusedBy(int loserIndex) => loserIndex != activeIndex && (isDoubleRefused || isDoubleActive);

    /// <summary>How the opponent wins if this player makes no further move.</summary>
    public WinType GetWinTypeIfLeftBy(int loserIndex)
    {
        var position = GetPosition();
        if (position[loserIndex, Place.Tray] > 0)
            return WinType.Normal;
        return position.Rear(loserIndex) >= Place.ForOpponent(Place.HomeEnd) ? WinType.Ruzizezare : WinType.Gammon;
    }

    /// <summary>The result of a game that a seat has won, as far as the board tells it.</summary>
    public GameEnd GetGameEnd(int winnerIndex) => new()
    {
        ranks = winnerIndex == 0 ? [1, 2] : [2, 1],
        winScores = winnerIndex == 0 ? [1, 0] : [0, 1],
        winType = GetWinType(winnerIndex),
    };

    /// <summary>Ranks by seat. A player who has none yet is given the second.</summary>
    public int[] GetRanks()
    {
        foreach (var player in GetPlayers())
            player.rank = player.rank == 0 ? 2 : player.rank;
        return [players[0]?.rank ?? 0, players[1]?.rank ?? 0];
    }

    /// <summary>Brings the statistics of both players up to date, as their profiles show them after the game.</summary>
    public void UpdatePlayerStatsOnGameEnd(GameEnd result, BetConfig bets)
    {
        foreach (var player in GetPlayers())
        {
            if (player.playerStat is not { } stat)
                continue;
            bool hasWon = player.rank == 1;
            var games = stat.GetGames();
            games.Count(gameConfig, player, result, hasWon);
            stat.SetGames(games);
            stat.coins += hasWon ? result.coinsWon : -result.coinsLost;
            if (player.index != GetSelfIndex())
                stat.xp += hasWon ? bets.GetXpForWin(result.winType) : bets.GetXpForLose(result.winType);
            else
            {
                stat.xp += result.xp;
                if (stat.trophyData is { } trophies && result.trophyDelta is { } delta)
                    trophies.Trophy += delta.Trophy;
            }
        }
    }
}
