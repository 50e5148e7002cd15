using System.Numerics;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Ui;

/// <summary>Tells what is in a gift before it is opened. There is one such tip for all gifts of a screen; it goes from one to the next.</summary>
public sealed class RewardInfoTooltip : Node
{
    private const float GrowSeconds = .2f, ReadingTime = 2;
    private const int LongestRow = 3;

    private static readonly Vector2 pictureRoom = new(48, 40);

    private readonly Tip tip = new() { Active = false };
    private Node? shownFor;

    /// <summary>Opens the tip over a gift, or closes it there.</summary>
    public void Toggle(Node gift, IReadOnlyCollection<GameRewardsInfo> rewards)
    {
        var wasShownFor = tip.Active ? shownFor : null;
        Hide();
        if (wasShownFor == gift || rewards.Count == 0)
            return;
        shownFor = gift;
        tip.Children.Clear();
        tip.Children.Add(MakeList(rewards));
        tip.Active = true;
        tip.PointAt(gift);
        tip.ScaleUpAndActivate(GrowSeconds);
        new Sequence().Wait(GrowSeconds + ReadingTime).Call(Hide).For(tip);
    }

    public void Hide()
    {
        Stage.Tweens.KillAll(tip);
        tip.Active = false;
    }

    protected override void Build()
    {
        Inset = 0;
        Children.Add(tip);
    }

    /// <summary>What is too much for one row stands in a square.</summary>
    private static Column MakeList(IReadOnlyCollection<GameRewardsInfo> rewards)
    {
        var columns = rewards.Count <= LongestRow ? LongestRow : (int)Math.Ceiling(Math.Sqrt(rewards.Count));
        var rows = rewards.Chunk(columns).Select(static row => new Row { Gap = 14, Children = { row.Select(MakeEntry) } });
        return new Column { Gap = 8, Align = Align.Start, Children = { rows } };
    }

    private static Row MakeEntry(GameRewardsInfo reward)
    {
        var amount = RewardLooks.GetAmount(reward);
        return new Row
        {
            Gap = 6,
            Children =
            {
                RewardLooks.GetPicture(reward, pictureRoom),
                new Locale(amount == "" ? RewardLooks.GetName(reward) : amount) { Style = Styles.Tip with { Weight = 800 } },
            },
        };
    }
}
