using System.Globalization;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Core;

/// <summary>Tells the server what a player does outside a game. The client waits for no answer, and what cannot be sent is lost.</summary>
public sealed class ServerEventsHelper : Singleton<ServerEventsHelper>
{
    /// <summary>A message is ready for the server. The connection listens here.</summary>
    public event Action<ServerEventMessage>? Sending;

    public void SendServerEvent(ServerEventPayload evt)
    {
        evt.DeviceId = DeviceManager.GetDeviceId();
        evt.OS = DeviceManager.Os;
        evt.ClientVersion = DeviceManager.ClientVersion;
        evt.ClientTimestamp = Launch.Current.Clock.GetLocalNow().ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);
        Sending?.Invoke(new ServerEventMessage { RouterHeader = RouterHeader.User, PayloadURI = UserPayloadURI.ServerEvent, Payload = evt });
    }
}

/// <summary>Names of what popups and purchases report.</summary>
public static class ModalStatEvents
{
    public const string PopUpLaunch = "pop_up_launch";
    public const string PopUpCancel = "pop_up_cancel";
    public const string PopUpPurchaseClick = "pop_up_purchase_click";
    public const string DualPopUp = "duel_popup";
    public const string DuelPopupSurfaced = "duel_popup_surfaced";
    public const string puzzlePopUp = "puzzle_pop_up_launch";
    public const string PopUpPurchaseFailed = "pop_up_purchase_failed";
    public const string PopUpPurchaseCompleted = "pop_up_purchase_completed";
}
