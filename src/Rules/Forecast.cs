using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules.Judgement;

namespace Ruzizezare.Rules;

/// <summary>How likely a player is to win.</summary>
public static class Forecast
{
    /// <summary>Where a player can hardly lose, the networks cannot tell how: they see a little of every loss, also of those that the rules exclude.</summary>
    private const float LeastChance = .001f;

    /// <summary>Gets ready in the background, so that no game has to wait when checkers come home.</summary>
    public static void Prepare() => Task.Run(static () => HomeTable.Instance);

    /// <param name="mover">Who rolls next; -1 when the toss has yet to say.</param>
    public static double GetWinRate(in this Position position, int seat, int mover)
    {
        if (mover < 0)
            return (position.GetWinRate(seat, 0) + position.GetWinRate(seat, 1)) / 2;
        var board = Board.Of(in position, mover);
        double chance = Judge.For(in board).Look(in board).Win;
        return seat == mover ? chance : 1 - chance;
    }

    /// <summary>How a player would most likely lose who cannot win any more, for instance because he has left. With a checker borne off there is only one way.</summary>
    public static WinType GetLikeliestLoss(in this Position position, int seat, int mover)
    {
        if (position[seat, Place.Tray] > 0)
            return WinType.Normal;
        var board = Board.Of(in position, mover);
        var seen = Judge.For(in board).Look(in board);
        if (seat != mover)
            seen = seen.Turned();
        float single = Math.Max(1 - seen.Win, LeastChance) - seen.LoseDouble, twofold = seen.LoseDouble - seen.LoseTriple;
        return seen.LoseTriple > Math.Max(single, twofold) ? WinType.Ruzizezare : twofold > single ? WinType.Gammon : WinType.Normal;
    }

    /// <summary>How much more the game would be worth to the player with another roll, in stakes.</summary>
    public static double GetGainOfOtherDice(in this Position position, int seat, int die, int otherDie)
    {
        var board = Board.Of(in position, seat);
        var replies = new Replies(Judge.For(in board));
        return replies.Find(in board, die, otherDie).Points - replies.GetPointsLeft(in board);
    }
}
