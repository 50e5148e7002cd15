using Ruzizezare.Client.Session;
using Ruzizezare.Engine;

namespace Ruzizezare.Client.Platform;

internal sealed class AdContent : IContent
{
    public void AddTo(Catalog catalog) => catalog.PlayerPart<AdRewards>();
}
