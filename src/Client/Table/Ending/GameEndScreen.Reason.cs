using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

// How the game was won. The user reads of himself as "you", as beside his picture.
public sealed partial class GameEndScreen
{
    private void ShowReason()
    {
        var (winner, loser) = selfWon ? (selfPlayer, opponentPlayer) : (opponentPlayer, selfPlayer);
        summary.SetReason(string.Join(' ', FindReasons(winner, loser).Select(reason =>
            LocaleManager.I.GetLocaleString(reason, ("XYZ_WINNER", winner.name ?? ""), ("XYZ_LOSER", loser.name ?? "")))));
        summary.SetWinType((gameEnd.winType, IsFestive) switch
        {
            (WinType.Gammon, true) => "GAMMON WIN",
            (WinType.Gammon, false) => "GAMMON LOSS",
            (WinType.Ruzizezare, true) => "RUZIZEZARE WIN",
            (WinType.Ruzizezare, false) => "RUZIZEZARE LOSS",
            _ => "",
        }, HasPot && !gameConfiguration.GetBetOption().useBetAmountForExtraPenalty ? 1 + (int)gameEnd.winType : 1);
    }

    /// <summary>The clock that counts is the server's, which may end a game while the one on the screen still runs.</summary>
    private bool IsTimeUpFor(PlayerData loser) => loser.playerState == PlayerState.TimeOut || gameConfiguration.isRemoteGame
        && gameEnd.gameEndMessage != "I_QUIT" && !gameData.IsDoubleRefusedBy(loser.index) && BorneOff(loser == selfPlayer ? opponentPlayer : selfPlayer) < gameConfiguration.GetGoalRequired();

    /// <summary>What ended the game, and why it counts for more.</summary>
    private IEnumerable<string> FindReasons(PlayerData winner, PlayerData loser)
    {
        var isOwnGame = gameConfiguration is { isRemoteGame: true, isSpectator: false };
        var (isWon, isLost) = (isOwnGame && selfWon, isOwnGame && !selfWon);
        if (BorneOff(winner) == gameConfiguration.GetGoalRequired())
        {
            // Whoever has won heavily has borne off every checker, too.
            if (gameEnd.winType == WinType.Normal)
                yield return isWon ? "YOU_WON_BY_BEARING_OFF" : "WON_BY_BEARING_OFF";
        }
        else if (gameData.IsDoubleRefusedBy(loser.index))
            yield return isLost ? "YOU_LOST_BY_DOUBLE" : "WON_BY_DOUBLE";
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
