/*
 * Shows four tabs of people with a search field, a hint and an invitation card, and opens
 * conversations and requests beside the list. The constructor builds the tree and ties the
 * controls to ShowList, which all changes of tab, search text or friends lead to. ShowList takes
 * the rows for the selected tab from FriendLists, then renews the count of unread messages, the
 * hint and the panel for an empty list. Initialize sets the page up for a visit and draws it once
 * from the start.
 */
using System.Numerics;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Friends;

namespace Ruzizezare.Client.Friends;

/// <summary>The lobby's page of people: friends, buddies, the last opponents, and what was written.</summary>
public sealed class FriendsPage : TableItem
{
    /// <summary>
    /// These numbers are positions in the Tabs of tabsHandler and in listOf, and SwitchFriendsTab
    /// carries them too. Moving a tab means changing all of these together.
    /// </summary>
    internal const int ChatTab = 3;
    private const int SocialTab = 0, BuddyTab = 1, RecentTab = 2;

    private static readonly FriendType[] listOf = [FriendType.Facebook, FriendType.GameBuddy, FriendType.Recents, FriendType.LobbyChat];
    /// <summary>
    /// Whatever can change who is listed or how a row looks. Each of these redraws the list and
    /// keeps its place.
    /// </summary>
    private static readonly EventType[] news =
    [
        EventType.FBFriendsFetched, EventType.BuddyUpdate, EventType.StatusCountUpdate, EventType.UpdateFriendScrollItem, EventType.LocaleChange,
        EventType.LobbyChatAddChatMessage, EventType.UpdateLobbyChatNewMsgCount, EventType.LobbyChatReset, EventType.LobbyChatMuteButtonToggle,
        EventType.UserMarkedBlock, EventType.UserMarkedUnBlock, EventType.DisableBuddyButton,
    ];

    private readonly SlidingTabsHandler tabsHandler = new() { Left = 24, Right = 24, Top = 92, Tabs = [new("FRIENDS"), new("BUDDIES"), new("RECENTLY_PLAYED"), new("CHATS")] };
    private readonly TextField search = new() { Name = "Search", Style = Styles.Label, Height = 54, Grow = 1 };
    private readonly DynamicScrollView list = new() { Inset = 0, Padding = (24, 0, 24, 32), FadeLength = 24 };
    private readonly Locale emptyText = new() { Style = Styles.Label, Align = Align.Center, Balances = true };
    private readonly FacebookLoginBtn account = new();
    private readonly Panel emptyPanel;
    /// <summary>
    /// Holds the list and the empty panel together, so that Initialize can make room for the card
    /// by moving one lower edge.
    /// </summary>
    private readonly Node people;
    private readonly Locale hint = new() { Style = Styles.Small, Start = 26, Top = 228 };
    private readonly NotifCountHandler waiting = new();
    private readonly InviteCard inviteCard = new() { Left = 24, Right = 24, Bottom = 18 };
    private readonly ListPage opens;

    public FriendsPage()
    {
        emptyPanel = new Panel { Left = 24, Right = 24, Top = 12, Padding = 28, Gap = 16, Children = { new Sprite("checkers") { Size = new Vector2(150, 90), Alpha = .75f }, emptyText, account } };
        people = new Node { Name = "People", Left = 0, Right = 0, Top = 258, Children = { list, emptyPanel } };
        Children.Add(
        [
            new Row
            {
                Left = 24, Right = 24, Top = 20, Height = 64, Gap = 14,
                Children =
                {
                    new Locale("FRIENDS") { Style = Styles.Title, Grow = 1, MaxLines = 1 },
                    new IconButton(Icons.EmailOutline, static () => ModalManager.I.OpenModal(ModalNames.FriendNotifModal)) { Name = "Requests", Children = { waiting } },
                    new IconButton(Icons.Cog, static () => ModalManager.I.OpenSettingsModal()) { Name = "Settings" },
                },
            },
            tabsHandler,
            new Row
            {
                Left = 24, Right = 24, Top = 166, Height = 54, Padding = (18, 0), Gap = 12, Surface = new WellSurface(16),
                Children = { new Sprite(Icons.Magnify) { Size = new Vector2(26), Tint = Palette.Mist300 }, search },
            },
            hint,
            people,
            inviteCard,
            opens = new ListPage(this, ModalNames.LobbyChatMessageModal, ModalNames.FriendNotifModal),
        ]);
        // Rows ask IsTalkingTo while they are filled, so they have to be filled again when
        // something opens or closes beside the list. The line stands after the tree because opens
        // is assigned inside it.
        opens.Changed += list.Refresh;
        // A new tab or search text gives another list, in which the old scroll position would mean
        // nothing.
        tabsHandler.TabSelected += _ => ShowList(fromStart: true);
        search.Changed += _ => ShowList(fromStart: true);
    }

    public override void Initialize()
    {
        search.Placeholder = LocaleManager.I.GetLocaleString("SEARCH_NAME");
        search.Text = "";
        // Without a network whose friends could be there the tab would stay empty for ever.
        tabsHandler.ToggleTab(SocialTab, FacebookLoginBtn.IsUseful);
        inviteCard.Active = UserManager.I.InvitometerCohort == 1;
        // The card lies over the foot of the page, so the list ends above it; without the card it
        // reaches the bottom.
        people.Bottom = inviteCard.Active ? InviteCard.Room : 0;
        // A negative index means that no tab is selected. The buddies are then chosen, without the
        // sound of a press.
        if (tabsHandler.selectedTabIndex < 0)
            tabsHandler.OnTabSelection(BuddyTab, sound: false);
        ShowList(fromStart: true);
        ShowWaiting();
        if (HasNewRoom)
            TellOfNewRoom();
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        // Some of them come in swarms.
        foreach (var change in news)
            eventsToListen[change] = _ => After(0, () => ShowList(fromStart: false), nameof(ShowList));
        // A change in the waiting requests touches only the number on the envelope, so the list is
        // left alone.
        eventsToListen[EventType.PendingBuddyUpdate] = eventsToListen[EventType.ChallengeUpdate] = _ => ShowWaiting();
        eventsToListen[EventType.SwitchTab] = _ => tabsHandler.SelectNext();
        eventsToListen[EventType.SwitchFriendsTab] = data =>
        {
            data.GetValue(out int tab);
            tabsHandler.OnTabSelection(tab);
        };
    }

    /// <summary>Their conversation stands beside the list.</summary>
    internal bool IsTalkingTo(FriendScrollData friend) => opens.Beside is LobbyChatMessageModal talk && talk.IsWith(friend);

    /// <summary>Members of the VIP club have more, and are told so once.</summary>
    internal static bool HasNewRoom => UserManager.I.userData is { } user && user.Part<Buddies>().buddyLimit > BuddyLimits.Usual && !GamePrefs.GetBool(Prefs.VipFriendsBoostSeen);

    private static void TellOfNewRoom()
    {
        // Written before the event goes out, so that a listener who asks HasNewRoom already gets
        // false. The same event is among the news and redraws this page as well.
        GamePrefs.SetBool(Prefs.VipFriendsBoostSeen, true);
        GamePrefs.Flush();
        ModalManager.I.OpenFloatMessage(LocaleManager.I.GetLocaleString("FRIENDS_LIMIT_BOOSTED", ("100", UserManager.I.userData!.Part<Buddies>().buddyLimit)));
        EventManager.I.TriggerEvent(EventType.StatusCountUpdate);
    }

    private void ShowWaiting() => waiting.Initialize(FriendsManager.I.GetWaitingCount());

    /// <summary>
    /// Rebuilds the list for the selected tab; fromStart decides whether it begins at the top or
    /// stays where it was. An index without a case of its own shows the buddies.
    /// </summary>
    private void ShowList(bool fromStart)
    {
        var tab = tabsHandler.selectedTabIndex;
        var friends = FriendsManager.I;
        var found = tab switch
        {
            SocialTab => FriendLists.Present(friends.fbFriends.Values, listOf[tab], search.Text),
            RecentTab => FriendLists.Recent(friends.recentGames, search.Text),
            ChatTab => FriendLists.Chats(friends.GetAllFriends().Values, search.Text),
            _ => FriendLists.Present(friends.gameBuddies.Values, FriendType.GameBuddy, search.Text),
        };
        // Read before SetData brings in the new rows, as it is the old position that is to be put
        // back.
        var place = list.Offset;
        list.SetData(found);
        if (!fromStart)
            list.Offset = place;
        tabsHandler.SetCount(ChatTab, LobbyChats.Current?.GetTotalMessageCount() ?? 0);
        ShowHint(tab);
        ShowEmpty(tab);
    }

    /// <summary>
    /// For recent opponents the number is given only from two up: with 7 the hint names 7, with 0
    /// or 1 it is blank. Buddies get the text about their limit, friends of the network none.
    /// </summary>
    private void ShowHint(int tab)
    {
        if (tab == RecentTab)
        {
            // The words are for several.
            if (FriendsManager.I.recentGames.Count is > 1 and var several)
                hint.SetLocaleText("LAST_10", ("XYZ_NUM", several));
            else
                hint.SetLocaleText("");
        }
        else
            hint.SetLocaleText(tab switch { SocialTab => "", ChatTab => "CHAT_HINT", _ => FriendsManager.GetBuddyLimitText() });
    }

    /// <summary>
    /// Has to follow SetData, since it goes by the rows the list now holds.
    /// </summary>
    private void ShowEmpty(int tab)
    {
        emptyPanel.Active = list.ScrollData.Count == 0;
        // Set before the text is chosen, because the words for the first tab depend on whether the
        // login button is there.
        account.Active = tab == SocialTab && !UserManager.I.IsFbConnected(checkUser: true);
        // A search that finds nobody is named first, whatever the tab: the tab may well have
        // people whom the search left out.
        if (search.Text != "")
            emptyText.SetLocaleText("NO_SEARCH_RESULTS_FOUND_FOR", ("XYZ_NAME", search.Text));
        else
            emptyText.SetLocaleText(tab switch { SocialTab => account.Active ? "FB_LOGIN_BENEFIT_2" : "NO_NETWORK_FRIENDS", RecentTab => "NO_RECENT_GAMES", ChatTab => "NO_CHAT_MESSAGES_FOUND", _ => "NO_GAME_BUDDY" });
    }
}
