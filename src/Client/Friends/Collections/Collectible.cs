using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Friends;

/// <summary>Something to collect, as cards show it.</summary>
/// <param name="Offer">Where it is to be had now, if anywhere.</param>
internal abstract record Collectible(string Id, CollectionOffer? Offer)
{
    protected static UserData User => UserManager.I.userData!;

    /// <summary>The key of a text.</summary>
    public abstract string Name { get; }

    /// <summary>The name of its picture.</summary>
    public abstract string Picture { get; }

    /// <summary>The same for the small picture on its card.</summary>
    public virtual string CardPicture => Picture;
    public abstract bool IsActive { get; }
    public abstract bool IsOwned { get; }

    /// <summary>Its price; 0 if it is not sold for gems.</summary>
    public virtual long Gems => 0;

    /// <summary>How many of six parts the player has.</summary>
    public virtual int Faces => 0;
    public abstract Rarity Rarity { get; }
}

internal sealed record DiceCollectible(string Id, CollectionOffer? Offer) : Collectible(Id, Offer)
{
    private static DiceConfig Table => ConfigManager.I.GetConfig<DiceConfig>();

    public override string Name => Table.GetDiceInfo(Id).name is { Length: > 0 } name ? name : "DICE";
    public override string Picture => Addresses.GetNeutralDiceFaceAddress(Id);
    public override bool IsActive => Id == User.GetDiceID();
    public override bool IsOwned => DiceData.IsComplete(Value);
    public override int Faces => DiceData.GetUnlockedFaceCount(Value);

    /// <summary>Only dice of past seasons: those of this one, and special dice, have to be earned.</summary>
    public override long Gems => Offer == null && CollectionOffers.Collect(static offer => offer.PastDice).ContainsKey(Id) ? Table.GetSeasonDiceInfo(Id).gems : 0;

    public override Rarity Rarity => Table.GetDiceInfo(Id).IsPremiumDice ? Rarity.Legend : Table.IsSpecialDice(Id) ? Rarity.Epic : Rarity.Rare;

    /// <summary>See <see cref="DiceData"/>.</summary>
    public long Value => User.diceData.GetValueOrDefault(Id);
}

internal sealed record BoardCollectible(string Id, CollectionOffer? Offer) : Collectible(Id, Offer)
{
    public override string Name => Info.DisplayName is { Length: > 0 } name ? name : "PLAIN_BOARD";
    public override string Picture => Addresses.GetBoardSkinIconAddress(Prefix);

    /// <summary>What is not the player's stays in its case.</summary>
    public override string CardPicture => IsOwned || Id == "" ? Picture : $"vip/case/{Prefix.ToLowerInvariant()}";

    public override bool IsActive => Id == (User.activeBoardId ?? "");
    public override bool IsOwned => User.boards.ContainsKey(Id);
    public override Rarity Rarity => Info.Source == BoardSource.CardCollection ? Rarity.Legend : Rarity.Rare;

    private string Prefix => Info.BoardAssetPrefix is { Length: > 0 } prefix ? prefix : "Rookie";

    private Board Info => ConfigManager.I.GetConfig<BoardSkinConfig>().GetBoardInfo(Id);
}
