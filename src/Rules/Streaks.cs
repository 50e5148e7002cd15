using Ruzizezare.Protocol.Progress;

namespace Ruzizezare.Rules;

/// <summary>How the events that reward wins in a row count games. The client and the server both count by it.</summary>
public static class Streaks
{
    /// <summary>So many wins put a player on a roll.</summary>
    public const int MaxOnARollWins = 3;

    /// <summary>Only a full count can be lost.</summary>
    public static void Count(this OnARollData data, bool hasWon)
    {
        data.canRecover = !hasWon && data.winCount >= MaxOnARollWins;
        if (data.canRecover)
        {
            data.winCount = 0;
            return;
        }
        if (hasWon)
            data.winCount++;
        data.previousWinCount = data.winCount;
    }

    /// <summary>After a loss the former streak is kept for a while: the player may buy it back.</summary>
    public static void Count(this XpBoostData data, bool wasLiveAtStart, bool hasWon)
    {
        data.canRecover = wasLiveAtStart && !hasWon && data.eventWinStreak > 0;
        if (wasLiveAtStart)
            data.eventWinStreak = hasWon ? data.eventWinStreak + 1 : 0;
        if (!data.canRecover)
            data.previousWinStreak = data.eventWinStreak;
    }
}
