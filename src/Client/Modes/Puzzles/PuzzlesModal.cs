/*
 * Shows the event's pictures as pages, plays what has changed since the last visit and starts a
 * game for a piece. Initialize builds the pages with ShowMap and then runs ShowProgress, which
 * lifts off the newest piece, lets Celebrate claim a free picture, and at last closes the modal or
 * leads a newcomer to the first piece. While that runs, isShowing keeps server news from
 * rebuilding the pages under the animation. Play is handed to each PuzzlesStage and leaves the map
 * for the table.
 */
using System.Collections;
using System.Numerics;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Modes;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Modes.Puzzles;

/// <summary>
/// The pictures of the event. What the last game has won lifts off before the player's eyes; a picture that is free by then is paid for, and the next one
/// comes in.
/// </summary>
public sealed partial class PuzzlesModal : BaseModal
{
    private const float LeavingSeconds = .24f, ReadingTime = .5f, LongestWaitForPay = 6, TapsEvery = 1.6f;

    /// <summary>What the player watches goes on, whatever the server tells meanwhile.</summary>
    private bool isShowing;

    /// <summary>
    /// Not null only because Initialize turns back before the map is built when there is no
    /// manager.
    /// </summary>
    private static PuzzlesManager Puzzles => PuzzlesManager.Own!;

    /// <summary>
    /// Each use makes a new wait, which ends when no other modal lies above this one.
    /// </summary>
    private Wait IsInFront => Wait.Until(() => ModalManager.I.IsTopModal(this));

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.PuzzlesDataUpdate] = _ => Update(closes: false);
        eventsToListen[EventType.OnPuzzlesEventOver] = _ => Update(closes: true);
    }

    /// <summary>
    /// Also undoes what an earlier showing has left: Play fades the container to 0 and stops the
    /// input of the pages.
    /// </summary>
    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        (container.Alpha, pages.TakesInput, isShowing, hand.Active) = (1, true, false, false);
        // Without stages or a table there is nothing to draw, so the data is asked for and the
        // player has to open the modal again.
        if (PuzzlesManager.Own is not { Data.stages: not null } || PuzzlesManager.Table.StageCount == 0)
        {
            PuzzlesManager.AskForData();
            CloseModal();
            return;
        }
        ShowMap();
        StartRoutine(ShowProgress(), nameof(ShowProgress));
        AudioManager.I.PlayMusic(AudioClipNames.puzzlesBgm, fadeIn: true);
    }

    /// <summary>
    /// Ends a running show or the endless tapping of the hand, which would otherwise work on a
    /// closed map.
    /// </summary>
    public override void HideDone()
    {
        StopAllRoutines();
        base.HideDone();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        // A game has music of its own.
        if (GameHelper.IsActiveScene(SceneNames.Home) && GameManager.I.gameConfiguration == null)
            AudioManager.Instance?.PlayLobbyBGM();
    }

    /// <summary>
    /// News that is skipped here is not lost: the manager holds it already, and ShowProgress looks
    /// at the event's state once more at its end.
    /// </summary>
    private void Update(bool closes)
    {
        if (isShowing)
            return;
        if (!closes && Puzzles.IsPuzzlesEventActive)
        {
            ShowMap();
            return;
        }
        CloseModal();
        ModalManager.I.OpenFloatMessage("PQ_EVENT_INCOMPLETE");
    }

    private void ShowMap()
    {
        time.ShowTime(Puzzles.GetPuzzleEventEndsInForTimer());
        // With a new win the slider starts one piece short, so that ShowProgress can let it rise.
        slider.Init(withNewWin: !Puzzles.HasNewWin);
        var (current, data) = (Puzzles.GetCurrentStage(), Puzzles.Data!);
        pages.Pages.Clear();
        // Pages end at the current picture, and later ones stay unseen. With the first of three
        // pictures free and seen, the current stage is 1 and pages 0 and 1 exist.
        for (var stage = 0; stage <= current; stage++)
        {
            var lastWin = Puzzles.HasNewWin && stage == data.lastPlayedStageIndex ? data.lastCompletedTileIndex : -1;
            var picture = new PuzzlesStage(stage, Play, lastWin) { Left = Margin, Top = 40 };
            pages.Pages.Add(new Node { Height = PageHeight, Children = { picture } });
        }
        pages.Page = Puzzles.HasNewWin ? data.lastPlayedStageIndex : current;
        ShowPage();
    }

    private void Turn(int way) => pages.GoTo(pages.Page + way);

    /// <summary>
    /// A page's index is its stage, as ShowMap adds them from 0 without gaps. The page must exist,
    /// which Celebrate checks first.
    /// </summary>
    private PuzzlesStage StageOn(int page) => pages.Pages[page].Find<PuzzlesStage>()!;

    private IEnumerator ShowProgress()
    {
        isShowing = true;
        pages.TakesInput = false;
        if (Puzzles.HasNewWin)
        {
            // Read before the animation, because server news may replace Data while it plays.
            var (stage, piece) = (Puzzles.Data!.lastPlayedStageIndex, Puzzles.Data.lastCompletedTileIndex);
            // Marked before the piece goes, so closing the modal halfway does not play it again.
            // HasNewWin is false from here on.
            Puzzles.MarkWinAsSeen();
            if (StageOn(stage).FindTile(piece) is { } tile)
                yield return tile.PlayTileBreak();
            yield return slider.UpdateSliderDeltaProgress();
            slider.Init(withNewWin: true);
            ShowPage();
        }
        // Asked once per opening: if two pictures are free, the second waits for the next visit.
        if (Puzzles.FindStageToClaim() is >= 0 and var free)
            yield return Celebrate(free);
        // Released before the hand appears, since the player must be able to tap the piece it
        // points at.
        isShowing = false;
        pages.TakesInput = true;
        // Update was deaf during the show, so an event that ended meanwhile is noticed only here.
        if (!Puzzles.IsPuzzlesEventActive || Puzzles.IsDone)
        {
            PuzzlesManager.AskForData();
            CloseModal();
        }
        else if (Puzzles.CanShowPuzzlesTileFtue)
            yield return EnableFtue();
    }

    /// <summary>Without an answer the picture stays as it is, and is paid for another time.</summary>
    private IEnumerator Celebrate(int stage)
    {
        // While the last piece went, the server may have told of a picture that was won on another computer.
        if (stage >= pages.Pages.Count)
            ShowMap();
        pages.Page = stage;
        ShowPage();
        yield return StageOn(stage).StartGlowAnimation();
        AudioManager.I.PlayEffect(AudioClipNames.cardFound);
        ModalManager.I.OpenModal(ModalNames.PuzzlesStageCompleteModal, new PuzzlesStageCompleteModalData(stage));
        yield return IsInFront;
        var isAnswered = false;
        // Done and Failed both let the routine go on. Whether the reward came is read afterwards
        // from AreStageRewardsClaimed, which TakeRewards sets.
        new Request<PuzzlesRewardClaimData>(UserPayloadURI.ClaimPuzzlesRewards, new PuzzlesRewardsClaimRequestMessage { Payload = new() { StageID = stage } })
        {
            IsMine = answer => answer.stageID == stage,
            IsGood = static answer => answer.Error == 0,
            Done = _ => isAnswered = true,
            Failed = () => isAnswered = true,
            CoversScreen = true,
            IsRepeated = true,
            MostSeconds = LongestWaitForPay,
        }.Send(this);
        yield return Wait.Until(() => isAnswered);
        // TakeRewards may have opened the gifts above this modal.
        yield return IsInFront;
        if (Puzzles.IsEventComplete() && Puzzles.AreStageRewardsClaimed(stage))
        {
            ModalManager.I.OpenModal(ModalNames.PuzzlesPopupModal);
            yield return IsInFront;
            yield break;
        }
        // The rebuilt map stands at the next unfinished picture. It stays at this one if there is
        // no next, as when the last picture could not be claimed.
        ShowMap();
        if (pages.Page == stage)
            yield break;
        var nextPage = pages.Page;
        // Goes back without a move first, so that the player sees the pages glide on from the
        // picture just freed.
        pages.Page = stage;
        yield return Wait.Seconds(ReadingTime);
        AudioManager.I.PlayEffect(AudioClipNames.swoosh);
        pages.GoTo(nextPage);
    }

    /// <summary>A player who is here for the first time reads what it is about, and is led to the first piece, which costs nothing.</summary>
    private IEnumerator EnableFtue()
    {
        yield return Wait.Seconds(ReadingTime);
        PuzzlesInfo.Open();
        yield return IsInFront;
        yield return Wait.Seconds(ReadingTime);
        // Ends when Play remembers the hint, a piece is won or the event is over. The tile is
        // looked up each time because ShowMap may have replaced it.
        while (StageOn(0).FindTile(0) is { } tile && Puzzles.CanShowPuzzlesTileFtue)
        {
            hand.Active = pages.Page == 0;
            hand.WorldPosition = tile.WorldPosition + new Vector2(50, -60);
            new Sequence().Append(hand.ScaleTo(.88f, .2f)).Append(hand.ScaleTo(1, .25f)).For(hand);
            // A tap takes .45 seconds, so the hand rests for 1.15 before the next.
            yield return Wait.Seconds(TapsEvery);
        }
        hand.Active = false;
    }

    private void Play(PuzzlesGameConfig place, BetOption stake)
    {
        if (ModalManager.I.CanShowNetworkError(checkRouter: true))
            return;
        // Comes before the check of the stake, so the hint ends even if the player cannot pay.
        Puzzles.SetPuzzlesTileFtueShownInPrefs();
        // Stage 2 and tile 5 give "2_5", in the same form in every language.
        FirebaseManager.LogEvent("puzzles_tile_clicked", ("tileID", FormattableString.Invariant($"{place.stageID}_{place.tileID}")));
        var config = new GameConfiguration
        {
            gameMode = GameMode.Puzzles,
            gameType = GameType.Dudar,
            roomType = RoomType.Classic,
            roomCost = stake.betAmount,
            isRemoteGame = true,
            isDoublingDisabled = true,
            puzzlesGameConfig = place,
        };
        if (GameKind.CanPay(config, "puzzle_modal"))
            TestBoard.SetUpBefore(config, () =>
            {
                // The modal stays for .48 seconds more, and no second piece may be tapped in that
                // time.
                pages.TakesInput = false;
                GameManager.I.Init(config);
                EventManager.I.TriggerEvent(EventType.OnPuzzlesTileClicked);
                EventManager.I.TriggerEvent(EventType.DisableStart);
                // Below the map both players are on their way by then.
                new Sequence().Wait(LeavingSeconds).Append(container.FadeTo(0, LeavingSeconds)).Call(CloseModal).For(this);
            });
    }
}
