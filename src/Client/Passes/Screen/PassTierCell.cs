/*
 * Shows the rewards of one tier on the free or the royal track, and lets the player claim them.
 * Show must come first: it sets the pass and tier that OnClick and Take rely on, and derives
 * button, lock, tick and surface from them. A click on the button or elsewhere on the cell ends in
 * the same Take while the button is active. Take only passes the claim on to the pass, so the cell
 * looks taken only after another Show.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Passes;

/// <summary>What a tier gives on one track: still to be reached, there to be taken, or taken.</summary>
internal sealed class PassTierCell : Node, IClickable
{
    private const float PopSeconds = .2f;

    private static readonly Vector2 pictureRoom = new(64, 56);

    private readonly bool isFree;
    private readonly Row pictures = new();
    private readonly Locale caption = new() { Style = Styles.Label with { LineHeight = 24 }, MaxLines = 1, Shrinks = true };
    private readonly Button takeBtn = new("TAKE_IT") { Name = "Take", Kind = ButtonKind.Price, Format = ButtonSize.Small, Height = 38, MinWidth = 96 };
    private readonly Sprite lockIcon = new(Icons.Lock) { Size = new Vector2(24), Tint = Palette.Ivory100 };
    private readonly Node tick = new() { Size = new Vector2(30), Children = { new ClaimedTick { Scale = new Vector2(.62f) } } };
    private AmmoPass? pass;
    private int tier;

    public PassTierCell(bool isFree)
    {
        this.isFree = isFree;
        Name = isFree ? "Free" : "Royal";
        CatchesPointer = true;
        takeBtn.Clicked += Take;
        Children.Add(new Row
        {
            Inset = 0,
            Gap = 10,
            Padding = (12, 6),
            Children = { pictures, new Column { Grow = 1, Gap = 2, Align = Align.Start, Children = { caption, takeBtn } }, lockIcon, tick },
        });
    }

    /// <summary>What a click does: it takes the reward, or says why not.</summary>
    public void OnClick(PointerEvent pointer)
    {
        if (takeBtn.Active)
            Take();
        else if (pass!.IsTaken(tier, isFree))
            ModalManager.I.OpenFloatMessage("ALREADY_CLAIMED", 1.5f);
        else
        {
            AudioManager.I.PlayClickEffect();
            // A free reward, or a royal one whose pass is owned, only lacks points. A royal reward
            // without the pass asks for the purchase first, even if its tier is reached.
            EventManager.I.TriggerEventNew(pass.Names.Explained, (Place: (Node)this, Reason: isFree || pass.Data.HasRoyalPass ? "COLLECT_AMMO" : "BUY_ROYAL_PASS"));
        }
    }

    public void Show(AmmoPass shownPass, int shownTier, int reached)
    {
        (pass, tier) = (shownPass, shownTier);
        // Both must hold: with reached at 4, tier 5 stays closed even if the pass says that its
        // reward waits.
        var (isTaken, isOpen) = (pass.IsTaken(tier, isFree), tier <= reached && pass.Waits(tier, isFree));
        // The var pattern matches whatever it is given, so isFree alone chooses the list; the
        // pattern only gives the tier a name.
        var rewards = pass.GetTier(tier) is var info && isFree ? info.freeRewards! : info.royalRewards!;
        ShowRewards(rewards);
        takeBtn.Active = isOpen;
        // Open may have left the button at size zero, so each Show brings it back to full size.
        takeBtn.Scale = Vector2.One;
        lockIcon.Active = !isFree && !isTaken && !pass.Data.HasRoyalPass;
        tick.Active = isTaken;
        pictures.Alpha = caption.Alpha = isTaken ? .55f : 1;
        Surface = new TierSurface(!isFree, isOpen, IsEmpty: rewards.Count == 0);
    }

    /// <summary>The tier has just been reached.</summary>
    public void Open()
    {
        // Only a reward that can be taken pops up, so Show has to run before this.
        if (!takeBtn.Active)
            return;
        // Hidden at once, it waits .2 seconds and then grows for another .2.
        takeBtn.Scale = Vector2.Zero;
        takeBtn.ScaleTo(1, PopSeconds).With(Eases.OutBack).Delay(PopSeconds);
    }

    /// <summary>
    /// Replaces the earlier pictures and joins the captions: amounts "50" and "1" give "50 + " and
    /// the name of the second reward.
    /// </summary>
    private void ShowRewards(List<GameRewardsInfo> rewards)
    {
        pictures.Children.Clear();
        foreach (var reward in rewards)
            pictures.Children.Add(RewardLooks.GetPicture(reward, pictureRoom));
        // One of something is better told by its name.
        var texts = rewards.Select(static reward => RewardLooks.GetAmount(reward) is not ("" or "1") and var amount ? amount : LocaleManager.I.GetLocaleString(RewardLooks.GetName(reward)));
        caption.SetLocaleText(string.Join(" + ", texts));
    }

    private void Take() => pass!.Claim(tier, isFree);
}
