using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Connections;

namespace Ruzizezare.Server.Rooms;

// The watchers. They see what the players show each other, and no dice before the player whose turn it is.
internal sealed partial class Room
{
    private readonly List<Watcher> watchers = [];
    private readonly List<(Connection Connection, Spectator Card)> early = [];
    private GameEnd? watchersResult;
    private int[] pips = []; // at the beginning of the turn
    private int turnsMissed; // that are played before the watcher sees the board

    /// <summary>Shows the game to a new watcher. Whoever comes while the players are still shown to each other sees it as soon as it begins.</summary>
    public void AddWatcher(Connection connection, Spectator card)
    {
        if (IsAboutToBegin)
            early.Add((connection, card));
        else
            Send(Seat(connection, card), GamePayloadURI.SpectatorRoomJoinAck,
                new SpectatorRoomJoinAckMessage { Payload = CanBeWatched ? GetWatchAck() : new() { errorCode = state == GameState.Over ? WatchError.GameOver : WatchError.NotBegun } });
    }

    /// <summary>Shows it again to a watcher who has missed something, or comes back.</summary>
    public void ResumeWatching(Connection connection, Spectator card) => ShowState(Seat(connection, card));

    public void RemoveWatcher(Connection connection)
    {
        early.RemoveAll(come => come.Connection == connection);
        if (watchers.Find(watcher => watcher.Connection == connection) is not { } watcher)
            return;
        watchers.Remove(watcher);
        SendAll(GamePayloadURI.RemoveSpectatorBroadcast, new SpectatorRemoveMessage { Payload = Copy<SpectatorRemove>(watcher.Card) });
    }

    /// <summary>Plays some turns in no time, so that a new watcher finds a game in full swing.</summary>
    public void PlayAhead(int turns) => turnsMissed = turns;

    public IReadOnlyCollection<Watcher> Watchers => watchers;

    private bool CanBeWatched => state is GameState.Toss or GameState.Active;

    /// <summary>A room that all can see is shown as a game as soon as both players are there.</summary>
    private bool IsAboutToBegin => Kind.IsInPublic && state == GameState.Matching && Seats.Count() == 2 && !isClosed;

    /// <summary>If a player has left instead, they hear that.</summary>
    private void AnswerEarlyWatchers()
    {
        if (early.Count == 0 || IsAboutToBegin)
            return;
        var come = early.ToArray();
        early.Clear();
        foreach (var (connection, card) in come)
            AddWatcher(connection, card);
    }

    /// <summary>Where there is nothing to watch, there is no place either.</summary>
    private Watcher Seat(Connection connection, Spectator card)
    {
        var watcher = watchers.Find(watcher => watcher.Card.userId == card.userId) ?? new Watcher(card);
        watcher.Connection = connection;
        if (CanBeWatched && !watchers.Contains(watcher))
        {
            SendAll(GamePayloadURI.AddSpecBroad, new SpectatorAddMessage { Payload = Copy<SpectatorAdd>(card) });
            watchers.Add(watcher);
        }
        return watcher;
    }

    private void SendWatchers(string uri, WireMessage message)
    {
        foreach (var watcher in watchers)
            Send(watcher, uri, message);
    }

    /// <summary>Whose line broke at the end still sees who has won.</summary>
    private void ShowState(Watcher watcher)
    {
        var result = IsUnbooked ? null : watchersResult;
        var ack = CanBeWatched || result is not null ? Describe(GetCards(viewer: null)) : new RoomCheckAck { errorCode = Absence.GameOver };
        ack.gameEnd = result;
        ack.isSpectator = true;
        Kind.AddTo(ack, this, seat: null);
        Send(watcher, GamePayloadURI.RoomCheckAck, new RoomCheckAckMessage { Payload = ack });
    }

    private void ShowStateToAll()
    {
        ShowStateToPlayers();
        foreach (var watcher in watchers)
            ShowState(watcher);
    }

    private SpectatorRoomJoinAck GetWatchAck()
    {
        var picture = Describe(GetCards(viewer: null));
        return new SpectatorRoomJoinAck
        {
            roomInfo = new RoomInfo
            {
                roomID = Id,
                roomCost = Terms.Cost,
                gameMode = Terms.Mode,
                gameType = GameType.Dudar,
                roomType = Terms.RoomType,
                suiteType = Terms.Suite,
                isDoublingDisabled = Terms.IsDoublingDisabled,
            },
            players = picture.players,
            activeIndex = picture.activeIndex,
            timeLeft = picture.timeLeft,
            gameState = picture.gameState,
            turnTime = picture.turnTime,
            playerCount = picture.playerCount,
            spectators = picture.spectators,
            tossIndex = picture.tossIndex,
            tosses = picture.tosses,
            previousMoves = picture.previousMoves,
            isDoublingDisabled = picture.isDoublingDisabled,
            curDoubleValue = picture.curDoubleValue,
            curDoubleUser = picture.curDoubleUser,
            doubleTimeLeft = picture.doubleTimeLeft,
            doublingTime = picture.doublingTime,
            isDoublingActive = picture.isDoublingActive,
            isUserGoldZero = picture.isUserGoldZero,
            nextDoubleBet = picture.nextDoubleBet,
            betPool = picture.betPool,
        };
    }

    private void CountPips()
    {
        turnsMissed = Math.Max(0, turnsMissed - 1);
        pips = [.. Seats.Select(static seat => seat.Player.GetPipCount())];
    }

    private void ShowOutside()
    {
        if (Kind.IsInPublic && !isAsleep)
            matchmaker.Show(new RoomPicture(Id, Terms, isClosed ? GameState.Over : state, [.. Seats.Select(static seat => seat.Face)],
                [.. Accounts], [.. watchers.Select(static watcher => watcher.Card)], pips));
    }

    private static T Copy<T>(Spectator card) where T : Spectator, new() => new()
    {
        userId = card.userId,
        gameCode = card.gameCode,
        playerName = card.playerName,
        avatarID = card.avatarID,
        frameID = card.frameID,
        profilePicURL = card.profilePicURL,
    };
}
