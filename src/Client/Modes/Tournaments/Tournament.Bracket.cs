/*
 * Keeps tournamentState and selfWon in step with the server's answers and draws the bracket from
 * them. Join seats the players with animation when the user enters, while Rebuild redraws it all
 * at once from a room check: RebuildMatching while the seats fill, RebuildRounds once games are
 * played. The screen may be missing, so state is set before it is looked up. UpdateRooms and
 * ShowOutcome also serve the endings of games, which pass room ids and results on through them.
 */
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Modes.Tournaments;

// What the bracket shows.
public sealed partial class Tournament
{
    /// <summary>
    /// Looked up afresh at each use, so it is null while no scene is active or the active one has
    /// no bracket.
    /// </summary>
    private static ITournamentMatchingScreen? Bracket => Stage.Current.Scenes.Active?.Find<ITournamentMatchingScreen>();

    public void Fill(GameData game, RoomJoinAck answer) => game.Init(answer, TournamentState.Matching);

    /// <summary>Shows the players that are there already, and lets others come.</summary>
    public void Join(RoomJoinAck answer)
    {
        tournamentState = TournamentState.Matching;
        if (Bracket is not { } bracket)
            return;
        bracket.Active = true;
        bracket.Initialize(playRoller: true);
        foreach (var player in answer.players ?? [])
            bracket.AddPlayer(player, animate: true, getOldIndex: false, timeLeft: 0);
    }

    public void Hide() => Bracket?.Active = false;

    /// <summary>
    /// Returns true without drawing when the session is in a state not listed here. It returns
    /// false when the user is not among the players, when the tournament is over, or when he is out
    /// and does not look on.
    /// </summary>
    public bool Rebuild(RoomCheckAck ack)
    {
        tournamentState = ack.tournamentState;
        if (session.State is not (GameState.InActive or GameState.Matching or GameState.Active or GameState.Toss or GameState.Over))
            return true;
        var players = ack.players ?? [];
        if (Array.Find(players, player => player.playerType == PlayerType.Self) is not { } self)
            return false;
        // Only a winner of a first game has the status Final, so the flag can be restored from the
        // check alone.
        selfWon = self.tournamentStatus == TournamentStatus.Final;
        if (tournamentState == TournamentState.Over)
        {
            session.MoveToLobby();
            return false;
        }
        if (Bracket is { } bracket)
        {
            bracket.Active = true;
            bracket.ClearAnimationQueue();
            if (tournamentState == TournamentState.Matching)
                RebuildMatching(bracket, players, ack.qualifierStartTimeLeft);
            else
                RebuildRounds(bracket, players, self, ack.finalStartTimeLeft);
            UpdateRooms(ack.roomIndToId);
            // Filled first and hidden afterwards, so that the bracket is up to date when
            // ReturnFromWatching shows it again.
            if (ack.isSpectator)
                bracket.Active = false;
        }
        return ack.isSpectator || self.tournamentStatus != TournamentStatus.Out;
    }

    private static void RebuildMatching(ITournamentMatchingScreen bracket, PlayerInfo[] players, float timeLeft)
    {
        bracket.Initialize(playRoller: true);
        bracket.ToggleAllSpectatorIcons(false);
        foreach (var player in players)
            bracket.AddPlayer(player, animate: false, getOldIndex: false, timeLeft);
    }

    private void RebuildRounds(ITournamentMatchingScreen bracket, PlayerInfo[] players, PlayerInfo self, float finalStartTimeLeft)
    {
        bool isFirstRound = tournamentState == TournamentState.Qualifier;
        bracket.Initialize(playRoller: false);
        bracket.ToggleFinalSpectatorIcon(false);
        // Whoever still plays needs the table, not the bracket. In the first round a user with the
        // status Qualifier gets it hidden, and one who is Out or in the Final sees it; later only
        // a finalist gets it hidden.
        bracket.Active = isFirstRound ? self.tournamentStatus is TournamentStatus.Out or TournamentStatus.Final : self.tournamentStatus != TournamentStatus.Final;
        // Those who stay in the first round are seated before the finalists. A finalist's old
        // place is told by who sits beside it: GetOldIndex of a room gives 1 only if seat 0
        // already holds somebody else.
        foreach (var player in players.Where(player => player.tournamentStatus is TournamentStatus.Qualifier or TournamentStatus.Out))
        {
            bracket.AddPlayer(player, animate: false, getOldIndex: false, timeLeft: 0);
            if (player.tournamentStatus != TournamentStatus.Out)
                continue;
            // The number in the tournament splits into room and seat: 3 gives room 1, seat 1.
            bracket.PlayerLost(GetTournRoomIndex(player.index), GetTournPlayerIndex(player.index), animate: false);
            if (isFirstRound)
                bracket.ToggleSpectatorIcon(GetTournRoomIndex(player.index), false);
        }
        foreach (var player in players.Where(player => player.tournamentStatus == TournamentStatus.Final))
        {
            bracket.AddPlayer(player, animate: false, getOldIndex: true, timeLeft: 0);
            bracket.finalStartDelay = finalStartTimeLeft;
            bracket.PlayerWon(GetTournRoomIndex(player.index), GetTournPlayerIndex(player.index), animate: false, getOldIndex: true, player.id ?? "");
        }
        if (isFirstRound || finalStartTimeLeft > 0)
            return;
        bracket.ToggleFinalSpectatorIcon(true);
        bracket.ShowFinalPlaying();
    }

    private void UpdateRooms(string[]? roomIds)
    {
        // The position in the list is the number of the room; a missing list changes nothing.
        foreach (var (room, id) in (roomIds ?? []).Index())
            Bracket?.UpdateRoom(room, id);
    }

    private void ShowOutcome(int roomIndex, int seat, bool hasWon, bool animate, string playerId)
    {
        if (hasWon)
            Bracket?.PlayerWon(roomIndex, seat, animate, getOldIndex: false, playerId);
        else
            Bracket?.PlayerLost(roomIndex, seat, animate);
    }
}
