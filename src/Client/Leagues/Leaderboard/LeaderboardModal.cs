/*
 * Fetches the three leaderboards, keeps what has come in pages and shows the one of the selected
 * tab. Ask turns the spinner on and sends a request; the rows come back through the
 * LeaderboardDataFetched event, which stores them in pages before anything is redrawn.
 * SetLeaderboardInfo draws only from pages, so rows already held can show while a newer answer is
 * awaited. Update asks for further ranks of the worldwide board as it is scrolled.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Leagues;

/// <summary>Who has borne off most checkers this week: worldwide, at home, and among friends.</summary>
public sealed partial class LeaderboardModal : BaseModal
{
    private const int PageLengthForTesters = 10;
    private const double NextPageEvery = 5;
    private const float NearEnd = .9f;

    private static readonly LeaderboardType[] kinds = [LeaderboardType.Global, LeaderboardType.National, LeaderboardType.Friends]; // by tab

    private readonly LeaderboardPages pages = new(DeviceManager.IsDevBuild ? PageLengthForTesters : LeaderboardPages.PageLength);
    private string userCountryCode = "";
    private double nextRefreshTime;
    private bool requestedForNextBatch;

    /// <summary>Long leaderboards come as they are scrolled, in place of all at once.</summary>
    public bool loadInBatches { get; init; }

    /// <summary>
    /// A selectedTabIndex below 0 counts as the first tab.
    /// </summary>
    private LeaderboardType Selected => kinds[Math.Max(0, tabs.selectedTabIndex)];

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.LeaderboardDataFetched] = data => OnReceiveLeaderboardData(((EventDataLeaderboard)data!).data);
        eventsToListen[EventType.CountryUpdated] = _ =>
        {
            FollowCountry();
            RefreshLeaderboard();
        };
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        FollowCountry();
        hasGrown = false;
        if (tabs.selectedTabIndex == 0)
            RefreshLeaderboard();
        else
            tabs.OnTabSelection(0, sound: false);
    }

    protected override void Update()
    {
        base.Update();
        // The next page is asked for from 90% of the way down, at 1800 of 2000 for example, and
        // not while another is awaited. With 100 rows held and batches of 100, GetNext gives 101
        // to 200; at MaxMembers it gives null and the asking ends.
        if (!loadInBatches || Selected != LeaderboardType.Global || requestedForNextBatch || Stage.RealTime < nextRefreshTime
            || scrollView.MaxOffset <= 0 || scrollView.Offset < NearEnd * scrollView.MaxOffset || pages.GetNext(Selected) is not { } next)
            return;
        // Failed clears requestedForNextBatch at once, so after a failure only this time keeps
        // Update from asking again in the next frame.
        nextRefreshTime = Stage.RealTime + NextPageEvery;
        requestedForNextBatch = true;
        Ask(Selected, next.First, next.Last);
    }

    private void FollowCountry()
    {
        // Compared before the new code is stored, or the rows of the former country would stay
        // under the new one.
        if (userCountryCode != UserManager.I.userData!.countryCode)
            pages.Forget(LeaderboardType.National);
        userCountryCode = UserManager.I.userData.countryCode;
    }

    /// <summary>What is known shows at once, and is asked for anew.</summary>
    private void RefreshLeaderboard()
    {
        scrollView.Offset = 0;
        LeaderboardManager.Own!.shownType = Selected;
        // One batch if the rest comes by scrolling: 1000 / 10 = 100, or 100 / 10 = 10 in a
        // development build. The 10 must agree with MostBatches in LeaderboardPages.
        Ask(Selected, 1, loadInBatches ? pages.MaxMembers / 10 : pages.MaxMembers);
        SetLeaderboardInfo();
    }

    private void Ask(LeaderboardType type, int start, int end, Action? then = null)
    {
        spinner.Active = true;
        new Request<LeaderboardData>(UserPayloadURI.LeaderboardData, new GetLeaderboardData
        {
            Payload = new() { start = start, end = end, leaderboardType = type, type = type.ToString().ToLowerInvariant(), selfRank = LeaderboardManager.Own!.currentLeaderboardRank },
        })
        {
            IsMine = answer => answer.leaderboardType == type,
            Done = _ => then?.Invoke(),
            Failed = () =>
            {
                requestedForNextBatch = false;
                EndWait();
                then?.Invoke();
            },
        }.Send(this);
    }

    private void OnReceiveLeaderboardData(LeaderboardData page)
    {
        requestedForNextBatch = false;
        pages.Take(page);
        LeaderboardManager.Own!.scoreType = page.scoreType;
        // A page for another tab is stored, but the spinner stays for the selected one.
        if (page.leaderboardType == Selected)
            EndWait();
    }

    private void EndWait()
    {
        spinner.Active = false;
        SetLeaderboardInfo();
    }

    private void SetLeaderboardInfo()
    {
        chooseCountry.Active = Selected == LeaderboardType.National && userCountryCode == "";
        inviteFriendsInfo.Active = Selected == LeaderboardType.Friends && !LeaderboardManager.HasFriends;
        Show(pages.Find(Selected), hasNobody: chooseCountry.Active || inviteFriendsInfo.Active);
    }

    private void OnOpenLastWeekResults()
    {
        // The boards are fetched one after the other, and only if not yet held. A failed request
        // calls then as well, so the results open with whatever has come.
        Know(LeaderboardType.Global, () =>
        {
            if (LeaderboardManager.HasFriends)
                Know(LeaderboardType.Friends, Open);
            else
                Open();
        });

        void Know(LeaderboardType type, Action then)
        {
            if (pages.Find(type) == null)
                Ask(type, 1, pages.MaxMembers, then);
            else
                then();
        }

        void Open()
        {
            // The page of a board that is not selected does not turn the spinner off, so it is
            // done here.
            EndWait();
            ModalManager.I.OpenModal(ModalNames.LastLeaderboarResultsModal, new LastLeaderboardResultData(pages.All));
        }
    }
}
