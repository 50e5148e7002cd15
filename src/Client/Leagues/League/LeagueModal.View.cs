/*
 * Builds the league's screen and moves it between an open head with flags and a low, folded one.
 * Fold is the one place that lays out the movable nodes, from a share of 0 (open) to 1 (folded);
 * scrolling past the list's threshold plays that share. ShowTier and ShowTimes fill both heads, so
 * either can come into view without a refresh. ShowMembers turns a group into list rows and feeds
 * the rail, and ShowExample sends the tour's players down the same path.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Leagues;

namespace Ruzizezare.Client.Leagues;

public sealed partial class LeagueModal
{
    private const float FoldSeconds = .3f, ListTop = 380, FoldedListTop = 242, RailTop = 318, FoldedRailTop = 182, FoldedHead = 100, Share = .1f;

    private readonly IconButton lastResult;
    private readonly Dot starsDot = new();
    private readonly LeagueRod rod = new() { Left = 0 };
    private readonly LeagueInfo season = new() { Start = 24, Width = 216 };
    private readonly Locale medalText = new() { Style = Styles.Title.OnPicture() with { Size = 32, LineHeight = 38 }, MaxLines = 1, Shrinks = true }, foldedName = new() { Style = Styles.Heading, Grow = 1 };
    private readonly TimeChip leagueTimeLeft = new(), foldedTime = new();
    private readonly Sprite foldedFlag = new() { Size = new Vector2(62, 71) };
    private readonly Column tierInfo;
    private readonly Row foldedHead;
    private readonly GroupRail rail = new() { Start = 24, End = 24 };
    private readonly DynamicScrollView leagueScrollView = new() { Inset = 0 };
    private readonly Node list = new() { Left = 16, Right = 16, Surface = new PanelSurface(22) };
    private readonly Spinner spinner = new();
    private readonly LeagueFtueManager tour = new();
    /// <summary>
    /// The share shown now, kept so that a fold that is turned round midway goes on from where it
    /// is.
    /// </summary>
    private float fold;

    public LeagueModal()
    {
        isFullScreenModal = true;
        list.Children.Add([new Node { Inset = 0, Clips = true, ClipRadius = 22, Children = { leagueScrollView } }, new Row { Left = 0, Right = 0, Top = 120, Justify = Align.Center, Children = { spinner } }]);
        Children.Add(container = new Node
        {
            Inset = 0,
            Surface = NightRoom.Plain with { Lamp = .5f },
            CatchesPointer = true,
            Children =
            {
                rod, season,
                (tierInfo = new Column { End = 24, Width = 216, Gap = 8, Children = { medalText, leagueTimeLeft } }),
                (foldedHead = new Row { Start = 24, End = 24, Height = 76, Gap = 14, Alpha = 0, Children = { foldedFlag, foldedName, foldedTime } }),
                rail, list,
                new PageHead("LEAGUE", CloseModal,
                    lastResult = new IconButton(Icons.History, OnClickLastDay) { Name = "LastResult" },
                    StarsButton = new IconButton(Icons.Star, OnClickLeagueStars) { Name = "Stars", Children = { starsDot } },
                    new IconButton(Icons.InformationVariant, LeagueInfoSheet.Open) { Name = "Info" }),
                tour,
            },
        });
        // A direction above zero folds the head, any other opens it. The tour is left alone, since
        // it points at nodes whose places would change.
        leagueScrollView.ThresholdTrigger += direction =>
        {
            if (tour.IsRunning)
                return;
            // The tween below is registered for the rod, so this ends an earlier one; otherwise
            // two would write the share at once.
            Stage.Tweens.KillAll(rod);
            Tween.Value(() => fold, direction > 0 ? 1 : 0, FoldSeconds, Fold).With(Eases.InOutQuad).For(rod);
        };
        // The movable nodes get their first places here.
        Fold(0);
    }

    /// <summary>Rolls the flags up, so that the list has the room.</summary>
    private void Fold(float share)
    {
        fold = share;
        // The open head fades in the first half and the folded one comes in the second, so they
        // never overlap. A share of .25 gives .5 and 0, .5 gives 0 and 0, .75 gives 0 and .5.
        var away = Math.Max(0, 1 - 2 * share);
        rod.Alpha = season.Alpha = tierInfo.Alpha = away;
        rod.Active = season.Active = tierInfo.Active = away > 0;
        rod.Shift = new Vector2(0, 70 * share);
        foldedHead.Alpha = Math.Max(0, 2 * share - 1);
        rod.At(0, 0);
        season.At(226, 0);
        tierInfo.At(222, 0);
        foldedHead.At(FoldedHead, 0);
        // Rail and list move together with the share: at .5 the rail is at 250 and the list begins
        // at 311, and the extra share of .1 has shrunk to .05.
        rail.At(float.Lerp(RailTop, FoldedRailTop, share), Share * (1 - share));
        list.Between((float.Lerp(ListTop, FoldedListTop, share), Share * (1 - share)), (1120, 1));
    }

    internal Node TimeLeft => leagueTimeLeft;

    internal Node Rail => rail;

    internal Node Season => season;

    internal Node StarsButton { get; }

    /// <summary>The line over a part of the group, if it is in view.</summary>
    internal Node? FindZone(LeagueZone zone) => leagueScrollView.activeScrollItems.OfType<LeagueZoneHeader>().FirstOrDefault(header => header.Zone == zone);

    /// <summary>
    /// Looks the row up by rank, because the zone lines are rows too. With ten members in the first
    /// zone, rank 11 is at index 12, after two lines and ten members. The rank must be in the list.
    /// </summary>
    internal Tween ScrollToRank(int rank, float seconds) =>
        leagueScrollView.ScrollToCard(leagueScrollView.ScrollData.ToList().FindIndex(row => row is LeagueScrollData data && data.leagueMember.rank == rank), seconds);

    /// <summary>For the tour.</summary>
    internal void ShowExample(IReadOnlyList<LeaderboardMember> members, LeagueTierType tier)
    {
        // The example's members are at hand, so there is nothing to wait for.
        spinner.Active = false;
        ShowTier(tier);
        ShowMembers(members, ownCode: "", tier);
    }

    private void ShowTimes()
    {
        leagueTimeLeft.ShowTime(Own.leagueDailyTimeLeft);
        foldedTime.ShowTime(Own.leagueDailyTimeLeft);
    }

    private void ShowTier(LeagueTierType tier)
    {
        rod.Show(tier);
        foldedFlag.PictureName = LeagueNames.FlagOf(tier);
        medalText.SetLocaleText(LeagueNames.Of(tier));
        foldedName.SetLocaleText(LeagueNames.Of(tier));
    }

    /// <summary>Shows a group with a line over each of its parts.</summary>
    private void ShowMembers(IReadOnlyList<LeaderboardMember> members, string? ownCode, LeagueTierType tier)
    {
        // The members must come in rank order with each zone in one piece: a line is added
        // whenever the zone differs from that of the member before.
        var rows = new List<BaseScrollData>();
        var (zone, own) = (LeagueZone.None, 0);
        foreach (var member in members)
        {
            if (member.zone != zone)
                rows.Add(new LeagueZoneData(zone = member.zone, tier));
            var isOwn = member.gameCode == ownCode;
            rows.Add(new LeagueScrollData(member, LeagueManager.Table.GetRewardsForRank(member.rank, tier), isOwn));
            // Counted after the row was added, so it is a position from 1 that includes the zone
            // lines; 0 means that the player is not in the group.
            if (isOwn)
                own = rows.Count;
        }
        // New data must not throw the reader back to the top. The old offset is put back, cut to
        // the end if the list has become shorter.
        var offset = leagueScrollView.Offset;
        leagueScrollView.SetData(rows);
        leagueScrollView.PivotRank = own;
        leagueScrollView.Offset = Math.Min(offset, leagueScrollView.MaxOffset);
        // The rail knows no zone lines, so its position counts members only. The 14th member, in
        // the second zone, is row 16 of the list but 14 here; a player who is not found gives -1 +
        // 1 = 0.
        rail.Show([.. members.Select(static member => member.zone)], members.ToList().FindIndex(member => member.gameCode == ownCode) + 1);
    }
}
