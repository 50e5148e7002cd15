/*
 * Checks how managers, the singletons that live on a stage, are created, replaced and torn down,
 * and how their countdowns and the application's restart behave over time. Clocks is the sample
 * manager: its tickers read and write the `left` array through callbacks, so tests can follow the
 * remaining seconds directly. StageDriver moves time forward, and Pause followed by
 * Resume(seconds) stands for time spent away. Exceptions from callbacks are gathered in
 * driver.Problems instead of reaching the test.
 */
namespace Ruzizezare.Client.Tests.Core;

public class ManagerTests
{
    private sealed class Clocks : Singleton<Clocks>
    {
        public readonly float[] left = [1.5f, 200, 90];
        public readonly List<string> log = [];
        public float away;

        public Ticker First { get; private set; } = null!;

        protected override void RegisterEventsToTicker()
        {
            for (var i = 0; i < left.Length; i++)
            {
                // Each callback needs its own copy of the index. The loop variable is shared, and
                // would be 3 by the time the callbacks run, past the end of `left`.
                var place = i;
                var ticker = new Ticker { tickerUpdateCallback = () => log.Add($"{place}: {left[place]}") };
                ticker.SetTimeLeft(() => left[place], value => left[place] = value);
                AddTicker(ticker);
                First ??= ticker;
            }
        }

        public override void OnApplicationResume(float resumedAfterSeconds) => away += resumedAfterSeconds;
    }

    [Fact]
    public void AManagerExistsOncePerStageAndOutlivesScenes()
    {
        using var driver = new StageDriver();
        var clocks = Clocks.I;
        Assert.Equal("Stage/Lasting/Clocks", clocks.Path);
        // A second instance, brought by a scene while one already exists, has to give way; the
        // older one stays the answer.
        var placed = new Clocks();
        driver.Stage.Scenes.Show(new Scene { Children = { placed } }, "First");
        driver.Frame();
        driver.Stage.Scenes.Show(new Scene(), "Second");
        Assert.False(placed.IsAlive);
        Assert.True(clocks.IsAlive);
        Assert.Same(clocks, Clocks.Instance);

        // While the inner stage is current, `I` answers with an instance of that stage's own.
        using (new Stage())
            Assert.NotSame(clocks, Clocks.I);
        Assert.Empty(driver.Problems);
    }

    [Fact]
    public void AManagerThatASceneBringsStaysWhenTheSceneGoes()
    {
        using var driver = new StageDriver();
        var placed = new Clocks();
        var sibling = new Node();
        driver.Stage.Scenes.Show(new Scene { Children = { placed, sibling } }, "First");
        Assert.True(sibling.IsActive);
        driver.Stage.Scenes.Show(new Scene(), "Second");
        Assert.Same(placed, Clocks.I);
        Assert.True(placed.IsActive);
    }

    /// <summary>
    /// Asks for a manager at the latest possible moment, in its own destruction. A failed assertion
    /// there throws inside the teardown, so it can only be seen in driver.Problems.
    /// </summary>
    private sealed class Latecomer : BaseComponent
    {
        protected override void RegisterPersistentEventsToListen() => persistentEventsToListen[EventType.LocaleChange] = _ => { };

        protected override void OnDestroy()
        {
            base.OnDestroy();
            Assert.Null(Clocks.Instance);
        }
    }

    [Fact]
    public void NoManagerComesToLifeWhileTheStageIsTornDown()
    {
        var driver = new StageDriver();
        driver.Add(new Latecomer());
        // Disposed by hand rather than by `using`, because the problems must be read after the
        // teardown.
        driver.Dispose();
        Assert.Empty(driver.Problems);
    }

    [Fact]
    public void OneBrokenCountdownDisturbsNoOtherAndAPauseCountsOnce()
    {
        using var driver = new StageDriver();
        var clocks = Clocks.I;
        var ends = 0;
        clocks.First.tickerEndCallback = () =>
        {
            // The ended ticker is registered again from within its own end callback, which then
            // throws. It must go on counting from 1000, and the other tickers must not miss a
            // tick.
            ends++;
            TickerManager.I.RegisterTicker(clocks.First);
            clocks.left[0] = 1000;
            throw new InvalidOperationException("broken");
        };
        // The extra hundredth makes sure the sixtieth tick is included. The first countdown
        // reaches zero at the second tick, starts over at 1000 and loses the 58 ticks that are
        // left.
        driver.Run(60.01);
        Assert.Equal(1, ends);
        Assert.Equal([1000 - 58, 140, 30], clocks.left);
        Assert.Single(driver.Problems);
        Assert.Equal(["0: 0.5", "1: 199", "2: 89", "1: 198"], clocks.log.Take(4));

        driver.Stage.Pause();
        driver.Stage.Resume(100);
        // Half a second is less than a tick, so the numbers show the pause alone: 100 is taken off
        // once, and 30 stops at zero instead of turning negative.
        driver.Run(.5);
        Assert.Equal([1000 - 58 - 100, 40, 0], clocks.left);
        Assert.Equal(100, clocks.away, .001);
        clocks.log.Clear();
        driver.Run(1);
        Assert.DoesNotContain(clocks.log, line => line.StartsWith("2:", StringComparison.Ordinal));
    }

    [Fact]
    public void PausedAndHeldCountdownsKeepTheirTimeAsTheyShould()
    {
        using var driver = new StageDriver();
        float paused = 50, held = 50;
        var pausedTicker = new Ticker { Paused = true };
        pausedTicker.SetTimeLeft(() => paused, value => paused = value);
        var heldTicker = new Ticker { StopTimeUpdateOnAppPaused = true };
        heldTicker.SetTimeLeft(() => held, value => held = value);
        // Registering the same ticker twice must not make it count twice, and a ticker without any
        // time to read must do no harm.
        foreach (var ticker in new[] { pausedTicker, heldTicker, heldTicker, new Ticker() })
            TickerManager.I.RegisterTicker(ticker);
        driver.Run(5.01);
        driver.Stage.Pause();
        driver.Stage.Resume(10);
        // The paused one stands still while the game runs but loses the 10 seconds away. The held
        // one loses the 5 seconds of play and none of those away.
        Assert.Equal((40, 45), (paused, held));
        TickerManager.I.DeregisterTicker(heldTicker);
        driver.Run(5);
        Assert.Equal(45, held);
    }

    [Fact]
    public void TheGameStartsAfreshOnlyAfterMoreThanTheGivenTimeAway()
    {
        using var driver = new StageDriver();
        var application = ApplicationManager.I;
        var restarts = 0;
        application.Restarting += () => restarts++;
        driver.Stage.Scenes.Show(new Scene(), "HomeScene");

        Away(1000);
        application.SetInactiveSecondsToReload(60);
        // Zero does not replace the 60 set before, as the limit tested below shows: 60 seconds
        // away are not enough, 61 are.
        application.SetInactiveSecondsToReload(0);
        Away(1000);
        application.EnableReloadApplication = true;
        Away(60);
        Assert.Equal(0, restarts);
        Away(61);
        Assert.Equal(1, restarts);
        // In the loading scene even a long absence causes no restart.
        driver.Stage.Scenes.Show(new Scene(), "LoadingScene");
        Away(1000);
        Assert.Equal(1, restarts);

        void Away(double seconds)
        {
            driver.Stage.Pause();
            driver.Stage.Resume(seconds);
        }
    }
}
