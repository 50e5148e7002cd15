/*
 * Drives the page of the event for two as a person would and compares what it shows with the
 * server's books. Enter prepares a player who has the event and plenty of ammo. The long test then
 * clicks at random among what FindButtons offers, cuts the line now and then, and uses Describe to
 * notice when nothing moves any more. The two shorter tests write finished or half-built towers
 * straight into the server's records and sign in again, because the client learns of such changes
 * only by loading them.
 */
using Ruzizezare.Client.Coop;
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Coop;
using Ruzizezare.Server;
using Ruzizezare.Server.Coop;
using Ruzizezare.Server.Users;
using Ruzizezare.Worlds;

namespace Ruzizezare.Play.Coop;

/// <summary>A person before the page of the event for two, who clicks on whatever there is.</summary>
public class CoopPageTests
{
    /// <summary>
    /// Names of what the random player may press. Buttons without such a name are found by their
    /// text in FindButtons. A new control that is needed to get on must be added here, or the long
    /// test stands still and fails.
    /// </summary>
    private static readonly HashSet<string> buttons = ["Spin", "Multiplier", "Tower 1", "Agree", "Back", "Others", "Remind"];

    /// <summary>
    /// Null until the client knows of the event, so it may be used only after Enter, which waits
    /// for that.
    /// </summary>
    private static CoOpEventManager Event => CoOpEventManager.Own!;

    /// <summary>
    /// From the first partner to the light. Lines break in the middle of a turn, and the partner builds at any moment. Whenever the tower is before him, it
    /// soon shows what the server knows.
    /// </summary>
    [Fact]
    public async Task ATowerComesToShineWhateverHappens()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, HasCompanions = true, Haste = 200 });
        var cable = new Cable(server);
        await Task.Factory.StartNew(() =>
        {
            using var player = Enter(server, cable);
            var chance = new Random(1);
            // Counts the steps in a row in which the description stayed the same. Any difference
            // sets it back to 0.
            var (idle, last, isLit) = (0, "", false);
            while (!isLit)
            {
                player.LiveFor(.04);
                var now = Describe(player);
                idle = now == last ? idle + 1 : 0;
                last = now;
                // 1500 steps of .04 seconds are a minute of the client's time without any visible
                // change.
                Assert.True(idle < 1500, $"It does not go on. {now}");
                // The keys are copied first, since accepting somebody may change the dictionary
                // while it is being walked through.
                foreach (var asker in FriendsManager.I.pendingBuddies.Keys.ToArray())
                    FriendsManager.Accept(asker);
                // A click on Back or a finished dialog can leave nothing open, and then there
                // would be nothing to press.
                if (!ModalManager.I.IsModalOpen())
                    ModalManager.I.OpenModal(ModalNames.CoOpEventPageModal);
                // Complete is not enough: the rewards must have been collected as well, and the
                // button that leads to the others must show, which is the sign that the page has
                // finished its own display.
                isLit = Event.GetObjectiveBySortOrder(1) is { } tower && CoOpEventManager.IsObjectiveComplete(tower) && !CoOpEventManager.IsObjectiveHavingPendingReward(tower)
                    && player.Screen.FindAll<Button>().Any(static button => button is { Name: "Others", IsActive: true });
                // A cut comes on average once in 60 steps, or every 2.4 seconds. Otherwise about
                // one step in four is a click, so the client also gets time to animate. The fixed
                // seed repeats the same series of draws.
                if (chance.Next(60) == 0)
                    cable.Cut();
                else if (chance.Next(4) == 0 && FindButtons(player) is { Length: > 0 } choice)
                    player.Click(choice[chance.Next(choice.Length)]);
            }
            // The round that found the tower lit may still have cut the line, since the draw comes
            // after the check.
            player.LiveUntil(static () => Network.IsConnected && !Network.IsCutOff);
            Assert.Equal(CoOpEventManager.Stages.PointsToComplete, player.Find<SharedBar>()!.Points);
            Assert.Empty(player.Errors);
            var purse = player.Purse;
            player.SignInAgain();
            // Signing in loads the purse from the server, so a reward booked on one side only
            // would show here.
            Assert.Equal(purse, player.Purse);
        }, TaskCreationOptions.LongRunning);
    }

    /// <summary>The partner has deleted his account since.</summary>
    [Fact]
    public async Task WhereThePartnerHasLitTheLastTowerTheLargeButtonBringsAllItIsWorth()
    {
        // With a single tower in the event, completing it completes the whole event.
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, HasBots = false, Tables = [new CoOpEventConfig { version = 9, Objectives = 1 }] });
        await Task.Factory.StartNew(() =>
        {
            using var player = Enter(server, new Cable(server));
            // The partner alone has reached the full points, and the player's own share stays 0.
            // The partner has an account but no profile, which is why the page is expected to call
            // him a guest below.
            server.Accounts.Change(books => server.Get<CoopEvent>().Change(books.FindByDevice(player.Device)!.Id, books,
                record => record.Towers.Add(new() { Id = "tower", Partner = books.Create("partner").Id, Place = 1, Partners = CoOpEventManager.Stages.PointsToComplete })));
            player.SignInAgain();
            player.LiveUntil(static () => Event.IsCoOpEventProgressCompleted);
            // One notice for each step of the ladder and one more. The single click below has to
            // bring the number down to 0.
            Assert.Equal(CoOpEventManager.Stages.Ladder.Count + 1, Event.GetNotificationCountForCoOpEvent());
            ModalManager.I.OpenModal(ModalNames.CoOpEventPageModal);
            player.LiveFor(1);
            Assert.Contains(player.Screen.FindAll<Locale>(), static name => name.IsActive && name.Text?.StartsWith("Guest", StringComparison.Ordinal) == true);
            player.Click(player.Screen.FindAll<Button>().Single(static button => button is { Name: "Find", InvitesClick: true }));
            player.LiveUntil(static () => Event.Data.IsRewardClaimed);
            Assert.Equal(0, Event.GetNotificationCountForCoOpEvent());
            Assert.Equal(new ServerView(server).GetPurse(player.Device), player.Purse);
            Assert.Empty(player.Errors);
        }, TaskCreationOptions.LongRunning);
    }

    /// <summary>
    /// Two towers alike in points and in the partner's name differ only in whether the partner
    /// still exists, so nothing else can explain a different answer.
    /// </summary>
    [Fact]
    public async Task APartnerWhoHasDeletedHisAccountIsNotToBeReminded()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, HasBots = false });
        await Task.Factory.StartNew(() =>
        {
            using var player = Enter(server, new Cable(server));
            server.Accounts.Change(books =>
            {
                var (friend, gone) = (books.Create("friend").Id, books.Create("gone").Id);
                foreach (var partner in new[] { friend, gone })
                    books.Write(partner, new Profile { Name = "Ann" });
                // Comes after the profile is written, so that an account which once had a name is
                // the one forgotten.
                books.Forget(gone);
                server.Get<CoopEvent>().Change(books.FindByDevice(player.Device)!.Id, books, record =>
                    record.Towers.AddRange(new[] { friend, gone }.Select(static (partner, i) => new Tower { Id = $"tower {i}", Partner = partner, Place = i + 1, Own = 300, Partners = 50 })));
            });
            player.SignInAgain();
            player.LiveUntil(static () => Event.Objectives.Count() == 2);
            foreach (var (place, isThere) in new[] { (1, true), (2, false) })
            {
                var tower = Event.GetObjectiveBySortOrder(place)!;
                // What the missing partner has built still counts: 50 points are expected for
                // both, and only the reminder is refused for the second.
                Assert.Equal((isThere, 50), (Event.IsPokeApplicable(tower), tower.GetContributionOfPlayer(tower.CoOpEventPlayerInfo!.gameCode)));
            }
        }, TaskCreationOptions.LongRunning);
    }

    /// <summary>He rather turns the wheel than leaves.</summary>
    private static Pressable[] FindButtons(OnlinePlayer player) => [.. player.Screen.FindAll<Pressable>()
        .Where(static one => one is { IsActive: true, InvitesClick: true } && (buttons.Contains(one.Name ?? "") || one is Button { Text: "CLAIM" or "OK" or "OKAY" or "RETRY" }))
        .OrderBy(static one => one.Name == "Back").Take(6)];

    /// <summary>
    /// Serves both as the fingerprint that tells whether anything has moved and as the message of
    /// the failure. Progress that is not mentioned here counts as standing still. Tower and bar may
    /// be absent, hence the question marks.
    /// </summary>
    private static string Describe(OnlinePlayer player) =>
        $"{Event.Data.Ammo} keys, {Event.GetObjectiveBySortOrder(1)?.ProgressPoints} points, bar {player.Find<SharedBar>()?.Points}, connection {Network.IsConnected}, "
        + $"open: {string.Join(' ', player.Screen.FindAll<BaseModal>().Where(static modal => modal.IsActive).Select(static modal => modal.GetType().Name))}\n{string.Join('\n', player.Errors)}";

    /// <summary>
    /// Experience and ammo are written on the server between two sign-ins: the first creates the
    /// account, the second brings the changes to the client. The caller has to dispose the player.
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
        player.LiveUntil(static () => CoOpEventManager.Own is { IsEventActive: true });
        return player;
    }
}
