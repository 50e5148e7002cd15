/*
 * Lays out the title, the rewards and the buy button of a sale. Build makes the frame once, and
 * Show fills it from the sale that it is given.
 */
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

    public BuyButton BuyButton { get; } = new() { Name = "Buy", Height = 72, MinWidth = 280, Format = ButtonSize.Large };

    protected override void Build()
    {
        Gap = 14;
        Align = Align.Center;
        Children.Add([title, new Locale("CC_PS_NUDGE2") { Style = Styles.Body, Align = Align.Center, Balances = true }, rewards, BuyButton]);
    }

    /// <summary>The key of a text.</summary>
    public static string GetTitle(CcSalesPackData sale) => sale.IsRushWeek ? "CARD_RUSH" : "CARD_PACK_SALE";

    public void Show(CcSalesPackData sale)
    {
        title.SetLocaleText(GetTitle(sale));
        // Show may run again for another sale, so the old rows go first. Three rewards make a row
        // of two and a row of one; null makes no rows.
        rewards.Children.Clear();
        foreach (var row in (sale.Rewards ?? []).Chunk(CardsInRow))
            rewards.Children.Add(new Row { Gap = 12, Children = { row.Select(MakeCard) } });
        BuyButton.Initialise(sale);
    }

    /// <summary>
    /// Puts the promise into copies made by with, so the sale's own reward stays as it was. A
    /// reward of type CardPack must carry its cardPackInfo.
    /// </summary>
    private static RewardItem MakeCard(GameRewardsInfo reward) => reward.type == GameRewardType.CardPack
        ? new(reward with { cardPackInfo = reward.cardPackInfo with { PackInfo = RewardLooks.Of(reward).Promise(reward) } }) { Width = CardWidth, Note = "" }
        : new(reward) { Width = CardWidth };
}
