using Ruzizezare.Client.Core;
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Progress;

/// <summary>The event in which wins in a row multiply the experience of a game.</summary>
public sealed class XpBoost : PlayerPart
{
    private const int LongestXpBoostStreak = 3;

    public XpBoostData Data { get; private set; } = new();

    protected override void Read(UserPayload record) => Data = record.xpBoostData ?? new();

    /// <summary>After a loss the former streak is kept for a while: the player may buy it back.</summary>
    public override void OnGameEnd(GameEnd result, GameConfiguration config, bool hasWon)
    {
        if (!config.IsXpBoostApplicable())
            return;
        var wasLiveAtStart = result.wasXPBoostLiveAtStart;
        Data.canRecover = wasLiveAtStart && !hasWon && Data.eventWinStreak > 0;
        if (wasLiveAtStart)
            Data.eventWinStreak = hasWon ? Data.eventWinStreak + 1 : 0;
        if (!Data.canRecover)
            Data.previousWinStreak = Data.eventWinStreak;
    }

    public override void Count(double elapsed)
    {
        if (!(RunsOut(ref Data.eventEndTime, elapsed) | RunsOut(ref Data.nextEventStartTime, elapsed)))
            return;
        ResetXpBoostData();
        Ask(UserPayloadURI.GetXpBoostData);
    }

    public void SetXpBoostData(XpBoostData data)
    {
        Data = data;
        EventManager.I.TriggerEvent(EventType.XpBoostUpdate);
    }

    public void ResetXpBoostData()
    {
        Data.previousWinStreak = Data.eventWinStreak = 0;
        Data.canRecover = false;
    }

    public bool IsXpBoostEventActive() => FeatureManager.I.IsFeatureUnlocked(FeatureType.XP_BOOST) && Data.eventEndTime > 0;

    public int GetXpBoostStreak() => IsXpBoostEventActive() ? Math.Min(Data.eventWinStreak, LongestXpBoostStreak) : 0;

    /// <summary>What the experience of a game is multiplied with; from the second win in a row on it is more than 1.</summary>
    public float GetXpBoostMultiplier()
    {
        var streak = GetXpBoostStreak();
        if (streak < 2)
            return 1;
        var multipliers = ConfigManager.I.GetConfig<XpBoostConfig>().GetXpMultipliers(Data.currentEventID);
        return streak <= multipliers.Count ? multipliers[streak - 1] : 1;
    }
}
