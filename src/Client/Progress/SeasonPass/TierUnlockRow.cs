/*
 * Offers the next tier for gems in a row of the season list. SetInfo writes the tier and its
 * present price, and a click opens the unlock modal, which works out the price again and sends the
 * request. Nothing is bought in the row itself.
 */
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Progress;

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
        text.SetLocaleText("OPEN_TIER_NOW", ("NMBR", data.tier));
        // The price rises or falls only with the count of tiers bought so far; missing user or
        // pass data counts as 0.
        var price = SeasonPassManager.Table.GetGemsRequiredToUnlock(UserManager.I.userData?.Part<SeasonPassManager>().Data?.tiersUnlockedFromGems ?? 0);
        unlockBtn.Text = $"{price}";
    }

    protected override void Build()
    {
        Height = 66;
        // Tier and progress are both read at the click. With the player on 8 the row for 9 opens
        // the modal; once he is on 9 the same row does nothing.
        unlockBtn.Clicked += () =>
        {
            // Until the list shows it, a tier that was just bought still has its button.
            if (UserManager.I.userData!.Part<SeasonPassManager>().Tier < Data.tier)
                ModalManager.I.OpenModal(ModalNames.SeasonPassTierUnlockModal, new ModalData<int>(Data.tier));
        };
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
