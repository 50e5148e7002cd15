using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Game;

// What comes from the server and what goes there. Both sides number their messages, so that a lost one is noticed.
public sealed partial class GameManager
{
    private const int AnyNumber = -1;

    private int serverSeq;   // of the last message taken in
    private int clientSeq;

    /// <summary>The server begins a new count with the game that it has just told of.</summary>
    internal void RestartCount() => clientSeq = 1;

    /// <summary>What the server says next may bear any number.</summary>
    internal void ForgetCount() => serverSeq = AnyNumber;

    /// <summary>A message is ready for the server. The connection listens here.</summary>
    public event Action<WireMessage>? Sending;

    public string GetRouterHeader() => Kind.RouterHeader;

    /// <summary>Sends a message of the game. A game on the device sends nothing.</summary>
    /// <param name="header">For what is no matter of VIP rooms, even if it comes from one.</param>
    public void SendMessageToRouter(WireMessage message, string payloadUri, string? header = null)
    {
        if (gameConfiguration is not { isRemoteGame: true })
            return;
        message.Sequence = ++clientSeq;
        SendUnnumbered(message, payloadUri, header);
    }

    /// <summary>For the few messages that begin or refuse a game and are not part of one.</summary>
    internal void SendUnnumbered(WireMessage message, string payloadUri, string? header = null)
    {
        message.RouterHeader = header ?? GetRouterHeader();
        message.PayloadURI = payloadUri;
        FeatureLogger.Log(FeatureLogger.Feature.GameLoop, $"Sending message to router. endpoint: {payloadUri}, clientSeq: {clientSeq}");
        Sending?.Invoke(message);
    }

    /// <summary>Takes a message in. Most wait in the queue until the board has shown what came before.</summary>
    public void OnMessage(WireMessage message)
    {
        if (gameConfiguration is not { isRemoteGame: true } || !IsAwaited(message.PayloadURI))
        {
            Debug.Log($"OnMessage: {message.PayloadURI} does not matter in {gameState}");
            return;
        }
        // 0 and 1 begin a new count.
        if (message.Sequence >= 2 && serverSeq != AnyNumber && message.Sequence != serverSeq + 1)
        {
            Debug.Log($"sending reconnect seq: {message.Sequence}  =  server seq: {serverSeq + 1}");
            Reconnect();
            return;
        }
        // An answer that begins a game is the first message of it, even if it bears no number.
        serverSeq = message is RoomJoinAckMessage or TournFinalsJoinMessage or AddSpectatorAckMessage or RemoveSpectatorAckMessage or SpectatorRoomJoinAckMessage
            ? Math.Max(1, message.Sequence)
            : message.Sequence;
        if (!ApplyAtOnce(message))
            TakeIn(message);
    }

    private bool IsAwaited(string? uri) => gameState switch
    {
        // Whoever has no part in the next game still hears how the series goes on.
        GameState.InActive => series != null,
        GameState.Reconnecting => uri == GamePayloadURI.RoomCheckAck,
        GameState.Joining => uri is GamePayloadURI.RoomJoinAck or GamePayloadURI.RoomCheckAck or GamePayloadURI.QuitGameAck
            or GamePayloadURI.RoomSearchAck or GamePayloadURI.AddSpectatorAck or GamePayloadURI.SpectatorRoomJoinAck
            or GamePayloadURI.TokenMove or GamePayloadURI.TokenMoveResult,
        _ => true,
    };

    /// <summary>Talk and news do not wait for the board.</summary>
    private bool ApplyAtOnce(WireMessage message)
    {
        switch (message)
        {
            case EmojiMessage { Payload: { } emoji }: Emoji(emoji); return true;
            case GiftMessage { Payload: { } gift }: Gift(gift); return true;
            case ChatMessage { Payload: { } chat }: Chat(chat); return true;
            case PlayerInfoMessage { Payload: { } player } when IsPlaying: ComeOrGo(player); return true;
            case PlayerStatMessage { Payload: { } stat }:
                if (gameState is GameState.Active or GameState.Over or GameState.Toss)
                    gameData!.AddPlayerStat(stat);
                series?.UpdateStats(stat);
                EventManager.I.TriggerEvent(EventType.PlayerStatFetched, stat.index);
                return true;
            case PredictWinTypeMessage { Payload: { } forecast }:
                EventManager.I.TriggerEventNew(EventType.OnReceivePredictWinType, forecast);
                return true;
            case SpectatorAddMessage { Payload: { } spectator }: watching.Add(spectator); return true;
            case SpectatorRemoveMessage { Payload: { } spectator }: watching.Remove(spectator); return true;
            // Nobody shows how far the others' games are.
            case TournPipCountMessage: return true;
            default:
                return false;
        }
    }

    private void TakeIn(WireMessage message)
    {
        var record = message.PayloadURI == GamePayloadURI.RedoMove ? new RedoMove() : message.GetRecord();
        if (record == null)
        {
            // Its number is taken, so nobody would miss it: ask for the whole picture.
            Debug.LogWarning($"{message.PayloadURI} came without its record.");
            Reconnect();
            return;
        }
        if (!PossibleDice.In(record))
        {
            Debug.LogWarning($"{message.PayloadURI} deals dice that there are not.");
            if (record is not RoomCheckAck whole)
            {
                Reconnect();
                return;
            }
            // The server knows no better, so this game cannot go on.
            (whole.errorCode, whole.players) = (ServerFailed, null);
        }
        bool isAnswer = message is RoomCheckAckMessage or RoomJoinAckMessage or RoomSearchAckMessage or SpectatorRoomJoinAckMessage;
        // What comes next is numbered, and counts even before the answer is applied.
        if (isAnswer)
            gameState = GameState.Matching;
        if (record is RoomCheckAck picture)
        {
            // It holds all that the queue was still to tell.
            msgQueue.Clear();
            if (picture.errorCode != 0)
                gameState = picture.gameState;
        }
        Enqueue(record);
        if ((isAnswer || record is AddSpectatorAck) && gameBoard != null)
            SetReadQueue(true);
    }
}
