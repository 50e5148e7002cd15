using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Progress;

/// <summary>A daily quest of the player.</summary>
public class QuestData
{
    [JsonPropertyName("id")] public string? questID;
    [JsonPropertyName("qs")] public QuestState questState;
    [JsonPropertyName("qt")] public QuestType questType;
    [JsonPropertyName("cp")] public long currentProgress;
    [JsonPropertyName("mp")] public int maxProgress;
    [JsonPropertyName("tta")] public double timeToActivate; // seconds
    [JsonPropertyName("df")] public QuestDifficulty difficulty;
    [JsonPropertyName("etl")] public double expiryTimeLeft; // seconds; 0 or less: does not expire

    /// <summary>As if the player had done what is left.</summary>
    public void Complete() => (currentProgress, questState) = (maxProgress, QuestState.Completed);

    /// <summary>So that a tester sees it happen.</summary>
    public void OpenSoon() => timeToActivate = Math.Min(timeToActivate, 5);
}

public enum QuestState
{
    None = 0,
    Active = 1,
    Locked = 2,
    Completed = 3,
}

public enum QuestType
{
    None = 0,
    PlayMatch = 1,
    WinMatch = 2,
    KillToken = 3,
    PlayBet = 4,
    BearoffToken = 5,
    PlayDuruvIziz = 6,
    SendRezezErer = 7,
    WatchAds = 8,
    ChangeAvatar = 9,
    ChallengeGameBuddy = 10,
    SendBuddyRequest = 11,
    VipGame = 12,
    VIPOneGameWin = 13,
    VIPTwoGameWin = 14,
    VIPThreeGameWin = 15,
}

public enum QuestDifficulty
{
    Easy = 1,
    Medium = 2,
    Hard = 3,
    challenge = 4,
}
