namespace Ruzizezare.Rules.Judgement;

/// <summary>Who may turn the cube next.</summary>
internal enum CubeOwner
{
    Both,
    Doubler,
    Taker,
}

/// <summary>
/// What a game is worth to the side that may double, cube and double wins weighed together. Between a cube that neither turns any more and one
/// that is always turned at the best moment, real games lie at about two thirds.
/// </summary>
internal readonly struct Cube
{
    private const float Liveliness = .68f;

    private readonly float win, pointsOfWin, pointsOfLoss, liveliness;

    /// <param name="turnsLeft">Until one side is done. Near the end there is no time to turn the cube back.</param>
    public Cube(in Outlook outlook, float turnsLeft)
    {
        win = Math.Clamp(outlook.Win, .0001f, .9999f);
        pointsOfWin = 1 + Math.Min(2 * win, outlook.WinDouble + outlook.WinTriple) / win;
        pointsOfLoss = 1 + Math.Min(2 * (1 - win), outlook.LoseDouble + outlook.LoseTriple) / (1 - win);
        liveliness = Math.Clamp((turnsLeft - 1) / 5, 0, Liveliness);
    }

    private float TakePoint => (pointsOfLoss - .5f) / (pointsOfWin + pointsOfLoss + .5f);

    private float CashPoint => (pointsOfLoss + 1) / (pointsOfWin + pointsOfLoss + .5f);

    /// <param name="isLast">Whether the taker could not double back.</param>
    public bool IsTake(bool isLast) => GetValueOfTake(isLast) < 1;

    /// <summary>It pays to double, and not to play on for a double win.</summary>
    public bool IsDouble(CubeOwner owner, bool isLast) => Math.Min(GetValueOfTake(isLast), 1) > GetValue(owner, liveliness);

    private float GetValueOfTake(bool isLast) => 2 * GetValue(CubeOwner.Taker, isLast ? 0 : liveliness);

    private float GetValue(CubeOwner owner, float liveliness)
    {
        float dead = win * pointsOfWin - (1 - win) * pointsOfLoss;
        var (low, lowValue) = owner == CubeOwner.Doubler ? (0f, -pointsOfLoss) : (TakePoint, -1f);
        var (high, highValue) = owner == CubeOwner.Taker ? (1f, pointsOfWin) : (CashPoint, 1f);
        float live = win < low ? Between(0, -pointsOfLoss, low, lowValue)
            : win > high ? Between(high, highValue, 1, pointsOfWin)
            : Between(low, lowValue, high, highValue);
        return dead + liveliness * (live - dead);
    }

    private float Between(float from, float fromValue, float to, float toValue) => fromValue + (win - from) / (to - from) * (toValue - fromValue);
}
