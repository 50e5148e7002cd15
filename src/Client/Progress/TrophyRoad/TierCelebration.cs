/*
 * Celebrates a newly reached tier on a layer that fills its parent. Show takes the milestone that
 * is the tier's gate and fills badge, face, name and reward cells from it. The layer does not
 * claim anything itself: whoever opens it handles the click on CollectBtn, and can ask PlaceOf
 * where a reward stands, for instance to let it fly from there.
 */
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Progress;

/// <summary>The badge of a new tier over the player's face, its name, and what waits at its gate.</summary>
internal sealed class TierCelebration : Node
{
    private static readonly Vector2 pictureRoom = new(96, 72);

    private readonly TierBadge badge = new() { Size = new Vector2(290, 302) };
    private readonly Avatar profileHolder = new() { Size = new Vector2(116) };
    private readonly Locale headerText = new() { Style = (Styles.Label with { Size = 24, LineHeight = 30 }).OnPicture(), Left = 32, Right = 32, Align = Align.Center };
    private readonly Locale tierName = new() { Style = Styles.Display, Left = 32, Right = 32, Align = Align.Center, MaxLines = 1, Shrinks = true };
    private readonly Row rewards = new() { Left = 48, Right = 48, Height = 176, Padding = (8, 16), Surface = new PanelSurface() };

    public Button CollectBtn { get; } = new("CLAIM") { Name = "Collect", Left = 72, Right = 72, Format = ButtonSize.Large, Glows = true };

    public void Show(TrophyRoadMilestoneData gate)
    {
        var tier = TrophyRoadManager.Table.GetTierDataForID(gate.tierID);
        badge.Show(tier);
        badge.ScaleUpAndActivate(.6f);
        profileHolder.Show(UserManager.I.userData!.GetPlayerMiniInfo());
        // Set after Show, so that the level in the player's info does not overrule it.
        profileHolder.Level = 0;
        headerText.SetLocaleText("TR_COMPLETING_TIER_TEXT", ("0", tier.GetTierNumber()));
        tierName.SetLocaleText(tier.GetTierNameKey());
        // Old cells go first, and the new ones follow the order of the gate's rewards, because
        // PlaceOf finds a cell by that index: 1 is the second reward. An index without a cell
        // yields the place of the row, which also covers a gate whose rewards are null.
        rewards.Children.Clear();
        foreach (var reward in gate.rewards ?? [])
            rewards.Children.Add(MakeCell(reward));
    }

    /// <summary>Where a reward of the gate stands.</summary>
    public Vector2 PlaceOf(int reward) => (rewards.Children.ElementAtOrDefault(reward) ?? rewards).WorldPosition;

    private static Column MakeCell(GameRewardsInfo reward)
    {
        // Cells grow alike and so share the row's width, whatever their number. Picture and name
        // are there for each reward; the amount stands between them only if there is one to show.
        var cell = new Column { Grow = 1, Gap = 4, Children = { RewardLooks.GetPicture(reward, pictureRoom) } };
        // How far the player's own set of dice has come belongs to his collection.
        if (reward.type != GameRewardType.DiceFace && RewardLooks.GetAmount(reward) is { Length: > 0 } amount)
            cell.Children.Add(new Label(amount) { Style = Styles.Number });
        cell.Children.Add(new Locale(RewardLooks.GetName(reward)) { Style = Styles.Small, Align = Align.Center });
        return cell;
    }

    protected override void Build()
    {
        Inset = 0;
        CatchesPointer = true;
        Surface = NightRoom.Festive;
        // The places are fixed, not stacked, so a changed size means moving its neighbours. The
        // badge, 302 high at 150, reaches down to 452 and overlaps the face at 424 by 28; the
        // face, 116 high, ends at 540, above the header at 560.
        Children.Add(
        [
            new Sprite("burst/lit") { Size = new Vector2(1200) }.At(-300, .3f),
            badge.At(150, .3f), profileHolder.At(424, .3f), headerText.At(560, .4f), tierName.At(594, .4f), rewards.At(706, .5f), CollectBtn.At(976, .75f),
        ]);
    }
}
