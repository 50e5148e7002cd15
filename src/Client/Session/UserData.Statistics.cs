using Ruzizezare.Protocol.Modes;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Session;

// The player's games so far.
public sealed partial class UserData
{
    public GameStat gameStat = new();
    public TournamentStats tournStats = new();
    public RatingData? ratingData;
    public int winStreakInSameSession;

    /// <summary>The player had never played when he signed in.</summary>
    public bool isFirstSession;

    /// <summary>The room of the last game that is counted here. The server may know of a later one.</summary>
    public string? lastGame;

    private void ReadStatistics(UserPayload record)
    {
        ReadGames(record);
        isFirstSession = gameStat.gamesPlayed == 0;
    }

    private void ReadGames(UserPayload record)
    {
        (lastGame, xp) = (record.lastGame, record.xp);
        gameStat = record.gameStat ?? new();
        tournStats = record.tournamentStats ?? new();
        ratingData = record.RatingData;
    }

    public int GetUserRating() => (int)(ratingData?.Rating ?? 0);
}
