/*
 * Opens the page of league stars in two unusual situations. In the first the server's books give
 * the player a score in the highest league, and change it between two visits. In the second the
 * client gets a configuration with only two leagues, and the page must name the last of these as
 * the goal.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Play.Table;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Server;
using Ruzizezare.Server.Leagues;
using Ruzizezare.Server.Users;
using Ruzizezare.Worlds;

namespace Ruzizezare.Play.Leagues;

public class StarsTests
{
    /// <summary>He looks again after some games, and the program has been open since the morning.</summary>
    [Fact]
    public async Task APlayerOfTheHighestLeagueSeesWhatHisGamesHaveBrought()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1 });
        var view = new ServerView(server);
        using var player = new TablePlayer(server, seed: 1);
        view.Change(player.Device, (books, account) =>
        {
            books.Change<Profile>(account, static profile => profile.Xp = 1_000_000);
            server.Get<Server.Leagues.Leagues>().Open(account, books);
        });
        // Both visits belong to one session, so the page has to show 777 after it has already
        // shown 7. A figure kept from the first visit would fail.
        foreach (var score in new[] { 7, 777 })
        {
            view.Change(player.Device, (books, account) => books.Change<LeagueRecord>(account, record => (record.Data.currentTier, record.SeasonScore) = (LeagueTierType.Titan, score)));
            player.Do(static () => ModalManager.I.OpenModal(ModalNames.LeagueStarsMainModal));
            player.WaitToRead($"{score}");
            player.Press(Key.Escape);
            player.Live(1);
        }
    }

    [Fact]
    public async Task WhereTheHostHasFewerLeaguesNobodyIsSentToOneThatIsNotThere()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1 });
        using var player = new TablePlayer(server, seed: 1);
        player.Do(static () =>
        {
            // The list ends at Silver, so the page must say Silver and nowhere speak of Titan.
            ConfigManager.I.UpdateConfig(new LeagueConfig { version = 9, bucketSize = 30, leagueTiers = [new() { type = "Bronze" }, new() { type = "Silver" }] });
            ModalManager.I.OpenModal(ModalNames.LeagueStarsMainModal);
        });
        player.ClickIcon("Info");
        player.WaitToRead("Up to Silver");
        Assert.False(player.Reads("Reach Titan"));
    }
}
