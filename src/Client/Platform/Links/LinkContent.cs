/*
 * Creates DeepLinkManager at the start, so that it is listening when a link is opened.
 */
using Ruzizezare.Client.Lobby;

namespace Ruzizezare.Client.Platform;

internal sealed class LinkContent : IContent
{
    public void AddTo(Catalog catalog) => catalog.AtStart("links", static () => _ = DeepLinkManager.I);
}
