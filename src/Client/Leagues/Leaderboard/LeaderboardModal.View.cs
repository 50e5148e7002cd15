/*
 * Builds the leaderboard dialog once in the constructor and refills the same nodes through Show. A
 * chosen tab or the end of the countdown calls RefreshLeaderboard, while Show turns a page of
 * data, or null, into podium, list, panel and spinner states. The field hasGrown links the two: it
 * lets the podium grow once and keeps it still from then on.
 */
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Leagues;

namespace Ruzizezare.Client.Leagues;

public sealed partial class LeaderboardModal
{
    private readonly SlidingTabsHandler tabs = new() { Left = 24, Right = 24, Top = 100, Tabs = [new("GLOBAL"), new("NATIONAL"), new("FRIENDS")] };
    private readonly TimeChip endCountDown = new();
    private readonly LeaderboardPodium lastWeekTop3 = new();
    private readonly DynamicScrollView scrollView = new() { Inset = 0 };
    private readonly Node list = new() { Left = 16, Right = 16, Surface = new PanelSurface(22) };
    private readonly Spinner spinner = new();
    /// <summary>
    /// All three panels start hidden, as MakePanel sets Active to false.
    /// </summary>
    private readonly EmptyPanel inviteFriendsInfo = MakePanel("LB_INVITE_FRIENDS"), noLeaderboardDataAvailable = MakePanel("LB_NOT_AVAILABLE");
    private readonly EmptyPanel chooseCountry = MakePanel("LB_CHOOSE_COUNTRY", new Button("COUNTRY", static () => ModalManager.I.OpenModal(ModalNames.SelectCountryModal)) { Name = "Country", Kind = ButtonKind.Second, MinWidth = 220 });
    /// <summary>
    /// Set by the first data shown or by a change of tab, and never cleared while this dialog
    /// lives.
    /// </summary>
    private bool hasGrown;

    public LeaderboardModal()
    {
        isFullScreenModal = true;
        endCountDown.Timer.TimeUp = RefreshLeaderboard;
        // The flag is set before the refresh, so the podium does not grow again for the new tab's
        // data.
        tabs.TabSelected += _ =>
        {
            hasGrown = true;
            RefreshLeaderboard();
        };
        // The clip radius equals that of the panel's surface, so scrolled rows don't stick out at
        // the rounded corners.
        list.Children.Add(new Node { Inset = 0, Clips = true, ClipRadius = 22, Children = { scrollView } });
        // Page head and tabs come last and so lie over the podium and the list.
        Children.Add(container = new Node
        {
            Inset = 0,
            Surface = new LampTable("", 480, .72f) { Edge = 256 },
            CatchesPointer = true,
            Children =
            {
                lastWeekTop3.At(0, LampTable.Share),
                new LastWeekButton(OnOpenLastWeekResults) { Start = 24 }.At(176, 0),
                new Locale("LB_COUNTS") { Style = Styles.Small.OnPicture() with { Color = Palette.Mist200 }, Start = 28 }.At(487, LampTable.Share),
                list.Between((528, LampTable.Share), (1112, 1)),
                inviteFriendsInfo.At(600, LampTable.Share), noLeaderboardDataAvailable.At(600, LampTable.Share), chooseCountry.At(600, LampTable.Share),
                new Row { Left = 0, Right = 0, Justify = Align.Center, Children = { spinner } }.At(640, LampTable.Share),
                new PageHead("LEADERBOARD", CloseModal, endCountDown, new IconButton(Icons.InformationVariant, LeaderboardInfoSheet.Open) { Name = "Info" }),
                tabs,
            },
        });
    }

    /// <param name="hasNobody">There is no other player to compare with, and a panel tells what to do about it.</param>
    private void Show(LeaderboardData? data, bool hasNobody)
    {
        // Null data means that no page is there yet: list and "not available" panel both stay
        // hidden, and the spinner keeps its state.
        var own = UserManager.I.userData!.gameCode;
        var members = data?.memberList ?? [];
        // This can turn the spinner off but never on.
        spinner.Active &= !hasNobody;
        // An empty page counts as not available, unlike a page that is still null.
        noLeaderboardDataAvailable.Active = !hasNobody && data != null && members.Count == 0;
        list.Active = !hasNobody && members.Count > 0;
        endCountDown.ShowTime(LeaderboardManager.Own!.leaderboardTimeLeft);
        // Must run before hasGrown is updated below, or the podium would never grow at all.
        lastWeekTop3.Show(data?.lastWeekTop3 ?? [], grows: data != null && !hasGrown);
        hasGrown |= data != null;
        // Past this point data is not null, because an active list needs members. A hidden list
        // keeps its old rows.
        if (!list.Active)
            return;
        var rows = members.ConvertAll(member => new LeaderboardScrollData(member, member.gameCode == own));
        // A player who has done nothing yet, or stands further down, is the last.
        if (!rows.Exists(static row => row.isOwn))
            rows.Add(new(new() { gameCode = own, rank = data!.selfRank, score = data.selfScore }, isOwn: true));
        // Kept and put back around SetData, so a refresh leaves the player where he had scrolled
        // to.
        var offset = scrollView.Offset;
        scrollView.SetData(rows);
        // A place in the list counted from 1, not the rank: with 100 members and the player added
        // at the end it is 101, even if his rank is 5000. The own row exists by now, so this is
        // never 0.
        scrollView.PivotRank = rows.FindIndex(static row => row.isOwn) + 1;
        scrollView.Offset = offset;
    }

    /// <summary>
    /// Each call makes a new sprite, as the panels stand in the tree side by side. Without an
    /// action the panel has no button.
    /// </summary>
    private static EmptyPanel MakePanel(string text, Button? action = null) => new(new Sprite("lobby/leaderboard") { Size = new Vector2(126, 114) }, text, action) { Left = 64, Right = 64, Active = false };

    /// <summary>A small plate that leads to how the last week went.</summary>
    private sealed class LastWeekButton : Pressable
    {
        /// <summary>
        /// Sets up the whole plate here; the label takes the free width and shrinks to stay on one
        /// line, which leaves room for the arrow.
        /// </summary>
        public LastWeekButton(Action clicked)
        {
            (Name, Height, Width, CatchesPointer, Surface) = ("LastWeek", 44, 170, true, new ChipSurface());
            Children.Add(new Row
            {
                Inset = 0,
                Padding = (14, 0, 6, 0),
                Gap = 2,
                Children = { new Locale("LAST_WEEK") { Style = Styles.Small with { Weight = 700, Color = Palette.Ivory100 }, Grow = 1, MaxLines = 1, Shrinks = true }, new Sprite(Icons.ChevronRight) { Size = new Vector2(24), Tint = Palette.Brass300 } },
            });
            Clicked += clicked;
        }

        /// <summary>
        /// The plate gives way by 4 percent while pressed.
        /// </summary>
        protected override void Refresh() => Scale = new Vector2(IsPressed ? .96f : 1);
    }
}
