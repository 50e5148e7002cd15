using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Table;

// The doubling cube, and the button that offers it.
public sealed partial class GameBoard
{
    /// <summary>Lies between the trays until one of the players holds it.</summary>
    private readonly DoublingCube doublingDice = new()
    {
        Active = false,
        Left = BoardPlan.CubeSeat.X - BoardPlan.CubeSize / 2,
        Top = BoardPlan.CubeSeat.Y - BoardPlan.CubeSize / 2,
    };

    /// <summary>What the next double would make of the stake.</summary>
    private static int NextDouble => 2 * (Game?.curDoubleValue ?? 1);

    /// <summary>Shows the cube while it can still be turned, also to whoever comes back in the middle of a turn.</summary>
    public void UpdateDoublingDice(bool hide)
    {
        doublingDice.Value = actions.doublingCube.Value = NextDouble;
        foreach (var player in playerHandlers)
            player.ShowCube(Game is { isTournament: false } && Game.curDoubleUser == player.m_index ? Game.curDoubleValue : 0);
        if (Game is not { isTournament: false } game)
            return;
        doublingDice.Active = !hide && game.curDoubleUser < 0 && Config!.IsValidModeForDoubling() && !game.isUserGoldZero
            && Config.IsNextDoublingAllowed(game.curDoubleValue);
    }

    /// <summary>Offers the double, or dims it. Games that know no doubling have no button.</summary>
    public void ToggleDoubleButton(bool show)
    {
        var button = actions.doublingButton;
        button.Active = Config is { isSpectator: false, IsPuzzlesMode: false, IsOnboardingMode: false } config && config.IsValidModeForDoubling();
        button.LooksOff = !(show && button.Active && CanDouble());
    }

    public void RollSoon(int index) => GetPlayerHandler(index).RollSoon();

    public void ResumeDouble(bool self)
    {
        // Only the player to move can offer.
        var sender = Game!.activeIndex;
        ModalManager.I.OpenModal(ModalNames.DoublingOffer, new DoublingModalData
        {
            offered = self,
            isSpectator = Config!.isSpectator,
            receiverName = Game.GetPlayer(1 - sender)?.name,
        });
        PauseTimer(sender);
    }

    internal static bool CanDouble()
    {
        if (Game is not { isUserGoldZero: false } game || game.activeIndex != game.selfIndex
            || game.GetSelfPlayer() is not { } self || game.GetOpponentPlayer() is not { coins: >= 1 } opponent)
            return false;
        // A player who has given his last coin away can put in no more.
        if (game.nextDoubleBet - game.betPool is var raise && (raise <= 0 || UserManager.I.userData?.gold < raise))
            return false;
        // No player may double before both know what they play for.
        var isOpening = self.turnCount == 1 && opponent.turnCount == 0;
        return !isOpening && (game.curDoubleUser < 0 || game.curDoubleUser == self.index) && Config!.IsNextDoublingAllowed(game.curDoubleValue);
    }

    private void OnClickDouble()
    {
        if (Manager.gameState != GameState.Active)
            return;
        if (Game!.curDoubleUser == 1 - Game.selfIndex)
            Say("DOUBLE_OTHERS");
        else if (Game.activeIndex != Game.selfIndex || Game.GetActivePlayer() is not { playerState: PlayerState.DiceRoll } || !GetPlayerHandler(Game.selfIndex).RollButton.Active)
            Say("DOUBLE_ERROR");
        else if (!CanDouble())
            Say("DOUBLE_BET_ERROR");
        else
            ModalManager.I.OpenModal(ModalNames.DoublingOffer, new DoublingModalData { confirmed = true });
    }
}
