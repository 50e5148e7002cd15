using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Passes;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Passes;

internal sealed class ReroZurerContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.PlayerPart<ReroZurer>();
        catalog.PlayerNews<ReroZurer, ReroZurerData>(UserPayloadURI.ReroZurerData, static (pass, data) => pass.SetReroZurerData(data));
    }
}
