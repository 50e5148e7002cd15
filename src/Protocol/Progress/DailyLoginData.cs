using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Progress;

/// <summary>The player's place in the calendar of daily rewards.</summary>
public class DailyLoginData
{
    [JsonPropertyName("ls")] public int loginStreak; // 1 to 7
    [JsonPropertyName("dm")] public int days; // counted towards the gift boxes
    [JsonPropertyName("dn")] public int day; // by which the server knows it again when it is over; older ones don't tell
    [JsonPropertyName("tl")] public double timeLeft; // seconds until the calendar is shown
    [JsonPropertyName("itl")] public double intervalExpireTime; // seconds until the next day
    [JsonPropertyName("ld")] public List<int>? leftDays; // of this calendar, whose reward was never taken
}

/// <summary>A new day in the calendar.</summary>
public class DailyLoginDataUpdate
{
    [JsonPropertyName("LS")] public int loginStreak;
    [JsonPropertyName("DM")] public int days;
    [JsonPropertyName("DN")] public int day;
    [JsonPropertyName("TL")] public double timeLeft;
    [JsonPropertyName("ITL")] public double intervalExpireTime;
    [JsonPropertyName("UC")] public long coins; // paid with this message; older clients add them to the purse
    [JsonPropertyName("UG")] public long gems;
    [JsonPropertyName("LD")] public List<int>? leftDays;
    [JsonPropertyName("ULA")] public List<string>? newUnlockedAvatars;
}

public class ClaimDailyRewardFactor : WireMessage
{
    [JsonPropertyName("RF")] public int rewardFactor; // always 1
}

/// <summary>What a watched advert made of the day's reward.</summary>
public class DailyLoginAdRewardAck
{
    [JsonPropertyName("RM")] public int rewardMultiplier; // 0 if nothing was paid, or for a day that is over
    [JsonPropertyName("EC")] public int errorCode; // 0: paid
    [JsonPropertyName("VIP")] public bool? isForMember; // paid by the club's calendar; older servers don't tell
}
