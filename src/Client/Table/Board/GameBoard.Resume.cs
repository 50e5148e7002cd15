/*
 * Brings the board in line with a game that is already running, from the state the game data
 * holds. ReStartTurn takes up a turn either before its roll or amid its moves, and ResumeToss
 * takes up a toss. Both lay out dice that have been rolled before through UpdateLastRollsOnDices.
 */
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Table;

// Going on in the middle of a game that a server tells of.
public sealed partial class GameBoard
{
    public void ReStartTurn(int index)
    {
        isTurnRewarded = false;
        var game = Game!;
        var player = game.GetPlayer(index)!;
        GetPlayerHandler(1 - index).EndTurn();
        var mayRoll = player.playerState == PlayerState.DiceRoll;
        // Whoever cannot enter has nothing to roll for: his turn passes.
        if (!mayRoll || !game.IsPlayerBlocked(index))
            GetPlayerHandler(index).StartTurn(game.timeLeft, game.turnTime, player.EnableRoll(), firstRoll: false);
        // The roll is already made: its dice are laid out whole, then updated by the same call
        // that follows a move.
        if (!mayRoll)
        {
            UpdateLastRollsOnDices(index);
            GetPlayerHandler(index).ToggleDices(true);
            GetPlayerHandler(index).UpdateDicesByRolls();
        }
        // No checker has moved, but this sets the buttons, pip counts and traces by the moves
        // already made in the turn.
        OnTokenMove();
    }

    public void UpdateLastRollsOnDices(int index)
    {
        // A roll of 3 and 5 is laid out. With fewer than two dice, or a 0 among the first two, the
        // panel keeps what it shows.
        if (Game?.GetPlayer(index) is { lastRolls: [not 0, not 0, ..] rolls })
            GetPlayerHandler(index).SetDices(rolls);
    }

    public void ResumeToss(int index)
    {
        UpdatePlayerHandlerData();
        UpdateLastRollsOnDices(index);
        GetPlayerHandler(index).ToggleDices(true);
        GetPlayerHandler(1 - index).ToggleDices(false);
    }

    public void UpdatePlayerHandlerData()
    {
        foreach (var player in playerHandlers)
            player.UpdatePlayerInfo();
    }

    public void UpdateProfileCoins()
    {
        foreach (var player in playerHandlers)
            player.UpdateCoins();
    }

    public void ResumeTimer(int index, float? left = null) => GetPlayerHandler(index).ResumeTimer(left);
}
