/*
 * Makes the trophy road known to the rest of the client. AddTo registers the player's part, the
 * answers to requests, the modals, the lobby entries and the figures shown beside names, stakes
 * and game results. Most of what it hands over are delegates that run later and look up
 * TrophyRoadManager.Own at that moment, so registering needs no signed-in player. IsOpen is the
 * common gate for what needs a usable road, and FindTerms is what both the stake figure and its
 * introduction go by. The samples sign in a made-up player and then open the real pages.
 */
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Progress;

internal sealed class TrophyRoadContent : IContent
{
    /// <summary>
    /// Players with more trophies than this are not given the introduction, as MakesSense below
    /// turns false for them.
    /// </summary>
    private const int MostTrophiesOfANewcomer = 100;

    public void AddTo(Catalog catalog)
    {
        // TrophyRoadManager.Own looks up the player's part by this very type, so the features
        // below depend on this registration.
        catalog.PlayerPart<TrophyRoadManager>();
        TrophyRoadRequests.TakeAnswers(catalog);
        // An update without trophy data changes nothing, since Replace returns at once on null.
        catalog.ReadAlong<CustomDataUpdate>("trophies", UserPayloadURI.CustomDataUpdate, static news => TrophyRoadManager.Own?.Replace(news.trophyData));
        catalog.Modal<TrophyRoadModal>(ModalNames.TrophyRoadModal);
        catalog.Modal<TrophyTierUnlockModal>(ModalNames.TrophyTierUnlockModal);
        AddLobby(catalog);
        catalog.PlayerBadge("trophies", order: 10, TrophyBadge.Of, new("TR_BADGE_TIP", Prefs.TrophyRoadInfoTooltipShown));
        catalog.GameEndFigure("trophies", order: 20, TrophyEndNews.Count);
        catalog.GameEndNews("trophy-road", order: 30, TrophyEndNews.Tell);
        // While the road is closed the list of dice is empty. Milestones without rewards add
        // nothing, and a reward without a die gives an empty id.
        catalog.CollectionOffer("trophy-road", new("TROPHY_ROAD")
        {
            Dice = static () => IsOpen ? TrophyRoadManager.Table.Road.SelectMany(static milestone => milestone.rewards ?? []).Select(static reward => reward.diceInfo.diceId ?? "") : [],
            Open = static () => ModalManager.I.OpenModal(ModalNames.TrophyRoadModal),
        });
        AddSamples(catalog);
    }

    private static void AddLobby(Catalog catalog)
    {
        catalog.Feature(FeatureType.TrophyRoad, static () => new FeatureInfo
        {
            FeatureType = FeatureType.TrophyRoad,
            AssetsRef = new FeatureAssetsRefSO { TitleLocaleTag = "TROPHY_ROAD", FeatureSprite = "lobby/road" },
        });
        // Waits, Detail, Open and MakesSense take Own as given and fail without a player; only
        // IsThere may be asked at any time. Changes names the events after which the count and the
        // detail can differ.
        catalog.LobbyThing("trophy-road", new(CabinetRow.EveryDay, Place: 60)
        {
            Feature = FeatureType.TrophyRoad,
            Modal = ModalNames.TrophyRoadModal,
            Introduction = new(110, Prefs.TrophyRoadFtueShown, "TROPHY_ROAD_INTRO", TutorialType.TrophyRoadFTUE)
            {
                IsStubborn = true,
                Priority = Priority.FORCED,
                ReachesAll = true,
                MakesSense = static () => TrophyRoadManager.Own!.Data.Trophy <= MostTrophiesOfANewcomer,
            },
            IsThere = static () => TrophyRoadManager.Own is { IsOn: true },
            Waits = static () => TrophyRoadManager.Own!.GetUnclaimedMilestonesCount(TrophyRoadManager.Own.MaxTrophiesReached),
            Detail = DescribeWay,
            Changes = [EventType.TrophyDataUpdated, EventType.ViewedTrophiesUpdated, EventType.ClaimTrophyRoadMilestone, EventType.ClaimAllPendingTrophyRoadMilestones],
            Open = static () =>
            {
                // The same steps as a click on TrophyRoadButton: the event is logged, and the
                // progress is marked as seen before the road shows it. Keep the two alike.
                FirebaseManager.LogEvent("Trophy_road_click");
                TrophyRoadManager.Own!.MarkAsSeenInLobby();
                // A player who comes from the introduction is led along the road.
                ModalManager.I.OpenModal(ModalNames.TrophyRoadModal, new TrophyRoadModalData(FtueHandler.IsTutorialActive));
            },
            Keeper = static () => new RoadNews(),
        });
        catalog.LobbyCheck("trophy-tier", order: 60, static () =>
        {
            // Compares the tier last viewed on the road with the present one. The road marks the
            // trophies as viewed after its walk, so the check then stays quiet until a higher tier
            // is reached. A tier lost again doesn't open it.
            if (IsOpen && GamePrefs.GetBool(Prefs.TrophyRoadFtueShown) && TierOf(TrophyRoadManager.Own!.Data.LastViewedTrophies) < TierOf(TrophyRoadManager.Own.Data.Trophy))
                WaitlistManager.I.QueueInLobby(WaitlistType.TrophyRoad, static () => ModalManager.I.OpenModal(ModalNames.TrophyRoadModal), Priority.HIGH);
        });
        catalog.LobbyTutorial("trophy-stakes", order: 115, IntroduceStakes, reachesAll: true);
        catalog.LobbyCheck("trophy-progress", order: 142, static () =>
        {
            // Only a signal: TrophyRoadButton listens and decides for itself whether there is
            // anything new to show.
            if (IsOpen)
                EventManager.I.TriggerEvent(EventType.ShowTrophyProgressInLobby);
        });
        catalog.ArenaFigure("trophies", order: 30, DescribeStake);
    }

    private static ArenaFigure? DescribeStake(BetOption stake)
    {
        // A stake has a figure if the road is open or the old trophies are switched on, and if it
        // can bring trophies at all. The test of Own has to stand first, because FindTerms relies
        // on it.
        if (!IsOpen && TrophyRoadManager.Own is not { isOldTrophyEnabled: true } || FindTerms(stake) is not var (gain, loss))
            return null;
        var share = TrophyRoadManager.Table.GetShareWon(TrophyRoadManager.Own!.Data, stake.trophyRoadDispensationID, stake.betID);
        return new("trophy", Describe(gain, loss)) { Won = share };
    }

    /// <summary>A stake that has brought all its trophies can still cost some.</summary>
    private static string Describe(int gain, int loss) =>
        (gain > 0 ? FormattableString.Invariant($"+{gain}") : LocaleManager.I.GetLocaleString("COMPLETED")) + (loss > 0 ? FormattableString.Invariant($" −{loss}") : "");

    /// <summary>What a win would bring the player now: less, or nothing, once this stake has brought as many as it may. Null for a stake that never brings any.</summary>
    private static (int Gain, int Loss)? FindTerms(BetOption stake) => TrophyRoadManager.Table.GetTrophyRoadBetConfigForDispensationID(stake.trophyRoadDispensationID) is { trophyGain: > 0 } terms
        ? (TrophyRoadManager.Table.GetTrophyChange(TrophyRoadManager.Own!.Data, stake.trophyRoadDispensationID, stake.betID, hasWon: true), terms.trophyLoss)
        : null;

    private static string DescribeWay()
    {
        var trophies = TrophyRoadManager.Own!.Data.Trophy;
        // The second number is the target of the milestone he is heading for. At the end of the
        // road there is none, and the text is empty.
        return trophies < TrophyRoadManager.Table.GetMaxTrophies() ? FormattableString.Invariant($"{trophies} / {TrophyRoadManager.Table.GetMilestoneForTrophies(trophies).targetTrophies}") : "";
    }

    /// <summary>Says once, at the first stake that the player sees, what a win and a loss mean there.</summary>
    private static bool IntroduceStakes()
    {
        // The order matters: IsOpen makes sure of Own before FindTerms uses it, and an arena must
        // be active and take input before its first stake is read. While any condition fails
        // nothing is told and false is returned.
        if (!IsOpen || !GamePrefs.GetBool(Prefs.TrophyRoadFtueShown) || GamePrefs.GetBool(Prefs.TrophyRoadBetFTUE)
            || Stage.Current.Scenes.Active?.FindAll<Arena>().FirstOrDefault(static arena => arena is { IsActive: true, TakesInput: true }) is not { } arena
            || FindTerms(arena.Stakes[0]) is not var (gain, loss))
            return false;
        // The first of each pair is the mark in the text, the second what replaces it: with a gain
        // of 5 and a loss of 3 they become +5 and −3. A stake that costs nothing has a text of its
        // own.
        var text = LocaleManager.I.GetLocaleString(loss > 0 ? "TR_GAIN_LOSS_FTUE" : "TR_GAIN_FTUE", ("+2", $"+{gain}"), ("-0", $"−{loss}"));
        // The hand taps on the button that begins a game there.
        EventManager.I.TriggerEvent(EventType.TriggerFTUE, new EventDataFTUE(arena.Cards[0], text) { prefKey = Prefs.TrophyRoadBetFTUE, tutorialType = TutorialType.TrophyRoadFTUE, isOnlyTold = true });
        return true;
    }

    /// <summary>
    /// True only if the server has switched the road on and the player has unlocked it. It also
    /// proves that Own isn't null, which the code behind it relies on.
    /// </summary>
    private static bool IsOpen => TrophyRoadManager.Own is { IsOn: true } && FeatureManager.I.IsFeatureUnlocked(FeatureType.TrophyRoad);

    private static int TierOf(int trophies) => TrophyRoadManager.Table.GetTierDataForTrophies(trophies).index;

    private static void AddSamples(Catalog catalog)
    {
        Sample("road", 330, 330, 12);
        Sample("begin", 0, 0, 0);
        Sample("near-target", 389, 389, 12);
        // Of these samples only this one has more trophies now than were seen, so here the road
        // walks from 120 to 240.
        Sample("walk", 120, 240, 9);
        Sample("end", 1700, 1700, 42);
        catalog.Sample("trophies/tier", static () =>
        {
            SignIn(450, 450, 13);
            var page = new TierCelebration();
            page.Show(TrophyRoadManager.Table.GetTrophyRoadMilestoneData(28));
            return page;
        });

        // The player is signed in when the sample is opened, not when it is registered, and before
        // the modal, which reads his data as it starts.
        void Sample(string name, int seen, int now, int taken) => catalog.ModalSample($"trophies/{name}", modals =>
        {
            SignIn(seen, now, taken);
            modals.OpenModal(ModalNames.TrophyRoadModal);
        });
    }

    /// <summary>
    /// Replaces the current player altogether. Milestones are claimed from number 1 up: with taken
    /// = 3 these are 1, 2 and 3, and with 0 none.
    /// </summary>
    private static void SignIn(int seen, int now, int taken) => UserManager.I.userData = new UserData(new UserPayload
    {
        name = "Leyla",
        avatarId = "faces/leyla",
        xp = 5000,
        trophyData = new()
        {
            IsTrophyRoadEnabled = true,
            Trophy = now,
            MaxTrophyReached = now,
            LastViewedTrophies = seen,
            MaxViewedTrophies = seen,
            ClaimedMilestones = Enumerable.Range(1, taken).ToDictionary(static id => id, static _ => true),
        },
    });
}
