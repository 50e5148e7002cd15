/*
 * Connects the first ammo pass to the client: its player part, the picture of its piece, and the
 * way its data news reaches SetReroZurerData.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Passes;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Passes;

internal sealed class ReroZurerContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.PlayerPart<ReroZurer>();
        catalog.AmmoPiece(AmmoType.ReroZurer, "events/tokens/cup");
        catalog.PlayerNews<ReroZurer, ReroZurerData>(UserPayloadURI.ReroZurerData, static (pass, data) => pass.SetReroZurerData(data));
    }
}
