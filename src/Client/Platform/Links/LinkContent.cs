using Ruzizezare.Client.Lobby;
using Ruzizezare.Engine;
using Ruzizezare.Protocol.Platform;

namespace Ruzizezare.Client.Platform;

internal sealed class LinkContent : IContent
{
    public void AddTo(Catalog catalog) => catalog.AtStart("links", static () => DeepLinkManager.I.Initialize(DeepLinkSDK.Firebase, new FirebaseDynamicLinkAdapter()));
}
