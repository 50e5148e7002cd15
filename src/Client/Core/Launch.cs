using Ruzizezare.Engine;

namespace Ruzizezare.Client.Core;

/// <summary>What this client was started with. Two clients on one machine have two of these.</summary>
public sealed record Launch
{
    private static readonly StageLocal<Launch> OfStage = new(() => new Launch());

    public static Launch Current { get => OfStage.Value; set => OfStage.Value = value; }

    /// <summary>Where the client keeps what must survive its end. Unless told otherwise it has a fresh folder, so that no test meets another's leavings.</summary>
    public string DataFolder { get; init; } = Path.Combine(Path.GetTempPath(), $"ruzizezare-{Guid.NewGuid():N}");

    /// <summary>The game server to play on; none means the one that comes with the program.</summary>
    public Uri? Server { get; init; }

    /// <summary>Shows the development tools.</summary>
    public bool IsDevelopment { get; init; }
}
