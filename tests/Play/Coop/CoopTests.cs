/*
 * Plays the event for two with a client and a server in one process, and checks that ammo, points
 * and rewards come out right across cut lines, a new sign-in and the end of a period. Each test
 * starts its own server and then stays on one long-running thread, where Enter signs in a player
 * with plenty of ammo. From there on a test acts and then calls LiveUntil until the answer shows
 * in Event, the client's own view. Know condenses that view into a text, to be compared before and
 * after a sign-in.
 */
using Ruzizezare.Client.Coop;
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Server;
using Ruzizezare.Server.Coop;
using Ruzizezare.Server.Users;
using Ruzizezare.Worlds;

namespace Ruzizezare.Play.Coop;

public class CoopTests
{
    /// <summary>Somebody who knows nobody makes friends with companions, who build with him. The line breaks again and again.</summary>
    [Fact]
    public async Task ALonePlayerBuildsATowerWithACompanionAndEverythingCountsOnce()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, HasCompanions = true, Haste = 200 });
        var cable = new Cable(server);
        await Task.Factory.StartNew(() =>
        {
            using var player = Enter(server, cable);
            player.LiveUntil(() =>
            {
                // The keys are copied first, so the loop survives an acceptance that takes its
                // entry out of the dictionary.
                foreach (var asker in FriendsManager.I.pendingBuddies.Keys.ToArray())
                    FriendsManager.Accept(asker);
                return Event.Inviters.Any();
            });
            var partner = Event.Inviters.First().gameCode;
            CoOpEventManager.Accept(partner, Stage.Current.Root, static () => { });
            player.LiveUntil(static () => Event.Objectives.Any());
            Event.ClaimFreeAmmo();
            player.LiveUntil(static () => Event.Data.IsFreeAmmoClaimed);

            var id = Event.Objectives.First().ObjectiveId;
            player.LiveUntil(() => Event.GetObjectiveDetail(id)!.GetContributionOfPlayer(partner) > 0);
            var chance = new Random(1);
            while (Event.GetObjectiveDetail(id) is { } tower && !CoOpEventManager.IsObjectiveComplete(tower))
            {
                player.LiveUntil(static () => Network.IsConnected);
                // The wait below ends with the callback or with a higher AmmoUsed, since the line
                // may be lost in between. With 12 used before, a count of 14 is enough, even if
                // waits is still true.
                var (waits, spent) = (true, Event.Data.AmmoUsed);
                CoOpEventManager.Spin(tower, chance.Next(1, 3), Stage.Current.Root, () => waits = false);
                // One throw in four on average is followed by a lost line. The seed of chance
                // keeps the sequence of numbers the same in each run.
                if (chance.Next(4) == 0)
                    player.LoseLine(cable);
                player.LiveUntil(() => !waits || Event.Data.AmmoUsed > spent);
            }
            Event.ClaimStages(Event.GetObjectiveDetail(id)!);
            player.LiveUntil(() => Network.IsConnected && !CoOpEventManager.IsObjectiveHavingPendingReward(Event.GetObjectiveDetail(id)!));

            player.CatchUp();
            // Taken after the claimed rewards have settled and the client has caught up. Otherwise
            // the new sign-in could rightly show more than was noted here.
            var (purse, known) = (player.Purse, Know(id));
            player.SignInAgain();
            player.LiveUntil(static () => Event.Objectives.Any());
            Assert.Equal((purse, known), (player.Purse, Know(id)));
            Assert.Empty(player.Errors);
        }, TaskCreationOptions.LongRunning);
    }

    [Fact]
    public async Task GamesBringAmmo()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 3, Haste = 1000 });
        await Task.Factory.StartNew(() =>
        {
            using var player = Enter(server, server);
            player.LiveUntil(static () => Event.Data.Ammo > 0);
            // LeaveTable runs after each game and before the ammo is compared, so the player has
            // also left the table of the game that brought some.
            for (var before = Event.Data.Ammo; Event.Data.Ammo == before; player.LeaveTable())
                player.PlayGame(RoomType.Classic, static _ => { });
            var known = Event.Data.Ammo;
            player.SignInAgain();
            CoOpEventManager.AskForData();
            player.LiveUntil(static () => Event.Data.Ammo > 0);
            Assert.Equal(known, Event.Data.Ammo);
            Assert.Empty(player.Errors);
        }, TaskCreationOptions.LongRunning);
    }

    /// <summary>The event ends before his eyes, and the next one begins soon after.</summary>
    [Fact]
    public async Task WhatIsReachedAtTheEndComesByItself()
    {
        // Six days are 518,400 seconds. Divided by 18 this gives a speed of 28,800, so that six
        // days pass in 18 seconds.
        const double Round = 6 * 24 * 60 * 60, Seconds = 18;
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, PeriodSpeed = Round / Seconds });
        await Task.Factory.StartNew(() =>
        {
            using var player = Enter(server, server);
            player.LiveUntil(static () => Event.TimeLeft > 10);
            server.Accounts.Change(books =>
            {
                var partner = books.Create("partner").Id;
                server.Get<CoopEvent>().Change(books.FindByDevice(player.Device)!.Id, books, record => record.Towers.Add(new() { Id = "tower", Partner = partner, Place = 1, Own = 100 }));
            });
            CoOpEventManager.AskForData();
            player.LiveUntil(static () => Event.Objectives.Any());
            var gold = player.User.gold;
            // An active event without towers can only be the next one, as the tower was seen in
            // this one just before.
            player.LiveUntil(static () => Event.IsEventActive && !Event.Objectives.Any());
            // Leagues have their seasons meanwhile, and pay, too.
            var due = RewardLists.GetTotalGold(CoOpEventManager.Stages.Stages![1].Rewards);
            player.LiveUntil(() => player.User.gold >= gold + due);
            Assert.Empty(player.Errors);
        }, TaskCreationOptions.LongRunning);
    }

    private static CoOpEventManager Event => CoOpEventManager.Own!;

    /// <summary>
    /// The first sign-in creates the account that the books are then searched for. The second one
    /// lets the client take over what was changed there behind its back.
    /// </summary>
    private static OnlinePlayer Enter(GameServer server, Cable way)
    {
        var player = new OnlinePlayer(way, seed: 1);
        player.SignIn();
        server.Accounts.Change(books =>
        {
            var account = books.FindByDevice(player.Device)!.Id;
            books.Change<Profile>(account, static profile => profile.Xp = 1_000_000);
            server.Get<CoopEvent>().Change(account, books, static record => record.Ammo = 500);
        });
        player.SignInAgain();
        CoOpEventManager.AskForData();
        return player;
    }

    private static string Know(string? id)
    {
        // The stages are sorted, so the order in which they were claimed makes no difference to
        // the comparison.
        var tower = Event.GetObjectiveDetail(id)!;
        return $"{tower.ProgressPoints} points, stages {string.Join(' ', tower.RewardClaimedStages!.Order())}, {Event.Data.Ammo} ammo, {Event.Data.AmmoUsed} used";
    }
}
