using Ruzizezare.Client.Store;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Cards;

/// <summary>What is in the bundle on sale, and its price.</summary>
internal sealed class CcSalesPackCard : Column
{
    /// <summary>The promise on a pack stands on one line.</summary>
    private const float CardWidth = 188;
    private const int CardsInRow = 2;

    private readonly Locale title = new() { Style = Styles.Title, Align = Align.Center, Balances = true };
    private readonly Column rewards = new() { Gap = 12 };
    private readonly BuyButton buyButton = new() { Name = "Buy", Height = 72, MinWidth = 280, Format = ButtonSize.Large };

    protected override void Build()
    {
        Gap = 14;
        Align = Align.Center;
        Children.Add([title, new Locale("CC_PS_NUDGE2") { Style = Styles.Body, Align = Align.Center, Balances = true }, rewards, buyButton]);
    }

    /// <summary>The key of a text.</summary>
    public static string GetTitle(CcSalesPackData sale) => sale.IsRushWeek ? "CARD_RUSH" : "CARD_PACK_SALE";

    public void Show(CcSalesPackData sale)
    {
        title.SetLocaleText(GetTitle(sale));
        rewards.Children.Clear();
        foreach (var row in (sale.Rewards ?? []).Chunk(CardsInRow))
            rewards.Children.Add(new Row { Gap = 12, Children = { row.Select(MakeCard) } });
        buyButton.Initialise(sale);
    }

    private static RewardItem MakeCard(GameRewardsInfo reward) =>
        reward.type == GameRewardType.CardPack ? new(Promise(reward)) { Width = CardWidth, Note = "" } : new(reward) { Width = CardWidth };

    /// <summary>Each pack brings a new card as long as one is missing, the dearest type a rare one as long as there is one.</summary>
    private static GameRewardsInfo Promise(GameRewardsInfo pack)
    {
        var isAce = pack.cardPackInfo.PackType == AlbumLimits.PackTypes && CardCollectionManager.Own?.Album.HasNewAce(CardCollectionManager.Table) != false;
        return pack with { cardPackInfo = pack.cardPackInfo with { PackInfo = LocaleManager.I.GetLocaleString(isAce ? "NEW_ACE_INSIDE" : "NEW_CARD_INSIDE") } };
    }
}
