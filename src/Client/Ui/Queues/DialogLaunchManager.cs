namespace Ruzizezare.Client.Ui;

/// <summary>How often a dialog may come up since the program was started, and how often all of them together. What has no limit of its own is not listed.</summary>
public sealed record DialogLaunchContext(string DialogName, IReadOnlyDictionary<string, int> SurfaceLimits, int MaxPerSession);

/// <summary>
/// Decides which of the lobby's offers come up by themselves, in which order and how often. A feature registers how its dialog is opened,
/// and when it makes sense.
/// </summary>
public sealed class DialogLaunchManager : Singleton<DialogLaunchManager>
{
    private readonly Dictionary<string, Action> _dialogLauncher = [];
    private readonly Dictionary<string, Func<bool>> _canLaunchDialogChecks = [];
    private readonly Dictionary<string, int> _dialogLaunchCounts = [];
    private int _totalDialogsLaunched;

    public void RegisterDialogLauncher(string dialogName, Action launcher) => _dialogLauncher[dialogName] = launcher;

    /// <summary>Without a check the dialog always makes sense.</summary>
    public void RegisterDialogLaunchCheck(string dialogName, Func<bool> canLaunchCallback) => _canLaunchDialogChecks[dialogName] = canLaunchCallback;

    /// <summary>The dialogs that may come up now, the most important first. Equals take turns, also from one start of the program to the next.</summary>
    public List<string> GetDialogsToLaunch(
        IReadOnlyDictionary<string, int> priorityBase, IReadOnlyDictionary<string, int> surfaceLimits, int maxRun, int maxPerSession = int.MaxValue)
    {
        if (_totalDialogsLaunched >= maxPerSession || maxRun <= 0)
            return [];
        return [.. priorityBase
            .OrderByDescending(dialog => dialog.Value)
            .ThenBy(dialog => GamePrefs.GetLong(Prefs.LastDialogTurn + dialog.Key))
            .Select(dialog => dialog.Key)
            .Where(name => _dialogLauncher.ContainsKey(name) && MayComeUp(name, surfaceLimits))
            .Take(maxRun)];
    }

    public void TryLaunch(DialogLaunchContext context)
    {
        if (_totalDialogsLaunched >= context.MaxPerSession || !MayComeUp(context.DialogName, context.SurfaceLimits))
            return;
        _dialogLaunchCounts[context.DialogName] = LaunchesOf(context.DialogName) + 1;
        _totalDialogsLaunched++;
        GamePrefs.SetLong(Prefs.LastDialogTurn + context.DialogName, ClockTime.UnixTimeNow);
        GamePrefs.Flush();
        _dialogLauncher.GetValueOrDefault(context.DialogName)?.Invoke();
    }

    private bool MayComeUp(string name, IReadOnlyDictionary<string, int> limits) =>
        LaunchesOf(name) < limits.GetValueOrDefault(name, int.MaxValue) && (!_canLaunchDialogChecks.TryGetValue(name, out var makesSense) || makesSense());

    private int LaunchesOf(string name) => _dialogLaunchCounts.GetValueOrDefault(name);
}
