using Ruzizezare.Client.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

// How the game was won. The user reads of himself as "you", as beside his picture.
public sealed partial class GameEndScreen
{
    private void ShowReason()
    {
        var (winner, loser) = selfWon ? (selfPlayer, opponentPlayer) : (opponentPlayer, selfPlayer);
        summary.SetReason(FindReason(winner, loser), ("XYZ_WINNER", winner.name ?? ""), ("XYZ_LOSER", loser.name ?? ""));
        summary.SetWinType((gameEnd.winType, IsFestive) switch
        {
            (WinType.Gammon, true) => "GAMMON WIN",
            (WinType.Gammon, false) => "GAMMON LOSS",
            (WinType.Ruzizezare, true) => "RUZIZEZARE WIN",
            (WinType.Ruzizezare, false) => "RUZIZEZARE LOSS",
            _ => "",
        }, HasPot && !gameConfiguration.GetBetOption().useBetAmountForExtraPenalty ? 1 + (int)gameEnd.winType : 1);
    }

    private string FindReason(PlayerData winner, PlayerData loser)
    {
        var isWon = gameConfiguration.isRemoteGame && selfWon;
        var isLost = gameConfiguration.isRemoteGame && !selfWon;
        var isFinished = BorneOff(winner) == gameConfiguration.GetGoalRequired();
        return gameEnd.winType switch
        {
            WinType.Gammon => isLost ? "YOU_LOST_BY_GAMMON" : "WON_BY_GAMMON",
            WinType.Ruzizezare => isLost ? "YOU_LOST_BY_RUZIZEZARE" : isWon ? "YOU_WON_BY_RUZIZEZARE" : "WON_BY_RUZIZEZARE",
            _ when isFinished => isWon ? "YOU_WON_BY_BEARING_OFF" : "WON_BY_BEARING_OFF",
            _ when loser.playerState == PlayerState.TimeOut => isLost ? "YOU_LOST_BY_TIME" : "WON_BY_TIME",
            _ when gameData.IsDoubleRefusedBy(loser.index) => isLost ? "YOU_LOST_BY_DOUBLE" : "WON_BY_DOUBLE",
            _ => isLost ? "YOU_LOST_BY_LEAVING" : "WON_BY_LEAVING",
        };
    }
}
