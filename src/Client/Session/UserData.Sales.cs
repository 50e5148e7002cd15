using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Session;

// Offers for a limited time.
public sealed partial class UserData
{
    public Dictionary<int, float>? activeOffers;   // by offer, seconds left
    public string specialEventPopupID = "";
    public int headerIndex;

    private void ReadSales(UserPayload record) => (activeOffers, specialEventPopupID) = (record.activeOffers, record.specialEventPopupID ?? "");
}
