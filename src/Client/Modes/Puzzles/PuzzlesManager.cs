using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Modes;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Modes.Puzzles;

/// <summary>How far the player has come with the pictures of the present event, and how long it runs.</summary>
public sealed partial class PuzzlesManager : PlayerPart
{
    private static readonly TimeSpan longestTimeShown = TimeSpan.FromDays(10);

    /// <summary>Null until the server has told.</summary>
    public PuzzlesData? Data { get; private set; }

    /// <summary>The player comes from a game for a piece, and wants to see what it has changed.</summary>
    public bool CanAutoLoadPuzzlesModal { get; set; }

    public static PuzzlesManager? Own => UserManager.I.userData?.Part<PuzzlesManager>();

    public static PuzzlesConfig Table => ConfigManager.I.GetConfig<PuzzlesConfig>();

    public bool IsPuzzlesEventActive => GetPuzzleEventEndsIn() > 0;

    public double GetPuzzleEventEndsIn() => Data?.featureEventTimeData?.timeLeftToNextEndInSeconds ?? 0;

    /// <summary>0 while there is more time than players count.</summary>
    public double GetPuzzleEventEndsInForTimer() => GetPuzzleEventEndsIn() is var left && left < longestTimeShown.TotalSeconds ? left : 0;

    /// <summary>Who has uncovered all pictures waits for the next event already.</summary>
    public FeatureEventStatusSpecificInfo GetFeatureEventStatus() => new(IsPuzzlesEventActive && !IsDone ? FeatureEventStatus.Active : FeatureEventStatus.Inactive,
        (float)GetPuzzleEventEndsIn(), (float)(Data?.featureEventTimeData?.timeLeftToNextStartInSeconds ?? 0));

    protected override void Read(UserPayload record)
    {
        Data = record.puzzlesData;
        if (Data?.puzzlesPendingRewards is { Count: > 0 } late)
            AtEnd(() => TellOfLateRewards(late));
    }

    /// <summary>The server's picture takes the place of all that was held.</summary>
    public void SetPuzzlesData(PuzzlesData? data)
    {
        if (data == null)
            return;
        Data = data;
        if (data.puzzlesPendingRewards is { Count: > 0 } late)
        {
            // The event has ended since the sign-in, so the player here does not have them yet.
            User.AddGameRewardsInfo(late);
            TellOfLateRewards(late);
        }
        EventManager.I.TriggerEvent(EventType.PuzzlesDataUpdate);
    }

    public override void Count(double elapsed)
    {
        if (Data?.featureEventTimeData is not { } times)
            return;
        var isOver = RunsOut(ref times.timeLeftToNextEndInSeconds, elapsed);
        if (isOver)
            AtEnd(() =>
            {
                if (!IsEventComplete())
                    GameManager.I.EndEvent("PQ_EVENT_INCOMPLETE", static game => game.IsPuzzlesMode);
                EventManager.I.TriggerEvent(EventType.OnPuzzlesEventOver);
            });
        if (isOver | RunsOut(ref times.timeLeftToNextStartInSeconds, elapsed))
            AskForData();
    }

    public override void OnReconnected() => AskForData();

    public static void AskForData() => Ask(UserPayloadURI.PuzzlesData, new PuzzlesDataMessage());

    public override void OnGameEnd(GameEnd result, GameConfiguration config, bool hasWon)
    {
        if (!hasWon || config is not { IsPuzzlesMode: true, puzzlesGameConfig: { } place } || Data is not { } data)
            return;
        // The game may have outlived its event, even until the next one. The server knows whether the piece counts, and pays for a picture that it is too late to claim.
        AskForData();
        if (place.stageID > GetCurrentStage())
            return;
        (data.lastPlayedStageIndex, data.lastCompletedTileIndex) = (place.stageID, place.tileID);
        var stages = data.stages ??= [];
        var stage = stages[place.stageID] = stages.GetValueOrDefault(place.stageID) ?? new();
        var tiles = stage.tiles ??= [];
        (tiles[place.tileID] = tiles.GetValueOrDefault(place.tileID) ?? new()).isCompleted = true;
    }

    /// <summary>The server has paid for a picture that is free. News of all pictures may have told so before, when the line was broken in between.</summary>
    internal void TakeRewards(PuzzlesRewardClaimData answer)
    {
        if (answer is not { Error: 0, stageCompleteRewards: { Count: > 0 } rewards } || !RequestManager.I.Awaits(UserPayloadURI.ClaimPuzzlesRewards))
            return;
        if (Data?.stages?.GetValueOrDefault(answer.stageID) is { } stage)
            stage.isClaimed = true;
        User.AddGameRewardsInfo(rewards);
        // The answer may come late, and must not cover a table.
        if (ModalManager.I.IsModalOpenByName(ModalNames.PuzzlesModal))
            ModalManager.I.OpenGiftRewardsModal(rewards, answer.stageID);
        else
            TellOfLateRewards(rewards);
    }

    /// <summary>What was still to be claimed when an event ended. The purse holds it already.</summary>
    private static void TellOfLateRewards(List<GameRewardsInfo> rewards) => WaitlistManager.I.AddNewWaitlist(new(WaitlistType.None, () =>
        ModalManager.I.OpenRewardsClaimModal(new(rewards) { title = "PUZZLES" }))
    {
        priority = Priority.HIGH,
        requirement = new() { sceneName = SceneNames.Home, checkModalNames = [ModalNames.RewardsClaimModal] },
    });
}
