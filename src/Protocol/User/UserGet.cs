using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.User;

/// <summary>Signs the player in: who it is, on which device and build, and where the player came from.</summary>
public class UserGet
{
    [JsonPropertyName("nm")] public string? name;
    [JsonPropertyName("fbid")] public string? fbid;
    [JsonPropertyName("apid")] public string? apid;
    [JsonPropertyName("apt")] public string? apToken; // proves that apid is the player's
    [JsonPropertyName("email")] public string? email;
    [JsonPropertyName("pnt")] public string? pnToken; // of push messages
    [JsonPropertyName("fbt")] public string? fbToken; // of the social network, the limited one first
    [JsonPropertyName("ill")] public bool isLimitedLogin; // fbToken is the limited one
    [JsonPropertyName("os")] public int os; // 1 Android, 2 iPhone, 0 any other
    [JsonPropertyName("cv")] public int clientVersion;
    [JsonPropertyName("av")] public string? appVersion;
    [JsonPropertyName("rf")] public string? referrer;
    [JsonPropertyName("ncc")] public string? networkCountryCode; // upper case
    [JsonPropertyName("lcur")] public string? locCurrency;
    [JsonPropertyName("adid")] public string? adid;
    [JsonPropertyName("idfa")] public string? idfa; // the device's advertising id
    [JsonPropertyName("adjc")] public string? campaign;
    [JsonPropertyName("ntwk")] public string? network;
    [JsonPropertyName("lc")] public string? languageCode;
    [JsonPropertyName("fdl")] public bool fbDeviceLogin; // social sign-in is bypassed on this device
    [JsonPropertyName("slt")] public int settingsLoginType; // a sign-in just made in the settings: 1 social network, 2 Apple
    [JsonPropertyName("refId")] public string? reffererId; // whose invite link opened the client
    [JsonPropertyName("bsds")] public BoardSkinData[]? boards;
    [JsonPropertyName("ABI")] public string? activeBoardId;
    [JsonPropertyName("AI")] public string? annoucementData;
}

public class UserGetMessage : WireMessage<UserGet>;

/// <summary>Why the server does not let a player in.</summary>
public enum SignInError
{
    IdentityRefused = 1,
    SocialLoginOff = 2,
    TooManyGuests = 4,
}

public class UserGetErrorInfo
{
    [JsonPropertyName("ER")] public SignInError errorCode;
    [JsonPropertyName("MSG")] public string? msg;
}

public class UserGetError : WireMessage<UserGetErrorInfo>;
