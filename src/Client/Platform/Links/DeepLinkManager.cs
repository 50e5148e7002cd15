using Ruzizezare.Client.Core;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Engine;
using Ruzizezare.Protocol.Platform;

namespace Ruzizezare.Client.Platform;

/// <summary>Follows the links that players send each other, whether the system opens the game with one or somebody pastes it into the window.</summary>
public sealed class DeepLinkManager : Singleton<DeepLinkManager>
{
    private const float MessageSeconds = 1.5f;

    private readonly DeepLinkHandler handler = new();

    protected override void OnCreate()
    {
        base.OnCreate();
        Stage.Machine.LinkOpened += OnDynamicLinkReceived;
        Stage.Input.KeyPressed += OnKeyPressed;
        EventManager.I.StartListening(EventType.RoomJoinAckOnMatchingScreen, handler.OnRoomJoined);
        if (Launch.Current.Link is { } link)
            OnDynamicLinkReceived(link);
    }

    protected override void OnDestroy()
    {
        Stage.Machine.LinkOpened -= OnDynamicLinkReceived;
        Stage.Input.KeyPressed -= OnKeyPressed;
        base.OnDestroy();
    }

    private void OnKeyPressed(Key key, KeyModifiers modifiers)
    {
        if (key == Key.V && (modifiers & KeyModifiers.Control) != 0)
            OnDynamicLinkReceived(Stage.Input.Clipboard.Text);
    }

    private void OnDynamicLinkReceived(string link)
    {
        if (!ShareLink.IsIn(link))
            return;
        if (ShareLink.Read(link) is not { userID.Length: > 0 } data)
            ModalManager.I.OpenFloatMessage("SOMETHING_WRONG", MessageSeconds);
        else if (GameHelper.IsActiveScene("HomeScene") || GameHelper.IsActiveScene("GameScene"))
            Route(data);
        else
            WaitlistManager.I.AddNewWaitlist(new(WaitlistType.None, () => Route(data)) { priority = Priority.FORCED, requirement = new() { sceneName = "HomeScene" } });
    }

    private void Route(ShareData data)
    {
        if (ClockTime.UnixTimeNow >= data.expiry)
            ModalManager.I.OpenFloatMessage("LINK_EXPIRED", MessageSeconds);
        else if (data.type == ShareKind.GameInvite)
            handler.ProcessGameInvite(data);
    }
}
