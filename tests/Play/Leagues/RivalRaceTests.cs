/*
 * Takes a player through two rival races by way of the lobby's pages: the first is lost, the
 * second won and paid. EndRace stands in for the hours of racing by changing the score and the
 * beginning in the server's books, then has the client fetch them. The purse is compared with the
 * expected prize and with the server's.
 */
using Ruzizezare.Client.Leagues;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Play.Table;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Server;
using Ruzizezare.Server.Leagues;
using Ruzizezare.Worlds;

namespace Ruzizezare.Play.Leagues;

public class RivalRaceTests
{
    private static readonly TimeSpan raceTime = TimeSpan.FromHours(4);

    [Fact]
    public async Task ALostRaceIsFollowedByAnotherAndAWinIsPaidOnce()
    {
        await using var server = await World.StartAsync(new ServerSettings
        {
            Seed = 1,
            Tables = [new UnlockLevelConfig { version = 9, UnlockLevels = new() { [(int)FeatureType.ZeduRovodi] = 1 } }],
        });
        var view = new ServerView(server);
        using var player = new TablePlayer(server, seed: 1);
        player.Ask(static () =>
        {
            Stage.Current.Scenes.Load("HomeScene");
            PayloadSender.RequestLobbyInfoGet();
            return true;
        });
        player.Click<ShelfThing>(static thing => thing.Find<Locale>()?.LocaleTag == "RIVAL_RACE", "the race");
        player.Click<Pressable>(static button => button.Find<Locale>()?.LocaleTag == "RIVAL_CAT", "the cat");
        player.ClickButton("RIVAL_FOR_CAT");
        player.WaitFor(static () => ZeduRovodiManager.Own!.Data.RaceEndTime > 0, "for the race to begin");
        EndRace(score: 0);
        player.WaitToRead("Not this time");
        player.ClickButton("TRY_AGAIN");
        // He stays on his side.
        player.ClickButton("RIVAL_FOR_CAT");
        player.ClickButton("PLAY_AND_COLLECT");
        // Read when the second race is already running, so the difference below is the prize
        // alone.
        var before = player.Purse;
        // The race ends while he looks at the stakes.
        EndRace(score: 20);
        player.WaitToRead("Race won!");
        player.ClickButton("OPEN_CHEST");
        player.WaitToRead("You receive");
        Assert.Equal(new(before.Gold + 8000, before.Gems + 30), player.Purse);
        // The sum being right on the client is not enough: the server must hold the same.
        Assert.Equal(view.GetPurse(player.Device), player.Purse);
        Assert.Empty(player.Problems);

        void EndRace(int score)
        {
            // Puts the beginning 3 hours, 59 minutes and 56 seconds back. A race of four hours
            // then has four seconds left, and ends before the client's eyes.
            view.Change(player.Device, (books, account) => books.Change<RivalRaceRecord>(account, race => (race.Score, race.Began) = (score, view.Now - raceTime + TimeSpan.FromSeconds(4))));
            player.Ask(static () =>
            {
                // The books were changed without the client, so it has to ask before it can know
                // the new end.
                ZeduRovodiManager.Own!.AskForData();
                return true;
            });
        }
    }
}
