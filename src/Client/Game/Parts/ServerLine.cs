using System.Collections;
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Game;

/// <summary>
/// What is said between this game and its server. Both sides number their messages, so that a lost one is noticed. Most of what the server says
/// waits in a queue, and is applied one thing at a time, each when the board has shown the one before.
/// </summary>
internal sealed class ServerLine(GameSession game)
{
    private const int AnyNumber = -1;

    /// <summary>So much more than it shows a server gives every clock, since a client may have something to show first.</summary>
    public const float Allowance = 3;

    private readonly Queue<(object Record, double Since, double Delay)> queue = new();
    private int heard, said;   // the number of the last message of either side
    private bool waitsForMove;

    /// <summary>Seconds that the present record had to wait for its turn.</summary>
    public double Waited { get; private set; }

    /// <summary>Seconds that are gone of a time which the present record tells of.</summary>
    public float Late { get; private set; }

    /// <summary>The board clears it when it starts an animation or waits for a player, and sets it again afterwards.</summary>
    public bool IsRead { get; private set; }

    /// <summary>The server begins a new count with the game that it has just told of.</summary>
    public void Restart() => said = 1;

    /// <summary>The answer that begins the count was heard before the game was here.</summary>
    public void Resume() => (heard, said) = (1, 1);

    /// <summary>What the server says next may bear any number.</summary>
    public void ForgetCount() => heard = AnyNumber;

    /// <summary>Sends a message of the game. A game on the device sends nothing.</summary>
    public void Send(WireMessage message, string payloadUri, string? header = null)
    {
        if (!game.Configuration.isRemoteGame)
            return;
        message.Sequence = ++said;
        // The word may come late, and the player may sit at another table by then.
        message.Table = game.State is GameState.Toss or GameState.Active && !game.Configuration.isSpectator ? game.Data.roomId : null;
        game.Manager.SendUnnumbered(message, payloadUri, header);
    }

    /// <summary>Sends a question whose answer begins a new count.</summary>
    public void Ask(WireMessage question, string payloadUri)
    {
        said = 0;
        Send(question, payloadUri);
    }

    public void Hear(WireMessage message)
    {
        if (!game.Configuration.isRemoteGame || !IsAwaited(message.PayloadURI))
        {
            Debug.Log($"OnMessage: {message.PayloadURI} does not matter in {game.State}");
            return;
        }
        if (game.State == GameState.Joining && message is RoomCheckAckMessage { Payload.errorCode: not 0 })
        {
            Debug.Log("The refusal concerns the game before, which the user has left.");
            return;
        }
        if (game.State == GameState.Joining && message is RoomJoinAckMessage { Payload: { } room } && (IsOfRoomBefore(room) || IsRefusalOfRoomBefore(room)))
        {
            Debug.Log("The answer concerns another room, which the user no longer wants.");
            return;
        }
        // 0 and 1 begin a new count.
        if (message.Sequence >= 2 && heard != AnyNumber && message.Sequence != heard + 1)
        {
            Debug.Log($"sending reconnect seq: {message.Sequence}  =  server seq: {heard + 1}");
            game.CatchingUp.Begin();
            return;
        }
        // An answer that begins a game is the first message of it, even if it bears no number.
        heard = Math.Max(1, message.Sequence);
        if (message is RoomJoinAckMessage { Payload: { } again } && IsRepeated(again))
        {
            Debug.Log("The user sits in this room already.");
            return;
        }
        if (!GameNews.ApplyAtOnce(game, message))
            TakeIn(message);
    }

    /// <summary>Nobody sits alone in a room that another player has opened. With company the game of before has begun after all, and comes first.</summary>
    private bool IsOfRoomBefore(RoomJoinAck answer) =>
        answer is { errorCode: 0, players: [_] } && game.Configuration.roomId is { Length: > 0 } wanted && answer.roomId != wanted;

    /// <summary>A room that was asked for more than once is refused as often, and the user has read the first answer. Older servers don't name the room.</summary>
    private bool IsRefusalOfRoomBefore(RoomJoinAck answer) =>
        answer is { errorCode: not 0, roomId: { Length: > 0 } refused } && refused != game.Configuration.roomId;

    /// <summary>On a slow line the client asks for a seat more than once, and is answered as often. What has changed in the room since the first answer, the server has told by itself.</summary>
    private bool IsRepeated(RoomJoinAck answer) => game.State == GameState.Matching && answer is { errorCode: 0, roomId: { } room }
        && (game.Data.roomId == room || queue.Any(next => next.Record is RoomJoinAck first && first.roomId == room));

    private bool IsAwaited(string? uri) => game.State switch
    {
        // A user without a part in the next game still hears how the series goes on.
        GameState.InActive => game.Series != null,
        GameState.Reconnecting => uri == GamePayloadURI.RoomCheckAck,
        GameState.Joining => uri is GamePayloadURI.RoomJoinAck or GamePayloadURI.RoomCheckAck or GamePayloadURI.QuitGameAck
            or GamePayloadURI.RoomSearchAck or GamePayloadURI.AddSpectatorAck or GamePayloadURI.SpectatorRoomJoinAck
            or GamePayloadURI.TokenMove or GamePayloadURI.TokenMoveResult,
        _ => true,
    };

    private void TakeIn(WireMessage message)
    {
        var record = message.PayloadURI == GamePayloadURI.RedoMove ? new RedoMove() : message.GetRecord();
        if (record == null)
        {
            // Its number is taken, so it would never be missed: ask for the whole picture.
            Debug.LogWarning($"{message.PayloadURI} came without its record.");
            game.CatchingUp.Begin();
            return;
        }
        if (!PossibleDice.In(record))
        {
            Debug.LogWarning($"{message.PayloadURI} deals dice that there are not.");
            if (record is not RoomCheckAck whole)
            {
                game.CatchingUp.Begin();
                return;
            }
            // The server knows no better, so this game cannot go on.
            (whole.errorCode, whole.players) = (Absence.ServerFailed, null);
        }
        bool isAnswer = message is RoomCheckAckMessage or RoomJoinAckMessage or RoomSearchAckMessage or SpectatorRoomJoinAckMessage;
        // What comes next is numbered, and counts even before the answer is applied.
        if (isAnswer)
            game.State = GameState.Matching;
        if (record is RoomCheckAck picture)
        {
            // It holds all that the queue was still to tell.
            Clear();
            if (picture.errorCode != 0)
                game.State = picture.gameState;
        }
        if (record is GameEnd result)
            game.Ending.Announce(result);
        Enqueue(record);
        if ((isAnswer || record is AddSpectatorAck) && game.Table.Board != null)
            Read(true);
    }

    public void Enqueue(object record)
    {
        game.Watching.Take(record);
        queue.Enqueue((record, game.Stage.RealTime, Network.Delay));
        if (record is GameEnd && waitsForMove)
            Read(true);
    }

    public bool IsQueued<T>() => queue.Any(static next => next.Record is T);

    public void Clear() => queue.Clear();

    public void Read(bool read)
    {
        (IsRead, waitsForMove) = (read, false);
        FeatureLogger.Log(FeatureLogger.Feature.GameLoop, $"ReadQueue {read}");
    }

    /// <summary>The user chooses a move. Only the end of the game can interrupt that.</summary>
    public void WaitForMove()
    {
        // It may have come while his last checker was on its way.
        var hasEnded = IsQueued<GameEnd>();
        Read(hasEnded);
        waitsForMove = !hasEnded;
    }

    /// <summary>There is a board to show what the queue holds.</summary>
    public void Open()
    {
        game.StopRoutine(nameof(GameLoop));
        game.StartRoutine(GameLoop(), nameof(GameLoop));
    }

    private IEnumerator GameLoop()
    {
        while (true)
        {
            // A user who leaves no longer looks at the board, so nothing has to wait for it.
            while (game.IsAlive && (IsRead || game.Leaving.IsSent) && queue.TryDequeue(out var next))
            {
                Waited = game.Stage.RealTime - next.Since;
                Late = (float)(Waited + next.Delay);
                Apply(next.Record);
            }
            yield return Wait.EndOfFrame;
        }
    }

    private void Apply(object record)
    {
        FeatureLogger.Log(FeatureLogger.Feature.GameLoop, $"Dequeued {record.GetType().Name}");
        try
        {
            GameNews.Apply(game, record);
        }
        catch (Exception error)
        {
            FirebaseManager.LogException(error);
            // The record may have stopped the queue before it failed, and nothing else would start it again.
            Read(true);
            game.CatchingUp.Begin();
        }
    }
}
