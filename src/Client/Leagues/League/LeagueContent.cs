using Ruzizezare.Client.Session;
using Ruzizezare.Engine;

namespace Ruzizezare.Client.Leagues;

internal sealed class LeagueContent : IContent
{
    public void AddTo(Catalog catalog) => catalog.PlayerPart<League>();
}
