/*
 * Shows completed quests one by one in a single tip beside a given node. Show strings all notices
 * into one sequence, which pops the tip up, runs the bar from the old score to the goal, rests and
 * shrinks it away; after the last one the tip is hidden and done is called. The labels and the bar
 * are reused for each notice, and Stop breaks the sequence off.
 */
using System.Globalization;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Progress;

namespace Ruzizezare.Client.Progress;

/// <summary>Tells of quests that are complete, one after the other: the bar runs up to the goal.</summary>
internal sealed class QuestNotifTooltip : Tip
{
    /// <summary>
    /// One notice takes 2.2 seconds: .3 to pop up, .5 to count, .2 for the pulse, .9 at rest and .3
    /// to vanish.
    /// </summary>
    private const float PopSeconds = .3f, CountSeconds = .5f, RestSeconds = .9f, PulseSeconds = .1f;

    private readonly Label questTitle = new() { Style = Styles.Tip, MaxLines = 2 };
    private readonly Label progressText = new() { Style = Styles.Tip with { Weight = 800 } };
    private readonly Bar progressSlider = new() { Width = 150, Tone = BarTone.Jade };
    private Sequence? questNotifSeq;

    public QuestNotifTooltip() => Children.Add(new Column
    {
        Gap = 8,
        Align = Align.Start,
        Children = { questTitle, new Row { Gap = 10, Children = { progressSlider, progressText } } },
    });

    protected override void Build()
    {
        base.Build();
        Active = TakesInput = false;
    }

    /// <param name="beside">What it points at.</param>
    /// <param name="shown">Hears of each notice as it appears.</param>
    public void Show(IEnumerable<QuestInfo> notices, Node beside, Action<QuestInfo>? shown = null, Action? done = null)
    {
        var table = ConfigManager.I.GetConfig<DailyQuestConfig>();
        // A new call replaces a running one; two sequences would fight over the same labels and
        // scale.
        questNotifSeq?.Kill();
        questNotifSeq = new Sequence();
        foreach (var notice in notices)
        {
            // A quest unknown to the table is passed over and shown does not hear of it. The
            // closing call is added regardless, so done still comes if none can be shown.
            if (table.GetQuestByID(notice.questID) is not { } quest)
                continue;
            // The texts are set when the notice's turn comes. Set straight in the loop, they would
            // all be overwritten by the last one before anything showed.
            questNotifSeq.Call(() =>
                {
                    questTitle.Text = table.GetQuestTitle(quest);
                    ShowProgress(notice.lastScore, quest.goal);
                    (Active, Scale) = (true, System.Numerics.Vector2.Zero);
                    PointAt(beside, under: true);
                })
                .Append(this.ScaleTo(1, PopSeconds).With(Eases.OutBack))
                .Call(() =>
                {
                    AudioManager.I.PlayEffect(AudioClipNames.taskCompleted);
                    // Comes only after the pop: QuestNotices strikes the notice from the stored
                    // ones here, so one that is stopped while popping up is told again. The count
                    // that follows cuts to whole numbers: from 2 to 5, half way shows 3.
                    shown?.Invoke(notice);
                })
                .Append(Tween.Run(CountSeconds, share => ShowProgress(notice.lastScore + (long)((quest.goal - notice.lastScore) * share), quest.goal)))
                .Append(progressText.ScaleTo(1.15f, PulseSeconds))
                .Append(progressText.ScaleTo(1, PulseSeconds))
                .Wait(RestSeconds)
                .Append(this.ScaleTo(0, PopSeconds).With(Eases.InBack));
        }
        questNotifSeq.Call(() =>
        {
            Active = false;
            done?.Invoke();
        }).For(this);
    }

    public void Stop()
    {
        // Does not call done itself, so the caller has to clear up: QuestNotices releases its hold
        // right after stopping.
        questNotifSeq?.Kill();
        Active = false;
    }

    private void ShowProgress(long score, int goal)
    {
        // Without the cast, whole-number division would keep the bar at 0 until the goal; 3 of 5
        // gives .6.
        progressSlider.Value = (float)score / goal;
        progressText.Text = string.Create(CultureInfo.InvariantCulture, $"{score} / {goal}");
    }
}
