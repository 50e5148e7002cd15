/*
 * Keeps the shown rows in step with DailyQuestManager's list and claims rewards. Initialize draws
 * the list, and later changes arrive as DailyQuestsUpdated and go through UpdateUI. A claim runs
 * from Claim through QuestClaims to ShowClaimed, whose rows fly their rewards out and then leave.
 * While leaving is above zero UpdateUI does nothing; the last row to go calls it again and the
 * list is redrawn.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Progress;

/// <summary>The player's quests: rewards are taken here, and what is still to be done is a press away.</summary>
public sealed partial class DailyQuestModal : BaseModal
{
    /// <summary>From so many complete quests on, one press takes them all.</summary>
    private const int ClaimsByItself = 4;

    /// <summary>
    /// The rows on show, in order. A departing row stays in here until its exit has ended.
    /// </summary>
    private readonly List<DailyQuestItem> rows = [];

    /// <summary>Quests whose rewards the server is asked for.</summary>
    private readonly HashSet<string> asked = [];

    /// <summary>Rows on their way out. The list is made anew when the last one has gone.</summary>
    private int leaving;

    private static DailyQuestConfig Table => ConfigManager.I.GetConfig<DailyQuestConfig>();

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.DailyQuestsUpdated] = _ => UpdateUI();
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        // A count left above zero would keep UpdateUI from ever redrawing.
        leaving = 0;
        asked.Clear();
        ShowQuests(DailyQuestManager.I.GetQuestData());
        DailyQuestManager.I.MarkAsSeen();
        // The list now shows these completions itself, so the stored notices for the lobby's
        // tooltip are dropped.
        QuestInfo.SetPendingQuestNotifs([]);
        if (rows.Count == 0)
            AskForQuests();
    }

    public override void ShowDone()
    {
        base.ShowDone();
        // With four or more complete quests the claim goes out without a press on any row; with
        // three, each waits for its own button. The ids come from the manager, so complete quests
        // beyond the row limit are claimed too.
        if (DailyQuests.GetCompletedQuests() is { Count: >= ClaimsByItself } complete)
            Claim(complete.ConvertAll(static quest => quest.questID!));
    }

    protected override void OnPause(bool paused)
    {
        base.OnPause(paused);
        if (!paused)
            UpdateUI();
    }

    private void AskForQuests()
    {
        spinner.Active = true;
        groups.Alpha = 0;
        // The answer is not read here. QuestContent registers Receive for the same URI, which
        // stores the list and triggers DailyQuestsUpdated. Success and failure both just bring the
        // column back.
        new Request<List<QuestData>>(UserPayloadURI.DailyQuestsData, new WireMessage()) { Done = _ => Show(), Failed = Show }.Send(this);

        void Show()
        {
            spinner.Active = false;
            groups.Alpha = 1;
        }
    }

    private void UpdateUI()
    {
        if (leaving > 0)
            return;
        var quests = DailyQuestManager.I.GetQuestData();
        // Rows are matched by id, since the server's lists bring new QuestData objects. An empty
        // list makes every row count as gone.
        var gone = rows.FindAll(row => quests.All(quest => quest.questID != row.QuestData.questID));
        foreach (var row in gone)
            Leave(row);
        // The redraw waits for the exits. With two rows gone leaving is 2; the first to finish
        // makes it 1 and UpdateUI returns, the second makes it 0 and the list is rebuilt.
        if (gone.Count > 0)
            return;
        ShowQuests(quests);
        // Triggers DailyQuestNotifUpdate, not the event that this modal listens to, so UpdateUI
        // does not set itself off again.
        DailyQuestManager.I.MarkAsSeen();
    }

    private void Leave(DailyQuestItem row)
    {
        leaving++;
        row.Leave(() =>
        {
            leaving--;
            // Must come before UpdateUI, which would otherwise find the same row gone and send it
            // off again.
            rows.Remove(row);
            UpdateUI();
        });
    }

    private void Claim(params List<string> quests)
    {
        // One id already asked for drops the whole call, so no quest is in two claims at once.
        if (quests.Exists(asked.Contains))
            return;
        AudioManager.I.PlayClickEffect();
        FirebaseManager.LogEvent("DT_claim_click");
        asked.UnionWith(quests);
        ShowAsked();
        QuestClaims.Ask(quests, this, answer =>
        {
            asked.ExceptWith(quests);
            ShowClaimed(rows.FindAll(row => answer.claimedQuests!.Contains(row.QuestData.questID!)));
        }, () =>
        {
            asked.ExceptWith(quests);
            ShowAsked();
        });
    }

    private void ShowAsked()
    {
        foreach (var row in rows)
            row.ClaimButton?.Waits = asked.Contains(row.QuestData.questID!);
    }

    /// <summary>The purse holds the rewards already.</summary>
    private void ShowClaimed(List<DailyQuestItem> claimed)
    {
        ShowAsked();
        // Its row stays until the reward has arrived, and a second click would be refused.
        foreach (var row in claimed)
        {
            row.ClaimButton?.LooksOff = false;
            row.ClaimButton?.Interactable = false;
        }
        AudioManager.I.PlayEffect(AudioClipNames.taskCompleted);
        // Counted before the flights start: the claimed quests leave the manager's list meanwhile,
        // and UpdateUI must not remove their rows early. Go gives back one count and Leave takes
        // it again, so two claimed rows hold leaving at 2 until the first exit ends.
        leaving += claimed.Count;
        ModalManager.I.OpenHudAnimModal([.. claimed.Select(row => row.GetFlight(() => Go(row)))], failureCallback: () => claimed.ForEach(Go));

        void Go(DailyQuestItem row)
        {
            leaving--;
            Leave(row);
        }
    }
}
