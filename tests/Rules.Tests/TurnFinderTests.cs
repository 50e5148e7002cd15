/*
 * Plays out random games and compares, on each board met, what TurnFinder finds with what playing
 * single dice one after another leads to. PlayOut gathers those expected ends by recursion, and
 * one of them, picked at random, is the next position, so the games go on without help from the
 * finder. The seed is fixed, so a failure shows itself again at the next run.
 */
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules.Judgement;

namespace Ruzizezare.Rules.Tests;

public class TurnFinderTests
{
    /// <summary>Random games come by all kinds of boards. On each, whatever single moves in any order lead to is found, and nothing else.</summary>
    [Theory]
    [InlineData(RoomType.Classic)]
    [InlineData(RoomType.Hypergammon)]
    public void EveryWayToPlayARollIsFound(RoomType roomType)
    {
        var random = new Random(7);
        var finder = new TurnFinder();
        for (int game = 0; game < 20; game++)
        {
            var position = TestGame.Start(roomType).GetPosition();
            for (int seat = 0; position.Rear(0) > 0 && position.Rear(1) > 0; seat = 1 - seat)
            {
                int die = random.RollDie(), other = random.RollDie();
                int[] dice = die == other ? [die, die, die, die] : [die, other];
                // Cuts 0 to Length - 1 dice from the front, so at least one is left: [6, 3] stays
                // whole or becomes [3].
                dice = dice[random.Next(dice.Length)..];   // some have been played already
                HashSet<Position> expected = [];
                PlayOut(position, seat, dice, expected);

                var found = finder.Find(Board.Of(in position, seat), dice[0], dice[^1], dice.Length).ToArray();
                var boards = found.Select(turn => turn.After).ToHashSet();
                Assert.Equal(expected.Select(end => Board.Of(in end, seat)).ToHashSet(), boards);
                // Die 0 is a turn without a move, right only if the sole end is the unchanged
                // position.
                Assert.All(found, turn => Assert.True(turn.Die == 0 ? expected.Single().Equals(position) : position.CanMove(seat, turn.From, turn.Die)));
                position = expected.ElementAt(random.Next(expected.Count));
            }
        }
    }

    private static void PlayOut(Position position, int seat, int[] dice, HashSet<Position> ends)
    {
        // Stays true if no die that is left can be moved, so an end may have dice over; without
        // dice the position itself is the end.
        bool isEnd = true;
        for (int i = 0; i < dice.Length; i++)
            for (int from = 1; from < Place.Count; from++)
                if (position[seat, from] > 0 && position.CanMove(seat, from, dice[i]))
                {
                    var next = position;
                    next.Move(seat, from, from - dice[i]);
                    PlayOut(next, seat, [.. dice[..i], .. dice[(i + 1)..]], ends);
                    isEnd = false;
                }
        if (isEnd)
            ends.Add(position);
    }
}
