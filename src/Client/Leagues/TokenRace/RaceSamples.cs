/*
 * Registers gallery samples that put the token race into chosen states: under way, leading,
 * trailing, not yet begun, won, lost, the info page and a table with a race on. Each one first
 * calls SignIn, which replaces the user data with a made-up player who carries the race, and only
 * then opens a window through RaceOpeners or raises events. That order matters, since what opens
 * has to find the new state in UserManager.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Leagues;

internal sealed class RaceSamples : IContent
{
    public void AddTo(Catalog catalog)
    {
        foreach (var (name, type) in new[] { ("planes", LiveOpsRaceType.AirShow), ("cars", LiveOpsRaceType.RoadStar) })
        {
            // The rivals from SignIn have 14, 9, 7 and 3, so a score of 12 comes second, 15 leads
            // and an unset score of 0 is last. The end time is in seconds: 42 * 60 + 18 = 2538.
            Sample($"{name}", new() { raceType = type, raceLevel = 2, raceEndTime = 42 * 60 + 18, raceScore = 12 });
            Sample($"{name}/first", new() { raceType = type, raceLevel = 3, raceEndTime = 500, raceScore = 15 });
            Sample($"{name}/last", new() { raceType = type, raceLevel = 4, raceEndTime = 500 });
            Sample($"{name}/start", new() { raceType = type, isClaimed = true });
        }
        Sample("won", new() { raceLevel = 2, raceScore = 15, raceEndTime = 1 }, [new() { type = GameRewardType.Gold, gold = 3000 }]);
        // An empty list is not null, so the claim answer is still raised, only without rewards.
        // The samples that leave the result out raise none.
        Sample("lost", new() { raceLevel = 2, raceScore = 2, raceEndTime = 1 }, []);
        catalog.Sample("race/table", static () => new SampleTable(static (_, board) =>
        {
            SampleBoard.Make([6, 6, 6, 5, 5, 5, 4, 4, 3, 2], [8, 8, 7, 6, 6, 6, 6, 5, 5, 5, 4, 4, 4, 2, 2], [6, 4], seat: 1, board);
            SignIn(new() { raceLevel = 1, raceEndTime = 500 });
            EventManager.I.TriggerEvent(EventType.HideMatchingScreen);
            board.After(1, static () => EventManager.I.TriggerEvent(EventType.ShowLiveOpsEntryAnimation));
        }));
        catalog.ModalSample("race/info", static _ =>
        {
            SignIn(new());
            RaceOpeners.OpenInfo();
        });

        void Sample(string name, LiveOpsRaceData race, IReadOnlyList<GameRewardsInfo>? result = null) => catalog.ModalSample($"race/{name}", modals =>
        {
            SignIn(race);
            RaceOpeners.Open();
            if (result != null)
                modals.After(1, () => EventManager.I.TriggerEventNew(EventType.LiveOpsRaceGameRewardClaimAck, result));
        });
    }

    /// <summary>
    /// Completes the given race object in place, so each sample has to pass a fresh one.
    /// </summary>
    private static void SignIn(LiveOpsRaceData race)
    {
        GamePrefs.SetBool(Prefs.IsLiveOpsRaceLeaderBoardEntryAnimSeen, true);
        race.featureEventTimeData = new() { currentEventId = "1", timeLeftToNextEndInSeconds = 2 * ClockTime.ONE_DAY };
        // A race without a level, as in "start" and "race/info", counts as not joined.
        race.IsRacePartOfCurrentEvent = race.raceLevel > 0;
        race.raceUsersInfo = [Make("Nadia", "MA", "nadia", 14), Make("Kofi", "GH", "kofi", 9), Make("Yuki", "JP", "yuki", 7), Make("Finn", "IE", "finn", 3)];
        UserManager.I.userData = new UserData(new UserPayload { name = "Leyla", avatarId = "faces/leyla", countryCode = "TR", xp = 100000, liveOpsRaceData = race });
    }

    private static LiveOpsRaceUserInfo Make(string name, string country, string face, int score) => new() { name = name, countryCode = country, avatarID = $"faces/{face}", raceScore = score };
}
