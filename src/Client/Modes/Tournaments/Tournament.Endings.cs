/*
 * Takes the result of a finished game and leads it by the user's part in it: looking on, playing
 * the final, playing a first game, or waiting for the other one. When his own game ends, the line
 * stops being read, the state changes at once and the showing waits in ShowWhenFree. After a first
 * game ReturnToBracket puts an empty GameData in place and lets the line be read again.
 * ShowFinalResult and ShowOutcome bring results to the bracket.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Modes.Tournaments;

// How its games end: the user's own, the others', and the one that he looks on at.
public sealed partial class Tournament
{
    /// <summary>
    /// The order of the tests matters. Somebody who looks on is sorted out first, whatever round it
    /// is. A result in the final counts as his own only if he sits in that room with the status
    /// Final, and one that comes while the seats still fill is dropped.
    /// </summary>
    public void EndGame(GameEnd result, bool fromRCA)
    {
        bool isOwnGame = session.Data.IsSameRoom(result.roomIndex);
        if (session.Configuration.isSpectator)
            EndWatchedGame(result);
        else if (tournamentState is TournamentState.Finals or TournamentState.Over)
            EndFinal(result, fromRCA, isOwnGame && session.Data.GetSelfPlayer() is { tournamentStatus: TournamentStatus.Final });
        else if (tournamentState != TournamentState.Qualifier)
            return;
        else if (isOwnGame)
            EndQualifier(result, fromRCA);
        else
            ShowOtherQualifier(result);
    }

    private void EndFinal(GameEnd result, bool fromRCA, bool isOwnGame)
    {
        session.Line.Read(false);
        session.State = GameState.Over;
        tournamentState = TournamentState.Over;
        Bracket?.ToggleFinalSpectatorIcon(false);
        ModalManager.I.CloseTopModal();
        UnfinishedGame.Forget(withSeries: true);
        int winner = GetWinningSeat(result);
        if (!isOwnGame)
        {
            // He has no part in this final, so there is no stake to close and no result to keep
            // for him.
            ShowFinalResult(result, winner, isUserLost: false);
            return;
        }
        // Not null here, since EndGame lets isOwnGame be true only after it has found him.
        var self = session.Data.GetSelfPlayer()!;
        self.rank = self.index == winner ? 1 : 2;
        session.Purse.Close(result, fromRCA);
        session.Board.OnGameEnd();
        // Kept before the wait and forgotten in the callback, so a result that has not been shown
        // stays on record.
        UnseenEnd.Keep(result, session.Data);
        session.ShowWhenFree(WaitlistType.None, checkNoAd: false, () =>
        {
            UnseenEnd.ForgetOnceSeen();
            Bracket?.Active = true;
            ShowFinalResult(result, winner, isUserLost: self.rank == 2);
            if (self.rank == 2)
                self.tournamentStatus = TournamentStatus.Out;
            if (session.Leaving.LeadsOn)
                session.MoveToLobby();
        });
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
        var game = session.Data;
        var self = game.GetSelfPlayer()!;
        // Ranks are listed by seat: [2, 1] gives seat 0 rank 2 and seat 1 rank 1. A missing list
        // or entry gives 0, which counts as not won below.
        foreach (var player in game.GetPlayers())
            player.rank = result.ranks?.ElementAtOrDefault(player.index) ?? 0;
        selfWon = self.rank == 1;
        LeaveQualifier(result.roomIndToId);
        // He may have given up in the same moment. Nobody answers that any more, and he plays the final.
        if (selfWon)
            session.Leaving.Reconsider();
        session.Purse.Close(result, fromRCA);
        session.Board.OnGameEnd();
        ShowTournQualifierGameEndScreen(result);
        // Only the opponent is marked now. The user's own outcome follows in ReturnToBracket,
        // after his end screen.
        foreach (var player in game.GetPlayers())
            if (player != self)
                ShowOutcome(player.roomIndex, player.index, player.rank == 1, animate: true, player.id);
    }

    /// <summary>
    /// Also used when he leaves a game himself. It reads his room from session.Data, so it must run
    /// before ReturnToBracket replaces that.
    /// </summary>
    private void LeaveQualifier(string[]? roomIds)
    {
        session.State = GameState.InActive;
        session.Line.Read(false);
        GamePrefs.SetBool(Prefs.TournamentPlayed, true);
        UnfinishedGame.Forget();
        UpdateRooms(roomIds);
        Bracket?.ToggleSpectatorIcon(session.Data.GetSelfPlayer()!.roomIndex, false);
    }

    private void ShowTournQualifierGameEndScreen(GameEnd result)
    {
        // Held on to, because session.Data may be another game by the time the callbacks run;
        // comparing with it tells whether he has moved on.
        var self = session.Data.GetSelfPlayer()!;
        // The lag of the line is taken off, so that the countdown starts from the end of the game
        // and not from the reading of its result.
        var ended = session.Stage.Time - session.Line.Late;
        if (!selfWon)
            UnseenEnd.Keep(result, session.Data);
        session.ShowWhenFree(WaitlistType.GameEndScreen, checkNoAd: false, () =>
        {
            UnseenEnd.ForgetOnceSeen();
            // He may be in the final already.
            if (self.tournamentStatus == TournamentStatus.Final)
                return;
            if (session.Manager.gameEndScreen is { } screen)
                screen.Initialize(result, GoOn);
            else
                GoOn(LeastFinalDelay);
        }, Ending.TimeToCount);

        // Time spent on the end screen is taken from the 15 seconds, but never below the delay
        // asked for. Closed 4 seconds after the end with a delay of 3, it leaves 11; closed after
        // 14, it leaves 3.
        void GoOn(float delay)
        {
            // Both finalists come to the board at the same time.
            if (session.Data.GetSelfPlayer() == self)
                ReturnToBracket(Math.Max(delay, DelayAfterOtherGame - (float)(session.Stage.Time - ended)), self, selfWon);
        }
    }

    /// <summary>The bracket takes the place of a game that is over; the board is free for the next one.</summary>
    private void ReturnToBracket(float finalDelay, PlayerData player, bool hasWon)
    {
        Bracket?.finalStartDelay = finalDelay;
        Bracket?.Active = true;
        ShowOutcome(player.roomIndex, player.index, hasWon, animate: true, player.id);
        // Cleared before the new GameData is made from this configuration. The line is read again
        // last, so that the next message meets the empty game and not the old one.
        session.Configuration.isSpectator = false;
        session.Data = new GameData(session.Configuration);
        session.Line.Read(true);
    }

    /// <summary>The result of the other first game. It may have waited until the user's own was shown.</summary>
    private void ShowOtherQualifier(GameEnd result)
    {
        Bracket?.ToggleSpectatorIcon(result.roomIndex, false);
        // A result read 4 seconds late leaves 11 of the 15 seconds; one read 14 seconds late still
        // gets the least delay of 3.
        Bracket?.finalStartDelay = Math.Max(LeastFinalDelay, DelayAfterOtherGame - session.Line.Late);
        // Animated for a user who has won his own game or has no seat in one; for others the
        // places just change.
        bool animate = selfWon || session.Data.selfIndex < 0;
        foreach (var (seat, rank) in (result.ranks ?? []).Index())
            if (rank != 0)
                ShowOutcome(result.roomIndex, seat, rank == 1, animate, Bracket?.GetPlayerId(result.roomIndex, seat) ?? "");
    }

    private void EndWatchedGame(GameEnd result)
    {
        UnfinishedGame.Forget();
        int winner = GetWinningSeat(result);
        if (tournamentState == TournamentState.Finals)
        {
            tournamentState = TournamentState.Over;
            session.State = GameState.Over;
            Bracket?.ToggleFinalSpectatorIcon(false);
            session.Board.OnGameEnd();
            Bracket?.Active = true;
            ShowFinalResult(result, winner, isUserLost: false);
            if (session.Leaving.LeadsOn)
                session.MoveToLobby();
        }
        else if (tournamentState == TournamentState.Qualifier)
        {
            Bracket?.ToggleSpectatorIcon(result.roomIndex, false);
            // Room numbers decide whether this is the game on his screen or the other first game,
            // whose result only goes to the bracket.
            bool isWatched = session.Data.GetPlayers().Any(player => player.roomIndex == result.roomIndex);
            // In the watched room the winner is left out, because ReturnToBracket marks him after
            // the banner. Ranks [1, 2] mark only seat 1 now; in the other room both seats are
            // marked, without animation. A rank of 0 is no result.
            foreach (var (seat, rank) in (result.ranks ?? []).Index())
                if (rank != 0 && !(isWatched && rank == 1))
                    ShowOutcome(result.roomIndex, seat, rank == 1, animate: isWatched, Bracket?.GetPlayerId(result.roomIndex, seat) ?? "");
            if (isWatched)
                ShowWatchedWinner(winner);
        }
    }

    private void ShowWatchedWinner(int seat)
    {
        session.Line.ForgetCount();
        session.State = GameState.InActive;
        session.Line.Read(false);
        session.Board.OnGameEnd();
        session.ShowWhenFree(WaitlistType.None, checkNoAd: false, () =>
        {
            // With no winner or no banner nothing would call back later, so the line must be
            // opened again here.
            if (session.Data.GetPlayer(seat) is not { } winner || session.Table.Banner is not { } banner)
            {
                session.Line.Read(true);
                return;
            }
            banner.Active = true;
            banner.StartAnim(winner.name ?? "", delay =>
            {
                banner.Active = false;
                // Another game may have come on screen while the banner ran; its data must not be
                // replaced.
                if (session.Data.GetPlayer(seat) == winner)
                    ReturnToBracket(delay, winner, hasWon: true);
            });
        });
    }

    /// <summary>
    /// Gives the seat with rank 1, so [2, 1] gives 1. Without ranks, or without a first rank, it
    /// gives -1, and ShowFinalResult then sets no winner.
    /// </summary>
    private static int GetWinningSeat(GameEnd result) => Array.IndexOf(result.ranks ?? [], 1);
}
