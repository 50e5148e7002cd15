using System.Collections;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Game;

// What a server says is applied one thing at a time, each when the board has shown the one before.
public sealed partial class GameManager
{
    private readonly Queue<(object Record, double Since)> msgQueue = new();

    private bool waitsForMove;

    /// <summary>Seconds that the present record had to wait for its turn.</summary>
    internal double recordWaited { get; private set; }

    /// <summary>Whoever starts an animation or waits for a player clears it; whoever ends the one or hears from the other sets it again.</summary>
    public bool ReadQueue { get; private set; }

    public void SetReadQueue(bool read)
    {
        (ReadQueue, waitsForMove) = (read, false);
        FeatureLogger.Log(FeatureLogger.Feature.GameLoop, $"ReadQueue {read}");
    }

    /// <summary>The user chooses his move. Nothing can interrupt him but the end of the game.</summary>
    public void WaitForMove()
    {
        SetReadQueue(false);
        waitsForMove = true;
    }

    public void Enqueue(object record)
    {
        watching.Take(record);
        msgQueue.Enqueue((record, Stage.RealTime));
        if (record is GameEnd && waitsForMove)
            SetReadQueue(true);
    }

    private IEnumerator GameLoop()
    {
        while (true)
        {
            while (ReadQueue && msgQueue.TryDequeue(out var next))
            {
                recordWaited = Stage.RealTime - next.Since;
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
            Dispatch(record);
        }
        catch (Exception error)
        {
            FirebaseManager.LogException(error);
            // The record may have stopped the queue before it failed, and nobody else would start it again.
            SetReadQueue(true);
            Reconnect();
        }
    }

    private void Dispatch(object record)
    {
        switch (record)
        {
            case var _ when series?.Apply(record) == true: break;
            // Of a tournament that is no more.
            case TournFinalsJoin or AddSpectatorAck: break;
            case DiceRoll roll: DiceRoll(roll); break;
            case TokenMove move: TokenMove(move); break;
            case RedoMove _: RedoMove(); break;
            case GameEnd end: GameEnd(end); break;
            // Behind the picture of a running game comes who of its players is not there.
            case PlayerInfo player when IsPlaying: ComeOrGo(player); break;
            // Nobody sits down at a table whose game is over. The result stays.
            case PlayerInfo when gameState == GameState.Over: break;
            case PlayerInfo player: AddPlayer(player); break;
            case GameStart start: GameStart(start); break;
            case TurnSwitch turn: TurnSwitch(turn); break;
            case Toss toss: StartToss(toss); break;
            case TokenMoveResult result: OnTokenMoveResult(result); break;
            case RoomCheckAck answer: RoomCheckAck(answer); break;
            case RoomJoinAck answer: RoomJoinAck(answer); break;
            case RoomSearchAck answer: RoomSearchAck(answer); break;
            case RoomPurchaseAck purchase: RoomPurchaseAck(purchase); break;
            case UndoAck answer: UndoAck(answer); break;
            case UpdateDice dice: UpdateDice(dice); break;
            case FetchDiceAck dice: FetchDiceAck(dice); break;
            case DoubleOffered offer: DoubleOffered(offer); break;
            case GameQuit quit: GameQuit(quit); break;
            case Rematch answer: OnRematch(answer); break;
            case RemoveSpectatorAck _: MoveToLobby(); break;
            case SpectatorRoomJoinAck answer: watching.OnJoined(answer); break;
            case SpectatorQuitAck _: watching.OnStopped(); break;
            default: throw new ArgumentException($"Unknown type: {record.GetType().Name}");
        }
    }
}
