namespace Ruzizezare.Rules;

/// <summary>
/// A place on the board as its owner counts it: in pips to go until the checker is borne off. 0 is the tray, 1 to 24 are the points and
/// 25 is the bar, so a move always counts down and every rule holds for both seats. What is place p to one seat is 25 − p to the other.
/// <para>Points, as messages and the screen number them, run from 0 to 23; seat 0 moves up and seat 1 moves down.</para>
/// </summary>
public static class Place
{
    public const int Tray = 0;
    public const int HomeEnd = 6;
    public const int Bar = 25;
    public const int Count = 26;

    public const int Points = 24;

    /// <summary>The point index of a checker on the bar, and the one under which bearing off is offered.</summary>
    public const int OffBoardPoint = -1;

    public static int OfPoint(int seat, int point) => seat == 0 ? Points - point : point + 1;

    /// <summary>The point of a place. Places below the tray, where a large die ends, give points beyond the board's edge.</summary>
    public static int ToPoint(int seat, int place) => seat == 0 ? Points - place : place - 1;

    public static int ForOpponent(int place) => Bar - place;

    public static bool IsPoint(int point) => point is >= 0 and < Points;
}
