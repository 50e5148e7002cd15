using Ruzizezare.Client.Game;
using Ruzizezare.Client.Platform;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Play.Table;

/// <summary>The winner of a game watches the clip that its end offers him.</summary>
public class ClipTests
{
    private const long Stake = 100;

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
        var before = winner.Purse.Gold;
        var reward = winner.Ask(static () => ConfigManager.I.GetConfig<AdRewardConfig>().gameEndReward![(int)Stake]["win"].currencyCount);
        var isRematch = what is Meanwhile.RematchBegins or Meanwhile.RematchEnds;
        if (isRematch)
            AskForRematch(winner);
        winner.Click<Button>(static button => button is { Name: "Bonus", InvitesClick: true }, "the clip");
        winner.WaitFor(static () => AdsManager.I.AdsOpen > 0, "for the clip to open");
        if (isRematch)
        {
            AskForRematch(table.OpponentOf(winner));
            winner.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the next game");
        }
        if (what is Meanwhile.LineBreaks or Meanwhile.RematchEnds)
            table.WhileCutOff(winner, () =>
            {
                WatchToTheEnd();
                if (isRematch)
                    table.OpponentOf(winner).WaitFor(static () => GameManager.I.gameState == GameState.Over, "for its end");
            });
        else
            WatchToTheEnd();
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

    private static void AskForRematch(TablePlayer player) => player.Click<Button>(static button => button is { Name: "Rematch", InvitesClick: true }, "to want a rematch");
}
