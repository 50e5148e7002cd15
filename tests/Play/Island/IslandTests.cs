/*
 * Plays the island through the client's manager, without its screen, and compares what client and
 * server hold. Enter brings a player with the island's data loaded, and the tests then claim, buy,
 * play games, cut the line or let time run. CompareWithServer is the common check: it lets the
 * client catch up, reads the server's side with Look, and sets both sides next to each other as
 * text made by Write. LiveUntil is what makes the client go on, so an action shows its result only
 * after such a wait.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Island;
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Island;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Server;
using Ruzizezare.Server.Users;
using Ruzizezare.Worlds;
using ServerIsland = Ruzizezare.Server.Island.Island;

namespace Ruzizezare.Play.Island;

/// <summary>What client and server know of the island stays the same, whatever happens to the line and the time.</summary>
public class IslandTests
{
    /// <summary>From the first chest to the last treasure, with bombs, bought hammers and a line that breaks again and again.</summary>
    [Theory, InlineData(1), InlineData(2)]
    public async Task EveryChestCountsOnceHoweverOftenTheLineBreaks(int seed)
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = seed });
        var cable = new Cable(server);
        await Task.Factory.StartNew(() =>
        {
            using var player = Enter(server, cable);
            var (island, chance, rescued, lost) = (ZedarovOdadirManager.Own!, new Random(seed), 0, 0);
            for (var step = 0; !island.IsEventCompleted; step++)
            {
                // The step before may have ended with the line down, and the comparison needs it.
                player.LiveUntil(static () => Network.IsConnected);
                // At steps 0, 25, 50 and so on, so that a difference is found near the place where
                // it arose and not only at the end.
                if (step % 25 == 0)
                    CompareWithServer(server, player);
                if (island.CurrAmmo == 0)
                    Do(() => island.CurrAmmo > 0, static () => ZedarovOdadirManager.ClaimAmmo(Stage.Current.Root, static _ => { }, static () => { }));
                else if (island.BombGrantUiInfo == null)
                {
                    // While the event is not completed, at least one chest must be closed here, or
                    // the index below fails.
                    var closed = island.Chests.Where(static chest => !chest.IsClaimed).ToArray();
                    var id = closed[chance.Next(closed.Length)].ChestId!;
                    // Done when the chest is claimed, or when its id is gone because other chests
                    // have taken the place of the old ones. What ClaimChest returns is dropped:
                    // only the island's data tells that it has worked.
                    Do(() => island.Chests.All(chest => chest.ChestId != id || chest.IsClaimed), () => _ = ZedarovOdadirManager.ClaimChest(id, Stage.Current.Root));
                }
                else if (island.BombGrantUiInfo.RevivalCostInGems == 0 || chance.Next(3) > 0)
                {
                    // A rescue that costs nothing is always taken, without a draw. One that costs
                    // gems is taken in two draws of three, and otherwise he loses all.
                    rescued++;
                    Do(() => island.BombGrantUiInfo == null, static () => ZedarovOdadirManager.Revive(Stage.Current.Root, static () => { }, static () => { }));
                }
                else
                {
                    lost++;
                    Do(() => island.BombGrantUiInfo == null, static () => ZedarovOdadirManager.LoseAll(Stage.Current.Root, isTimeUp: false, static () => { }, static () => { }));
                }
            }
            // Both ways out of a bomb must have come up, or the run has not tested them.
            Assert.True(rescued > 0 && lost > 0);
            CompareWithServer(server, player);

            // Does a thing once and waits until the client's data shows it. In one of eight cases
            // the line is lost right after the action, when the request or its answer may be under
            // way. The action is not called again, so the client has to bring it to its end by
            // itself, and the comparisons show whether it counted twice.
            void Do(Func<bool> isDone, Action action)
            {
                action();
                if (chance.Next(8) == 0)
                    player.LoseLine(cable);
                player.LiveUntil(isDone);
            }
        }, TaskCreationOptions.LongRunning);
    }

    /// <summary>The event ends before his eyes, and the next one follows by itself.</summary>
    [Fact]
    public async Task EachEndComesOnceAndTheNextEventFollows()
    {
        // 345,600 seconds in 8 make a speed of 43,200, so half a day goes by each second.
        const double Round = 4 * 24 * 60 * 60, Seconds = 8;
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, PeriodSpeed = Round / Seconds });
        await Task.Factory.StartNew(() =>
        {
            using var player = Enter(server, server);
            var (island, ends, starts) = (ZedarovOdadirManager.Own!, 0, 0);
            EventManager.I.StartListening(EventType.ZedarovOdadirActiveTimerEnd, _ => ends++);
            EventManager.I.StartListening(EventType.ZedarovOdadirNextEventStarted, _ => starts++);
            var first = island.EventId;
            player.LiveUntil(() => island.EventId == first + 2);
            // From the first number to the second after it there are two starts. The first event's
            // active time may already have been over when he began to listen, so one end is as
            // right as two.
            Assert.InRange(ends, 1, 2);
            Assert.Equal(2, starts);
            // The new event begins at the first level with no chest claimed.
            Assert.Equal((1, 0), (island.Data!.CurrLevelData!.LevelNum, island.NumClaimedChests));
        }, TaskCreationOptions.LongRunning);
    }

    /// <summary>
    /// One game from beginning to end leaves exactly one hammer, in the client as in the books.
    /// </summary>
    [Fact]
    public async Task AGameBringsHammers()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, Haste = 100 });
        await Task.Factory.StartNew(() =>
        {
            using var player = Enter(server, server);
            player.PlayGame(RoomType.Classic, static _ => { });
            Assert.Equal(1, ZedarovOdadirManager.Own!.CurrAmmo);
            CompareWithServer(server, player);
        }, TaskCreationOptions.LongRunning);
    }

    /// <summary>An event may begin in that moment, and the client asks for it.</summary>
    [Fact]
    public async Task NewsThatComeWhileTheBoardShowsTheLastMoveDoNotCountTheHammersTwice()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, Haste = 100 });
        await Task.Factory.StartNew(() =>
        {
            using var player = Enter(server, server);
            player.BeginGame(RoomType.Classic);
            // Asks the server's books, not the client: the game has been decided there and the
            // hammer booked, while the client's board has not come to the end yet.
            player.LiveUntil(() => Look(server, player).Island.CurrAmmo == 1);
            Assert.NotEqual(GameState.Over, GameManager.I.gameState);
            // With the queue held, the client cannot reach the end of the game. The island's data
            // that OnReconnected asks for therefore comes first, and already holds the hammer.
            // When the queue runs again and the game ends, the hammer must not be added once more:
            // the count stays 1 and does not become 2.
            GameManager.I.SetReadQueue(false);
            ZedarovOdadirManager.Own!.OnReconnected();
            player.LiveUntil(static () => ZedarovOdadirManager.Own!.CurrAmmo == 1);
            GameManager.I.SetReadQueue(true);
            player.LiveUntil(static () => GameManager.I.gameState == GameState.Over);
            CompareWithServer(server, player);
        }, TaskCreationOptions.LongRunning);
    }

    /// <summary>The line breaks as the hammers are booked. The game that is being played tells the purse, and the answer comes once more.</summary>
    [Fact]
    public async Task HammersThatAreBoughtDuringAGameArePaidForOnce()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1 });
        var cable = new Cable(server);
        await Task.Factory.StartNew(() =>
        {
            using var player = Enter(server, cable);
            BuyHammers(static () => { }); // the first are free
            player.BeginGame(RoomType.Classic);
            BuyHammers(cable.Cut);

            // Buys hammers and calls onceBooked in the moment between the booking on the server
            // and the arrival of the answer.
            void BuyHammers(Action onceBooked)
            {
                var (had, isHere) = (Look(server, player).Island.CurrAmmo, false);
                // The delay keeps that moment open. Without it the answer could be here before the
                // line is cut.
                cable.Route.Slowness = TimeSpan.FromSeconds(.2);
                ZedarovOdadirManager.ClaimAmmo(Stage.Current.Root, _ => isHere = true, static () => { });
                player.LiveUntil(() => Look(server, player).Island.CurrAmmo > had);
                // If the answer had come already, the cut would test nothing.
                Assert.False(isHere);
                onceBooked();
                player.LiveUntil(() => ZedarovOdadirManager.Own!.CurrAmmo > had);
                // The purse is compared as well, so hammers paid for twice would show here.
                CompareWithServer(server, player);
            }
        }, TaskCreationOptions.LongRunning);
    }

    [Fact]
    public async Task AGameThatEndsWhileTheMachineSleepsBringsItsHammersOnce()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, Haste = 100 });
        await Task.Factory.StartNew(() =>
        {
            using var player = Enter(server, server);
            player.BeginGame(RoomType.Classic);
            // The game goes on to its end on the server while the client stands still for 20
            // minutes. It then hears of the end and of the hammer late, and must count it once.
            World.Of(server).Sleep(TimeSpan.FromMinutes(20));
            player.LiveUntil(static () => GameManager.I.gameState == GameState.Over);
            player.LiveUntil(static () => ZedarovOdadirManager.Own!.CurrAmmo == 1);
            CompareWithServer(server, player);
        }, TaskCreationOptions.LongRunning);
    }

    [Fact]
    public async Task HammersThatAreLeftAreGoneWhenTheIslandCloses()
    {
        // 345,600 seconds in 80 make a speed of 4,320, which is 72 minutes for each second.
        const double Round = 4 * 24 * 60 * 60, Seconds = 80;
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, PeriodSpeed = Round / Seconds });
        await Task.Factory.StartNew(() =>
        {
            using var player = Enter(server, server);
            var (island, first) = (ZedarovOdadirManager.Own!, ZedarovOdadirManager.Own!.EventId);
            ZedarovOdadirManager.ClaimAmmo(Stage.Current.Root, static _ => { }, static () => { });
            player.LiveUntil(() => island.CurrAmmo > 0);
            // 50 seconds are two and a half of the four days. The hammers are still to go after
            // that, when the island closes.
            player.LiveFor(50);
            player.LiveUntil(() => island.CurrAmmo == 0);
            // The number is the same, so the hammers went with the closing and not with the start
            // of the next event.
            Assert.Equal(first, island.EventId);
            CompareWithServer(server, player);
        }, TaskCreationOptions.LongRunning);
    }

    /// <summary>
    /// The player's own seed stays 1 even where the server has another. As new books reach the
    /// client at sign-in, he signs in once to have an account and once more after it was changed.
    /// </summary>
    private static OnlinePlayer Enter(GameServer server, Cable way)
    {
        var player = new OnlinePlayer(way, seed: 1);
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

    /// <summary>
    /// Catching up must come before either side is read, since news may still be on the way to the
    /// client.
    /// </summary>
    private static void CompareWithServer(GameServer server, OnlinePlayer player)
    {
        player.CatchUp();
        var island = ZedarovOdadirManager.Own!;
        var (kept, purse) = Look(server, player);
        Assert.Equal(purse, player.Purse);
        Assert.Equal(Write(kept), Write(island.Data!));
    }

    /// <summary>What the server's books say.</summary>
    private static (ZedarovOdadirData Island, Purse Purse) Look(GameServer server, OnlinePlayer player) => server.Accounts.Change(books =>
    {
        // Island and purse are read in one visit to the books, so that they belong to the same
        // moment.
        var account = books.FindByDevice(player.Device)!;
        return (server.Get<ServerIsland>().Describe(books, account.Id), new Purse(account.Gold, account.Gems));
    });

    /// <summary>
    /// Puts the data into one line, so that a failure shows both sides whole. Only what is written
    /// here is compared: a new field has to be added to be checked. The order of the chests counts,
    /// while the stored rewards count by their total gold, total gems and number.
    /// </summary>
    private static string Write(ZedarovOdadirData data) =>
        $"{data.CurrAmmo} {data.AmmoPurchaseInfo!.PurchaseCostInGems} {data.CurrLevelData!.LevelNum} {data.CurrLevelData.IsClaimed} {data.BombFtueDone} "
        + $"{string.Join(' ', data.CurrLevelData.LevelChests!.Select(static chest => $"{chest.ChestId}:{chest.IsClaimed}"))} "
        + $"{RewardLists.GetTotalGold(data.CurrKittyBagData!.StoredRewards)} {RewardLists.GetTotalGems(data.CurrKittyBagData.StoredRewards)} {data.CurrKittyBagData.StoredRewards!.Count}";
}
