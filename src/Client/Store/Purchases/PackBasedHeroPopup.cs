/*
 * Shows a dialog that sells one event's pack and closes itself when there is none to sell or the
 * time runs out. A subclass supplies the picture, the texts and the pack, while this base lays
 * them out and keeps them running. Build places the reward row, the timer and the buy button in
 * the frame; Initialize then asks FindPack, and SetupHeroPackUi fills those same three from the
 * answer and lets the purchase watch follow the product.
 */
using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Client.Store;

/// <summary>The one pack that an event sells as long as it runs.</summary>
/// <param name="Rewards">All that it brings in the end.</param>
public sealed record PackBasedHeroPopupData(IReadOnlyCollection<GameRewardsInfo> Rewards, double TimeLeftToEventEndInSeconds, StoreOption? PackStoreOption)
{
    /// <summary>
    /// Filtered anew at each reading. A reward whose type is neither here nor among the secondary
    /// ones gets no cell in the popup, so a new type must be added to one of the two lists.
    /// </summary>
    public IEnumerable<GameRewardsInfo> PrimaryRewards => Rewards.Where(static reward => reward.type is GameRewardType.Dice or GameRewardType.Avatar or GameRewardType.CardPack);

    /// <summary>Of these only the sum counts.</summary>
    public IEnumerable<GameRewardsInfo> SecondaryRewards =>
        RewardLists.GetClubbedRewards([.. Rewards.Where(static reward => reward.type is GameRewardType.Gold or GameRewardType.Gem or GameRewardType.Boost)]);
}

/// <summary>Sells the pack of an event, under the event's own thing.</summary>
public abstract class PackBasedHeroPopup : BaseModal
{
    private static readonly Vector2 pictureRoom = new(74, 60);

    private readonly Row rewardsGroup = new() { Gap = 6, Padding = (10, 16), Align = Align.Start, Surface = new WellSurface(18) };
    private readonly CountDownTimer eventTimer = new() { Style = Styles.Small, Align = Align.Center, timerParameters = new() { phrase = "ENDS_IN" } };
    private readonly PurchaseWatch purchases = new();

    protected BuyButton BuyButton { get; } = new() { Name = "Buy", Height = 72, MinWidth = 280, Format = ButtonSize.Large };

    /// <summary>Breaks the upper edge.</summary>
    protected abstract Node Hero { get; }

    /// <summary>The keys of the texts: what is sold, what it is good for, and for how long.</summary>
    protected abstract (string Name, string Use, string Term) Words { get; }

    /// <summary>What speaks for the price.</summary>
    protected virtual IEnumerable<Node> Reasons => [];

    /// <summary>Null if there is nothing to buy.</summary>
    protected abstract PackBasedHeroPopupData? FindPack();

    /// <summary>
    /// Hero, Words and Reasons are read here, while the tree is built; SetupHeroPackUi does not
    /// refresh them.
    /// </summary>
    protected override void Build() => Children.Add([purchases, container = new DialogFrame
    {
        Shines = true,
        Padding = (32, 96, 32, 32),
        Closes = CloseModal,
        Children =
        {
            Hero,
            new Locale(Words.Name) { Style = Styles.Title with { Size = 38, LineHeight = 44 }, Align = Align.Center },
            new Locale(Words.Use) { Style = Styles.Label, Align = Align.Center, Balances = true },
            new Locale(Words.Term) { Style = Styles.Body, Align = Align.Center, Balances = true },
            rewardsGroup,
            eventTimer,
            Reasons,
            new DialogButtons { Children = { BuyButton } },
        },
    }]);

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        if (FindPack() is { } pack)
            SetupHeroPackUi(pack);
        else
            CloseModal();
    }

    protected virtual void SetupHeroPackUi(PackBasedHeroPopupData pack)
    {
        // Cleared first, so that a second call replaces the cells instead of adding to them.
        rewardsGroup.Children.Clear();
        rewardsGroup.Children.Add(MakeCells(pack));
        // The handler is set before the count starts, and by assignment, so repeated calls do not
        // stack up.
        eventTimer.TimeUp = OnTimerUp;
        eventTimer.StartTimer(pack.TimeLeftToEventEndInSeconds);
        BuyButton.Initialise(pack.PackStoreOption);
        // Comes after the button's Initialise, because the product to follow is read from the
        // button.
        purchases.Follow(ModalData, BuyButton.packageId);
    }

    /// <summary>The event is over.</summary>
    protected virtual void OnTimerUp() => CloseModal();

    /// <summary>Card packs with the number of each kind.</summary>
    private static IEnumerable<Node> MakeCells(PackBasedHeroPopupData pack)
    {
        foreach (var thing in pack.PrimaryRewards.Where(static reward => reward.type != GameRewardType.CardPack))
            yield return Cell(thing, RewardLooks.GetName(thing));
        // One cell for each pack type, the highest type first, with the picture of the first pack
        // in its group. Two packs of a higher type and one of a lower give "×2" and then "×1".
        foreach (var packs in pack.PrimaryRewards.Where(static reward => reward.type == GameRewardType.CardPack).GroupBy(static cards => cards.cardPackInfo.PackType).OrderByDescending(static packs => packs.Key))
            yield return Cell(packs.First(), string.Create(CultureInfo.InvariantCulture, $"×{packs.Count()}"));
        foreach (var sum in pack.SecondaryRewards)
            yield return Cell(sum, RewardLooks.GetAmount(sum));
    }

    /// <summary>
    /// Every cell has the same Grow, so they share the row's width evenly; a long name shrinks to
    /// stay on one line.
    /// </summary>
    private static Column Cell(GameRewardsInfo reward, string text) => new()
    {
        Grow = 1,
        Gap = 4,
        Children =
        {
            RewardLooks.GetPicture(reward, pictureRoom),
            new Locale(text) { Style = Styles.Label with { Color = Palette.Ivory100 }, Align = Align.Center, MaxLines = 1, Shrinks = true },
        },
    };
}
