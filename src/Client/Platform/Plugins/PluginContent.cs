using Ruzizezare.Client.Lobby;
using Ruzizezare.Engine;

namespace Ruzizezare.Client.Platform;

internal sealed class PluginContent : IContent
{
    /// <summary>The services come up behind the first picture.</summary>
    private const double SecondsToStart = .1;

    public void AddTo(Catalog catalog) => catalog.AtStart("plugins", static () => PluginManager.I.AfterReal(SecondsToStart, PluginManager.I.Initialize));
}
