using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Store;

/// <summary>What the player can buy for a limited time.</summary>
public sealed class Offers : PlayerPart
{
    public Dictionary<int, float>? activeOffers;   // by offer, seconds left
    public string specialEventPopupID = "";
    public int headerIndex;

    protected override void Read(UserPayload record) => (activeOffers, specialEventPopupID) = (record.activeOffers, record.specialEventPopupID ?? "");
}
