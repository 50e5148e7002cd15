/*
 * Builds the store page from the sections in the catalogue that fit the place it was opened from,
 * and keeps tabs and scrolling in step. Each update throws the sections away and makes them anew,
 * then the tabs, which must match the sections index by index. A chosen tab makes the page glide,
 * and a page moved by the player chooses the tab; a flag and a time limit keep the two from
 * setting each other off. Once the page has rested, the section in view is told of the visit.
 */
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Client.Store;

/// <summary>
/// The store: what features have on offer now, then one section after the other. It is a page of the lobby and, with fewer sections, the
/// content of the modal that opens where something cannot be paid.
/// </summary>
public sealed class StoreItem : TableItem
{
    private const float ScrollSeconds = .5f, Head = 176, HeadWithoutTabs = 104, Side = 17, Above = 12;

    private readonly StoreSource source;
    private readonly Row header = new() { Start = 24, End = 24, Top = 28, Height = 48, Gap = 20 };
    private readonly Book book = new();
    private readonly BookColumn page;
    private readonly Column offersAndFirst = new() { Align = Align.Stretch };
    private readonly ScrollArea scrollView;
    /// <summary>
    /// In the order of the tabs: the index of a tab is the index of its place.
    /// </summary>
    private readonly List<(StoreType Type, Node Head, Node Section)> places = [];
    private SlidingTabsHandler? tabs;
    private Column? headAndNotes;
    private bool isFollowing;   // the tab follows the page, not the other way round
    /// <summary>
    /// Until this stage time a scroll comes from GlideTo and must not change the tab.
    /// </summary>
    private double glidesUntil;

    public StoreItem() : this(StoreSource.LobbyShop)
    {
    }

    public StoreItem(StoreSource source)
    {
        // Must be set before the header is made, because Sells filters the sections by it.
        this.source = source;
        header.Children.Add(
        [
            new Locale("STORE") { Style = Styles.Title, Grow = 1 },
            new ConsumableButton(GameCurrencyType.Gold) { Width = 168, More = () => OpenShopByType(StoreType.Gold), LeadsToMore = Sells(StoreType.Gold) },
            new ConsumableButton(GameCurrencyType.Gem) { Width = 136, More = () => OpenShopByType(StoreType.Gem), LeadsToMore = Sells(StoreType.Gem) },
        ]);
        page = new BookColumn { Gap = 8, Padding = (0, 0, 0, 32), SecondTop = Above, Align = Align.Stretch, Children = { offersAndFirst } };
        Children.Add(book);
        book.Children.Add(header);
        book.Children.Add(scrollView = new ScrollArea { Left = 0, Right = 0, Top = Head, Bottom = 0, Content = page });
        // Goes in before any section, so it stands above the first. It is not among the places and
        // outlives every update.
        if (source == StoreSource.LobbyShop)
            offersAndFirst.Children.Add(new ShopCarousel());
        scrollView.Changed += FollowPage;
        scrollView.Changed += AwaitRest;
        scrollView.Changed += CloseTips;
        book.Turned += MakeRoomForTabs;
    }

    /// <summary>
    /// An update alone keeps the scroll offset, so a fresh opening has to go back to the top and
    /// the first tab.
    /// </summary>
    public override void Initialize()
    {
        UpdateUI();
        scrollView.Offset = 0;
        ChooseTab(0);
    }

    public void OpenShopByType(StoreType type)
    {
        // A type that is not sold here gives -1, and the page stays where it is.
        var index = places.FindIndex(place => place.Type == type);
        if (index < 0)
            return;
        ChooseTab(index);
        GlideTo(index);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        FeatureManager.I.Changed += UpdateUI;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        // The manager may already be gone when the page is disabled, hence the null check that
        // OnEnable does without.
        FeatureManager.Instance?.Changed -= UpdateUI;
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.OpenShopType] = data =>
        {
            data.GetValue(out int type);
            OpenShopByType((StoreType)type);
        };
        eventsToListen[EventType.LocaleChange] = eventsToListen[EventType.OfferUpdated] = _ => UpdateUI();
    }

    /// <summary>Lays everything out anew and stays where the player is.</summary>
    private void UpdateUI()
    {
        // The old parts go at once, so they no longer stand in the columns when the new ones are
        // added.
        foreach (var (_, _, old) in places)
            old.DestroyNow();
        places.Clear();
        foreach (var section in GetSections())
        {
            var isFirst = places.Count == 0;
            var head = new SectionHead(section);
            var part = new Column { Gap = 8, Padding = (Side, isFirst ? Above : 0, Side, 0), Align = Align.Stretch };
            if (isFirst)
            {
                // Notes belong to the first section only, between its heading and its goods.
                part.Children.Add(headAndNotes = new Column { Align = Align.Stretch, Children = { head } });
                headAndNotes.Children.Add(StoreNotes.MakeAll());
            }
            else
                part.Children.Add(head);
            part.Children.Add(section.Make());
            (isFirst ? offersAndFirst : page).Children.Add(part);
            places.Add((section.Type, head, part));
        }
        // The second column is for the lobby, and a single section would leave it empty.
        book.HasTwo = source == StoreSource.LobbyShop && places.Count > 1;
        MakeTabs();
    }

    private bool Sells(StoreType type) => GetSections().Any(section => section.Type == type);

    /// <summary>
    /// Runs anew at each call. UpdateUI and AddTabs both call it, so IsNeeded must answer the same
    /// within one update or tabs and places no longer match.
    /// </summary>
    private IEnumerable<StoreSection> GetSections() => Stage.Catalog.All<StoreSection>().Select(static entry => entry.Value)
        .Where(section => section.Sources.Contains(source) && section.IsNeeded()).OrderBy(static section => section.Order);

    private void MakeTabs()
    {
        // Keeps the tab by its index. If the fourth of four was chosen and two sections are left,
        // 3 becomes 1; with no section it is 0.
        var chosen = Math.Clamp(tabs?.selectedTabIndex ?? 0, 0, Math.Max(0, places.Count - 1));
        tabs?.Destroy();
        tabs = null;
        if (places.Count > 1)
            AddTabs(chosen);
        MakeRoomForTabs();
    }

    private void AddTabs(int chosen)
    {
        Children.Add(tabs = new SlidingTabsHandler { Left = 24, Right = 24, Top = 100, Tabs = [.. GetSections().Select(static section => new Tab(section.Title))] });
        // Chosen before the handler is attached, so that a new layout does not set the page
        // gliding.
        ChooseTab(chosen);
        tabs.TabSelected += index =>
        {
            if (!isFollowing)
                GlideTo(index);
        };
    }

    private void MakeRoomForTabs()
    {
        // With the book open the tabs are hidden, and the scroll area moves up from 176 to 104 to
        // take their room.
        tabs?.Active = !book.IsOpen;
        scrollView.Top = tabs is { Active: true } ? Head : HeadWithoutTabs;
        // Side by side, what is sold begins at one height.
        headAndNotes?.Gap = book.IsOpen ? 0 : 8;
    }

    private void GlideTo(int index)
    {
        // Set before the scroll starts, since FollowPage reads it at every change of the scroll
        // area.
        glidesUntil = Stage.Time + ScrollSeconds;
        scrollView.ScrollTo(OffsetOf(places[index].Head), ScrollSeconds);
        // Called here as well, because a page that already stands at its goal may report no
        // change, and the visit should still be told.
        AwaitRest();
    }

    private void AwaitRest()
    {
        // Every movement cancels the waiting call and starts it again, so the visit is told once,
        // half a second after the last change.
        CancelCalls(nameof(TellOfVisit));
        After(ScrollSeconds, TellOfVisit, nameof(TellOfVisit));
    }

    private void TellOfVisit()
    {
        // The chosen tab counts where tabs are seen, otherwise the scroll offset. Sections without
        // an IVisitedSection inside hear nothing.
        if (places.Count > 0)
            places[tabs is { Active: true } ? tabs.selectedTabIndex : FindPlace()].Section.Find<IVisitedSection>()?.AfterScroll();
    }

    private void FollowPage()
    {
        // While the page glides to a tab, the tabs that it passes are not chosen.
        if (tabs is not { Active: true } || Stage.Time <= glidesUntil)
            return;
        ChooseTab(FindPlace());
    }

    /// <summary>They lie over the page. As soon as it moves they point at something else.</summary>
    private void CloseTips()
    {
        foreach (var tip in Children.OfType<Tip>())
            tip.Active = false;
    }

    /// <summary>The section that the player looks at.</summary>
    private int FindPlace()
    {
        // A short last section may never get its heading high enough, so within 1 of the end the
        // last one counts.
        var isAtEnd = scrollView.Offset > 0 && scrollView.Offset >= scrollView.MaxOffset - 1;
        // A heading counts once it is in the upper third. With offset 600 and height 900 the mark
        // is 900: of headings at 0, 500, 880 and 1400 the third is chosen.
        return isAtEnd ? places.Count - 1 : Math.Max(0, places.FindLastIndex(place => OffsetOf(place.Head) <= scrollView.Offset + scrollView.Height / 3));
    }

    private void ChooseTab(int index)
    {
        // TabSelected is raised for this choice too, and the flag stops its handler from gliding
        // the page.
        isFollowing = true;
        tabs?.OnTabSelection(index, sound: false);
        isFollowing = false;
    }

    /// <summary>
    /// World Y grows upwards, so this is upper edge less upper edge: a page top at 500 and a
    /// heading top at 200 give 300. Both move together, so scrolling does not change it.
    /// </summary>
    private float OffsetOf(Node head) => page.WorldPosition.Y + page.Height / 2 - (head.WorldPosition.Y + head.Height / 2);
}
