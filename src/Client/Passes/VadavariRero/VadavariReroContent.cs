/*
 * Enters the pass in the catalog: its player part, the token that stands for its ammo, and the
 * handler that puts newly arrived data into that part.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Passes;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Passes;

internal sealed class VadavariReroContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.PlayerPart<VadavariRero>();
        catalog.AmmoPiece(AmmoType.VadavariRero, "events/tokens/propeller");
        catalog.PlayerNews<VadavariRero, VadavariReroData>(UserPayloadURI.VadavariReroData, static (pass, data) => pass.SetVadavariReroData(data));
    }
}
