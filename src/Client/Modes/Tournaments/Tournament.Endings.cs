using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Modes.Tournaments;

// How its games end: the user's own, the others', and the one that he looks on at.
public sealed partial class Tournament
{
    public void EndGame(GameEnd result, bool fromRCA)
    {
        bool isOwnGame = manager.gameData!.IsSameRoom(result.roomIndex);
        if (manager.gameConfiguration!.isSpectator)
            EndWatchedGame(result);
        else if (tournamentState is TournamentState.Finals or TournamentState.Over)
            EndFinal(result, fromRCA, isOwnGame && manager.gameData.GetSelfPlayer() is { tournamentStatus: TournamentStatus.Final });
        else if (tournamentState != TournamentState.Qualifier)
            return;
        else if (isOwnGame)
            EndQualifier(result, fromRCA);
        else
            ShowOtherQualifier(result);
    }

    private void EndFinal(GameEnd result, bool fromRCA, bool isOwnGame)
    {
        manager.SetReadQueue(false);
        manager.gameState = GameState.Over;
        tournamentState = TournamentState.Over;
        Bracket?.ToggleFinalSpectatorIcon(false);
        ModalManager.I.CloseTopModal();
        GameManager.ForgetRoom(andTournament: true);
        int winner = GetWinningSeat(result);
        if (!isOwnGame)
        {
            ShowFinalResult(result, winner, isUserLost: false);
            return;
        }
        var self = manager.gameData!.GetSelfPlayer()!;
        manager.gameBoard!.OnGameEnd();
        self.rank = self.index == winner ? 1 : 2;
        manager.ShowWhenFree(WaitlistType.None, checkNoAd: false, () =>
        {
            Bracket?.Active = true;
            ShowFinalResult(result, winner, isUserLost: self.rank == 2);
            if (self.rank == 2)
                self.tournamentStatus = TournamentStatus.Out;
            if (manager.gameQuitCallback != null)
                manager.MoveToLobby();
        });
        manager.UpdateGameStats(result, fromRCA);
    }

    private void ShowFinalResult(GameEnd result, int winner, bool isUserLost)
    {
        if (winner >= 0)
            Bracket?.SetWinner(result);
        Bracket?.ShowReward(isUserLost);
    }

    /// <summary>The user's first game is over. Its result shows first, then the bracket with him in the final or out.</summary>
    private void EndQualifier(GameEnd result, bool fromRCA)
    {
        var game = manager.gameData!;
        var self = game.GetSelfPlayer()!;
        LeaveQualifier(result.roomIndToId);
        foreach (var player in game.GetPlayers())
            player.rank = result.ranks?.ElementAtOrDefault(player.index) ?? 0;
        manager.gameBoard!.OnGameEnd();
        selfWon = self.rank == 1;
        ShowTournQualifierGameEndScreen(result);
        manager.UpdateGameStats(result, fromRCA);
        foreach (var player in game.GetPlayers())
            if (player != self)
                ShowOutcome(player.roomIndex, player.index, player.rank == 1, animate: true, player.id);
    }

    private void LeaveQualifier(string[]? roomIds)
    {
        manager.gameState = GameState.InActive;
        manager.SetReadQueue(false);
        GamePrefs.SetBool(Prefs.TournamentPlayed, true);
        GameManager.ForgetRoom();
        Bracket?.ToggleSpectatorIcon(manager.gameData!.GetSelfPlayer()!.roomIndex, false);
        UpdateRooms(roomIds);
    }

    private void ShowTournQualifierGameEndScreen(GameEnd result)
    {
        var self = manager.gameData!.GetSelfPlayer()!;
        var ended = manager.Stage.Time;
        manager.ShowWhenFree(WaitlistType.GameEndScreen, checkNoAd: false, () =>
        {
            // He may be in the final already.
            if (self.tournamentStatus == TournamentStatus.Final)
                return;
            if (manager.gameEndScreen is { } screen)
                screen.Initialize(result, GoOn);
            else
                GoOn(LeastFinalDelay);
        });

        void GoOn(float delay)
        {
            // Both finalists come to the board at the same time.
            if (manager.gameData?.GetSelfPlayer() == self)
                ReturnToBracket(Math.Max(delay, DelayAfterOtherGame - (float)(manager.Stage.Time - ended)), self, selfWon);
        }
    }

    /// <summary>The bracket takes the place of a game that is over; the board is free for the next one.</summary>
    private void ReturnToBracket(float finalDelay, PlayerData player, bool hasWon)
    {
        Bracket?.finalStartDelay = finalDelay;
        Bracket?.Active = true;
        ShowOutcome(player.roomIndex, player.index, hasWon, animate: true, player.id);
        manager.gameConfiguration!.isSpectator = false;
        manager.gameData = new GameData(manager.gameConfiguration);
        manager.SetReadQueue(true);
    }

    /// <summary>The result of the other first game. It may have waited until the user's own was shown.</summary>
    private void ShowOtherQualifier(GameEnd result)
    {
        Bracket?.ToggleSpectatorIcon(result.roomIndex, false);
        Bracket?.finalStartDelay = Math.Max(LeastFinalDelay, DelayAfterOtherGame - (float)manager.recordWaited);
        bool animate = selfWon || manager.gameData!.selfIndex < 0;
        foreach (var (seat, rank) in (result.ranks ?? []).Index())
            if (rank != 0)
                ShowOutcome(result.roomIndex, seat, rank == 1, animate, Bracket?.GetPlayerId(result.roomIndex, seat) ?? "");
    }

    private void EndWatchedGame(GameEnd result)
    {
        GameManager.ForgetRoom();
        int winner = GetWinningSeat(result);
        if (tournamentState == TournamentState.Finals)
        {
            tournamentState = TournamentState.Over;
            manager.gameState = GameState.Over;
            Bracket?.ToggleFinalSpectatorIcon(false);
            manager.gameBoard!.OnGameEnd();
            Bracket?.Active = true;
            ShowFinalResult(result, winner, isUserLost: false);
            if (manager.gameQuitCallback != null)
                manager.MoveToLobby();
        }
        else if (tournamentState == TournamentState.Qualifier)
        {
            Bracket?.ToggleSpectatorIcon(result.roomIndex, false);
            bool isWatched = manager.gameData!.GetPlayers().Any(player => player.roomIndex == result.roomIndex);
            foreach (var (seat, rank) in (result.ranks ?? []).Index())
                if (rank != 0 && !(isWatched && rank == 1))
                    ShowOutcome(result.roomIndex, seat, rank == 1, animate: isWatched, Bracket?.GetPlayerId(result.roomIndex, seat) ?? "");
            if (isWatched)
                ShowWatchedWinner(winner);
        }
    }

    private void ShowWatchedWinner(int seat)
    {
        manager.ForgetCount();
        manager.gameState = GameState.InActive;
        manager.SetReadQueue(false);
        manager.gameBoard!.OnGameEnd();
        manager.ShowWhenFree(WaitlistType.None, checkNoAd: false, () =>
        {
            if (manager.gameData!.GetPlayer(seat) is not { } winner || manager.winlossIndicator is not { } banner)
            {
                manager.SetReadQueue(true);
                return;
            }
            banner.Active = true;
            banner.StartAnim(winner.name ?? "", delay =>
            {
                banner.Active = false;
                if (manager.gameData?.GetPlayer(seat) == winner)
                    ReturnToBracket(delay, winner, hasWon: true);
            });
        });
    }

    private static int GetWinningSeat(GameEnd result) => Array.IndexOf(result.ranks ?? [], 1);
}
