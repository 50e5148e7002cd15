using Ruzizezare.Client.Game;

namespace Ruzizezare.Client.Modes.ZidaVuva;

internal sealed class ZidaVuvaContent : IContent
{
    public void AddTo(Catalog catalog) => catalog.GameKind("zida-vuva", new ZidaVuvaGameKind(), static game => game.IsZidaVuvaMode);
}
