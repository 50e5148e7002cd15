using Ruzizezare.Client.Core;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Engine;
using Ruzizezare.Protocol.Progress;

namespace Ruzizezare.Client.Progress;

internal sealed class QuestContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.PlayerPart<DailyQuests>();
        catalog.OnOwnTurn("quests", static turn =>
        {
            if (UserManager.I.userData is not { } user)
                return;
            if (turn.Hits > 0)
                user.TellDeed(QuestType.KillToken, turn.Hits);
            if (turn.BorneOff > 0)
                user.TellDeed(QuestType.BearoffToken, turn.BorneOff);
            EventManager.I.TriggerEvent(EventType.InGameQuestCompleted);
        });
    }
}
