/*
 * Runs the album page from opening to closing. Initialize asks for the album and calls ShowAlbum,
 * which waits behind a spinner until album and table are there, then fills the page once and
 * refreshes it on each later event. Greet needs both the finished opening and a shown album, which
 * may come in either order, so ShowDone and ShowAlbum both call it. The field shownEvent holds the
 * event on display and is empty until then; a different event, or the end of this one, closes the
 * page.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Vip;

namespace Ruzizezare.Client.Cards;

/// <summary>The album: a cabinet with a drawer for each set, and the packs that wait to be opened.</summary>
public sealed partial class CardCollectionAlbumModal : BaseModal
{
    private const float SaleTipAfter = .5f, SaleTipStays = 4;

    private string shownEvent = "";
    /// <summary>
    /// Armed by ShowDone and cleared by the first Greet that gets through, so later updates do not
    /// greet again.
    /// </summary>
    private bool isToGreet;

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        // All three events lead to the same full refresh, so the order in which they arrive does
        // not matter.
        eventsToListen[EventType.OnCardCollectionDataUpdate] = eventsToListen[EventType.UpdateCCNewCardsNotifs] = eventsToListen[EventType.OnCcSalesPackDataUpdate] = _ => ShowAlbum();
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        (shownEvent, isToGreet) = ("", false);
        // Both fields are reset before this, because ShowAlbum below reads shownEvent to tell a
        // first showing from an update.
        CardCollectionManager.Own!.Fetch();
        ShowAlbum();
    }

    public override void ShowDone()
    {
        base.ShowDone();
        isToGreet = true;
        Greet();
    }

    /// <summary>Only its own button leaves the album.</summary>
    public override void OnBackBtn(EventData? data)
    {
    }

    /// <summary>Once for each opening, when the page and the album are both there: a present, then the first packs, and only then something to buy.</summary>
    private void Greet()
    {
        // Whichever of the two conditions comes second gets past this point.
        if (!isToGreet || shownEvent == "")
            return;
        // Cleared before anything opens, so an event raised meanwhile cannot start a second
        // greeting.
        isToGreet = false;
        if (packs.Count > 0)
            AudioManager.I.PlayEffect(AudioClipNames.availablePacksOpenTab);
        // One branch at most is taken, so the player meets a single popup or pointer per opening.
        // If the hint does not point at the button, the chain goes on to the sale.
        if (VipManager.I is { IsVipActive: true } && UserManager.I.userData!.Part<VipBoostsManager>().IsBoostClaimable(VipBoostsManager.CardCollection))
            ModalManager.I.OpenModal(ModalNames.CardCollectionVipBoostModal);
        else if (packs.Count > 0 && hint.PointAt(openPacks, shownEvent))
            return;
        else if (CardCollectionManager.Own is { Sale: not null } && !GamePrefs.GetBool(Prefs.CcSalesFtueShown))
            OpenSale(ModalLaunchType.SystemLaunch);
        else if (CardCollectionManager.Own is { Sale: not null, HasPointedAtSale: false } cards)
        {
            // Kept on the player's part and not on this page, so opening the album again does not
            // bring the tip back.
            cards.HasPointedAtSale = true;
            After(SaleTipAfter, () =>
            {
                AnimationManager.I.ToggleTooltip(saleTip, SaleTipStays);
                saleTip.PointAt(saleButton.Find<Sprite>()!);
            });
        }
    }

    private void ShowAlbum()
    {
        var cards = CardCollectionManager.Own!;
        // The page stays open and empty while the album or its table is missing; the next update
        // event tries again.
        spinner.Active = !cards.IsAlbumHere;
        if (!cards.IsAlbumHere)
            return;
        // An empty shownEvent is no change of event, only a first showing, and must not close the
        // page.
        if (!cards.IsLive || shownEvent != "" && shownEvent != cards.EventId)
        {
            ModalManager.I.OpenFloatMessage("COLLECTION_SEASON_ENDED");
            // The set popup may lie over this page and would show an album that has ended, so it
            // goes first.
            ModalManager.I.CloseModalByName(ModalNames.CardCollectionSetPopup);
            CloseModal();
            return;
        }
        if (shownEvent == "")
        {
            // Opening the album counts as having heard of it, so AlbumNews does not announce it
            // later.
            AlbumNews.Remember(cards);
            Fill();
        }
        // Must come after the test for the first showing and before Greet, which returns while it
        // is empty.
        shownEvent = cards.EventId;
        Show(cards);
        Greet();
    }

    private static void OpenSet(int set) => ModalManager.I.OpenModal(ModalNames.CardCollectionSetPopup, new ModalData<int>(set));

    private void OpenPacks()
    {
        // Learned even without a pack, as pressing the button shows that the player has found it.
        hint.Learn(shownEvent);
        if (CardCollectionManager.Own!.Album.GetTotalUnopenedPacksCount() > 0)
            PackModal.Open();
        else
            ModalManager.I.OpenFloatMessage("NO_NEW_PACK");
    }

    private static void OpenWildCards() => ModalManager.I.OpenModal(ModalNames.CardCollectionWildCardExchangeModal);

    private static void OnSale()
    {
        // Asked again at the click, since the sale may have ended since the button was last drawn.
        if (CardCollectionManager.Own!.Sale != null)
            OpenSale(ModalLaunchType.UserLaunch);
        else
            ModalManager.I.OpenFloatMessage("CC_PS_NUDGE3");
    }

    /// <summary>
    /// The launch type decides the rest: a click is logged as cc_widget without the introduction, a
    /// launch by the page as cc_modal with it.
    /// </summary>
    private static void OpenSale(ModalLaunchType type) => ModalManager.I.OpenModal(ModalNames.CcSalesModal, new CcSalesPackModalData
    {
        LaunchSource = type == ModalLaunchType.UserLaunch ? "cc_widget" : "cc_modal",
        LaunchType = type,
        ShouldLogServerEvents = true,
        ShowFtue = type == ModalLaunchType.SystemLaunch,
    });
}
