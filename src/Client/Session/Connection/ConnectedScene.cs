namespace Ruzizezare.Client.Session;

/// <summary>A scene that goes on over the connection. It registers under its own name.</summary>
/// <param name="NeedsNetwork">The player is told at once when the connection breaks.</param>
/// <param name="CatchUp">Something may have been missed: the connection was broken, or a message was not to be read.</param>
public sealed record ConnectedScene(Func<bool> NeedsNetwork, Action CatchUp);
