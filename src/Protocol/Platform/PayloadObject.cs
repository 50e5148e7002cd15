using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Platform;

/// <summary>What a push message carries: texts only, numbers among them. Which of them are there depends on its type.</summary>
public class PayloadObject
{
    [JsonPropertyName("TY")] public string type = ""; // see PushType
    [JsonPropertyName("ID")] public string id = "";
    [JsonPropertyName("RC")] public string roomCost = "0";
    [JsonPropertyName("RI")] public string roomId = "";
    [JsonPropertyName("GM")] public string gameMode = "";
    [JsonPropertyName("RT")] public string roomType = "";
    [JsonPropertyName("GT")] public string gameType = "";
    [JsonPropertyName("NM")] public string name = ""; // of the sender, as the next four
    [JsonPropertyName("AV")] public string avatarID = "";
    [JsonPropertyName("FI")] public string frameId = ""; // in an invitation; in any other message the sender's social id
    [JsonPropertyName("PPU")] public string profilePicURL = "";
    [JsonPropertyName("UI")] public string userId = "";
    [JsonPropertyName("fbid")] public string fbid = ""; // of the invited player
    [JsonPropertyName("GC")] public string gameCode = ""; // of the invited player; of the sender in a line of the chat
    [JsonPropertyName("SRK")] public string synergyRank = "";
    [JsonPropertyName("EX")] public string expiry = ""; // in seconds since 1970
    [JsonPropertyName("SCR")] public string synergyScore = "";
    [JsonPropertyName("SGC")] public string senderGameCode = ""; // of a friend who has come
}

/// <summary>Kinds of push messages.</summary>
public static class PushType
{
    public const string GameInvite = "game-invite";
    public const string LobbyChat = "lobby-chat";
    public const string FriendOnline = "online-status-notif";
    public const string FriendJoined = "user-joined-notif";
    public const string LuckyDice = "lucky-dice-notif";
}
