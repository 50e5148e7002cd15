using Ruzizezare.Client.Session;

namespace Ruzizezare.Client.Leagues;

internal sealed class LeagueContent : IContent
{
    public void AddTo(Catalog catalog) => catalog.PlayerPart<League>();
}
