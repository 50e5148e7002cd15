/*
 * Builds the screen of the VIP rooms and keeps its changing parts in step: tab counts, lamp, guest
 * panel and first tour. Build makes the nodes once, and they must exist before Initialize uses
 * them. After that, ShowRooms and the event handlers call CountRooms, ShowGuestGames and TourOnce
 * whenever rooms or membership change.
 */
using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Client.Vip;

public sealed partial class VipModal
{
    /// <summary>
    /// The two Above values are the bottom edge of the lists without and with the guest panel. The
    /// panel ends at 158 + 112 = 270, so 286 leaves a gap of 16.
    /// </summary>
    private const float ListTop = 468, AboveButton = 128, AboveGuestPanel = 286, LampSize = 210;

    private readonly TableLamp lamp = new() { Size = new Vector2(LampSize), KeepsDirection = true };
    private readonly RoomList openRooms = new("VIP_NO_TABLES") { Inset = 0 }, liveRooms = new("VIP_NO_GAMES") { Inset = 0 };
    private readonly Node lists = new() { Left = 24, Right = 24 };
    private readonly GuestPanel guestPanel = new() { Width = 592, Bottom = 158, Height = 112 };
    private readonly IconButton storeButton = new(Icons.Storefront, static () => ModalManager.I.OpenStoreModal(StoreType.VIP, StoreSource.VIP)) { Name = "Store" };
    private readonly VelvetCurtain curtain = new() { Active = false };
    /// <summary>
    /// Set in Build, since the tour needs this modal. ShowRooms and Add read it to learn whether
    /// the lists must stand still.
    /// </summary>
    private VipTour tour = null!;
    private SlidingTabsHandler tabs = null!;

    protected override void Build()
    {
        isFullScreenModal = true;
        Surface = new Salon();
        var book = new Book { CatchesPointer = true };
        lists.Children.Add([openRooms, liveRooms]);
        // The order matters: 0 is the open tables and 1 the live games for defaultTabIndex, the
        // tour and the counts.
        tabs = new SlidingTabsHandler { Left = 24, Right = 24, Book = book, Tabs = [new("VIP_OPEN_TABLES", openRooms), new("VIP_LIVE_GAMES", liveRooms)] };
        Children.Add(container = book);
        book.Children.Add(
        [
            lamp.At(62, Salon.Share),
            new PageHead("VIP_TABLES", CloseModal, storeButton,
                new IconButton(Icons.Star, static () => ModalManager.I.OpenModal(ModalNames.VipLeaderboardModal)) { Name = "Leaders", Thing = "vip/icon/laurel" },
                new IconButton(Icons.Star, OnClickKey) { Name = "Key", Thing = "vip/icon/key" }),
            tabs.At(392, Salon.Share),
            lists.Between((ListTop, Salon.Share), (1136 - AboveButton, 1)),
            guestPanel,
            new Button("VIP_HOST", OnClickHost) { Name = "Host", Format = ButtonSize.Large, Glows = true, Width = 576, Bottom = 36 },
            (tour = new VipTour(this) { Concluded = RememberTour, Ended = () => ShowRooms(enters: false) }),
        ]);
        Children.Add(curtain);
    }

    /// <summary>As soon as the curtain is open and it is clear who is there. Made-up rooms stand in for those that the player could not be shown.</summary>
    private void TourOnce()
    {
        // Both ShowRooms and the end of the curtain call this, and whichever comes last gets
        // through. If the rooms arrive while the curtain still hangs, the call at its end starts
        // the tour.
        if (!awaitsTour || !IsActive || curtain.Active || !knowsRooms)
            return;
        awaitsTour = false;
        // Only the button's mark is set at the start. The screen's mark, which Initialize checks,
        // waits for RememberTour, so a tour that was not concluded can come again.
        GamePrefs.SetBool(Prefs.VipButtonFtueShown, true);
        GamePrefs.Flush();
        if (openRooms.Count == 0)
            openRooms.Show(VipFtueData.openRoomScrollDatas, enters: true);
        if (liveRooms.Count == 0)
            liveRooms.Show(VipFtueData.liveRoomScrollDatas, enters: true);
        // The targets are functions because fetching one also turns to the right tab. The lists
        // were filled above, so both have a first row to point at.
        tour.Begin(
            (() => GetFirst(openRooms, tab: 0), "VIP_TOUR_OPEN"),
            (() => GetFirst(liveRooms, tab: 1), "VIP_TOUR_LIVE"),
            (GetGuestPanel, LocaleManager.I.GetLocaleString("VIP_P2_33", ("NMBR", VipManager.I!.VipGuestData.GamesLimit))),
            (() => storeButton, "VIP_STORE_INFO"));

        Node? GetFirst(RoomList rooms, int tab)
        {
            tabs.OnTabSelection(tab, sound: false);
            var first = rooms.Rows.FirstOrDefault();
            // It is the dearest table that he can pay, and the hand taps on it: whoever follows the hand only wants to see more.
            first?.TakesInput = false;
            return first;
        }

        Node GetGuestPanel()
        {
            tabs.OnTabSelection(0, sound: false);
            return guestPanel;
        }
    }

    /// <summary>It tells of the club's store, too.</summary>
    private static void RememberTour()
    {
        GamePrefs.SetBool(Prefs.VipScreenFtueShown, true);
        VipStoreSection.RememberIntroduction();
    }

    private void CountRooms()
    {
        // The counts come from VipRooms and not from the rows, so made-up rooms are left out and
        // the numbers stay current while the tour holds the lists still.
        ShowCount(0, "VIP_OPEN_TABLES", VipRooms.I.OpenRoomsInfo.Count);
        ShowCount(1, "VIP_LIVE_GAMES", VipRooms.I.LiveRoomsInfo.Count);
        lamp.IsLit = VipRooms.I.OpenRoomsInfo.Count > 0;

        void ShowCount(int tab, string name, int count) =>
            tabs.Rename(tab, count == 0 ? name : string.Create(CultureInfo.InvariantCulture, $"{LocaleManager.I.GetLocaleString(name)} · {count}"));
    }

    /// <summary>What a player who is no member can still play. Members have all the room for the lists.</summary>
    private void ShowGuestGames()
    {
        // Without a VipManager the panel stays hidden, which is why the access below can rely on
        // there being one.
        guestPanel.Active = VipManager.I is { IsVipActive: false };
        lists.Bottom = guestPanel.Active ? AboveGuestPanel : AboveButton;
        if (guestPanel.Active)
            guestPanel.Show(VipManager.I!.VipGuestData);
    }
}
