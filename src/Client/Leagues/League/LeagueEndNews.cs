using System.Globalization;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Leagues;

/// <summary>What the end of a game says of the league: how many places it has moved the player, and whether he would go up now.</summary>
internal static class LeagueEndNews
{
    public static EndNews? Tell()
    {
        // Places in two different groups say nothing of each other.
        if (GameManager.I.leagueChangeMidGame)
            return null;
        if (LeagueManager.Own is not { RankBeforeGame: > 0 and var before, currentLeagueRank: > 0 and var now } own || before == now || GameManager.I.leagueRankChangeOnGameEnd == 0)
            return null;
        var isGoingUp = now <= LeagueManager.Table.Movers && before > LeagueManager.Table.Movers && own.Tier < LeagueManager.Table.HighestTier;
        return new(string.Create(CultureInfo.InvariantCulture, $"league-{(int)own.Tier}"))
        {
            State = isGoingUp ? NewsState.New : NewsState.Plain,
            Weight = 50,
            Gain = string.Create(CultureInfo.InvariantCulture, $"{(now < before ? '▲' : '▼')}{Math.Abs(before - now)}"),
            Title = isGoingUp ? LocaleManager.I.GetLocaleString("LEAGUE_UP_TO", LeagueNames.AsValue(own.Tier + 1)) : "LEAGUE",
            Action = new("LEAGUE_WATCH", static _ => ModalManager.I.OpenModal(nameof(LeaguePositionUpdate))) { Name = "Watch" },
        };
    }
}
