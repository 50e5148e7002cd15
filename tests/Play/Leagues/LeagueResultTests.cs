/*
 * Lets the league's day end while a player's line loses what is sent to him, and checks that his
 * countdown to the next end is right once he hears of it.
 */
using Ruzizezare.Client.Leagues;
using Ruzizezare.Client.Session;
using Ruzizezare.Play.Table;
using Ruzizezare.Server;
using Ruzizezare.Server.Users;
using Ruzizezare.Worlds;

namespace Ruzizezare.Play.Leagues;

public class LeagueResultTests
{
    /// <summary>The server repeats an answer that was lost as it has first given it.</summary>
    [Fact]
    public async Task WhoeverHearsLateHowADayHasEndedKnowsWhenTheNextOneDoes()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1 });
        var cable = new Cable(server);
        var leagues = server.Get<Server.Leagues.Leagues>();
        cable.World.Sleep(TimeSpan.FromSeconds(leagues.Now.SecondsLeft - 30));
        using var player = new TablePlayer(cable, seed: 1);
        new ServerView(server).Change(player.Device, static (books, account) => books.Change<Profile>(account, static profile => profile.Xp = 1_000_000));
        player.Do(static () =>
        {
            UserManager.I.Reload();
            Network.Connect();
        });
        player.WaitFor(static () => LeagueManager.Own?.leagueData != null, "for his place in the league");
        // Three seconds before the day ends he goes deaf for 90, so news of its end can reach him
        // only some 87 seconds into the new day.
        player.Live(leagues.Now.SecondsLeft - 3);
        cable.Route.DeafUntil = cable.World.Clock.Now + TimeSpan.FromSeconds(90);
        player.Live(120);
        // An answer that is repeated with the time left as it was first given would put the
        // countdown far more than two seconds wrong.
        Assert.Equal(leagues.Now.SecondsLeft, player.Ask(static () => LeagueManager.Own!.leagueDailyTimeLeft), tolerance: 2);
    }
}
