/*
 * Shows the current win count and state of the roll in the lobby and opens the event's modal on a
 * click. Build lays out the parts once; UpdateUI fills them whenever the widget is enabled and on
 * each OnARollUpdate event.
 */
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Progress;

/// <summary>The player's wins in the event, at the head of the lobby.</summary>
internal sealed class OnARollLobbyWidget : BaseComponent, IClickable
{
    private readonly WinRail rail = new(216);
    private readonly Locale winInfo = new() { Style = Styles.Small, MaxLines = 2 };

    protected override void Build()
    {
        MinHeight = 92;
        CatchesPointer = true;
        Surface = new PanelSurface { Lit = true };
        Children.Add(new Row
        {
            Inset = 0,
            Gap = 14,
            Padding = (18, 8),
            Children =
            {
                new Sprite("progress/icon/roll") { Size = new Vector2(70) },
                new Column { Grow = 1, Gap = 2, Align = Align.Start, Children = { new Locale("ON_A_ROLL") { Style = Styles.Heading, MaxLines = 1, Shrinks = true }, winInfo } },
                rail,
            },
        });
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        // Changes to the roll's data that raise no OnARollUpdate show here only at the next
        // enable.
        eventsToListen[EventType.OnARollUpdate] = _ => UpdateUI();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        UpdateUI();
    }

    public void OnClick(PointerEvent pointer)
    {
        AudioManager.I.PlayClickEffect();
        // The modal opens only if the network check reports no error.
        if (!ModalManager.I.CanShowNetworkError(checkRouter: true))
            ModalManager.I.OpenModal(ModalNames.OnARollModal);
    }

    private void UpdateUI()
    {
        // Without a signed-in user or this part, the last shown state stays; a new rail starts
        // empty.
        if (UserManager.I.userData?.Part<OnARoll>() is not { } roll)
            return;
        rail.Show(roll.GetOnARollWinCount());
        OnARollTexts.ShowState(winInfo, roll.GetOnARollState(), roll.GetOnARollWinCount());
    }
}
