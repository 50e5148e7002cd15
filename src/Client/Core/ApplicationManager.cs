namespace Ruzizezare.Client.Core;

/// <summary>Starts the game afresh from its loading scene when it comes back after a long time away.</summary>
public sealed class ApplicationManager : Singleton<ApplicationManager>
{
    public bool EnableReloadApplication { get; set; }

    /// <summary>0 means never.</summary>
    public float InactiveSecondsToReload { get; private set; }

    /// <summary>The loading scene is on its way: the signed-in user, the advertisements and the splash put themselves back to their start.</summary>
    public event Action? Restarting;

    /// <summary>A server that sends no time leaves the old one.</summary>
    public void SetInactiveSecondsToReload(float seconds)
    {
        if (seconds > 0)
            InactiveSecondsToReload = seconds;
    }

    protected override void OnPause(bool paused)
    {
        base.OnPause(paused);
        if (paused)
            FirebaseManager.LogEvent("app_minimise");
    }

    public override void OnApplicationResume(float resumedAfterSeconds)
    {
        if (EnableReloadApplication && InactiveSecondsToReload > 0 && resumedAfterSeconds > InactiveSecondsToReload
            && Stage.Scenes.ActiveName != SceneNames.Loading)
            RestartApplication();
    }

    public void RestartApplication()
    {
        Stage.Scenes.LoadFirst(SceneNames.Loading);
        Restarting?.Invoke();
    }
}
