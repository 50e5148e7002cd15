namespace Ruzizezare.Client.Lobby;

/// <summary>Runs when the program begins, or begins afresh, before a player has signed in.</summary>
public sealed record StartTask(Action Run);

public static class StartTasks
{
    /// <summary>For what a feature needs from the first moment on, such as a manager that listens.</summary>
    public static void AtStart(this Catalog catalog, string name, Action run) => catalog.Add(name, new StartTask(run));
}
