/*
 * Sends one claim for a list of quest ids and hands the outcome to the caller's callbacks; the
 * quest modal and the end of a game share it.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Progress;

/// <summary>The rewards of complete quests are taken wherever these show.</summary>
internal static class QuestClaims
{
    public static void Ask(List<string> quests, Node asker, Action<ClaimQuestAck> done, Action failed) =>
        new Request<ClaimQuestAck>(UserPayloadURI.ClaimQuestReward, new ClaimQuestReward { Payload = quests })
        {
            // A claim for a and b accepts an answer that names only b. An error is taken as this
            // claim's own whatever it names.
            AnswerURI = UserPayloadURI.ClaimQuestAck,
            IsMine = answer => answer.errorCode != 0 || answer.claimedQuests?.Exists(quests.Contains) == true,
            IsGood = static answer => answer.errorCode == 0,
            Done = done,
            Failed = failed,
            IsRepeated = true,
        }.Send(asker);
}
