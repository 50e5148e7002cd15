/*
 * Carries an invitation as JSON under short keys, wrapped for the wire by InviteMessage.
 * ToChallenge turns it into a ChallengeInfo by copying the room, the stake and the inviter's
 * details as they are, nulls included. The id, the expiry and the two opponent fields are not
 * copied, so code that needs them must read them from the Invite before it is let go.
 */
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Friends;

/// <summary>Another player's invitation to a game.</summary>
public class Invite
{
    [JsonPropertyName("ID")] public long id; // an invitation is shown once
    [JsonPropertyName("EX")] public long expiry;
    [JsonPropertyName("RC")] public long roomCost;
    [JsonPropertyName("GM")] public GameMode gameMode;
    [JsonPropertyName("GT")] public GameType gameType;
    [JsonPropertyName("RT")] public RoomType roomType;
    [JsonPropertyName("RI")] public string? roomId;
    [JsonPropertyName("NM")] public string? name; // of the inviter, as the rest
    [JsonPropertyName("AV")] public string? avatarId;
    [JsonPropertyName("PPU")] public string? profilePicUrl;
    [JsonPropertyName("UI")] public string? userId;
    [JsonPropertyName("FI")] public string? frameID;
    /// <summary>
    /// Kept apart from gameCode and fbid below: those two go into the challenge, this one and
    /// opponentFbid do not.
    /// </summary>
    [JsonPropertyName("SGC")] public string? opponentGameCode;
    [JsonPropertyName("SFB")] public string? opponentFbid;
    [JsonPropertyName("GC")] public string? gameCode;
    [JsonPropertyName("fbid")] public string? fbid;

    /// <summary>As it stands in the list of those that are still open.</summary>
    public ChallengeInfo ToChallenge() => new()
    {
        roomID = roomId,
        gameMode = gameMode,
        gameType = gameType,
        roomType = roomType,
        roomCost = roomCost,
        name = name,
        profilePicURL = profilePicUrl,
        avatarId = avatarId,
        frameID = frameID,
        userID = userId,
        gameCode = gameCode,
        fbid = fbid,
    };
}

public class InviteMessage : WireMessage<Invite>;
