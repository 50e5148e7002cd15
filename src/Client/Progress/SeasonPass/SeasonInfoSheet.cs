/*
 * Opens the sheet that explains the season pass in four steps, under an hourglass showing the
 * current season's time and dice. It needs a signed-in user whose season data has arrived, since
 * neither is checked for null.
 */
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Progress;

/// <summary>What the "i" of the season pass explains.</summary>
internal static class SeasonInfoSheet
{
    public static void Open()
    {
        var season = UserManager.I.userData!.Part<SeasonPassManager>().Data!;
        // Null when the season has no bonus dice; the hourglass then stays without dice.
        var dice = SeasonPassManager.Table.GetSeasonInfo(season.seasonNumber).bonusDice?.FirstOrDefault();
        var hourglass = new SeasonHourglass { Scale = new Vector2(.66f) };
        // Passed on as seconds left: seasonEndTime is a remaining time, not a date.
        hourglass.Show(season.seasonEndTime, dice);
        ModalManager.I.OpenInfoSheet(new("SEASON_PASS", hourglass,
        [
            new("SP_STEP_1", "SP_STEP_1_TEXT", Tray("checkers/three", 108, 58)),
            new("SP_STEP_2", "SP_STEP_2_TEXT", new Sprite("shared/info/pass-3") { Size = new Vector2(176, 116) }),
            new("SP_STEP_3", "SP_STEP_3_TEXT", Tray("shared/season/icon", 92, 92)),
            new("SP_STEP_4", "SP_STEP_4_TEXT", Tray(Addresses.GetNeutralDiceFaceAddress(dice), 112, 90)),
        ]));
    }

    private static InfoTray Tray(string picture, float width, float height) => new() { Children = { new Sprite(picture) { Size = new Vector2(width, height) } } };
}
