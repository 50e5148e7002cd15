/*
 * Slides a quest icon into view at the table, tells which quests were completed, and slides it out
 * again. The completion event leads to Queue, which puts Announce on the waitlist until its
 * requirements are met. Announce takes the whole pending list from DailyQuestManager and empties
 * it, so quests completed while it waited are told together.
 */
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Client.Progress;

/// <summary>Looks in at the table when a quest was completed there, and leaves again.</summary>
internal sealed class QuestTableNotice : BaseComponent
{
    private const float DisplaceToHide = 200, SlideSeconds = .3f;

    private readonly Node plate = new()
    {
        Size = new Vector2(84),
        Surface = new PanelSurface(18) { Lit = true },
        Children = { new Sprite("progress/icon/quests") { Size = new Vector2(68) } },
    };

    private readonly QuestNotifTooltip tooltip = new();

    protected override void Build()
    {
        Size = new Vector2(84);
        TakesInput = false;
        plate.Active = false;
        Children.Add([plate, tooltip]);
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.InGameQuestCompleted] = _ => Queue();
    }

    protected override void OnStart()
    {
        base.OnStart();
        // What the last game did not get round to tell is told by the quests themselves.
        DailyQuestManager.I.InGamePendingNotifs.Clear();
    }

    private void Queue()
    {
        // Each completion may add an entry. The first one to run tells the whole list, and later
        // ones find it empty and return.
        if (DailyQuestManager.I.InGamePendingNotifs.Count > 0 && FeatureManager.I.IsFeatureUnlocked(FeatureType.DAILY_TASKS))
            WaitlistManager.I.AddNewWaitlist(new(WaitlistType.None, Announce) { requirement = new() { sceneName = SceneNames.Game, checkNoModal = true } });
    }

    private void Announce()
    {
        var notices = DailyQuestManager.I.InGamePendingNotifs;
        // Time passes between queueing and running, so the component may be gone by now or the
        // list already told.
        if (!IsAlive || notices.Count == 0)
            return;
        // Copied before the clearing, because the tooltip reads the notices after the slide, when
        // the shared list is already empty.
        QuestInfo[] told = [.. notices];
        notices.Clear();
        AudioManager.I.PlayEffect(AudioClipNames.swooshDailyTask);
        plate.Active = true;
        plate.Shift = Hidden;
        // Each stage starts the next: slide in, tooltip, slide out when the tooltip is done, and
        // then the plate is switched off.
        plate.ShiftTo(Vector2.Zero, SlideSeconds).With(Eases.OutBack).OnDone(() => tooltip.Show(told, plate, done: () =>
            plate.ShiftTo(Hidden, SlideSeconds).With(Eases.InBack).OnDone(() => plate.Active = false)));
    }

    /// <summary>
    /// Off to the side by 200, to the left (-200) in a mirrored layout.
    /// </summary>
    private Vector2 Hidden => new(IsMirrored ? -DisplaceToHide : DisplaceToHide, 0);
}
