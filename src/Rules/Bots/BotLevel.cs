using Ruzizezare.Rules.Judgement;

namespace Ruzizezare.Rules.Bots;

/// <summary>How well a <see cref="BotPlayer"/> plays. Games that are stored name a level by its number.</summary>
public enum BotLevel
{
    Beginner,
    Learner,
    Amateur,
    Skilled,
    Expert,
    Master,
}

internal static class BotLevels
{
    private static readonly Skill[] skills =
    [
        new(Error: .02f, SeesShots: false),
        new(Error: .10f),
        new(Error: .06f),
        new(Error: .03f),
        new(Error: 0),
        new(Error: 0, LooksAhead: true),
    ];

    public static Skill GetSkill(this BotLevel level) => skills[(int)level];
}
