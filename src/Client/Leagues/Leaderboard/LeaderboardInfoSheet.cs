/*
 * Builds the explanation sheet from three steps and a strip of frames, one column for each rank
 * range in the reward table. MakeFace supplies the faces for both, showing the player himself in
 * the frame in question.
 */
using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Leagues;

namespace Ruzizezare.Client.Leagues;

/// <summary>What the "i" of the leaderboard explains, and the frames that can be won.</summary>
internal static class LeaderboardInfoSheet
{
    /// <summary>
    /// Needs a loaded player, since both Own and userData are used without a null test.
    /// </summary>
    public static void Open()
    {
        var strip = new Row { Left = 0, Right = 0, Height = 146, Padding = (6, 0), Surface = new WellSurface(18) };
        // The ranges belong to the score type of the board shown last. A table without frames for
        // it leaves the strip empty.
        foreach (var frame in LeaderboardManager.Table.GetFramesInfoForLeaderboard(LeaderboardType.Global, LeaderboardManager.Own!.scoreType) ?? [])
            strip.Children.Add(new Column
            {
                Grow = 1,
                Gap = 14,
                Children = { MakeFace(frame.frameID), new Label(string.Create(CultureInfo.InvariantCulture, $"{frame.minRank}–{frame.maxRank}")) { Style = Styles.Number with { Size = 18, LineHeight = 24 }, RightToLeft = false } },
            });
        ModalManager.I.OpenInfoSheet(new("LEADERBOARD", new Sprite("lobby/leaderboard") { Size = new Vector2(210, 190) },
        [
            new("LB_STEP_1", "LB_EARNINGS_RULE", Tray("checkers/three", new(108, 58))),
            new("LB_STEP_2", "LB_STEP_2_TEXT", Tray("modes/ranks/1", new(72))),
            new("LB_STEP_3", "LB_STEP_3_TEXT", new InfoTray { Children = { MakeFace(1) } }),
        ])
        { Strip = strip });
    }

    /// <summary>How the player looks in a frame.</summary>
    internal static Avatar MakeFace(int frame, float size = 62)
    {
        var face = new Avatar { Size = new Vector2(size) };
        // Show comes first because it fills the face from the player's own data; level and frame
        // are then replaced. Frame 1 becomes "1", the same text by which LeaderboardFrames forms
        // its address.
        face.Show(UserManager.I.userData!.GetPlayerMiniInfo());
        face.Level = 0;
        face.SetFrame(frame.ToString(CultureInfo.InvariantCulture));
        return face;
    }

    private static InfoTray Tray(string picture, Vector2 size) => new() { Children = { new Sprite(picture) { Size = size } } };
}
