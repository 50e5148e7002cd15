namespace Ruzizezare.Client.Session;

/// <summary>A player has answered the user's friend request.</summary>
public sealed class EventDataBuddyResponse : EventData
{
    public bool success;
    public string? gameCode, name, avatarID, frameID, fbid, profilePicURL;
}
