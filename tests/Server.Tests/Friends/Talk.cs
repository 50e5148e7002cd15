/*
 * Extension methods with which tests let a player make friends and chat. All of them send through
 * TellAsync, which sets the address and the router header, and those that return an answer then
 * wait for a message of its type. BefriendAsync joins asking and answering into one exchange
 * between two players.
 */
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Server.Tests.Friends;

/// <summary>What players say to each other outside of games.</summary>
internal static class Talk
{
    /// <summary>
    /// The uri is written into the given message and replaces what it held. Messages for chat or
    /// games must name their header, since the default is the user's.
    /// </summary>
    public static Task TellAsync(this Player player, string uri, WireMessage message, string header = RouterHeader.User)
    {
        message.PayloadURI = uri;
        return player.SendAsync(message, header);
    }

    public static Task SendAsync(this Player player, string gameUri, WireMessage message) => player.TellAsync(gameUri, message, RouterHeader.Game);

    /// <summary>
    /// Sends one request for each code, in order, and waits for no answer. A null code is sent as
    /// it is.
    /// </summary>
    public static async Task AskAsync(this Player asker, params string?[] gameCodes)
    {
        foreach (var gameCode in gameCodes)
            await asker.TellAsync(UserPayloadURI.AddBuddy, new AddBuddyMessage { Payload = new() { gameCode = gameCode } });
    }

    public static async Task<BuddyResponse> AnswerAsync(this Player player, Player asker, bool accepted)
    {
        await player.TellAsync(UserPayloadURI.BuddyResponse, new BuddyResponseMessage { Payload = new() { gameCode = asker.User.gameCode, accepted = accepted } });
        return (await player.ExpectAsync<BuddyResponseMessage>()).Payload!;
    }

    public static async Task BefriendAsync(this Player player, Player other)
    {
        await player.AskAsync(other.User.gameCode);
        // The request has to reach the other player before he can answer it. The last step below
        // reads the asker's copy of the answer, so that no later wait for this type finds it.
        await other.ExpectAsync<AddBuddyRequestMessage>();
        Assert.True((await other.AnswerAsync(player, accepted: true)).acceptedAck);
        await player.ExpectAsync<BuddyResponseMessage>();
    }

    public static async Task<string?[]> GetBuddiesAsync(this Player player)
    {
        await player.TellAsync(UserPayloadURI.FriendsAndBuddiesGet, new FriendsAndBuddiesGetMessage { Payload = new() { getGameBuddies = true } });
        return [.. (await player.ExpectAsync<FriendsAndBuddiesGetMessage>()).Payload!.gameBuddiesInfo!.Select(static buddy => buddy.gameCode)];
    }

    /// <summary>
    /// The name sent along is a false one, so a test that sees the writer's real name knows that it
    /// was not taken from the message.
    /// </summary>
    public static Task WriteAsync(this Player player, Player reader, string text) => player.TellAsync(ChatPayloadURI.SendLobbyChat,
        new SendLobbyChatMessage { Payload = new() { recipientGameCode = reader.User.gameCode, message = text, name = "somebody else" } }, RouterHeader.Chat);

    public static async Task<List<LobbyChatMessage>> FetchLinesAsync(this Player player)
    {
        await player.TellAsync(ChatPayloadURI.FetchLobbyChat, new LobbyChatInfoPayload { Payload = new() }, RouterHeader.Chat);
        return (await player.ExpectAsync<FetchLobbyChatAck>()).Payload!;
    }
}
