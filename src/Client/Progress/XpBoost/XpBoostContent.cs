using Ruzizezare.Client.Session;
using Ruzizezare.Engine;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Progress;

internal sealed class XpBoostContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.PlayerPart<XpBoost>();
        catalog.PlayerNews<XpBoost, XpBoostData>(UserPayloadURI.GetXpBoostData, static (boost, data) => boost.SetXpBoostData(data));
    }
}
