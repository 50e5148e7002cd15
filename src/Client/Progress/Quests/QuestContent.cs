/*
 * Registers the daily quests with the client's catalog: the player's part, the server messages,
 * the lobby entry with its modal, and the notices at the table and at a game's end. Both quest
 * lists from the server go through Receive, which stores them in DailyQuestManager and then has
 * DailyQuests open what is due and tell the listeners. Most entries are callbacks that run later,
 * so they look up the user and the managers at that time rather than at registration.
 */
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Engine.Synthesis;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Progress;

internal sealed class QuestContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.PlayerPart<DailyQuests>();
        catalog.UserMessage<List<QuestData>>(UserPayloadURI.DailyQuestsData, Receive);
        catalog.UserMessage<List<QuestData>>(UserPayloadURI.UpdateExpiredQuestAck, Receive);
        // Without user data the acknowledgement is passed over, for there is no DailyQuests part
        // to take it.
        catalog.UserMessage<ClaimQuestAck>(UserPayloadURI.ClaimQuestAck, static paid => UserManager.I.userData?.Part<DailyQuests>().Claim(paid));
        // Whoever has done all that a day has brought has no quest left whose time could run out. He hears of the next ones when the next day begins.
        catalog.ReadAlong<DailyLoginDataUpdate>("quests", UserPayloadURI.GetDailyLoginData, static _ =>
        {
            // All is also true of an empty list, so a player without any quests asks for news as
            // well.
            if (UserManager.I.userData != null && DailyQuestManager.I.GetQuestData().All(static quest => quest.questState == QuestState.Completed))
                UserManager.I.AskForNews(UserPayloadURI.DailyQuestsData, static () => PayloadSender.Send(UserPayloadURI.DailyQuestsData));
        });
        AddToLobby(catalog);
        AddToTable(catalog);
        // A slip of paper is pulled off a board.
        catalog.Sound(AudioClipNames.swooshDailyTask, .6f, static mix => mix.Add(new Air(.22f, 500, 3200, .35f, 1.2f)), level: .5f);
    }

    private static void AddToLobby(Catalog catalog)
    {
        catalog.Feature(FeatureType.DAILY_TASKS, static () => new FeatureInfo
        {
            FeatureType = FeatureType.DAILY_TASKS,
            AssetsRef = new() { TitleLocaleTag = "QUESTS", FeatureSprite = "lobby/quests" },
        });
        catalog.Modal<DailyQuestModal>(ModalNames.DailyQuestModal);
        // CountNews may run many times in a visit without changing its result: it saves the open
        // ids as seen, yet compares with those read at the first call. Two complete quests and one
        // new one give 3 each time; after MarkAsSeen they give 2. The introduction makes sense
        // only once there are quests and a game has been played.
        catalog.LobbyThing("quests", new(CabinetRow.EveryDay, Place: 20)
        {
            Feature = FeatureType.DAILY_TASKS,
            Modal = ModalNames.DailyQuestModal,
            Introduction = new(15, Prefs.DailyQuestFTUE, "QUESTS_FTUE", TutorialType.DailyQuestFTUE)
            {
                ReachesAll = true,
                MakesSense = static () => DailyQuestManager.I.GetQuestData().Count > 0 && UserManager.I.userData is { gameStat.gamesPlayed: > 0 },
            },
            Waits = static () => DailyQuestManager.I.CountNews(),
            Changes = [EventType.DailyQuestNotifUpdate, EventType.DailyQuestCompleted],
            Open = static () =>
            {
                FirebaseManager.LogEvent("DT_click");
                ModalManager.I.OpenModal(ModalNames.DailyQuestModal);
            },
            Keeper = static () => new QuestNotices(),
        });
        // Notices are kept in the preferences, so some may remain from earlier. The event makes
        // QuestNotices read them again and queue its tooltip.
        catalog.LobbyCheck("quest-notices", order: 100, static () =>
        {
            if (QuestInfo.GetPendingQuestNotifs().Count > 0)
                EventManager.I.TriggerEvent(EventType.ShowDailyQuestProgressNotifs);
        });
    }

    private static void AddToTable(Catalog catalog)
    {
        catalog.TablePart("quests", order: 50, static () => new QuestTableNotice { End = 16, Top = 130 });
        catalog.GameEndNews("quests", order: 10, static _ => QuestEndNews.Tell());
        // Tells the quests what the player's own turn achieved: a turn with 1 hit and 2 tokens
        // borne off tells two deeds, with the values 1 and 2. Zero counts are not told.
        catalog.OnOwnTurn("quests", static turn =>
        {
            if (UserManager.I.userData is not { } user)
                return;
            if (turn.Hits > 0)
                user.TellDeed(QuestType.KillToken, turn.Hits);
            if (turn.BorneOff > 0)
                user.TellDeed(QuestType.BearoffToken, turn.BorneOff);
            // Comes after both deeds, so that a completion they bring about is already among
            // InGamePendingNotifs. It is triggered even on a turn without either.
            EventManager.I.TriggerEvent(EventType.InGameQuestCompleted);
        });
    }

    private static void Receive(List<QuestData> quests)
    {
        // Stored first, because UpdateDailyQuests works on the manager's list and its listeners
        // read from there.
        DailyQuestManager.I.UpdateQuestData(quests);
        DailyQuests.UpdateDailyQuests(triggerEvent: true);
    }
}
