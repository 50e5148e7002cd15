using Ruzizezare.Engine;

namespace Ruzizezare.Client.Core;

/// <summary>What the program was started with. Set <see cref="Current"/> right after the stage was made: the rest reads it when it first needs it.</summary>
public sealed record StartOptions
{
    private static readonly StageLocal<StartOptions> current = new(static () => new StartOptions());

    public static StartOptions Current
    {
        get => current.Value;
        set => current.Value = value;
    }

    /// <summary>Where settings, tables and the device's identity are kept. Without a folder nothing outlives the stage, as tests want it.</summary>
    public string? DataFolder { get; init; }

    /// <summary>Shows development tools and writes the log.</summary>
    public bool IsDevBuild { get; init; }

    public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// <summary>First half of the key that local files are enciphered with, four characters. Files written under another one cannot be read.</summary>
    public string CipherText { get; init; } = "ruzi";

    /// <summary>Second half of that key where the device has no identity, four characters.</summary>
    public string CipherFallback { get; init; } = "zare";

    public string SupportEmail { get; init; } = "support@ruzizezare.example";

    /// <summary>Where a player gets the newest version.</summary>
    public Uri ApplicationPage { get; init; } = new("https://ruzizezare.example/");

    /// <summary>Hands a link to the system's browser or mail program.</summary>
    public Action<Uri> OpenLink { get; init; } = static link =>
        System.Diagnostics.Process.Start(new System.Diagnostics.ProcessStartInfo(link.AbsoluteUri) { UseShellExecute = true })?.Dispose();
}
