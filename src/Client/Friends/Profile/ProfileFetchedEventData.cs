using Ruzizezare.Protocol.Friends;

namespace Ruzizezare.Client.Friends;

/// <summary>The server has answered a question about a player. The profile itself lies with the <see cref="ProfileManager"/>.</summary>
public sealed class ProfileFetchedEventData(string? fbId, string? gameCode, ProfileError errorCode) : EventData
{
    public readonly string? fbId = fbId, gameCode = gameCode;
    public readonly ProfileError errorCode = errorCode;
}
