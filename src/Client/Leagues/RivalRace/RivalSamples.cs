/*
 * Puts the rival race into the gallery in each of its stages, without a server. A sample signs in
 * a made-up player, hands the race manager its data and opens the real window; samples of a
 * finished race then raise the claim's answer as an event. Each one replaces the current user and
 * race, so what was there before is gone.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Leagues;

internal sealed class RivalSamples : IContent
{
    public void AddTo(Catalog catalog)
    {
        // One opponent is enough, as the race has two sides. The end time is in seconds: 10025 is
        // 2 hours, 47 minutes and 5 seconds.
        var race = static (CharacterType team, int own, int rival) => new ZeduRovodiData
        {
            EventID = "1",
            CharacterType = team,
            RaceScore = own,
            RaceEndTime = 10025,
            users = new() { [1] = new() { name = "Samir", countryCode = "EG", avatarID = "faces/samir", RaceScore = rival } },
        };
        // Empty data: no side taken and no opponent yet, so the window starts with the choice.
        Sample("choose", new());
        Sample("race", race(CharacterType.Dog, 9, 6));
        Sample("race/behind", race(CharacterType.Cat, 0, 4));
        Sample("won", race(CharacterType.Dog, 9, 6), new() { HasWon = true, Rewards = [new() { type = Protocol.Rewards.GameRewardType.Gold, gold = 8000 }] });
        Sample("lost", race(CharacterType.Cat, 3, 6), new());
        catalog.ModalSample("rival/info", static _ =>
        {
            SignIn(new());
            RivalInfoSheet.Open();
        });

        // The data is made once when the sample is registered and used again at each opening.
        void Sample(string name, ZeduRovodiData data, ZeduRovodiClaimRewardResp? result = null) => catalog.ModalSample($"rival/{name}", modals =>
        {
            SignIn(data);
            modals.OpenModal(ModalNames.ZeduRovodiMainPopUp);
            // Raised after the window has opened, because an event sent earlier would find no
            // window listening.
            if (result != null)
                EventManager.I.TriggerEventNew(EventType.RRClaimRewardResp, result);
        });
    }

    private static void SignIn(ZeduRovodiData race)
    {
        // The same id as currentEventId below, so that the race belongs to the running event.
        race.EventConfigId = "1";
        UserManager.I.userData = new UserData(new UserPayload { name = "Leyla", avatarId = "faces/leyla", countryCode = "TR", xp = 100000 });
        // The race manager must exist by now, as it is used without a check.
        ZeduRovodiManager.Own!.UpdateAndTriggerZeduRovodiData(race, new() { currentEventId = "1", timeLeftToNextEndInSeconds = ClockTime.ONE_DAY });
    }
}
