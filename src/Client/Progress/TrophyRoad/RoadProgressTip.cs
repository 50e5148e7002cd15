/*
 * Plays a gain of trophies in a small tip that points at a thing in the lobby. Show builds one
 * sequence: the tip pops up, the bar runs through each milestone in turn, and the tip stays a
 * moment and shrinks away. The kill handler of that sequence switches the tip off and calls the
 * caller's action. The sequence belongs to the tip, which is how Hide can stop it early.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Progress;

namespace Ruzizezare.Client.Progress;

/// <summary>Comes down from the road's thing in the lobby: how far it is to the next milestone, and what waits there.</summary>
internal sealed class RoadProgressTip : Tip
{
    private const float PopSeconds = .3f, SecondsPerMilestone = .8f, StaysSeconds = .5f;
    private const int MostMilestones = 3;

    private readonly Bar bar = new() { Width = 240, Height = 28 };
    private readonly Label count = new() { Style = Styles.OnBar };
    private readonly Node next = new() { Size = new Vector2(64, 52) };

    public void Show(Node thing, int from, int to, Action over)
    {
        var table = TrophyRoadManager.Table;
        var last = table.GetMilestoneForTrophies(to).milestoneID;
        // Shows the last three milestones at most. From milestone 4 to 9 it starts at 9 - 3 + 1 =
        // 7; from 8 to 9 it starts at 8.
        var first = Math.Max(table.GetMilestoneForTrophies(from).milestoneID, last - MostMilestones + 1);
        Active = true;
        PointAt(thing, under: true);
        Scale = Vector2.Zero;
        AudioManager.I.PlayEffect(AudioClipNames.tooltipAppear);
        var steps = new Sequence().Append(this.ScaleTo(1, PopSeconds).With(Eases.OutBack));
        for (var id = first; id <= last; id++)
        {
            var milestone = table.GetTrophyRoadMilestoneData(id);
            // A milestone spans its delta up to its target, and the count is cut to the part that
            // was gained. With target 500 and delta 100, a gain from 430 to 520 counts from 430 to
            // 500 here and leaves the rest to the next one.
            var begin = Math.Max(from, milestone.targetTrophies - milestone.trophyDelta);
            var end = Math.Min(to, milestone.targetTrophies);
            // The picture changes as a step of the sequence; called directly, the loop would leave
            // the last milestone's picture there from the start.
            steps.Call(() => ShowNext(milestone));
            steps.Append(Tween.Run(SecondsPerMilestone, t => ShowCount((int)(begin + (end - begin) * t), milestone)).For(bar)).Wait(.1f);
        }
        steps.Wait(StaysSeconds).Append(this.ScaleTo(0, PopSeconds).With(Eases.InBack)).For(this).OnKill(() =>
        {
            Active = false;
            over();
        });
    }

    public void Hide()
    {
        // The sequence is stopped first, or it would go on working on a tip that is switched off.
        Stage.Tweens.KillAll(this);
        Active = false;
    }

    protected override void Build()
    {
        base.Build();
        Active = false;
        bar.Children.Add(count);
        Children.Add([new Sprite("trophy") { Size = new Vector2(40, 46) }, bar, next]);
    }

    private void ShowNext(TrophyRoadMilestoneData milestone)
    {
        next.Children.Clear();
        // A gate shows the badge of its tier, other milestones their first reward, and one without
        // rewards leaves the place empty.
        if (milestone.IsTierGate)
        {
            var badge = new TierBadge { Size = new Vector2(50, 52) };
            badge.Show(TrophyRoadManager.Table.GetTierDataForID(milestone.tierID));
            next.Children.Add(badge);
        }
        else if (milestone.rewards is [var reward, ..])
            next.Children.Add(RewardLooks.GetPicture(reward, next.Size));
    }

    private void ShowCount(int trophies, TrophyRoadMilestoneData milestone)
    {
        // The bar measures the share within this milestone, the text the whole count: 430 of 500
        // with delta 100 fills it to .3. The lower bound of 1 keeps a delta of 0 from dividing by
        // zero.
        bar.Value = 1 - (milestone.targetTrophies - trophies) / (float)Math.Max(1, milestone.trophyDelta);
        count.Text = FormattableString.Invariant($"{trophies} / {milestone.targetTrophies}");
    }
}
