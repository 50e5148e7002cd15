using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Platform;

namespace Ruzizezare.Client.Platform;

/// <summary>
/// Makes the links that players send each other, through the link service that the tables name, and follows those that they receive, whether
/// the system opens the game with one or the player pastes it into the window.
/// </summary>
public sealed class DeepLinkManager : Singleton<DeepLinkManager>
{
    private readonly Dictionary<DeepLinkSDK, IDeepLinkAdapter> adapters = [];
    private readonly DeepLinkHandler handler = new();

    public DeepLinkProviderConfig? GetDeepLinkConfigOfActiveProvider() => ConfigManager.I.GetConfig<AppConfig>().GetDeepLinkConfigOfActiveProvider();

    /// <summary>Starts a link service. The first of each kind stays.</summary>
    public void Initialize(DeepLinkSDK sdk, IDeepLinkAdapter adapter)
    {
        if (adapters.ContainsKey(sdk))
            return;
        adapter.Init();
        adapters.Add(sdk, adapter);
    }

    /// <summary>Null if no service makes links at the moment.</summary>
    public Task<string?> GetShortLinkByBranchType(BranchType branchType, string sharePayload) =>
        branchType != BranchType.None && GetActiveAdapter() is { } adapter
            ? adapter.GetShortLinkAsync(sharePayload, isInvite: branchType == BranchType.GameInvite)
            : Task.FromResult<string?>(null);

    /// <summary>A link has come in that carries this under this key.</summary>
    public void OnDynamicLinkReceived(string key, string data)
    {
        Debug.Log($"Dynamic link. key: {key}, data: {data}");
        if (key != ShareLink.PayloadKey || data == "")
            return;
        var read = ShareLink.ReadPayload(data);
        if (read is { type: BranchType.Referral, userID.Length: > 0 })
            handler.HandleReferal(read); // before the player signs in, if he is new
        else if (GameHelper.IsActiveScene(SceneNames.Home) || GameHelper.IsActiveScene(SceneNames.Game))
            RouteAndHandleMessageWithPYKey(read);
        else
            WaitlistManager.I.AddNewWaitlist(new(read?.type == BranchType.GameInvite ? WaitlistType.Invitation : WaitlistType.None, () => RouteAndHandleMessageWithPYKey(read)) { priority = Priority.FORCED, requirement = new() { sceneName = SceneNames.Home } });
    }

    public override void OnApplicationResume(float resumedAfterSeconds) => GetActiveAdapter()?.InitSDK();

    protected override void OnCreate()
    {
        base.OnCreate();
        Stage.Machine.LinkOpened += Follow;
        Stage.Input.KeyPressed += OnKeyPressed;
        EventManager.I.StartListening(EventType.RoomJoinAckOnMatchingScreen, handler.OnRoomJoined);
        if (Launch.Current.Link is { } link)
            Follow(link);
    }

    protected override void OnDestroy()
    {
        Stage.Machine.LinkOpened -= Follow;
        Stage.Input.KeyPressed -= OnKeyPressed;
        base.OnDestroy();
    }

    private IDeepLinkAdapter? GetActiveAdapter() => adapters.GetValueOrDefault(ConfigManager.I.GetConfig<AppConfig>().GetDeepLinkConfigOfActiveProviderType());

    private void OnKeyPressed(Key key, KeyModifiers modifiers)
    {
        if (key == Key.V && (modifiers & KeyModifiers.Control) != 0)
            Follow(Stage.Input.Clipboard.Text);
    }

    private void Follow(string text)
    {
        if (ShareLink.IsIn(text))
            OnDynamicLinkReceived(ShareLink.PayloadKey, ShareLink.FindPayload(text));
    }

    private void RouteAndHandleMessageWithPYKey(ShareData? shareData)
    {
        if (shareData is not { userID.Length: > 0 })
            ModalManager.I.OpenFloatMessage("SOMETHING_WRONG");
        else if ((UserManager.I.userData?.SharedTime ?? ClockTime.UnixTimeNow) >= shareData.expiry)
            ModalManager.I.OpenFloatMessage("LINK_EXPIRED");
        else if (shareData.type == BranchType.GameInvite)
            handler.ProcessGameInvite(shareData);
    }
}
