/*
 * Enters tournaments in the catalog: the kind of game, the modals, the feature, the lobby entry
 * and a halt on the way back to the lobby. The halt, GoBackToTournaments, lives on
 * isLastGameTourn, which Tournament.BeginRound sets when the first round begins and which is
 * cleared once the tournament screen is opened again.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Modes.Tournaments;

internal sealed class TournamentContent : IContent
{
    /// <summary>
    /// Never below 1, even if the configuration gives 0 or less.
    /// </summary>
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
        });
        // The introduction makes sense only for a signed-in user with no tournament played who has
        // reached the unlock level; without user data the pattern fails.
        catalog.LobbyThing("tournament", new(CabinetRow.Lasting, Place: 40)
        {
            Feature = FeatureType.TOURNAMENT,
            Modal = ModalNames.TournamentModal,
            Introduction = new(90, Prefs.TournamentsUnlocked, "TOURN_INTRO", TutorialType.TournamentFTUE)
            {
                IsStubborn = true,
                MakesSense = static () => UserManager.I.userData is { tournStats.tournamentsPlayed: 0 } && UserManager.I.GetCurrentLevel() >= UnlockLevel,
            },
            Open = static () =>
            {
                FirebaseManager.LogEvent("contest_click");
                ModalManager.I.OpenModal(ModalNames.TournamentModal);
            },
        });
        catalog.LobbyHalt("tournament", LobbySurfaces.FirstGames - 2, GoBackToTournaments);
    }

    /// <summary>A player who comes from a tournament finds himself where he chose it, and nothing else comes up.</summary>
    private static bool GoBackToTournaments()
    {
        // He may have left it for a friend, or somebody else has signed in.
        TournamentManager.I.isLastGameTourn &= GameManager.I.lastGameConfiguration is { matchType: MatchType.Tournament };
        // The line above can only clear the flag, never set it; a missing last configuration
        // clears it too.
        if (!TournamentManager.I.isLastGameTourn)
            return false;
        LobbySurfaces.ReturnTo(static () =>
        {
            // Cleared within the callback, so the flag is used up only when the return really
            // takes place.
            TournamentManager.I.isLastGameTourn = false;
            ModalManager.I.OpenModal(ModalNames.TournamentModal);
        });
        return true;
    }
}
