using Ruzizezare.Client.Session;

namespace Ruzizezare.Client.Leagues;

internal sealed class LeaderboardContent : IContent
{
    public void AddTo(Catalog catalog) => catalog.PlayerPart<Leaderboard>();
}
