namespace Ruzizezare.Rules;

/// <summary>How likely a player is to win, judged by how far both still have to go.</summary>
public static class Forecast
{
    // Fitted to the ends of thousands of games between computer players. While checkers can still be hit, a lead counts for half.
    private const double RaceWeight = 1.23, ContactWeight = .56;

    /// <summary>What it is worth to be the next to roll, in pips.</summary>
    private const int RollAhead = 4;

    public static double GetWinRate(in this Position position, int seat, int mover)
    {
        int own = position.PipCount(seat), other = position.PipCount(1 - seat);
        int lead = other - own + (seat == mover ? RollAhead : -RollAhead);
        return 1 / (1 + Math.Exp(-(position.HasContact() ? ContactWeight : RaceWeight) * lead / Math.Sqrt(own + other + 1)));
    }

    private static bool HasContact(in this Position position) => position.Rear(0) + position.Rear(1) > Place.Bar;
}
