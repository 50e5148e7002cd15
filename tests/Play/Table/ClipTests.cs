/*
 * Plays whole games through simulated clients against a test server and checks what watching a
 * clip brings once a game is over. One test lets the winner open the bonus clip, then starts a
 * rematch, breaks his line or closes his window, and compares his gold on the server. The other
 * strips a player down to his stake, lets the clock beat him and follows the clip into a next
 * game. Steps wait on client state such as AdsOpen and gameState, so their order matters.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Platform;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Rules;
using Ruzizezare.Server;
using Ruzizezare.Worlds;

namespace Ruzizezare.Play.Table;

/// <summary>What the end of a game offers to whoever watches a clip.</summary>
public class ClipTests
{
    /// <summary>
    /// Key into the reward table for the first test, and the cost of the table where the second
    /// test expects to land.
    /// </summary>
    private const long Stake = 100;

    /// <summary>
    /// What happens between opening the clip and being paid. RematchEnds cuts the winner's line
    /// just as LineBreaks does; the two differ in whether a new game runs meanwhile.
    /// </summary>
    public enum Meanwhile
    {
        Nothing,
        RematchBegins,
        RematchEnds,
        LineBreaks,
        WindowCloses,
    }

    /// <param name="rematch">What it has brought him by then. If he is away it ends by the clock, and it is his opponent's turn.</param>
    [Theory]
    [InlineData(Meanwhile.Nothing, 0)]
    [InlineData(Meanwhile.RematchBegins, -100)]
    [InlineData(Meanwhile.RematchEnds, 80)]
    [InlineData(Meanwhile.LineBreaks, 0)]
    [InlineData(Meanwhile.WindowCloses, 0)]
    public async Task WhoeverHasWatchedAClipIsPaidWhateverHappensMeanwhile(Meanwhile what, long rematch)
    {
        await using var table = await TwoAtTheTable.SitDown(seed: 1);
        foreach (var player in table.Players)
            player.WaitFor(static () => GameManager.I.gameState == GameState.Over, "for the end");
        foreach (var player in table.Players)
            player.Live(3);
        var winner = table.Players.Single(static player => player.Look(static game => game.GetSelfPlayer()!.rank) == 1);
        // Taken after the game is over and before a rematch is asked for, so the rematch stake
        // shows up in the difference. RematchBegins gives the reward less 100; RematchEnds gives
        // the reward plus 80, with 100 staked and 180 returned.
        var before = winner.Purse.Gold;
        var reward = winner.Ask(static () => ConfigManager.I.GetConfig<AdRewardConfig>().gameEndReward![(int)Stake]["win"].currencyCount);
        var isRematch = what is Meanwhile.RematchBegins or Meanwhile.RematchEnds;
        if (isRematch)
            winner.AskForRematch();
        winner.Click<Button>(static button => button is { Name: "Bonus", InvitesClick: true }, "the clip");
        winner.WaitFor(static () => AdsManager.I.AdsOpen > 0, "for the clip to open");
        if (isRematch)
        {
            // The opponent agrees once the clip is open, so the next game starts underneath it.
            table.OpponentOf(winner).AskForRematch();
            winner.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the next game");
        }
        // The callback runs with the winner's line cut, so he watches to the end offline. For
        // RematchEnds it also lasts until the opponent's client shows the game over, which keeps
        // the winner away for the whole finish.
        if (what is Meanwhile.LineBreaks or Meanwhile.RematchEnds)
            table.WhileCutOff(winner, () =>
            {
                WatchToTheEnd();
                if (isRematch)
                    table.OpponentOf(winner).WaitFor(static () => GameManager.I.gameState == GameState.Over, "for its end");
            });
        else
            WatchToTheEnd();
        // Time passes through the opponent because the winner's client may be disposed by now. For
        // the same reason the gold is read from the server by device, and the purse on his screen
        // is skipped if the window was closed.
        table.OpponentOf(winner).Live(5);
        Assert.Equal(before + reward + rematch, table.Server.GetPurse(winner.Device).Gold);
        if (what != Meanwhile.WindowCloses)
            winner.WaitFor(() => UserManager.I.userData!.GetSeen(GameCurrencyType.Gold) == table.Server.GetPurse(winner.Device).Gold, "to see it in his purse");

        void WatchToTheEnd()
        {
            winner.Live(HouseAds.Seconds + .5);
            if (what == Meanwhile.WindowCloses)
                winner.Dispose();
            else if (isRematch)
                // Somebody waits for him at the table, so it goes by itself.
                winner.WaitFor(static () => !ScreenState.I.IsAdOpen, "for his table");
            else
                winner.Click<Button>(static button => button is { Name: "CloseAd", InvitesClick: true }, "the clip away");
        }
    }

    /// <summary>He has lost his last gold at a table that one clip does not pay for.</summary>
    [Theory]
    [InlineData(GameMode.Public, 1000, false)]
    [InlineData(GameMode.Public, 1000, true)]
    [InlineData(GameMode.ZidaVuva, 250, false)]
    public async Task AClipForTheNextGameLeadsToOne(GameMode mode, long stake, bool isAllIn)
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, HasAdverts = true, IsDevelopment = true });
        using var player = new TablePlayer(server, seed: 1);
        // Leaves exactly the stake: a purse of 5000 at a table of 1000 spends 4000, and the game
        // takes the rest.
        new ServerView(server).Spend(player.Device, gold: player.Purse.Gold - stake);
        player.Do(() => GameManager.I.Init(new GameConfiguration
        {
            gameMode = mode,
            gameType = GameType.Dudar,
            roomType = RoomType.Classic,
            roomCost = stake,
            isAllInBet = isAllIn,
            isRemoteGame = true,
            showMatchingScreen = false,
            zidaVuvaGameConfig = mode == GameMode.ZidaVuva ? new() { ArenaID = 1, BotID = 2, BotKey = "AN1_B2", BotLevel = 2 } : null,
        }));
        // He is not there, and the server's clock ends the game.
        player.WaitFor(static () => GameManager.I.gameState == GameState.Over, "for the end");
        player.ClickUntil<Button>(static button => button is { Name: "Next", InvitesClick: true }, static () => ModalManager.I.IsModalOpenByName(ModalNames.RewardedAdModal), "to be offered a clip");
        player.Click<Button>(static button => button is { Name: "Watch", InvitesClick: true }, "the clip");
        player.WaitFor(static () => AdsManager.I.AdsOpen > 0, "for the clip to open");
        player.Live(HouseAds.Seconds + .5);
        player.Click<Button>(static button => button is { Name: "CloseAd", InvitesClick: true }, "the clip away");
        player.ClickUntil<Button>(static button => button is { Name: "Next", Text: "NEXT", InvitesClick: true }, static () => GameManager.I.gameState == GameState.Active, "for the next game");
        // The next game costs 100, whether the lost one cost 1000 or 250.
        Assert.Equal(Stake, player.Look(static game => game.gameConfig.roomCost));
    }
}
