/*
 * Checks what a user record yields when fields are missing or out of range, and when a ticket can
 * pay for a game. The driver is a field and so exists before the constructor body, which puts the
 * user and three small tables into the shared managers. The tests then question that user
 * directly, without a server.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Tests.Session;

public sealed class UserDataTests : IDisposable
{
    private readonly StageDriver driver = new(Catalog.From(typeof(Launch).Assembly));
    private readonly UserData user = new();

    public UserDataTests()
    {
        UserManager.I.userData = user;
        ConfigManager.I.UpdateConfig(new LevelConfig { levels = [.. Enumerable.Repeat(new Level { max = 100 }, 30)] });
        ConfigManager.I.UpdateConfig(new UnlockLevelConfig { UnlockLevels = new() { [(int)FeatureType.XP_BOOST] = 1 } });
        ConfigManager.I.UpdateConfig(new ClassicBetConfig { betOptions = [new() { betAmount = 500 }] });
    }

    public void Dispose() => driver.Dispose();

    [Fact]
    public void ARecordWithoutAnythingStillGivesAPlayer()
    {
        Assert.Equal(("IN", "0", "", false), (user.countryCode, user.GetDiceID(), user.GetAvatarID(), user.autoDone));
        // Cohorts outside their range: 2 does not switch autoDone on and -3 becomes 0 for ftue,
        // but the user rating keeps its -3.
        var cohorts = new UserData(new UserPayload { experimentData = new() { [Experiment.AutoDone] = 2, [Experiment.Ftue] = -3, [Experiment.UserRating] = -3 } });
        Assert.Equal((false, 0, -3), (cohorts.autoDone, cohorts.ftueCohort, cohorts.UserRatingCohort));
    }

    [Fact]
    public void ATicketOpensOnePublicGameOfItsKind()
    {
        // One ticket for a bet of 500, and no gold was given, so only the ticket can open a game.
        // Each refusal below changes one thing: the room, the mode or the suite.
        user.Take(new() { betTickets = new() { [500] = new() { hypergammon = 1 } } });
        Assert.True(Opens(500, GameMode.Public, RoomType.Hypergammon, SuiteType.Regular));
        Assert.False(Opens(500, GameMode.Public, RoomType.Classic, SuiteType.Regular));
        Assert.False(Opens(500, GameMode.Private, RoomType.Hypergammon, SuiteType.Regular));
        Assert.False(Opens(500, GameMode.Public, RoomType.Hypergammon, SuiteType.Vip));

        bool Opens(long bet, GameMode mode, RoomType room, SuiteType suite) => user.IsGoldSufficient(bet, mode, room, suite);
    }
}
