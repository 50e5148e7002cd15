using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Protocol.Vip;

/// <summary>What the store sells to members only.</summary>
[ConfigType(50)]
public class VipStoreSectionConfig : Config
{
    [JsonPropertyName("version")] public int version;
    [JsonPropertyName("packs")] public List<VipStoreSectionPack>? Packs;

    [JsonIgnore] public override int Version { get => version; set => version = value; }

    public IReadOnlyList<VipStoreSectionPack> GetAllPacks() => Packs ?? [];

    public VipStoreSectionPack? GetPackByID(string id) => Packs?.Find(pack => pack.pkgId == id);
}

public class VipStoreSectionPack : StoreOption
{
    [JsonPropertyName("rewards")] public List<GameRewardsInfo>? Rewards;
    [JsonPropertyName("vt")] public int ValueType; // the words on the card's ribbon

    /// <summary>The first gold or gems of its rewards stand for the pack.</summary>
    public override long GetGrantAmount() => Rewards?.Where(static reward => reward.type is GameRewardType.Gold or GameRewardType.Gem)
        .Select(static reward => (long?)(reward.type == GameRewardType.Gold ? reward.gold : reward.gem)).FirstOrDefault() ?? grant;
}
