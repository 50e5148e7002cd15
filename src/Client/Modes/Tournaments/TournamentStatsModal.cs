using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Modes.Tournaments;

/// <summary>How the player has fared in tournaments so far.</summary>
public sealed class TournamentStatsModal : BaseModal
{
    private readonly Figure totalPlayed = new("TOURNAMENTS_PLAYED"), totalWon = new("TOURNAMENTS_WON"), winRate = new("TOURN_WIN_RATE"), finalsReached = new("FINALS_REACHED"),
        winStreak = new("WINS_IN_A_ROW"), totalEarnings = new("GOLD_WON"), highestBet = new("HIGHEST_ENTRY");

    protected override void Build() => Children.Add(container = new DialogFrame
    {
        Picture = "lobby/tournament",
        Closes = CloseModal,
        Children =
        {
            new Locale("YOUR_TOURNAMENTS") { Style = Styles.Title, Align = Align.Center, Balances = true },
            new Column
            {
                Surface = new WellSurface(20),
                Padding = (12, 16),
                Gap = 16,
                Align = Align.Stretch,
                Children = { Line(totalPlayed, totalWon, winRate), Line(finalsReached, winStreak), Line(totalEarnings, highestBet) },
            },
        },
    });

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        var stats = UserManager.I.userData?.tournStats ?? new();
        totalPlayed.Text = $"{stats.tournamentsPlayed}";
        totalWon.Text = $"{stats.tournamentsWon}";
        winStreak.Text = $"{stats.winStreak}";
        finalsReached.Text = $"{stats.finalsReached}";
        totalEarnings.Text = NumberFormatter.ToSimpleK(stats.totalEarnings);
        highestBet.Text = NumberFormatter.ToSimpleK(stats.highestBet);
        winRate.Text = LocalFigures.Percent(stats.tournWinRate * 100, decimals: 2);
    }

    private static Row Line(params Node[] figures) => new() { Align = Align.Start, Children = { figures } };

    private sealed class Figure : Column
    {
        private readonly Label number = new() { Style = Styles.Heading };

        public Figure(string name)
        {
            (Gap, Grow) = (2, 1);
            Children.Add([number, new Locale(name) { Style = Styles.Small, Align = Align.Center, MaxLines = 2 }]);
        }

        public string Text { set => number.Text = value; }
    }
}
