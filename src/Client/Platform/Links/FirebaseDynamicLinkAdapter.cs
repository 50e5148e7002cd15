using Ruzizezare.Protocol.Platform;

namespace Ruzizezare.Client.Platform;

/// <summary>
/// Makes links that hold all they have to tell, so that no server needs to be asked for it. The tables say what they begin with; where no web page
/// leads into the game, all begin like invitations to a table, which the game itself understands.
/// </summary>
public sealed class FirebaseDynamicLinkAdapter : IDeepLinkAdapter
{
    public bool IsInitialized { get; set; }

    public Action? OnInitialized { get; set; }

    public Action<string, string>? OnDynamicLinkReceived { get; set; }

    public void Init() => InitSDK();

    public void InitSDK()
    {
        if (IsInitialized)
            return;
        IsInitialized = true;
        OnInitialized?.Invoke();
    }

    public Task<string?> GetShortLinkAsync(string sharePayload, bool isInvite)
    {
        var config = ConfigManager.I.GetConfig<AppConfig>().GetDeepLinkConfigByProviderType(DeepLinkSDK.Firebase);
        if ((isInvite || string.IsNullOrEmpty(config?.GetShareDeepLink) ? config?.GetInviteDeepLink : config.GetShareDeepLink) is not { Length: > 0 } start)
            return Task.FromResult<string?>(null);
        return Uri.TryCreate(start, UriKind.Absolute, out _)
            ? Task.FromResult<string?>(ShareLink.Write(start, sharePayload))
            : Task.FromException<string?>(new UriFormatException($"Links cannot begin with \"{start}\"."));
    }
}
