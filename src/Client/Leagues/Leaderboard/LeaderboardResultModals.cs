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
        if (Leaderboard.Own?.lastLeaderboardResult is not { } result)
            return;
        profileHolder.Show(UserManager.I.userData!.GetPlayerMiniInfo());
        profileHolder.SetFrame(result.frameID);
        profileHolder.Level = 0;
        praise.SetLocaleText(GetPraise(result.frameID));
        rankInfo.SetLocaleText($"{LocaleManager.I.GetLocaleString("RANK")} #{result.rank.ToString(CultureInfo.InvariantCulture)}");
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
    public readonly IReadOnlyDictionary<LeaderboardType, LeaderboardData> leaderboardsData = leaderboardsData;
}

/// <summary>How the player did last week, among friends and among all players.</summary>
public sealed class LastLeaderboardResultsModal : BaseModal
{
    private readonly Column boards = new() { Gap = 14, Align = Align.Stretch };

    protected override void Build() => Children.Add(container = new DialogFrame
    {
        Children =
        {
            new Locale("LAST_WEEK") { Style = Styles.Title, Align = Align.Center },
            boards,
            new DialogButtons { Children = { new Button("GOT_IT", CloseModal) { Name = "GotIt", Height = 68, MinWidth = 260 } } },
        },
    });

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        var results = ((LastLeaderboardResultData)data!).leaderboardsData;
        boards.Children.Clear();
        boards.Children.Add(
        [
            new Locale("GLOBAL") { Style = Styles.Heading, Align = Align.Center },
            DescribeWorld(results.GetValueOrDefault(LeaderboardType.Global)),
            new Locale("FRIENDS") { Style = Styles.Heading, Align = Align.Center },
            DescribeFriends(results.GetValueOrDefault(LeaderboardType.Friends)),
        ]);
    }

    private static Node DescribeWorld(LeaderboardData? data)
    {
        if (data is not { lastSelfScore: > 0 })
            return Say("LB_NO_GAMES_PLAYED");
        var frame = Leaderboard.Table.GetFrameWonInLeaderboard(LeaderboardType.Global, data.scoreType, data.lastSelfRank);
        return new Column { Gap = 8, Align = Align.Stretch, Children = { MakeRow(data.lastSelfRank, data.lastSelfScore), Say(frame > 0 ? LastLeaderboardRewardModal.GetPraise(frame.ToString(CultureInfo.InvariantCulture)) : "LB_FRAME_MISSED") } };
    }

    private static Node DescribeFriends(LeaderboardData? data) =>
        !Leaderboard.HasFriends ? Say("LB_INVITE_FRIENDS")
        : data == null ? Say("LB_NOT_AVAILABLE")
        : data.lastSelfScore == 0 ? Say("LB_NO_GAMES_PLAYED")
        : MakeRow(data.lastSelfRank, data.lastSelfScore);

    private static Locale Say(string text) => new(text) { Style = Styles.Body, Align = Align.Center, Balances = true };

    private static LeaderboardScrollItem MakeRow(int rank, long score)
    {
        var row = new LeaderboardScrollItem();
        row.Show(new() { rank = rank, score = score }, isOwn: true);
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
        place.Active = Leaderboard.Own?.currentLeaderboardRank > 0;
        place.SetLocaleText("LB_LAST_DAY_TEXT", LeagueWords.Number(Leaderboard.Own?.currentLeaderboardRank ?? 0));
    }

    private void OnClickPlay() => CloseModal();
}
