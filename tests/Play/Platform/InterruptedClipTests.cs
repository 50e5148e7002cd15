/*
 * Lets a player watch a clip to its end, disturbs the way from there to his reward and then checks
 * that the reward came once, and to the right account and day. Watch opens an offer and plays its
 * clip without closing it. The tests then close it with Escape, break or hinder the line through
 * the Cable, sign in anew or dispose the player, which closes his window. Several tests let one
 * TablePlayer follow another on the same data folder, so that the next one finds what the last one
 * left on disk. ServerView reads and changes the server's books directly.
 */
using Ruzizezare.Client.Platform;
using Ruzizezare.Client.Progress;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Play.Table;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Server;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Cards;
using Ruzizezare.Server.Progress;
using Ruzizezare.Server.Users;
using Ruzizezare.Worlds;

namespace Ruzizezare.Play.Platform;

/// <summary>A player has watched a clip to its end, and then something comes between him and his pay.</summary>
public sealed class InterruptedClipTests : IDisposable
{
    /// <summary>A box with one drawer looks the same after a clip as before.</summary>
    private static readonly ServerSettings settings = new()
    {
        Seed = 1,
        HasAdverts = true,
        Tables = [new AdRewardConfig { version = 99, rewardBox = new() { [1] = new() { [1] = new() { currencyType = GameCurrencyType.Gold, currencyCount = 150 } } } }],
    };

    /// <summary>
    /// xUnit makes a new instance of the class for each case, so cases do not see each other's
    /// files, while the players within one case share them.
    /// </summary>
    private readonly string folder = Directory.CreateTempSubdirectory("player").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    public enum Fate { WindowCloses, ProgramIsKilled, LineBreaks, ClaimIsLost, AnswerIsLost }

    /// <summary>
    /// Pays exactly once in each case: for the box a start of 1000 gold must end at 1150, where
    /// 1000 would mean a lost reward and 1300 a double one. The fates differ in how far the claim
    /// gets before the player goes: not sent at all, lost on its way out, or received by the server
    /// with its answer lost on the way back.
    /// </summary>
    [Theory]
    [InlineData(ModalNames.RewardBoxModal, 150, Fate.WindowCloses)]
    [InlineData(ModalNames.RewardBoxModal, 150, Fate.ProgramIsKilled)]
    [InlineData(ModalNames.RewardBoxModal, 150, Fate.LineBreaks)]
    [InlineData(ModalNames.AdBreakModal, 50, Fate.WindowCloses)]
    [InlineData(ModalNames.AdBreakModal, 50, Fate.LineBreaks)]
    [InlineData(ModalNames.AdBreakModal, 50, Fate.ClaimIsLost)]
    [InlineData(ModalNames.AdBreakModal, 50, Fate.AnswerIsLost)]
    [InlineData(nameof(DailyCollectModal), 500, Fate.LineBreaks)]
    [InlineData(nameof(DailyCollectModal), 500, Fate.AnswerIsLost)]
    public async Task AWatchedClipIsPaidOnce(string offer, int gold, Fate fate)
    {
        await using var server = await World.StartAsync(settings);
        var cable = new Cable(server);
        var disk = new Dictionary<string, byte[]>();
        var (before, device) = Visit(player =>
        {
            Watch(player, offer);
            // Keeps the files as they are when the clip has played, before anything that follows
            // can change them.
            disk = Directory.GetFiles(folder).ToDictionary(static file => file, File.ReadAllBytes);
            // Returning disposes the player while the clip still stands on the screen.
            if (fate == Fate.WindowCloses)
                return;
            if (fate == Fate.ClaimIsLost)
            {
                // The line goes mute before Escape closes the clip, so the claim sent by closing
                // it is lost although the client still believes itself connected.
                cable.Route.MuteUntil = InHalfAMinute();
                player.Press(Key.Escape);
                player.Live(1);
            }
            LoseLine(player, cable);
            if (fate != Fate.AnswerIsLost)
                return;
            // Closed while the line is away, so the claim has to wait for the next connection.
            player.Press(Key.Escape);
            cable.IsBroken = false;
            // The order matters. The slowness keeps the answer under way for long enough that the
            // client can be made deaf before it arrives, while the claim itself gets through.
            cable.Route.Slowness = TimeSpan.FromSeconds(1);
            player.WaitFor(static () => Network.IsConnected, "for the line");
            cable.Route.DeafUntil = InHalfAMinute();
            player.Live(2);
        });
        // Disposing the player may have saved more than a killed program could. Writing the old
        // contents back undoes that.
        if (fate == Fate.ProgramIsKilled)
            foreach (var (file, content) in disk)
                File.WriteAllBytes(file, content);
        cable.IsBroken = false;
        // The first time he leaves again before he can hear of it.
        foreach (var seconds in new[] { 0, 60, 60 })
        {
            Visit(player => player.Live(seconds));
            cable.World.Pass(TimeSpan.FromMinutes(1));
        }
        Assert.Equal(before + gold, new ServerView(server).GetPurse(device).Gold);

        TimeSpan InHalfAMinute() => cable.World.Clock.Now + TimeSpan.FromSeconds(30);

        (long Gold, string Device) Visit(Action<TablePlayer> spend)
        {
            using var player = new TablePlayer(cable, seed: 1, dataFolder: folder);
            var found = player.Purse.Gold;
            spend(player);
            return (found, player.Device);
        }
    }

    /// <summary>The server cannot tell a second one from the first.</summary>
    [Fact]
    public async Task AClipForAReRollCountsOnceIfTheWindowClosesBeforeTheAnswer()
    {
        await using var server = await World.StartAsync(settings);
        var view = new ServerView(server);
        var device = "";
        // The first player sends a claim and is gone at once, without living on for an answer. The
        // second only signs in, which gives the client its chance to send the claim again.
        foreach (var isFirst in new[] { true, false })
        {
            using var player = new TablePlayer(server, seed: 1, dataFolder: folder);
            device = player.Device;
            player.Live(1);
            if (!isFirst)
                continue;
            view.Change(device, AskForTwoClips);
            player.Do(static () => AdRequests.Claim(new() { rewardType = (int)AdRewardType.FreeFirstReroll, betAmount = 100 }));
        }
        Assert.Equal(1, view.Change(device, static (books, account) => books.Read<QuestRecord>(account).Quests.Single(static quest => quest.questID == "ads_2").currentProgress));
    }

    /// <summary>His machine has slept, and the clip still stands on the screen.</summary>
    [Fact]
    public async Task AClipCountsOnceIfItClosesAfterTheNextSignIn()
    {
        await using var server = await World.StartAsync(settings);
        using var player = new TablePlayer(server, seed: 1);
        Watch(player, ModalNames.RewardBoxModal);
        new ServerView(server).Change(player.Device, AskForTwoClips);
        // Starts a new sign-in under the open clip. Escape comes only after it is done, so the
        // closing clip meets user data that was loaded after it began.
        player.Do(static () =>
        {
            UserManager.I.Reload();
            Network.Connect();
        });
        player.WaitFor(static () => UserManager.I.userData != null, "to sign in");
        player.Live(1);
        player.Press(Key.Escape);
        player.Live(1);
        // No clip is open any more, and the quest stands at 1 of 2.
        Assert.Equal((0, 1), player.Ask(static () => (AdsManager.I.AdsOpen, DailyQuestManager.I.GetQuestData().Single().currentProgress)));
    }

    /// <summary>After ten seconds without an answer he may watch another clip, but only where there is something left for it, also if he opens the page anew.</summary>
    [Theory]
    [InlineData(ModalNames.RewardBoxModal, 2, 150 + 250, 2)]
    [InlineData(nameof(DailyCollectModal), 1, 500, 0)]
    public async Task EveryClipIsPaidThatIsWatchedWhileTheLineStalls(string offer, int clips, int gold, int emptyDrawers)
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1 });
        var cable = new Cable(server);
        using var player = new TablePlayer(cable, seed: 1);
        var before = player.Purse.Gold;
        Watch(player, offer);
        // The client hears nothing for 20 seconds. About 13 of them have passed when the page is
        // open again, so the answer to the first claim is still out and the page must judge by
        // what the client knows itself.
        cable.Route.DeafUntil = cable.World.Clock.Now + TimeSpan.FromSeconds(20);
        player.Press(Key.Escape);
        player.Live(11);
        player.Do(() => ModalManager.I.CloseModalByName(offer));
        player.Live(1);
        player.Do(() => ModalManager.I.OpenModal(offer));
        player.Live(1);
        var watched = 1;
        // Fails quietly when no button invites a click, which is the expected outcome for the
        // daily reward.
        if (player.TryClick<WatchAdButton>(static button => button.InvitesClick))
        {
            watched++;
            WatchToTheEnd(player);
            player.Press(Key.Escape);
        }
        player.Live(20);
        Assert.Equal((clips, before + gold), (watched, player.Purse.Gold));
        Assert.Equal(emptyDrawers, player.Ask(static () => Stage.Current.Root.FindAll<Sprite>().Count(static sprite => sprite is { IsActive: true, PictureName: "vip/box/tick" })));
    }

    /// <summary>The next one has begun when the line is back, and its own reward is still there to be taken.</summary>
    [Fact]
    public async Task AClipForTheDaysRewardIsPaidForTheDayOnWhichItWasWatched()
    {
        await using var server = await World.StartAsync(settings);
        var (cable, view) = (new Cable(server), new ServerView(server));
        // The first visit is there to create the account, whose streak can then be set in the
        // books. The next visit loads it.
        using (var player = new TablePlayer(cable, seed: 1, dataFolder: folder))
            view.Change(player.Device, static (books, account) => books.Change<DailyLoginRecord>(account, static day => day.Streak = 7));
        long before;
        using (var player = new TablePlayer(cable, seed: 1, dataFolder: folder))
        {
            before = player.Purse.Gold;
            Watch(player, nameof(DailyCollectModal));
            LoseLine(player, cable);
        }
        cable.IsBroken = false;
        // The clip was watched before this step and is claimed after it, on another day.
        cable.World.Pass(TimeSpan.FromDays(1));
        using (var player = new TablePlayer(cable, seed: 1, dataFolder: folder))
        {
            player.Live(5);
            // The watched day brings 2 * 2500 = 5000. The claim below then adds the new day's own
            // 250, which makes 5250 in all and shows that the clip did not use it up.
            Assert.Equal(before + 2 * 2500, player.Purse.Gold);
            player.Do(static () => UserManager.I.userData!.Part<Client.Progress.DailyLogin>().Claim(static _ => { }));
            player.Live(5);
            Assert.Equal(before + 2 * 2500 + 250, player.Purse.Gold);
        }
    }

    [Fact]
    public async Task AClipForASecondCardIsPaidAlsoIfThereAreNewCards()
    {
        await using var server = await World.StartAsync(settings);
        var (cable, view) = (new Cable(server), new ServerView(server));
        using (var player = new TablePlayer(cable, seed: 1, dataFolder: folder))
            view.Change(player.Device, static (books, account) => books.Change<Profile>(account, static profile => profile.Xp = 1_000_000));
        Purse[] due;
        using (var player = new TablePlayer(cable, seed: 1, dataFolder: folder))
        {
            // The card can be pressed only once it invites a click, hence the wait between opening
            // the page and pressing.
            player.Do(static () => ModalManager.I.OpenModal(ModalNames.DuruvIzizModal));
            player.WaitFor(() => player.TryFind<Pressable>(static card => card is { Name: "Card1", InvitesClick: true }), "for the cards");
            player.Do(static () => Stage.Current.Root.FindAll<Pressable>().First(static card => card.Name == "Card1").Press());
            player.Click<WatchAdButton>(static button => button.InvitesClick, "the clip");
            player.WaitFor(static () => AdsManager.I.AdsOpen > 0, "for the clip to open");
            var (purse, cards) = (player.Purse, view.Change(player.Device, static (books, account) => books.Read<PickRecord>(account)));
            // One possible purse for each card except the one at the index First, which he has
            // already picked. With 100 gold, 5 gems and 200 gold and First at 0, he may end with 5
            // gems more or with 200 gold more. Which of them the clip pays is not foreseen, so the
            // test asks only that his purse is among them.
            due = [.. cards.Amounts.Zip(cards.Types).Where((_, card) => card != cards.First)
                .Select(card => card.Second == GameCurrencyType.Gold ? purse with { Gold = purse.Gold + card.First } : purse with { Gems = purse.Gems + card.First })];
            // Here the line goes while the clip is still playing, and the clip runs to its end
            // without it.
            LoseLine(player, cable);
            player.Live(HouseAds.Seconds + 1);
        }
        cable.IsBroken = false;
        cable.World.Pass(TimeSpan.FromHours(5));
        using (var player = new TablePlayer(cable, seed: 1, dataFolder: folder))
        {
            player.Live(5);
            Assert.Contains(player.Purse, due);
        }
    }

    [Fact]
    public async Task EachGreetingIsPaidThatWasWatchedWhileTheLineWasAway()
    {
        await using var server = await World.StartAsync(settings);
        var cable = new Cable(server);
        using var player = new TablePlayer(cable, seed: 1);
        var before = player.Purse.Gold;
        Watch(player, ModalNames.AdBreakModal);
        LoseLine(player, cable);
        player.Press(Key.Escape);
        player.Live(60);
        // A second clip is watched before the first could be paid, so two claims wait for the line
        // at once. One that replaced the other would leave 50 gold instead of 100.
        Watch(player, ModalNames.AdBreakModal);
        player.Press(Key.Escape);
        cable.IsBroken = false;
        player.WaitFor(static () => Network.IsConnected, "for the line");
        player.Live(5);
        Assert.Equal(before + 2 * 50, player.Purse.Gold);
    }

    /// <summary>A sign-in that was begun before the clip may take as long as that. Whoever has watched it is paid when he is back.</summary>
    [Fact]
    public async Task WhoeverHasSignedInMeanwhileIsNotPaid()
    {
        await using var server = await World.StartAsync(settings);
        using var player = new TablePlayer(server, seed: 1);
        var own = player.Purse;
        Watch(player, ModalNames.RewardBoxModal);
        // Changes the account while the clip of the first one is open.
        SignIn("another");
        var before = player.Purse;
        player.Press(Key.Escape);
        player.Live(5);
        // Closing the clip must neither pay the second account nor leave the manager busy with a
        // claim that it cannot finish.
        Assert.Equal((before, false), (player.Purse, player.Ask(static () => AdsManager.I.IsBusy)));
        SignIn("");
        player.Live(5);
        Assert.Equal(own with { Gold = own.Gold + 150 }, player.Purse);

        // The device id is set before Connect, so that the sign-in goes to the account of that
        // guest.
        void SignIn(string guest)
        {
            player.Do(() =>
            {
                UserManager.I.Reload();
                Launch.Current = Launch.Current with { IsDevelopment = true };
                GamePrefs.SetString(Prefs.CustomDeviceId, guest);
                Network.Connect();
            });
            player.WaitFor(static () => UserManager.I.userData != null, "to sign in");
        }
    }

    /// <summary>
    /// The goal is 2 so that a clip counted twice shows as 2. With a goal of 1 the quest would be
    /// full after the first, and a second count could go unseen.
    /// </summary>
    private static void AskForTwoClips(Books books, long account) => books.Change<QuestRecord>(account, static record =>
        record.Quests = [new() { questID = "ads_2", questType = QuestType.WatchAds, questState = QuestState.Active, maxProgress = 2 }]);

    /// <summary>
    /// IsBroken is set before the cut, or the client could connect again at once. It stays set
    /// until the caller clears it.
    /// </summary>
    private static void LoseLine(TablePlayer player, Cable cable)
    {
        cable.IsBroken = true;
        cable.Cut();
        player.WaitFor(static () => !Network.IsConnected, "to lose the line");
    }

    /// <summary>
    /// The ad break starts its clip by itself, while the other offers wait for a click on their
    /// button. The clip is left open for the caller to deal with.
    /// </summary>
    private static void Watch(TablePlayer player, string offer)
    {
        player.Do(() => ModalManager.I.OpenModal(offer, new ModalData<GameReward?>(new() { currencyType = GameCurrencyType.Gold, currencyCount = 50 })));
        if (offer != ModalNames.AdBreakModal)
            player.Click<WatchAdButton>(static button => button.InvitesClick, "the clip");
        WatchToTheEnd(player);
    }

    /// <summary>
    /// Waits for the clip to open before counting its length, as opening may take time. The extra
    /// second makes sure that its end has passed.
    /// </summary>
    private static void WatchToTheEnd(TablePlayer player)
    {
        player.WaitFor(static () => AdsManager.I.AdsOpen > 0, "for the clip to open");
        player.Live(HouseAds.Seconds + 1);
    }
}
