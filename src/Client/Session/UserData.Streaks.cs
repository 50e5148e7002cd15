/*
 * Takes the win streaks and the bought boost from the user record and works out from them what
 * screens show. An event is active only while its feature is unlocked and its end time is above 0.
 * The streak getters go through that check, so a streak reads as 0 outside its event, whatever
 * count is stored.
 */
using Ruzizezare.Client.Core;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Session;

public enum OnARollState
{
    Locked = 0,
    Inactive = 1,
    Running = 2,
    Complete = 3,
}

// The two events that reward wins in a row, and the boost that is bought.
public sealed partial class UserData
{
    private const int LongestXpBoostStreak = 3, MaxOnARollWins = 3;

    public XpBoostData xpBoostData = new();
    public OnARollData onARollData = new();
    public int xpMul;   // of the bought boost
    /// <summary>
    /// Seconds left; the countdown in UserManager lowers it by ref, so it must stay a field.
    /// </summary>
    public double superBoostTime;

    private void ReadStreaks(UserPayload record)
    {
        (xpBoostData, onARollData) = (record.xpBoostData ?? new(), record.onARollData ?? new());
        (xpMul, superBoostTime) = (record.xpMultiplier, record.xpMulExpireTime);
    }

    public bool IsXpBoostEventActive() => FeatureManager.I.IsFeatureUnlocked(FeatureType.XP_BOOST) && xpBoostData.eventEndTime > 0;

    /// <summary>
    /// Five wins in a row give 3 here, while the stored count keeps the 5.
    /// </summary>
    public int GetXpBoostStreak() => IsXpBoostEventActive() ? Math.Min(xpBoostData.eventWinStreak, LongestXpBoostStreak) : 0;

    /// <summary>What the experience of a game is multiplied with; from the second win in a row on it is more than 1.</summary>
    public float GetXpBoostMultiplier()
    {
        var streak = GetXpBoostStreak();
        if (streak < 2)
            return 1;
        var multipliers = ConfigManager.I.GetConfig<XpBoostConfig>().GetXpMultipliers(xpBoostData.currentEventID);
        // A streak of 2 takes multipliers[1]; a table too short for the streak gives 1.
        return streak <= multipliers.Count ? multipliers[streak - 1] : 1;
    }

    public void ResetXpBoostData()
    {
        xpBoostData.previousWinStreak = xpBoostData.eventWinStreak = 0;
        xpBoostData.canRecover = false;
    }

    public bool IsOnARollEventActive() => FeatureManager.I.IsFeatureUnlocked(FeatureType.ON_A_ROLL) && onARollData.nextEndTime > 0;

    public int GetOnARollWinCount() => IsOnARollEventActive() ? Math.Min(onARollData.winCount, MaxOnARollWins) : 0;

    public OnARollState GetOnARollState()
    {
        // Comes first because the event check below is false for a locked feature too.
        if (!FeatureManager.I.IsFeatureUnlocked(FeatureType.ON_A_ROLL))
            return OnARollState.Locked;
        if (!IsOnARollEventActive())
            return OnARollState.Inactive;
        return GetOnARollWinCount() == MaxOnARollWins ? OnARollState.Complete : OnARollState.Running;
    }

    /// <summary>
    /// The end time stays, so an active event goes from Complete back to Running.
    /// </summary>
    public void ResetOnARollData()
    {
        onARollData.previousWinCount = onARollData.winCount = onARollData.recoverCount = 0;
        onARollData.canRecover = false;
    }
}
