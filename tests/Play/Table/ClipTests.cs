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
        LineBreaks,
        WindowCloses,
    }

    [Theory]
    [InlineData(Meanwhile.Nothing)]
    [InlineData(Meanwhile.RematchBegins)]
    [InlineData(Meanwhile.LineBreaks)]
    [InlineData(Meanwhile.WindowCloses)]
    public async Task WhoeverHasWatchedAClipIsPaidWhateverHappensMeanwhile(Meanwhile what)
    {
        await using var table = await TwoAtTheTable.SitDown(seed: 1);
        foreach (var player in table.Players)
            player.WaitFor(static () => GameManager.I.gameState == GameState.Over, "for the end");
        foreach (var player in table.Players)
            player.Live(3);
        var winner = table.Players.Single(static player => player.Look(static game => game.GetSelfPlayer()!.rank) == 1);
        var before = winner.Purse.Gold;
        var reward = winner.Ask(static () => ConfigManager.I.GetConfig<AdRewardConfig>().gameEndReward![(int)Stake]["win"].currencyCount);
        if (what == Meanwhile.RematchBegins)
            AskForRematch(winner);
        winner.Click<Button>(static button => button is { Name: "Bonus", InvitesClick: true }, "the clip");
        winner.WaitFor(static () => AdsManager.I.AdsOpen > 0, "for the clip to open");
        if (what == Meanwhile.RematchBegins)
            AskForRematch(table.OpponentOf(winner));
        if (what == Meanwhile.LineBreaks)
            table.WhileCutOff(winner, WatchToTheEnd);
        else
            WatchToTheEnd();
        table.OpponentOf(winner).Live(5);
        Assert.Equal(before + reward - (what == Meanwhile.RematchBegins ? Stake : 0), table.Server.GetPurse(winner.Device).Gold);
        if (what != Meanwhile.WindowCloses)
            winner.WaitFor(() => UserManager.I.userData!.GetSeen(GameCurrencyType.Gold) == table.Server.GetPurse(winner.Device).Gold, "to see it in his purse");

        void WatchToTheEnd()
        {
            winner.Live(HouseAds.Seconds + .5);
            if (what == Meanwhile.WindowCloses)
                winner.Dispose();
            else if (what == Meanwhile.RematchBegins)
                // Somebody waits for him at the table, so it goes by itself.
                winner.WaitFor(static () => !ScreenState.I.IsAdOpen, "for his table");
            else
                winner.Click<Button>(static button => button is { Name: "CloseAd", InvitesClick: true }, "the clip away");
        }
    }

    private static void AskForRematch(TablePlayer player) => player.Click<Button>(static button => button is { Name: "Rematch", InvitesClick: true }, "to want a rematch");
}
