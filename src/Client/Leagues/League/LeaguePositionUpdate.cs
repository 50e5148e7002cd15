/*
 * Plays the list scrolling from the player's old rank to his new one and then closes itself.
 * Initialize takes both ranks from LeagueManager, so TakeRank must have run before the modal
 * opens. The play starts from ShowDone if a group is already held, and also when
 * LeagueMembersFetched comes in; both go through OnMembersFetched.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Leagues;

/// <summary>Plays how the last game has moved the player within his group, and goes away by itself.</summary>
public sealed class LeaguePositionUpdate : BaseModal
{
    private const float MaxScrollDuration = 4, SlideAnimationDuration = .3f, scaleFactor = .84f;
    private const float ShrinkSeconds = .3f, AloneSeconds = .2f, GrowSeconds = .5f, StaysSeconds = 1;

    private readonly DynamicScrollView leagueScrollView = new() { Inset = 0, Padding = (12, 0) };
    private readonly Spinner spinner = new();
    private int cachedLeagueRank, newRank;

    public LeaguePositionUpdate() => Children.Add(container = new Node
    {
        Width = 592,
        Height = 420,
        Surface = new PanelSurface(24),
        CatchesPointer = true,
        Children = { new Node { Inset = 0, Clips = true, ClipRadius = 24, Children = { leagueScrollView } }, new Row { Inset = 0, Justify = Align.Center, Children = { spinner } } },
    });

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.LeagueMembersFetched] = _ => OnMembersFetched();
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        (cachedLeagueRank, newRank) = (LeagueManager.Own!.RankBeforeGame, LeagueManager.Own.currentLeagueRank);
        // Rows of an earlier showing would otherwise stand here until the play begins.
        leagueScrollView.SetData([]);
    }

    public override void ShowDone()
    {
        base.ShowDone();
        if (LeagueManager.Own?.Members != null)
            OnMembersFetched();
    }

    private void OnMembersFetched()
    {
        spinner.Active = false;
        // Without members there is nothing to play, so the modal goes away instead of staying
        // empty.
        if (LeagueManager.Own!.Members is not { Count: > 0 } members)
        {
            CloseModal();
            return;
        }
        var own = UserManager.I.userData!.gameCode;
        // There are no zone lines among these rows, so a member of rank r is at index r - 1 as
        // long as the group is complete and in order.
        leagueScrollView.SetData(members.Select(member => new LeagueScrollData(member, LeagueManager.Table.GetRewardsForRank(member.rank, LeagueManager.Own.Tier), member.gameCode == own)));
        leagueScrollView.PivotRank = newRank;
        // A rank of 0 means that none was known before; the player then comes up from the end of
        // the group.
        PerformScrollAnimation(cachedLeagueRank == 0 ? members.Count : cachedLeagueRank, newRank);
    }

    private void PerformScrollAnimation(int before, int now)
    {
        // Sets the length of the scroll: 22 to 14 is 8 places and takes 2.4 seconds, 30 to 14
        // would take 4.8 and is cut to 4.
        var places = Math.Abs(now - before);
        // The starting picture, set without any time passing: full rows, with the old rank in
        // view.
        leagueScrollView.FadeItems(1, 0);
        leagueScrollView.ScrollToItem(before - 1, 0);
        // A call does not hold the sequence up, so the wait after it repeats the scroll's length.
        // Change both together, or the rows fade before the scroll has ended.
        new Sequence()
            .Append(leagueScrollView.ScaleItems(scaleFactor, ShrinkSeconds)).Join(leagueScrollView.FadeItems(scaleFactor, ShrinkSeconds))
            .Call(() => leagueScrollView.ScrollToItem(now - 1, Math.Min(MaxScrollDuration, places * SlideAnimationDuration)))
            .Wait(Math.Min(MaxScrollDuration, places * SlideAnimationDuration))
            .Append(leagueScrollView.FadeItems(0, AloneSeconds))
            .Append(leagueScrollView.ScaleItems(1, GrowSeconds))
            .Wait(StaysSeconds)
            .Call(CloseModal)
            .For(leagueScrollView);
    }
}
