using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Server.Companions;

// What a companion writes to friends.
internal sealed partial class Companion
{
    private static readonly char[] questionMarks = ['?', '？', '؟', ';'];

    private void Answer(LobbyChatMessage words) =>
        Write(words.gameCode, words.message?.IndexOfAny(questionMarks) >= 0 ? Lines.ToQuestions : Lines.ToWords);

    /// <summary>A friend who wrote while the companion was away gets one answer, whatever the number of messages.</summary>
    private void ReadMail(List<LobbyChatMessage> missed)
    {
        Say(RouterHeader.Chat, ChatPayloadURI.DeleteLobbyChat, new LobbyChatInfoPayload { Payload = new() });
        foreach (var last in missed.GroupBy(static words => words.gameCode).Select(static words => words.Last()))
            others.Later(6, 20, () => Answer(last));
    }

    private void Write(string? reader, IReadOnlyList<string> lines) => Say(RouterHeader.Chat, ChatPayloadURI.SendLobbyChat, new SendLobbyChatMessage
    {
        Payload = new() { recipientGameCode = reader, message = others.Choose(lines), msgType = LobbyChatType.TextOfTheGame },
    });
}

/// <summary>Texts that every client has in the language of its player.</summary>
internal static class Lines
{
    public static readonly string[] Greetings = ["FRIEND_SAYS_HELLO", "FRIEND_SAYS_NICE_TO_MEET"];
    public static readonly string[] ToQuestions = ["FRIEND_SAYS_SURE", "FRIEND_SAYS_MAYBE_LATER"];
    public static readonly string[] ToWords = ["FRIEND_SAYS_SMILE", "FRIEND_SAYS_ONE_GAME", "FRIEND_SAYS_TEA"];
    public static readonly string[] AfterGame = ["FRIEND_SAYS_GOOD_GAME", "FRIEND_SAYS_REVENGE"];
}
