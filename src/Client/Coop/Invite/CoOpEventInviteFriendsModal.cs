/*
 * Shows the player's places, those who ask him and those he can ask, with a button to invite them
 * all. Build lays out the sheet once, and UpdateScrollView fills it anew on opening and whenever
 * one of the registered events reports a change. The lists come from CoOpEventManager and
 * FriendsManager, so nothing of them is kept here but the rows. A new objective or the end of the
 * event closes the modal.
 */
using System.Numerics;
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Coop;

/// <summary>Who asks to build with the player, and whom he can ask. A player without friends meets the last opponents here.</summary>
public sealed class CoOpEventInviteFriendsModal : SlidingPopup
{
    private readonly Row slots = new() { Height = 150, Gap = 12, Align = Align.Stretch };
    private readonly DynamicScrollView scrollView = new() { Inset = 0, Padding = (0, 0, 0, 24), FadeLength = 24 };
    private readonly Column addFriends = new() { Left = 0, Right = 0, Top = 12, Gap = 18, Align = Align.Stretch };
    private readonly Button inviteAllButton = new() { Name = "InviteAll", Format = ButtonSize.Large, Icon = Icons.AccountGroup, Glows = true, Height = 84 };
    /// <summary>
    /// True from a click on the button for all until the callback. UpdateScrollView reads it, so
    /// news arriving in between don't wake the button again.
    /// </summary>
    private bool isAsking;

    private static CoOpEventManager Event => CoOpEventManager.Own!;

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        // Cleared on each opening, because the click closes the modal without waiting for the
        // answer.
        isAsking = false;
        UpdateScrollView();
    }

    public override void OnDragSwipeDown() => CloseModal();

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        foreach (var change in new[] { EventType.CoOpEventDataRefresh, EventType.FBFriendsFetched, EventType.BuddyUpdate, EventType.StatusCountUpdate, EventType.PendingBuddyUpdate })
            eventsToListen[change] = _ => UpdateScrollView();
        // Both events end the reason for asking, so they share one handler that closes instead of
        // refreshing.
        eventsToListen[EventType.CoOpEventNewObjectiveAdded] = eventsToListen[EventType.CoOpEventComplete] = _ => CloseModal();
    }

    protected override void Build()
    {
        fadeInFadeOut = false;
        inviteAllButton.Clicked += OnClickInviteAll;
        addFriends.Children.Add(
        [
            new Row { Justify = Align.Center, Children = { new Sprite("events/icons/tower") { Size = new Vector2(170) } } },
            new Locale("BB_NOBODY") { Style = Styles.Body, Align = Align.Center, Balances = true },
            new RecentlyPlayed { Nobody = new Locale("BB_MEET") { Style = Styles.Small, Align = Align.Center, Balances = true } },
        ]);
        Children.Add(container = new SheetFrame
        {
            Top = SheetFrame.FreeAbove,
            HasBrassEdge = true,
            Padding = (24, 22, 24, 24),
            Children =
            {
                new Row { Height = 56, Children = { new Locale("BB_FIND") { Style = Styles.Title, Grow = 1, MaxLines = 1, Shrinks = true }, new IconButton(Icons.Close, CloseModal) { Name = "Close" } } },
                slots,
                new Node { Grow = 1, Children = { scrollView, addFriends } },
                inviteAllButton,
            },
        });
    }

    private void UpdateScrollView()
    {
        // Goes through a copy, since destroying a card can change the list of children during the
        // loop.
        foreach (var old in slots.Children.ToArray())
            old.Destroy();
        slots.Children.Add([.. Enumerable.Range(1, CoOpEventManager.Places).Select(static place => new SlotCard(place, Event.GetObjectiveBySortOrder(place)))]);

        // Invitations to build come before friend requests, and both stand under one heading.
        var asking = Event.Inviters.Select(static friend => Describe(friend, CoOpEventPlayerScrollItemType.PendingInvitation))
            .Concat(FriendsManager.I.pendingBuddies.Values.Select(static asker => new CoOpEventPlayerScrollData(asker.GetPlayerMiniInfo(), CoOpEventPlayerScrollItemType.BuddyRequest)));
        var others = Event.Others.Select(static friend => Describe(friend, CoOpEventPlayerScrollItemType.AvailableToInvite));
        var possible = Event.PossibleInvites.Count();
        // Read before the rows are replaced and put back afterwards, so a refresh doesn't throw a
        // player who has scrolled back to the top.
        var offset = scrollView.Offset;
        scrollView.SetData([.. Group("BB_PENDING_INVITES", [.. asking]), .. Group("FRIENDS", [.. others])]);
        scrollView.Offset = offset;
        // Group gives no heading for an empty list, so a count of 0 means that truly nobody is
        // there, and the hints for finding friends take the list's place.
        var isAnybodyThere = scrollView.ScrollData.Count > 0;
        (scrollView.Active, addFriends.Active) = (isAnybodyThere, !isAnybodyThere);
        // A single friend can be asked in his own row, so this button needs at least two, and a
        // free place.
        inviteAllButton.Active = possible > 1 && !Event.IsAllObjectiveSlotFull;
        inviteAllButton.Interactable = !isAsking;
        inviteAllButton.Text = LocaleManager.I.GetLocaleString("BB_INVITE_ALL", ("NMBR", possible));
    }

    /// <summary>
    /// A friend counts as away when he is offline, and also while IsHidden is true, whatever he is
    /// doing.
    /// </summary>
    private static CoOpEventPlayerScrollData Describe(FriendScrollData friend, CoOpEventPlayerScrollItemType type) => new(friend.GetPlayerMiniInfo(), type)
    {
        place = friend.online && !FriendsManager.IsHidden ? FriendScrollItem.GetLocationByGameModeAndType(friend.gameMode) : "AWAY",
    };

    private static List<BaseScrollData> Group(string title, List<CoOpEventPlayerScrollData> people)
    {
        if (people.Count == 0)
            return [];
        // Needs at least one person, which the return above ensures. With just one, the same row
        // is first and last. Five people make six entries, the heading and five rows.
        people[0].isFirst = people[^1].isLast = true;
        return [new FriendHeadingData($"{LocaleManager.I.GetLocaleString(title)} · {people.Count}"), .. people];
    }

    private void OnClickInviteAll()
    {
        isAsking = true;
        inviteAllButton.Interactable = false;
        // The codes are collected into a list of their own before the modal closes.
        CoOpEventManager.Invite([.. Event.PossibleInvites.Select(static friend => friend.gameCode)], this, () =>
        {
            isAsking = false;
            inviteAllButton.Interactable = true;
        });
        CloseModal();
    }
}
