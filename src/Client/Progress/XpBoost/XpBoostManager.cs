using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Progress;

/// <summary>The event in which wins in a row multiply the experience of a game.</summary>
public sealed class XpBoostManager : PlayerPart
{
    private const int LongestXpBoostStreak = 3;

    private static XpBoostConfig Table => ConfigManager.I.GetConfig<XpBoostConfig>();

    public XpBoostData Data { get; private set; } = new();

    protected override void Read(UserPayload record) => Data = record.xpBoostData ?? new();

    public override void OnGameEnd(GameEnd result, GameConfiguration config, bool hasWon)
    {
        if (config.IsXpBoostApplicable())
            Data.Count(result.wasXPBoostLiveAtStart, hasWon);
    }

    public override void OnMissedGame(UserPayload record) => SetXpBoostData(record.xpBoostData ?? Data);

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

    /// <summary>The streak that the last game has ended can be bought back now.</summary>
    public bool CanRevive() => Data.canRecover && IsXpBoostEventActive() && !IsSuperBoostActive() && Data.eventEndTime > Table.recoverBeforeEndInSeconds;

    public int GetRevivingGems() => Table.GetRevivingGems(Data.currentEventID, Data.previousWinStreak);

    /// <summary>The server has taken the price.</summary>
    public void Revive(XpBoostStreakRevive answer)
    {
        if (answer.errorCode != 0)
            return;
        Data.eventWinStreak = answer.streakToRevive;
        Data.canRecover = false;
        EventManager.I.TriggerEvent(EventType.OnXpBoostRecovered);
        EventManager.I.TriggerEvent(EventType.XpBoostUpdate);
    }

    public bool IsSuperBoostActive() => User.superBoostTime > 0;

    /// <summary>Seconds until the boost that counts now is over; 0 while there is none. The super boost goes on through the event's days of rest.</summary>
    public double EndsIn => IsSuperBoostActive() ? User.superBoostTime : Math.Max(0, Data.eventEndTime);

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
        var multipliers = Table.GetXpMultipliers(Data.currentEventID);
        return streak <= multipliers.Count ? multipliers[streak - 1] : 1;
    }
}
