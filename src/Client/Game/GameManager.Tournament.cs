/*
 * Runs the user's or spectator's way through a tournament. BeginRound moves tournamentState from
 * Matching to Qualifier and on to Finals, and the end of the final sets Over. EndTournamentGame
 * sorts each result by that state and by room, and the handlers update the bracket through
 * tournMatchingScreen. After a first game the read queue stays closed until ReturnToBracket has
 * put an empty GameData in place; TournFinalsJoin then fills another one for the final. Callbacks
 * that run late compare players first, because gameData may have been replaced by then.
 */
using Ruzizezare.Client.Core;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Game;

// Four players: two first games side by side, whose winners play the final. The bracket on screen shows what is told here.
public sealed partial class GameManager
{
    /// <summary>
    /// The first is the shortest wait before the final that is set here; the other two apply when
    /// the other first game ends and when the user leaves his own.
    /// </summary>
    private const float LeastFinalDelay = 3, DelayAfterOtherGame = 15, DelayAfterQuit = 13;

    public TournamentState tournamentState { get; private set; }

    /// <summary>The user has won his first game and waits for the final, or plays it.</summary>
    public bool selfWon { get; private set; }

    public bool IsTournament => gameConfiguration is { matchType: MatchType.Tournament };

    // Every player has one number in the whole tournament.
    public static int GetTournRoomIndex(int tournIndex) => tournIndex / 2;
    public static int GetTournPlayerIndex(int tournIndex) => tournIndex % 2;
    /// <summary>
    /// Undoes the two methods above: number 3 is room 1, seat 1, and 2 * 1 + 1 gives 3 again.
    /// </summary>
    public static int GetTournIndex(int roomIndex, int seat) => 2 * roomIndex + seat;

    private void AddTournamentPlayer(PlayerInfo player)
    {
        // While matching, player.index is the number in the whole tournament. With the user in
        // room 1, number 2 (2 / 2 = 1) joins his game, while number 1 (room 0) appears only in the
        // bracket. Without a self player nobody is added to gameData here.
        if (tournamentState == TournamentState.Qualifier
            || tournamentState == TournamentState.Matching && gameData!.GetSelfPlayer()?.roomIndex == GetTournRoomIndex(player.index))
            gameData!.AddPlayer(player);
        if (tournamentState == TournamentState.Matching)
            tournMatchingScreen?.AddPlayer(player, animate: true, getOldIndex: false, timeLeft: 0);
    }

    /// <summary>The first throw of a round begins it; a throw repeated after equal dice does not. False when the user has no part in the game
    /// that it is for.</summary>
    private bool BeginRound(Toss toss)
    {
        bool isInvolved = selfWon || gameConfiguration!.isSpectator;
        switch (tournamentState)
        {
            // The fee is taken only on this step, and the state moves on with it, so later tosses
            // do not take it again.
            case TournamentState.Matching:
                tournamentState = TournamentState.Qualifier;
                TakeEntryFee();
                return true;
            case TournamentState.Qualifier when toss.isFirstToss:
                // The state advances even for a user who is out, so that the final's result finds
                // its way to EndFinal; the return value only keeps the toss off his board.
                tournamentState = TournamentState.Finals;
                tournMatchingScreen?.UpdateFinalRoom(toss.roomID ?? "");
                tournMatchingScreen?.ToggleFinalSpectatorIcon(true);
                return isInvolved;
            case TournamentState.Qualifier:
                // LeaveQualifier sets InActive, so a repeated throw counts for a player only while
                // his own first game runs, or if he has won it.
                return isInvolved || gameState != GameState.InActive;
            default:
                return isInvolved;
        }
    }

    /// <summary>The winner of the first game takes his seat in the final.</summary>
    private void TournFinalsJoin(TournFinalsJoin ack)
    {
        // Numbering starts again for the new room, also when the seat is refused.
        clientSeq = 1;
        if (ack.errorCode != 0)
        {
            gameState = GameState.InActive;
            Tell("UNABLE_TO_CONN", TakeRefusal(ack), () => MoveToLobby());
            return;
        }
        winlossIndicator?.Active = false;
        // These belong to a single game; the values of the first game must not carry over into the
        // final.
        gameStatsUpdated = currencyUpdatedOnStart = leagueChangeMidGame = false;
        leagueRankChangeOnGameEnd = 0;
        UserManager.I.SetBalances(ack.coins, ack.gems);
        // The config has to be changed before GameData is built from it.
        var config = gameConfiguration!;
        (config.gameMode, config.roomType, config.matchType, config.roomCost) = (ack.gameMode, ack.roomType, ack.matchType, ack.roomCost);
        config.isSpectator = false;
        gameData = new GameData(config);
        gameData.Init(ack, tournamentState);
        tournMatchingScreen?.ToggleAllSpectatorIcons(false);
        gameBoard!.ResetBoard();
        gameBoard.Initialize();
        RememberRoom();
        // Comes last, so that waiting messages meet the new data and a cleared board.
        SetReadQueue(true);
    }

    private void EndTournamentGame(GameEnd result, bool fromRCA)
    {
        bool isOwnGame = gameData!.IsSameRoom(result.roomIndex);
        // The order of the cases matters: watching comes before everything else, and a result that
        // arrives while still matching is dropped. In the final, the same room is not enough for
        // an own game; the user must also have the status Final.
        if (gameConfiguration!.isSpectator)
            EndWatchedGame(result);
        else if (tournamentState is TournamentState.Finals or TournamentState.Over)
            EndFinal(result, fromRCA, isOwnGame && gameData.GetSelfPlayer() is { tournamentStatus: TournamentStatus.Final });
        else if (tournamentState != TournamentState.Qualifier)
            return;
        else if (isOwnGame)
            EndQualifier(result, fromRCA);
        else
            ShowOtherQualifier(result);
    }

    private void EndFinal(GameEnd result, bool fromRCA, bool isOwnGame)
    {
        SetReadQueue(false);
        gameState = GameState.Over;
        tournamentState = TournamentState.Over;
        tournMatchingScreen?.ToggleFinalSpectatorIcon(false);
        ModalManager.I.CloseTopModal();
        ForgetRoom(andTournament: true);
        int winner = GetWinningSeat(result);
        if (!isOwnGame)
        {
            // Somebody who only looks on gets the result at once, without a rank or statistics.
            ShowFinalResult(result, winner, isUserLost: false);
            return;
        }
        var self = gameData!.GetSelfPlayer()!;
        gameBoard!.OnGameEnd();
        // Without a winner GetWinningSeat gives -1, which matches no seat, so the user gets rank
        // 2.
        self.rank = self.index == winner ? 1 : 2;
        ShowWhenFree(WaitlistType.None, checkNoAd: false, () =>
        {
            tournMatchingScreen?.Active = true;
            ShowFinalResult(result, winner, isUserLost: self.rank == 2);
            if (self.rank == 2)
                self.tournamentStatus = TournamentStatus.Out;
            // The user asked to leave during the game; he goes once the result has been shown.
            if (gameQuitCallback != null)
                MoveToLobby();
        });
        UpdateGameStats(result, fromRCA);
    }

    private void ShowFinalResult(GameEnd result, int winner, bool isUserLost)
    {
        // Without a winner the bracket names nobody, but the reward still shows.
        if (winner >= 0)
            tournMatchingScreen?.SetWinner(result);
        tournMatchingScreen?.ShowReward(isUserLost);
    }

    /// <summary>The user's first game is over. Its result shows first, then the bracket with him in the final or out.</summary>
    private void EndQualifier(GameEnd result, bool fromRCA)
    {
        // ReturnToBracket replaces gameData; this reference keeps the finished game's players for
        // the last loop.
        var game = gameData!;
        var self = game.GetSelfPlayer()!;
        LeaveQualifier(result.roomIndToId);
        // A missing rank becomes 0, which counts as not won.
        foreach (var player in game.GetPlayers())
            player.rank = result.ranks?.ElementAtOrDefault(player.index) ?? 0;
        gameBoard!.OnGameEnd();
        selfWon = self.rank == 1;
        ShowTournQualifierGameEndScreen(result);
        UpdateGameStats(result, fromRCA);
        // The opponent's outcome goes to the bracket now; the user's own waits for
        // ReturnToBracket, after the end screen.
        foreach (var player in game.GetPlayers())
            if (player != self)
                ShowOutcome(player.roomIndex, player.index, player.rank == 1, animate: true, player.id);
    }

    private void LeaveQualifier(string[]? roomIds)
    {
        // Has to run while gameData still holds the finished game, since the self player's room is
        // needed below.
        gameState = GameState.InActive;
        SetReadQueue(false);
        GamePrefs.SetBool(Prefs.TournamentPlayed, true);
        ForgetRoom();
        tournMatchingScreen?.ToggleSpectatorIcon(gameData!.GetSelfPlayer()!.roomIndex, false);
        UpdateRooms(roomIds);
    }

    private void ShowTournQualifierGameEndScreen(GameEnd result)
    {
        var self = gameData!.GetSelfPlayer()!;
        ShowWhenFree(WaitlistType.GameEndScreen, checkNoAd: false, () =>
        {
            // He may be in the final already.
            if (self.tournamentStatus == TournamentStatus.Final)
                return;
            if (gameEndScreen is { } screen)
                screen.Initialize(result, GoOn);
            else
                GoOn(LeastFinalDelay);
        });

        void GoOn(float delay)
        {
            // If gameData has another self player by now, the late call must not throw that game
            // away.
            if (gameData?.GetSelfPlayer() == self)
                ReturnToBracket(delay, self, selfWon);
        }
    }

    /// <summary>The bracket takes the place of a game that is over; the board is free for the next one.</summary>
    private void ReturnToBracket(float finalDelay, PlayerData player, bool hasWon)
    {
        tournMatchingScreen?.finalStartDelay = finalDelay;
        tournMatchingScreen?.Active = true;
        ShowOutcome(player.roomIndex, player.index, hasWon, animate: true, player.id);
        // The finished players go with the old data, so callers fetch what they still need
        // beforehand.
        gameData = new GameData(gameConfiguration!);
        SetReadQueue(true);
    }

    /// <summary>The result of the other first game. It may have waited until the user's own was shown.</summary>
    private void ShowOtherQualifier(GameEnd result)
    {
        tournMatchingScreen?.ToggleSpectatorIcon(result.roomIndex, false);
        // Time spent waiting in the queue is taken off: a wait of 4 leaves 11, and a wait of 14
        // would leave 1 but is raised to 3.
        tournMatchingScreen?.finalStartDelay = Math.Max(LeastFinalDelay, DelayAfterOtherGame - (float)recordWaited);
        bool animate = selfWon || gameData!.selfIndex < 0;
        // The position in ranks is the seat. With [2, 1] seat 0 has lost and seat 1 has won; a
        // rank of 0 is skipped.
        foreach (var (seat, rank) in (result.ranks ?? []).Index())
            if (rank != 0)
                ShowOutcome(result.roomIndex, seat, rank == 1, animate, tournMatchingScreen?.GetPlayerId(result.roomIndex, seat) ?? "");
    }

    private void EndWatchedGame(GameEnd result)
    {
        ForgetRoom();
        int winner = GetWinningSeat(result);
        if (tournamentState == TournamentState.Finals)
        {
            tournamentState = TournamentState.Over;
            tournMatchingScreen?.ToggleFinalSpectatorIcon(false);
            gameBoard!.OnGameEnd();
            tournMatchingScreen?.Active = true;
            ShowFinalResult(result, winner, isUserLost: false);
            if (gameQuitCallback != null)
                MoveToLobby();
        }
        else if (tournamentState == TournamentState.Qualifier)
        {
            tournMatchingScreen?.ToggleSpectatorIcon(result.roomIndex, false);
            bool isWatched = gameData!.GetSelfPlayer()?.roomIndex == result.roomIndex;
            // In the watched room the winner is left out, because ReturnToBracket shows him after
            // the banner. With ranks [1, 2] only seat 1 is marked now.
            foreach (var (seat, rank) in (result.ranks ?? []).Index())
                if (rank != 0 && !(isWatched && rank == 1))
                    ShowOutcome(result.roomIndex, seat, rank == 1, animate: isWatched, "");
            if (isWatched)
                ShowWatchedWinner(winner);
        }
    }

    private void ShowWatchedWinner(int seat)
    {
        serverSeq = 0;
        gameState = GameState.InActive;
        SetReadQueue(false);
        gameBoard!.OnGameEnd();
        ShowWhenFree(WaitlistType.None, checkNoAd: false, () =>
        {
            if (gameData!.GetPlayer(seat) is not { } winner || winlossIndicator is not { } banner)
            {
                // With nobody to show or no banner, ReturnToBracket is not reached, so the queue
                // has to be opened here.
                SetReadQueue(true);
                return;
            }
            banner.Active = true;
            banner.StartAnim(winner.name ?? "", delay =>
            {
                banner.Active = false;
                // The banner is hidden in any case, but the bracket returns only if the same
                // winner still sits in gameData.
                if (gameData?.GetPlayer(seat) == winner)
                    ReturnToBracket(delay, winner, hasWon: true);
            });
        });
    }

    /// <summary>Somebody leaves a tournament. False when the lobby is on its way, or nothing was waiting for it.</summary>
    private bool LeaveTournament(GameQuit quit)
    {
        if (quit.quittingForChallenge)
        {
            matchingScreen?.ShowPrivateModeElements(false);
            return true;
        }
        var self = gameData!.GetSelfPlayer();
        // While matching, quit.index is the tournament number; afterwards it is the seat. Number 3
        // thus becomes seat 1. Without a self player this is false.
        bool isSelf = tournamentState == TournamentState.Matching ? quit.index == self?.TournIndex : quit.index == self?.index;
        // Three cases lead to the lobby: a forced quit, the user's own quit while matching, and a
        // user with no seat who has neither won nor is watching.
        if (quit.forceQuit || tournamentState == TournamentState.Matching && isSelf || gameData.selfIndex < 0 && !selfWon && !gameConfiguration!.isSpectator)
        {
            MoveToLobby();
            return false;
        }
        if (tournamentState == TournamentState.Matching)
        {
            tournMatchingScreen?.RemovePlayer(GetTournRoomIndex(quit.index), GetTournPlayerIndex(quit.index));
            // The bracket loses the player either way; the game loses him only if he was in the
            // user's room.
            if (self?.roomIndex == quit.roomIndex)
                gameData.RemovePlayer(GetTournPlayerIndex(quit.index));
            return false;
        }
        if (gameConfiguration!.isSpectator)
            gameData.GetPlayer(quit.index)?.playerState = PlayerState.Left;
        else if (isSelf)
            LoseByLeaving(quit, self!);
        return isSelf;
    }

    private void LoseByLeaving(GameQuit quit, PlayerData self)
    {
        ModalManager.I.CloseLoaderModal();
        LeaveQualifier(quit.roomIndToId);
        // From now on BeginRound keeps the final's tosses off this user's board.
        selfWon = false;
        self.rank = 2;
        if (quit.gameEnd != null)
            UpdateGameStats(quit.gameEnd, fromRCA: false);
        gameBoard!.OnGameEnd();
        // Fetched before ReturnToBracket, which empties gameData.
        var opponent = gameData!.GetOpponentPlayer();
        ReturnToBracket(DelayAfterQuit, self, hasWon: false);
        if (opponent != null)
            ShowOutcome(opponent.roomIndex, opponent.index, hasWon: true, animate: true, opponent.id);
    }

    /// <summary>
    /// Gives -1 when ranks are missing or contain no 1.
    /// </summary>
    private static int GetWinningSeat(GameEnd result) => Array.IndexOf(result.ranks ?? [], 1);

    /// <summary>
    /// Without a seat in the present game the user is known by his tournament number, or by -1 if
    /// there is no bracket screen.
    /// </summary>
    private int GetQuittingSeat() =>
        IsTournament && gameData!.GetSelfIndex() < 0 ? tournMatchingScreen?.selfTournIndex ?? -1 : gameData!.GetSelfIndex();
}
