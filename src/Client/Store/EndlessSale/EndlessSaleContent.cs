using Ruzizezare.Client.Session;
using Ruzizezare.Engine;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Store;

internal sealed class EndlessSaleContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.PlayerPart<EndlessSale>();
        catalog.PlayerNews<EndlessSale, EverLastSaleData>(UserPayloadURI.EverLastSaleData, static (sale, data) => sale.SetEverLastSaleData(data));
    }
}
