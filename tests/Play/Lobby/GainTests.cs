/*
 * Brings gold and gems to a player in many ways and checks, through a PurseWatch that reads the
 * screen, how the figures move. Each Moment describes one source: what stands in the books before
 * sign-in, what changes behind his back, what the client begins and which buttons are pressed. The
 * theory runs it over a swift, a slow and a breaking line. The other tests cover a game's result,
 * a stake that is returned and a purchase at the table. A watch must be made before the gain,
 * since it compares with its first reading.
 */
using Ruzizezare.Client.Debugging;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Platform;
using Ruzizezare.Client.Progress;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Store;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Play.Table;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Server;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Cards;
using Ruzizezare.Server.Leagues;
using Ruzizezare.Server.Progress;
using Ruzizezare.Server.Users;
using Ruzizezare.Worlds;

namespace Ruzizezare.Play.Lobby;

/// <summary>Whatever brings gold or gems, and however the line is: the player sees them come, once.</summary>
public class GainTests
{
    private const string Gems = "ruz_store_gems_0.99usd";

    /// <summary>
    /// Kept by name because Moment is private: the public theory can only be handed the name, and
    /// looks the rest up here.
    /// </summary>
    private static readonly Dictionary<string, Moment> moments = new()
    {
        ["a gift of the server"] = new() { Books = static (books, account) => books.Give(account, gold: 500, gems: 5) },
        ["a day"] = new() { Begin = Open(ModalNames.DailyLoginBonusModal), Presses = ["Collect"] },
        ["a day, with an advert"] = new()
        {
            Begin = static () =>
            {
                ModalManager.I.OpenModal(ModalNames.DailyLoginBonusModal);
                ModalManager.I.OpenModal(nameof(DailyCollectModal));
                AdRequests.ClaimDailyBonus(day: 0);
            },
        },
        ["a day, when the player has left"] = new()
        {
            Begin = static () =>
            {
                // The claim is sent and all pages are closed in the same step, so the gain arrives
                // when the page that asked for it is gone.
                ModalManager.I.OpenModal(ModalNames.DailyLoginBonusModal);
                AdRequests.ClaimDailyBonus(day: 0);
                ModalManager.I.CloseAllModals();
            },
        },
        ["a purchase"] = new() { Begin = static () => PurchaseManager.I.BuyProductID(Gems) },
        ["a level"] = new() { Begin = static () => Rise(to: 2), Experience = 0 },
        ["four levels"] = new() { Begin = static () => Rise(to: 5), Experience = 0 },
        ["quests"] = new()
        {
            Before = static (books, account) => books.Change<QuestRecord>(account, static record => record.Quests.ForEach(static quest => (quest.questState, quest.currentProgress) = (QuestState.Completed, quest.maxProgress))),
            Begin = Open(ModalNames.DailyQuestModal),
            Presses = ["Claim"],
        },
        ["lucky dice"] = new()
        {
            Before = static (books, account) => books.Change<LuckyDiceRecord>(account, static dice => dice.Held = ["AN1_B2:1", "AN1_B2:2", "AN1_B2:3"]),
            Begin = Open(ModalNames.RezezErerModal),
            Presses = ["Roll"],
        },
        ["a card"] = new() { Begin = Open(ModalNames.DuruvIzizModal), Presses = ["Card1", "Take"] },
        ["a season's tier"] = new() { Begin = Open(ModalNames.SeasonPassModal), Presses = ["Take"] },
        ["a league's prize"] = new()
        {
            Before = static (books, account) => books.Change<LeagueRecord>(account, static record =>
            {
                (record.IsDue, record.LastPeriod, record.Data.lastTier) = (true, record.Period - 1, LeagueTierType.Bronze);
                // Small enough to tell the two rules of counting apart: 3 gems must be counted one
                // by one, 300 gold may go in bigger steps.
                record.Data.lastLeagueRewards = new() { ["gold"] = 300, ["gems"] = 3 };
            }),
            IsPaidAtSignIn = true,
        },
    };

    /// <summary>
    /// Pairs each moment with each line: twelve names and three lines make 36 cases. A new entry in
    /// the table is tested without further work.
    /// </summary>
    public static TheoryData<string, Line> Moments()
    {
        var all = new TheoryData<string, Line>();
        foreach (var moment in moments.Keys)
            foreach (var line in Enum.GetValues<Line>())
                all.Add(moment, line);
        return all;
    }

    [Theory]
    [MemberData(nameof(Moments))]
    public async Task TheFigureCountsUpOnceAndNeverJumpsBack(string name, Line line)
    {
        var moment = moments[name];
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, IsDevelopment = true, HasBots = false });
        var (cable, view) = (new Cable(server), new ServerView(server));
        using var player = new TablePlayer(cable, seed: 1);
        // Experience and games are set first and loaded by signing in, so that the purse read next
        // is that of the finished starting point.
        view.Change(player.Device, (books, account) => books.Change<Profile>(account, profile => (profile.Xp, profile.Games.gamesPlayed) = (moment.Experience, 5)));
        SignInAgain(player);
        // Read before the moment's own preparation, because a league's prize is paid during the
        // sign-in that follows and must count as gain.
        var before = player.Purse;
        view.Change(player.Device, moment.Before);
        SignInAgain(player);
        // Made before the lobby is loaded, so that the first figure the lobby shows is also the
        // first one noted.
        var watch = new PurseWatch(player);
        player.Do(static () => Stage.Current.Scenes.Load(SceneNames.Home));
        // Where the gain comes with the sign-in, the page that tells of it must stay open for GoOn
        // to answer.
        if (!moment.IsPaidAtSignIn)
            CloseWhatComesUp(player);

        // Slowed only now, so that the preparation takes no longer on a bad line.
        cable.Route.Slowness = TimeSpan.FromSeconds(line == Line.Swift ? 0 : 1);
        view.Change(player.Device, moment.Books);
        player.Do(moment.Begin);
        // Swift and slow lines count as cut already, so the loop below cuts only a breaking one,
        // and only once.
        var isCut = line != Line.Breaks;
        // Gives up after 40 rounds of 0.8 seconds, which is 32 seconds. It stops sooner when the
        // purse has changed and the screen has caught up with it.
        for (var i = 0; i < 40 && !(player.Purse != before && watch.Reads(player.Purse)); i++)
        {
            player.Live(.8);
            var hasPressed = moment.GoOn(player);
            // A moment with named buttons is cut right after the first press that found one. A
            // purchase names none, so it is cut in the first round, 0.8 seconds after it began.
            if (isCut || !hasPressed && moment.Presses.Length > 0)
                continue;
            cable.Cut();
            isCut = true;
        }
        // Goes on watching after the figure is right, so that a second payment or a fall back
        // would still be noted.
        player.Live(4);
        watch.AssertCountedUp(before, view.GetPurse(player.Device));
        // Needed beside the watch, which would be content with a single unchanged figure if
        // nothing had been gained.
        Assert.NotEqual(before, player.Purse);
    }

    /// <summary>The server has paid when the last move has still to be shown.</summary>
    [Theory]
    [InlineData(Line.Swift)]
    [InlineData(Line.Slow)]
    [InlineData(Line.Breaks)]
    public async Task NoPurseTellsOfAResultBeforeTheBoardDoes(Line line)
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, IsDevelopment = true });
        var cable = new Cable(server);
        using var player = new TablePlayer(cable, seed: 1);
        player.Do(static () => GameManager.I.Init(LastCheckers.OpenGame(1, 1, 1)));
        player.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the game");
        cable.Route.Slowness = TimeSpan.FromSeconds(line == Line.Swift ? 0 : 1);
        var (watch, before) = (new PurseWatch(player), player.Purse);
        while (player.Ask(static () => GameManager.I.gameState != GameState.Over))
        {
            // The purse may change while the game is still being shown, but then the last figure
            // on the screen must be the old one.
            Assert.True(player.Purse == before || watch.Reads(before));
            player.PlayOn();
            // The purse has changed and the game is not seen to be over, so the result must
            // survive a new connection too.
            if (line == Line.Breaks && player.Purse != before)
                cable.Cut();
        }
        player.Live(4);
        Assert.True(player.Purse != before && watch.Reads(player.Purse));

        // New levels can be celebrated beside the result. A click keeps him there: the next game would begin by itself while gems still fly.
        player.Click<GameEndScreen>(static _ => true, "on the result");
        player.Do(static () => Rise(to: 3));
        player.WaitFor(static () => ModalManager.I.IsModalOpenByName(ModalNames.LevelupModal), "to see the first level");
        player.Do(static () => UserManager.I.CelebrateNow()); // a second click
        // Several levels may follow one another, so Enter is pressed each second until no level
        // page is left.
        while (player.Ask(static () => ModalManager.I.IsModalOpenByName(ModalNames.LevelupModal)))
        {
            player.Live(1);
            player.Press(Key.Enter);
        }
        player.Live(6);
        // Covers the whole way from before the game, with the winnings and the gifts for the
        // levels in one rising row.
        watch.AssertCountedUp(before, new ServerView(server).GetPurse(player.Device));
    }

    /// <summary>Nobody was found to play with.</summary>
    /// <param name="prize">What the lobby still has to show him. That does come as a gain, and not before.</param>
    [Theory]
    [InlineData(0, false)]
    [InlineData(500, false)]
    [InlineData(500, true)]
    public async Task AStakeThatComesBackIsNoGain(int prize, bool isOnTicket)
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, HasBots = false });
        using var player = new TablePlayer(server, seed: 1);
        player.Do(static () => Stage.Current.Scenes.Load(SceneNames.Home));
        CloseWhatComesUp(player);
        var (watch, before, view) = (new PurseWatch(player), player.Purse, new ServerView(server));
        // Comes after the watch and the first reading; the ticket is counted in the owned pair
        // below and not in the gold.
        if (isOnTicket)
            player.TakeTicket(view);
        if (prize > 0)
        {
            // An entry that waits without end holds up the lobby's queue. The prize reaches the
            // purse, while its showing stays behind this entry.
            player.Do(static () => WaitlistManager.I.QueueInLobby(WaitlistType.Reward, static () => { }, waitInSecs: float.PositiveInfinity));
            view.Change(player.Device, (books, account) => books.Give(account, gold: prize));
            player.WaitFor(() => player.Purse != before, "for the prize");
        }
        // Purse and tickets are taken together, so that the wait below notices the payment
        // whichever of them the stake is taken from.
        var owned = (player.Purse, player.Tickets);
        player.SitDown(showsSearch: true);
        player.WaitFor(() => (player.Purse, player.Tickets) != owned, "to pay");
        player.Click<Button>(static button => button is { Name: "CancelSearch", InvitesClick: true }, "Cancel");
        player.WaitFor(static () => GameHelper.IsActiveScene(SceneNames.Home), "to be home");
        player.Live(4);
        Assert.Equal(owned, (player.Purse, player.Tickets));
        // With a prize of 500 he owns 500 more than the screen says, and it must go on saying the
        // old figure: neither stake nor prize may move it here.
        watch.AssertUnchanged(before);
    }

    /// <summary>There the panel and the choice of gifts both tell what he has.</summary>
    [Fact]
    public async Task WhatIsBoughtAtTheTableIsCountedThere()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, IsDevelopment = true });
        using var player = new TablePlayer(server, seed: 1);
        SignInAgain(player);
        player.SitDown();
        player.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the game");
        var (watch, before) = (new PurseWatch(player), player.Purse);
        player.Do(static () => PurchaseManager.I.BuyProductID(Gems));
        // Opens a second place that shows gems while they arrive. If it differed from the panel in
        // any watched frame, the watch would fail.
        player.ClickIcon("Gifts");
        player.WaitFor(() => player.Purse != before && watch.Reads(player.Purse), "for the gems");
        watch.AssertCountedUp(before, player.Purse);
    }

    /// <summary>
    /// Loads the player afresh, which brings changes made in the books to the client. The
    /// development launch is set before connecting; features, the purchase preference and the noted
    /// introduction follow when the user data is there.
    /// </summary>
    private static void SignInAgain(TablePlayer player)
    {
        player.Do(static () =>
        {
            UserManager.I.Reload();
            Launch.Current = Launch.Current with { IsDevelopment = true };
            Network.Connect();
        });
        player.WaitFor(static () => UserManager.I.userData != null, "to sign in");
        player.Do(static () =>
        {
            FeaturesHelper.RegisterAllStaticFeatures();
            GamePrefs.SetBool(DebugPrefs.CustomPurchase, true);
            IntroductionMemory.Note(Prefs.RezezErerFriendsFTUE);
        });
    }

    /// <summary>
    /// Pages may come up one after another, so closing is repeated each second for ten seconds
    /// instead of stopping at the first empty screen.
    /// </summary>
    private static void CloseWhatComesUp(TablePlayer player)
    {
        for (var i = 0; i < 10; i++)
        {
            player.Live(1);
            player.Do(static () => ModalManager.I.CloseAllModals());
        }
    }

    /// <summary>
    /// Returns the opening as an action and does not open anything yet: the table of moments is
    /// built before a player has a stage.
    /// </summary>
    private static Action Open(string page) => () => ModalManager.I.OpenModal(page);

    /// <summary>
    /// Asks for a level and its celebration only; the other fields are sent as -1. From no
    /// experience, 2 makes one new level and 5 makes four.
    /// </summary>
    private static void Rise(int to) =>
        TesterWish.Send(new() { gold = -1, gems = -1, level = to, showLevelup = true, accountAgeInSeconds = -1, userRating = -1, superBoostTime = -1 });

    /// <summary>
    /// Swift adds no delay, the other two add one second, and Breaks also cuts the connection once
    /// or more during the test.
    /// </summary>
    public enum Line
    {
        Swift,
        Slow,
        Breaks, // when the player has just pressed for it
    }

    /// <summary>
    /// The parts are used in a fixed order: Experience, Before, Books, Begin, then GoOn in each
    /// round. What is left out does nothing.
    /// </summary>
    private sealed record Moment
    {
        /// <summary>
        /// The moments about levels set this to 0, as otherwise the player would have no low level
        /// to rise from.
        /// </summary>
        public int Experience { get; init; } = 1_000_000;

        /// <summary>What must be so when the player signs in.</summary>
        public Action<Books, long> Before { get; init; } = static (_, _) => { };

        public bool IsPaidAtSignIn { get; init; }

        /// <summary>What happens behind his back.</summary>
        public Action<Books, long> Books { get; init; } = static (_, _) => { };

        public Action Begin { get; init; } = static () => { };

        /// <summary>By name.</summary>
        public string[] Presses { get; init; } = [];

        /// <summary>Presses what is there for it on the page, and agrees to everything that opens over that.</summary>
        public bool GoOn(TablePlayer player)
        {
            // True only when a named button was pressed; the caller times the cut by it. An Enter
            // below gives false.
            if (player.Ask(PressNext))
                return true;
            // With a single page open, Enter is held back if the moment names its buttons, so "a
            // card" waits for Card1 or Take. "Collect" is the exception, and so are pages that lie
            // over another.
            if (player.Ask(() => ModalManager.I.IsScreenCovered && !ModalManager.I.IsModalOpenByName(ModalNames.HudAnimModal) && (Presses.Length == 0 || ModalManager.I.OpenCount > 1 || Presses is ["Collect"])))
                player.Press(Key.Enter);
            return false;
        }

        private bool PressNext()
        {
            // Takes the first match in the order of the stage, not of Presses. A button under
            // another page does not count, though it may look active.
            var next = Stage.Current.Root.FindAll<Pressable>().FirstOrDefault(button => button is { IsActive: true, InvitesClick: true } && Presses.Contains(button.Name)
                && button.FindParent<BaseModal>() is { } page && ModalManager.I.IsTopModal(page));
            next?.Press();
            return next != null;
        }
    }
}
