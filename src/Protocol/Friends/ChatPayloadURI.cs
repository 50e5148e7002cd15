/*
 * Ties each lobby chat code to the record that travels under it and to the side that sends it, all
 * routed by the Chat header.
 */
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Friends;

/// <summary>What a message between friends in the lobby is about.</summary>
[RoutedOn(RouterHeader.Chat)]
public static class ChatPayloadURI
{
    /// <summary>
    /// The two directions share this code but not the record, so a reader must know who sent it.
    /// </summary>
    [FromClient<SendLobbyChatMessage>, FromServer<LobbyChatReceived>] public const string SendLobbyChat = "SLC";
    [FromClient<LobbyChatInfoPayload>] public const string FetchLobbyChat = "FLC";
    [FromServer<FetchLobbyChatAck>] public const string FetchLobbyChatAck = "FLCA";
    [FromClient<LobbyChatInfoPayload>] public const string DeleteLobbyChat = "LCD";
}
