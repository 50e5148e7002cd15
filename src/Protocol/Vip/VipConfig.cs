using System.Text.Json.Serialization;
using System.Text.RegularExpressions;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.Vip;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Core
{
    public static partial class ConfigURI
    {
        [FromServer<ConfigMessage<VipConfig>>] public const string VipConfig = "VC";
        [FromServer<ConfigMessage<VipStoreSectionConfig>>] public const string VipStoreSectionConfig = "VSSC";
    }
}

namespace Ruzizezare.Protocol.Vip
{
    /// <summary>The packs that make a player a member, and what each of them brings.</summary>
    [ConfigType(35)]
    public class VipConfig : Config
    {
        private const int UsualNudgeDays = 3;
        private const int UsualRefresh = 30;

        [JsonPropertyName("version")] public int version;
        [JsonPropertyName("unlock_level")] public int unlockLevel; // decides nothing: UnlockLevelConfig does
        [JsonPropertyName("renewal_nudge_days")] public int renewalNudgeDays;
        [JsonPropertyName("refresh_interval_sec")] public int refreshIntervalInSeconds; // of the lists of rooms
        [JsonPropertyName("notif_refresh_interval_sec")] public int notifRefreshIntervalInSeconds; // of the number on the button in the lobby
        [JsonPropertyName("vip_pass_free_packs")] public VipFreePassPack[]? vipFreePassPacks;
        [JsonPropertyName("vip_pass_paid_packs")] public List<VipPassPaidPack>? vipPassPacks;
        [JsonPropertyName("vip_pass_subscription_packs")] public List<VipSubscriptionPack>? vipSubscriptionPacks;

        [JsonIgnore] public override int Version { get => version; set => version = value; }

        public int GetRenewalNudgeDays() => renewalNudgeDays == 0 ? UsualNudgeDays : renewalNudgeDays;

        public int GetRefreshIntervalInSeconds() => refreshIntervalInSeconds == 0 ? UsualRefresh : refreshIntervalInSeconds;

        public int GetNotifRefreshIntervalInSeconds() => notifRefreshIntervalInSeconds == 0 ? UsualRefresh : notifRefreshIntervalInSeconds;

        /// <summary>An id that no pack has gives an empty pack. Packs on trial have an id of their own.</summary>
        public VipPassPack GetVipPassPackWithID(string? id) =>
            (VipPassPack?)vipPassPacks?.Find(pack => pack.pkgId == id) ?? GetFreePack(id) ?? vipSubscriptionPacks?.Find(pack => pack.pkgId == id) ?? new VipPassPack();

        public VipFreePassPack? GetFreePack(string? id) => vipFreePassPacks?.FirstOrDefault(pack => pack.FreePackID == id);

        public bool IsFreeVipPack(string? id) => GetFreePack(id) != null;

        public VipSubscriptionPack GetSubscriptionPack(string? id) => vipSubscriptionPacks?.Find(pack => pack.pkgId == id) ?? new VipSubscriptionPack();

        public bool IsSubscriptionPack(string? id) => vipSubscriptionPacks?.Exists(pack => pack.pkgId == id) == true;

        public bool IsVipFrame(string? id) => !string.IsNullOrEmpty(id) && AllPacks.Any(pack => pack.frame == id);

        [JsonIgnore] public IEnumerable<VipPassPack> AllPacks => [.. vipPassPacks ?? [], .. vipFreePassPacks ?? [], .. vipSubscriptionPacks ?? []];
    }

    /// <summary>A pack that makes its owner a member for a while.</summary>
    public partial class VipPassPack : StoreOption
    {
        [JsonPropertyName("friends_limit")] public int friendsLimit;
        [JsonPropertyName("vip_frame")] public string? frame;
        [JsonPropertyName("vip_board_id")] public string? boardID;
        [JsonPropertyName("vip_access_duration")] public string? vipAccessDuration; // "30d", "1d 12h"

        /// <summary>How long the membership lasts. A unit that is not mentioned counts nothing.</summary>
        [JsonIgnore]
        public TimeSpan Duration
        {
            get
            {
                var units = Part().Matches(vipAccessDuration ?? "").GroupBy(static part => part.Groups["unit"].Value)
                    .ToDictionary(static unit => unit.Key, static unit => int.TryParse(unit.First().Groups["number"].Value, out var number) ? number : 0);
                return new TimeSpan(units.GetValueOrDefault("d"), units.GetValueOrDefault("h"), units.GetValueOrDefault("m"), units.GetValueOrDefault("s"));
            }
        }

        public int GetVipAccessInDays() => (int)Duration.TotalDays;

        [GeneratedRegex(@"(?<number>[0-9]+)\s*(?<unit>[dhms])")]
        private static partial Regex Part();
    }

    /// <summary>Renews itself until its owner ends it.</summary>
    public class VipSubscriptionPack : VipPassPack
    {
        [JsonPropertyName("has_free_trial")] public bool HasFreeTrial;
    }

    public class VipPassPaidPack : VipPassPack;

    /// <summary>A membership on trial, once for each player.</summary>
    public class VipFreePassPack : VipPassPack
    {
        [JsonPropertyName("free_pack_id")] public string? FreePackID;
    }
}
