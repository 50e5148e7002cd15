using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Store;

public enum CollectiblesInSaleStatus
{
    PreSaleLive = 0,
    SaleLive = 1,
    InActive = 2,
}

/// <summary>A premium dice or board that is announced, sold for a while, and gone.</summary>
public sealed class CollectiblesInSaleManager : PlayerPart
{
    private CollectiblesInSaleInfo info = new();

    /// <summary>A time that has run down to nothing counts as left until the server says otherwise.</summary>
    public CollectiblesInSaleStatus Status => info switch
    {
        { IsCurPackBought: true } or { IsCurPackOwned: true } or { TimeLeftToPreSaleStartInSeconds: >= 0 } => CollectiblesInSaleStatus.InActive,
        { TimeLeftToSaleStartInSeconds: >= 0 } => CollectiblesInSaleStatus.PreSaleLive,
        { TimeLeftToSaleEndInSeconds: >= 0 } => CollectiblesInSaleStatus.SaleLive,
        _ => CollectiblesInSaleStatus.InActive,
    };

    /// <summary>Until it begins or, once it has begun, until it ends.</summary>
    public double TimeLeft => Status == CollectiblesInSaleStatus.PreSaleLive ? info.TimeLeftToSaleStartInSeconds : info.TimeLeftToSaleEndInSeconds;

    public CollectiblesInSaleEventConfig Event => GetEvent(info.CurEventId);

    /// <summary>The dice's or the board's name, as a text.</summary>
    public string Name => Event.PrimaryReward switch
    {
        { type: GameRewardType.Dice, diceInfo: var dice } => LocaleManager.I.GetLocaleString("PREMIUM_DICE", ("NMBR", Translate(ConfigManager.I.GetConfig<DiceConfig>().GetDiceInfo(dice.diceId).name))),
        { boardSkinInfo: { } board } => LocaleManager.I.GetLocaleString("PREMIUM_BOARD", ("NMBR", Translate(ConfigManager.I.GetConfig<BoardSkinConfig>().GetBoardInfo(board.boardSkinId).DisplayName))),
        _ => "",
    };

    /// <summary>What a buyer of the product sees that he buys; null for a product that always means the same.</summary>
    public string? GetShownEvent(string product) => StoreCatalogue.GetStoreOptionsForUserCohort(StoreType.CollectiblesSale).Any(pack => pack.pkgId == product) ? info.CurEventId : null;

    public override void OnReconnected() => AskForNews();

    public static CollectiblesInSaleEventConfig GetEvent(string? id) => ConfigManager.I.GetConfig<CollectiblesInSaleConfig>().GetCollectiblesInSaleEventConfigById(id);

    public void Update(CollectiblesInSaleInfo news)
    {
        info = news;
        Tell();
    }

    /// <summary>It may have been paid for while an earlier one was sold.</summary>
    public void OnBought(string id)
    {
        info.IsCurPackBought |= id == info.CurEventId;
        User.AddGameRewardsInfo(GetEvent(id).GetContents().Select(User.Exchange));
        Tell();
    }

    public override void Count(double elapsed)
    {
        if (RunsOut(ref info.TimeLeftToPreSaleStartInSeconds, elapsed) | RunsOut(ref info.TimeLeftToSaleStartInSeconds, elapsed) | RunsOut(ref info.TimeLeftToSaleEndInSeconds, elapsed))
            AskForNews();
    }

    private static void AskForNews() => Ask(UserPayloadURI.GetCollectiblesInSaleData, answerURI: UserPayloadURI.CollectiblesInSaleData);

    private static string Translate(string? name) => LocaleManager.I.GetLocaleString(name ?? "");

    private static void Tell()
    {
        EventManager.I.TriggerEvent(EventType.CollectiblesInSaleEventChange);
        FeatureManager.I.TellNews();
    }
}
