using Ruzizezare.Client.Core;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Engine;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Tests.Lobby;

public sealed class GainTests
{
    [Fact]
    public void WhatIsWonIsCountedAsItLandsAndEndsAtWhatThePurseHolds()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        UserManager.I.userData = new UserData(new UserPayload { coins = 5000, gems = 7 });
        var ended = 0;
        ModalManager.I.OpenHudAnimModal([Won(GameCurrencyType.Gold, 1007), Won(GameCurrencyType.Gem, 7), Won(GameCurrencyType.Gem, 0)], () => ended++);
        driver.Run(.1);
        Assert.Equal(("3993", "0"), Shown());
        // A word from the server meanwhile does not spoil it.
        UserManager.I.AddCoins(1);
        driver.Run(1.2);
        Assert.True(int.Parse(Shown().Gold, null) is > 3993 and < 5001);
        Assert.True(driver.RunUntil(() => Shown() == ("5001", "7"), 2));
        driver.Run(1);
        Assert.Equal((1, false), (ended, ModalManager.I.IsModalOpenByName(ModalNames.HudAnimModal)));

        // With nothing to show, whoever waits goes on at once.
        ModalManager.I.OpenHudAnimModal([Won(GameCurrencyType.Gold, 0)], () => ended++);
        Assert.Equal(2, ended);

        (string Gold, string Gems) Shown() => (Text("Gold"), Text("Gem"));

        string Text(string kind) => driver.Stage.Root.Find<ConsumableButton>(kind)!.Find<Counter>()!.Text;
    }

    private static EventDataCurrency Won(GameCurrencyType type, long amount) => new() { type = type, grant = amount };
}
