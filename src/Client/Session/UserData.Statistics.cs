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

    private void ReadStatistics(UserPayload record)
    {
        gameStat = record.gameStat ?? new();
        tournStats = record.tournamentStats ?? new();
        UpdateTournamentWinRate();
        ratingData = record.RatingData;
    }

    public int GetUserRating() => (int)(ratingData?.Rating ?? 0);

    private void UpdateTournamentWinRate() =>
        tournStats.tournWinRate = tournStats.tournamentsPlayed == 0 ? 0 : (float)tournStats.tournamentsWon / tournStats.tournamentsPlayed;
}
