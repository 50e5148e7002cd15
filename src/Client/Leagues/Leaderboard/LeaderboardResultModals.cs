/*
 * Three dialogs about the weekly leaderboard: the frame just won, the results of last week, and a
 * reminder that the week is ending. Each makes its fixed parts in Build and fills them in
 * Initialize. The first reads its result from LeaderboardManager; the other two cast the ModalData
 * to a type of their own, which the opener must pass. The results have a column for the world and
 * one for friends, filled anew at each Initialize. Both countdowns close their dialog when the
 * time is up.
 */
using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Leagues;

namespace Ruzizezare.Client.Leagues;

/// <summary>The player has won a frame, and wears it already.</summary>
public sealed class LastLeaderboardRewardModal : BaseModal
{
    private readonly Avatar profileHolder = new() { Size = new Vector2(170) };
    private readonly Locale rankInfo = new() { Style = Styles.Title, Align = Align.Center };
    private readonly CountDownTimer frameCountDown = new() { Style = Styles.Label with { Color = Palette.Brass300 }, timerParameters = new() { phrase = "ACTIVE_FOR", autoFormat = false, unitCounts = 2 } };

    private readonly Locale praise = new("") { Style = Styles.Body, Align = Align.Center, Balances = true };

    /// <summary>The frames of the VIP club go before it, and then other players do not see it.</summary>
    internal static string GetPraise(string? frame) => UserManager.I.userData!.frameID == frame ? "LB_FRAME_WON" : "LB_FRAME_HIDDEN";

    protected override void Build()
    {
        frameCountDown.TimeUp = CloseModal;
        Children.Add(container = new DialogFrame
        {
            Shines = true,
            Children =
            {
                new Row { Height = 230, Justify = Align.Center, Children = { profileHolder } },
                rankInfo,
                praise,
                new Row { Justify = Align.Center, Children = { frameCountDown } },
                new DialogButtons { Children = { new Button("CONTINUE", CloseModal) { Name = "Continue", Height = 68, MinWidth = 260 } } },
            },
        });
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        // With no result the texts and the portrait stay as they were, and the countdown is not
        // started.
        if (LeaderboardManager.Own?.lastLeaderboardResult is not { } result)
            return;
        profileHolder.Show(UserManager.I.userData!.GetPlayerMiniInfo());
        // Set after Show, since the player may wear another frame than the one he won; GetPraise
        // tells the two cases apart.
        profileHolder.SetFrame(result.frameID);
        profileHolder.Level = 0;
        praise.SetLocaleText(GetPraise(result.frameID));
        rankInfo.SetLocaleText($"{LocaleManager.I.GetLocaleString("RANK")} #{result.rank}");
        frameCountDown.StartTimer(result.timeLeft);
    }

    public override void ShowDone()
    {
        base.ShowDone();
        AudioManager.I.PlayEffect(AudioClipNames.frameUnlocked);
    }
}

public sealed class LastLeaderboardResultData(IReadOnlyDictionary<LeaderboardType, LeaderboardData> leaderboardsData) : ModalData
{
    /// <summary>
    /// The same dictionary as the opener's, not a copy; the dialog reads it in Initialize.
    /// </summary>
    public readonly IReadOnlyDictionary<LeaderboardType, LeaderboardData> leaderboardsData = leaderboardsData;
}

/// <summary>How the player did last week, among friends and among all players.</summary>
public sealed class LastLeaderboardResultsModal : BaseModal
{
    private const int Podium = 3;
    /// <summary>
    /// The room for a page follows from these: 4 * 76 + 3 * 8 = 328. RowHeight must equal the
    /// Height that LeaderboardScrollItem gives itself, or four rows no longer fit exactly.
    /// </summary>
    private const float RowHeight = 76, RowGap = 8, FaceSize = 110;

    /// <summary>
    /// Made before Build, which uses each column twice: as the content of a tab and as a child of
    /// the dialog.
    /// </summary>
    private readonly Column world = MakePage(), friends = MakePage();
    private SlidingTabsHandler tabs = null!;

    protected override void Build() => Children.Add(container = new DialogFrame
    {
        Children =
        {
            new Locale("LAST_WEEK") { Style = Styles.Title, Align = Align.Center },
            (tabs = new() { Tabs = [new("GLOBAL", world), new("FRIENDS", friends)] }),
            // The best three and the player: the dialog is as high for less.
            new Node { Height = (Podium + 1) * RowHeight + Podium * RowGap, Children = { world, friends } },
            new DialogButtons { Children = { new Button("GOT_IT", CloseModal) { Name = "GotIt", Height = 68, MinWidth = 260 } } },
        },
    });

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        var results = ((LastLeaderboardResultData)data!).leaderboardsData;
        // Emptied first, or a second Initialize would add its rows to the former ones.
        world.Children.Clear();
        world.Children.Add([.. DescribeWorld(results.GetValueOrDefault(LeaderboardType.Global))]);
        friends.Children.Clear();
        friends.Children.Add([.. DescribeFriends(results.GetValueOrDefault(LeaderboardType.Friends))]);
        // Opens on the kind of board that was shown last. National has no page here and falls to
        // the world's, as does a missing manager.
        tabs.OnTabSelection(LeaderboardManager.Own?.shownType == LeaderboardType.Friends ? 1 : 0, sound: false);
    }

    /// <summary>Whoever has missed a frame sees faintly what he could have won.</summary>
    private static IEnumerable<Node> DescribeWorld(LeaderboardData? data)
    {
        if (data is not { lastSelfScore: > 0 })
            return [Say("LB_NO_GAMES_PLAYED")];
        // A frame of 0 means that none was won. Then the frame for rank 1 is shown at an alpha of
        // .35, and the text names the last rank that still wins one. For a frame that was won, the
        // text is chosen as in the reward dialog.
        var frame = LeaderboardManager.Table.GetFrameWonInLeaderboard(LeaderboardType.Global, data.scoreType, data.lastSelfRank);
        var face = LeaderboardInfoSheet.MakeFace(frame > 0 ? frame : LeaderboardManager.Table.GetFrameWonInLeaderboard(LeaderboardType.Global, data.scoreType, 1), FaceSize);
        face.Alpha = frame > 0 ? 1 : .35f;
        return [new Row { Height = FaceSize + 36, Justify = Align.Center, Children = { face } }, MakeOwnRow(data), Say(frame > 0 ? LastLeaderboardRewardModal.GetPraise(frame.ToString(CultureInfo.InvariantCulture)) : DescribeFrames(data.scoreType))];
    }

    private static string DescribeFrames(LeaderboardScoreType scoreType) => LocaleManager.I.GetLocaleString("LB_FRAME_MISSED",
        ("NMBR", LeaderboardManager.Table.GetLastRankToWinFrameInLeaderboard(LeaderboardType.Global, scoreType)));

    /// <summary>The best three, and then the player, or at which place he is if he is one of them.</summary>
    private static IEnumerable<Node> DescribeFriends(LeaderboardData? data)
    {
        // Without friends comes the invitation, even if there is data; with friends but no data
        // the board is called not available.
        if (!LeaderboardManager.HasFriends || data == null)
            return [Say(LeaderboardManager.HasFriends ? "LB_NOT_AVAILABLE" : "LB_INVITE_FRIENDS")];
        // Ranks 1 to 3 are looked up in order. Missing ones and those with a score of 0 drop out,
        // so there may be fewer than three rows. The entry with the player's rank is replaced by
        // his own row. The query is lazy and runs when Initialize spreads it into the column.
        var best = Enumerable.Range(1, Podium).Select(rank => data.lastWeekTop3?.GetValueOrDefault(rank)).OfType<LeaderboardMember>().Where(static member => member.score > 0)
            .Select(member => member.rank == data.lastSelfRank ? MakeOwnRow(data) : MakeRow(member, isOwn: false));
        // The score is looked at first, so a player without games is told so whatever his rank. At
        // rank 2 his row stands among the best already and a sentence follows; at rank 5 his own
        // row comes after them.
        return best.Append(data.lastSelfScore == 0 ? Say("LB_NO_GAMES_PLAYED")
            : data.lastSelfRank is >= 1 and <= Podium ? Say(LocaleManager.I.GetLocaleString("RANKED_IN_LEADERBOARD", ("NMBR", data.lastSelfRank))) : MakeOwnRow(data));
    }

    private static Column MakePage() => new() { Inset = 0, Gap = RowGap, Align = Align.Stretch, Justify = Align.Center };

    private static Locale Say(string text) => new(text) { Style = Styles.Body, Align = Align.Center, Balances = true };

    /// <summary>
    /// Rank and score are all this member holds, so the row cannot take the player's name or
    /// portrait from it.
    /// </summary>
    private static Node MakeOwnRow(LeaderboardData data) => MakeRow(new() { rank = data.lastSelfRank, score = data.lastSelfScore }, isOwn: true);

    private static Node MakeRow(LeaderboardMember member, bool isOwn)
    {
        var row = new LeaderboardScrollItem();
        row.Show(member, isOwn);
        return row;
    }
}

public sealed class LastDayModalData(double timeLeft) : ModalData
{
    public readonly double timeLeft = timeLeft;
}

/// <summary>The week is nearly over: a few games may still change something.</summary>
public sealed class LeaderboardLastDayModal : BaseModal
{
    private readonly TimeChip countDownTimer = new();
    private readonly Locale place = new() { Style = Styles.Body, Align = Align.Center, Balances = true };

    protected override void Build()
    {
        countDownTimer.Timer.TimeUp = CloseModal;
        Children.Add(container = new DialogFrame
        {
            Children =
            {
                new Row { Justify = Align.Center, Children = { new Sprite("lobby/leaderboard") { Size = new Vector2(210, 190) } } },
                new Locale("LB_LAST_DAY") { Style = Styles.Title, Align = Align.Center, Balances = true },
                place,
                new Row { Justify = Align.Center, Children = { countDownTimer } },
                new DialogButtons { Children = { new Button("PLAY", OnClickPlay) { Name = "Play", Height = 68, MinWidth = 260 } } },
            },
        });
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        countDownTimer.ShowTime(((LastDayModalData)data!).timeLeft);
        // Without a manager the rank is null, and null > 0 is false, so the line is hidden just as
        // for rank 0. The text set next then holds a 0 that is not seen.
        place.Active = LeaderboardManager.Own?.currentLeaderboardRank > 0;
        place.SetLocaleText("LB_LAST_DAY_TEXT", ("NMBR", LeaderboardManager.Own?.currentLeaderboardRank ?? 0));
    }

    private void OnClickPlay() => CloseModal();
}
