using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Progress;

/// <summary>The player's way along the trophy road. What he has reached stays his, though trophies can be lost again.</summary>
public sealed class TrophyRoadManager : PlayerPart
{
    public TrophyData Data { get; private set; } = new();

    public static TrophyRoadConfig Table => ConfigManager.I.GetConfig<TrophyRoadConfig>();

    public static TrophyRoadManager? Own => UserManager.I.userData?.Part<TrophyRoadManager>();

    /// <summary>The server has switched it on for this player.</summary>
    public bool IsOn => Data.IsTrophyRoadEnabled;

    /// <summary>Trophies are shown also without a road. They are only counted then.</summary>
    public bool isOldTrophyEnabled;

    public bool AreTrophiesShown => IsOn || isOldTrophyEnabled;

    public int MaxTrophiesReached => Math.Max(Data.MaxTrophyReached, Data.Trophy);

    protected override void Read(UserPayload record) => (Data, isOldTrophyEnabled) = (record.trophyData ?? new(), record.IsExperimentOn(Experiment.OldTrophies));

    /// <summary>The change is the server's. What has been seen stays as it was, so that the new part of the way can be shown.</summary>
    public override void OnGameEnd(GameEnd result, GameConfiguration config, bool hasWon)
    {
        if (result.trophyDelta is not { } change)
            return;
        Data.Trophy += change.Trophy;
        if (config.GetBetOption().betID is { Length: > 0 } bet)
            (Data.TrophyProgressByBetID ??= [])[bet] = Data.TrophyProgressByBetID.GetValueOrDefault(bet) + change.Trophy;
        Data.MaxTrophyReached = MaxTrophiesReached;
        EventManager.I.TriggerEvent(EventType.TrophyDataUpdated);
    }

    public override void OnMissedGame(UserPayload record) => Replace(record.trophyData);

    /// <summary>The player has other trophies now. Nothing is shown as won that he no longer has.</summary>
    internal void Replace(TrophyData? trophies)
    {
        if (trophies == null)
            return;
        Data = trophies;
        if (GamePrefs.GetInt(Prefs.TrophyProgressSeenInLobby) > Data.Trophy)
            MarkAsSeenInLobby();
        EventManager.I.TriggerEvent(EventType.TrophyDataUpdated);
    }

    public bool IsMilestoneRewardsClaimed(int milestone) => Data.ClaimedMilestones?.GetValueOrDefault(milestone) == true;

    /// <summary>How many rewards wait up to so many trophies.</summary>
    public int GetUnclaimedMilestonesCount(int trophies) => Table.Road.Count(milestone => milestone.targetTrophies <= trophies && !IsMilestoneRewardsClaimed(milestone.milestoneID));

    /// <summary>The road has shown all that was won.</summary>
    public void MarkAsViewed()
    {
        (Data.LastViewedTrophies, Data.MaxViewedTrophies) = (Data.Trophy, MaxTrophiesReached);
        MarkAsSeenInLobby();
        EventManager.I.TriggerEvent(EventType.ViewedTrophiesUpdated);
    }

    public void MarkAsSeenInLobby()
    {
        GamePrefs.SetInt(Prefs.TrophyProgressSeenInLobby, Data.Trophy);
        GamePrefs.Flush();
    }

    internal void MarkAsClaimed(params IEnumerable<int> milestones)
    {
        foreach (var milestone in milestones)
            (Data.ClaimedMilestones ??= [])[milestone] = true;
    }
}
