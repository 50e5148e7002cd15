/*
 * Registers three gallery samples: the quest modal with a made-up list, the same modal after a
 * mere sign-in, and the notice beside its icon. Begin signs in, then hands invented quests to the
 * quest manager, then has DailyQuests work them in. Make builds each quest from the real config,
 * so the ids used here have to exist there.
 */
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Protocol.Progress;

namespace Ruzizezare.Client.Progress;

/// <summary>A player in the middle of his quests, in the gallery.</summary>
internal sealed class QuestSamples : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.ModalSample("quests/list", static modals =>
        {
            Begin();
            modals.OpenModal(ModalNames.DailyQuestModal);
        });
        catalog.ModalSample("quests/done", static modals =>
        {
            LobbySamples.SignIn();
            modals.OpenModal(ModalNames.DailyQuestModal);
        });
        catalog.Sample("quests/notice", static () =>
        {
            Begin();
            var (plate, notice) = (new Sprite("progress/icon/quests") { Size = new(84) }, new QuestNotifTooltip());
            // The notice is pointed at the plate, which is handed over in the node returned below.
            // The delay lets that happen first.
            plate.After(.2, () => notice.Show([new("hit_8", 6), new("win_3", 2)], plate));
            return new Node { Inset = 0, Surface = new TableCloth(), Children = { plate, notice } };
        });
    }

    private static void Begin()
    {
        LobbySamples.SignIn();
        DailyQuestManager.I.UpdateQuestData(
        [
            Make("win_2", 2),
            Make("win_5", 1),
            Make("off_30", 22),
            Make("stake_250", 1),
            Make("hit_8", 0, opensIn: 9700),
        ]);
        DailyQuests.UpdateDailyQuests(triggerEvent: false);
    }

    private static QuestData Make(string id, int progress, double opensIn = 0)
    {
        // An id missing from the config gives null here and fails on the next access.
        var quest = ConfigManager.I.GetConfig<DailyQuestConfig>().GetQuestByID(id)!;
        // The state follows from the config's goal: with a goal of 2, progress 2 gives Completed
        // and progress 1 gives None.
        return new()
        {
            questID = id,
            questType = quest.questType,
            difficulty = quest.difficulty,
            maxProgress = quest.goal,
            currentProgress = progress,
            questState = progress >= quest.goal ? QuestState.Completed : QuestState.None,
            timeToActivate = opensIn,
            expiryTimeLeft = 33850,
        };
    }
}
