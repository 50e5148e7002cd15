using System.Text.RegularExpressions;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Debugging;

/// <summary>Shows testers the first error, and puts it on the clipboard as it goes into a report. The next one shows when this is closed.</summary>
public sealed partial class ErrorScreen : Singleton<ErrorScreen>
{
    private const int OverEverything = 100;

    private readonly Label label = new() { Style = Styles.Small, Align = Align.Start, VerticalAlign = Align.Start };
    private readonly Node overlay;
    private LogEntry? first;

    public ErrorScreen()
    {
        Inset = 0;
        Children.Add(overlay = new Column
        {
            Left = 16,
            Right = 16,
            Top = 60,
            Padding = 20,
            Gap = 12,
            Align = Align.Stretch,
            Layer = OverEverything,
            Surface = new BrassSurface(),
            CatchesPointer = true,
            Active = false,
            Children =
            {
                new Label("The first error") { Style = Styles.Heading, Align = Align.Start },
                new ScrollArea { Height = 420, Content = new Column { Align = Align.Stretch, Children = { label } } },
                new DialogButtons
                {
                    Children =
                    {
                        new Button("Copy", CopyToClipBoard) { Name = "Copy", Kind = ButtonKind.Second, Height = 60, Grow = 1 },
                        new Button("Close", Close) { Name = "Close", Height = 60, Grow = 1 },
                    },
                },
            },
        });
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Stage.Log.Written += HandleException;
        Stage.Input.BackHandlers.Add(OnBackKey);
        // The program began before this screen was there.
        foreach (var entry in Stage.Log.Entries.ToArray())
            HandleException(entry);
    }

    protected override void OnDestroy()
    {
        Stage.Log.Written -= HandleException;
        Stage.Input.BackHandlers.Remove(OnBackKey);
        base.OnDestroy();
    }

    /// <summary>An error may come while the stage is being drawn, so it is only kept then.</summary>
    protected override void Update()
    {
        if (first == null || overlay.Active)
            return;
        var trace = Clean(first.Error?.StackTrace ?? "");
        label.Text = $"{first.Text}\n{trace}\n";
        Stage.Input.Clipboard.Text = $"```\n{first.Level}:\n {first.Text}\n{trace}\n```";
        overlay.Active = true;
        // It has to be the first to hear of Escape.
        Stage.Input.BackHandlers.Remove(OnBackKey);
        Stage.Input.BackHandlers.Add(OnBackKey);
    }

    private void HandleException(LogEntry entry)
    {
        if (first == null && entry.Level == LogLevel.Error && DebugSwitches.IsOn(DebugPrefs.ErrorDisplay))
            first = entry;
    }

    private void Close()
    {
        overlay.Active = false;
        first = null;
    }

    private bool OnBackKey()
    {
        var isShown = overlay.Active;
        Close();
        return isShown;
    }

    private void CopyToClipBoard()
    {
        Stage.Input.Clipboard.Text = label.Text;
        ModalManager.I.OpenFloatMessage("Error Copied");
    }

    /// <summary>A line for each step, without the folders that the program was built in.</summary>
    private static string Clean(string trace) => BuildFolder().Replace(trace, "").Replace(" in ", "\n\tin ", StringComparison.Ordinal);

    [GeneratedRegex(@"/?([\w.-]+[/\\])+(?=src[/\\])")]
    private static partial Regex BuildFolder();
}
