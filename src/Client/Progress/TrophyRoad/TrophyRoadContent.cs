using Ruzizezare.Client.Core;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Engine;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Progress;

internal sealed class TrophyRoadContent : IContent
{
    private const int MostTrophiesOfANewcomer = 100;

    public void AddTo(Catalog catalog)
    {
        catalog.PlayerPart<TrophyRoad>();
        TrophyRoadRequests.TakeAnswers(catalog);
        catalog.Modal<TrophyRoadModal>(ModalNames.TrophyRoadModal);
        catalog.Modal<TrophyTierUnlockModal>(ModalNames.TrophyTierUnlockModal);
        AddLobby(catalog);
        AddSamples(catalog);
    }

    private static void AddLobby(Catalog catalog)
    {
        catalog.Feature(FeatureType.TrophyRoad, static () => new FeatureInfo
        {
            FeatureType = FeatureType.TrophyRoad,
            AssetsRef = new FeatureAssetsRefSO { TitleLocaleTag = "TROPHY_ROAD", FeatureSprite = "progress/icon/road" },
            BaseButtonInfo = new FeatureBaseButtonInfo
            {
                TutorialType = TutorialType.TrophyRoadFTUE,
                Introduction = "TROPHY_ROAD_INTRO",
                PrefKey = Prefs.TrophyRoadFtueShown,
                IsFtueStubborn = true,
                FeatureModalName = ModalNames.TrophyRoadModal,
                FtueWaitlistPriority = Priority.FORCED,
            },
        });
        catalog.LobbyButton(FeatureType.TrophyRoad, order: 30, static () => new TrophyRoadButton());
        catalog.LobbyCheck("trophy-tier", order: 100, static () =>
        {
            if (IsOpen && GamePrefs.GetBool(Prefs.TrophyRoadFtueShown) && TierOf(TrophyRoad.Own!.Data.LastViewedTrophies) < TierOf(TrophyRoad.Own.Data.Trophy))
                WaitlistManager.I.QueueInLobby(WaitlistType.TrophyRoad, static () => ModalManager.I.OpenModal(ModalNames.TrophyRoadModal), Priority.HIGH);
        });
        catalog.LobbyTutorial("trophy-road", order: 30, static () =>
        {
            if (!IsOpen || GamePrefs.GetBool(Prefs.TrophyRoadFtueShown) || TrophyRoad.Own!.Data.Trophy > MostTrophiesOfANewcomer)
                return false;
            EventManager.I.TriggerEvent(EventType.ShowFtueOfType, (int)FeatureType.TrophyRoad);
            return true;
        });
        catalog.LobbyCheck("trophy-progress", order: 141, static () =>
        {
            if (IsOpen)
                EventManager.I.TriggerEvent(EventType.ShowTrophyProgressInLobby);
        });
        catalog.ArenaFigure("trophies", order: 30, static stake => IsOpen && TrophyRoad.Table.GetTrophyRoadBetConfigForDispensationID(stake.trophyRoadDispensationID) is { trophyGain: > 0 } terms
            ? new("trophy", terms.trophyLoss > 0 ? FormattableString.Invariant($"+{terms.trophyGain} −{terms.trophyLoss}") : FormattableString.Invariant($"+{terms.trophyGain}")) : null);
    }

    private static bool IsOpen => TrophyRoad.Own is { IsOn: true } && FeatureManager.I.IsFeatureUnlocked(FeatureType.TrophyRoad);

    private static int TierOf(int trophies) => TrophyRoad.Table.GetTierDataForTrophies(trophies).index;

    private static void AddSamples(Catalog catalog)
    {
        Sample("road", 330, 330, 12);
        Sample("begin", 0, 0, 0);
        Sample("walk", 120, 240, 9);
        Sample("end", 1700, 1700, 42);
        catalog.Sample("trophies/tier", static () =>
        {
            SignIn(450, 450, 13);
            var page = new TierCelebration();
            page.Show(TrophyRoad.Table.GetTrophyRoadMilestoneData(28));
            return page;
        });

        void Sample(string name, int seen, int now, int taken) => catalog.ModalSample($"trophies/{name}", modals =>
        {
            SignIn(seen, now, taken);
            modals.OpenModal(ModalNames.TrophyRoadModal);
        });
    }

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
