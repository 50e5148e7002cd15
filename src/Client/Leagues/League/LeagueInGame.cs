using Ruzizezare.Client.Game;

namespace Ruzizezare.Client.Leagues;

/// <summary>What the league says during a game. It is forgotten with the game.</summary>
internal static class LeagueInGame
{
    extension(GameManager manager)
    {
        /// <summary>The rank that was announced; 0 when none was.</summary>
        public int leagueRankChangeOnGameEnd
        {
            get => manager.Session?.Note<News>().Rank ?? 0;
            set => manager.Session?.Note<News>().Rank = value;
        }

        /// <summary>A period has ended.</summary>
        public bool leagueChangeMidGame
        {
            get => manager.Session?.Note<News>().HasPeriodEnded == true;
            set => manager.Session?.Note<News>().HasPeriodEnded = value;
        }
    }

    private sealed class News
    {
        public int Rank { get; set; }
        public bool HasPeriodEnded { get; set; }
    }
}
