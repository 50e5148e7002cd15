using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Protocol.Cards;

/// <summary>The album of the running event: its sets and cards, and what completing them brings. Names are keys of texts.</summary>
[ConfigType(32)]
public class CardCollectionConfig : Config
{
    [JsonPropertyName("version")] public int version;
    [JsonPropertyName("ul")] public int unlockLevel; // decides nothing: UnlockLevelConfig does
    [JsonPropertyName("nm")] public string? name;
    [JsonPropertyName("eid")] public string? EventId;
    [JsonPropertyName("was")] public List<int>? starsAllowedForWildCard; // grades that a wild card stands for
    [JsonPropertyName("srwc")] public int starsRequiredForWildCard;
    [JsonPropertyName("aa")] public CCAlbumArt? albumArt;
    [JsonPropertyName("cs")] public Dictionary<int, CCSetConfig>? collectionSets; // by set number, from 1
    [JsonPropertyName("rwd")] public List<GameRewardsInfo>? albumRewards;
    [JsonPropertyName("wgm")] public int wildCardGoldMultiplier; // gold for an exchanged wild card
    [JsonPropertyName("nead")] public NextEventAlbumData? nextEventAlbumData;

    [JsonIgnore] public override int Version { get => version; set => version = value; }

    /// <summary>Each album has a table of its own, but all bear the number of the first.</summary>
    public override bool IsSameAs(Config other) => base.IsSameAs(other) && other is CardCollectionConfig album && album.EventId == EventId;

    public override IEnumerable<TableFault> FindFaults(IConfigSource tables)
    {
        if (collectionSets?.Count != AlbumLimits.Sets || !TableFault.IsRow(collectionSets.Keys, 1))
            yield return new("cs", $"must have {AlbumLimits.Sets} sets, numbered from 1 on");
        foreach (var (number, set) in collectionSets ?? [])
            if (set.cards?.Count != AlbumLimits.CardsInSet || !TableFault.IsRow(set.cards.Keys, 1))
                yield return new($"cs.{number}.crd", $"must have {AlbumLimits.CardsInSet} cards, numbered from 1 on");
    }

    /// <summary>Every card there is, set by set.</summary>
    [JsonIgnore]
    public IEnumerable<CardCollectionCardData> Cards => (collectionSets ?? []).SelectMany(static set =>
        (set.Value.cards ?? []).Keys.Select(card => new CardCollectionCardData { SetNumber = set.Key, CardNumber = card }));

    /// <summary>Null for a number that the table lacks, as for a card.</summary>
    public CCSetConfig? GetCollectionSetByNo(int set) => collectionSets?.GetValueOrDefault(set);

    public CCCardConfig? GetCard(CardCollectionCardData card) => GetCollectionSetByNo(card.SetNumber)?.cards?.GetValueOrDefault(card.CardNumber);

    /// <summary>From 1 to 5.</summary>
    public int GetGrade(CardCollectionCardData card) => Math.Clamp(GetCard(card)?.cardType ?? 1, 1, AlbumLimits.Ace);

    public bool IsCardTypeEligibleForWildCard(int grade) => starsAllowedForWildCard?.Contains(grade) == true;

    /// <summary>The highest grade that a wild card stands for.</summary>
    [JsonIgnore] public int HighestGradeForWildCard => starsAllowedForWildCard?.DefaultIfEmpty().Max() ?? 0;

    /// <summary>The board that the whole album brings, if it does.</summary>
    public string? GetAlbumBoardSkin() => albumRewards?.Find(static reward => reward.type == GameRewardType.GameBoard).boardSkinInfo?.boardSkinId;

    /// <summary>The dice that sets bring.</summary>
    public IEnumerable<string> GetDice() => (collectionSets ?? []).Values.SelectMany(static set => set.reward ?? [])
        .Where(static reward => reward.type is GameRewardType.Dice or GameRewardType.DiceFace).Select(static reward => reward.diceInfo.diceId).OfType<string>().Distinct();

    /// <summary>While the table is still the last album's, it may announce this one.</summary>
    public string GetCurEventName(string? currentEvent) => (GetAnnounced(currentEvent) is { } next ? next.name : name) ?? "";

    public string? GetCurEventPicture(string? currentEvent) => (GetAnnounced(currentEvent) is { } next ? next.albumArt : albumArt)?.NewAlbumPopup;

    private NextEventAlbumData? GetAnnounced(string? currentEvent) => currentEvent != EventId ? nextEventAlbumData : null;
}

public class CCSetConfig
{
    [JsonPropertyName("crd")] public Dictionary<int, CCCardConfig>? cards; // by card number, from 1
    [JsonPropertyName("nm")] public string? name;
    [JsonPropertyName("rwd")] public List<GameRewardsInfo>? reward;
}

public class CCCardConfig
{
    [JsonPropertyName("nm")] public string? name;
    [JsonPropertyName("id")] public string? id;
    [JsonPropertyName("pt")] public int cardType; // its grade, as many stars
}

public class CCAlbumArt
{
    [JsonPropertyName("nap")] public string? NewAlbumPopup; // the name of a picture
}

public class NextEventAlbumData
{
    [JsonPropertyName("nm")] public string? name;
    [JsonPropertyName("aa")] public CCAlbumArt? albumArt;
}
