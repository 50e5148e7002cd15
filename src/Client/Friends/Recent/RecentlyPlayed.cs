namespace Ruzizezare.Client.Friends;

/// <summary>
/// The last opponents whom the player could have as buddies. It stands wherever he needs friends and lacks them: to send dice to, to build with.
/// <code>
/// new Column { Children = { new Locale("…"), new RecentlyPlayed { Nobody = new Sprite("…") } } }
/// </code>
/// </summary>
public sealed class RecentlyPlayed : Column
{
    public RecentlyPlayed()
    {
        Align = Align.Stretch;
        Children.Add(new Ears(this));
    }

    /// <summary>How many are proposed at most.</summary>
    public int NumberOfItems { get; init; } = 5;

    /// <summary>Takes the place of the rows when no opponent is left to ask.</summary>
    public Node? Nobody
    {
        get;
        init
        {
            field = value;
            if (value != null)
                Children.Add(value);
        }
    }

    /// <summary>An opponent can still be asked.</summary>
    public bool ShouldShowRecentlyPlayed() => FriendsManager.CanAskPlayers && Find().Exists(static opponent => !FriendsManager.IsBuddyRequestSent(opponent.gameCode));

    private void ShowOpponents()
    {
        foreach (var row in Children.OfType<RecentlyPlayedRow>().ToArray())
            row.Destroy();
        var shows = ShouldShowRecentlyPlayed();
        Nobody?.Active = !shows;
        if (!shows)
            return;
        var opponents = Find();
        foreach (var (i, opponent) in opponents.Index())
            Children.Add(new RecentlyPlayedRow(opponent) { Surface = new PanelSlice(i == 0, i == opponents.Count - 1) });
    }

    private List<FriendScrollData> Find()
    {
        var friends = FriendsManager.I;
        return friends.recentGames
            .Where(opponent => opponent.gameCode != "" && !friends.IsFbFriend(opponent.fbid) && !friends.IsGameBuddy(opponent.gameCode) && !Blocking.IsUserBlocked(opponent.gameCode))
            .DistinctBy(static opponent => opponent.gameCode).Take(NumberOfItems).ToList();
    }

    /// <summary>Hears when an opponent was asked or has become a buddy.</summary>
    private sealed class Ears(RecentlyPlayed list) : BaseComponent
    {
        protected override void RegisterEventsToListen()
        {
            base.RegisterEventsToListen();
            IgnoreLayout = true;
            eventsToListen[EventType.BuddyUpdate] = eventsToListen[EventType.DisableBuddyButton] = _ => list.ShowOpponents();
        }

        protected override void OnEnable()
        {
            base.OnEnable();
            list.ShowOpponents();
        }
    }
}
