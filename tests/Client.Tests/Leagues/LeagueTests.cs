/*
 * Plays the league from the client's side, mostly against a real GameServer that StartAsync sets
 * up for each test. OnlineStage.PlayAsync runs one client session; several sessions in a test
 * share the server and the folder, so what one leaves behind is found by the next. The server
 * takes its date from the Days clock, and a test ends a league period by raising Count. Tours are
 * steered through GamePrefs, which must be set before the league page opens. The announcement of
 * star players is also tested on a bare StageDriver, without a server.
 */
using Ruzizezare.Client.Debugging;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Leagues;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Tests.Core;
using Ruzizezare.Client.Tests.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;
using Ruzizezare.Server;
using Ruzizezare.Worlds;

namespace Ruzizezare.Client.Tests.Leagues;

public sealed class LeagueTests : IDisposable
{
    /// <summary>
    /// Holds the client's files and, under "server", the server's. xUnit makes a new instance of
    /// the class for each case, so no case sees another's data.
    /// </summary>
    private readonly DataFolder folder = new();
    /// <summary>
    /// The server holds this same object, so a change to Count here is a change of its date.
    /// </summary>
    private readonly Days clock = new();

    public void Dispose() => folder.Dispose();

    /// <summary>Once while he looks on, and once while he is away.</summary>
    [Fact]
    public async Task APeriodThatEndsIsToldOnceAndPaidOnce()
    {
        await using var server = await StartAsync();
        // Lives outside the sessions, because each of them compares the gold with what the one
        // before left.
        long purse = 0;
        await OnlineStage.PlayAsync(server, folder.Path, driver =>
        {
            // Both tours are marked as dealt with, so that none gets in the way of the result.
            GamePrefs.SetBool(Prefs.LeagueStarsFtueComplete, true);
            GamePrefs.SetBool(Prefs.InitiatedLeagueFtue, true);
            Score(driver, 5000);
            var before = UserManager.I.userData!.gold;
            clock.Count++;
            // The server's date alone does not tell the client that the period is over. Its own
            // countdown is cut to a hundredth of a second so that it runs out now.
            LeagueManager.Own!.leagueDailyTimeLeft = .01;
            driver.LiveUntil(static () => ModalManager.I.IsModalOpenByName(ModalNames.LeagueDelightModal), "Nobody tells of the result.");
            // The actual side also stores the new gold in purse, from which the next session
            // reckons. First place in Bronze must have led to Silver and paid Bronze's reward.
            Assert.Equal((LeagueTierType.Silver, before + LeagueManager.Table.GetRewardsForRank(1, LeagueTierType.Bronze)), (LeagueManager.Own.Tier, purse = UserManager.I.userData.gold));
            CloseResult(driver);
            // Gives him a score in the Silver group too, so that the period which ends in his
            // absence has a first place to pay.
            Score(driver, 4000);
        });
        // The day changes between two sessions, so no countdown of a client takes part: the result
        // has to come from the server at the next start.
        clock.Count++;
        await OnlineStage.PlayAsync(server, folder.Path, driver =>
        {
            driver.LiveUntil(static () => ModalManager.I.IsModalOpenByName(ModalNames.LeagueDelightModal), "Nobody tells of the result.");
            // The += raises purse while the expected pair is built, so the last session compares
            // with the total after both payments.
            Assert.Equal((LeagueTierType.Gold, purse += LeagueManager.Table.GetRewardsForRank(1, LeagueTierType.Silver)), (LeagueManager.Own!.Tier, UserManager.I.userData!.gold));
            driver.Live(2);
            var result = driver.Stage.Root.Find<LeagueDelightModal>()!;
            var flag = result.FindAll<Sprite>().Single(static sprite => sprite is { IsActive: true, PictureName: "progress/flag/3" });
            var name = result.FindAll<Locale>().Single(static text => text is { IsActive: true, LocaleTag: "Gold" });
            // Flag and name belong to the same tier and must stand at nearly the same height, at
            // most 20 units apart.
            Assert.InRange(flag.WorldPosition.Y - name.WorldPosition.Y, -20, 20);
            CloseResult(driver);
        });
        await OnlineStage.PlayAsync(server, folder.Path, driver =>
        {
            // The date has not moved since the last session. Ten seconds give a result told twice,
            // or paid twice, time to show itself.
            driver.Live(10);
            Assert.Equal((false, purse), (ModalManager.I.IsModalOpenByName(ModalNames.LeagueDelightModal), UserManager.I.userData!.gold));
        });
    }

    [Fact]
    public async Task TheTourLetsAFriendBeAnsweredAndGoesOn()
    {
        await using var server = await StartAsync();
        await OnlineStage.PlayAsync(server, folder.Path, static driver =>
        {
            ModalManager.I.OpenLeagueModal();
            driver.LiveUntil(static () => Explains("LEAGUE_PROMOTION_FTUE"), "No tour begins.");
            // The toast comes in the middle of the tour's first sentence, where the tour could
            // swallow the click meant for it.
            ModalManager.I.OpenModal(ModalNames.GameToast, new GameToastParams { uniqueId = "ada", playerName = "Ada", message = "IS_ONLINE_CHALLENGE", redBtnName = "LATER", redBtnAction = static _ => { } });
            // TryClick is repeated until it succeeds, since the button may not be reachable in the
            // first frames.
            driver.LiveUntil(() => driver.TryClick(driver.Stage.Root.Find<GameToast>()!.FindAll<Button>().Single(static button => button is { IsActive: true, Text: "LATER" })), "Nobody can answer.");
            driver.LiveUntil(static () => Explains("LEAGUE_PROMOTION_FTUE"), "The tour does not go on.");
            driver.LiveUntil(static () => GamePrefs.GetBool(Prefs.LeagueFtueComplete), "It does not end.");

            // Compares the locale tag and not the written text, so the check does not depend on
            // the language.
            static bool Explains(string text) => Stage.Current.Root.FindAll<Locale>().Any(sentence => sentence.IsActive && sentence.LocaleTag == text);
        });
    }

    [Fact]
    public async Task WhoeverIsToldOfTheBestSeesHisGroupMeanwhile()
    {
        await using var server = await StartAsync();
        await OnlineStage.PlayAsync(server, folder.Path, static driver =>
        {
            GamePrefs.SetBool(Prefs.InitiatedLeagueFtue, true);
            ModalManager.I.OpenLeagueModal();
            // Both conditions must hold in the same frame: rows in the list while the stars tour
            // is still unfinished. Checked one after the other, they would also pass if the list
            // filled only after the tour.
            driver.LiveUntil(static () => !GamePrefs.GetBool(Prefs.LeagueStarsFtueComplete) && Stage.Current.Root.Find<LeagueModal>()!.Find<DynamicScrollView>()!.ScrollData.Count > 0, "He sees nobody.");
        });
    }

    [Fact]
    public async Task WhoeverFollowsTheHandToTheBestIsNotLedThereAgain()
    {
        await using var server = await StartAsync();
        await OnlineStage.PlayAsync(server, folder.Path, static driver =>
        {
            GamePrefs.SetBool(Prefs.InitiatedLeagueFtue, true);
            ModalManager.I.OpenLeagueModal();
            driver.LiveUntil(Explains, "No tour begins.");
            driver.Live(1);
            // He presses the button himself while the sentence is still shown. That has to count
            // as having followed the tour.
            driver.Click(driver.Stage.Root.Find<LeagueModal>()!.FindAll<IconButton>().Single(static button => button.Name == "Stars"));
            driver.Live(1);
            Assert.True(ModalManager.I.IsModalOpenByName(ModalNames.LeagueStarsMainModal));
            ModalManager.I.CloseModalByName(ModalNames.LeagueStarsMainModal);
            // Back on the league page, the tour gets two seconds in which it could wrongly begin
            // again.
            driver.Live(2);
            Assert.False(Explains());

            static bool Explains() => Stage.Current.Root.FindAll<Locale>().Any(static sentence => sentence is { IsActive: true, LocaleTag: "LEAGUE_STARS_FTUE" });
        });
    }

    /// <summary>Whoever has seen enough of the tour finds his own group, and hears of later results.</summary>
    [Fact]
    public async Task ATourThatIsBrokenOffLeavesTheLeagueUsable()
    {
        await using var server = await StartAsync();
        await OnlineStage.PlayAsync(server, folder.Path, static driver =>
        {
            ModalManager.I.OpenLeagueModal();
            // True is given as the fallback, so a missing entry does not end the wait. It ends
            // only when the beginning tour has stored false.
            driver.LiveUntil(static () => !GamePrefs.GetBool(Prefs.LeagueFtueComplete, true), "No tour begins.");
            driver.Live(8);
            ModalManager.I.CloseModalByName(ModalNames.LeagueModal);
            // Closing the page in mid-tour must itself mark the tour as complete; nothing else is
            // clicked here.
            driver.LiveUntil(static () => GamePrefs.GetBool(Prefs.LeagueFtueComplete), "The tour is not over.");
            ModalManager.I.OpenLeagueModal();
            driver.LiveUntil(static () => LeagueManager.Own!.Members is { Count: 30 });
            driver.Live(1);
            var rows = driver.Stage.Root.Find<LeagueModal>()!.Find<DynamicScrollView>()!.ScrollData;
            Assert.Equal(32, rows.Count); // 30 players in two zones

            // The flags roll up to make room for whom he looks at, and come back.
            var page = driver.Stage.Root.Find<LeagueModal>()!;
            Assert.True(ShowsSeason());
            Scroll(-400);
            Assert.False(ShowsSeason());
            // Dragged further than the 400 before, so that the list surely arrives at its top
            // again, where the season is shown.
            Scroll(900);
            Assert.True(ShowsSeason());

            bool ShowsSeason() => page.FindAll<Label>().Any(static label => label.IsActive && label.Text.StartsWith("Season", StringComparison.Ordinal));

            void Scroll(float distance)
            {
                var list = StageDriver.MiddleOf(page.Find<DynamicScrollView>()!);
                driver.Drag(list, list + new System.Numerics.Vector2(0, distance));
                // Leaves the list and the flags time to come to rest before the next look.
                driver.Live(1.5);
            }
        });
    }

    /// <summary>The new rank comes behind the result, and still the page tells of it.</summary>
    /// <param name="level">With which the league opens. A new player may reach it by this very game.</param>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public async Task AWonGameShowsHowManyPlacesItHasBrought(int level)
    {
        await using var server = await StartAsync(level);
        await OnlineStage.PlayAsync(server, folder.Path, driver =>
        {
            if (level > 1)
            {
                // One point short of the level: with level 2 he starts the game still in level 1,
                // and the experience from this game opens the league to him.
                var xp = (int)ConfigManager.I.GetConfig<LevelConfig>().GetMinXpForLevel(level) - 1;
                TesterWish.Send(new() { gold = -1, gems = -1, level = 1, xp = xp, superBoostTime = -1, userRating = -1, seasonPassTier = -1 });
                driver.LiveUntil(() => UserManager.I.userData!.xp == xp);
            }
            LeagueManager.Own!.RequestLeagueData();
            // With level 1 the group must be known before the game, or there is no old rank to
            // compare with. With level 2 the league is still closed, so there is nothing to wait
            // for.
            driver.LiveUntil(() => level > 1 || LeagueManager.Own.Members != null);
            GameManager.I.Init(new GameConfiguration { gameMode = GameMode.Public, gameType = GameType.Dudar, roomType = RoomType.Classic, roomCost = 100, isRemoteGame = true }.Shorten(1, 7));
            var end = driver.PlayToTheEnd();
            // The new rank must be better by at least one place: from 12 before the game, 1 to 11
            // pass and 12 fails.
            Assert.InRange(LeagueManager.Own.currentLeagueRank, 1, LeagueManager.Own.RankBeforeGame - 1);
            var news = end.Find<Node>("league-1")!;
            driver.Skip();
            driver.Click(news.Find<Button>("Watch")!);
            driver.LiveUntil(static () => ModalManager.I.IsModalOpenByName(nameof(LeaguePositionUpdate)), "Nothing shows the way up.");
            // Nothing is clicked here, so the page has to close by itself.
            driver.LiveUntil(static () => !ModalManager.I.IsModalOpenByName(nameof(LeaguePositionUpdate)), "It does not go away.");
        });
    }

    /// <summary>The server's toss waits for it, and none is lost.</summary>
    [Theory]
    [InlineData(null, "LS_1")]
    [InlineData("LS_2", "LS_3")]
    public async Task TheBestAreAnnouncedBeforeTheirGame(string? own, string other)
    {
        await using var server = await StartAsync();
        await OnlineStage.PlayAsync(server, folder.Path, driver =>
        {
            GameManager.I.Init(new GameConfiguration { gameMode = GameMode.Public, gameType = GameType.Dudar, roomType = RoomType.Classic, roomCost = 100, isRemoteGame = true });
            // The effects can only be written to players who are there, and the opponent comes
            // later than the game.
            driver.LiveUntil(static () => GameManager.I.gameData?.GetOpponentPlayer() != null);
            (GameManager.I.gameData!.GetSelfPlayer()!.EntryEffectsId, GameManager.I.gameData.GetOpponentPlayer()!.EntryEffectsId) = (own, other);
            driver.LiveUntil(static () => ModalManager.I.IsModalOpenByName(ModalNames.VsEntryEffectModal), "Nobody is announced.");
            // While the announcement stands, the game must not have left Matching, although the
            // server may have gone on.
            Assert.Equal(GameState.Matching, GameManager.I.gameState);
            driver.LiveUntil(static () => GameManager.I.gameState == GameState.Active, "The game does not begin.");
            Assert.False(ModalManager.I.IsModalOpenByName(ModalNames.VsEntryEffectModal));
        });
    }

    /// <summary>A game may begin at any moment, and nothing would end the hum in it.</summary>
    [Theory]
    [InlineData(.05)]
    [InlineData(.22)]
    [InlineData(.4)]
    public void StarsThatAreNoLongerAnnouncedAreSilent(double after)
    {
        using var driver = new StageDriver(Catalog.From(typeof(VsEntryEffectModal).Assembly));
        ModalManager.I.OpenModal(ModalNames.VsEntryEffectModal, new VsEntryEffectModalData
        {
            TopEffectId = "LS_1",
            BottomEffectId = "LS_2",
            TopPlayer = new(),
            BottomPlayer = new(),
            TopPlaysFirst = true,
        });
        driver.Run(after);
        ModalManager.I.CloseModalByName(ModalNames.VsEntryEffectModal);
        // Forgets what sounded before the close, so that only sounds begun afterwards count.
        driver.Heard.Clear();
        driver.Run(2);
        Assert.DoesNotContain(AudioClipNames.entryEffectEntry, driver.Heard);
        // A loop begun before the close would no longer be in Heard, so the sounds still playing
        // are looked at as well.
        Assert.DoesNotContain(driver.Stage.Sound.Playing, static sound => sound.Loops && sound.Name == AudioClipNames.entryEffectLoop);
    }

    /// <summary>
    /// The level is the one at which the league unlocks; the default of 1 opens it to a new player.
    /// </summary>
    private Task<GameServer> StartAsync(int level = 1) => World.StartAsync(new ServerSettings
    {
        DataFolder = folder.File("server"),
        Clock = clock,
        Haste = 10,
        IsDevelopment = true,
        Tables = [new UnlockLevelConfig { version = 2, UnlockLevels = new() { [(int)FeatureType.LEAGUE] = level } }],
    });

    /// <summary>
    /// Returns once a member with exactly this score is in the group; while Members is null the
    /// loop goes on. The wish is sent in the first frame and again every 500 frames, which is every
    /// 10 seconds at .02 a frame.
    /// </summary>
    private static void Score(StageDriver driver, int score)
    {
        // A line that breaks on a busy machine takes a tester's wish along.
        for (var frame = 0; LeagueManager.Own!.Members?.Exists(member => member.score == score) != true; frame++)
        {
            if (frame % 500 == 0)
            {
                PayloadSender.Send(UserPayloadURI.AddCustomLeagueMember, new AddCustomLeagueMember { Payload = new() { ourScore = score } });
                LeagueManager.Own.RequestLeagueData();
            }
            driver.Live(.02);
            Assert.True(frame < 100_000, "The group does not know of it.");
        }
    }

    /// <summary>
    /// The result must already be open, for the first round clicks without asking. It clicks
    /// Continue again as long as the page stays, so it copes with a result that takes several
    /// steps.
    /// </summary>
    private static void CloseResult(StageDriver driver)
    {
        for (var open = true; open; open = ModalManager.I.IsModalOpenByName(ModalNames.LeagueDelightModal))
        {
            driver.Live(5);
            driver.Click(driver.Stage.Root.Find<LeagueDelightModal>()!.Find<Button>("Continue")!);
            driver.Live(1);
        }
    }

    /// <summary>
    /// Noon stands still until Count is raised, and each step is a whole day. Only the date is
    /// replaced: timers and timestamps of TimeProvider still follow the real clock.
    /// </summary>
    private sealed class Days : TimeProvider
    {
        public int Count;

        /// <summary>A Tuesday.</summary>
        public override DateTimeOffset GetUtcNow() => new DateTimeOffset(2026, 3, 3, 12, 0, 0, TimeSpan.Zero).AddDays(Count);
    }
}
