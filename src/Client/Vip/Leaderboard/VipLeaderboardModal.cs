/*
 * Shows last week's podium and this week's list from one answer, which is either handed to
 * Initialize or fetched by Ask. Both ways end in UpdateScrollView, the only place that fills the
 * podium, the list and the timer. Ask runs again when the game comes back from a pause and when
 * the countdown ends, and hasRanks tells such a refresh from the first load.
 */
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Vip;

namespace Ruzizezare.Client.Vip;

/// <summary>Ranks that are known already.</summary>
public sealed class VipLeaderboardModalData(VipLeaderboardDataRes ranks) : ModalData
{
    public readonly VipLeaderboardDataRes ranks = ranks;
}

/// <summary>Who has won the most at the VIP tables: the last week's best three, and all players of this week.</summary>
public sealed class VipLeaderboardModal : BaseModal
{
    private const int LastRank = 1000;

    private readonly VipLeaderboardPodium podium = new() { Left = 0 };
    private readonly RoomList ranks = new("VIP_NO_RANKS") { Left = 24, Right = 24 };
    private readonly TimeChip endTimer = new();
    private readonly Spinner spinner = new();
    /// <summary>
    /// False from Initialize until the first answer. It decides whether a spinner or the list is
    /// seen, and whether the ranks come in with an animation.
    /// </summary>
    private bool hasRanks;

    protected override void Build()
    {
        isFullScreenModal = true;
        // When the time is up the ranks on show are out of date; the next answer also brings the
        // new time left.
        endTimer.Timer.TimeUp = Ask;
        Children.Add(container = new Node
        {
            Inset = 0,
            Surface = new PodiumHall(),
            CatchesPointer = true,
            Children =
            {
                podium.At(0, PodiumHall.Share),
                new Locale("LAST_WEEK") { Style = Styles.Label.OnPicture(), Start = 30 }.At(102, 0),
                new PageHead("VIP_LEADERBOARD", CloseModal, new IconButton(Icons.InformationVariant, OpenLeaderboardInfoPopUp) { Name = "Info" }),
                new Row { Start = 28, End = 28, Height = 36, Children = { new Locale("THIS_WEEK") { Style = Styles.Heading, Grow = 1 }, endTimer } }.At(502, PodiumHall.Share),
                ranks.Between((552, PodiumHall.Share), (1108, 1)),
                new Row { Left = 0, Right = 0, Justify = Align.Center, Children = { spinner } }.At(620, PodiumHall.Share),
            },
        });
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        hasRanks = false;
        // Clears what an earlier opening left on the podium, which would otherwise stand there
        // until the answer comes.
        podium.Show(new Dictionary<int, VipLeaderboardMemberData>(), enters: false);
        endTimer.ShowTime(0);
        if (data is VipLeaderboardModalData known)
            UpdateScrollView(known.ranks);
        else
            Ask();
    }

    public override void ShowDone()
    {
        base.ShowDone();
        if (GamePrefs.GetBool(Prefs.VipLeaderboardFtue))
            return;
        // Kept before the sheet opens, so it comes up by itself only once; later the button in the
        // head opens it.
        GamePrefs.SetBool(Prefs.VipLeaderboardFtue, true);
        OpenLeaderboardInfoPopUp();
    }

    protected override void OnPause(bool paused)
    {
        base.OnPause(paused);
        if (!paused)
            Ask();
    }

    private void Ask()
    {
        // In a refresh the old ranks stay in view, without a spinner, until the new ones replace
        // them.
        spinner.Active = !hasRanks;
        ranks.Active = hasRanks;
        VipResults.Ask(this, LastRank, UpdateScrollView);
    }

    private void UpdateScrollView(VipLeaderboardDataRes answer)
    {
        var own = UserManager.I.userData!.gameCode;
        var members = (answer.MemberList ?? []).Select(member => new VipLeaderboardScrollData(member, member.GameCode == own)).ToList();
        podium.Show(answer.LastWeekTop3 ?? [], enters: !hasRanks);
        // The place counts from 1, and 0 means that the player is not in the list: found at index
        // 4 gives 5, and not found gives -1 + 1. It must run before hasRanks is set, or the first
        // ranks would come in without their animation.
        ranks.Show(members, enters: !hasRanks, ownPlace: members.FindLastIndex(static member => member.isOwn) + 1);
        endTimer.ShowTime(answer.TimeLeft);
        hasRanks = ranks.Active = true;
        spinner.Active = false;
    }

    private static void OpenLeaderboardInfoPopUp() => ModalManager.I.OpenInfoSheet(new("VIP_LEADERBOARD", new Sprite("vip/icon/laurel") { Size = new Vector2(190) },
    [
        new("VIP_LB_1", "VIP_LB_1_TEXT", Tray("vip/icon/tables", 96)),
        new("VIP_LB_2", "VIP_LB_2_TEXT", Tray("vip/drum/1", 92)),
        new("VIP_LB_3", "VIP_LB_3_TEXT", new InfoTray { Children = { MakeWinner() } }),
    ]));

    private static InfoTray Tray(string picture, float size) => new() { Children = { new Sprite(picture) { Size = new Vector2(size) } } };

    private static Avatar MakeWinner()
    {
        var winner = new Avatar { Size = new Vector2(76) };
        winner.Show(UserManager.I.userData!.GetPlayerMiniInfo());
        // Frame and level are set after Show, so that they hold over whatever it takes from the
        // player's own info: the picture is to have the laurel and no level.
        winner.SetFrame(VipResults.Laurel);
        winner.Level = 0;
        return winner;
    }
}
