using Ruzizezare.Client.Session;
using Ruzizezare.Engine;

namespace Ruzizezare.Client.Store;

internal sealed class OfferContent : IContent
{
    public void AddTo(Catalog catalog) => catalog.PlayerPart<Offers>();
}
