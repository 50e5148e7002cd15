using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Ui;

/// <summary>What a tier gives on one track: still to be reached, there to be taken, or taken.</summary>
internal sealed class TierCell : Node, IClickable
{
    private const float PopSeconds = .2f;

    private static readonly Vector2 pictureRoom = new(64, 56);

    private readonly bool isFree;
    private readonly Row pictures = new();
    private readonly Locale caption = new() { Style = Styles.Label with { LineHeight = 24 }, MaxLines = 1, Shrinks = true };
    private readonly Button takeBtn = new("TAKE_IT") { Name = "Take", Kind = ButtonKind.Price, Format = ButtonSize.Small, Height = 38, MinWidth = 96 };
    private readonly Sprite lockIcon = new(Icons.Lock) { Size = new Vector2(24), Tint = Palette.Ivory100 };
    private readonly Node tick = new() { Size = new Vector2(30), Children = { new ClaimedTick { Scale = new Vector2(.62f) } } };
    private ITieredPass pass = null!;
    private int tier;

    public TierCell(bool isFree)
    {
        this.isFree = isFree;
        Name = isFree ? "Free" : "Bonus";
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
        if (pictures.Children.Count == 0)
            return;
        if (takeBtn.Active)
            Take();
        else if (pass.IsTaken(tier, isFree))
            ModalManager.I.OpenFloatMessage("ALREADY_CLAIMED");
        else
        {
            AudioManager.I.PlayClickEffect();
            pass.Explain(isFree, this);
        }
    }

    /// <param name="reached">Up to where the screen shows the tiers as reached.</param>
    public void Show(ITieredPass shownPass, int shownTier, int reached)
    {
        (pass, tier) = (shownPass, shownTier);
        var rewards = pass.GetRewards(tier, isFree);
        var hasReward = rewards.Count > 0;
        var (isTaken, isOpen) = (pass.IsTaken(tier, isFree), tier <= reached && pass.Waits(tier, isFree));
        ShowRewards(rewards);
        takeBtn.Active = isOpen;
        takeBtn.Scale = Vector2.One;
        lockIcon.Active = hasReward && !isFree && !isTaken && !pass.IsBought;
        tick.Active = hasReward && isTaken;
        pictures.Alpha = caption.Alpha = isTaken ? .55f : 1;
        Surface = new TierSurface(!isFree, isOpen, !hasReward);
    }

    /// <summary>The tier has just been reached.</summary>
    public void Open()
    {
        if (!takeBtn.Active)
            return;
        takeBtn.Scale = Vector2.Zero;
        takeBtn.ScaleTo(1, PopSeconds).With(Eases.OutBack).Delay(PopSeconds);
    }

    private void ShowRewards(IReadOnlyList<GameRewardsInfo> rewards)
    {
        pictures.Children.Clear();
        foreach (var reward in rewards)
            pictures.Children.Add(RewardLooks.GetPicture(reward, pictureRoom));
        caption.SetLocaleText(string.Join(" + ", rewards.Select(Describe)));
    }

    /// <summary>One of something is better told by its name, and what a set of dice already has says nothing of what is won here.</summary>
    private static string Describe(GameRewardsInfo reward) => reward.type != GameRewardType.DiceFace && RewardLooks.GetAmount(reward) is not ("" or "1") and var amount
        ? amount
        : LocaleManager.I.GetLocaleString(RewardLooks.GetName(reward));

    private void Take() => pass.Take(tier, isFree, this);
}
