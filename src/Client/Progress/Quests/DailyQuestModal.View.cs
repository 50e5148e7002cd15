/*
 * Builds the quest modal's nodes and fills its scrolled column with titled panels of rows.
 * ShowQuests is the way in: it makes the whole list anew from the quests it is given, AddTitle and
 * AddPanel append to groups, and AddPanel also records each row in rows. The class's other half
 * reads rows to find quests that have gone and to set their claim buttons, so rows and groups have
 * to be filled and cleared together.
 */
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Progress;

namespace Ruzizezare.Client.Progress;

public sealed partial class DailyQuestModal
{
    private readonly Column groups = new() { Padding = (24, 14, 24, 24), Gap = 12, Align = Align.Stretch };
    /// <summary>
    /// Starts switched off; only AskForQuests turns it on, while it hides groups.
    /// </summary>
    private readonly Spinner spinner = new() { Active = false, Top = 480 };

    protected override void Build()
    {
        isFullScreenModal = true;
        Children.Add(container = new Node
        {
            Inset = 0,
            Surface = new LampTable("progress/quests/table", Depth: 330),
            CatchesPointer = true,
            Children =
            {
                new ScrollArea { Left = 0, Right = 0, FadeLength = 24, Content = groups }.Between((324, LampTable.Share), (1136, 1)),
                spinner,
                new PageHead("DAILY_QUESTS", CloseModal),
            },
        });
    }

    /// <summary>What is complete comes first, then the challenge, the other open quests, and those that open next.</summary>
    private void ShowQuests(IReadOnlyList<QuestData> quests)
    {
        // Both are emptied at once: a row left over in rows would count against the table's limit
        // and be compared with the quests later on.
        groups.Children.Clear();
        rows.Clear();
        AddPanel(quests.Where(static quest => quest.questState == QuestState.Completed));
        var active = quests.Where(static quest => quest.questState == QuestState.Active).ToArray();
        // Max would throw on an empty array, hence the check. The title shows the longest time
        // left among the open quests.
        if (active.Length > 0)
            AddTitle("TODAY", active.Max(static quest => quest.expiryTimeLeft));
        // Each challenge gets a panel of its own. The same test, negated, picks the quests of the
        // next panel, so an open quest falls into just one of the two groups.
        foreach (var challenge in active.Where(IsChallenge))
            AddPanel([challenge], Rarity.Legend);
        AddPanel(active.Where(static quest => !IsChallenge(quest)));
        // Times are cut to whole seconds so that quests opening together form one batch: 3600.2
        // and 3600.9 share the key 3600, and a batch at 7200 is left out. With no locked quest
        // waiting, MinBy gives null.
        var next = quests.Where(static quest => quest is { questState: QuestState.Locked, timeToActivate: > 0 }).GroupBy(static quest => (long)quest.timeToActivate).MinBy(static batch => batch.Key);
        // Once the limit is reached AddPanel would add no row, and the title would stand over
        // nothing.
        if (next != null && rows.Count < Table.maxQuests)
        {
            AddTitle("TASK_IN", next.Key);
            AddPanel(next);
        }
        // The rows are new, so buttons of quests still in asked must be set waiting again.
        ShowAsked();
        if (rows.Count == 0)
            groups.Children.Add(new EmptyPanel(new Sprite("progress/icon/quests") { Size = new(110) }, "QUESTS_ALL_DONE"));

        static bool IsChallenge(QuestData quest) => quest.difficulty == QuestDifficulty.challenge;
    }

    private void AddTitle(string title, double seconds)
    {
        var clock = new TimeChip();
        clock.ShowTime(seconds);
        groups.Children.Add(new Row { Height = 40, Padding = (8, 0), Justify = Align.SpaceBetween, Children = { new Locale(title) { Style = Styles.Label with { Color = Palette.Mist200 } }, clock } });
    }

    /// <summary>
    /// The limit holds over all panels, because rows keeps growing from one call to the next: with
    /// a limit of 5 and 3 complete quests, 2 places remain. A quest that is skipped for want of a
    /// table entry takes up no place.
    /// </summary>
    private void AddPanel(IEnumerable<QuestData> quests, Rarity rarity = Rarity.Common)
    {
        var panel = new QuestPanel(rarity);
        foreach (var data in quests)
        {
            if (rows.Count >= Table.maxQuests)
                break;
            // Without the table's entry the client could not say what the quest is about.
            if (Table.GetQuestByID(data.questID) is not { } quest || Table.GetRewardForQuest(quest) is not { } reward)
            {
                Debug.LogError($"The table lacks the quest {data.questID}, or its reward.");
                continue;
            }
            var row = new DailyQuestItem(data, quest, reward);
            row.ClaimButton?.Clicked += () => Claim(data.questID!);
            rows.Add(row);
            panel.Children.Add(row);
        }
        // A group without a single usable quest leaves no empty frame behind.
        if (panel.Children.Count > 0)
            groups.Children.Add(panel);
    }

    private sealed class QuestPanel(Rarity rarity) : ListPanel
    {
        protected override void Build()
        {
            // The base builds first, so that the surface with this panel's rarity is the one set
            // last.
            base.Build();
            Surface = new PanelSurface { Rarity = rarity };
        }
    }
}
