/*
 * Holds the rows of the season list: one for a tier with its free and bonus slot, and one that
 * sells the next tier. Each row is filled by SetInfo from its data object, which carries the tier
 * and, for a tier row, how far the screen has come. When a claim succeeds, the row of that tier
 * sends its reward flying from the slot; the selling row opens the unlock modal.
 */
using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Progress;

/// <param name="reachedTier">Up to where the screen shows the tiers as reached.</param>
internal sealed class SeasonTierScrollData(int tier, int reachedTier) : BaseScrollData<SeasonTierScrollItem>
{
    /// <summary>
    /// The reached tier travels with the data instead of being read from the pass, so the list can
    /// lag behind the player's points while progress is still being shown.
    /// </summary>
    public readonly int tier = tier, reachedTier = reachedTier;
}

/// <summary>A tier with its two rewards, on the rod that leads from tier to tier.</summary>
internal sealed class SeasonTierScrollItem : AbstractBaseScrollItem<SeasonTierScrollData>
{
    private const float RowHeight = 86;

    private readonly TierKnob number = new();

    public SeasonTierSlot Free { get; } = new(isBonus: false);

    public SeasonTierSlot Bonus { get; } = new(isBonus: true);

    public int Tier => Data.tier;

    public override void SetInfo(SeasonTierScrollData data)
    {
        Name = data.tier.ToString(CultureInfo.InvariantCulture);
        // The flags say whether a tier lies before this one, whether one lies after it, whether
        // this one is reached and whether the next one is too. With 5 reached, tier 4 gets true
        // for the last two, tier 5 true and false, tier 6 false twice.
        number.Show(data.tier, data.tier > 0, data.tier < SeasonPass.Table.GetMaxTier(), data.tier <= data.reachedTier, data.tier < data.reachedTier);
        Free.Show(data.tier, data.reachedTier);
        Bonus.Show(data.tier, data.reachedTier);
    }

    /// <summary>
    /// Call it after SetInfo has run with the new reached tier: the slots animate only a take
    /// button that is already active.
    /// </summary>
    public void Open()
    {
        number.Scale = new Vector2(1.25f);
        number.ScaleTo(1, .4f).With(Eases.OutBack);
        Free.Open();
        Bonus.Open();
    }

    protected override void Build()
    {
        Height = RowHeight;
        Children.Add(new Row { Inset = 0, Gap = 12, Align = Align.Stretch, Children = { Free, number, Bonus } });
        Free.Grow = Bonus.Grow = 1;
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        // Each listening row hears of the claim, so the tier is compared. Data is read when the
        // event arrives, and a row that has been given another tier since answers for the one it
        // shows now.
        eventsToListen[EventType.OnSuccessfulSeasonPassTierRewardClaim] = data =>
        {
            data.GetValue(out TierRewardClaimed claimed);
            if (claimed.Tier == Data.tier)
                ModalManager.I.OpenHudAnimModal([RewardLooks.GetFlight(claimed.Reward, (claimed.IsBonus ? Bonus : Free).WorldPosition)]);
        };
    }
}

/// <param name="tier">The next one.</param>
internal sealed class TierUnlockScrollData(int tier) : BaseScrollData<TierUnlockScrollItem>
{
    public readonly int tier = tier;
}

/// <summary>Lies on the way to the next tier, and opens it for gems.</summary>
internal sealed class TierUnlockScrollItem : AbstractBaseScrollItem<TierUnlockScrollData>
{
    private readonly Locale text = new() { Style = Styles.Label, Grow = 1, MaxLines = 2, Shrinks = true };
    private readonly Button unlockBtn = new() { Name = "Unlock", Kind = ButtonKind.Second, Format = ButtonSize.Small, MinWidth = 104, Art = new Sprite("gem") { Size = new Vector2(26) } };

    public override void SetInfo(TierUnlockScrollData data)
    {
        text.SetLocaleText("OPEN_TIER_NOW", ("NMBR", data.tier.ToString(CultureInfo.InvariantCulture)));
        // Without user or pass data the count is 0, which gives the price of a first unlock.
        var price = SeasonPass.Table.GetGemsRequiredToUnlock(UserManager.I.userData?.Part<SeasonPass>().Data?.tiersUnlockedFromGems ?? 0);
        unlockBtn.Text = price.ToString(CultureInfo.InvariantCulture);
    }

    protected override void Build()
    {
        Height = 66;
        unlockBtn.Clicked += () => ModalManager.I.OpenModal(ModalNames.SeasonPassTierUnlockModal, new ModalData<int>(Data.tier));
        Children.Add(new Row
        {
            Inset = 0,
            Gap = 14,
            Padding = (22, 0, 10, 0),
            Surface = new WellSurface(18),
            Children = { new Sprite(Icons.Lock) { Size = new Vector2(28), Tint = Palette.Brass200 }, text, unlockBtn },
        });
    }
}
