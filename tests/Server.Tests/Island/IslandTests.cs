/*
 * Tests the island event through the messages of a player: chests are dug open with hammers,
 * treasures lead a level further, and bombs throw him back unless he pays. Apart from the first
 * test, which plays a game, a test enters one player, puts the wanted state straight into his
 * island record, digs over the wire and looks at the record again. The record is found through the
 * account of the device, so entering comes first. Where time matters, the test moves a clock of
 * its own.
 */
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Island;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Island;
using Ruzizezare.Server.Users;
using Ruzizezare.Worlds;
using static Ruzizezare.Protocol.Island.ZedarovOdadirChestClaimResponseType;

namespace Ruzizezare.Server.Tests.Island;

public class IslandTests
{
    /// <summary>Won or lost, as long as he stays to the end, and only once his level has brought him to the island.</summary>
    [Theory]
    [InlineData(1_000_000, false, 1)]
    [InlineData(1_000_000, true, 0)]
    [InlineData(0, false, 0)]
    public async Task AFinishedGameBringsHammers(int xp, bool quits, int hammers)
    {
        // The board and the dice are fixed so that the game ends after a single roll of the
        // player, with no move to send.
        await using var server = await World.StartAsync(Quick.Settings with { DiceScript = [6, 1, 1, 2, 6, 6], HasBots = true });
        using var player = await Player.EnterAsync(server, "device");
        server.Accounts.Change(books => books.Change<Profile>(books.FindByDevice("device")!.Id, profile => profile.Xp = xp));
        var wish = Quick.OnBoard([23, 23], [5, 5, 5]);
        (wish.gameMode, wish.roomCost) = (GameMode.Public, 100);
        await player.JoinAsync(wish);
        await player.ExpectAsync<GameStartMessage>();
        if (quits)
        {
            await player.SendAsync(new GameQuitMessage { PayloadURI = GamePayloadURI.QuitGame, Payload = new() });
            await player.ExpectAsync<GameQuitMessage>();
        }
        else
        {
            await player.SendAsync(new DiceRollMessage { PayloadURI = GamePayloadURI.DiceRoll, Payload = new DiceRoll() });
            var earned = (await player.ExpectAsync<GameEndMessage>()).Payload!.ammoDelta!;
            Assert.Equal(hammers, earned.GetValueOrDefault((int)AmmoType.ZedarovOdadir).ammoRewardAwarded);
        }
        Assert.Equal(hammers, Look(server).Ammo);
    }

    /// <summary>Nothing is opened without a hammer, twice, by a guessed name, or when the time is over. What was refused costs nothing.</summary>
    [Fact]
    public async Task OnlyChestsThatAreThereOpen()
    {
        var clock = new Calendar();
        await using var server = await World.StartAsync(Quick.Settings with { Clock = clock });
        using var player = await EnterAsync(server);
        var chests = Look(server).Chests;
        Change(server, static island => island.Ammo = 0);
        await RefuseAsync(chests[0].Id);
        Change(server, static island => island.Ammo = 5);
        await RefuseAsync("1-1-99");
        Assert.Equal((0, RewardResponse), await DigAsync(player, chests.Find(static chest => chest.Slot == IslandChests.FirstReward)!.Id));
        await RefuseAsync(chests.Find(static chest => chest.Slot == IslandChests.FirstReward)!.Id);
        Assert.Equal((0, TreasureResponse), await DigAsync(player, chests.Find(static chest => chest.Slot == IslandChests.FirstTreasure)!.Id));
        // The treasure led to level 2, so a chest of level 1 is gone. Of five hammers two were
        // used, and the three refusals cost nothing, which leaves three.
        await RefuseAsync(chests[0].Id);
        Assert.Equal((2, 3), (Look(server).Level, Look(server).Ammo));
        clock.Days = 3;
        Assert.Equal(0, (await DigAsync(player, Look(server).Chests[0].Id)).Error); // what is left may still be used
        // Eight hours later on the same day the grace is over, so a chest that is still closed is
        // refused.
        clock.Hours = 8;
        await RefuseAsync(Look(server).Chests[1].Id);
        clock.Days = 4;
        // The next event starts on level 1 without hammers, but what the player has learnt about
        // chests stays. The pattern with var matches whatever it gets and just names one reading,
        // so that the three values come from the same record.
        Assert.Equal((1, 0, true), Look(server) is var next ? (next.Level, next.Ammo, next.KnowsChests) : default);

        async Task RefuseAsync(string id)
        {
            var before = Look(server).Ammo;
            Assert.NotEqual(0, (await DigAsync(player, id)).Error);
            Assert.Equal(before, Look(server).Ammo);
        }
    }

    /// <summary>Whoever closes the program on a bomb has not escaped it. His first one is forgiven.</summary>
    [Theory]
    [InlineData(true, 4, 0)]
    [InlineData(false, 6, 70)]
    public async Task ABombGoesOffAlsoWhenNobodyLooks(bool knowsBombs, int level, int gold)
    {
        var clock = new Calendar();
        await using var server = await World.StartAsync(Quick.Settings with { Clock = clock });
        using var player = await EnterAsync(server);
        // The bomb is met on level 6 with 70 gold in the bag. Whoever knows bombs falls to level 4
        // and loses the bag, and whoever meets his first one keeps both.
        Change(server, island =>
        {
            (island.Ammo, island.Level, island.KnowsBombs) = (5, 6, knowsBombs);
            island.Bag = [new() { type = GameRewardType.Gold, gold = 70 }];
            island.Chests = [new() { Id = "bomb", Slot = "back-1", Holds = BombResponse }];
        });
        Assert.Equal((0, BombResponse), await DigAsync(player, "bomb"));
        // The hour passes without an answer to the bomb, and the sign-in stands for a client that
        // was closed and opened again.
        clock.Hours = 1;
        await player.SignInAsync();
        await player.SendAsync(new WireMessage { PayloadURI = UserPayloadURI.LobbyInfoGetReq }, RouterHeader.User);
        await player.ExpectAsync<Protocol.Lobby.LobbyInfoGetMessage>();
        Assert.Equal((level, gold), (Look(server).Level, RewardLists.GetTotalGold(Look(server).Bag)));
    }

    /// <summary>A client that digs on has neither paid for the bomb nor lost its bag.</summary>
    [Fact]
    public async Task NoChestOpensBesideABombThatHasToBePaid()
    {
        var clock = new Calendar();
        await using var server = await World.StartAsync(Quick.Settings with { Clock = clock });
        using var player = await EnterAsync(server);
        Change(server, static island =>
        {
            (island.Ammo, island.Level, island.KnowsBombs) = (9, 6, true);
            island.Bag = [new() { type = GameRewardType.Gold, gold = 70 }];
            island.Chests = [new() { Id = "bomb", Holds = BombResponse }, new() { Id = "other", Holds = BombResponse }, new() { Id = "reward", Holds = RewardResponse }];
        });
        // Nine hammers less this one make eight. The refused dig after it takes none, and level
        // and bag stay as they are while the bomb waits.
        Assert.Equal((0, BombResponse), await DigAsync(player, "bomb"));
        Assert.NotEqual(0, (await DigAsync(player, "reward")).Error);
        Assert.Equal((6, 8, 1), Look(server) is var waiting ? (waiting.Level, waiting.Ammo, waiting.Bag.Count) : default);

        server.Accounts.Change(static books => books.Give(books.FindByDevice("device")!.Id, gems: 60));
        await player.SendAsync(new WireMessage { PayloadURI = UserPayloadURI.ReviveZedarovOdadirLevel }, RouterHeader.User);
        Assert.Equal(0, (await player.ExpectAsync<IslandMessage<ZedarovOdadirLevelReviveResponse>>()).Payload!.ErrorCode);
        Assert.Equal((0, RewardResponse), await DigAsync(player, "reward"));

        // The reward took the hammers to seven and this second bomb takes them to six. Nobody pays
        // for it, so a minute later the player is back on level 4 with an empty bag.
        Assert.Equal((0, BombResponse), await DigAsync(player, "other"));
        clock.Minutes = 1;
        Assert.NotEqual(0, (await DigAsync(player, "reward")).Error);
        Assert.Equal((4, 6, 0), Look(server) is var thrownBack ? (thrownBack.Level, thrownBack.Ammo, thrownBack.Bag.Count) : default);
    }

    /// <summary>The event goes on while the host changes it. Who has had the last treasure keeps it, and everybody else still finds one, with all that is in his bag.</summary>
    [Theory]
    [InlineData(8, 7, false)] // further out than the island now reaches
    [InlineData(4, 7, false)] // thrown back by a bomb
    [InlineData(10, 10, true)]
    [InlineData(3, 3, true)] // the island was smaller
    public async Task AnotherNumberOfLevelsTakesTheLastTreasureFromNobody(int level, int finished, bool isDone)
    {
        var table = new ZedarovOdadirConfig { version = 9, NumLevels = 5, EventCompleteRewards = [new() { type = GameRewardType.Gold, gold = 10_000 }] };
        await using var server = await World.StartAsync(Quick.Settings with { Tables = [table] });
        using var player = await EnterAsync(server);
        Change(server, island =>
        {
            (island.Ammo, island.Level, island.FinishedLevels) = (9, level, finished);
            island.Bag = [new() { type = GameRewardType.Gold, gold = 70_000 }];
            island.Chests = [new() { Id = "treasure", Holds = TreasureResponse, IsOpen = isDone }, new() { Id = "other", Holds = RewardResponse }];
        });
        var before = GetGold();
        // Digs from treasure to treasure until the event counts as complete. A record that is done
        // skips the loop, and a dig that is refused, at the latest for lack of hammers, fails the
        // test instead of looping on.
        while (Look(server) is var island && !server.Get<Server.Island.Island>().IsComplete(island))
            Assert.Equal((0, TreasureResponse), await DigAsync(player, island.Chests.Find(static chest => chest.Holds == TreasureResponse)!.Id));
        // 80,000 is the bag of 70,000 and the last reward of 10,000. It is a lower bound, as
        // treasures on the way may add gold, and a player who was done before must not reach it.
        Assert.Equal(!isDone, GetGold() >= before + 80_000);
        Assert.NotEqual(0, (await DigAsync(player, Look(server).Chests.Find(static chest => !chest.IsOpen)!.Id)).Error);
        // So the client knows that there is nothing more to find.
        Assert.Equal((5, true), server.Accounts.Change(books => server.Get<Server.Island.Island>().Describe(books, books.FindByDevice("device")!.Id).CurrLevelData!) is var shown ? (shown.LevelNum, shown.IsClaimed) : default);

        long GetGold() => server.Accounts.Change(static books => books.FindByDevice("device")!.Gold);
    }

    private static async Task<Player> EnterAsync(GameServer server)
    {
        var player = await Player.EnterAsync(server, "device");
        server.Accounts.Change(static books => books.Change<Profile>(books.FindByDevice("device")!.Id, static profile => profile.Xp = 1_000_000));
        return player;
    }

    /// <summary>
    /// A refusal is answered as well, with an error code other than zero, so the wait for an answer
    /// ends in both cases.
    /// </summary>
    private static async Task<(int Error, ZedarovOdadirChestClaimResponseType Held)> DigAsync(Player player, string id)
    {
        await player.SendAsync(new IslandMessage<ZedarovOdadirChestClaimRequest> { PayloadURI = UserPayloadURI.ClaimZedarovOdadirChest, Payload = new() { ChestId = id } }, RouterHeader.User);
        var answer = (await player.ExpectAsync<IslandMessage<ZedarovOdadirChestClaimResponse>>()).Payload!;
        return (answer.ErrorCode, answer.ResponseType);
    }

    /// <summary>
    /// Open brings the record up to date with the clock before it returns it: a new event shows
    /// here without a message from the client. The name is written out because Island alone would
    /// mean the namespace of these tests.
    /// </summary>
    private static IslandRecord Look(GameServer server) => server.Accounts.Change(books => server.Get<Server.Island.Island>().Open(books, books.FindByDevice("device")!.Id));

    /// <summary>
    /// Takes the record as Open returns it, edits it outside the books and writes it back whole.
    /// Nothing else may change the record in between, or that change is overwritten.
    /// </summary>
    private static void Change(GameServer server, Action<IslandRecord> change)
    {
        var island = Look(server);
        change(island);
        server.Accounts.Change(books => books.Write(books.FindByDevice("device")!.Id, island));
    }
}
