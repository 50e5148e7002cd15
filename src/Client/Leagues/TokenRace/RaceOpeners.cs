using System.Numerics;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Leagues;

/// <summary>Which of the race's pages there is to see depends on how the race stands.</summary>
internal static class RaceOpeners
{
    public static bool IsLeaderboardOpen => ModalManager.I.IsModalOpenByName(ModalNames.LiveOpsRaceLeaderboardModal);

    public static bool IsRaceOpen => IsLeaderboardOpen || ModalManager.I.IsModalOpenByName(ModalNames.LiveOpsRaceStartPopup);

    public static void Open()
    {
        if (LiveOpsRaceManager.Own is not { } race || IsRaceOpen)
            return;
        if (race.IsLiveOpsRaceActive || race.IsResultOpen)
            OpenLeaderboard();
        else if (race.IsEventActive)
            ModalManager.I.OpenModal(ModalNames.LiveOpsRaceStartPopup);
        else
            ModalManager.I.OpenFloatMessage("EVENT_IS_INACTIVE");
    }

    /// <summary>After a race: there is another one as long as the event runs.</summary>
    public static void OpenNext()
    {
        if (LiveOpsRaceManager.Own is { IsEventActive: true })
            Open();
    }

    /// <param name="showLastRaceRewards">Points out the last race's prize if it is worth it.</param>
    public static void OpenLeaderboard(bool showLastRaceRewards = false)
    {
        if (!IsLeaderboardOpen)
            ModalManager.I.OpenModal(ModalNames.LiveOpsRaceLeaderboardModal, new ModalData<bool>(showLastRaceRewards));
    }

    public static void OpenInfo()
    {
        var theme = LiveOpsRaceManager.Own!.Theme;
        ModalManager.I.OpenInfoSheet(new(theme.Title, new Sprite($"lobby/{theme.Thing}") { Size = new Vector2(84, 76) * 2.4f },
        [
            new("RACE_STEP_1", "RACE_STEP_1_TEXT", Tray("checkers/three", 108, 58)),
            new("RACE_STEP_2", "RACE_STEP_2_TEXT", Tray(theme.Token, 74, 78)),
            new("RACE_STEP_3", "RACE_STEP_3_TEXT", Tray("chest/night", 104, 92)),
        ]));
    }

    private static InfoTray Tray(string picture, float width, float height) => new() { Children = { new Sprite(picture) { Size = new Vector2(width, height) } } };
}
