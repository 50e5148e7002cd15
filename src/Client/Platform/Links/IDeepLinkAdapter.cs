namespace Ruzizezare.Client.Platform;

/// <summary>A service that makes links for players to send each other, and brings back what they carry.</summary>
public interface IDeepLinkAdapter
{
    bool IsInitialized { get; set; }

    /// <summary>The service is ready.</summary>
    Action? OnInitialized { get; set; }

    /// <summary>A link came in: the name and the value of what it carries.</summary>
    Action<string, string>? OnDynamicLinkReceived { get; set; }

    void Init();

    /// <summary>Starts the service itself, also when it ran before.</summary>
    void InitSDK();

    /// <summary>Null if the service is not set up. An invitation leads into a game, any other link to the one who sent it.</summary>
    Task<string?> GetShortLinkAsync(string sharePayload, bool isInvite);
}
