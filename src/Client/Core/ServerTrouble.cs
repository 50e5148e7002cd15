namespace Ruzizezare.Client.Core;

/// <summary>The program's own server cannot start, for a reason that the player can do something about.</summary>
/// <param name="text">The key of what the player is told.</param>
public sealed class ServerTrouble(string text, Exception cause) : Exception(cause.Message, cause)
{
    /// <summary>Null while nothing is known to be wrong.</summary>
    public static string? CurrentText => (Launch.Current.Server?.Exception?.InnerException as ServerTrouble)?.Text;

    public string Text => text;
}
