/*
 * Turns the configuration into the two requests that a server gets, and writes the server's
 * answers back into the same object. The Describe methods only read the fields. The Take overloads
 * overwrite them in place, so whatever an overload does not assign keeps its earlier value.
 * IsMetBy compares an offered game with the wanted one, so it has to be asked before Take replaces
 * the wanted mode and type.
 */
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Rules;

// What a server is told of the game that is wanted, and what it says of the room that it has opened.
public sealed partial class GameConfiguration
{
    public RoomJoin DescribeJoin() => new()
    {
        roomId = roomId,
        gameMode = gameMode,
        gameType = gameType,
        roomType = roomType,
        matchType = matchType,
        suiteType = suiteType,
        roomCost = roomCost,
        isDoublingDisabled = isDoublingDisabled,
        isAllInBet = isAllInBet,
        resumeGame = resumeGame,
        gameStartSource = gameStartSource,
        challengedFbID = challengedFbID,
        challengedGameCode = challengedGameCode,
        zidaVuvaGameConfig = zidaVuvaGameConfig,
        puzzlesGameConfig = puzzlesGameConfig,
        customBoardSetup = customBoardSetup,
        initialTokenPoints = initialTokenPoints,
        initialTokenStates = initialTokenStates,
        finalTokenPoints = finalTokenPoints,
        finalTokenStates = finalTokenStates,
        initialBoardSetup = initialBoardSetup,
        customBotJoinDelay = customBotJoinDelay,
        customXpMult = customXpMult,
    };

    /// <summary>
    /// Sends the kind of game and the stake but no roomId; Take(RoomCheckAck) fills that in from
    /// the answer.
    /// </summary>
    public RoomCheck DescribeCheck() => new()
    {
        gameMode = gameMode,
        gameType = gameType,
        roomType = roomType,
        matchType = matchType,
        suiteType = suiteType,
        roomCost = roomCost,
    };

    /// <summary>The room is of the kind that was asked for.</summary>
    public bool IsMetBy(GameMode mode, GameType type, MatchType match) =>
        match != MatchType.None || mode == gameMode && type == gameType && matchType == MatchType.None;

    /// <summary>
    /// gameType, playerCount and isAllInBet are not assigned here, so they stay as they were when
    /// the room was asked for.
    /// </summary>
    public void Take(RoomJoinAck room)
    {
        (roomId, gameMode, roomType, matchType, suiteType, roomCost) = (room.roomId, room.gameMode, room.roomType, room.matchType, room.suiteType, room.roomCost);
        // The field may not be null. When it is empty, GetOpponentFriendsGameCode falls back to
        // challengerGameCode.
        challengedGameCode = room.challengedGameCode ?? "";
        isSpectator = false;
        isDoublingDisabled = room.isDoublingDisabled;
    }

    public void Take(RoomCheckAck room)
    {
        (roomId, gameMode, gameType, roomType, matchType, suiteType, roomCost) =
            (room.roomId, room.gameMode, room.gameType, room.roomType, room.matchType, room.suiteType, room.roomCost);
        playerCount = room.playerCount;
        challengedGameCode = room.challengedGameCode ?? "";
        isSpectator = room.isSpectator;
        isAllInBet = room.isAllInBet;
        isDoublingDisabled = room.isDoublingDisabled;
        // A mode's configuration that the answer lacks leaves the known one in place, whereas a
        // missing challengedGameCode empties the field.
        zidaVuvaGameConfig = room.zidaVuvaGameConfig ?? zidaVuvaGameConfig;
        puzzlesGameConfig = room.puzzlesGameConfig ?? puzzlesGameConfig;
    }

    /// <summary>A game at a table of the club, to watch.</summary>
    public void Take(SpectatorRoomJoinAck answer, RoomInfo room)
    {
        (gameMode, gameType, roomType, matchType, suiteType, roomCost) =
            (room.gameMode, room.gameType, room.roomType, room.matchType, room.suiteType, room.roomCost);
        // These two come from the answer, the kind of game from the room's entry. roomId and
        // isSpectator stay as they were.
        playerCount = answer.playerCount;
        isDoublingDisabled = answer.isDoublingDisabled;
    }

    /// <summary>Another game of the same tournament, to watch.</summary>
    public void Take(AddSpectatorAck room)
    {
        (gameMode, gameType, roomType, matchType, suiteType, roomCost) =
            (room.gameMode, room.gameType, room.roomType, room.matchType, room.suiteType, room.roomCost);
        // roomId, isSpectator and isDoublingDisabled keep their values.
        playerCount = room.playerCount;
    }
}
