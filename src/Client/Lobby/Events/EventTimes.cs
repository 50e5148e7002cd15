using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Lobby;

/// <summary>How events write their time, and how they look when it has run out.</summary>
internal static class EventTimes
{
    public const float Over = .5f;

    /// <summary>"3h 12m".</summary>
    public static readonly TimerParameters Short = new() { autoFormat = false, shortFormat = true, unitCounts = 2 };
}
