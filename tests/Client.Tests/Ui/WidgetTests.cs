using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using SkiaSharp;

namespace Ruzizezare.Client.Tests.Ui;

public class WidgetTests
{
    private readonly StageDriver driver = new(Catalog.From(typeof(ModalManager).Assembly));

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheWheelRestsOnTheSegmentItWasToldWheneverItWasTold(bool clockwise)
    {
        var wheel = driver.Add(new WheelController { isClockwise = clockwise });
        // A halt on a wheel that does not turn is ignored, and its callback must never run, not
        // even during the spins that follow.
        wheel.InitiateWheelHalt(1, () => Assert.Fail("It does not turn."));
        // A fixed seed repeats the same moments in each run, so a failure can be reproduced.
        var random = new Random(7);
        for (var segment = 0; segment < 6; segment++)
        {
            var rested = 0;
            wheel.SpinWheel();
            driver.Run(random.NextDouble() * 5);
            // This halt aims at the opposite segment, for example 1 when the wanted one is 4. The
            // next call replaces it, and its callback is dropped with it.
            wheel.InitiateWheelHalt((segment + 3) % 6, () => Assert.Fail("Another halt took its place."));
            driver.Run(random.NextDouble() * .5);
            wheel.InitiateWheelHalt(segment, () => rested++);
            var before = wheel.Rotation;
            driver.Frame();
            // The remainder brings the turn of one frame into -180 to 180. A step from 5 to 355
            // thus counts as -10 and not as 350, and clockwise means negative.
            Assert.Equal(clockwise, MathF.IEEERemainder(wheel.Rotation - before, 360) < 0);
            Assert.True(driver.RunUntil(() => !wheel.IsWheelSpinning, 20));
            // Six segments of 60 degrees each: segment 4 rests at 240. The comparison is exact, so
            // the wheel must end on the angle itself and not merely near it.
            Assert.Equal((segment * 60f, 1), (wheel.Rotation, rested));
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheWheelCanBeToldAnotherSegmentWhileItComesToRest(bool clockwise)
    {
        var wheel = driver.Add(new WheelController { isClockwise = clockwise, spinDeceleration = 1e6f });
        // The moment of the second order moves on by .35 seconds a round, to meet different stages
        // of the slowing down.
        for (var moment = .05; moment < 4.6; moment += .35)
        {
            var rested = 0;
            wheel.SpinWheel();
            driver.Run(1);
            wheel.InitiateWheelHalt(0);
            driver.Run(moment);
            // A wheel already at rest would ignore the new halt, and the callback would never be
            // counted, so such a moment is left out.
            if (!wheel.IsWheelSpinning)
                continue;
            wheel.InitiateWheelHalt(4, () => rested++);
            Assert.True(driver.RunUntil(() => !wheel.IsWheelSpinning, 20));
            Assert.Equal((240f, 1), (wheel.Rotation, rested));
        }
    }

    [Fact]
    public void ThroughAHoleInAPictureOneSeesWhatLiesBehind()
    {
        var (red, green) = (new Picture(10, 10, static canvas => canvas.DrawColor(SKColors.Red)), new Picture(10, 10, static canvas => canvas.DrawColor(SKColors.Green)));
        // Added first, so it lies behind the masked picture.
        driver.Add(new Sprite(green) { Left = 0, Top = 0, Size = new Vector2(100) });
        // The box reaches from 20 to 50 across and from 40 to 70 down. Of the points checked
        // below, (25, 45) and (45, 65) lie inside it, while (10, 50) and (60, 50) lie to its left
        // and right.
        driver.Add(new CustomUiMask { Picture = red, Left = 0, Top = 0, Size = new Vector2(100), Mask = green, MaskBox = SKRect.Create(20, 40, 30, 30) });
        using var picture = driver.Picture();
        using var pixels = picture.PeekPixels();
        Assert.Equal([SKColors.Red, SKColors.Green, SKColors.Green, SKColors.Red], new[] { (10, 50), (25, 45), (45, 65), (60, 50) }.Select(place => pixels.GetPixelColor(place.Item1, place.Item2)));
    }

    [Fact]
    public void ACountdownFollowsTheRealClock()
    {
        var ended = 0;
        var timer = driver.Add(new CountDownTimer { TimeUp = () => ended++ });
        // 3725 seconds are 3600 + 2 * 60 + 5, hence 01:02:05.
        timer.StartTimer(3725);
        Assert.Equal("01:02:05", timer.Text);
        // At double speed the game's time would lose ten seconds in this run, but the countdown
        // must lose only the five real ones.
        driver.Stage.TimeScale = 2;
        driver.Run(5);
        Assert.Equal("01:02:00", timer.Text);

        // Neither a hidden screen nor a sleeping machine stops it, and a held one loses its time only to the latter.
        timer.Active = false;
        driver.Run(60);
        timer.Active = true;
        SleepFor(60);
        // A frame is needed after the sleep for the text to catch up. The hidden minute and the
        // slept one together lead from 01:02:00 to 01:00:00.
        driver.Frame();
        Assert.Equal("01:00:00", timer.Text);
        timer.PauseTimer();
        driver.Run(100);
        SleepFor(1800);
        timer.ResumeTimer();
        // Of the 3600 seconds left, the 100 spent running while paused do not count but the 1800
        // asleep do.
        Assert.Equal(1800, timer.TimeLeft, 1d);
        SleepFor(7200);
        driver.Run(1);
        Assert.Equal(("00:00:00", 1), (timer.Text, ended));

        timer.timerParameters = new() { phrase = "ENDS_IN", autoFormat = false, shortFormat = true, unitCounts = 2 };
        // 200000 seconds are 2 days (172800), 7 hours (25200) and 2000 seconds; two units are
        // shown and the rest is dropped.
        timer.StartTimer(200000);
        Assert.Equal("Ends in 2d 7h", timer.Text);
        timer.StartTimer(0);
        driver.Run(1);
        // Starting at zero hides the timer and does not report the end a second time.
        Assert.Equal((false, 1), (timer.Active, ended));

        // Lets time pass without drawing a frame: the stage is told on resuming how long it was
        // away.
        void SleepFor(double seconds)
        {
            driver.Stage.Pause();
            driver.Stage.Resume(seconds);
        }
    }

    [Fact]
    public void ANewValueEndsTheWayToTheOneBefore()
    {
        var number = driver.Add(new NumberAnimator());
        number.UpdateNumber(25, showAnimation: true);
        var seen = new List<string>();
        for (var i = 0; i < 60; i++)
        {
            driver.Frame();
            // Records only changes, as the text stays the same for several frames or after the
            // end. The list shows steps of 2 and a shorter last one, so the count never passes 25.
            if (seen.LastOrDefault() != number.Text)
                seen.Add(number.Text);
        }
        Assert.Equal(["2", "4", "6", "8", "10", "12", "14", "16", "18", "20", "22", "24", "25"], seen);
        number.UpdateNumber(1000, showAnimation: true);
        driver.Run(.1);
        // Comes while the way to 1000 is still under way. Two seconds later the 3 must stand, so
        // the older animation may not write any more.
        number.UpdateNumber(3, showAnimation: false);
        driver.Run(2);
        Assert.Equal("3", number.Text);
    }

    [Fact]
    public void BadgesHopInStep()
    {
        var badges = new List<Node>();
        for (var i = 0; i < 2; i++)
        {
            var handler = driver.Add(new NotifCountHandler());
            handler.Initialize(i + 1);
            handler.StartJumpNotif(jump: true);
            badges.Add(handler.Children[0]);
            // The pause starts the second badge later, which puts the two out of step before the
            // event brings them together.
            driver.Run(.3);
        }
        Assert.NotEqual(badges[0].Shift, badges[1].Shift);
        EventManager.I.TriggerEvent(EventType.SyncNotifJump);
        var highest = 0f;
        for (var frame = 0; frame < 400; frame++)
        {
            driver.Frame();
            Assert.Equal(badges[0].Shift, badges[1].Shift);
            // The first frames are left out, so that a hop from before the event cannot pass for
            // one that came after it.
            if (frame > 100)
                highest = Math.Max(highest, badges[0].Shift.Y);
        }
        Assert.True(highest > 5);
    }

    [Fact]
    public void TabsShowTheirPagesAndRefuseWhatIsNotThere()
    {
        Node first = new(), second = new();
        // Three tabs share 600, so each is 200 wide: the middle is on B, and 200 further right is
        // on C, which is not ready.
        var tabs = driver.Add(new SlidingTabsHandler { Width = 600, Tabs = [new("A", first), new("B", second), new("C", IsReady: false)] });
        var chosen = new List<int>();
        tabs.TabSelected += chosen.Add;
        Assert.Equal((-1, false, false), (tabs.selectedTabIndex, first.Active, second.Active));
        var middle = StageDriver.MiddleOf(tabs);
        driver.Click(middle);
        // Choosing the open tab again must not raise the event, just as the second drag below must
        // not. Only 1 and 0 are heard in the end.
        driver.Click(middle);
        driver.Click(middle + new Vector2(200, 0));
        Assert.Equal((1, false, true), (tabs.selectedTabIndex, first.Active, second.Active));
        Assert.True(ModalManager.I.IsModalOpenByName(ModalNames.FloatMessage));
        driver.Drag(middle, middle - new Vector2(100, 0));
        driver.Drag(middle, middle - new Vector2(100, 0));
        Assert.Equal([1, 0], chosen);
    }

    [Fact]
    public void OneTooltipIsOpenAtATime()
    {
        var heard = new List<string>();
        var first = driver.Add(new Node { Active = false });
        var second = driver.Add(new Node { Active = false });
        AnimationManager.I.ToggleTooltip(first, 5, callback: () => heard.Add("first"));
        driver.Run(.1);
        // Opening the second closes the first at once, long before its five seconds are over, and
        // its callback still runs.
        AnimationManager.I.ToggleTooltip(second, 1, callback: () => heard.Add("second"));
        Assert.Equal((false, true), (first.Active, second.Active));
        driver.Run(2);
        Assert.False(second.Active);
        // A duration of 0 keeps the tooltip open until it is toggled again. That later call brings
        // no callback of its own, and "again" is heard when the tooltip closes.
        AnimationManager.I.ToggleTooltip(second, 0, callback: () => heard.Add("again"));
        driver.Run(9);
        Assert.Equal((true, 1f), (second.Active, second.Scale.X));
        AnimationManager.I.ToggleTooltip(second, 0);
        driver.Run(1);
        Assert.Equal(["first", "second", "again"], heard);
        Assert.False(second.Active);
    }

    [Fact]
    public void ATooltipHiddenByATapElsewhereHasItsWholeTimeAgain()
    {
        var tooltip = driver.Add(new Node { Active = false });
        for (var i = 0; i < 3; i++)
        {
            // Hidden from outside, as by a tap elsewhere, so that the toggle opens it again
            // instead of closing it.
            tooltip.Active = false;
            AnimationManager.I.ToggleTooltip(tooltip, 3);
            driver.Run(1);
        }
        // The last opening is now 2.5 of its 3 seconds old. The timers of the first two would have
        // ended by this time, so a leftover one would have closed it.
        driver.Run(1.5);
        Assert.True(tooltip.Active);
        driver.Run(2);
        Assert.False(tooltip.Active);
        Assert.Empty(driver.Problems);
    }

    [Fact]
    public void AButtonNamesItsKeyToWhoeverRestsOnIt()
    {
        var button = driver.Add(new Button("DONE", static () => { }) { Height = 80 });
        KeyTip.AddTo(button, "KEY_NEXT");
        driver.Stage.Input.PointerMoved(StageDriver.MiddleOf(button));
        driver.Run(1);
        Assert.Empty(driver.Problems);
        // The range shows that the tip was laid out around its text, neither collapsed nor
        // stretched over the screen.
        Assert.InRange(button.Find<Tip>()!.Width, 100, 640);
    }

    [Fact]
    public void AFortuneFliesAsTenPieces()
    {
        var (landed, complete) = (0, 0);
        var counter = driver.Add(new Node { Width = 50, Height = 50, Top = 0, Left = 0 });
        AnimationManager.I.ShowItemCreditAnim(() => new Sprite("coin"), counter, Vector2.Zero, 250, new(), () => landed++, () => complete++);
        driver.Run(.3);
        // The amount of 250 is split into ten pieces, all of which are in the air after .3 seconds
        // as children of the manager. Later they must be gone, and the counter back at its normal
        // size.
        Assert.Equal(10, AnimationManager.I.Children.Count);
        driver.Run(2);
        Assert.Equal((10, 1, 0, 1f), (landed, complete, AnimationManager.I.Children.Count, counter.Scale.X));
    }

    [Fact]
    public void AChildInFocusMovesToItsTargetWhereverThatStands()
    {
        var target = new Node { Left = 100, Top = 40, Width = 20, Height = 20 };
        // The parent is moved and scaled by half, so the child reaches the target only if
        // positions are converted through the world and not taken as they stand.
        driver.Add(new Node { Left = 50, Top = 300, Width = 200, Height = 200, Scale = new Vector2(.5f), Children = { target } });
        var group = driver.Add(new FocusController { Left = 0, Top = 0, Width = 600, Height = 200, targetTransform = target });
        group.Children.Add(Enumerable.Range(0, 3).Select(i => new Node { Left = i * 200, Top = 0, Width = 100, Height = 100 }));
        var chosen = group.Children[1];
        var done = 0;
        group.FocusObject(chosen, () => done++);
        // The focus is already taken, so this request is refused and its callback never runs.
        group.FocusObject(group.Children[0], () => Assert.Fail("Another one has the focus."));
        driver.Run(1);
        Assert.Equal(1, done);
        Assert.True(Vector2.Distance(target.WorldPosition, chosen.WorldPosition) < .1f);
        Assert.Equal((0f, 1f, 0f), (group.Children[0].Alpha, chosen.Alpha, group.Children[2].Alpha));
        group.RemoveAllFocusesAndReset();
        driver.Run(1);
        Assert.All(group.Children, child => Assert.Equal((Vector2.Zero, Vector2.One, 1f), (child.Shift, child.Scale, child.Alpha)));
    }

    [Fact]
    public void ACarouselKeepsItsPageAndLeavesASinglePageAlone()
    {
        var carousel = driver.Add(new BaseCarousel { Width = 400, Height = 300 });
        carousel.Initialize(Pages(4));
        carousel.GoTo(2);
        driver.Run(1);
        Assert.Equal(2, carousel.currentIndex);
        // A drag of 150 on a carousel 400 wide is enough to turn one page, from 2 to 3.
        driver.Drag(StageDriver.MiddleOf(carousel), StageDriver.MiddleOf(carousel) - new Vector2(150, 0), frames: 4);
        driver.Run(1);
        Assert.Equal(3, carousel.currentIndex);
        carousel.Initialize(Pages(5));
        Assert.Equal(3, carousel.currentIndex);
        // Page 3 no longer exists, so the index falls back to 0, and the same drag must then leave
        // the single page where it is.
        carousel.Initialize(Pages(1));
        driver.Frame();
        driver.Drag(StageDriver.MiddleOf(carousel), StageDriver.MiddleOf(carousel) - new Vector2(150, 0), frames: 4);
        driver.Run(1);
        Assert.Equal((0, 1), (carousel.currentIndex, carousel.PageCount));

        static IEnumerable<Node> Pages(int count) => Enumerable.Range(0, count).Select(_ => new Node());
    }

    [Fact]
    public void ACarouselTurnsByItselfOnceNoButtonOnItWaits()
    {
        var buy = new Button("Buy", static () => { }) { Waits = true };
        var carousel = driver.Add(new TurningCarousel(secondsAPage: 1) { Width = 400, Height = 300 });
        carousel.Initialize([new Node { Children = { buy } }, new Node()]);
        // Three times the second a page lasts, so only the waiting button can have kept the
        // carousel from turning.
        driver.Run(3);
        Assert.Equal(0, carousel.currentIndex);
        buy.Waits = false;
        Assert.True(driver.RunUntil(() => carousel.currentIndex == 1));
    }

    [Fact]
    public void AGridStandsInTheMiddleWithAllItsRows()
    {
        var cell = new Vector2(100, 50);
        // Seven cells in three columns make three rows, centred on the origin with the first row
        // at the greatest y. The single cell of the last row stands at x 0. In the same way two
        // cells are centred by themselves, so the first is at -50.
        Vector2[] expected = [new(-100, 50), new(0, 50), new(100, 50), new(-100, 0), new(0, 0), new(100, 0), new(0, -50)];
        Assert.Equal(expected, Enumerable.Range(0, 7).Select(i => CustomGridLayout.PositionOf(i, 7, 3, cell)));
        Assert.Equal(new Vector2(-50, 0), CustomGridLayout.PositionOf(0, 2, 3, cell));
    }
}
