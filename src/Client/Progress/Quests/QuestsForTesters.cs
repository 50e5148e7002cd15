/*
 * Adds two debug options that push quests forward. Each changes the quests on the client first and
 * then calls Tell, which sends their ids to the server under a test address and marks the quest
 * lists as outdated.
 */
using Ruzizezare.Client.Debugging;
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Progress;

/// <summary>Testers neither play for a quest nor wait for the next ones. A development server does the same with its own list.</summary>
internal sealed class QuestsForTesters : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.DebugOption("Complete a quest", static () =>
        {
            // Takes the first active quest; without one nothing is changed or sent.
            if (DailyQuestManager.I.GetQuestData().FirstOrDefault(static quest => quest.questState == QuestState.Active) is not { } quest)
                return;
            DailyQuests.Complete(quest);
            Tell(UserPayloadURI.TestCompleteQuest, quest);
        });
        catalog.DebugOption("Open the locked quests", static () =>
        {
            // Gathered into an array before OpenSoon runs, so the ids sent are those of the quests
            // locked at the start, whatever OpenSoon changes in them.
            QuestData[] locked = [.. DailyQuestManager.I.GetQuestData().Where(static quest => quest is { questState: QuestState.Locked, timeToActivate: > 0 })];
            foreach (var quest in locked)
                quest.OpenSoon();
            Tell(UserPayloadURI.TestOpenQuests, locked);
        });
    }

    private static void Tell(string wish, params QuestData[] quests)
    {
        PayloadSender.Send(wish, new ClaimQuestReward { Payload = [.. quests.Select(static quest => quest.questID!)] });
        DailyQuests.OutdateLists();
    }
}
