/*
 * Shows one reward of a tier, in the free or the bonus column, and lets the player take it. Show
 * reads the pass and sets all that the slot displays; whether the take button is active then
 * serves OnClick and Open as the sign that the reward can be taken. A click on the button or on
 * the slot around it ends in Take, which sends the claim, while a click on a locked or taken
 * reward explains itself.
 */
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Rewards;
using SkiaSharp;

namespace Ruzizezare.Client.Progress;

/// <summary>One reward of a tier: still to be reached, there to be taken, or taken.</summary>
internal sealed class SeasonTierSlot : Node, IClickable
{
    private const float PopSeconds = .2f;

    private static readonly Vector2 pictureRoom = new(66, 58);

    private readonly bool isBonus;
    private readonly Node picture = new() { Size = pictureRoom };
    private readonly Locale caption = new() { Style = Styles.Label with { LineHeight = 24 }, MaxLines = 2, Shrinks = true };
    private readonly Button takeBtn = new("TAKE_IT") { Name = "Take", Kind = ButtonKind.Price, Format = ButtonSize.Small, Height = 40, MinWidth = 96 };
    private readonly Sprite lockIcon = new(Icons.Lock) { Size = new Vector2(26), Tint = Palette.Ivory100 };
    private readonly ClaimedTick tick = new() { Scale = new Vector2(.62f), IgnoreLayout = false };
    /// <summary>
    /// Set by Show and used by the clicks; until the first Show it is 0.
    /// </summary>
    private int tier;

    public SeasonTierSlot(bool isBonus)
    {
        this.isBonus = isBonus;
        Name = isBonus ? "Bonus" : "Free";
        CatchesPointer = true;
        takeBtn.Clicked += Take;
        Children.Add(new Row
        {
            Inset = 0,
            Gap = 12,
            Padding = (14, 8),
            Children = { picture, new Column { Grow = 1, Gap = 2, Align = Align.Start, Children = { caption, takeBtn } }, lockIcon, tick },
        });
    }

    /// <summary>What a click does: it takes the reward, or says why not.</summary>
    public void OnClick(PointerEvent pointer)
    {
        // Without user data or without a reward on this tier a click has no effect.
        if (Pass is not { } pass || pass.GetReward(tier, isBonus).isEmpty)
            return;
        // The order decides the answer: take what is open, then report what was taken, and only
        // then explain the lock. A bonus reward names the missing pass just when pass data exists
        // and says it is not active; otherwise the other text is used.
        if (takeBtn.Active)
            Take();
        else if (pass.IsTaken(tier, isBonus))
            ModalManager.I.OpenFloatMessage("ALREADY_CLAIMED", 1.5f);
        else
            Explain(isBonus && pass.Data is { bonusPassActive: false } ? "BUY_SP_UNLOCK" : "BEAR_TOKEN_UNLOCK");
    }

    public void Show(int shownTier, int reachedTier)
    {
        // Without user data the slot keeps what it showed before.
        if (Pass is not { } pass)
            return;
        tier = shownTier;
        var reward = pass.GetReward(tier, isBonus);
        var (isTaken, isReached) = (pass.IsTaken(tier, isBonus), tier <= reachedTier);
        // Both the screen and the pass must agree. If the player has tier 6 but the list still
        // shows 5 as reached, the reward of 6 stays locked until the list catches up.
        var isOpen = isReached && pass.Waits(tier, isBonus);
        ShowReward(reward);
        takeBtn.Active = isOpen;
        // Open shrinks the button to nothing first, and a slot that is filled anew must not keep
        // that scale.
        takeBtn.Scale = Vector2.One;
        // The lock marks a reward that exists but can neither be taken nor has been, so an empty
        // slot has neither lock nor tick.
        lockIcon.Active = !reward.isEmpty && !isTaken && !isOpen;
        lockIcon.Alpha = isBonus ? 1 : .6f;
        tick.Active = isTaken && !reward.isEmpty;
        picture.Alpha = caption.Alpha = tick.Active ? .55f : 1;
        Surface = new TierSurface(isBonus, isOpen, reward.isEmpty);
    }

    /// <summary>The tier has just been reached.</summary>
    public void Open()
    {
        if (!takeBtn.Active)
            return;
        takeBtn.Scale = Vector2.Zero;
        // Scaled to zero at once, the button stays out of sight for .2 seconds and then grows for
        // another .2.
        takeBtn.ScaleTo(1, PopSeconds).With(Eases.OutBack).Delay(PopSeconds);
    }

    private static SeasonPass? Pass => UserManager.I.userData?.Part<SeasonPass>();

    private void ShowReward(RewardDetail reward)
    {
        picture.Children.Clear();
        // Cleared before the early return, so that an empty slot keeps nothing of an earlier tier.
        caption.SetLocaleText("");
        if (reward.isEmpty)
            return;
        var given = reward.ToGameReward();
        picture.Children.Add(RewardLooks.GetPicture(given, pictureRoom));
        // What a set of dice already has says nothing of what is won here.
        var amount = reward.type is GameRewardType.DiceFace ? "" : RewardLooks.GetAmount(given);
        // The amount is preferred; a reward without one, and a dice face in any case, shows its
        // name.
        caption.SetLocaleText(amount == "" ? RewardLooks.GetName(given) : amount);
    }

    private void Take() => SeasonPassRequests.ClaimTier(tier, isBonus, this);

    private void Explain(string reason)
    {
        AudioManager.I.PlayClickEffect();
        // The cast makes the tuple a (Node, string). Without it the type would be (SeasonTierSlot,
        // string), a different one for whoever unpacks the event.
        EventManager.I.TriggerEventNew(EventType.ShowSeasonTierInfoTooltip, ((Node)this, reason));
    }
}
