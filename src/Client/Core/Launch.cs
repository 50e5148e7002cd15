using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Client.Core;

/// <summary>What this client was started with. Set <see cref="Current"/> right after the stage was made: the rest reads it when it first needs it.</summary>
public sealed record Launch
{
    /// <summary>What the game is called, in every language.</summary>
    public const string Product = "ruzizezare";

    private static readonly StageLocal<Launch> OfStage = new(() => new Launch());

    public static Launch Current { get => OfStage.Value; set => OfStage.Value = value; }

    /// <summary>Where settings, tables and the device's identity are kept. Without a folder nothing outlives the stage, as tests want it.</summary>
    public string? DataFolder { get; init; }

    /// <summary>The tables that the game is played by until the server sends others.</summary>
    public string TablesFolder { get; init; } = ShippedTables.Folder;

    /// <summary>Where the game server is. The one that comes with the program takes a moment to say so.</summary>
    public Task<Uri>? Server { get; init; }

    /// <summary>How the client gets there.</summary>
    public Route Route { get; init; } = new();

    /// <summary>The fingerprint of its key, where that alone vouches for the server.</summary>
    public string? ServerKey { get; init; }

    /// <summary>What the server is called, where it is not the program's own.</summary>
    public string? ServerName { get; init; }

    /// <summary>The server is the program's own: nobody else reaches it, so friends who want to play each other need another one.</summary>
    public bool HasServerToItself { get; init; }

    /// <summary>Begins anew on the program's own server, where the game was to be played on another one.</summary>
    public Action? PlayHere { get; init; }

    /// <summary>The social network that players can sign in with, if there is one.</summary>
    public ISocialNetwork? SocialNetwork { get; init; }

    /// <summary>The machine's own way to sign in, if it has one.</summary>
    public IAppleAuth? AppleAuth { get; init; }

    /// <summary>The game code of the friend whose invitation brought the player here.</summary>
    public string? InvitedBy { get; init; }

    /// <summary>The link that the system opened the game with, for instance from a web page.</summary>
    public string? Link { get; init; }

    /// <summary>Links that the system opens come to this program, and not to one that keeps another player's data.</summary>
    public bool HearsLinks { get; init; } = true;

    /// <summary>The message that a notice opened the game with: a map of texts in JSON.</summary>
    public string? Message { get; init; }

    /// <summary>Where messages come from while the window is away; the game server, if nothing else is named.</summary>
    public IPushSource? PushSource { get; init; }

    /// <summary>Shows the development tools and writes the developers' log.</summary>
    public bool IsDevelopment { get; init; }

    /// <summary>The servers that testers can choose from.</summary>
    public string TestServersFile { get; init; } = Path.Combine(AppContext.BaseDirectory, "test-servers.json");

    public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// <summary>First half of the key that local files are enciphered with, four characters. Files written under another one cannot be read.</summary>
    public string CipherText { get; init; } = Environment.GetEnvironmentVariable("RUZIZEZARE_CIPHER") ?? "ruzi";

    /// <summary>Second half of that key where the device's identity is too short, four characters.</summary>
    public string CipherFallback { get; init; } = "zare";
}
