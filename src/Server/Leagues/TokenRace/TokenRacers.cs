using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Server.Rooms;

namespace Ruzizezare.Server.Leagues;

/// <summary>The invented players in a race. Each has a pace that is computed anew and comes out the same, so nothing is stored.</summary>
internal static class TokenRacers
{
    /// <summary>What the best one has in the end, by the race's level: a few won games are enough for the first race, the last one takes the whole hour.</summary>
    private static readonly int[] best = [4, 6, 9, 11];

    /// <summary>What the others have of that.</summary>
    private static readonly double[] shares = [1, .75, .5, .3];

    /// <param name="count">Of them, the best ones.</param>
    /// <param name="progress">From 0 at the start of the race to 1 at its end.</param>
    /// <param name="ownFace">The player's own face when the race began, which no opponent has.</param>
    public static List<LiveOpsRaceUserInfo> Get(long account, TokenRaceRecord race, int count, double progress, string? ownFace)
    {
        var random = new Random((int)(account * 1009 + race.Number));
        var people = BotCard.People.Where(person => person.Avatar != ownFace).ToArray();
        random.Shuffle(people);
        return [.. people.DistinctBy(static person => person.Avatar).Zip(shares.Take(count), (person, share) =>
        {
            var end = Math.Max(1, (int)Math.Round(best[race.Level - 1] * share) + random.Next(-1, 1));
            var luck = random.NextDouble();
            return new LiveOpsRaceUserInfo { name = person.Name, countryCode = person.Country, avatarID = person.Avatar, raceScore = RacePace.GetScore(end, luck, .7 + .7 * luck, progress) };
        })];
    }
}
