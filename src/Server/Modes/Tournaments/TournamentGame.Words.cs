/*
 * Fits what a room says to the tournament it belongs to. The AddTo methods fill in the answers to
 * a join and to a check, and Translate rewrites a message for one listener, either in place or as
 * another message under another URI. Both go by the room's place, read from its terms, and take
 * the bracket from the Tournament that Of finds for the room. Place numbers the cards for all of
 * them, and GetRest works out the countdowns.
 */
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Rooms;

namespace Ruzizezare.Server.Modes.Tournaments;

// What its rooms say. Clients number the players of a tournament from 0 to 3, and the finalists anew with 4 and 5.
internal sealed partial class TournamentGame
{
    /// <summary>
    /// The answer must already hold the cards of those in the room. In the final these are only
    /// numbered anew, while a first game gets the players of the other one as well.
    /// </summary>
    public override void AddTo(RoomJoinAck answer, Room room, Seat seat)
    {
        answer.tournamentId = Of(room).Id;
        answer.players = IsFinal(room) ? [.. answer.players!.Select(card => Place(card, room))] : Complete(answer.players!, room);
    }

    /// <summary>A player who comes back finds the bracket, even if the own game is over, and the own game if it still runs.</summary>
    public override void AddTo(RoomCheckAck answer, Room room, Seat? seat)
    {
        var tournament = Of(room);
        // Taken before an ended first game is answered as Matching further down. Its player thus
        // gets the state of the whole tournament, not that of one still waiting for players.
        var isMatching = answer.gameState == GameState.Matching;
        answer.players = Complete(answer.players!, room);
        answer.roomIndToId = tournament.RoomIds;
        answer.spectatorRoomIndex = PlaceOf(room);
        answer.tournamentState = isMatching && !IsFinal(room) ? TournamentState.Matching : GetState(tournament);
        if (isMatching && !IsFinal(room))
        {
            // Older clients take the stake themselves when the game begins.
            if (room.Seats.Count() == 2)
                answer.coins += GetPrice(room.Terms);
            answer.qualifierStartTimeLeft = tournament.IsFull ? GetRest(tournament, CountdownToFirstGames) : 0;
        }
        else if (answer.gameState == GameState.Over && !IsFinal(room))
            (answer.gameState, answer.gameEnd) = (GameState.Matching, null);
        // Replaces the Over that GetState has given above.
        if (tournament.IsOver)
        {
            // A watcher sees the final's end before leaving; to its players it comes with the answer.
            answer.tournamentState = TournamentState.Finals;
            // Posted to the room instead of sent at once, because the answer is still being filled
            // in here.
            if (!IsFinal(room) && seat is { Connection: { } connection } && tournament.Result is { } result)
                room.Post(() => connection.SendNumbered(RouterHeader.Game, GamePayloadURI.GameEnd, new GameEndMessage { Payload = result }));
        }
        if (!tournament.HasFinalBegun)
            answer.finalStartTimeLeft = GetRest(tournament, CountdownToFinal);
    }

    /// <summary>
    /// The order of the cases matters: the narrower ones for the final stand before the general one
    /// for GameQuitMessage. A case that ends with break has changed the payload in place, and the
    /// same message goes on under its old URI. As one message can come by for several listeners,
    /// such a change must give the same result when repeated.
    /// </summary>
    public override (string URI, WireMessage Message) Translate(Room room, Listener listener, string uri, WireMessage message)
    {
        switch (message)
        {
            case RoomJoinAckMessage { Payload: { } answer } when IsFinal(room):
                return (GamePayloadURI.TournFinalsJoin, new TournFinalsJoinMessage { Payload = Reword(answer) });
            case SpectatorRoomJoinAckMessage { Payload: { } answer }:
                return (GamePayloadURI.AddSpectatorAck, new AddSpectatorAckMessage { Payload = Reword(answer, room) });
            // Only before the game begins; later cards pass unchanged.
            case PlayerInfoMessage { Payload: { } card } when !room.IsPlaying && !room.HasEnded:
                Place(card, room);
                break;
            case TossMessage { Payload: { } toss }:
                toss.roomID = room.Id;
                break;
            case GameEndMessage { Payload: { } result }:
                AddRooms(result, room);
                break;
            // Giving up the final is no different from losing it: the second prize is seen as well.
            case GameQuitMessage { Payload.gameEnd: { } result } when IsFinal(room) && !Of(room).IsOver:
                // Once the tournament is over, this case no longer applies, and the message stays
                // a quit.
                AddRooms(result, room);
                return (GamePayloadURI.GameEnd, new GameEndMessage { Payload = result });
            case GameQuitMessage { Payload: { } quit }:
                (quit.roomIndex, quit.roomIndToId) = (PlaceOf(room), Of(room).RoomIds);
                // Before the game the index counts through the whole tournament. In the room with
                // place 1, index 1 becomes 2 * 1 + 1 = 3, and a second pass gives 3 again, since 3
                // % 2 is 1.
                if (!room.IsPlaying && !room.HasEnded)
                    quit.index = 2 * PlaceOf(room) + quit.index % 2;
                break;
        }
        return (uri, message);
    }

    /// <summary>Of a tournament that has all its players.</summary>
    public static TournamentState GetState(Tournament tournament) =>
        tournament.IsOver ? TournamentState.Over : tournament.HasFinalBegun ? TournamentState.Finals : TournamentState.Qualifier;

    /// <summary>
    /// Haste shortens the countdown but not the seconds already counted. With a countdown of 15, a
    /// haste of 2 and 3 seconds counted, 7.5 - 3 = 4.5 are left. It never falls below 0.
    /// </summary>
    private float GetRest(Tournament tournament, double countdown) => (float)Math.Max(0, countdown / settings.Haste - tournament.SecondsCounted);

    /// <summary>
    /// Leaves the rest of the result as it is, unlike Describe, which builds a shorter one for the
    /// other rooms.
    /// </summary>
    private void AddRooms(GameEnd result, Room room) => (result.roomIndex, result.roomIndToId) = (PlaceOf(room), Of(room).RoomIds);

    private PlayerInfo[] Complete(PlayerInfo[] present, Room room) => [.. present.Select(card => Place(card, room)), .. Of(room).GetOthers(PlaceOf(room), present)];

    /// <summary>
    /// Changes the card itself and returns it. Its player must sit in this room, or First throws.
    /// </summary>
    private static PlayerInfo Place(PlayerInfo card, Room room)
    {
        // A card that goes to several is placed several times.
        var seat = room.Seats.First(seat => seat.Player.id == card.id);
        // The rank is 0 until the seat has a result.
        Tournament.Place(card, PlaceOf(room), seat.Index, seat.Result?.ranks?[seat.Index] ?? 0);
        return card;
    }

    /// <summary>
    /// The players have been numbered by AddTo already. A field not copied here doesn't reach the
    /// finalists.
    /// </summary>
    private static TournFinalsJoin Reword(RoomJoinAck answer) => new()
    {
        coins = answer.coins,
        gems = answer.gems,
        roomCost = answer.roomCost,
        roomId = answer.roomId,
        players = answer.players,
        gameMode = answer.gameMode,
        gameType = answer.gameType,
        roomType = answer.roomType,
        matchType = answer.matchType,
        suiteType = answer.suiteType,
        nextUndoCost = answer.nextUndoCost,
        maxUndoCost = answer.maxUndoCost,
        maxSameTurnUndoCount = answer.maxSameTurnUndoCount,
        isDoublingDisabled = answer.isDoublingDisabled,
        doublingTime = answer.doublingTime,
        tournamentId = answer.tournamentId,
        totalGameUndoCheck = answer.totalGameUndoCheck,
        totalGameUndoLeft = answer.totalGameUndoLeft,
        freeRerollCount = answer.freeRerollCount,
        wasSeasonPassLiveAtStart = answer.wasSeasonPassLiveAtStart,
        ammoData = answer.ammoData,
        IsWinStreakOn = answer.IsWinStreakOn,
    };

    /// <summary>
    /// Stake, mode and suite come from the room's terms, not from the answer. Outside the toss the
    /// toss index is -1.
    /// </summary>
    private static AddSpectatorAck Reword(SpectatorRoomJoinAck answer, Room room) => new()
    {
        errorCode = answer.errorCode,
        roomId = room.Id,
        roomCost = room.Terms.Cost,
        players = answer.players is { } players ? [.. players.Select(card => Place(card, room))] : null,
        gameMode = room.Terms.Mode,
        gameType = GameType.Dudar,
        roomType = room.Terms.RoomType,
        suiteType = room.Terms.Suite,
        matchType = MatchType.Tournament,
        activeIndex = answer.activeIndex,
        timeLeft = answer.timeLeft,
        gameState = answer.gameState,
        turnTime = answer.turnTime,
        playerCount = answer.playerCount,
        undoDisabled = true,
        spectators = answer.spectators,
        tossIndex = answer.gameState == GameState.Toss ? answer.tossIndex : -1,
        tosses = answer.tosses?.ToArray(),
        previousMoves = answer.previousMoves,
    };
}
