using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Store;

/// <summary>What the player can buy for a limited time. The first offer that still runs is the one that shows.</summary>
public sealed class Offers : PlayerPart
{
    private const int LastWelcome = 6, FirstReturn = 20, LastReturn = 27;

    private readonly List<int> ended = [];

    private Dictionary<int, float> activeOffers = [];   // seconds left
    private string specialEventPopupID = "";
    private bool wantsNext;

    public int ActiveID { get; private set; }

    public float TimeLeft => activeOffers.GetValueOrDefault(ActiveID);

    /// <summary>An empty offer if none runs.</summary>
    public Offer Active => ConfigManager.I.GetConfig<EdlpConfig>().GetOfferDetails(ActiveID);

    public bool IsWelcome => ActiveID is > 0 and <= LastWelcome or >= FirstReturn and <= LastReturn;

    /// <summary>Some of it comes free with the rest.</summary>
    public bool IsBngn => User.BngnCohortV1 != 0 && ConfigManager.I.GetConfig<BnGnSaleConfig>().IsBngnProductID(Active.packageId);

    /// <summary>The feast in whose dress the offer comes; empty for none.</summary>
    public string Theme => Product.IsEdlpPackID(Active.packageId) && !IsBngn && specialEventPopupID.Split('/') is ["popup", var theme] ? theme : "";

    /// <summary>Each feast has several pairs of headings.</summary>
    public int HeaderIndex { get; private set; } = 1;

    public void Update(EdlpData data)
    {
        if (data.activeOffers is not { Count: > 0 } offers)
            return;
        activeOffers = offers;
        (specialEventPopupID, HeaderIndex) = (data.specialEventPopupID ?? "", data.headerIndex);
        ChooseActive();
        Tell();
    }

    /// <summary>It was bought. The server says what takes its place.</summary>
    public void End(int offer, Dictionary<int, float>? next)
    {
        if (next != null)
            activeOffers = next;
        else
            activeOffers.Remove(offer);
        ChooseActive();
        Tell();
    }

    public override void Count(double elapsed)
    {
        foreach (var (id, seconds) in activeOffers)
        {
            activeOffers[id] = seconds - (float)elapsed;
            if (activeOffers[id] <= 0)
                ended.Add(id);
        }
        // While one is being bought no other takes its place.
        if (wantsNext && !PurchaseManager.I.IsOfferPurchasePending())
        {
            wantsNext = false;
            Ask(UserPayloadURI.GetEDLPOfferData);
        }
        if (ended.Count == 0)
            return;
        ended.ForEach(id => activeOffers.Remove(id));
        ended.Clear();
        ChooseActive();
        AtEnd(Tell);
    }

    protected override void Read(UserPayload record)
    {
        activeOffers = record.activeOffers ?? [];
        specialEventPopupID = record.specialEventPopupID ?? "";
        ChooseActive();
    }

    private static void Tell()
    {
        EventManager.I.TriggerEvent(EventType.OfferUpdated);
        FeatureManager.I.TellNews();
    }

    private void ChooseActive()
    {
        ActiveID = activeOffers.FirstOrDefault(static entry => entry.Value > 0).Key;
        wantsNext = ActiveID == 0;
    }
}
