using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Table;

// An opponent is there: both stakes go into the pot, and both players to the table.
public sealed partial class MatchingScreen
{
    private const float RevealSeconds = .9f, CoinsAfter = .4f, CoinSeconds = 1.35f, LeavingSeconds = .5f, OtherFaceLater = .1f;

    private void OnMatchFound()
    {
        isFound = true;
        AudioManager.I.StopEffectInLoop();
        AudioManager.I.PlayEffect(AudioClipNames.match);
        // The toss waits until both sit at the table.
        Manager.SetReadQueue(false);
        Manager.Session?.Leaving.OnBegun();
        ModalManager.I.CloseModalByName(ModalNames.JoinRoomModal);
        ModalManager.I.CloseModalByName(ModalNames.AllFriendsModal);
        ShowAsFound();
        // Only now is it known whose board the two play on.
        BoardSkin.DrawAhead(Stage, CurrentBoard.GetAssetPrefix());
        // Words need longer than a face; the coins fly meanwhile.
        movement = new Sequence().Wait(greeting.Active ? GreetingStays - (HasStake ? CoinSeconds : 0) : HasStake ? CoinsAfter : RevealSeconds);
        if (HasStake)
            movement.Call(FillPot).Wait(CoinSeconds);
        movement.Call(GoToTable).For(this);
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

    /// <summary>The place melts into the cloth, and of all that was seen there the two faces and the pot stay. Then the board comes.</summary>
    private void GoToTable()
    {
        greeting.FadeOutAndDeactivate(LeavingSeconds);
        room.FadeTo(0, LeavingSeconds);
        userCard.Words.FadeTo(0, LeavingSeconds / 2);
        oppoCard.Words.FadeTo(0, LeavingSeconds / 2);
        if (Board is not { } board || Manager.gameData?.GetPlayers().ToArray() is not [var first, var second] players)
            return;
        board.ShowBoard(false);
        // The opponent may have brought it along.
        board.LoadBoardAssets();
        movement = new Sequence();
        foreach (var player in players)
        {
            var isSelf = player.index == Manager.gameData.GetSelfIndex();
            movement.Join(board.SitDown(player, (isSelf ? userCard : oppoCard).ProfileHolder).Delay(isSelf ? 0 : OtherFaceLater));
        }
        if (HasStake && board.Stake is { } stake)
        {
            // The house has taken its share: from now on the pot is what the winner gets.
            betAmount.Text = NumberFormatter.ToSimpleK(GameKinds.Of(gameConfiguration).GetPot(gameConfiguration!));
            potWords.SetLocaleText("FOR_THE_WINNER");
            movement.Join(pot.GoTo(stake, LeavingSeconds));
        }
        movement.Call(() =>
        {
            // They sit. Restored, the board would be seen for a moment before it comes.
            isFound = false;
            board.ShowBoardPlacement(showAgain: true);
            Manager.OnMatchFound(withSound: false);
        }).For(this);
    }

    /// <summary>However far the players have come, the table is as it should be.</summary>
    private void RestoreTable()
    {
        if (isFound)
            Board?.Restore();
        isFound = false;
    }
}
