/*
 * Gives the gallery samples of the event's modals, filled with invented players. A sample first
 * puts its data in place through SignIn, which overwrites the signed-in user and the data of
 * CoOpEventManager.Own, and then opens its modals, which read from there. Open does this for a
 * page with three partners and can press one tower as well. The manager must exist before a sample
 * that signs in runs.
 */
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Protocol.Coop;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Coop;

internal sealed class CoopSamples : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.ModalSample("coop/home", static modals => Open(modals));
        catalog.ModalSample("coop/wheel", static modals => Open(modals, place: 2));
        catalog.ModalSample("coop/spin", static modals =>
        {
            Open(modals, place: 2);
            // Plays the server's answer to a spin, well after Open has pressed the tower at .1.
            // The id "2" is the one Make gives to Kofi, who stands at 340 + 100 = 440 points
            // before these 200.
            modals.After(1.5, static () => CoOpEventManager.Own!.Take(new CoopEventWheelSpinResponse
            {
                ObjectiveID = "2",
                StageWiseRewardClaims = new() { [4] = [new() { type = Protocol.Rewards.GameRewardType.Gold, gold = 2500 }] },
                SlotID = "6",
                AmmoDelta = -1,
                ProgressPointsDelta = 200,
            }));
        });
        catalog.ModalSample("coop/lit", static modals => Open(modals, place: 1));
        catalog.ModalSample("coop/invite", static modals =>
        {
            Open(modals);
            modals.OpenModal(ModalNames.CoOpEventInviteFriendsModal);
        });
        // Signs in without objectives and sets no friends of its own, unlike the samples that go
        // through Open.
        catalog.ModalSample("coop/nobody", static modals =>
        {
            SignIn([]);
            FriendsManager.I.Reload();
            modals.OpenModal(ModalNames.CoOpEventPageModal);
            modals.OpenModal(ModalNames.CoOpEventInviteFriendsModal);
        });
        catalog.ModalSample("coop/intro", static modals =>
        {
            SignIn([]);
            modals.OpenModal(ModalNames.CoOpIntroPopup);
        });
        catalog.ModalSample("coop/keys", static modals => modals.OpenModal(ModalNames.CoOpEventAmmoPopup, new ModalData<int>(5)));
        catalog.ModalSample("coop/info", static _ => CoopInfoSheet.Open());
    }

    /// <summary>
    /// A place of 0 opens the page only; 1 to 3 also press the tower there.
    /// </summary>
    private static void Open(ModalManager modals, int place = 0)
    {
        SignIn(
        [
            Make(1, "Nadia", "faces/nadia", own: 520, partners: 430),
            Make(2, "Kofi", "faces/kofi", own: 340, partners: 100),
            Make(3, "Otto", "faces/otto", own: 100, partners: 90, unseen: 60),
        ]);
        FriendsManager.I.Reload();
        string[] names = ["Otto", "Yuki", "Inês", "Samir", "Amara", "Finn"];
        // The index gives the codes F0 to F5, which SignIn refers to: F0 and F1 have invited the
        // player, and F4 has been invited. The picture's name is the lower-case name without its
        // accent, so "Inês" becomes "faces/ines". Finn, at index 5, gets only 200 xp, while Samir
        // at 3 has 9000 + 12000 = 21000.
        FriendsManager.I.SetGameBuddiesInfo([.. names.Select(static (name, i) => new FriendOrBuddyInfo { name = name, gameCode = $"F{i}", avatarID = $"faces/{name.ToLowerInvariant().Replace('ê', 'e')}", xp = i == 5 ? 200 : 9000 + 4000 * i })]);
        modals.OpenModal(ModalNames.CoOpEventPageModal);
        // The press waits a moment so that the page can put its towers on the stage. First throws
        // if none has this slot.
        if (place > 0)
            modals.After(.1, () => modals.Stage.Root.FindAll<CoOpEventObjective>().First(objective => objective.Slot == place).Press());
    }

    /// <summary>
    /// The code "ME" must stay the same as the key in Make's contributions, or the player's own
    /// share would belong to nobody. Objective ids must differ, since ToDictionary throws on a
    /// duplicate.
    /// </summary>
    private static void SignIn(IEnumerable<ObjectiveDetail> objectives)
    {
        UserManager.I.userData = new UserData(new UserPayload { name = "Leyla", avatarId = "faces/leyla", countryCode = "TR", gameCode = "ME", xp = 100000 });
        CoOpEventManager.Own!.UpdateAndTriggerCoOpEventDataChange(new()
        {
            EventId = "1",
            Ammo = 36,
            ObjectiveInfo = objectives.ToDictionary(static objective => objective.ObjectiveId!),
            IsFreeAmmoClaimed = true,
            CoOpEventInviterInfo = [new() { GameCode = "F0" }, new() { GameCode = "F1" }],
            CoOpEventInviteeInfo = [new() { GameCode = "F4" }],
            featureEventTimeData = new() { currentEventId = "1", timeLeftToNextEndInSeconds = 281000 },
        });
    }

    /// <summary>
    /// Points are the sum of both shares, and unseen takes some off what was last viewed: Otto has
    /// 190 points with 130 seen, so the page has 60 to point out. Stages reached by the full sum
    /// count as claimed already.
    /// </summary>
    private static ObjectiveDetail Make(int place, string name, string face, int own, int partners, int unseen = 0) => new()
    {
        ObjectiveId = $"{place}",
        ObjectiveSortOrder = place,
        ProgressPoints = own + partners,
        LastViewedProgressPoints = own + partners - unseen,
        RewardClaimedStages = CoOpEventManager.Stages.GetCompletedStageIds(own + partners),
        HasPoked = place == 2,
        CoOpEventPlayerInfo = new() { name = name, gameCode = name, avatarID = face, xp = 20000 },
        contribution = new() { ["ME"] = own, [name] = partners },
    };
}
