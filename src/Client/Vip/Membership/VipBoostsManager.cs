using System.Diagnostics.CodeAnalysis;
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Vip;

/// <summary>What a feature gives members once, while it runs.</summary>
/// <param name="Value">How much of its own: points, dice, ammo.</param>
public sealed record VipBoost(string BoostID, int Value, IReadOnlyList<GameRewardsInfo> Rewards)
{
    public bool IsClaimed { get; init; }
}

/// <summary>The presents that the server has announced for members, by feature. A new one takes the place of the last.</summary>
public sealed class VipBoostsManager : PlayerPart
{
    public const string ReroZurer = "rero_zurer", VadavariRero = "vadavari_rero", SeasonPass = "season_pass", CardCollection = "card_collection", ZedarovOdadir = "fortune_island";

    private readonly Dictionary<string, VipBoost> activeBoosts = [];

    public void AddOrUpdateBoost(VipBoost boost) => activeBoosts[boost.BoostID] = boost;

    /// <summary>Null for one that was never announced.</summary>
    public VipBoost? GetBoostByBoostID(string boostId) => activeBoosts.GetValueOrDefault(boostId);

    public IReadOnlyList<VipBoost> GetAllActiveBoosts() => [.. activeBoosts.Values];

    /// <summary>How much of a feature's own the player is given. Members have more.</summary>
    public int GetGift(string boostId, int forOthers) => VipManager.I is { IsVipActive: true } && GetBoostByBoostID(boostId) is { Value: > 0 } boost ? boost.Value : forOthers;

    public bool IsBoostClaimable(string boostId) => GetBoostByBoostID(boostId) is { IsClaimed: false };

    /// <summary>Takes it out, for whoever has handed it over.</summary>
    public bool ClaimBoost(string boostId, [NotNullWhen(true)] out VipBoost? boost) => activeBoosts.Remove(boostId, out boost);

    public void MarkBoostAsClaimed(string boostId)
    {
        if (GetBoostByBoostID(boostId) is not { } boost)
            return;
        activeBoosts[boostId] = boost with { IsClaimed = true };
        EventManager.I.TriggerEvent(EventType.VipDataUpdated);
    }
}
