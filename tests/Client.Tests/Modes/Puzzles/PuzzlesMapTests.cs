/*
 * Checks the map of pictures, its lobby card and its music against records of won pieces that the
 * tests make up. SignIn puts such a record into the user's data, after which PuzzlesManager.Own
 * works on it; no server answers. The tests then open windows through ModalManager and let time
 * run, so that a piece can lift off and the celebration can come. Several look at the PageArea of
 * the map, where a page stands for a picture and TakesInput tells whether the player can go on.
 */
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Modes.Puzzles;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Modes;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Tests.Modes.Puzzles;

public sealed class PuzzlesMapTests : IDisposable
{
    private readonly StageDriver driver = new(Catalog.From(typeof(Launch).Assembly));

    public void Dispose() => driver.Dispose();

    /// <summary>Nobody answers here. The player goes on, and what he has earned waits.</summary>
    [Fact]
    public void APictureThatCannotBePaidForNowLeavesTheMapUsable()
    {
        // All four pieces of the first picture are won, the last of them just now, and its reward
        // is not claimed.
        SignIn(new() { lastPlayedStageIndex = 0, lastCompletedTileIndex = 3, stages = new() { [0] = Won(0, 1, 2, 3) } });
        for (var visit = 0; visit < 2; visit++)
        {
            ModalManager.I.OpenModal(ModalNames.PuzzlesModal);
            var map = driver.Stage.Root.Find<PuzzlesModal>()!;
            // The last piece lifts off only once.
            Assert.Equal(visit == 0 ? 1 : 2, map.Find<PageArea>()!.PageCount);
            // Long enough for the last piece to go and the celebration to open over the map.
            driver.Run(6);
            Assert.True(ModalManager.I.IsModalOpenByName(ModalNames.PuzzlesStageCompleteModal));
            // The server may say the same again meanwhile.
            PuzzlesManager.Own!.SetPuzzlesData(PuzzlesManager.Own.Data);
            // Closes whatever lies over the map, however many windows there are, but not the map
            // itself.
            while (!ModalManager.I.IsTopModal(map))
            {
                ModalManager.I.CloseTopModal();
                driver.Run(1);
            }
            driver.Run(2);
            // Two pictures are open, the second (page 1) is in view, and the map answers again.
            Assert.Equal((2, 1, true), (map.Find<PageArea>()!.PageCount, map.Find<PageArea>()!.Page, map.Find<PageArea>()!.TakesInput));
            map.CloseModal();
            driver.Run(1);
        }
        // Nobody has confirmed the reward, so it must still count as unclaimed after both visits.
        Assert.False(PuzzlesManager.Own!.AreStageRewardsClaimed(0));
        Assert.Empty(driver.Problems);
    }

    [Fact]
    public void APictureThatWasWonElsewhereWhileTheLastPieceGoesIsCelebrated()
    {
        SignIn(new() { lastPlayedStageIndex = 0, lastCompletedTileIndex = 3, stages = new() { [0] = Won(0, 1, 2, 3) } });
        ModalManager.I.OpenModal(ModalNames.PuzzlesModal);
        // The last piece is still on its way when the new record arrives.
        driver.Run(.3);
        var data = PuzzlesManager.Own!.Data!;
        data.stages![0]!.isClaimed = true;
        // Every piece of the second picture is won as well, so the current picture is no longer
        // the one on show.
        data.stages[1] = Won([.. Enumerable.Range(0, PuzzlesManager.Table.GetTileCount(1))]);
        PuzzlesManager.Own.SetPuzzlesData(data);
        driver.Run(6);
        Assert.True(ModalManager.I.IsModalOpenByName(ModalNames.PuzzlesStageCompleteModal));
        Assert.Empty(driver.Problems);
    }

    /// <summary>He had left a game for the third picture unfinished, and by now the next event is at its first.</summary>
    [Fact]
    public void APieceOfAFormerEventIsNotLiftedOffThisOne()
    {
        SignIn(new() { stages = new() { [0] = Won(0) } });
        // The win belongs to the third picture (index 2), while the record is still at the first.
        PuzzlesManager.Own!.OnGameEnd(new(), new() { gameMode = GameMode.Puzzles, puzzlesGameConfig = new() { stageID = 2, tileID = 1 } }, hasWon: true);
        ModalManager.I.OpenModal(ModalNames.PuzzlesModal);
        driver.Run(6);
        // The foreign win is not counted, and the map does not wait for a piece that it cannot
        // lift.
        Assert.Equal((0, true), (PuzzlesManager.Own.CountWon(2), driver.Stage.Root.Find<PuzzlesModal>()!.Find<PageArea>()!.TakesInput));
        Assert.Empty(driver.Problems);
    }

    [Fact]
    public void WithoutAnEventThereIsNoMapInTheWay()
    {
        SignIn(null);
        // Without a record the window does not stay open.
        ModalManager.I.OpenModal(ModalNames.PuzzlesModal);
        driver.Run(1);
        Assert.False(ModalManager.I.IsModalOpen());
        // A piece that the player's record lacks is not won.
        SignIn(new() { stages = new() { [0] = Won(0), [1] = new() } });
        // One piece does not complete the first picture, so it stays the current one. The second
        // has an entry without pieces and counts 0.
        Assert.Equal((false, 0, 0), (PuzzlesManager.Own!.IsStageComplete(0), PuzzlesManager.Own.GetCurrentStage(), PuzzlesManager.Own.CountWon(1)));
        Assert.Empty(driver.Problems);
    }

    [Fact]
    public void WhoHasUncoveredAllPicturesSeesWhenTheNextOnesCome()
    {
        var table = PuzzlesManager.Table;
        SignIn(new() { stages = Enumerable.Range(0, table.StageCount).ToDictionary(static stage => stage, stage => Won([.. Enumerable.Range(0, table.GetTileCount(stage))])) });
        PuzzlesManager.Own!.Data!.featureEventTimeData!.timeLeftToNextStartInSeconds = 300_000;
        var card = LobbyEvent.Find(FeatureEventType.Puzzles)!;
        // Everything is uncovered but the rewards are open, so the card stays active and counts
        // down the 100,000 seconds to the end that SignIn has set.
        Assert.Equal((FeatureEventStatus.Active, 100_000), (card.State, card.TimeLeft));
        foreach (var stage in PuzzlesManager.Own.Data.stages!.Values)
            stage.isClaimed = true;
        // Once all are claimed there is nothing left to do, and the card counts the 300,000
        // seconds to the next start.
        Assert.Equal((FeatureEventStatus.Inactive, 300_000), (card.State, card.TimeLeft));
        // In the lobby he reads that he has them all.
        driver.Stage.Catalog.Find<LobbyThing>("puzzles")!.Open!();
        driver.Run(1);
        Assert.True(ModalManager.I.IsModalOpenByName(ModalNames.PuzzlesPopupModal));
    }

    /// <summary>It goes on where the player goes to the map, and ends with both, also where the lobby has no music.</summary>
    [Theory]
    [InlineData(true, AudioClipNames.lobbyBGM)]
    [InlineData(false, null)]
    public void TheAnnouncementHasTheMusicOfTheMap(bool hasLobbyMusic, string? after)
    {
        SignIn(new() { stages = [] }, hasLobbyMusic);
        driver.Stage.Scenes.Load("HomeScene");
        driver.Run(1);
        Open(ModalNames.PuzzlesPopupModal);
        ModalManager.I.OpenModal(ModalNames.PuzzlesModal);
        // The map is still open under this music, so closing the announcement must not end it.
        Close(ModalNames.PuzzlesPopupModal, AudioClipNames.puzzlesBgm);
        Close(ModalNames.PuzzlesModal, after);
        // Now the announcement stands alone, and closing it has to bring back what played before.
        Open(ModalNames.PuzzlesPopupModal);
        Close(ModalNames.PuzzlesPopupModal, after);

        void Open(string modal)
        {
            ModalManager.I.OpenModal(modal);
            // Leaves time for one music to give way to the other.
            driver.Run(5);
            Assert.Equal(AudioClipNames.puzzlesBgm, Music());
        }

        void Close(string modal, string? music)
        {
            ModalManager.I.CloseModalByName(modal);
            driver.Run(3);
            Assert.Equal(music, Music());
        }

        // Only loops that can be heard count. Two at once would throw, so an old music that plays
        // on under the new one is found out as well.
        string? Music() => driver.Stage.Sound.Playing.SingleOrDefault(static sound => sound is { Loops: true, Loudness: > 0 })?.Name;
    }

    private static PuzzlesStageData Won(params int[] tiles) => new() { tiles = tiles.ToDictionary(static tile => tile, static _ => new PuzzlesTileData { isCompleted = true }) };

    /// <summary>
    /// Null stands for a player without an event: nothing is set on it and he is signed in without
    /// a record.
    /// </summary>
    private static void SignIn(PuzzlesData? data, bool hasLobbyMusic = false)
    {
        data?.featureEventTimeData = new() { currentEventId = "1", timeLeftToNextEndInSeconds = 100_000 };
        UserManager.I.userData = new UserData(new UserPayload { xp = 100_000, puzzlesData = data, experimentData = new() { [Experiment.BackgroundMusic] = hasLobbyMusic ? 1 : 0 } });
    }
}
