using Ruzizezare.Rules.Judgement;

namespace Ruzizezare.Rules;

/// <summary>How likely a player is to win.</summary>
public static class Forecast
{
    public static double GetWinRate(in this Position position, int seat, int mover)
    {
        var board = Board.Of(in position, mover);
        double chance = Judge.For(in board).Look(in board).Win;
        return seat == mover ? chance : 1 - chance;
    }
}
