/*
 * Registers the puzzles with the catalog: the player's PuzzlesManager, the server news that feeds
 * it, the game kind, the modals, the end-of-game news and what the lobby shows. The lobby
 * callbacks hold no state of their own but look the manager up through Puzzles when they run.
 * After a game, PuzzleGameKind.GoBack sets CanAutoLoadPuzzlesModal; GoBackToMap reads that wish at
 * the lobby's halt and opens the map again.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Modes;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Modes.Puzzles;

internal sealed class PuzzlesContent : IContent
{
    /// <summary>
    /// Looked up anew at each use, and null while there is no user data, so nothing here keeps the
    /// manager of an earlier player.
    /// </summary>
    private static PuzzlesManager? Puzzles => PuzzlesManager.Own;

    public void AddTo(Catalog catalog)
    {
        catalog.PlayerPart<PuzzlesManager>();
        catalog.PlayerNews<PuzzlesManager, PuzzlesData>(UserPayloadURI.PuzzlesData, static (puzzles, data) => puzzles.SetPuzzlesData(data));
        catalog.PlayerNews<PuzzlesManager, PuzzlesRewardClaimData>(UserPayloadURI.ClaimPuzzlesRewards, static (puzzles, answer) => puzzles.TakeRewards(answer));
        // An update whose puzzlesData is null changes nothing, since SetPuzzlesData leaves the
        // held data alone then.
        catalog.ReadAlong<CustomDataUpdate>("puzzles", UserPayloadURI.CustomDataUpdate, static news => Puzzles?.SetPuzzlesData(news.puzzlesData));
        catalog.GameKind("puzzles", new PuzzleGameKind(), static game => game.IsPuzzlesMode);
        catalog.Modal<PuzzlesModal>(ModalNames.PuzzlesModal);
        catalog.Modal<PuzzlesPopupModal>(ModalNames.PuzzlesPopupModal);
        catalog.Modal<PuzzlesStageCompleteModal>(ModalNames.PuzzlesStageCompleteModal);
        catalog.GameEndNews("puzzles", order: 60, PuzzlesEndNews.Tell);
        AddLobby(catalog);
        PuzzlesSounds.AddTo(catalog);
    }

    private static void AddLobby(Catalog catalog)
    {
        catalog.Feature(FeatureType.PUZZLES, static () => new FeatureInfo
        {
            FeatureType = FeatureType.PUZZLES,
            EventType = FeatureEventType.Puzzles,
            AssetsRef = new() { TitleLocaleTag = "PUZZLES", FeatureSprite = "lobby/puzzles" },
            GetFeatureEventStatusCustomProvider = static () => Puzzles?.GetFeatureEventStatus() ?? new(FeatureEventStatus.Inactive),
            OpenEvent = static openInfo =>
            {
                if (openInfo)
                    PuzzlesInfo.Open();
                else
                    ModalManager.I.OpenModal(ModalNames.PuzzlesModal);
            },
        });
        // Waits, Open and Card use Puzzles without a null check and so depend on IsThere. The
        // count is 1 or 0 however many pictures wait, because FindStageToClaim gives only the
        // first index; index 0 is a valid picture, hence the test for >= 0.
        catalog.LobbyThing("puzzles", new(CabinetRow.Events, Place: 30)
        {
            Feature = FeatureType.PUZZLES,
            Modal = ModalNames.PuzzlesModal,
            IsThere = static () => Puzzles != null,
            Waits = static () => Puzzles!.FindStageToClaim() >= 0 ? 1 : 0,
            Changes = [EventType.PuzzlesDataUpdate, EventType.OnPuzzlesPrefsUpdated, EventType.OnPuzzlesEventOver],
            Open = static () =>
            {
                // Inactive has two causes: the time is up, or IsDone holds. IsPuzzlesEventActive
                // looks at the time alone and so tells them apart.
                if (Puzzles!.GetFeatureEventStatus().status != FeatureEventStatus.Active)
                {
                    // While it runs, that is only so for a player who has uncovered all pictures.
                    if (Puzzles.IsPuzzlesEventActive)
                        ModalManager.I.OpenModal(ModalNames.PuzzlesPopupModal);
                    else
                        ModalManager.I.OpenFloatMessage("EVENT_IS_INACTIVE");
                    return;
                }
                FirebaseManager.LogEvent("events_puzzle_click");
                PuzzlesLog.PopUpLaunch(byUser: true, "widget");
                FeatureManager.I.OpenEventsModal(FeatureEventType.Puzzles);
            },
            Card = new("Palace")
            {
                Sentence = "PUZZLES_INTRO",
                Progress = static () => Puzzles!.GetCurrentStage() is var stage ? new(Puzzles.CountWon(stage), PuzzlesManager.Table.GetTileCount(stage)) : null,
                Prize = static () => PuzzlesManager.Table.stagesInfo?.GetValueOrDefault(Puzzles!.GetCurrentStage())?.rewards is [var prize, ..] ? prize : null,
            },
        });
        // A player who comes from a game for a piece wants to see it go.
        catalog.LobbyHalt("puzzles-map", LobbySurfaces.FirstGames - 1, GoBackToMap);
        // Asks IsEventComplete, not IsDone, so a player with all pictures free is not invited
        // again even while a reward is unclaimed.
        catalog.LobbyIntroduction("puzzles-popup", order: 91, static () => Puzzles is { IsPuzzlesEventActive: true } puzzles && !puzzles.IsEventComplete() && FeatureManager.I.IsFeatureUnlocked(FeatureType.PUZZLES),
            static () => Puzzles?.GetPuzzleEventEndsIn() ?? 0, static () => ModalManager.I.OpenModal(ModalNames.PuzzlesPopupModal));
    }

    /// <summary>
    /// Gives true when it has taken the halt for the map, and false to let the lobby go on.
    /// </summary>
    private static bool GoBackToMap()
    {
        if (Puzzles is not { CanAutoLoadPuzzlesModal: true } puzzles)
            return false;
        // The wish is dropped here, or the map would come up unasked once a later event starts.
        if (!FeatureManager.I.IsFeatureUnlocked(FeatureType.PUZZLES) || !puzzles.IsPuzzlesEventActive || puzzles.IsDone)
        {
            puzzles.CanAutoLoadPuzzlesModal = false;
            return false;
        }
        // The flag falls only when the return really runs; until then the wish stands.
        LobbySurfaces.ReturnTo(() =>
        {
            puzzles.CanAutoLoadPuzzlesModal = false;
            ModalManager.I.OpenModal(ModalNames.PuzzlesModal);
            PuzzlesLog.PopUpLaunch(byUser: false, "lobby");
        });
        return true;
    }
}
