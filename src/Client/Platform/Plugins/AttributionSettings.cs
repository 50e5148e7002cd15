namespace Ruzizezare.Client.Platform;

/// <summary>What the publisher of the program can say about it, in the environment. Nothing of it is built in.</summary>
public sealed record AttributionSettings
{
    /// <summary>What the services know the program by.</summary>
    public string AppToken { get; init; } = Environment.GetEnvironmentVariable("RUZIZEZARE_ADJUST_TOKEN") ?? "";
    public string SdkKey { get; init; } = Environment.GetEnvironmentVariable("RUZIZEZARE_SINGULAR_KEY") ?? "";
    public string SdkSecret { get; init; } = Environment.GetEnvironmentVariable("RUZIZEZARE_SINGULAR_SECRET") ?? "";

    /// <summary>What it is handed out for, and where.</summary>
    public string Campaign { get; init; } = Environment.GetEnvironmentVariable("RUZIZEZARE_CAMPAIGN") ?? "";
    public string Network { get; init; } = Environment.GetEnvironmentVariable("RUZIZEZARE_NETWORK") ?? "";
}
