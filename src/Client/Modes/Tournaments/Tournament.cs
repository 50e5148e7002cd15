using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Modes.Tournaments;

/// <summary>Four players: two first games side by side, whose winners play the final. The bracket on screen shows what is told here.</summary>
public sealed partial class Tournament : IGameSeries
{
    private const float LeastFinalDelay = 3, DelayAfterOtherGame = 15, DelayAfterQuit = 13;

    private readonly GameSession session;

    internal Tournament(GameSession session) => this.session = session;

    public TournamentState tournamentState { get; private set; }

    public bool IsOver => tournamentState == TournamentState.Over;

    /// <summary>The other finalist waits for the user.</summary>
    public bool MustStay => selfWon && tournamentState is not (TournamentState.Matching or TournamentState.Finals);

    /// <summary>The user has won his first game and waits for the final, or plays it.</summary>
    public bool selfWon { get; private set; }

    // Every player has one number in the whole tournament.
    public static int GetTournRoomIndex(int tournIndex) => tournIndex / 2;
    public static int GetTournPlayerIndex(int tournIndex) => tournIndex % 2;
    public static int GetTournIndex(int roomIndex, int seat) => 2 * roomIndex + seat;

    public void UpdateStats(PlayerStat stat) => Bracket?.UpdateStats(stat);

    public void AddPlayer(PlayerInfo player)
    {
        if (tournamentState == TournamentState.Qualifier
            || tournamentState == TournamentState.Matching && session.Data.GetSelfPlayer()?.roomIndex == GetTournRoomIndex(player.index))
            session.Data.AddPlayer(player);
        if (tournamentState == TournamentState.Matching)
            Bracket?.AddPlayer(player, animate: true, getOldIndex: false, timeLeft: 0);
    }

    /// <summary>The first throw of a round begins it; a throw repeated after equal dice does not.</summary>
    public bool BeginRound(Toss toss)
    {
        bool isInvolved = selfWon || session.Configuration.isSpectator;
        switch (tournamentState)
        {
            case TournamentState.Matching:
                tournamentState = TournamentState.Qualifier;
                TournamentManager.I.isLastGameTourn = true;
                return true;
            case TournamentState.Qualifier when toss.isFirstToss:
                tournamentState = TournamentState.Finals;
                Bracket?.UpdateFinalRoom(toss.roomID ?? "");
                Bracket?.ToggleFinalSpectatorIcon(true);
                return isInvolved;
            case TournamentState.Qualifier:
                return isInvolved || session.State != GameState.InActive;
            default:
                return isInvolved;
        }
    }

    public bool Apply(object record)
    {
        switch (record)
        {
            case TournFinalsJoin answer: JoinFinal(answer); return true;
            case TournPipCount count: Bracket?.UpdatePips(count); return true;
            case AddSpectatorAck answer: OnWatching(answer); return true;
            case RemoveSpectatorAck answer: OnWatched(answer); return true;
            default: return false;
        }
    }

    /// <summary>The winner of the first game takes his seat in the final.</summary>
    private void JoinFinal(TournFinalsJoin ack)
    {
        session.Line.Restart();
        if (ack.errorCode != 0)
        {
            session.State = GameState.InActive;
            session.Tell("UNABLE_TO_CONN", session.Joining.TakeRefusal(ack), session.MoveToLobby);
            return;
        }
        session.Table.Banner?.Active = false;
        UserManager.I.ResetCanShowGemShakeAnim();
        var config = session.Configuration;
        (config.gameMode, config.roomType, config.matchType, config.roomCost) = (ack.gameMode, ack.roomType, ack.matchType, ack.roomCost);
        config.isSpectator = false;
        session.Data = new GameData(config);
        session.Data.Init(ack, tournamentState);
        Bracket?.ToggleAllSpectatorIcons(false);
        session.Board.ResetBoard();
        session.Board.Initialize();
        UnfinishedGame.Remember(session.Data.roomId, session.Configuration.suiteType);
        // The toss may have come already. It waits until the bracket has brought the player to the table.
        session.Line.Read(Bracket is not { Active: true });
    }

    public void Book(GameEnd result, bool hasWon) => UserManager.I.userData!.tournStats.Count(
        result, session.Configuration.roomCost, hasWon, isFinal: session.Data.GetSelfPlayer()!.tournamentStatus == TournamentStatus.Final);

    /// <summary>While the seats fill, one can go as one came.</summary>
    public void SendQuit()
    {
        if (tournamentState == TournamentState.Matching && session.Data.GetSelfPlayer() is { } self)
            session.Line.Send(new GameCancelMessage { Payload = new GameCancel { index = self.TournIndex } }, GamePayloadURI.GameCancel);
        else
            // A player who has no part in a game has his place among all four.
            session.Leaving.SendQuit(session.Data.GetSelfIndex() is var seat and >= 0 ? seat : Bracket?.selfTournIndex ?? -1);
    }

    public bool Leave(GameQuit quit)
    {
        if (quit.quittingForChallenge)
        {
            session.Search?.ShowPrivateModeElements(false);
            return true;
        }
        var self = session.Data.GetSelfPlayer();
        bool isSelf = tournamentState == TournamentState.Matching ? quit.index == self?.TournIndex : quit.index == self?.index;
        // His game may be over though its result has not shown yet.
        bool isOut = isSelf && session.State == GameState.InActive && !selfWon;
        if (quit.forceQuit || isOut || tournamentState == TournamentState.Matching && isSelf || session.Data.selfIndex < 0 && !selfWon && !session.Configuration.isSpectator)
        {
            session.MoveToLobby();
            return false;
        }
        if (tournamentState == TournamentState.Matching)
        {
            Bracket?.RemovePlayer(GetTournRoomIndex(quit.index), GetTournPlayerIndex(quit.index));
            if (self?.roomIndex == quit.roomIndex)
                session.Data.RemovePlayer(GetTournPlayerIndex(quit.index));
            return false;
        }
        if (session.Configuration.isSpectator)
            session.Data.GetPlayer(quit.index)?.playerState = PlayerState.Left;
        else if (isSelf)
            LoseByLeaving(quit, self!);
        return isSelf;
    }

    private void LoseByLeaving(GameQuit quit, PlayerData self)
    {
        ModalManager.I.CloseLoaderModal();
        LeaveQualifier(quit.roomIndToId);
        selfWon = false;
        self.rank = 2;
        if (quit.gameEnd != null)
            session.Purse.Close(quit.gameEnd, fromRCA: false);
        session.Board.OnGameEnd();
        var opponent = session.Data.GetOpponentPlayer();
        // It may still count down to the game that he has left.
        Bracket?.ClearAnimationQueue();
        ReturnToBracket(DelayAfterQuit, self, hasWon: false);
        if (opponent != null)
            ShowOutcome(opponent.roomIndex, opponent.index, hasWon: true, animate: true, opponent.id);
    }
}
