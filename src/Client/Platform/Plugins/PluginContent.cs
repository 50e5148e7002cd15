/*
 * Has the catalog's start step set PluginManager going in the lobby.
 */
using Ruzizezare.Client.Lobby;

namespace Ruzizezare.Client.Platform;

internal sealed class PluginContent : IContent
{
    public void AddTo(Catalog catalog) => catalog.AtStart("plugins", static () => PluginManager.I.InitializeInLobby());
}
