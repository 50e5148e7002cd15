namespace Ruzizezare.Rules.Bots;

/// <summary>How much a computer player cares about what, see <see cref="MoveScore"/>.</summary>
public sealed record BotParameters
{
    public static readonly BotParameters Default = new();

    public float PositionDivisor { get; init; } = 46;
    public float BlotWithoutContact { get; init; }
    public float BlotDivisor { get; init; } = 6;
    public float Hit { get; init; } = 1;
    public float HitDivisor { get; init; } = 6;
    public float BearOff { get; init; } = 3;
    public float NoDangerOutsideHome { get; init; } = 2;
    public float NoDangerAtHome { get; init; } = 1;
    public float DangerFromBar { get; init; } = 3;
    public float BlotOffset { get; init; } = 23;
    public float Stacking { get; init; } = 2;
    public float StackingStart { get; init; } = 2;   // checkers on a home point that cost nothing

    // Rewards for a single checker that the rest of the roll can cover, as a share of its penalty.
    public float DoubleOneDieFromPair { get; init; } = 1.5f;
    public float DoubleOneDieFromStack { get; init; } = 2;
    public float DoubleTwoDiceFromPair { get; init; } = 1;
    public float DoubleTwoDiceFromStack { get; init; } = 1.3f;
    public float CoveredByNextDie { get; init; } = 1.5f;

    public float LastTokenPastContact { get; init; } = 10;
}
