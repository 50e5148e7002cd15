/*
 * Follows an invitation link on a device whose clock is five hours fast or slow, and checks that
 * its expiry is judged by the server's time. The wrong clock is put in before the link manager is
 * first used. An expired link must show a message, and a valid one must put its room into the game
 * configuration.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Platform;
using Ruzizezare.Play.Table;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Server;
using Ruzizezare.Worlds;

namespace Ruzizezare.Play.Friends;

public class LinkTests
{
    /// <summary>His clock is wrong, or only his time zone, so that he never notices. The friend's link knows the server's time.</summary>
    [Theory]
    [InlineData(5)]
    [InlineData(-5)]
    public async Task ALinkIsAsOldAsItIsWhateverTheClockSays(int hoursAhead)
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1 });
        var now = new ServerView(server).Now;
        using var player = new TablePlayer(server, seed: 1);
        player.Do(() => Launch.Current = Launch.Current with { Clock = new WrongClock(Launch.Current.Clock, TimeSpan.FromHours(hoursAhead)) });
        player.Do(static () =>
        {
            _ = DeepLinkManager.I;
            Stage.Current.Scenes.Load(SceneNames.Home);
        });
        player.Live(1);
        // With the clock five hours slow, this link would seem to have 4 hours 59 minutes left.
        // Judged by the device, it would be let in.
        Follow(now.AddMinutes(-1));
        player.WaitToRead("This link is too old");
        // With the clock five hours fast, this link would seem to have ended 4 hours 30 minutes
        // ago. So each of the two rows catches one kind of mistake.
        Follow(now.AddMinutes(30));
        Assert.Equal("1234567", player.Ask(static () => GameManager.I.gameConfiguration?.roomId));

        void Follow(DateTimeOffset end) => player.Do(() => Stage.Current.Machine.FollowLink(ShareLink.Write("ruzizezare://invite?PY=", ShareLink.WritePayload(new()
        {
            type = BranchType.GameInvite,
            userID = "12",
            name = "Ben",
            roomId = "1234567",
            gameMode = GameMode.Private,
            gameType = GameType.Dudar,
            roomType = RoomType.Classic,
            expiry = end.ToUnixTimeSeconds(),
        }))));
    }

    /// <summary>
    /// Only the time of day is shifted. Timestamps, their frequency and timers come from the right
    /// clock, so that waits and measured durations keep their length.
    /// </summary>
    private sealed class WrongClock(TimeProvider right, TimeSpan ahead) : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => right.GetUtcNow() + ahead;

        public override long GetTimestamp() => right.GetTimestamp();

        public override long TimestampFrequency => right.TimestampFrequency;

        public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) => right.CreateTimer(callback, state, dueTime, period);
    }
}
