using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Friends;

/// <summary>What the dice modal is opened with.</summary>
/// <param name="browsed">What its arrows lead through.</param>
internal sealed class DiceModalData(string id, IReadOnlyList<string> browsed) : ModalData
{
    public readonly string id = id;
    public readonly IReadOnlyList<string> browsed = browsed;
}

/// <summary>Shows a set of dice with its six faces. The player throws them from now on, buys them, or learns where they are to be had.</summary>
public sealed partial class DiceCollectionModal : BaseModal
{
    private const float SlideDistance = 690, SlideSeconds = .2f;

    private IReadOnlyList<string> browsed = [];
    private DiceCollectible dice = new(UserData.PlainDice, null);

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        var opened = (DiceModalData)data!;
        browsed = opened.browsed;
        leftArrow.Active = rightArrow.Active = browsed.Count > 1;
        Show(opened.id);
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.DiceEquipped] = data =>
        {
            data.GetValue(out string equipped);
            if (equipped == dice.Id)
                CloseModal();
            else
                UpdateUI();
        };
        foreach (var news in new[] { EventType.OnDiceDataUpdated, EventType.SeasonPassDataUpdate, EventType.OfferUpdated })
            eventsToListen[news] = _ => UpdateUI();
    }

    private void Show(string id)
    {
        dice = new(id, null);
        UpdateUI();
    }

    private void Use()
    {
        useBtn.Interactable = false;
        CollectionRequests.EquipDice(dice.Id, this, UpdateUI);
    }

    private void Buy()
    {
        var user = UserManager.I.userData!;
        if (user.IsGemSufficient(dice.Gems))
        {
            priceBtn.Interactable = false;
            CollectionRequests.BuyDice(dice.Id, dice.Gems, this, UpdateUI);
        }
        else
            ModalManager.I.OpenLowGemSaleModal(dice.Gems, "dc_modal");
    }

    private void OpenSource()
    {
        var open = dice.Offer?.Open;
        CloseModal();
        open?.Invoke();
    }

    /// <summary>After the last one comes the first again.</summary>
    private void Browse(int step)
    {
        var place = browsed.ToList().IndexOf(dice.Id);
        var next = place < 0 && step < 0 ? browsed.Count - 1 : (place + step + browsed.Count) % browsed.Count;
        container.SwipeAway(-step * SlideDistance, SlideSeconds, () =>
        {
            // After a long sleep the player may have to sign in again.
            if (UserManager.I.userData != null)
                Show(browsed[next]);
        });
    }
}

public static class CollectionOpeners
{
    /// <param name="browsed">What the player can leaf through from there.</param>
    public static void OpenDiceFaceModal(this ModalManager modals, string diceId, IReadOnlyList<string>? browsed = null) =>
        modals.OpenModal(ModalNames.DiceCollectionModal, new DiceModalData(diceId, browsed ?? [diceId]));

    internal static void OpenBoardFaceModal(this ModalManager modals, BoardCollectible board) => modals.OpenModal(ModalNames.BoardCollectionModal, new ModalData<BoardCollectible>(board));
}
