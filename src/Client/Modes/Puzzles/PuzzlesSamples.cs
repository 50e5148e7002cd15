/*
 * Registers gallery samples that open the event's modals on made-up progress. Each callback first
 * calls Begin, which signs in and replaces the data of the shared PuzzlesManager, and only then
 * opens its modal, since the modals read that data as they are set up.
 */
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.Modes;

namespace Ruzizezare.Client.Modes.Puzzles;

/// <summary>The puzzles event at several moments, in the gallery.</summary>
internal sealed class PuzzlesSamples : IContent
{
    public void AddTo(Catalog catalog)
    {
        Sample("new", ModalNames.PuzzlesModal, []);
        Sample("middle", ModalNames.PuzzlesModal, [0, 1, 2, 3], [1, 4]);
        // Here the stage played last is 2 and the tile won last is 8. Stages 0 and 1 are marked as
        // claimed, stage 2 is not.
        Sample("last", ModalNames.PuzzlesModal, [0, 1, 2, 3], [0, 1, 2, 3, 4, 5], [0, 4, 5, 8]);
        Sample("free", ModalNames.PuzzlesModal, [0, 1, 2, 3]);
        Sample("announced", ModalNames.PuzzlesPopupModal, []);
        Sample("done", ModalNames.PuzzlesPopupModal, [0, 1, 2, 3], [0, 1, 2, 3, 4, 5], [0, 1, 2, 3, 4, 5, 6, 7, 8]);
        // Has its own callback because this modal needs data: it takes the stage, here the second
        // picture, from there and not from the progress.
        catalog.ModalSample("puzzles/stage", static modals =>
        {
            Begin([0, 1, 2, 3]);
            modals.OpenModal(ModalNames.PuzzlesStageCompleteModal, new PuzzlesStageCompleteModalData(1));
        });

        void Sample(string name, string modal, params int[][] won) => catalog.ModalSample($"puzzles/{name}", modals =>
        {
            Begin(won);
            modals.OpenModal(modal);
        });
    }

    /// <param name="won">Of each picture the pieces that are won. The last of all is still to be seen going.</param>
    private static void Begin(params int[][] won)
    {
        // Must come first, as the next line uses userData without a check for null.
        LobbySamples.SignIn();
        UserManager.I.userData!.xp = 100_000;
        // The order within a list matters: its last entry becomes the tile won last, so [1, 4]
        // leaves 4 to be seen going.
        PuzzlesManager.Own!.SetPuzzlesData(new()
        {
            lastPlayedStageIndex = won.Length - 1,
            lastCompletedTileIndex = won is [.., [.., var last]] ? last : 0,
            featureEventTimeData = new FeatureEventTimeData { currentEventId = "1", timeLeftToNextEndInSeconds = 190_000 },
            stages = won.Select(static (pieces, stage) => (stage, pieces)).ToDictionary(static entry => entry.stage, entry => new PuzzlesStageData
            {
                isClaimed = entry.stage < won.Length - 1,
                tiles = entry.pieces.ToDictionary(static piece => piece, static _ => new PuzzlesTileData { isCompleted = true }),
            }),
        });
    }
}
