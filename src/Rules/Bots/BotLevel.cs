using Ruzizezare.Rules.Judgement;

namespace Ruzizezare.Rules.Bots;

/// <summary>How well a <see cref="BotPlayer"/> plays. Games that are stored name a level by its number. A player who has just learned the game meets those
/// below 0.</summary>
public enum BotLevel
{
    Newcomer = -4,
    Guesser,
    Dabbler,
    Casual,
    Beginner,
    Learner,
    Amateur,
    Skilled,
    Expert,
    Master,
}

public static class BotLevels
{
    public const BotLevel Weakest = BotLevel.Newcomer;

    private static readonly Skill[] skills =
    [
        new(Error: .20f, SeesShots: false),
        new(Error: .14f, SeesShots: false),
        new(Error: .09f, SeesShots: false),
        new(Error: .05f, SeesShots: false),
        new(Error: .02f, SeesShots: false),
        new(Error: .10f),
        new(Error: .06f),
        new(Error: .03f),
        new(Error: 0),
        new(Error: 0, LooksAhead: true),
    ];

    internal static Skill GetSkill(this BotLevel level) => skills[level - Weakest];
}
