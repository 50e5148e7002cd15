using Ruzizezare.Client.Game;

namespace Ruzizezare.Client.Modes.Tournaments;

/// <summary>The games of a tournament, which are staked and won together.</summary>
public sealed class TournamentGameKind : GameKind
{
    public override bool HasAdvertAtEnd => false;

    public override IGameSeries MakeSeries() => new Tournament();

    /// <summary>The bracket finds the players itself. In the lobby there is nothing to search for.</summary>
    public override Node? MakeMatchingScreen(IGameBoard? board) => board == null ? null : new TournamentMatchingScreen();
}
