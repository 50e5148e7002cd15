/*
 * Sends the two lucky dice requests, each paired with the URI of its answer, and tells through
 * IsRolling and IsSending whether such an answer is still awaited. Callers pass the node that asks
 * and what to do on success or failure. The held dice, faces and send times are not changed here
 * but in the Take methods of RezezErerManager, which are registered for the same answers.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Cards;

/// <summary>Rolls and sends lucky dice, one after the other.</summary>
public static class LuckyDiceRequests
{
    public static bool IsRolling => RequestManager.I.Awaits(UserPayloadURI.UseRezezErerAck);

    public static bool IsSending => RequestManager.I.Awaits(UserPayloadURI.SendRezezErerAck);

    /// <summary>
    /// Needs a signed-in player who holds at least one die, for the manager's Roll takes the first
    /// of the list and throws on an empty one.
    /// </summary>
    public static void Roll(Node asker, Action<UseRezezErerAck> done, Action failed) => new Request<UseRezezErerAck>(
        UserPayloadURI.UseRezezErer, new UseRezezErerMessage { Payload = new() { uid = UserManager.I.userData!.gameCode, info = RezezErerManager.Own!.Roll() } })
    {
        AnswerURI = UserPayloadURI.UseRezezErerAck,
        IsGood = static answer => answer.errorCode == 0,
        FailureText = "SOMETHING_WRONG",
        Done = done,
        Failed = failed,
        IsRepeated = true,
    }.Send(asker);

    /// <param name="friends">By their unique ids.</param>
    public static void Send(string[] friends, Node asker, Action<SendRezezErerAck> done, Action failed) => new Request<SendRezezErerAck>(
        UserPayloadURI.SendRezezErer, new SendRezezErerMessage { Payload = new() { uid = UserManager.I.userData!.gameCode, friends = friends } })
    {
        // An answer that has reached nobody counts as failed, by the same limit below which Take
        // notes no send times.
        AnswerURI = UserPayloadURI.SendRezezErerAck,
        IsGood = static answer => answer.requestSendCount > 0,
        FailureText = "DICE_NOT_SENT",
        Done = done,
        Failed = failed,
        IsRepeated = true,
    }.Send(asker);
}
