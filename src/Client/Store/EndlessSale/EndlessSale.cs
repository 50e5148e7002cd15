/*
 * Keeps the player's record of the sale and answers questions about its tiers and its bar. Count
 * runs the clock down and asks the server for a new record when it ends. SetEverLastSaleData
 * announces the record it stores, while Read stores one without an event.
 */
using Ruzizezare.Client.Core;
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Store;

/// <summary>The endless sale, whose tiers are taken one after the other.</summary>
public sealed class EndlessSale : PlayerPart
{
    public EverLastSaleData Data { get; private set; } = new();

    protected override void Read(UserPayload record) => Data = record.everLastSaleData ?? new();

    public override void Count(double elapsed)
    {
        if (RunsOut(ref Data.SecondsToEndEvent, elapsed))
            Ask(UserPayloadURI.EverLastSaleData);
    }

    public void SetEverLastSaleData(EverLastSaleData data)
    {
        Data = data;
        EventManager.I.TriggerEvent(EventType.OnEverlastSaleRefresh);
    }

    /// <summary>The tier that can be taken now. Tiers count from 1; beyond the last one the sale is complete.</summary>
    public int GetActiveEverLastTierID() => Data.ActiveTierID;

    /// <summary>
    /// The active tier is still to be taken, hence the + 1: with 10 tiers and the 8th active, 3 are
    /// left. Past the end Math.Max keeps the count at 0.
    /// </summary>
    public int GetAvailableEverLastTierCount() => Math.Max(0, GetMaxEverLastTiers() - GetActiveEverLastTierID() + 1);

    public bool IsEverlastSaleComplete() => GetActiveEverLastTierID() > GetMaxEverLastTiers();

    public bool IsEverlastSaleEnabled() => Data.EventID > 0;

    public bool IsEndlessProgressBarAvailable() => EndlessBar != null;

    public int GetEndlessSaleCurrentProgress() => EndlessBar?.CurrentProgress ?? 0;

    public int GetEndlessSaleTotalProgress() => EndlessBar?.TotalProgress ?? 0;

    public int GetRefreshCount() => EndlessBar?.RefreshCount ?? 0;

    /// <summary>
    /// Adds differences, not new totals: 7 of 12 and a delta of 3 and 0 make 10 of 12. No event is
    /// raised here.
    /// </summary>
    public void UpdateProgressBarDataWithDelta(EndlessSaleProgressBarData? delta)
    {
        if (delta == null || Data.ProgressBarData is not { } bar)
            return;
        bar.CurrentProgress += delta.CurrentProgress;
        bar.TotalProgress += delta.TotalProgress;
        bar.RefreshCount += delta.RefreshCount;
    }

    /// <summary>
    /// A bar with a total of 0 counts as none, so the getters above yield 0 for it.
    /// </summary>
    private EndlessSaleProgressBarData? EndlessBar => Data.ProgressBarData is { TotalProgress: not 0 } bar ? bar : null;

    private static int GetMaxEverLastTiers() => ConfigManager.I.GetConfig<EverLastSaleConfig>().GetMaxTiers();
}
