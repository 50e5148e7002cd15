namespace Ruzizezare.Rules.Judgement;

/// <summary>How a game may end for the side that rolls next, as chances from 0 to 1. A double win or loss includes the triple ones.</summary>
internal readonly record struct Outlook(float Win, float WinDouble, float WinTriple, float LoseDouble, float LoseTriple)
{
    public const int Count = 5;

    /// <summary>What the game is worth on average, in stakes.</summary>
    public float Points => 2 * Win - 1 + WinDouble + WinTriple - LoseDouble - LoseTriple;

    /// <summary>The same for the other side.</summary>
    public Outlook Turned() => new(1 - Win, LoseDouble, LoseTriple, WinDouble, WinTriple);

    /// <summary>The end of a game that the other side has just won.</summary>
    public static Outlook OfLoss(in Checkers loser)
    {
        bool isDouble = (loser.Any & Checkers.Tray) == 0;
        return new Outlook(0, 0, 0, isDouble ? 1 : 0, isDouble && loser.Rear >= Place.ForOpponent(Place.HomeEnd) ? 1 : 0);
    }
}
