/*
 * Checks what a stage does over time: routines, repeated calls, tweens and sequences. The tests
 * set the work up first and then move time on by hand through the driver, with Frame for one step
 * and Run for a span, so no test waits for a real clock. What happened is gathered in lists and
 * counters that the callbacks fill, and these are compared afterwards. The last test needs no
 * stage and checks the easing curves alone.
 */
using System.Collections;
using System.Numerics;

namespace Ruzizezare.Engine.Tests;

public class TimeTests
{
    [Fact]
    public void RoutinesWaitForWhatTheyAskFor()
    {
        using var driver = new StageDriver();
        var node = driver.Add(new Node());
        var stage = driver.Stage;
        var seen = new List<string>();
        var open = false;
        // The routine runs up to its first wait within this call, before any frame.
        node.StartRoutine(Steps(), "steps");
        Assert.Equal(["begin"], seen);
        // At half speed, half a second of waiting takes a whole one: .9 gives .45, not yet enough,
        // and .2 more gives .55.
        stage.TimeScale = .5f;
        driver.Run(.9);
        Assert.Equal(["begin"], seen);
        driver.Run(.2);
        Assert.Equal(["begin", "half a second"], seen);
        open = true;
        // One frame carries the routine from the opened condition to its end. Inner never waits,
        // so it costs no frame of its own.
        driver.Frame();
        Assert.Equal(["begin", "half a second", "open", "inner", "after"], seen);

        IEnumerator Steps()
        {
            seen.Add("begin");
            yield return Wait.Seconds(.5);
            seen.Add("half a second");
            yield return Wait.Until(() => open);
            seen.Add("open");
            yield return Inner();
            seen.Add("after");
        }

        IEnumerator Inner()
        {
            seen.Add("inner");
            yield break;
        }
    }

    [Fact]
    public void RepeatedCallsDoNotDriftAndAPauseIsNotMadeUpFor()
    {
        using var driver = new StageDriver();
        var node = driver.Add(new Node());
        int scaled = 0, real = 0;
        node.Every(1, () => scaled++);
        node.Every(1, () => real++, realTime: true);
        // 3600 frames of 1 / 59.7 make about 60.3 seconds, so each counter has 60 calls and a rest
        // of .3.
        for (var i = 0; i < 3600; i++)
            driver.Frame(1 / 59.7);
        Assert.Equal(60, scaled);
        driver.Stage.Pause();
        // A long frame during the pause and the 100 given to Resume bring the real-time counter
        // one call, not one for each second missed. The scaled counter gets none.
        driver.Frame(5);
        driver.Stage.Resume(100);
        driver.Frame();
        Assert.Equal(60, scaled);
        Assert.Equal(61, real);
    }

    [Fact]
    public void TweensEndExactlyAndReportInOrder()
    {
        using var driver = new StageDriver();
        var node = driver.Add(new Node { Width = 10, Height = 10 });
        var seen = new List<string>();
        node.MoveTo(new Vector2(100, -50), .5f).OnDone(() => seen.Add("done")).OnKill(() => seen.Add("killed"));
        driver.Run(.25);
        // At half the time more than half the way is done, so the default curve starts fast.
        Assert.InRange(node.AnchoredPosition.X, 50, 99);
        // .55 seconds in all overshoot the .5 of the tween, yet it must stop exactly at its goal.
        // A finished tween reports done first and killed after it.
        driver.Run(.3);
        Assert.Equal(new Vector2(100, -50), node.AnchoredPosition);
        Assert.Equal(["done", "killed"], seen);
        Assert.Equal(0, driver.Stage.Tweens.Count);
    }

    [Fact]
    public void SequencesKeepTheirTimelineWhateverTheFrameRate()
    {
        // From fine steps to a single frame of 5 seconds that swallows the whole sequence at once.
        foreach (var frame in new[] { 1 / 240d, 1 / 60d, .35, 5 })
        {
            using var driver = new StageDriver();
            var node = driver.Add(new Node());
            var seen = new List<string>();
            var value = 0f;
            new Sequence()
                .Call(() => seen.Add("start"))
                .Append(Tween.Value(0, 1, 1, v => value = v).OnDone(() => seen.Add("first")))
                .Join(node.FadeTo(0, .5f).OnDone(() => seen.Add("joined")))
                .Wait(.5f)
                .Append(new Sequence().Wait(.25f).Call(() => seen.Add("nested")))
                .Call(() => seen.Add("last"))
                .OnDone(() => seen.Add("done"));
            // Even laid end to end, the spans make 1 + .5 + .5 + .25 = 2.25 seconds, so these
            // frames outlast them.
            for (var time = 0d; time < 2.5; time += frame)
                driver.Frame(frame);
            Assert.Equal("start", seen[0]);
            Assert.Equal(["nested", "last", "done"], seen[^3..]);
            // Start, first, joined, nested, last and done, each once. The order of first and
            // joined is left open.
            Assert.Equal(6, seen.Count);
            Assert.Equal(1, value);
            Assert.Equal(0, node.Alpha);
        }
    }

    [Fact]
    public void TweensDieSafelyWithTheirTargetAndFromTheirOwnCallbacks()
    {
        using var driver = new StageDriver();
        var node = driver.Add(new Node());
        var rounds = 0;
        // Had the fade completed, its 100 would show in the count.
        var dies = node.FadeTo(0, 1).OnDone(() => rounds += 100);
        Tween endless = null!;
        endless = Tween.Run(.1f, _ =>
        {
            if (++rounds == 20)
            {
                // Killed from within its own step. The second kill finds it dead and must not
                // complete it, or the step would run again and count past 20.
                endless.Kill();
                endless.Kill(complete: true);
            }
        }).Loop();
        // A step that throws ends its own tween and is reported once, while the others run on.
        var broken = Tween.Run(1, _ => throw new InvalidOperationException("broken"));
        node.Destroy();
        driver.Run(2);
        Assert.Equal(20, rounds);
        Assert.False(dies.IsAlive);
        Assert.False(broken.IsAlive);
        Assert.Single(driver.Problems);
    }

    [Fact]
    public void EveryEaseStartsAtNothingAndEndsAtAll()
    {
        // Goes through the public fields of Eases, so a new curve is tested as soon as it is
        // added. Each such field has to be a static Ease.
        foreach (var field in typeof(Eases).GetFields())
        {
            var ease = (Ease)field.GetValue(null)!;
            Assert.True(MathF.Abs(ease(0)) < 1e-3f && MathF.Abs(ease(1) - 1) < 1e-3f, field.Name);
        }
    }
}
