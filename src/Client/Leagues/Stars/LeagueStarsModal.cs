/*
 * Shows a podium of three effects over a scrolling board and asks for more rows as the reader
 * nears the end. Data comes from LeagueStarsManager: Initialize starts a fetch and draws what is
 * there, and each of the manager's three events runs Setup again. Setup shows exactly one of
 * board, spinner and empty text, and Update reads the board's Active flag to know whether paging
 * makes sense. The podium shows a face only at the player's own place, and its buttons open the
 * announcement of that rank.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Leagues;

namespace Ruzizezare.Client.Leagues;

/// <summary>The board of the highest league. Its best three are announced at every table, which can be looked at here.</summary>
public sealed class LeagueStarsModal : BaseModal
{
    private const double PageEvery = 5;
    private const float NearEnd = .9f;

    /// <summary>
    /// Index 0 is rank 1. The sides here must agree with those in the constructor, which places the
    /// tops and the buttons by its own figures.
    /// </summary>
    private readonly EntryEffectUI[] _podiumEntryEffects = [new(278) { Left = 181 }, new(196) { Left = 24 }, new(196) { Left = 420 }];
    private readonly DynamicScrollView _leaderboardScroll = new() { Inset = 0 };
    private readonly Node _leaderboardBaseGo = new() { Left = 24, Right = 24, Surface = new PanelSurface(22) };
    private readonly Column _noLeaderboardBaseGo;
    private readonly Spinner _spinnerGo = new();
    /// <summary>
    /// The moment of the last request for a page. 0 means that the end may ask without waiting.
    /// </summary>
    private double _lastRefreshTime;

    public LeagueStarsModal()
    {
        isFullScreenModal = true;
        _leaderboardBaseGo.Children.Add(new Node { Inset = 0, Clips = true, ClipRadius = 22, Children = { _leaderboardScroll } });
        var podium = new Node { Left = 0, Top = 0, Width = 640, Height = 400, KeepsDirection = true };
        // Index gives 0, 1, 2 and (i + 1) % 3 turns them into 1, 2, 0, so the winner is added
        // last. His effect spans 181 to 459 and reaches into its neighbours, which span 24 to 220
        // and 420 to 616.
        foreach (var (i, (top, side)) in new[] { (158f, 196f), (158f, 196f), (84f, 278f) }.Index())
            AddPlace(podium, (i + 1) % 3, top, side);
        Children.Add(container = new Node
        {
            Inset = 0,
            Surface = new StarSky(),
            CatchesPointer = true,
            Children =
            {
                podium,
                new Row
                {
                    Start = 32,
                    End = 32,
                    Top = 392,
                    Children = { new Locale("LEAGUE_STARS_DAYS") { Style = Styles.Label.OnPicture() with { Size = 18 }, Grow = 1 }, new Label("XP") { Style = Styles.Label.OnPicture() with { Size = 18 } } },
                },
                _leaderboardBaseGo.Between((426, 0), (1112, 1)),
                (_noLeaderboardBaseGo = new Column { Left = 64, Right = 64, Children = { new Locale("LEAGUE_STARS_EMPTY") { Style = Styles.Body, Align = Align.Center, Balances = true } } }.At(600, .4f)),
                new Row { Left = 0, Right = 0, Justify = Align.Center, Children = { _spinnerGo } }.At(600, .4f),
                new PageHead("LEAGUE_STARS", CloseModal, new IconButton(Icons.InformationVariant, OnClickInfo) { Name = "Info" }),
            },
        });
    }

    private static LeagueStarsManager Board => LeagueStarsManager.I;

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.LeagueStarsLeaderboardFetched] = eventsToListen[EventType.LeagueStarsAdditionalLeaderboardFetched] = _ => Setup();
        // A failure needs Setup too: the manager has cleared its flag by then, so the spinner
        // gives way to the empty text or the board known before.
        eventsToListen[EventType.LeagueStarsLeaderboardFetchFailed] = _ => Setup();
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        _leaderboardScroll.Offset = 0;
        _lastRefreshTime = 0;
        // What is known shows at once. All have played on since.
        Board.FetchInitialLeaderboard();
        // Comes after the fetch, whose flag decides between spinner and empty text when there is
        // no board yet.
        Setup();
    }

    protected override void Update()
    {
        base.Update();
        // Runs with every update, so it leaves early while the board is hidden or complete.
        if (!_leaderboardBaseGo.Active || !Board.AdditionalDataLeftToFetch)
            return;
        // With a MaxOffset of 1000 the end begins at 900. Leaving it resets the time, so coming
        // back asks at once, while staying there asks again only after more than 5 seconds, which
        // also repeats a failed page. A board too short to scroll has 0 for both and counts as
        // being at its end.
        if (_leaderboardScroll.Offset < NearEnd * _leaderboardScroll.MaxOffset)
            _lastRefreshTime = 0;
        else if (Stage.RealTime - _lastRefreshTime > PageEvery)
        {
            // Set whether or not the manager really sends, so a refused call waits its 5 seconds
            // as well.
            _lastRefreshTime = Stage.RealTime;
            Board.FetchAdditionalMembers();
        }
    }

    private void Setup()
    {
        var members = Board.CurrData.Leaderboard ?? [];
        var own = Board.CurrData.OurMember;
        // Both are needed: the rows below use own and its Member without another check.
        var hasBoard = members.Count > 0 && own?.Member != null;
        _spinnerGo.Active = !hasBoard && Board.LeaderboardFetchInProgress;
        // Reads the spinner's state, so it must follow the line above.
        _noLeaderboardBaseGo.Active = !hasBoard && !_spinnerGo.Active;
        _leaderboardBaseGo.Active = hasBoard;
        // Stands before the return, so that the podium is drawn even when there is no board.
        for (var i = 0; i < _podiumEntryEffects.Length; i++)
            _podiumEntryEffects[i].SetupWithoutPlaying(i + 1, PlayerAt(i + 1));
        if (!hasBoard)
            return;
        // The own row is told by its game code, not by its rank, since the list may not hold him
        // yet.
        var rows = members.ConvertAll(member => new LeagueStarsScrollData(member, member.Member?.gameCode == own!.Member!.gameCode));
        // A player who stands further down, or not on the board, comes last until his page is there.
        if (!rows.Exists(static row => row.isOwn))
            rows.Add(new(own!, isOwn: true));
        // Read before the rows are replaced and put back at the end, so that a new page does not
        // move the reader.
        var offset = _leaderboardScroll.Offset;
        _leaderboardScroll.SetData(rows);
        // Counts from 1: the own row at index 4 gives 5. A row is surely found, because one was
        // added above if none was there.
        _leaderboardScroll.PivotRank = rows.FindIndex(static row => row.isOwn) + 1;
        _leaderboardScroll.Offset = offset;
    }

    private void AddPlace(Node podium, int index, float top, float side)
    {
        var effect = _podiumEntryEffects[index];
        effect.Top = top;
        podium.Children.Add(effect);
        // For the winner this is left 292 and top 297.62. With 28 added, 292 makes 320, the middle
        // of the 640 wide podium.
        podium.Children.Add(new IconButton(Icons.Play, () => OnClickPodium(index + 1)) { Name = $"Show{index + 1}", Left = effect.Left + side / 2 - 28, Top = top + side * .79f - 6 });
    }

    /// <summary>The player himself, if he stands there: the others keep their faces for the table.</summary>
    private static PlayerMiniInfo? PlayerAt(int rank) => Board.GetOurMemberRank() == rank ? Board.GetOurMemberInfo() : null;

    /// <summary>
    /// Goes by rank, from 1, and hands on no player unless the place is his own.
    /// </summary>
    private static void OnClickPodium(int rank) => ModalManager.I.OpenModal(ModalNames.EntryEffectModal, new EntryEffectModalData(EntryEffectUI.IdOf(rank), PlayerAt(rank)));

    private static void OnClickInfo() => ModalManager.I.OpenInfoSheet(new("LEAGUE_STARS", MakeStar(),
    [
        new(GetWayIn(LeagueManager.Table.HighestTier), "LEAGUE_STARS_STEP_1_TEXT", Tray(LeagueNames.FlagOf(LeagueManager.Table.HighestTier), new(88, 100))),
        new("LEAGUE_STARS_STEP_2", "LEAGUE_STARS_STEP_2_TEXT", Tray("modes/weeks/won", new(72))),
        new("LEAGUE_STARS_STEP_3", "LEAGUE_STARS_STEP_3_TEXT", Tray("modes/stars/versus", new(84))),
    ]));

    /// <summary>The host may have fewer leagues, and then another one is the highest.</summary>
    private static string GetWayIn(LeagueTierType highest) =>
        highest == LeagueTierType.Titan ? "LEAGUE_STARS_STEP_1" : LocaleManager.I.GetLocaleString("LEAGUE_UP_TO", LeagueNames.AsValue(highest));

    private static EntryEffectUI MakeStar()
    {
        var star = new EntryEffectUI(200);
        // Set up at rest, so opening the sheet makes no sound.
        star.SetupWithoutPlaying(1, PlayerAt(1));
        return star;
    }

    private static InfoTray Tray(string picture, Vector2 size) => new() { Children = { new Sprite(picture) { Size = size } } };
}
