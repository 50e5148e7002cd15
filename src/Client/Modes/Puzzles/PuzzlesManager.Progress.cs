using Ruzizezare.Protocol.Modes;

namespace Ruzizezare.Client.Modes.Puzzles;

// What follows from the pieces that are won. The table says which there are: a piece that the player's record lacks has not been won.
public sealed partial class PuzzlesManager
{
    private static int StageCount => Table.StageCount;

    private string EventId => Data?.featureEventTimeData?.currentEventId ?? "";

    public bool IsWon(int stage, int tile) => Data?.stages?.GetValueOrDefault(stage)?.tiles?.GetValueOrDefault(tile) is { isCompleted: true };

    public int CountWon(int stage) => Enumerable.Range(0, Table.GetTileCount(stage)).Count(tile => IsWon(stage, tile));

    public bool IsAtleastOnePuzzleWon() => Enumerable.Range(0, StageCount).Any(stage => CountWon(stage) > 0);

    public bool IsStageComplete(int stage) => Table.GetTileCount(stage) is > 0 and var count && CountWon(stage) == count;

    public bool IsEventComplete() => StageCount > 0 && Enumerable.Range(0, StageCount).All(IsStageComplete);

    public bool AreStageRewardsClaimed(int stage) => Data?.stages?.GetValueOrDefault(stage) is { isClaimed: true };

    public bool AreAllRewardsClaimed() => StageCount > 0 && Enumerable.Range(0, StageCount).All(AreStageRewardsClaimed);

    /// <summary>There is nothing left to do or to take until the next event.</summary>
    public bool IsDone => IsEventComplete() && AreAllRewardsClaimed();

    /// <summary>A picture that is free and not paid for yet; -1 if there is none.</summary>
    public int FindStageToClaim() => Array.FindIndex([.. Enumerable.Range(0, StageCount)], stage => IsStageComplete(stage) && !AreStageRewardsClaimed(stage));

    /// <summary>The picture that the player works at. He stays at one that is free until he has seen its last piece go.</summary>
    public int GetCurrentStage()
    {
        var stage = Enumerable.Range(0, StageCount).TakeWhile(IsStageComplete).Count();
        return HasNewWin && stage == Data!.lastPlayedStageIndex + 1 ? stage - 1 : Math.Min(stage, Math.Max(0, StageCount - 1));
    }

    /// <summary>A piece was won that the player has not seen go.</summary>
    public bool HasNewWin => Data is { lastPlayedStageIndex: >= 0 and var stage, lastCompletedTileIndex: var tile } && IsWon(stage, tile) && !AreStageRewardsClaimed(stage)
        && (GamePrefs.GetInt(Prefs.PuzzlesLastStageAnimPlayedIndex + EventId, -1), GamePrefs.GetInt(Prefs.PuzzlesLastTileAnimPlayedIndex + EventId, -1)) != (stage, tile);

    public void MarkWinAsSeen()
    {
        GamePrefs.SetInt(Prefs.PuzzlesLastStageAnimPlayedIndex + EventId, Data!.lastPlayedStageIndex);
        GamePrefs.SetInt(Prefs.PuzzlesLastTileAnimPlayedIndex + EventId, Data.lastCompletedTileIndex);
        GamePrefs.Flush();
        EventManager.I.TriggerEvent(EventType.OnPuzzlesPrefsUpdated);
    }

    /// <summary>From 0 to 1. Each picture takes the same part of the way, however many pieces it has.</summary>
    /// <param name="withNewWin">A piece that the player has not seen go counts.</param>
    public float GetSliderProgressValue(bool withNewWin) => StageCount == 0 ? 0
        : Enumerable.Range(0, StageCount).Sum(stage => (CountWon(stage) - (withNewWin || !HasNewWin || stage != Data!.lastPlayedStageIndex ? 0 : 1)) / (float)Math.Max(1, Table.GetTileCount(stage))) / StageCount;

    public bool CanShowPuzzlesPopupEntryAnim => IsNew(Prefs.PuzzlesPopupEntryAnimShown);

    public void SetShowPuzzlesPopupEntryAnimInPrefs() => Remember(Prefs.PuzzlesPopupEntryAnimShown);

    public bool CanShowPuzzlesTileFtue => IsNew(Prefs.PuzzlesTileFtueShown);

    public void SetPuzzlesTileFtueShownInPrefs() => Remember(Prefs.PuzzlesTileFtueShown);

    private bool IsNew(string flag) => !GamePrefs.GetBool(flag + EventId) && IsPuzzlesEventActive && !IsAtleastOnePuzzleWon();

    private void Remember(string flag)
    {
        GamePrefs.SetBool(flag + EventId, true);
        GamePrefs.Flush();
    }

    /// <summary>Whom a game for this piece is played against.</summary>
    public static PuzzlesBotInfo? GetBotConfigFromGameConfig(PuzzlesGameConfig? place) =>
        Table.FindTile(place) is { } tile ? ConfigManager.I.GetConfig<PuzzlesBotConfig>().bots?.GetValueOrDefault(tile.BotIndex) : null;
}
