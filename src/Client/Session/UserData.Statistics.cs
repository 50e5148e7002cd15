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

    private void ReadStatistics(UserPayload record)
    {
        gameStat = record.gameStat ?? new();
        isFirstSession = gameStat.gamesPlayed == 0;
        tournStats = record.tournamentStats ?? new();
        ratingData = record.RatingData;
    }

    public int GetUserRating() => (int)(ratingData?.Rating ?? 0);
}
