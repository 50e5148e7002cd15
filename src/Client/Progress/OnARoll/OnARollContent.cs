using Ruzizezare.Client.Session;
using Ruzizezare.Engine;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Progress;

internal sealed class OnARollContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.PlayerPart<OnARoll>();
        catalog.PlayerNews<OnARoll, OnARollData>(UserPayloadURI.OnARollData, static (roll, data) => roll.SetOnARollData(data));
    }
}
