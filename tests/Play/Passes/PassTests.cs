/*
 * Plays the ammo passes on a client and compares what it shows with what the server has in its
 * books, through broken lines, finished games, the end of an event and a key held on too long.
 * Enter prepares a player: it signs him in, writes experience and rolls into the server's books
 * and signs him in again. The test then drives the client on a long-running thread, because the
 * LiveUntil calls block it. CompareWithServer closes some of the tests by setting the client's
 * last view against the one it gets from a new sign-in.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Passes;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Server;
using Ruzizezare.Server.Users;
using Ruzizezare.Worlds;
using ServerPass = Ruzizezare.Server.Passes.AmmoPass;

namespace Ruzizezare.Play.Passes;

/// <summary>What client and server know of the ammo passes stays the same, whatever happens to the line and the time.</summary>
public class PassTests
{
    /// <summary>He rolls, claims and buys until both passes are complete, while the line breaks again and again.</summary>
    [Fact]
    public async Task EveryRollAndRewardCountsOnceHoweverOftenTheLineBreaks()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1 });
        var cable = new Cable(server);
        await Task.Factory.StartNew(() =>
        {
            using var player = Enter(server, cable, rolls: 600);
            // A fixed seed breaks the line at the same turns in each run.
            var chance = new Random(1);
            foreach (var pass in Passes(player))
            {
                for (var turn = 0; !pass.IsComplete; turn++)
                {
                    player.LiveUntil(static () => Network.IsConnected);
                    var (waits, before) = (true, pass.Data.Points);
                    // The first four multipliers take turns: turn 5 uses the one at index 1.
                    pass.Roll(pass.Table.Multipliers![turn % 4], Stage.Current.Root, () => waits = false);
                    // About one turn in eight loses the line right after the roll was asked for,
                    // when the request or its answer may still be under way.
                    if (chance.Next(8) == 0)
                        player.LoseLine(cable);
                    // Either sign is enough to go on, the callback or the risen points, as a break
                    // may come between the roll and its answer.
                    player.LiveUntil(() => !waits || pass.Data.Points > before);
                    if (turn % 10 == 0)
                        pass.ClaimAll();
                }
                // Asked for more than once, as screens do.
                pass.ClaimFinalTier();
                pass.ClaimFinalTier();
                // Kept from before the purchase, so that the wait below can see the bought rolls
                // arrive although the line is cut at once.
                var rolls = pass.Data.Rolls;
                pass.BuyRolls(Stage.Current.Root, static _ => { }, static () => { });
                player.LoseLine(cable);
                // Three things must come together: the free reward of the last tier is no longer
                // waiting, the rolls have grown and the line is back.
                player.LiveUntil(() => !pass.Waits(pass.Tier, isFree: true) && pass.Data.Rolls > rolls && Network.IsConnected);
                if (pass.CountWaiting(pass.Tier) > 0)
                    pass.ClaimAll();
                player.LiveUntil(() => pass.CountWaiting(pass.Tier) == 0);
            }
            CompareWithServer(player);
        }, TaskCreationOptions.LongRunning);
    }

    /// <summary>Won or lost, what the table has told is what he has. Checkers pay in the one game, and what lies on the board in the other.</summary>
    [Theory]
    [InlineData(RoomType.Classic)]
    [InlineData(RoomType.Hypergammon)]
    public async Task GamesBringWhatTheTableTells(RoomType roomType)
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, Haste = 1000 });
        await Task.Factory.StartNew(() =>
        {
            using var player = Enter(server, server, rolls: 4);
            var earned = 0;
            // A game may bring no ammo at all, so he plays on until one does. Only that last game
            // adds to the sum.
            while (earned == 0)
            {
                player.PlayGame(roomType, game => Assert.Equal(roomType == RoomType.Hypergammon, game.IsAmmoEnabledForGame(AmmoType.ReroZurer)));
                earned += GameManager.I.lastGameEnd!.AmmoRewardOf(AmmoType.ReroZurer);
                player.LeaveTable();
            }
            // He entered with 4 rolls, so a game that told of 3 must leave him with 7.
            Assert.Equal(4 + earned, player.User.Part<ReroZurerManager>().Data.Rolls);
            CompareWithServer(player);
        }, TaskCreationOptions.LongRunning);
    }

    /// <summary>The event ends before his eyes, and begins anew soon after.</summary>
    [Fact]
    public async Task WhatWaitsAtTheEndComesByItselfOnce()
    {
        var clock = new Later();
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, Clock = clock });
        await Task.Factory.StartNew(() =>
        {
            using var player = Enter(server, server, rolls: 0);
            var pass = player.User.Part<ReroZurerManager>();
            // The points go straight into the server's books, past the client, which learns of
            // them only by asking again in OnReconnected.
            server.Accounts.Change(books => server.Get<Server.Passes.ReroZurer>().Change(books, books.FindByDevice(player.Device)!.Id, static record => record.Round.Points = 1000));
            pass.OnReconnected();
            player.LiveUntil(() => pass.Tier > 0);
            var gold = player.User.gold;
            // Adds up the gold of the free rewards from tier 1 to the tier reached: at tier 3
            // those of tiers 1, 2 and 3.
            var due = Enumerable.Range(1, pass.Tier).Sum(tier => RewardLists.GetTotalGold(pass.GetTier(tier).freeRewards));
            // The server's clock and the client's countdown are moved separately. Both must reach
            // the end, or one side would still take the event for running.
            clock.Days = 7;
            pass.Data.SecondsToEnd = .1;
            // Other events end meanwhile, too, and bring what they owe.
            player.LiveUntil(() => player.User.gold >= gold + due && pass.Data is { SecondsToEnd: 0, SecondsToNext: > 0 });
            clock.Days = 8;
            // The same pair of steps for the new beginning, where the points must start again from
            // 0.
            pass.Data.SecondsToNext = .1;
            player.LiveUntil(() => pass is { IsLive: true, Data.Points: 0 });
            Assert.Empty(player.Errors);
        }, TaskCreationOptions.LongRunning);
    }

    /// <summary>He presses on while the dice roll. When none are left, new ones are offered by themselves.</summary>
    [Fact]
    public async Task TheKeyThatRollsBuysNoRolls()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1 });
        await Task.Factory.StartNew(() =>
        {
            using var player = Enter(server, server, rolls: 2);
            // With gems in his purse he could afford new rolls. If he had none, the test would
            // pass without proving anything.
            server.Accounts.Change(books => books.Give(books.FindByDevice(player.Device)!.Id, gems: 1000));
            player.SignInAgain();
            var pass = player.User.Part<ReroZurerManager>();
            var gems = player.User.gems;
            ModalManager.I.OpenModal(ModalNames.ReroZurerModal);
            player.LiveUntil(() =>
            {
                player.Press(Key.Enter);
                player.LiveFor(.7);
                return pass.Data.Rolls == 0 && ModalManager.I.IsModalOpenByName(ModalNames.TumblerDicePurchaseModal);
            });
            // The offer is open now, and five more presses must not accept it. A purchase would
            // show as fewer gems or as rolls above 0.
            for (var presses = 0; presses < 5; presses++)
            {
                player.Press(Key.Enter);
                player.LiveFor(.7);
            }
            Assert.Equal((gems, 0), (player.User.gems, pass.Data.Rolls));
        }, TaskCreationOptions.LongRunning);
    }

    /// <summary>
    /// The first sign-in creates the account that FindByDevice looks for, and the second brings the
    /// changed books to the client. The caller has to dispose the player.
    /// </summary>
    private static OnlinePlayer Enter(GameServer server, Cable way, int rolls)
    {
        var player = new OnlinePlayer(way, seed: 1);
        player.SignIn();
        server.Accounts.Change(books =>
        {
            var account = books.FindByDevice(player.Device)!.Id;
            books.Change<Profile>(account, static profile => profile.Xp = 1_000_000);
            foreach (var pass in new ServerPass[] { server.Get<Server.Passes.ReroZurer>(), server.Get<Server.Passes.VadavariRero>() })
                pass.Change(books, account, record => record.Round.Rolls = rolls);
        });
        player.SignInAgain();
        return player;
    }

    private static AmmoPass[] Passes(OnlinePlayer player) => [player.User.Part<ReroZurerManager>(), player.User.Part<VadavariReroManager>()];

    /// <summary>
    /// CatchUp comes first, so that nothing still under way counts as a difference. Then the purse
    /// and the passes are noted, and a new sign-in must show the same.
    /// </summary>
    private static void CompareWithServer(OnlinePlayer player)
    {
        player.CatchUp();
        var (purse, known) = (player.Purse, Know());
        player.SignInAgain();
        Assert.Equal((purse, known), (player.Purse, Know()));
        Assert.Empty(player.Errors);

        // Looks the passes up at each call, so that the second call reads what the new sign-in has
        // brought.
        string Know() => string.Join(" | ", Passes(player).Select(static pass => $"{pass.Data.Points} points, {pass.Data.Rolls} rolls, {pass.CountWaiting(pass.Tier)} wait"));
    }
}
