using System.Net.NetworkInformation;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Session;

/// <summary>The way to the game server for every feature, and the way back: each message goes to whoever has registered for it.</summary>
public static class Network
{
    private static readonly StageLocal<Action?> joinAckListeners = new(static () => null);
    private static readonly StageLocal<Action<RoomCheckAck>?> roomCheckListeners = new(static () => null);

    /// <summary>The server has taken this client in, for the first time or after the connection was lost.</summary>
    public static event Action RouterJoinAckHandler
    {
        add => joinAckListeners.Value += value;
        remove => joinAckListeners.Value -= value;
    }

    /// <summary>Whoever looks for an unfinished game receives the answer in the game's place.</summary>
    public static event Action<RoomCheckAck> RoomCheckAckHandler
    {
        add => roomCheckListeners.Value += value;
        remove => roomCheckListeners.Value -= value;
    }

    /// <summary>Whether a message would go out now.</summary>
    public static bool IsConnected => NetworkManager.Instance is { IsConnected: true };

    /// <summary>
    /// Whether it makes sense to try. A server on this machine needs no network, and one that is still starting will be there; one that could not
    /// start will not.
    /// </summary>
    public static bool IsReachable => IsConnected || Launch.Current.Server switch
    {
        null or { IsFaulted: true } or { IsCanceled: true } => false,
        { IsCompletedSuccessfully: true, Result.IsLoopback: false } => NetworkInterface.GetIsNetworkAvailable(),
        _ => true,
    };

    /// <summary>There should be a connection, but what is sent now is lost.</summary>
    public static bool IsCutOff => NetworkManager.Instance is { IsCutOff: true };

    public static void Connect() => NetworkManager.I.Connect();

    /// <summary>Ends the connection until the next <see cref="Connect"/>.</summary>
    public static void Reload() => NetworkManager.Instance?.Reload();

    /// <summary>Sends a message. It is dropped while there is no connection.</summary>
    public static void SendMessageToRouter(WireMessage message) => NetworkManager.Instance?.SendMessageToRouter(message);

    /// <summary>Tells the server who is there.</summary>
    internal static void JoinRouter() => NetworkManager.I.SendMessageToRouter(new RouterJoinMessage
    {
        RouterHeader = RouterHeader.Join,
        Payload = new RouterJoin
        {
            userId = UserManager.I.userData?.id ?? GamePrefs.GetString(Prefs.UserId),
            deviceId = DeviceManager.GetDeviceId(),
            os = DeviceManager.Os,
            clientVersion = DeviceManager.ClientVersion,
            fbid = GamePrefs.GetString(Prefs.Fbid),
            gameCode = UserManager.I.userData?.gameCode ?? "",
        },
    }, joinPacket: true);

    internal static void Data(WireMessage message)
    {
        switch (message)
        {
            case { RouterHeader: RouterHeader.JoinAck }:
                OnJoinAck();
                break;
            case { RouterHeader: RouterHeader.ConnectionRefused }:
                TellOfOtherConnection();
                break;
            case RoomCheckAckMessage { Payload: { } answer } when roomCheckListeners.Value is { } listeners:
                listeners(answer);
                break;
            case { RouterHeader: { } header } when Stage.Current.Catalog.Find<RouterHandler>(header) is { } handle:
                try
                {
                    handle(message);
                }
                finally
                {
                    // Whoever waits for it must not wait on because of somebody else's mistake.
                    RequestManager.I.OnMessage(message);
                }
                break;
        }
    }

    private static void OnJoinAck()
    {
        try
        {
            NetworkManager.I.RouterJoinAckHandler();
            joinAckListeners.Value?.Invoke();
        }
        finally
        {
            // Nobody signs in if a feature's mistake comes between.
            UserManager.I.FetchUser();
        }
    }

    private static void TellOfOtherConnection() => ModalManager.I.OpenCommonModal(new CommonModalParams
    {
        heading = "ERROR",
        message = "MULTIPLE_CONN",
        stubborn = true,
        greenBtnName = "CLOSE",
        greenBtnAction = _ => Stage.Current.Quit(),
    });
}
