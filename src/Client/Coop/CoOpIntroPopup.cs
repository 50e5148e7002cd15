/*
 * Greets the player with the time the event has left, and takes him to its page. Initialize needs
 * a signed-in player and notes the event's id as greeted. If the event ends meanwhile, the popup
 * closes by itself.
 */
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Coop;

/// <summary>Greets each new event once, and leads to it.</summary>
public sealed class CoOpIntroPopup : BaseModal
{
    private readonly TimeChip endTimer = new() { Top = 20, Start = 20, IgnoreLayout = true };

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        endTimer.ShowTime(CoOpEventManager.Own!.TimeLeft);
        // Noted on opening and not on the click, so closing it in another way counts as greeted
        // too. Flush follows at once, so that the note doesn't wait for a later write.
        GamePrefs.SetString(Prefs.PreveNewCoOpEventID, CoOpEventManager.Own.Data.EventId ?? "");
        GamePrefs.Flush();
        AudioManager.I.PlayEffect(AudioClipNames.zovuvIridezeIntroPopup);
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.CoOpEventComplete] = _ => CloseModal();
    }

    protected override void Build() => Children.Add(container = new DialogFrame
    {
        Shines = true,
        Picture = "lobby/tower",
        Closes = CloseModal,
        Children =
        {
            endTimer,
            new Locale("BB_TITLE") { Style = Styles.Title with { Size = 32 }, Align = Align.Center, MaxLines = 1, Shrinks = true },
            new Locale("BB_SENTENCE") { Style = Styles.Body, Align = Align.Center, Balances = true },
            new DialogButtons { Children = { new Button("BB_FIND", OnClickContinue) { Name = "Go", Format = ButtonSize.Large, Grow = 1, Glows = true } } },
        },
    });

    private void OnClickContinue()
    {
        CloseModal();
        ModalManager.I.OpenModal(ModalNames.CoOpEventPageModal);
        // Opened after the page, and only while a place is free; a player with all his towers gets
        // the page alone.
        if (!CoOpEventManager.Own!.IsAllObjectiveSlotFull)
            ModalManager.I.OpenModal(ModalNames.CoOpEventInviteFriendsModal);
    }
}
