/*
 * Plays the island through its screen, against a server that the test itself starts, by clicking
 * what is shown. Enter signs a player in, prepares his account in the server's books and waits for
 * the island's data; after that a loop or a waiting condition clicks, and LiveFor and LiveUntil
 * let the client run in between. The client is reached through statics such as
 * ZedarovOdadirManager.Own and ModalManager.I, so Enter has to come first. Clicks are drawn from a
 * seeded Random, and each test ends by checking that the player has met no errors.
 */
using Ruzizezare.Client.Island;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Island;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Server;
using Ruzizezare.Server.Users;
using Ruzizezare.Worlds;

namespace Ruzizezare.Play.Island;

/// <summary>A person before the island's screen, who clicks on whatever there is.</summary>
public class IslandScreenTests
{
    /// <summary>What he can be expected to press. All else leads away from the island.</summary>
    private static readonly HashSet<string> buttons = ["Bag", "Hammers", "Take", "Buy", "Later", "Save", "LetItGo", "GotIt", "GoOn", "Info"];

    /// <summary>
    /// From the first lesson to the great treasure. Lines break, and now and then he leaves and comes back. Whenever the screen rests it shows the
    /// chests that the server knows, and takes clicks.
    /// </summary>
    [Fact]
    public async Task LeadsFromTheFirstLessonToTheLastTreasureWhateverHappens()
    {
        // One number seeds the server, the player and the choice of clicks, so that a failing run
        // draws the same choices again.
        const int seed = 1;
        // A short way to the treasure: five levels, a checkpoint at the third, and 1000 gold at
        // the end.
        var table = new ZedarovOdadirConfig { version = 2, NumLevels = 5, CheckPointLevels = [3], FreeAmmoGrant = 5, EventCompleteRewards = [new() { type = GameRewardType.Gold, gold = 1000 }] };
        await using var server = await World.StartAsync(new ServerSettings { Seed = seed, Tables = [table] });
        var cable = new Cable(server);
        // The body is synchronous, so the task ends when it does, and a failed check comes out
        // through the await. It blocks for long, hence LongRunning, which asks for a thread
        // outside the pool. The player is disposed within it, before the server is.
        await Task.Factory.StartNew(() =>
        {
            using var player = Enter(server, cable, seed);
            var (island, chance, rests) = (ZedarovOdadirManager.Own!, new Random(seed), 0);
            var (isDone, idle, last) = (false, 0, "");
            while (!isDone)
            {
                player.LiveFor(.04);
                var now = Describe(player);
                // Counts rounds in a row that look the same. At .04 seconds a round, 300 of them
                // are 12 seconds in which nothing has changed, and that fails the test with the
                // last description.
                idle = now == last ? idle + 1 : 0;
                last = now;
                Assert.True(idle < 300, $"It does not go on. {now}");
                if (!ModalManager.I.IsModalOpen())
                {
                    // Completion is looked at only when no page is open, so the pages after the
                    // last treasure have to be closed too. Before that, a player without a page,
                    // for instance after Escape, is led back to the island.
                    isDone = island.IsEventCompleted;
                    if (!isDone)
                        ModalManager.I.OpenModal(ModalNames.ZedarovOdadirMainModal);
                    continue;
                }
                if (player.Screen.Find<ZedarovOdadirUIContext>() is { Rests: true } screen)
                {
                    // Compared only at rest, and in order: the chests on the screen must be the
                    // unclaimed ones of the client's data, one for one.
                    rests++;
                    Assert.Equal(island.Chests.Where(static chest => !chest.IsClaimed).Select(static chest => chest.ChestId), screen.ChestLayout.Chests.Select(static chest => chest.ChestId));
                }
                // Next(100) gives 0 to 99. 0 cuts the line, 1 presses Escape, 2 to 29 click
                // anywhere, and the other 70 look for something to press.
                switch (chance.Next(100))
                {
                    case 0:
                        cable.Cut();
                        break;
                    case 1:
                        player.Press(Key.Escape);
                        break;
                    case < 30:
                        player.Click(player.Screen); // the lessons go on with a click anywhere
                        break;
                    default:
                        // Chests count by type, the rest by name or by text. LetItGo passes only
                        // in one draw of five, so he mostly keeps what he has won. The filter
                        // itself draws numbers, so ToArray must run it just once: a second pass
                        // could give another list than the one whose length was taken. If nothing
                        // passes, this round goes by without a click.
                        var choice = player.Screen.FindAll<Pressable>().Where(one => one is { IsActive: true, InvitesClick: true }
                            && (one.Name != "LetItGo" || chance.Next(5) == 0) && (one is ZedarovOdadirChestUI || buttons.Contains(one.Name ?? "") || one is Button { Text: "CLAIM" or "CONTINUE" or "OK" or "OKAY" or "RETRY" or "TRY_AGAIN" })).ToArray();
                        if (choice.Length > 0)
                            player.Click(choice[chance.Next(choice.Length)]);
                        break;
                }
            }
            // Without this the test could pass though the chests were hardly ever compared.
            Assert.True(rests > 10);
            // The last cut may have come just before the end, and signing in needs the line.
            player.LiveUntil(static () => Network.IsConnected && !Network.IsCutOff);
            Assert.Empty(player.Errors);
            var purse = player.Purse;
            // What the client has counted up during play must still be there after a new sign-in.
            player.SignInAgain();
            Assert.Equal(purse, player.Purse);
        }, TaskCreationOptions.LongRunning);
    }

    /// <summary>He is at whatever there is to do when the time is over. Then a page says so, and the next island can be opened from its first level.</summary>
    [Fact]
    public async Task ClosesWithTheEventWhateverIsOpen()
    {
        // Four days are 345,600 seconds. Divided by 22 that is a speed of about 15,709, so a whole
        // round goes by in 22 seconds.
        const double Round = 4 * 24 * 60 * 60, Seconds = 22;
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, PeriodSpeed = Round / Seconds });
        await Task.Factory.StartNew(() =>
        {
            // The line is not cut here, so the server itself is passed where a cable could be.
            using var player = Enter(server, server, seed: 1);
            var (island, chance) = (ZedarovOdadirManager.Own!, new Random(1));
            // He may have signed in between two events. The number is read only once one is
            // active, so that it is the number of the event whose end he sees.
            player.LiveUntil(() => island.GetEventStatus() == EventStatus.Active);
            var first = island.EventId;
            ModalManager.I.OpenModal(ModalNames.ZedarovOdadirMainModal);
            while (island.GetEventStatus() != EventStatus.EventOver)
            {
                player.LiveFor(.04);
                var choice = player.Screen.FindAll<Pressable>().Where(static one => one is { IsActive: true, InvitesClick: true } and (ZedarovOdadirChestUI or { Name: "Take" or "GotIt" or "Save" })).ToArray();
                // If there is something to press, he does so in two draws of three. Otherwise he
                // clicks the screen, which carries lessons and messages on.
                player.Click(choice.Length > 0 && chance.Next(3) > 0 ? choice[chance.Next(choice.Length)] : player.Screen);
            }
            // The condition also acts: whenever it is asked it presses CLAIM, if that can be
            // pressed, until the island's page has closed.
            player.LiveUntil(() =>
            {
                // What he has won already he may still take.
                if (player.Screen.FindAll<Button>().FirstOrDefault(static button => button is { IsActive: true, InvitesClick: true, Text: "CLAIM" }) is { } claim)
                    player.Click(claim);
                return !ModalManager.I.IsModalOpenByName(ModalNames.ZedarovOdadirMainModal);
            });
            // A higher number alone is not enough, since the next event may be known before it is
            // active.
            player.LiveUntil(() => island.EventId > first && island.GetEventStatus() == EventStatus.Active);
            ModalManager.I.CloseAllModals();
            ModalManager.I.OpenModal(ModalNames.ZedarovOdadirMainModal);
            player.LiveUntil(() => player.Screen.Find<ZedarovOdadirUIContext>() is { ShowsLevel: true });
            Assert.Empty(player.Errors);
        }, TaskCreationOptions.LongRunning);
    }

    /// <summary>His bag is empty, and a checkpoint keeps him where he is: he is not asked for gems, and digs on in new sand.</summary>
    [Fact]
    public async Task ABombThatCanTakeNothingIsNotSold()
    {
        // No table is given, so level 4 and its checkpoint come from the server's own settings.
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1 });
        await Task.Factory.StartNew(() =>
        {
            using var player = Enter(server, server, seed: 1);
            server.Accounts.Change(books =>
            {
                var account = books.FindByDevice(player.Device)!.Id;
                // Three hammers, so that one dig leaves two, which the check at the end counts on.
                var record = server.Get<Server.Island.Island>().Open(books, account);
                (record.Ammo, record.HasFreeAmmo, record.KnowsChests, record.KnowsBombs) = (3, true, true, true);
                // The level comes first: the chests that are filled with bombs must be those of
                // level 4. With a bomb in each of them it does not matter which one he opens.
                server.Get<Server.Island.Island>().GoTo(record, level: 4);
                record.Chests.ForEach(static chest => chest.Holds = ZedarovOdadirChestClaimResponseType.BombResponse);
                books.Write(account, record);
            });
            // The books were changed behind the client's back, so he has to sign in again to see
            // level 4 and the bombs' chests.
            player.SignInAgain();
            player.LiveUntil(static () => ZedarovOdadirManager.Own?.Data?.CurrLevelData?.LevelNum == 4);
            var (island, gems) = (ZedarovOdadirManager.Own!, player.Purse);
            // The first chest's id marks the old sand. Once another id stands in its place, the
            // level has been laid anew.
            var buried = island.Chests[0].ChestId;
            ModalManager.I.OpenModal(ModalNames.ZedarovOdadirMainModal);
            player.LiveUntil(() =>
            {
                // Checked whenever the condition is asked, so that an offer which opens and closes
                // again on the way is noticed too.
                Assert.False(ModalManager.I.IsModalOpenByName(ModalNames.ZedarovOdadirBombHitModal));
                var screen = player.Screen.Find<ZedarovOdadirUIContext>();
                // He digs only while the old sand is there. A click on the new sand would cost a
                // second hammer and spoil the count.
                if (screen is { Rests: true } && island.Chests[0].ChestId == buried)
                    player.Click(screen.ChestLayout.Chests.First());
                else if (player.Screen.FindAll<Button>().FirstOrDefault(static button => button is { IsActive: true, InvitesClick: true, Name: "GotIt" }) is { } read)
                    player.Click(read);
                return screen is { Rests: true, ShowsLevel: true } && island.Chests[0].ChestId != buried;
            });
            // Still level 4, 3 - 1 = 2 hammers, no chest claimed in the new sand, and not a gem
            // spent.
            Assert.Equal((4, 2, 0, gems), (island.Data!.CurrLevelData!.LevelNum, island.CurrAmmo, island.NumClaimedChests, player.Purse));
            Assert.Empty(player.Errors);
        }, TaskCreationOptions.LongRunning);
    }

    /// <summary>
    /// Sums up where he stands. The first test takes two equal texts for standing still, so
    /// whatever is left out here does not count as progress. Errors are part of it, so they show up
    /// in the message when he is stuck.
    /// </summary>
    private static string Describe(OnlinePlayer player) =>
        $"{ZedarovOdadirManager.Own!.GetEventStatus()}, level {ZedarovOdadirManager.Own.Data?.CurrLevelData?.LevelNum}, hammers {ZedarovOdadirManager.Own.CurrAmmo}, "
        + $"open: {string.Join(' ', player.Screen.FindAll<BaseModal>().Where(static modal => modal.IsActive).Select(static modal => modal.GetType().Name))}\n{string.Join('\n', player.Errors)}";

    /// <summary>
    /// The first sign-in makes the account known, for without it FindByDevice would have nothing to
    /// find. The second one brings the changed books to the client. Returns once the island's data
    /// has come, so callers may use Own without a check, and they dispose the player.
    /// </summary>
    private static OnlinePlayer Enter(GameServer server, Cable way, int seed)
    {
        var player = new OnlinePlayer(way, seed);
        player.SignIn();
        server.Accounts.Change(books =>
        {
            var account = books.FindByDevice(player.Device)!.Id;
            books.Change<Profile>(account, static profile => profile.Xp = 1_000_000);
            books.Give(account, gems: 100_000);
        });
        player.SignInAgain();
        player.LiveUntil(static () => ZedarovOdadirManager.Own?.Data != null);
        return player;
    }
}
