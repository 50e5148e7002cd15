using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Store;

/// <summary>A tier that the player has just taken. What it brought is his already.</summary>
/// <param name="Ammo">What it adds to the progress bar.</param>
/// <param name="BarRewards">What the bar has brought, if the tier filled it.</param>
public sealed record TakenTier(int TierID, int Ammo, IReadOnlyList<GameRewardsInfo> Rewards, IReadOnlyList<GameRewardsInfo> BarRewards);

/// <summary>The endless sale, whose tiers are taken one after the other.</summary>
public sealed class EverlastManager : PlayerPart
{
    public EverLastSaleData Data { get; private set; } = new();

    /// <summary>The server has not answered yet.</summary>
    public bool IsClaiming { get; private set; }

    /// <summary>From the one whose turn it is.</summary>
    public EverLastSaleTier[] TiersLeft => [.. (ConfigManager.I.GetConfig<EverLastSaleConfig>().Tiers ?? []).Skip(Data.ActiveTierID - 1)];

    protected override void Read(UserPayload record) => Data = record.everLastSaleData ?? new();

    public override void Count(double elapsed)
    {
        if (RunsOut(ref Data.SecondsToEndEvent, elapsed))
            Ask(UserPayloadURI.EverLastSaleData);
    }

    /// <summary>Takes the free tier. The claim names none: until it is answered, a second one might take the next.</summary>
    public void Claim()
    {
        IsClaiming = true;
        new Request<EverLastSaleClaimResponse>(UserPayloadURI.EverLastSaleTierClaim, new EmptyRequest()) { FailureText = null, IsRepeated = true }.Send();
    }

    public void SetEverLastSaleData(EverLastSaleData data)
    {
        Data = data;
        EventManager.I.TriggerEvent(EventType.OnEverlastSaleRefresh);
    }

    /// <summary>The server's answer to a free tier.</summary>
    public void OnClaimed(EverLastSaleClaimResponse answer)
    {
        IsClaiming = false;
        if (answer is not { Error: 0, EverlastSaleData: { } now })
        {
            ModalManager.I.OpenSomethingWentWrongFloatMessageModal();
            SetEverLastSaleData(answer.EverlastSaleData ?? Data);
            return;
        }
        var taken = new TakenTier(Data.ActiveTierID, answer.Ammo, answer.SuccessfulClaims ?? [], answer.ProgressBarRewards ?? []);
        Data = now;
        Book(taken);
    }

    public void OnBought(CompletePurchaseAck receipt)
    {
        var taken = new TakenTier(Data.ActiveTierID, receipt.EndlessSaleAmmo, receipt.EverlastSaleTierRewards ?? [], receipt.EverlastSaleProgressBarRewards ?? []);
        Data.ActiveTierID = receipt.ActiveEverLastSaleTierID;
        UpdateProgressBarDataWithDelta(receipt.ProgressBarDelta);
        Book(taken);
    }

    /// <summary>The tier that can be taken now. Tiers count from 1; beyond the last one the sale is complete.</summary>
    public int GetActiveEverLastTierID() => Data.ActiveTierID;

    /// <summary>What the player gets for a tier that is still to come.</summary>
    public static List<GameRewardsInfo> GetRewards(EverLastSaleTier tier) => (tier.Rewards ?? []).ConvertAll(UserManager.I.userData!.Exchange);

    public int GetAvailableEverLastTierCount() => Math.Max(0, GetMaxEverLastTiers() - GetActiveEverLastTierID() + 1);

    public bool IsEverlastSaleComplete() => GetActiveEverLastTierID() > GetMaxEverLastTiers();

    public bool IsEverlastSaleEnabled() => Data.EventID > 0;

    /// <summary>There is something left to take.</summary>
    public bool IsOpen() => IsEverlastSaleEnabled() && !IsEverlastSaleComplete();

    public int GetEndlessSaleCurrentProgress() => Data.ProgressBarData?.CurrentProgress ?? 0;

    public int GetEndlessSaleTotalProgress() => Data.ProgressBarData?.TotalProgress ?? 0;

    public void UpdateProgressBarDataWithDelta(EndlessSaleProgressBarData? delta)
    {
        if (delta == null || Data.ProgressBarData is not { } bar)
            return;
        bar.CurrentProgress += delta.CurrentProgress;
        bar.TotalProgress += delta.TotalProgress;
        bar.RefreshCount += delta.RefreshCount;
    }

    private void Book(TakenTier taken)
    {
        User.AddGameRewardsInfo(taken.Rewards);
        User.AddGameRewardsInfo(taken.BarRewards);
        EventManager.I.TriggerEventNew(EventType.OnEverlastSaleTierClaimAck, taken);
        if (IsEverlastSaleComplete())
            EventManager.I.TriggerEvent(EventType.OnEverLastComplete);
    }

    private static int GetMaxEverLastTiers() => ConfigManager.I.GetConfig<EverLastSaleConfig>().GetMaxTiers();
}
