/*
 * Checks that adverts never stop the game, whatever the network or the player does: each request
 * ends once, and what waits for it goes on. Most tests begin with StartWith, which puts HouseAds
 * with a chosen mood behind AdsManager; others use TestAds, whose behaviour can be drawn from a
 * seed. From there they climb from single requests over the "adverts" break of the catalog to
 * whole games in a TestRoom and sessions against a server. AdsManager, ScreenState and
 * ModalManager are shared, so their state after an advert is checked as well as the callbacks.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Platform;
using Ruzizezare.Client.Progress;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Tests.Core;
using Ruzizezare.Client.Tests.Game;
using Ruzizezare.Client.Tests.Session;
using Ruzizezare.Client.Tests.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Server;

namespace Ruzizezare.Client.Tests.Platform;

public sealed class AdvertTests : IDisposable
{
    private readonly DataFolder folder = new();

    public void Dispose() => folder.Dispose();

    /// <summary>Turns and end screens wait for it.</summary>
    [Theory]
    [InlineData(HouseAdMood.Good, "open close")]
    [InlineData(HouseAdMood.DoesNotShow, "open close")]
    [InlineData(HouseAdMood.NoneThere, "skip")]
    [InlineData(HouseAdMood.NeverAnswers, "skip")]
    public void AnAdvertBetweenTwoThingsAlwaysEnds(HouseAdMood mood, string expected)
    {
        using var driver = StartWith(mood);
        var heard = new List<string>();
        // The second round must go like the first, so an advert that ended badly may leave nothing
        // behind that spoils the next one.
        for (var i = 0; i < 2; i++)
        {
            heard.Clear();
            AdsManager.I.ShowInterstitialAd(() => heard.Add("open"), () => heard.Add("close"), () => heard.Add("skip"));
            driver.Run(HouseAds.Seconds + 1);
            // Nothing happens early, and then Escape is enough.
            driver.Press(Key.Escape);
            driver.Run(.5);
            // The whole order is compared, so a callback that comes twice or a skip after an open
            // is noticed. An advert that fails to show still reports open and close.
            Assert.Equal(expected, string.Join(' ', heard));
            Assert.Equal((0, false), (AdsManager.I.AdsOpen, ScreenState.I.IsAdOpen));
        }
    }

    /// <summary>Whatever the network does, and however many want an advert at once.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void EveryAdvertEndsOnceWhateverTheNetworkDoes(int seed)
    {
        using var driver = StartWith(HouseAdMood.Good);
        // The same generator drives the network and the requests, so a seed repeats the whole run.
        var random = new Random(seed);
        AdsManager.I.Adapter = new TestAds(random);
        var (asked, closed, skipped, opened, paid) = (0, 0, 0, 0, 0);
        for (var i = 0; i < 200; i++)
        {
            if (random.Next(3) == 0)
            {
                asked++;
                // The result is ignored on purpose: paid counts endings, with or without a reward.
                AdsManager.I.ShowRewardedAd(onEnd: _ => paid++);
            }
            else
            {
                asked++;
                AdsManager.I.ShowInterstitialAd(() => opened++, () => closed++, () => skipped++);
            }
            // Waits of 0 to 7 seconds let new requests fall into adverts that are still running.
            driver.Run(random.Next(8));
        }
        Assert.True(driver.RunUntil(() => !AdsManager.I.IsBusy, atMost: 30), "An advert never ends.");
        // Every request has exactly one ending, every open has its close, and nothing is left on
        // the screen.
        Assert.Equal((asked, opened, 0), (closed + skipped + paid, closed, AdsManager.I.AdsOpen));
        // Guards the test itself, which would say little if the network had done only one of the
        // two.
        Assert.True(closed > 10 && skipped > 10);
    }

    [Theory]
    [InlineData(HouseAdMood.DoesNotShow)]
    [InlineData(HouseAdMood.NoneThere)]
    [InlineData(HouseAdMood.NeverAnswers)]
    public void WhoeverGetsNoAdvertIsToldAndMayTryAgain(HouseAdMood mood)
    {
        using var driver = StartWith(mood);
        var failures = 0;
        EventManager.I.StartListening(EventType.RewardedAdLoadedFailed, _ => failures++);
        for (var tries = 1; tries <= 2; tries++)
        {
            AdsManager.I.ShowRewardedAd();
            AdsManager.I.ShowRewardedAd(); // an impatient finger
            driver.Run(11);
            // Two presses make one failure: the second falls into the first request and starts
            // none of its own. The manager is free afterwards, so the next try counts again.
            Assert.Equal((tries, false), (failures, AdsManager.I.IsBusy));
        }
    }

    /// <summary>However he closes the offer, the game begins, and once. Whoever goes to a friend's game instead has chosen another.</summary>
    [Theory]
    [InlineData("Escape", 1)]
    [InlineData("Without", 1)]
    [InlineData("Beside", 1)]
    [InlineData("Friend", 0)]
    public void WhoeverDeclinesAFreeReRollPlaysAllTheSame(string way, int games)
    {
        using var driver = StartWith(HouseAdMood.Good);
        var started = 0;
        // The callback begins the game. It must run once when he declines, whichever way he does
        // it.
        ModalManager.I.OpenModal(ModalNames.RerollAdModal, new RerollAdModalData(3, 100, () => started++));
        driver.Run(1);
        if (way == "Escape")
            driver.Press(Key.Escape);
        else if (way == "Friend")
            ModalManager.I.CloseAllModals();
        else if (way == "Beside")
            driver.Click(new System.Numerics.Vector2(20, 1100));
        else
            driver.Click(driver.Stage.Root.FindAll<Button>().Single(button => button.Name == way));
        driver.Run(1);
        // CloseAllModals is the way out that must not start the game, hence 0 for the friend.
        Assert.Equal((games, false), (started, ModalManager.I.IsModalOpen()));
    }

    /// <summary>The turn is over once, however impatient the player is.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ATurnGoesOnAfterItsAdvert(bool isImpatient)
    {
        using var driver = StartWith(HouseAdMood.Good);
        var ended = 0;
        // Takes the same break from the catalog that the table uses, with the end of the turn as
        // its continuation.
        driver.Stage.Catalog.Find<AdBreak>("adverts")!(IaaAdType.MidGameAd, () => ended++);
        driver.Run(1);
        if (isImpatient)
            driver.Press(Key.Escape);
        driver.Run(1.5);
        // After two and a half seconds the advert is on and the turn still waits, also when Escape
        // was pressed in between.
        Assert.Equal((0, true), (ended, ScreenState.I.IsAdOpen));
        // No key is pressed here, so the advert has to end by itself.
        driver.Run(HouseAds.Seconds + 1);
        Assert.Equal((1, false), (ended, ScreenState.I.IsAdOpen));
    }

    /// <summary>The store promises it, also in the middle of a game.</summary>
    [Fact]
    public void WhoeverBuysSomethingSeesNoMoreAdverts()
    {
        using var driver = StartWith(HouseAdMood.Good);
        LiveByAdverts();
        // The purchase is only announced. The user data stay those of a player who lives by
        // adverts, so the event alone has to switch them off.
        EventManager.I.TriggerEvent(EventType.PurchaseSuccessful);
        var goneOn = 0;
        foreach (var kind in new[] { IaaAdType.MidGameAd, IaaAdType.EndGameAd })
            driver.Stage.Catalog.Find<AdBreak>("adverts")!(kind, () => goneOn++);
        driver.Run(3);
        // Both breaks have to call their continuation though no advert comes, or the game would
        // stand still after a purchase.
        Assert.Equal((2, false), (goneOn, ScreenState.I.IsAdOpen));
    }

    /// <summary>The greeting would cover the table while the player's time runs.</summary>
    [Fact]
    public void NobodyIsGreetedInTheMiddleOfAGame()
    {
        using var driver = StartWith(HouseAdMood.Good);
        LiveByAdverts();
        // Nobody needs the room itself. Once it is made it answers on this stage, and that lets
        // the game begin.
        _ = new TestRoom(driver.Stage, 1);
        OnlineGameTests.Join();
        Assert.True(driver.RunUntil(static () => GameManager.I.gameState == GameState.Active));
        driver.Stage.Pause();
        // A minute is far beyond the threshold of 5, so only the running game can hold the
        // greeting back.
        driver.Stage.Resume(60);
        driver.Run(1);
        Assert.False(ModalManager.I.IsModalOpenByName(ModalNames.AdBreakModal));
    }

    [Fact]
    public void AGameGoesOnAfterTheAdvertOfEveryTurn()
    {
        using var driver = HeadlessGame.Start(1);
        var adverts = 0;
        var room = new TestRoom(driver.Stage, 1) { ShowsAdverts = true };
        // Puts a break of its own into the catalog, which waits three seconds instead of showing
        // anything. A break counts only if the room has last heard AllMovesDone, that is, if the
        // turn was reported before the advert.
        driver.Stage.Catalog.AdBreak((kind, goOn) =>
        {
            // The player's time must not run meanwhile.
            adverts += kind == IaaAdType.MidGameAd && room.Heard[^1] == GamePayloadURI.AllMovesDone ? 1 : 0;
            AdsManager.I.After(3, goOn);
        });
        OnlineGameTests.Join();
        Assert.True(driver.RunUntil(HeadlessGame.IsOver, atMost: 3600));
        // Room and client must end in the same position with no move refused, and more than five
        // breaks show that there was something to test.
        Assert.Equal((true, "", room.Game.GetPosition()), (adverts > 5, string.Join('\n', room.Refusals), GameManager.I.gameData!.GetPosition()));
    }

    /// <summary>At the table, however the network behaves, and with a player who cannot wait: each turn ends once.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void AdvertsBetweenTurnsNeitherHoldTheGameUpNorEndATurnTwice(int seed)
    {
        using var driver = StartWith(HouseAdMood.Good);
        AdsManager.I.Adapter = new TestAds(new Random(seed));
        var room = new TestRoom(driver.Stage, seed) { ShowsAdverts = true };
        OnlineGameTests.Join();
        var cheers = 0;
        // The game is looked at every .3 seconds, and each look does at most one thing: press
        // Escape, click the next step or nothing.
        while (!driver.RunUntil(static () => GameManager.I.gameState == GameState.Over, atMost: .3))
        {
            // Two hours of stage time are the limit, and the last twenty messages show where it
            // got stuck.
            Assert.True(driver.Stage.Time < 7200, $"The game stands still: {string.Join(' ', room.Heard.TakeLast(20))}");
            if (ModalManager.I.IsModalOpenByName(ModalNames.MidGamePreAdModal))
            {
                // Counts looks that found the modal, not modals. Escape comes at every second one,
                // so some are cut short and others may run out.
                cheers++;
                if (cheers % 2 == 0)
                    driver.Press(Key.Escape);
            }
            else if (!ScreenState.I.IsAdOpen && TablePerson.NextStep(driver.Stage.Scenes.Active!) is { } step)
                driver.Click(step);
        }
        // A turn ended twice would show among the refusals of the room.
        Assert.Equal((true, ""), (cheers > 10, string.Join('\n', room.Refusals)));
    }

    /// <summary>An advert takes a moment to come, and comes only to a button that could still be pressed. So each offer has to stay that long. What it promises
    /// is asked for also when its page has gone meanwhile, as when the player has followed a friend's link.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public Task WhoeverWaitsForAnAdvertSeesItAndIsPaid(bool staysThere) => OnlineStage.PlayAsync(folder, new ServerSettings
    {
        Experiments = new Dictionary<string, int> { [Experiment.Ftue] = 0 },
        Tables = [new UnlockLevelConfig { version = 2, UnlockLevels = new() { [(int)FeatureType.DURUV_IZIZ] = 1 } }],
    }, driver =>
    {
        UserManager.I.userData!.Take(new() { gold = 30 }); // some help only those who have nothing left
        UserManager.I.userData.pickCardAgainExperiment = true;
        var (games, answers) = (0, 0);
        // The offers are answered by different events, so any of the three counts as the answer.
        foreach (var answer in new[] { EventType.AdReward, EventType.OnRecievingDailyLoginRewardAdAck, EventType.DuruvIzizUpdate })
            EventManager.I.StartListening(answer, _ => answers++);
        foreach (var (offer, data) in new (string, ModalData?)[]
        {
            (ModalNames.RewardedAdModal, null), (ModalNames.RewardBoxModal, null), (ModalNames.RerollAdModal, new RerollAdModalData(3, 100, () => games++)),
            (nameof(DailyCollectModal), null), (ModalNames.DuruvIzizModal, null),
        })
        {
            ModalManager.I.OpenModal(offer, data);
            // One offer shows its advert button only after a card has been chosen, so Card1 is
            // pressed whenever it can be.
            driver.LiveUntil(() =>
            {
                if (driver.Stage.Root.FindAll<Pressable>().FirstOrDefault(static card => card is { Name: "Card1", IsActive: true, InvitesClick: true }) is { } card)
                    card.Press();
                return Find() != null;
            }, $"{offer} has no advert.");
            driver.Live(1);
            // The button is looked for again after a second, since an offer that has vanished
            // meanwhile is just what must not happen.
            driver.Click(Find() ?? throw new InvalidOperationException(offer));
            // Also ends when the request has failed, so that the next line can name the offer.
            driver.LiveUntil(static () => AdsManager.I.AdsOpen > 0 || !AdsManager.I.IsBusy);
            Assert.True(AdsManager.I.AdsOpen > 0, offer);
            // Noted before the page is closed, so that only answers to this advert count.
            var before = answers;
            if (!staysThere)
                ModalManager.I.CloseAllModals();
            driver.Live(HouseAds.Seconds + 1);
            driver.Press(Key.Escape);
            driver.LiveUntil(Answers.AwaitAll());
            // The reward must be asked for even if the page that offered it has gone.
            Assert.True(answers > before, $"{offer} asks for nothing.");
            driver.Live(1);
            ModalManager.I.CloseAllModals();
            driver.Live(1);
        }
        // Only the re-roll offer raises this number. Whoever left it by CloseAllModals has chosen
        // another game, so it stays 0.
        Assert.Equal(staysThere ? 1 : 0, games);
        // The day's box has been collected with its advert, and opening it again must offer one
        // for the next.
        ModalManager.I.OpenModal(nameof(DailyCollectModal));
        driver.LiveUntil(() => Find() != null, "The next day's box can't be doubled.");

        WatchAdButton? Find() => driver.Stage.Root.FindAll<WatchAdButton>().FirstOrDefault(static button => button is { IsActive: true, InvitesClick: true });
    });

    /// <summary>By pointer alone, while the line breaks at the worst moment and the box is closed meanwhile, and over a new start of both.</summary>
    [Fact]
    public async Task ClientAndServerAgreeOnWhatTheRewardBoxHasPaid()
    {
        var settings = new ServerSettings { Experiments = new Dictionary<string, int> { [Experiment.Ftue] = 0 } };
        // A new player is greeted first.
        await OnlineStage.PlayAsync(folder, settings, static _ => { });
        (long Gold, long Gems, int Batch, int Stage, int Watched) known = default;
        // Two sessions watch adverts 1 to 4 and 5 to 7. The second has to begin with exactly what
        // the first ended with.
        foreach (var (from, to) in new[] { (0, 4), (4, 7) })
            await OnlineStage.PlayAsync(folder, settings, driver =>
            {
                if (from > 0)
                    Assert.Equal(known, Look());
                var before = Look();
                var cutsLine = false;
                // The hook runs during an advert and reads cutsLine at that moment, so the loop
                // below decides anew for each one.
                AdsManager.I.Adapter = new TestAds
                {
                    Watching = () =>
                    {
                        if (cutsLine)
                            Network.Reload();
                    },
                };
                ModalManager.I.OpenModal(ModalNames.RewardBoxModal);
                driver.Live(1);
                for (var watched = from + 1; watched <= to; watched++)
                {
                    // The third and the sixth are hit, which is one cut in each session.
                    cutsLine = watched % 3 == 0;
                    driver.LiveUntil(() => driver.Stage.Root.Find<WatchAdButton>() is { InvitesClick: true }, "The button stays off.");
                    driver.Click(driver.Stage.Root.Find<WatchAdButton>()!);
                    if (cutsLine)
                    {
                        // The advert must be over before the line comes back, so its reward falls
                        // due while there is no connection.
                        driver.LiveUntil(static () => !Network.IsConnected && !AdsManager.I.IsBusy);
                        ModalManager.I.CloseAllModals();
                        driver.Live(1);
                        Network.Connect();
                        ModalManager.I.OpenModal(ModalNames.RewardBoxModal);
                    }
                    // The count has to reach this advert also after a cut. The next is not begun
                    // before, so a lost or doubled payment shows at once.
                    driver.LiveUntil(() => Look().Watched == watched, "Nothing is paid.");
                }
                known = Look();
                Assert.True(known.Gold > before.Gold);
            });
        // Seven paid adverts lead into the second batch, with one stage of it done.
        Assert.Equal((2, 1), (known.Batch, known.Stage));
        // A third start, in which nothing is watched, shows that the last state was kept too.
        await OnlineStage.PlayAsync(folder, settings, _ => Assert.Equal(known, Look()));

        static (long Gold, long Gems, int Batch, int Stage, int Watched) Look() => UserManager.I.userData is var user && user!.Part<AdRewards>() is var ads
            ? (user.gold, user.gems, ads.adRewardData.batchIndex, ads.adRewardData.stageIndex, ads.rewardBoxData.adWatchCount)
            : default;
    }

    [Theory]
    [InlineData(HouseAdMood.Good)]
    [InlineData(HouseAdMood.DoesNotShow)]
    [InlineData(HouseAdMood.NoneThere)]
    [InlineData(HouseAdMood.NeverAnswers)]
    public void TheEndOfAGameIsToldWhateverItsAdvertDoes(HouseAdMood mood)
    {
        using var driver = StartWith(mood);
        var room = new TestRoom(driver.Stage, 1);
        OnlineGameTests.Join();
        Assert.True(driver.RunUntil(static () => GameManager.I.gameState == GameState.Active), "No game begins.");
        // The result is taken from a game that has only just begun. It is sent as the end all the
        // same, which spares playing it out.
        var result = room.Game.GetGameEnd(GameManager.I.gameData!.selfIndex);
        result.ShowInterstitialAd = true;
        room.Send(GamePayloadURI.GameEnd, new GameEndMessage { Payload = result });
        // This holds for every mood, also where no advert exists: the screen counts as taken from
        // the moment one is asked for.
        Assert.True(driver.RunUntil(static () => ScreenState.I.IsAdOpen, atMost: 5), "No advert is asked for.");
        var end = driver.Stage.Root.Find<GameEndScreen>()!;
        // The end screen is already there but hidden, so it waits for the advert instead of being
        // covered by it.
        Assert.False(end.Active);
        // No key is pressed, so the wait must have a limit of its own when the network gives no
        // answer.
        Assert.True(driver.RunUntil(() => end.Active, atMost: 10), "The player never learns how the game has ended.");
    }

    /// <summary>He was away long enough, was not busy when he went, and has not been greeted just now.</summary>
    [Fact]
    public void WhoeverComesBackIsGreetedWithAnAdvertNowAndThen()
    {
        using var driver = StartWith(HouseAdMood.Good);
        LiveByAdverts();
        // Exactly the threshold is not enough, but one second more is.
        Assert.False(IsGreetedAfter(5));
        Assert.True(IsGreetedAfter(6));
        Assert.True(driver.RunUntil(static () => ScreenState.I.IsAdOpen, atMost: 5), "He is promised an advert and sees none.");
        // Away from the advert is not away.
        driver.Run(2);
        ModalManager.I.CloseAllModals();
        // He goes away while the advert is on, and even a minute then earns no greeting.
        Assert.False(IsGreetedAfter(60));
        driver.Run(HouseAds.Seconds + 1);
        driver.Press(Key.Escape);
        driver.Run(5);
        Assert.True(IsGreetedAfter(60));
        ModalManager.I.CloseAllModals();
        // Six seconds sufficed at first, but not so soon after the last greeting.
        Assert.False(IsGreetedAfter(6));

        // The absence is only told to the stage and takes no time on it. The short run afterwards
        // lets the modal open.
        bool IsGreetedAfter(double seconds)
        {
            driver.Stage.Pause();
            driver.Stage.Resume(seconds);
            driver.Run(.1);
            return ModalManager.I.IsModalOpenByName(ModalNames.AdBreakModal);
        }
    }

    /// <summary>Without an advert there is no reward, and nobody is left before a greeting that promises one.</summary>
    [Theory]
    [InlineData(HouseAdMood.Good, true)]
    [InlineData(HouseAdMood.NoneThere, false)]
    [InlineData(HouseAdMood.NeverAnswers, false)]
    public void AGreetingGoesWithoutItsAdvertAndTheAdvertWithoutIt(HouseAdMood mood, bool closesEarly)
    {
        using var driver = StartWith(mood);
        LiveByAdverts();
        driver.Stage.Pause();
        driver.Stage.Resume(60);
        // The greeting has been up for a moment and its advert is still to come, so Escape takes
        // both away.
        driver.Run(1.6);
        if (closesEarly)
            driver.Press(Key.Escape);
        driver.Run(8);
        // In the other two moods nobody closes anything, and the greeting has to give up by
        // itself.
        Assert.Equal((false, false), (ModalManager.I.IsModalOpenByName(ModalNames.AdBreakModal), AdsManager.I.IsBusy));
    }

    /// <summary>At the table those see a banner who live by adverts, until they buy something. The table makes room for it.</summary>
    [Fact]
    public void ABannerStandsAtTheFootOfTheTable()
    {
        using var driver = StartWith(HouseAdMood.Good);
        // From there he may be led straight back to his table.
        driver.Stage.Scenes.Load("LoadingScene");
        driver.Run(.1);
        UserManager.I.userData = new UserData(new UserPayload { IaaData = new() { IsIAAUser = true, IsBannerAdsEnabled = true } });
        AdsManager.I.Initialize(isEligibleForInterstitial: true);
        // Adverts are made ready before there is a table, so the banner has to be remembered until
        // the scene with the bar comes.
        Assert.Null(LowestButton());
        driver.Stage.Scenes.Load("GameScene");
        driver.Run(1);
        var withBanner = LowestButton();
        EventManager.I.TriggerEvent(EventType.PurchaseSuccessful);
        driver.Run(1);
        // Y grows downwards: with the banner the bar ends at least 90 above the foot, and after
        // the purchase it moves down again. A missing bar gives null, which fails both
        // comparisons.
        Assert.True(withBanner <= driver.Stage.Size.Y - 90 && LowestButton() > withBanner);

        float? LowestButton() => driver.Stage.Root.Find<ActionBar>() is { } bar ? bar.ToStage(new(0, bar.Height)).Y : null;
    }

    /// <summary>
    /// Must follow StartWith, since it replaces the user set there. A pause of more than 5 seconds
    /// then earns a greeting that promises 50 gold. The helper is read only so that it exists
    /// before the stage is paused.
    /// </summary>
    private static void LiveByAdverts()
    {
        UserManager.I.userData = new UserData(new UserPayload
        {
            IaaData = new() { IsIAAUser = true, SessionResumeAds = new() { IsEnabled = true, TriggerThreshold = 5, Reward = new() { currencyType = GameCurrencyType.Gold, currencyCount = 50 } } },
        });
        _ = SessionResumeAdsHelper.I;
    }

    /// <summary>
    /// The caller owns the driver and disposes of it. The mood holds for every advert until a test
    /// puts in another adapter.
    /// </summary>
    private static StageDriver StartWith(HouseAdMood mood)
    {
        var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        UserManager.I.userData = new UserData(new UserPayload());
        AdsManager.I.Adapter = new HouseAds(AdsManager.I) { Mood = mood };
        return driver;
    }
}
