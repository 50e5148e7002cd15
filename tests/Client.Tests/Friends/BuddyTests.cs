using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Tests.Friends;

public sealed class BuddyTests
{
    [Fact]
    public void FriendsWithTheSameScoreShareARank()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        int[] scores = [4, 9, 7, 8, 9, 7, 5, 6];
        var record = new UserPayload { synergy = scores.Select((score, place) => (score, place)).ToDictionary(pair => $"friend {pair.place}", pair => pair.score) };
        Assert.Equal([9, 9, 8, 7, 7, 6, 5], new UserData(record).Part<Buddies>().GetTopRankSynergyList().Values);
    }
}
