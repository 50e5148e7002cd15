using Ruzizezare.Client.Game;

namespace Ruzizezare.Client.Modes.Tournaments;

internal sealed class TournamentContent : IContent
{
    public void AddTo(Catalog catalog) => catalog.GameKind("tournament", new TournamentGameKind(), static game => game.matchType == MatchType.Tournament);
}
