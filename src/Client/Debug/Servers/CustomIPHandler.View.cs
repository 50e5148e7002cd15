/*
 * Lays out the page on which testers pick a host, a port and a second port, and redraws its
 * choices. Build makes the fixed parts with three empty grids, and UpdateUI fills the grids from
 * the lists and the current selection. Each press on a choice stores it in a field and redraws all
 * grids. Nothing is saved by choosing; that is left to Restart.
 */
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Debugging;

public sealed partial class CustomIPHandler
{
    private const int Columns = 3;

    private readonly TextField input = new() { Name = "Host", Style = Styles.Label, Placeholder = "Another host", Grow = 1, Height = 52 };
    private readonly TextField customDeviceId = new() { Name = "DeviceId", Style = Styles.Label, Placeholder = "Another guest: any word", Grow = 1, Height = 52 };
    private readonly Grid ipHolder = Holder(), portHolder = Holder(), altPortHolder = Holder();

    protected override void Build()
    {
        // Submitting the text does the same as pressing Add.
        input.Submitted += _ => SaveNewIP();
        MakePage("Game server", CloseModal).Children.Add(
        [
            Heading("Host"),
            ipHolder,
            new Row { Gap = 12, Children = { Well(input), new Button("Add", SaveNewIP) { Name = "Add", Kind = ButtonKind.Second, Height = 52 } } },
            new Button("Forget added hosts", ClearPrefs) { Kind = ButtonKind.Quiet, Format = ButtonSize.Small },
            Heading("Port"),
            portHolder,
            Heading("Port to try when that one does not answer"),
            altPortHolder,
            Heading("Play as"),
            new Row { Children = { Well(customDeviceId) } },
            new Button("Restart", Restart) { Name = "Restart", Height = 68 },
        ]);
    }

    private static Grid Holder() => new() { Columns = Columns, CellHeight = 56, Gap = 10 };

    private static Label Heading(string text) => new(text) { Style = Styles.Body, Align = Align.Start };

    private static Row Well(TextField field) => new() { Height = 52, Grow = 1, Padding = (14, 0), Surface = new WellSurface(), Children = { field } };

    /// <summary>
    /// Has to run after every change to the hosts or to a selection, since the buttons get their
    /// look only when they are made.
    /// </summary>
    private void UpdateUI()
    {
        HandleEntries(ipHolder, ipOptions.Select(static option => (option.Key, option.Value)), selectedIP, host => selectedIP = host);
        HandleEntries(portHolder, WithOwnPort(servers.Ports), selectedPort, port => selectedPort = port);
        HandleEntries(altPortHolder, WithOwnPort(servers.AlternatePorts), selectedAltPort, port => selectedAltPort = port);
    }

    /// <summary>
    /// The selection arrives as a value, so a press can change it only through the choose callback.
    /// If no entry equals it, no button is highlighted.
    /// </summary>
    private void HandleEntries<T>(Grid holder, IEnumerable<(string Name, T Value)> entries, T selected, Action<T> choose) where T : IEquatable<T>
    {
        // Goes through a copy, because destroying a child may change the list that is being
        // walked.
        foreach (var old in holder.Children.ToArray())
            old.Destroy();
        foreach (var (name, value) in entries)
            holder.Children.Add(new Button(name, () =>
            {
                choose(value);
                // This also replaces the button that was just pressed, so nothing may rely on that
                // button afterwards.
                UpdateUI();
            })
            { Name = name, Kind = value.Equals(selected) ? ButtonKind.Main : ButtonKind.Second, Format = ButtonSize.Small });
    }
}
