using Ruzizezare.Protocol.Platform;

namespace Ruzizezare.Client.Platform;

/// <summary>A message for the player that came past the game's own connection.</summary>
public sealed class PushMessage(PayloadObject payload)
{
    private volatile bool wasOpened;

    public PayloadObject Payload => payload;

    /// <summary>The player has come by it. He may do so after it has arrived, from any thread.</summary>
    public bool WasOpened { get => wasOpened; set => wasOpened = value; }
}

/// <summary>What a kind of messages means to the game.</summary>
/// <param name="Type">By which the sender names it, see <see cref="PushType"/>.</param>
/// <param name="Notice">The key of what the desktop says after the sender's name while the window is away.</param>
/// <param name="Take">Does what the message wants. A player is signed in and connected by then.</param>
public sealed record PushKind(string Type, string Channel, string Notice, Action<PushMessage> Take)
{
    /// <summary>Whether the player wants to be told of it while he is away.</summary>
    public Func<bool> IsWanted { get; init; } = static () => true;
}

public static class PushKinds
{
    /// <summary>Each feature registers its own.</summary>
    public static void PushMessage(this Catalog catalog, PushKind kind) => catalog.Add(kind.Type, kind);
}
