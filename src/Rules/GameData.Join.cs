/*
 * Fills the game from four kinds of server answer: a new game, a running one, and two for
 * watching. Three of the Init overloads call Clear first and then copy the answer, while the one
 * for another tournament game builds on what is there. Players are seated through AddPlayers,
 * which in a tournament picks out those at one table. SetTurn comes last and brings the turn, its
 * clock and the moves; a new game has none of these yet, so activeIndex stays at -1.
 */
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Rules;

// Filling the game from the server's pictures of a room.
public sealed partial class GameData
{
    /// <summary>A game just joined. A rematch comes into the same object, so nothing of the game before may be left.</summary>
    public void Init(RoomJoinAck ack, TournamentState tournamentState = TournamentState.None)
    {
        Clear();
        roomId = ack.roomId;
        tournamentId = ack.tournamentId;
        // Has to be set before AddPlayers, which reads it to decide whether everybody is seated or
        // only one table.
        isTournament = ack.matchType == MatchType.Tournament;
        nextUndoCost = ack.nextUndoCost;
        maxUndoCount = ack.maxUndoCost;
        maxSameTurnUndoCount = ack.maxSameTurnUndoCount;
        totalGameUndoCheck = ack.totalGameUndoCheck;
        totalGameUndoLeft = ack.totalGameUndoLeft;
        freeRerollCount = ack.freeRerollCount;
        doubleOfferTime = ack.doublingTime;
        // A new game starts with the plain stake in the pool; a running one takes betPool from the
        // answer, as the stake may have been doubled.
        betPool = ack.roomCost;
        wasSeasonPassLiveAtStart = ack.wasSeasonPassLiveAtStart;
        IsWinStreakOn = ack.IsWinStreakOn;
        selfAmmoData = ack.ammoData;

        // While tables are being matched, the opponent is the neighbour by index who has reached
        // at least the qualifier; after the qualifier, the finalists play. In any other state
        // nobody is seated.
        AddPlayers(ack.players, (player, self) => tournamentState switch
        {
            TournamentState.Matching => player.tournamentStatus >= TournamentStatus.Qualifier && IsSameTable(player, self),
            TournamentState.Qualifier => player.tournamentStatus == TournamentStatus.Final,
            _ => false,
        });
    }

    /// <summary>A running game, to resume it or to catch up with it.</summary>
    public void Init(RoomCheckAck ack)
    {
        Clear();
        roomId = ack.roomId;
        isTournament = ack.matchType == MatchType.Tournament;
        nextUndoCost = ack.nextUndoCost;
        maxUndoCount = ack.maxUndoCost;
        maxSameTurnUndoCount = ack.maxSameTurnUndoCount;
        totalGameUndoCheck = ack.totalGameUndoCheck;
        totalGameUndoLeft = ack.totalGameUndoLeft;
        freeRerollCount = ack.freeRerollCount;
        undoDisabled = ack.undoDisabled;
        doubleOfferTime = ack.doublingTime;
        doubleOfferTimeLeft = ack.doubleTimeLeft;
        isDoubleActive = ack.isDoublingActive;
        isUserGoldZero = ack.isUserGoldZero;
        curDoubleValue = ack.curDoubleValue;
        curDoubleUser = ack.curDoubleUser;
        nextDoubleBet = ack.nextDoubleBet;
        betPool = ack.betPool;
        wasSeasonPassLiveAtStart = ack.wasSeasonPassLiveAtStart;
        IsWinStreakOn = ack.IsWinStreakOn;
        selfAmmoData = ack.ammoData;
        // Adds to what is already counted, so without the Clear above, catching up twice would
        // count the same items twice.
        EarnAmmo(ack.ammoDelta);
        tosses.Replace(ack.tosses);

        // A spectator need not be among the players, and the filtering overload throws without a
        // local player. The table is therefore taken from the answer: room index 1 seats the
        // players with index 2 and 3.
        if (isTournament && ack.isSpectator)
            AddPlayers(ack.players?.Where(player => player.index / 2 == ack.spectatorRoomIndex));
        else
            AddPlayers(ack.players, (player, self) => player.tournamentStatus != TournamentStatus.None && ack.tournamentState switch
            {
                TournamentState.Matching => IsSameTable(player, self),
                TournamentState.Qualifier when self.tournamentStatus == TournamentStatus.Qualifier => IsSameTable(player, self),
                TournamentState.Qualifier => self.tournamentStatus == TournamentStatus.Final && player.tournamentStatus == TournamentStatus.Final,
                TournamentState.Finals => player.tournamentStatus == TournamentStatus.Final,
                _ => false,
            });
        SetTurn(ack.activeIndex, ack.turnTime, ack.timeLeft, ack.previousMoves);
    }

    /// <summary>A VIP game that the user begins to watch.</summary>
    public void Init(SpectatorRoomJoinAck ack)
    {
        Clear();
        // Without room information the id becomes null.
        roomId = ack.roomInfo?.roomID;
        undoDisabled = true;
        doubleOfferTime = ack.doublingTime;
        doubleOfferTimeLeft = ack.doubleTimeLeft;
        isDoubleActive = ack.isDoublingActive;
        isUserGoldZero = ack.isUserGoldZero;
        curDoubleValue = ack.curDoubleValue;
        curDoubleUser = ack.curDoubleUser;
        nextDoubleBet = ack.nextDoubleBet;
        betPool = ack.betPool;
        tosses.Replace(ack.tosses);
        AddPlayers(ack.players);
        SetTurn(ack.activeIndex, ack.turnTime, ack.timeLeft, ack.previousMoves);
    }

    /// <summary>A tournament game that the user begins to watch; players already known stay.</summary>
    public void Init(AddSpectatorAck ack)
    {
        // No Clear here: the tosses and the state of doubling also stay as they were.
        roomId = ack.roomId;
        isTournament = ack.matchType != MatchType.None;
        undoDisabled = ack.undoDisabled;
        AddPlayers(ack.players);
        SetTurn(ack.activeIndex, ack.turnTime, ack.timeLeft, ack.previousMoves);
    }

    private void Clear()
    {
        // Empties the seats but keeps the array, just as the lists below are emptied and not
        // replaced.
        Array.Clear(players);
        previousMovesData.Clear();
        tosses.Clear();
        earnedAmmo.Clear();
        // -1 stands for no seat: nobody is on turn, and below, nobody has doubled yet. The value
        // of the game starts at 1.
        activeIndex = -1;
        curDoubleValue = 1;
        curDoubleUser = -1;
        isDoubleActive = isDoubleRefused = false;
        isUserGoldZero = false;
    }

    private void AddPlayers(IEnumerable<PlayerInfo>? infos)
    {
        foreach (var info in infos ?? [])
            AddPlayer(info);
    }

    /// <summary>Seats all players, in a tournament only those who play at the local player's table.</summary>
    private void AddPlayers(PlayerInfo[]? infos, Func<PlayerInfo, PlayerInfo, bool> isSeated)
    {
        if (!isTournament)
        {
            AddPlayers(infos);
            return;
        }
        // A missing list ends here too, so infos is not null below.
        var self = infos?.FirstOrDefault(info => info.playerType == PlayerType.Self)
            ?? throw new InvalidOperationException("The tournament does not list the local player.");
        AddPlayers(infos.Where(info => isSeated(info, self)));
    }

    /// <summary>
    /// Whole-number division pairs neighbours from an even index on: 2 and 3 both give 1 and share
    /// a table, but 1 and 2 give 0 and 1 and do not.
    /// </summary>
    private static bool IsSameTable(PlayerInfo one, PlayerInfo other) => one.index / 2 == other.index / 2;

    private void SetTurn(int active, float turnTime, float timeLeft, List<TokenMove>? moves)
    {
        activeIndex = active;
        this.turnTime = turnTime;
        this.timeLeft = timeLeft;
        // The order of the moves matters: IsAmmoReadyToPick reads from the front and stops at the
        // first move of another seat, so the latest turn has to come first.
        previousMovesData.Replace(moves);
    }
}
