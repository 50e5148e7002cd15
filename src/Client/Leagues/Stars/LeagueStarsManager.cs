/*
 * Keeps one board in CurrData, asks the server for it page by page and tells listeners through
 * events. Fetch sends the requests and lets one run at a time: a first page replaces the board
 * through Show, and a later page is appended to it. Sign-in and a season's rewards ask for the
 * first page again after a delay.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Leagues;

/// <summary>Holds the board of the highest league, which is long and comes in pages.</summary>
public sealed class LeagueStarsManager : Singleton<LeagueStarsManager>
{
    private const double InvalidationTimeout = 5, AfterRecord = 1;

    /// <summary>The server needs its time for the board of a new season.</summary>
    private const double LeaderboardFetchDelayPostSeasonChange = 10;

    public LeagueStarsLeaderboardPayload CurrData { get; private set; } = new();

    public bool LeaderboardFetchInProgress { get; private set; }

    /// <summary>
    /// With 20 of 30 members loaded this is true, and the next page starts at index 20.
    /// </summary>
    public bool AdditionalDataLeftToFetch => GetNumLeaderboardMembers() < CurrData.TotalMembers;

    public int GetNumLeaderboardMembers() => CurrData.Leaderboard?.Count ?? 0;

    /// <summary>
    /// 0 when there is no own member. Places count from 1, so 0 matches none of them.
    /// </summary>
    public int GetOurMemberRank() => CurrData.OurMember?.Member?.rank ?? 0;

    public PlayerMiniInfo? GetOurMemberInfo() => CurrData.OurMember?.Member?.GetPlayerMiniInfo();

    /// <summary>A player has signed in. What was asked for the former one has no answer any more.</summary>
    public void ProcessUserGet()
    {
        // Has to be cleared, or a request still open would make the fetch one second later return
        // without asking.
        LeaderboardFetchInProgress = false;
        FetchAfter(AfterRecord);
    }

    protected override void RegisterPersistentEventsToListen()
    {
        base.RegisterPersistentEventsToListen();
        persistentEventsToListen[EventType.LeagueRefreshed] = _ =>
        {
            // Other refreshes leave the board alone. Only one that carries rewards of the last
            // season starts the wait of 10 seconds.
            if (LeagueManager.Own?.leagueData?.lastSeasonRewards is { Count: > 0 })
                FetchAfter(LeaderboardFetchDelayPostSeasonChange);
        };
    }

    public void FetchInitialLeaderboard() => Fetch(0, Show);

    /// <summary>
    /// Replaces the whole board, own member and total included. The samples call it to show a board
    /// without a request.
    /// </summary>
    internal void Show(LeagueStarsLeaderboardPayload board)
    {
        CurrData = board;
        EventManager.I.TriggerEvent(EventType.LeagueStarsLeaderboardFetched);
    }

    public void FetchAdditionalMembers()
    {
        // Of a later page only the rows are taken. The total and the own member stay those of the
        // first page.
        if (AdditionalDataLeftToFetch)
            Fetch(GetNumLeaderboardMembers(), page =>
            {
                (CurrData.Leaderboard ??= []).AddRange(page.Leaderboard ?? []);
                EventManager.I.TriggerEvent(EventType.LeagueStarsAdditionalLeaderboardFetched);
            });
    }

    private void FetchAfter(double seconds)
    {
        // One call waits at most, and the latest wish wins: a season change half a second after
        // sign-in leaves just the call in 10 seconds.
        CancelCalls(nameof(FetchInitialLeaderboard));
        After(seconds, FetchInitialLeaderboard, nameof(FetchInitialLeaderboard));
    }

    private void Fetch(int start, Action<LeagueStarsLeaderboardPayload> take)
    {
        // Returns without an event, so a caller must not count on one to follow.
        if (LeaderboardFetchInProgress || !Network.IsConnected)
            return;
        LeaderboardFetchInProgress = true;
        new Request<LeagueStarsLeaderboardPayload>(UserPayloadURI.LeagueStarsLeaderboard, new LeagueStarsLeaderboardRequestPacket { Payload = new() { StartIndex = start } })
        {
            MostSeconds = InvalidationTimeout,
            FailureText = null,
            Done = page =>
            {
                // Cleared before the page is handed on, because the event raised there makes the
                // modal read this flag for its spinner.
                LeaderboardFetchInProgress = false;
                take(page);
            },
            Failed = () =>
            {
                LeaderboardFetchInProgress = false;
                EventManager.I.TriggerEvent(EventType.LeagueStarsLeaderboardFetchFailed);
            },
        }.Send(this);
    }
}
