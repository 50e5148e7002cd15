/*
 * Lists the open challenges and buddy requests of FriendsManager on one page, each group under a
 * heading with its count. ShowAll builds the whole list again at the opening and whenever either
 * group or the language changes. DisableStart closes the page.
 */
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Friends;

/// <summary>All who wait for the player's answer: first those who want to play, then those who want to be buddies.</summary>
public sealed class FriendNotificationModal : OpenedPage
{
    private readonly DynamicScrollView list = new() { Left = 0, Right = 0, Top = 104, Bottom = 0, Padding = (24, 0, 24, 32), FadeLength = 24 };
    private readonly Locale emptyText = new("NO_REQUESTS") { Style = Styles.Body, Align = Align.Center, Left = 48, Right = 48, Top = 190 };

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        ShowAll();
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        // LocaleChange belongs here because the headings hold finished text, which would otherwise
        // stay in the old language.
        foreach (var change in new[] { EventType.ChallengeUpdate, EventType.PendingBuddyUpdate, EventType.LocaleChange })
            eventsToListen[change] = _ => ShowAll();
        eventsToListen[EventType.DisableStart] = _ => CloseModal();
    }

    protected override void Build()
    {
        Surface = NightRoom.Plain;
        Children.Add(container = new Node
        {
            Inset = 0,
            CatchesPointer = true,
            Children =
            {
                list,
                emptyText,
                new PageHead("REQUESTS", CloseModal),
            },
        });
    }

    private void ShowAll()
    {
        var friends = FriendsManager.I;
        // Read before SetData and put back after it, so that an update does not cost the player
        // his place in the list.
        var place = list.Offset;
        list.SetData([.. Group("CHALLENGES", friends.challenges), .. Group("BUDDY_REQUESTS", friends.pendingBuddies.Values)]);
        list.Offset = place;
        emptyText.Active = list.ScrollData.Count == 0;
    }

    /// <summary>
    /// An empty group gives no heading either, so the list is empty exactly when nobody waits. Two
    /// challenges give three entries: the heading with (2) and both letters.
    /// </summary>
    private static IEnumerable<BaseScrollData> Group(string title, IReadOnlyCollection<FriendNotifScrollData> people) =>
        people.Count == 0 ? [] : [new FriendHeadingData($"{LocaleManager.I.GetLocaleString(title)} ({people.Count})"), .. people];
}
