using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Store;

/// <summary>The store over any screen. In a game it closes by itself once something was bought: the player wants to go on.</summary>
public sealed class StoreModal : BaseModal
{
    private readonly SheetFrame sheet = new() { Top = SheetFrame.FreeAbove };
    private StoreItem? page;

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        var launch = (StoreModalData)data!;
        page?.Destroy();
        sheet.Children.Add(page = new StoreItem(launch.storeSource) { IgnoreLayout = true });
        page.Initialize();
        page.OpenShopByType(launch.storeType);
    }

    protected override void Build() => Children.Add(container = sheet);

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.PurchaseSuccessful] = _ =>
        {
            if (GameHelper.IsActiveScene(SceneNames.Game))
                CloseModal();
        };
    }
}
