using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

// An opponent is there: both stakes go into the pot, and both players to the table.
public sealed partial class MatchingScreen
{
    private const float RevealSeconds = .9f, CoinSeconds = 1.2f, LeavingSeconds = .5f;

    private void OnMatchFound()
    {
        isFound = true;
        AudioManager.I.StopEffectInLoop();
        AudioManager.I.PlayEffect(AudioClipNames.match);
        // The toss waits until both sit at the table.
        Manager.SetReadQueue(false);
        ModalManager.I.CloseModalByName(ModalNames.JoinRoomModal);
        ModalManager.I.CloseModalByName(ModalNames.AllFriendsModal);
        ShowAsFound();
        // Only now is it known whose board the two play on.
        BoardSkin.DrawAhead(Stage, CurrentBoard.GetAssetPrefix());
        movement = new Sequence().Wait(RevealSeconds);
        if (HasStake)
            movement.Call(FillPot).Wait(CoinSeconds);
        movement.Call(LeaveRoom).Wait(LeavingSeconds).Call(GoToTable).For(this);
    }

    private void FillPot()
    {
        long stake = gameConfiguration!.roomCost, share = stake / CoinStream.Coins, inPot = 0;
        foreach (var card in new[] { userCard, oppoCard })
            new CoinStream
            {
                Left = number => card.SetBetAmount(NumberFormatter.ToSimpleK(number == CoinStream.Coins ? 0 : stake - number * share)),
                Landed = number =>
                {
                    inPot = number == CoinStream.Coins ? 2 * stake : inPot + share;
                    ShowPot(inPot);
                },
            }.Fly(room, card.CoinIcon.WorldPosition, betCoinsIcon.WorldPosition);
    }

    private void LeaveRoom()
    {
        Board?.ShowBoard(false);
        Board?.ShowPlayerHandlers(false);
        room.FadeTo(0, LeavingSeconds);
        userCard.Words.FadeTo(0, LeavingSeconds / 2);
        oppoCard.Words.FadeTo(0, LeavingSeconds / 2);
    }

    private void GoToTable()
    {
        if (Board is not { } board || Manager.gameData?.GetPlayers().ToArray() is not [var first, var second] players)
            return;
        // The opponent may have brought it along.
        board.LoadBoardAssets();
        board.ShowBoardPlacement(showAgain: true);
        movement = new Sequence();
        foreach (var player in players)
            movement.Join(board.SitDown(player, (player.index == Manager.gameData.GetSelfIndex() ? userCard : oppoCard).ProfileHolder));
        movement.Call(() => Manager.OnMatchFound(withSound: false)).For(this);
    }

    /// <summary>However far the players have come, the table is as it should be.</summary>
    private void RestoreTable()
    {
        if (isFound)
            Board?.Restore();
        isFound = false;
    }
}
