/*
 * Shows one debug switch as a label and a toggle, both named by its key. The constructor does not
 * read the state, so the owner must call Refresh before the row is shown.
 */
using System.Globalization;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Debugging;

/// <summary>One of the testers' switches, under its own name.</summary>
public sealed class SwitchRow : Row
{
    private readonly string key;
    private readonly Toggle toggle;

    public SwitchRow(string key)
    {
        this.key = key;
        Gap = 12;
        Height = 52;
        Padding = (12, 0);
        Children.Add(new Label(key) { Style = Styles.Label, Grow = 1, Align = Align.Start });
        Children.Add(toggle = new Toggle { Name = key });
        toggle.Changed += _ => Turn();
    }

    /// <summary>Shows the state that counts now.</summary>
    public void Refresh() => toggle.IsOn = DebugSwitches.IsOn(key);

    private void Turn()
    {
        // The new state comes from the stored one, not from the toggle, so the two must agree
        // beforehand or they would run opposite to each other.
        var isOn = GameHelper.ToggleState(key, DebugSwitches.IsOnAtFirst(key));
        DeviceManager.CheckAndSetCustomFPS();
        ModalManager.I.OpenFloatMessage(string.Create(CultureInfo.InvariantCulture, $"{key}: {isOn}"));
        EventManager.I.TriggerEvent(EventType.ArenaViewUpdated);
    }
}
