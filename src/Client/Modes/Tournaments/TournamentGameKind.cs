using Ruzizezare.Client.Game;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Modes.Tournaments;

/// <summary>The games of a tournament, which are staked and won together.</summary>
public sealed class TournamentGameKind : GameKind
{
    public override bool HasAdvertAtEnd => false;

    public override bool CanBeWatched => true;

    public override string Title => "TOURNAMENT";

    /// <summary>All play for the cup.</summary>
    public override long GetPot(GameConfiguration game) => game.GetBetOption() is TournamentOption option ? (long)Math.Round((double)option.firstPlayerWinnings * option.betAmount) : 0;

    /// <summary>In the final the second prize is certain for both players.</summary>
    public override bool CostsToLeave(GameConfiguration game) => base.CostsToLeave(game) && GameManager.I.series is not Tournament { tournamentState: TournamentState.Finals, selfWon: true };

    internal override IGameSeries MakeSeries(GameSession game) => new Tournament(game);

    /// <summary>The bracket finds the players itself. In the lobby there is nothing to search for.</summary>
    public override Node? MakeMatchingScreen(IGameBoard? board) => board == null ? null : new TournamentMatchingScreen();
}
