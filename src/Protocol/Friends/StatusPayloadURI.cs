/*
 * Lists the codes that tell messages under the Status header apart, each tied by its attribute to
 * the record it carries: three come from the client, StatusUpdate from the server.
 */
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Friends;

/// <summary>What a message about who is online is about.</summary>
[RoutedOn(RouterHeader.Status)]
public static class StatusPayloadURI
{
    [FromClient<StatusSetMessage>] public const string StatusSet = "SS";
    [FromClient<StatusGetMessage>] public const string StatusGet = "SG";
    [FromClient<BuddyStatusGetMessage>] public const string BuddyStatusGet = "SGF";
    [FromServer<StatusUpdateMessage>] public const string StatusUpdate = "SU";
}
