using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Protocol.Modes;

/// <summary>How a game against a bot of the city went.</summary>
public enum ZidaVuvaMatchConditionEnum
{
    None = 1,
    BotWonNormal = 2,
    BotWonGammon = 3,
    BotWonRuzizezare = 4,
    PlayerWonNormal = 5,
    PlayerWonGammon = 6,
    PlayerWonRuzizezare = 7,
}

/// <summary>The player's results against one bot of the city.</summary>
public class ZidaVuvaBotData
{
    [JsonPropertyName("key")] public string? Key;
    [JsonPropertyName("pr")] public ZidaVuvaMatchConditionEnum PreviousResult;
    [JsonPropertyName("hw")] public ZidaVuvaMatchConditionEnum HighestWin;

    public static ZidaVuvaMatchConditionEnum GetResult(WinType winType, bool hasPlayerWon) =>
        !Enum.IsDefined(winType) ? ZidaVuvaMatchConditionEnum.None
        : (hasPlayerWon ? ZidaVuvaMatchConditionEnum.PlayerWonNormal : ZidaVuvaMatchConditionEnum.BotWonNormal) + (int)winType;
}

public static class ZidaVuvaResults
{
    /// <summary>0 for a plain win, 2 for the best one; -1 before the first.</summary>
    public static int GetBotCrownIndex(this ZidaVuvaMatchConditionEnum best) => Math.Max(-1, best - ZidaVuvaMatchConditionEnum.PlayerWonNormal);
}
