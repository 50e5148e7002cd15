namespace Ruzizezare.Client.Ui;

public enum ModalLaunchType
{
    /// <summary>The player asked for it.</summary>
    UserLaunch = 0,

    /// <summary>It came up by itself.</summary>
    SystemLaunch = 1,
}

/// <summary>What a modal is opened with. Modals that need more derive their own record, beside themselves.</summary>
public class ModalData
{
    /// <summary>Written on every opening.</summary>
    public string? Name { get; internal set; }

    /// <summary>Tells one opening from the next in usage events; new on every opening.</summary>
    public string SessionID { get; internal set; } = "";

    /// <summary>The screen or feature that opened it, for usage events.</summary>
    public string LaunchSource { get; init; } = "";
    public ModalLaunchType LaunchType { get; init; } = ModalLaunchType.SystemLaunch;

    /// <summary>Reports opening and closing to the server.</summary>
    public bool ShouldLogServerEvents { get; init; }
}

public class ModalData<T>(T value) : ModalData
{
    public readonly T value = value;
}
