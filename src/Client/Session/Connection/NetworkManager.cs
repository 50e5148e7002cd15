using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Session;

/// <summary>
/// Keeps the one connection to the game server: opens it, watches the server's heartbeats, and opens it anew when it fails or falls silent.
/// All others go through <see cref="Network"/>.
/// </summary>
public sealed partial class NetworkManager : Singleton<NetworkManager>
{
    private const double SecondsPerHeartbeat = 5, SecondsUntilToldAgain = 1, DelayStep = .5, LongestDelay = 3;

    /// <summary>The server speaks every 4 s, and a slow line may bring one word 3 s later than the last.</summary>
    private const double SecondsUntilTold = 8;

    private const int MostHeartbeatsMissed = 3;

    private State state;
    private GameSocket? currSocket;
    private GameSocket? lastSocket;   // given up for its silence; it may still open before the next one does
    private int hbMissed;   // checks since the server was last heard
    private int reconnect;   // attempts since a socket last opened
    private bool kicked;   // the server wants this client no more
    private TimedCall? heartbeatCheck, nextAttempt, silence;

    private enum State
    {
        None,
        Connect,   // an attempt is due
        Connecting,
        Connected,   // open, but the server has not answered the join message
        Acked,
    }

    /// <summary>The server knows who is there and takes messages.</summary>
    public bool IsConnected => state == State.Acked && currSocket is { IsOpen: true };

    /// <summary>There should be a connection, but nothing is heard at once.</summary>
    public bool IsCutOff => state != State.None && !IsConnected;

    /// <summary>What was said a while ago has not reached the server, which may well be heard itself.</summary>
    public bool IsUnheard => unheard.Age > SecondsUntilTold;

    /// <summary>When the server has last said anything, by the stage's time. Without a connection there is nobody to wait for, and it is always now.</summary>
    public double HeardAt { get => state == State.None ? Stage.Time : field; private set; }

    /// <summary>Seconds that the message which is being read was longer on its way than the swiftest one of this connection. On a line that stalls it is old news.</summary>
    public double Delay { get; private set; }

    protected override void OnCreate()
    {
        base.OnCreate();
        ServerEventsHelper.I.Sending += message => SendMessageToRouter(message, isKept: false);
        LocaleManager.I.Sending += message => SendMessageToRouter(message);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        Reload();
    }

    public void Connect()
    {
        state = State.Connect;
        reconnect = 0; // whoever asks for it himself waits for no answer to earlier attempts
        _ = SendHttpOnAppOpen();
        TryConnect();
    }

    /// <summary>Ends the connection. There is none until the next <see cref="Connect"/>.</summary>
    public void Reload()
    {
        state = State.None;
        reconnect = 0;
        unheard.Forget();
        heartbeatCheck?.Cancel();
        nextAttempt?.Cancel();
        silence?.Cancel();
        Drop(ref currSocket);
        Drop(ref lastSocket);
    }

    private void TryConnect()
    {
        if (kicked || state != State.Connect)
            return;
        nextAttempt?.Cancel();
        Drop(ref currSocket);
        state = State.Connecting;
        currSocket = new GameSocket(Stage);
        currSocket.Opened += OnWebSocketOpen;
        currSocket.Failed += OnWebSocketError;
        currSocket.Received += OnWebSocketMessage;
        FirebasePerformanceLogger.I.StartPerformanceTrace(TraceNames.WebSocketConnectionTime);
        currSocket.Open(ServerAddress());
        StartHeartbeatCheck();
    }

    private void OnWebSocketOpen(GameSocket socket)
    {
        FirebasePerformanceLogger.I.StopPerformanceTrace(TraceNames.WebSocketConnectionTime, "success");
        if (socket == lastSocket)
        {
            lastSocket = null;
            if (state is not (State.Connect or State.Connecting))
            {
                socket.Close();
                return;
            }
            // The old attempt was faster than the new one.
            Drop(ref currSocket);
            currSocket = socket;
            StartHeartbeatCheck();
        }
        state = State.Connected;
        hbMissed = reconnect = 0;
        swiftest = double.PositiveInfinity;
        Join();
        EventManager.I.TriggerEvent(EventType.WebsocketOpen);
    }

    private void OnWebSocketError(GameSocket socket, Exception error)
    {
        Debug.Log($"OnWebSocketError {error.Message}");
        socket.Close();
        FirebasePerformanceLogger.I.StopPerformanceTrace(TraceNames.WebSocketConnectionTime, "error");
        if (socket == lastSocket)
        {
            lastSocket = null;
            return;
        }
        currSocket = null;
        EventManager.I.TriggerEvent(EventType.WebsocketError);
        Reconnect(heartbeatLost: false);
    }

    private void StartHeartbeatCheck()
    {
        hbMissed = 0;
        heartbeatCheck?.Cancel();
        heartbeatCheck = Every(SecondsPerHeartbeat, CheckHeartbeat, firstAfter: 0, realTime: true);
    }

    private void CheckHeartbeat()
    {
        if (hbMissed++ < MostHeartbeatsMissed)
            return;
        Drop(ref lastSocket);
        (lastSocket, currSocket) = (currSocket, null);
        Reconnect(heartbeatLost: true);
    }

    private void Reconnect(bool heartbeatLost)
    {
        heartbeatCheck?.Cancel();
        // The player heard of the failure, and may have given up.
        if (kicked || state == State.None)
            return;
        state = State.Connect;
        var delay = Math.Min(reconnect++ * DelayStep, LongestDelay);
        nextAttempt = AfterReal(delay, TryConnect);
        ReconnectHandler(heartbeatLost, reconnect);
    }

    private static void Drop(ref GameSocket? socket)
    {
        socket?.Close();
        socket = null;
    }
}
