using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

// Why the game was won. The user reads of himself as "you", as beside his picture.
public sealed partial class GameEndScreen
{
    private string DescribeReason()
    {
        var (winner, loser) = selfWon ? (selfPlayer, opponentPlayer) : (opponentPlayer, selfPlayer);
        return string.Join(' ', FindReasons(winner, loser).Select(reason =>
            LocaleManager.I.GetLocaleString(reason, ("XYZ_WINNER", winner.name ?? ""), ("XYZ_LOSER", loser.name ?? ""))));
    }

    /// <summary>The clock that counts is the server's, which may end a game while the one on the screen still runs.</summary>
    private bool IsTimeUpFor(PlayerData loser) => loser.playerState == PlayerState.TimeOut || gameConfiguration.isRemoteGame
        && !gameEnd.IsGivenUp && !gameData.IsDoubleRefusedBy(loser.index) && !HasBorneOffAll(loser == selfPlayer ? opponentPlayer : selfPlayer);

    /// <summary>The user let the time for his answer to a double run out.</summary>
    private bool HasGivenNoAnswer => !selfWon && gameData.IsDoubleRefusedBy(selfPlayer.index) && !gameData.isDoubleRefused;

    private bool HasBorneOffAll(PlayerData player) => gameData.GetBearingOffData(player.index).Count == gameConfiguration.GetGoalRequired();

    /// <summary>What ended the game, and why it counts for more.</summary>
    private IEnumerable<string> FindReasons(PlayerData winner, PlayerData loser)
    {
        if (gameEnd.stakeBack != StakeBack.None)
        {
            yield return "GAVE_UP_CLIP";
            yield return gameEnd.stakeBack == StakeBack.Ticket ? "TICKET_IS_BACK" : "STAKE_IS_BACK";
            yield break;
        }
        var (isWon, isLost) = (IsOwn && selfWon, IsOwn && !selfWon);
        if (HasBorneOffAll(winner))
        {
            // A player who has won heavily has borne off every checker, too.
            if (gameEnd.winType == WinType.Normal)
                yield return isWon ? "YOU_WON_BY_BEARING_OFF" : "WON_BY_BEARING_OFF";
        }
        else if (gameData.IsDoubleRefusedBy(loser.index))
            yield return !isLost ? "WON_BY_DOUBLE" : HasGivenNoAnswer ? "YOU_LOST_BY_SILENCE" : "YOU_LOST_BY_DOUBLE";
        else if (IsTimeUpFor(loser))
            yield return isLost ? "YOU_LOST_BY_TIME" : "WON_BY_TIME";
        else
            yield return isLost ? "YOU_LOST_BY_LEAVING" : "WON_BY_LEAVING";
        if (gameEnd.winType == WinType.Gammon)
            yield return isLost ? "YOU_LOST_BY_GAMMON" : "WON_BY_GAMMON";
        else if (gameEnd.winType == WinType.Ruzizezare)
            yield return isLost ? "YOU_LOST_BY_RUZIZEZARE" : isWon ? "YOU_WON_BY_RUZIZEZARE" : "WON_BY_RUZIZEZARE";
    }
}
