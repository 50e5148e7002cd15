using Ruzizezare.Client.Session;
using Ruzizezare.Engine;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Game;

/// <summary>The messages of games.</summary>
internal sealed class GameContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.Router(RouterHeader.Game, static message => GameManager.I.OnMessage(message));
        catalog.Router(RouterHeader.VipGame, static message => GameManager.I.OnMessage(message));
    }
}
