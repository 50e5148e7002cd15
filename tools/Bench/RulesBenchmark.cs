using System.Diagnostics;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;
using Ruzizezare.Rules.Bots;

namespace Ruzizezare.Bench;

/// <summary>Single moves on one core, and the choice of a computer player that tries every move out.</summary>
internal sealed class RulesBenchmark : IBenchmark
{
    public void Run()
    {
        var game = SetUp([24, 24, 13, 13, 13, 13, 13, 8, 8, 8, 6, 6, 6, 6, 6], 3);
        var rear = game.GetPlayer(0)!.tokenData[1];
        int[] die = [3];
        var pair = Timing.Microseconds(() =>
        {
            if (game.MoveToken(0, rear.index, die, rear.pointIndex) == null || game.ReverseMove() == null)
                throw new InvalidOperationException("The move was refused.");
        })[0];
        Timing.Print("A move tested, made and taken back", pair, "µs (under 1)");

        // Contact all over the board and as many moves as can be: little that is tried out takes longer.
        int[] spread = [24, 22, 20, 12, 11, 10, 9, 8, 7, 6, 4, 4, 2, 2, 2];
        Timing.Print("A move chosen by 100 games each, two dice", Choose(SetUp(spread, 1, 2)), "ms (under 500)");
        Timing.Print("A move chosen by 100 games each, a double", Choose(SetUp(spread, 1, 1, 1, 1)), "ms (under 500)");
    }

    /// <summary>Milliseconds of the slowest of ten choices, after a few to get warm.</summary>
    private static double Choose(GameData game)
    {
        var turn = new BotTurn(game, 0);
        var random = new Random(1);
        return Enumerable.Range(0, 15).Select(_ =>
        {
            var watch = Stopwatch.StartNew();
            turn.ChooseByPlayOuts(random);
            return watch.Elapsed.TotalMilliseconds;
        }).Skip(5).Max();
    }

    private static GameData SetUp(int[] places, params int[] dice)
    {
        var game = new GameData(new GameConfiguration { roomType = RoomType.Classic });
        for (int seat = 0; seat < 2; seat++)
        {
            var player = new PlayerInfo { index = seat, id = seat == 0 ? "near" : "far" };
            BoardData.PlaceTokens(player, [.. places.Select(place => Place.ToPoint(seat, place))], new int[15]);
            game.AddPlayer(player);
        }
        game.InitPointsData();
        game.GetPlayer(0)!.rolledDices.AddRange(dice);
        return game;
    }
}
