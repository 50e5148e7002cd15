using System.Net.NetworkInformation;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Session;

/// <summary>
/// The way to the game server for every feature, and the way back: each message goes to the feature that has registered for it. The connection itself
/// belongs to <see cref="NetworkManager"/>.
/// </summary>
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

    /// <summary>The search for an unfinished game receives the answer in the game's place.</summary>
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

    /// <summary>There should be a connection, but nothing is heard at once.</summary>
    public static bool IsCutOff => NetworkManager.Instance is { IsCutOff: true };

    /// <inheritdoc cref="NetworkManager.IsUnheard"/>
    public static bool IsUnheard => NetworkManager.Instance is { IsUnheard: true };

    /// <inheritdoc cref="NetworkManager.HeardAt"/>
    public static double HeardAt => NetworkManager.Instance?.HeardAt ?? 0;

    /// <inheritdoc cref="NetworkManager.Delay"/>
    public static double Delay => NetworkManager.Instance?.Delay ?? 0;

    public static void Connect() => NetworkManager.I.Connect();

    /// <summary>Ends the connection until the next <see cref="Connect"/>.</summary>
    public static void Reload() => NetworkManager.Instance?.Reload();

    /// <summary>Says something to the server, as soon as there is a connection. Whoever waits for an answer asks again by himself.</summary>
    public static void SendMessageToRouter(WireMessage message) => NetworkManager.Instance?.SendMessageToRouter(message);

    internal static void TellOfJoin() => joinAckListeners.Value?.Invoke();

    /// <summary>Hands a message to the feature that it is for.</summary>
    internal static void Deliver(WireMessage message)
    {
        switch (message)
        {
            case RoomCheckAckMessage { Payload: { } answer } when roomCheckListeners.Value is { } listeners:
                listeners(answer);
                break;
            case var _ when RequestManager.I.IsKnown(message):
                break;
            case { RouterHeader: { } header } when Stage.Current.Catalog.Find<RouterHandler>(header) is { } handle:
                try
                {
                    handle(message);
                }
                finally
                {
                    // The feature that waits for it must not wait on because of another one's mistake.
                    RequestManager.I.OnMessage(message);
                }
                break;
        }
    }
}
