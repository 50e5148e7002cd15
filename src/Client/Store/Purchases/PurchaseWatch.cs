/*
 * Listens to purchases on behalf of the modal that holds it. Follow names the launch data and the
 * packs that matter; after that a click, a failure or a success of one of them goes through Report
 * to the server, and a success also calls Bought. Both handlers on PurchaseManager live only while
 * the component is enabled.
 */
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Client.Store;

/// <summary>Follows what becomes of the packs that a modal sells, for the modal and, if the caller that opened it asked for that, for the server.</summary>
internal sealed class PurchaseWatch : BaseComponent
{
    /// <summary>
    /// Until Follow is called there is no launch and no pack, so Report sends nothing and Bought is
    /// not called.
    /// </summary>
    private ModalData? launch;
    private IReadOnlyCollection<string?> packs = [];

    /// <summary>One of the packs is the player's.</summary>
    public Action? Bought { get; init; }

    public void Follow(ModalData? data, params IReadOnlyCollection<string?> products) => (launch, packs) = (data, products);

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.PurchaseSuccessful] = data =>
        {
            data.GetValue(out CompletePurchaseAck receipt);
            // The event tells of any purchase, also one begun elsewhere, so Bought must not run
            // before this check.
            if (!packs.Contains(receipt.pkgId))
                return;
            Report(ModalStatEvents.PopUpPurchaseCompleted, receipt.pkgId!, receipt.OrderID);
            // Comes after the report because it may close the modal.
            Bought?.Invoke();
        };
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        PurchaseManager.I.PurchaseInitiated += OnPurchaseInitiated;
        PurchaseManager.I.PurchaseFailed += OnPurchaseFailed;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        // The manager may be gone before this component is disabled, and then there is nothing to
        // unsubscribe from.
        if (PurchaseManager.Instance is not { } manager)
            return;
        manager.PurchaseInitiated -= OnPurchaseInitiated;
        manager.PurchaseFailed -= OnPurchaseFailed;
    }

    private void OnPurchaseInitiated(string product) => Report(ModalStatEvents.PopUpPurchaseClick, product);

    private void OnPurchaseFailed(string product) => Report(ModalStatEvents.PopUpPurchaseFailed, product);

    private void Report(string eventName, string product, string? order = null)
    {
        // A report needs a followed pack, a launch that asked for reports and a signed-in player;
        // if one is missing it is dropped silently.
        if (!packs.Contains(product) || launch is not { ShouldLogServerEvents: true } || SignedInPlayer.I is not { } player)
            return;
        ServerEventsHelper.I.SendServerEvent(new ServerEventPayload
        {
            Kingdom = eventName,
            Class = launch.Name,
            Order = player.SessionID,
            Family = order ?? "",
            Genus = $"{product}_{ConfigManager.I.GetConfig<ThemeConfig>().GetActiveThemeKey(Launch.Current.Clock.GetUtcNow())}",
            Species = launch.SessionID,
        });
    }
}
