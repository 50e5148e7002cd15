/*
 * Asks whether the player wants to open a tier for gems, and sends the request. Initialize fills
 * the dialog for the tier named in the modal data and keeps that tier with its price, so that
 * OnClickUnlock checks and sends just what was shown. The dialog closes when the
 * SeasonPassTierUnlocked event arrives, not on the click itself.
 */
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Progress;

/// <summary>Opens the next tier for gems, and shows what it brings.</summary>
public sealed class SeasonPassTierUnlockModal : BaseModal
{
    private readonly Locale tierToUnlockText = new() { Style = Styles.Title with { Size = 32, LineHeight = 38 }, Align = Align.Center };
    private readonly Row rewards = new() { Gap = 16, Justify = Align.Center, Padding = (0, 8, 0, 0) };
    private readonly Button unlockBtn = new() { Name = "Unlock", Height = 68, MinWidth = 230, Art = new Sprite("gem") { Size = new Vector2(32) } };
    private int tierToUnlock;
    private long gemsRequired;

    private static SeasonPassManager Pass => UserManager.I.userData!.Part<SeasonPassManager>();

    protected override void Build()
    {
        unlockBtn.Clicked += OnClickUnlock;
        Children.Add(container = new DialogFrame
        {
            Children =
            {
                tierToUnlockText,
                new Locale("OPEN_TIER_MSG") { Style = Styles.Body, Align = Align.Center },
                rewards,
                new DialogButtons { Children = { new Button("LATER", CloseModal) { Kind = ButtonKind.Second, Height = 68, MinWidth = 184 }, unlockBtn } },
            },
        });
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.SeasonPassTierUnlocked] = _ => CloseModal();
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        // The data must be a ModalData<int> that holds the tier; null or another type throws here.
        tierToUnlock = ((ModalData<int>)data!).value;
        // The price depends on how many tiers were already bought with gems, not on which tier is
        // opened.
        gemsRequired = SeasonPassManager.Table.GetGemsRequiredToUnlock(Pass.Data!.tiersUnlockedFromGems);
        tierToUnlockText.SetLocaleText("OPEN_TIER_NOW", ("NMBR", tierToUnlock));
        unlockBtn.Text = $"{gemsRequired}";
        // The event that closes the dialog does not end the waiting itself, so each opening starts
        // with it cleared.
        unlockBtn.Waits = false;
        rewards.Children.Clear();
        // Free rewards come first; those of the bonus column join them only while the bonus pass
        // is active.
        foreach (var isFree in new[] { true, false })
            if (isFree || Pass.Data.bonusPassActive)
                rewards.Children.Add(((ITieredPass)Pass).GetRewards(tierToUnlock, isFree).Select(static reward => new RewardItem(reward)));
    }

    private void OnClickUnlock()
    {
        FirebaseManager.LogEvent("Unlock_tier_click");
        if (!UserManager.I.userData!.IsGemSufficient(gemsRequired))
        {
            ModalManager.I.OpenLowGemSaleModal(gemsRequired, "sp_modal");
            return;
        }
        // Set before the request goes out; the callback handed over with it ends the waiting.
        unlockBtn.Waits = true;
        SeasonPassRequests.UnlockTier(tierToUnlock, gemsRequired, this, () => unlockBtn.Waits = false);
    }
}
