/*
 * Shows the player's friends in a sheet with a search field, sorted by their SearchScore.
 * Everything runs through SetFriendsDataInScrollView: opening the sheet, typing, and news about
 * friends or their status all make it score, filter and sort the whole list again. The scores are
 * kept on the friend objects, where the filter and the sort read them. DisableStart or a swipe
 * down closes the sheet.
 */
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Friends;

/// <summary>Whom to invite to a private game: the best partners stand on top.</summary>
public sealed class AllFriendsModal : SlidingPopup
{
    private readonly Locale onlineText = new() { Style = Styles.Small };
    private readonly TextField search = new() { Name = "Search", Style = Styles.Label, Height = 56, Grow = 1 };
    private readonly DynamicScrollView list = new() { Inset = 0, Padding = (0, 4, 0, 24), FadeLength = 24 };
    private readonly Locale nobody = new("NO_FRIEND_TO_INVITE") { Style = Styles.Body, Align = Align.Center, Left = 24, Right = 24, Top = 60 };

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        search.Text = "";
        // Fetched at each opening, since the placeholder takes finished text and not a locale key.
        search.Placeholder = LocaleManager.I.GetLocaleString("SEARCH_NAME");
        SetFriendsDataInScrollView();
    }

    public override void OnDragSwipeDown() => CloseModal();

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        foreach (var change in new[] { EventType.FBFriendsFetched, EventType.BuddyUpdate, EventType.StatusCountUpdate })
            eventsToListen[change] = _ => SetFriendsDataInScrollView();
        eventsToListen[EventType.DisableStart] = _ => CloseModal();
    }

    protected override void Build()
    {
        fadeInFadeOut = false;
        Children.Add(container = new SheetFrame
        {
            Top = SheetFrame.FreeAbove,
            Children =
            {
                new Row { Gap = 12, Children = { new Locale("INVITE") { Style = Styles.Title, Grow = 1 }, onlineText } },
                new Row
                {
                    Height = 56,
                    Padding = (16, 0),
                    Gap = 10,
                    Surface = new WellSurface(16),
                    Children = { new Sprite(Icons.Magnify) { Size = new Vector2(26), Tint = Palette.Mist300 }, search },
                },
                new Node { Grow = 1, Children = { list, nobody } },
            },
        });
        search.Changed += _ => SetFriendsDataInScrollView();
    }

    private void SetFriendsDataInScrollView()
    {
        var friends = FriendsManager.I.GetAllFriends().Values.ToList();
        // Counts all friends and not only those found, so typing does not change it: 3 active of
        // 12 reads 3/12.
        onlineText.Text = string.Create(System.Globalization.CultureInfo.InvariantCulture, $"{LocaleManager.I.GetLocaleString("ONLINE")} {FriendsManager.I.friendsActive}/{friends.Count}");
        var synergy = UserManager.I.userData?.Part<Buddies>();
        // Both values must be written before the query below, which drops friends by
        // searchSimilarity. Without a user record or a Buddies part the synergy is 0.
        foreach (var friend in friends)
        {
            friend.synergyWithUser = synergy?.GetSynergyForFbid(friend.UniqueId) ?? 0;
            friend.searchSimilarity = GetSimilarity(friend.name);
        }
        var found = friends.Where(static friend => friend.searchSimilarity > 0).OrderByDescending(static friend => friend.SearchScore).ToList();
        // The places are given only after filtering and sorting, because they describe the list as
        // shown. A single hit is both first and last.
        foreach (var (i, friend) in found.Index())
            (friend.currentTab, friend.isFirst, friend.isLast) = (FriendType.None, i == 0, i == found.Count - 1);
        list.SetData(found);
        // Depends on having no friends at all; a search without a hit does not bring this text.
        nobody.Active = friends.Count == 0;
    }

    /// <summary>0 for a name that is not meant. One of its words, or all of it, may have been written with a slip.</summary>
    private float GetSimilarity(string name)
    {
        if (StringHelper.IsFoundBy(name, search.Text))
            return 1;
        // Both sides are put in lower case, and blanks around the search text are cut off, before
        // they are compared.
        var (written, known) = (search.Text.Trim().ToLowerInvariant(), name.ToLowerInvariant());
        // "Anna Maria" is compared as "anna", "maria" and "anna maria", and the best of the three
        // counts.
        var similarity = known.Split(' ').Append(known).Max(word => StringHelper.GetSimilarityInSearch(written, word));
        // A similarity of exactly 0.5 becomes 0 and hides the friend, while 0.6 is kept and
        // returned as it is.
        return similarity > .5f ? similarity : 0;
    }
}
