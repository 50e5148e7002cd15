/*
 * Shows the lamp, a line of text and the present factor in a lit panel. XpBoostLooks.Show fills
 * these three nodes from the manager, both when the widget is enabled and at each XpBoostUpdate. A
 * click opens the boost's modal.
 */
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Progress;

/// <summary>How bright the lamp burns, at the head of the lobby.</summary>
internal sealed class XpBoostLobbyWidget : BaseComponent, IClickable
{
    private readonly BoostLamp lamp = new(.44f);
    private readonly Locale detail = new() { Style = Styles.Small, MaxLines = 1 };
    private readonly Label factor = new() { Style = Styles.Title with { Color = Palette.Sky300 } };

    protected override void Build()
    {
        MinHeight = 92;
        CatchesPointer = true;
        Surface = new PanelSurface { Lit = true };
        Children.Add(new Row
        {
            Inset = 0,
            Gap = 18,
            Padding = (18, 0, 28, 0),
            Children =
            {
                lamp,
                new Column { Grow = 1, Gap = 2, Align = Align.Start, Children = { new Locale("XP_BOOST") { Style = Styles.Heading, MaxLines = 1, Shrinks = true }, detail } },
                factor,
            },
        });
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.XpBoostUpdate] = _ => UpdateUI();
    }

    protected override void OnEnable()
    {
        // The nodes are created without a streak or texts, so the widget needs this filling before
        // the first event comes.
        base.OnEnable();
        UpdateUI();
    }

    public void OnClick(PointerEvent pointer)
    {
        AudioManager.I.PlayClickEffect();
        ModalManager.I.OpenModal(ModalNames.XpBoostModal);
    }

    private void UpdateUI() => XpBoostLooks.Show(lamp, factor, detail);
}
