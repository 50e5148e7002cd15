/*
 * Shows up to three gem packs chosen by the amount in the modal's data, which must be a ModalData
 * of long. Build makes the frame and the PurchaseWatch; Initialize then fills the row with cards
 * and has the watch follow the same packs, so that buying one closes the modal. The player can
 * also go on to the store.
 */
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Client.Store;

/// <summary>Offers three packs of gems that lie round the amount that the player needs.</summary>
public sealed class LowGemSaleModal : BaseModal
{
    private const int Slots = 3;

    private readonly Row buyOptions = new() { Gap = 12, Justify = Align.Center, Padding = (0, 18, 0, 8) };
    private PurchaseWatch purchases = null!;

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        var packs = ChoosePacks(StoreCatalogue.GetStoreOptionsForUserCohort(StoreType.Gem), ((ModalData<long>)data!).value);
        buyOptions.Children.Clear();
        buyOptions.Children.Add(packs.Select(static pack => PackCard.Make(StoreType.Gem, pack, "Low_gem_pur_click")));
        purchases.Follow(data, [.. packs.Select(static pack => pack.pkgId)]);
        // With no pack to sell, the dialog would stand there empty.
        if (packs.Count == 0)
            CloseModal();
    }

    protected override void Build()
    {
        Children.Add(container = new DialogFrame
        {
            Width = 616,
            Padding = (14, 40, 14, 28),
            Closes = CloseModal,
            Children =
            {
                new Locale("LOW_ON_GEMS") { Style = Styles.Title, Align = Align.Center },
                buyOptions,
                new Row { Justify = Align.Center, Children = { new Button("MORE_OFFERS", GoToStore) { Kind = ButtonKind.Quiet } } },
            },
        });
        Children.Add(purchases = new PurchaseWatch { Bought = CloseModal });
    }

    /// <summary>From the last one of the first few on that is not enough by itself.</summary>
    public static IReadOnlyList<StoreOption> ChoosePacks(IReadOnlyList<StoreOption> packs, long gems)
    {
        // With grants of 100, 200, 400, 800 and 1600 and a need of 250, the last of the first
        // three below it is 200, so 200, 400 and 800 are shown. If none is below, FindLastIndex
        // gives -1 and Math.Max makes it 0.
        var start = Math.Max(0, packs.Take(Slots).ToList().FindLastIndex(pack => pack.grant < gems));
        // The start is held back so that three packs remain: of four packs it is 1 at most. With
        // fewer than three, all are shown.
        return [.. packs.Skip(Math.Min(start, Math.Max(0, packs.Count - Slots))).Take(Slots)];
    }

    private void GoToStore()
    {
        CloseModal();
        ModalManager.I.OpenStoreModal(StoreType.Gem, GameHelper.IsActiveScene(SceneNames.Game) ? StoreSource.InGameGemButton : StoreSource.LobbyShop);
    }
}
