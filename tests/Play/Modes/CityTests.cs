/*
 * Plays games against the bots of the city through a TablePlayer on a server of the test's own,
 * and compares what the client shows with what the server has in its books. MakeGame describes a
 * game against one bot. Begin hands it to the client's GameManager and returns once the game is
 * active, and Win then plays it until it is over. From there the tests click their way back to the
 * city or read what leaving costs. They end with the purse on both sides and with the list of
 * problems, which must be empty.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Modes.ZidaVuva;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Play.Table;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Modes;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Rules;
using Ruzizezare.Server;
using Ruzizezare.Worlds;

namespace Ruzizezare.Play.Modes;

/// <summary>The city of bots as a player sees it, from a game to the crowns over a window.</summary>
public class CityTests
{
    /// <summary>
    /// The key that MakeGame puts together for its default bot: bot 2 gives "AN1_B2". The two have
    /// to agree, or CountCrowns looks at a bot who was not played.
    /// </summary>
    private const string Gardener = "AN1_B2";

    [Fact]
    public async Task WhoeverWinsInTheCityComesBackToItAndFindsHisCrowns()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, IsDevelopment = true });
        using var player = new TablePlayer(server, seed: 1);
        Begin(player, MakeGame().WithLast(1)); // and the gardener has none at home
        Assert.Equal(("Gardener", "NL"), player.Look(static game => (game.GetOpponentPlayer()!.name, game.GetOpponentPlayer()!.countryCode)));
        // With one checker left to bear off the player wins quickly, while the gardener has not
        // borne off any. That makes the win a gammon, on which the count of two crowns below
        // rests.
        Win(player);
        // A click too early only ends what still moves there.
        player.ClickUntil<Button>(static button => button.Text == "LOBBY", static () => ModalManager.I.IsModalOpenByName(ModalNames.ZidaVuvaModal), "to come back to the city");
        // A gammon is worth two of them. The next one to beat is still the first.
        Assert.Equal((0, 2), player.See<ZidaVuvaModal, (int, int)>(static city => (CountCrowns(city, "AN1_B1"), CountCrowns(city, Gardener))));
        Assert.Equal(new ServerView(server).GetPurse(player.Device), player.Purse);
        // A game in the city leaves the count of ordinary games alone, so it is still 0 after a
        // win.
        Assert.Equal(0, player.Ask(static () => UserManager.I.userData!.gameStat.gamesPlayed));
        Assert.Empty(player.Problems);
    }

    [Fact]
    public async Task ALevelWonThereIsCelebratedBeforeTheCityOpensAgain()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, IsDevelopment = true });
        using var player = new TablePlayer(server, seed: 1);
        player.Ask(static () =>
        {
            // One point short of the end of the first level, so that the experience from a single
            // won game is enough to reach the next one.
            var justBelow = ConfigManager.I.GetConfig<LevelConfig>().levels![0].max - 1;
            Network.SendMessageToRouter(new CustomUpdateMessage { RouterHeader = RouterHeader.User, PayloadURI = UserPayloadURI.CustomDataUpdate, Payload = new() { gold = -1, gems = -1, level = 1, xp = justBelow } });
            return true;
        });
        // Sending does not wait for an answer. The game may begin only when the new experience is
        // back in the client's data, or the win would be added to the old sum and bring no new
        // level.
        player.WaitFor(static () => UserManager.I.userData!.xp > 0, "for the experience");
        Begin(player, MakeGame().WithLast(1));
        Win(player);
        player.ClickUntil<Button>(static button => button.Text == "LOBBY", static () => ModalManager.I.IsModalOpenByName(ModalNames.LevelupModal), "for the new level");
        // Gives the city two seconds to open too early. Without them the next check would pass
        // simply because nothing had had time to happen.
        player.Live(2);
        Assert.False(player.Ask(static () => ModalManager.I.IsModalOpenByName(ModalNames.ZidaVuvaModal)));
        // Closing the celebration is what opens the city, so the wait for it has to come after
        // this click.
        player.ClickButton("CONTINUE");
        player.WaitFor(static () => ModalManager.I.IsModalOpenByName(ModalNames.ZidaVuvaModal), "to come back to the city");
        Assert.Equal(new ServerView(server).GetPurse(player.Device), player.Purse);
        Assert.Empty(player.Problems);
    }

    /// <summary>A host may let a bot play for nothing.</summary>
    [Fact]
    public async Task WhoeverLeavesAFreeGameThereReadsThatItCostsNothing()
    {
        var table = (ZidaVuvaConfig)ShippedTables.Read(Path.Combine(ShippedTables.Folder, "zida_vuva_config.json"), typeof(ZidaVuvaConfig))!;
        table.version++;
        // Stake 1 belongs to the game below, which is made with bot 1 and a stake of 0. The price
        // in the table and the one in the game have to be changed together.
        table.GetStake(1)!.betAmount = 0;
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, IsDevelopment = true, Tables = [table] });
        using var player = new TablePlayer(server, seed: 1);
        // The changed table must still pass the rules for tables, so that the test does not rest
        // on one that is invalid. It runs through Ask because the check needs the client's
        // ConfigManager.
        Assert.Empty(player.Ask(() => table.FindFaults(ConfigManager.I).ToArray()));
        var purse = player.Purse;
        Begin(player, MakeGame(bot: 1, stake: 0));
        player.Do(static () => GameManager.I.GameQuit(null));
        player.WaitToRead("Your opponent would like to play on. This game is free, so you lose nothing if you leave.");
        player.ClickButton("QUIT");
        player.WaitFor(static () => GameManager.I.gameState == GameState.Over, "for the end");
        // Client and server must both still have the sum from before the game, so neither a stake
        // nor a loss was booked on either side.
        Assert.Equal((purse, purse), (player.Purse, new ServerView(server).GetPurse(player.Device)));
        Assert.Empty(player.Problems);
    }

    private static void Begin(TablePlayer player, GameConfiguration game)
    {
        player.Ask(() =>
        {
            GameManager.I.Init(game);
            return true;
        });
        player.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the game to begin");
    }

    /// <summary>
    /// Asks before each step whether the game is over. It does not look at who has won, so the
    /// caller must have set up a position that the player wins.
    /// </summary>
    private static void Win(TablePlayer player)
    {
        while (!player.Ask(static () => GameManager.I.gameState == GameState.Over))
            player.PlayOn();
    }

    /// <summary>
    /// Looks for crowns only beneath the first node that has the bot's key as its name, so those of
    /// other bots are not counted. If there is no such node, First throws, and the test fails
    /// instead of reading 0.
    /// </summary>
    private static int CountCrowns(ZidaVuvaModal city, string bot) =>
        city.FindAll<Node>().First(node => node.Name == bot).FindAll<Sprite>().Count(static sprite => sprite.Name == "Crown");

    /// <summary>
    /// The one number sets the bot's ID, key and level together: bot 1 gives "AN1_B1" and level 1.
    /// The default stake goes with the default bot, so whoever passes another bot has to see to the
    /// stake as well.
    /// </summary>
    private static GameConfiguration MakeGame(int bot = 2, long stake = 250) => new()
    {
        gameMode = GameMode.ZidaVuva,
        gameType = GameType.Dudar,
        roomType = RoomType.Classic,
        roomCost = stake,
        showMatchingScreen = false,
        isRemoteGame = true,
        zidaVuvaGameConfig = new() { ArenaID = 1, BotID = bot, BotKey = $"AN1_B{bot}", BotLevel = bot },
    };
}
