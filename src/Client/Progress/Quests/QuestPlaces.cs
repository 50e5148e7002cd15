/*
 * Sends the player to where a quest's task can be done, by the quest's type. Open is the entry: it
 * returns nothing and works through the modal manager, the event manager and the profile page. A
 * type without a case falls through the switch, so the player stays where he is.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Vip;
using Ruzizezare.Protocol.Progress;

namespace Ruzizezare.Client.Progress;

/// <summary>Where the things are done that quests ask for.</summary>
internal static class QuestPlaces
{
    /// <summary>
    /// Tab numbers that travel as the payload of SwitchFriendsTab, so they have to match what its
    /// listeners expect.
    /// </summary>
    private const int FriendsList = 1, FindFriends = 2;

    /// <summary>Leads there from the lobby. For most quests that is the right place already.</summary>
    public static void Open(Quest quest)
    {
        switch (quest.questType)
        {
            case QuestType.PlayBet:
                // A quest without a localValue still raises the event, with an empty string in
                // place of null.
                EventManager.I.TriggerEvent(EventType.OnShowParticularBet, quest.localValue ?? "");
                break;
            case QuestType.PlayDuruvIziz:
                ModalManager.I.OpenModal(ModalNames.DuruvIzizModal);
                break;
            case QuestType.SendRezezErer:
                ModalManager.I.OpenModal(ModalNames.RezezErerModal);
                EventManager.I.TriggerEvent(EventType.SendRezezErer);
                break;
            case QuestType.WatchAds:
                ModalManager.I.OpenModal(ModalNames.RewardBoxModal);
                break;
            case QuestType.ChangeAvatar:
                // The profile is opened first, so the avatar modal comes after it. Without a
                // Profiles instance that step is skipped and the modal opens alone.
                Profiles.I?.OpenSelfProfile();
                ModalManager.I.OpenModal(ModalNames.SelectAvatarModal);
                break;
            case QuestType.ChallengeGameBuddy:
                OpenFriends(FriendsList);
                break;
            case QuestType.SendBuddyRequest:
                OpenFriends(FindFriends);
                break;
            case QuestType.VipGame or QuestType.VIPOneGameWin or QuestType.VIPTwoGameWin or QuestType.VIPThreeGameWin:
                // The pattern fails for a missing manager as well as for an inactive membership;
                // both lead to the subscription offer.
                if (VipManager.I is { IsVipActive: true })
                    ModalManager.I.OpenModal(ModalNames.VipModal);
                else
                    ModalManager.I.OpenVipSubscriptionPerksModal("lobby", ModalLaunchType.SystemLaunch);
                break;
        }
    }

    private static void OpenFriends(int tab)
    {
        EventManager.I.TriggerEvent(EventType.OpenSocialTab);
        EventManager.I.TriggerEvent(EventType.SwitchFriendsTab, tab);
    }
}
