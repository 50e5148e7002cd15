using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

/// <summary>How the players who have met come to the table.</summary>
public static class SittingDown
{
    private const float FlightSeconds = .5f, PanelSeconds = .24f;

    /// <summary>The picture flies to its place beside the board, where the rest of the player's panel appears meanwhile.</summary>
    public static Tween SitDown(this GameBoard board, PlayerData player, Avatar picture)
    {
        var panel = board.GetPlayerHandler(player.index);
        panel.Initialize(player);
        panel.Active = true;
        panel.Alpha = 0;
        panel.FadeTo(1, PanelSeconds);
        return picture.GoTo(panel.dpContainer, FlightSeconds);
    }

    /// <summary>However far the players have come, the table is as it should be.</summary>
    public static void Restore(this GameBoard board)
    {
        board.ShowBoard(true);
        board.Stake?.Alpha = 1;
        foreach (var panel in board.playerHandlers)
        {
            panel.Stage.Tweens.KillAll(panel);
            panel.Active = true;
            panel.Alpha = panel.dpContainer.Alpha = 1;
        }
    }
}
