using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Client.Lobby;

/// <summary>Switches between the lobby's pages. Each is made when it is first opened.</summary>
public sealed class TableManager : BaseComponent
{
    private readonly Dictionary<PageType, TableItem> pages = [];
    private readonly BottomMenu bottomMenu = new();
    private readonly Node room = new() { Left = 0, Right = 0, Top = 0 };

    public PageType activePage { get; private set; }

    protected override void Build()
    {
        Inset = 0;
        Children.Add(room);
        Children.Add(bottomMenu);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        bottomMenu.Show(Stage.Catalog.FindNeededPages());
        room.Bottom = bottomMenu.Active ? bottomMenu.Height : 0;
        // At once, or the first picture of the lobby would be an empty room.
        Open(PageType.HomePage);
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.BackButtonPressedLobby] = _ => OnBackBtn();
        eventsToListen[EventType.OpenShopType] = data =>
        {
            // The page hears of it only once it is there.
            if (activePage == PageType.StorePage || LacksLine(PageType.StorePage))
                return;
            Open(PageType.StorePage);
            EventManager.I.TriggerEvent(EventType.OpenShopType, data);
            data.GetValue(out int shelf);
            if ((StoreType)shelf is StoreType.Gem or StoreType.Gold)
                FirebaseManager.LogEvent((StoreType)shelf == StoreType.Gem ? "gem_hud_click" : "gold_hud_click");
        };
        eventsToListen[EventType.OpenSocialTab] = _ => Open(PageType.FriendsPage);
        eventsToListen[EventType.OnClickBottomMenuButton] = data =>
        {
            ModalManager.I.CloseAllModals(excludeStubborn: true);
            data.GetValue(out PageType page);
            if (page == activePage)
                EventManager.I.TriggerEvent(EventType.SwitchTab);
            else if (LacksLine(page))
                return;
            Open(page);
            if (Stage.Catalog.Find<LobbyPage>(page.ToString())?.Report is { } report)
                FirebaseManager.LogEvent(report);
        };
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        if (ScreenState.Instance is { } state)
            state.OnHomePage = false;
    }

    /// <summary>Shows a page in place of the present one. One that no feature has registered leaves everything as it is.</summary>
    public void Open(PageType type)
    {
        if (pages.TryGetValue(type, out var page) && page.Active || Stage.Catalog.Find<LobbyPage>(type.ToString()) is not { } entry)
            return;
        if (!entry.IsOpen())
        {
            ModalManager.I.OpenFloatMessage("WILL_BE_UPDATED");
            return;
        }
        EventManager.I.TriggerEvent(EventType.HideFTUE); // it points at something on the former page
        foreach (var other in pages.Values)
            other.Active = false;
        if (page == null)
            room.Children.Add(pages[type] = page = entry.Make());
        page.Show(isFirst: pages.Count == 1);
        page.Initialize();
        activePage = type;
        // The arenas are company enough for the first page; the others have the hall.
        FindParent<Scene>()?.Surface = type == PageType.HomePage ? NightRoom.Lobby : NightRoom.Plain;
        ScreenState.I.OnHomePage = type == PageType.HomePage;
        bottomMenu.Choose(type);
    }

    private bool LacksLine(PageType type) => Stage.Catalog.Find<LobbyPage>(type.ToString()) is { NeedsLine: true } && ModalManager.I.CanShowNetworkError(checkRouter: true);

    private void OnBackBtn()
    {
        if (activePage == PageType.HomePage)
            ModalManager.I.OpenGameQuit();
        else
            Open(PageType.HomePage);
    }
}
