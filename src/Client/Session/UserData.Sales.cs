using Ruzizezare.Client.Core;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Session;

// Offers, and the endless sale whose tiers are taken one after the other.
public sealed partial class UserData
{
    public Dictionary<int, float>? activeOffers;   // by offer, seconds left
    public string specialEventPopupID = "";
    public int headerIndex;
    public EverLastSaleData? everLastSaleData;

    private void ReadSales(UserPayload record)
    {
        (activeOffers, specialEventPopupID) = (record.activeOffers, record.specialEventPopupID ?? "");
        everLastSaleData = record.everLastSaleData;
    }

    /// <summary>The tier that can be taken now. Tiers count from 1; beyond the last one the sale is complete.</summary>
    public int GetActiveEverLastTierID() => everLastSaleData?.ActiveTierID ?? 0;

    public int GetAvailableEverLastTierCount() => Math.Max(0, GetMaxEverLastTiers() - GetActiveEverLastTierID() + 1);

    public bool IsEverlastSaleComplete() => GetActiveEverLastTierID() > GetMaxEverLastTiers();

    public bool IsEverlastSaleEnabled() => everLastSaleData is { EventID: > 0 };

    public bool IsEndlessProgressBarAvailable() => EndlessBar != null;

    public int GetEndlessSaleCurrentProgress() => EndlessBar?.CurrentProgress ?? 0;

    public int GetEndlessSaleTotalProgress() => EndlessBar?.TotalProgress ?? 0;

    public int GetRefreshCount() => EndlessBar?.RefreshCount ?? 0;

    public void UpdateProgressBarDataWithDelta(EndlessSaleProgressBarData? delta)
    {
        if (delta == null || everLastSaleData?.ProgressBarData is not { } bar)
            return;
        bar.CurrentProgress += delta.CurrentProgress;
        bar.TotalProgress += delta.TotalProgress;
        bar.RefreshCount += delta.RefreshCount;
    }

    private EndlessSaleProgressBarData? EndlessBar => everLastSaleData?.ProgressBarData is { TotalProgress: not 0 } bar ? bar : null;

    private static int GetMaxEverLastTiers() => ConfigManager.I.GetConfig<EverLastSaleConfig>().GetMaxTiers();
}
