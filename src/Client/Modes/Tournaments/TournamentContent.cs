using Ruzizezare.Client.Game;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Modes.Tournaments;

internal sealed class TournamentContent : IContent
{
    private static int UnlockLevel => Math.Max(1, ConfigManager.I.GetConfig<TournamentConfig>().configUnlockLevel);

    public void AddTo(Catalog catalog)
    {
        catalog.GameKind("tournament", new TournamentGameKind(), static game => game.matchType == MatchType.Tournament);
        catalog.Modal<TournamentScreen>(ModalNames.TournamentModal);
        catalog.Modal<TournamentStatsModal>(ModalNames.TournStatsModal);
        catalog.Feature(FeatureType.TOURNAMENT, static () => new FeatureInfo
        {
            FeatureType = FeatureType.TOURNAMENT,
            AssetsRef = new() { TitleLocaleTag = "TOURNAMENT", FeatureSprite = "lobby/tournament" },
            BaseButtonInfo = new()
            {
                TutorialType = TutorialType.TournamentFTUE,
                Introduction = "TOURN_INTRO",
                PrefKey = Prefs.TournamentsUnlocked,
                IsFtueStubborn = true,
                FeatureModalName = ModalNames.TournamentModal,
            },
        });
        catalog.LobbyThing("tournament", new(CabinetRow.Lasting, Place: 40)
        {
            Feature = FeatureType.TOURNAMENT,
            Open = static () =>
            {
                FirebaseManager.LogEvent("contest_click");
                ModalManager.I.OpenModal(ModalNames.TournamentModal);
            },
        });
        catalog.LobbyTutorial("tournament", order: 90, IntroduceTournaments);
        catalog.LobbyHalt("tournament", LobbySurfaces.FirstGames - 2, GoBackToTournaments);
    }

    private static bool IntroduceTournaments()
    {
        if (UserManager.I.userData is not { } user || UserManager.I.GetCurrentLevel() < UnlockLevel || !FeatureManager.I.IsFeatureUnlocked(FeatureType.TOURNAMENT) || GamePrefs.GetBool(Prefs.TournamentsUnlocked))
            return false;
        if (user.tournStats.tournamentsPlayed > 0)
        {
            GamePrefs.SetBool(Prefs.TournamentsUnlocked, true);
            return false;
        }
        EventManager.I.TriggerEvent(EventType.ShowFtueOfType, (int)FeatureType.TOURNAMENT);
        return true;
    }

    /// <summary>A player who comes from a tournament finds himself where he chose it, and nothing else comes up.</summary>
    private static bool GoBackToTournaments()
    {
        if (!TournamentManager.I.isLastGameTourn)
            return false;
        LobbySurfaces.ReturnTo(static () =>
        {
            TournamentManager.I.isLastGameTourn = false;
            ModalManager.I.OpenModal(ModalNames.TournamentModal);
        });
        return true;
    }
}
