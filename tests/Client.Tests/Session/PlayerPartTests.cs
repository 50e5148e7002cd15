/*
 * Checks that parts which features hang onto the player's data get the record, the games and the
 * time, and that a change of the purse reaches the header. Event notes what it is told, and Broken
 * throws at each of the same three calls. Both are registered in the catalog before the stage and
 * the user data are made from it.
 */
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Tests.Session;

public class PlayerPartTests
{
    [Fact]
    public void AFeaturesPartReadsCountsAndHearsOfGamesWhateverOthersDo()
    {
        var catalog = Catalog.From(typeof(Launch).Assembly);
        // Registered before Event, so an exception that got through would keep Event from its
        // turn.
        catalog.PlayerPart<Broken>();
        catalog.PlayerPart<Event>();
        using var driver = new StageDriver(catalog);
        var user = UserManager.I.userData = new UserData(new UserPayload { coins = 7 });
        user.UpdateUserDataOnGameEnd(new GameEnd { seasonPoints = 5 }, new GameConfiguration { gameMode = GameMode.Private }, hasWon: true);
        // Longer than the 2 seconds that Event counts down, so its time runs out on the way.
        driver.Run(2.5);
        var part = user.Part<Event>();
        // 7 coins from the record, 5 points from the game, and one end although time went on after
        // it.
        Assert.Equal((7, 5, 0, 1), (part.Gold, part.Points, part.SecondsLeft, part.Ends));
        // Broken fails in three ways: reading, game and time. Time may fail many times, so the
        // problems are cut down to what failed and counted once each.
        Assert.Equal(3, driver.Problems.Select(static problem => problem.Split(" failed")[0]).Distinct().Count());
    }

    /// <summary>Whatever fills or empties it: the header shows what the purse holds.</summary>
    [Fact]
    public void EveryChangeOfThePurseIsSeen()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        var user = UserManager.I.userData = new UserData(new UserPayload { coins = 100 });
        var header = driver.Add(new ConsumableButton(GameCurrencyType.Gold)).Find<Counter>()!;
        // The gold given is the new total and not an addition: 150, where adding would show 250.
        // The payment of 100 then leaves 50.
        user.Take(new() { gold = 150 });
        Assert.Equal("150", header.Text);
        user.Pay(new() { cost = 100 });
        Assert.Equal("50", header.Text);
    }

    private sealed class Event : PlayerPart
    {
        public double SecondsLeft = 2;
        public long Gold;
        public int Points, Ends;

        protected override void Read(UserPayload record) => Gold = record.coins;

        public override void OnGameEnd(GameEnd result, GameConfiguration config, bool hasWon) => Points += result.seasonPoints;

        public override void Count(double elapsed)
        {
            // RunsOut changes the field through the reference. After 2.5 of 2 seconds the test
            // finds 0 there, not a negative rest.
            if (RunsOut(ref SecondsLeft, elapsed))
                AtEnd(() => Ends++);
        }
    }

    private sealed class Broken : PlayerPart
    {
        protected override void Read(UserPayload record) => throw new InvalidOperationException("reading");

        public override void OnGameEnd(GameEnd result, GameConfiguration config, bool hasWon) => throw new InvalidOperationException("game");

        public override void Count(double elapsed) => throw new InvalidOperationException("time");
    }
}
