using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Client.Lobby;

/// <summary>An event that has begun, for a moment over the menu, which can be used meanwhile. A tap on it leads to the events page.</summary>
public sealed class EventsCalloutPopup : CalloutPopup
{
    private const float ShownSeconds = 3, AboveMenu = 190;

    /// <summary>Stands before the dark, in the place of the lobby's own.</summary>
    private readonly BottomMenu menu = new();

    protected override void Build() => Children.Add([container = new Node { Size = new Vector2(EventPage.PageWidth, EventPage.PageHeight) }, menu]);

    protected override void OnCreate()
    {
        base.OnCreate();
        menu.Show(Stage.Catalog.FindNeededPages());
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        // The lobby has heard of it before, and opened the page if it could.
        eventsToListen[EventType.OnClickBottomMenuButton] = _ => ShowPage();
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(new ModalData<Vector2>(new(0, AboveMenu - Stage.Size.Y / 2)));
        container.Children.Clear();
        if (LobbyEvent.Find(((ModalData<FeatureEventType>)data!).value) is { } begun)
            container.Children.Add(new EventPage(begun) { Clicked = LeadToEvents });
        ShowPage();
    }

    public override void Show()
    {
        base.Show();
        CancelCalls(nameof(CloseModal));
        AfterReal(ShownSeconds, CloseModal, nameof(CloseModal));
    }

    private void ShowPage() => menu.Choose(Stage.Scenes.Active?.Find<TableManager>()?.activePage ?? PageType.HomePage);

    private void LeadToEvents()
    {
        CloseModal();
        EventManager.I.TriggerEventNew(EventType.OnClickBottomMenuButton, PageType.EventsPage);
    }
}
