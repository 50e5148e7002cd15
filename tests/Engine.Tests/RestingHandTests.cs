using System.Numerics;

namespace Ruzizezare.Engine.Tests;

public class RestingHandTests
{
    private sealed class Pad : Node, IClickable
    {
        public Pad(string name)
        {
            (Name, Inset, CatchesPointer) = (name, 0, true);
        }

        public int Clicks { get; private set; }
        public string Says { get; set; } = "";
        public double? Time { get; init; }
        public override object? Meaning => Says;
        public override double? TimeToNotice => Time;

        public void OnClick(PointerEvent pointer) => Clicks++;
    }

    private static readonly Vector2 hand = new(320, 500);

    /// <summary>What comes is clicked so many seconds after that, by a hand that has wandered so far meanwhile.</summary>
    [Theory]
    [InlineData(0, 0, 0, .05)]
    [InlineData(0, 0, 0, .4)]
    [InlineData(0, 12, 0, .4)] // hands shake
    [InlineData(1, 0, 0, .6)]
    [InlineData(1, 100, 0, .05)] // he has seen it, and moved there
    [InlineData(1, 0, 0, .2, .9)] // he has stopped, and looked
    [InlineData(0, 0, 0, .3, .6, .9)] // and here he has not
    [InlineData(1, 0, 0, .3, .6, .9, 1.2)]
    [InlineData(0, 0, 1, .8)]
    [InlineData(2, 0, -1, .05, .1)] // where people click fast on purpose
    public void WhatHasJustComeUnderAHandThatRestsTakesNoClickForAMoment(int clicks, float wandered, double ownTime, params double[] at)
    {
        using var driver = new StageDriver();
        var before = driver.Add(new Pad("before"));
        driver.Click(hand);
        var come = driver.Add(new Pad("come") { Time = ownTime == 0 ? null : Math.Max(0, ownTime) });
        var start = driver.Stage.RealTime;
        foreach (var time in at)
        {
            driver.Run(start + time - driver.Stage.RealTime);
            driver.Click(hand + new Vector2(wandered, 0));
        }
        Assert.Equal((1, clicks), (before.Clicks, come.Clicks));
    }

    /// <summary>It is the same thing, and a click would do something else.</summary>
    [Fact]
    public void WhatHasChangedTakesNoSecondClick()
    {
        using var driver = new StageDriver();
        var pad = driver.Add(new Pad("pad"));
        driver.Click(hand);
        driver.Click(hand);
        Assert.Equal(2, pad.Clicks);
        pad.Says = "the opposite";
        driver.Run(.2);
        driver.Click(hand);
        Assert.Equal(2, pad.Clicks);
        driver.Run(1);
        driver.Stage.Input.PointerDown(hand);
        pad.Says = "something else";
        driver.Frame();
        driver.Stage.Input.PointerUp(hand);
        Assert.Equal(2, pad.Clicks);
        driver.Run(1);
        driver.Click(hand);
        Assert.Equal(3, pad.Clicks);
    }

    /// <summary>It only took no clicks until now.</summary>
    [Fact]
    public void WhatWasSeenBeforeIsClickedAtOnce()
    {
        using var driver = new StageDriver();
        driver.Add(new Pad("before"));
        driver.Click(hand);
        var pad = driver.Add(new Pad("pad") { TakesInput = false });
        driver.Run(1);
        pad.TakesInput = true;
        driver.Run(.1);
        driver.Click(hand);
        Assert.Equal(1, pad.Clicks);
    }

    /// <summary>Whoever turns the wheel knows that something else comes under his hand. When the list moves by itself, he does not.</summary>
    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void WhatTheWheelHasBroughtIsClickedAtOnce(bool isTurned, int clicks)
    {
        using var driver = new StageDriver();
        // So low that another one comes with every frame, also with the last.
        Pad[] pads = [.. Enumerable.Range(0, 1000).Select(static number => new Pad($"{number}") { Inset = float.NaN, Height = 2 })];
        var list = driver.Add(new ScrollArea { Inset = 0, Content = new Column { Align = Align.Stretch, Children = { pads } } });
        driver.Click(hand);
        if (isTurned)
            driver.Stage.Input.Wheel(hand, -Vector2.UnitY);
        else
            list.ScrollTo(90, .15f);
        driver.Run(.2);
        driver.Click(hand);
        Assert.Equal(1 + clicks, pads.Sum(static pad => pad.Clicks));
    }
    /// <summary>He draws a list beyond its end, and clicks while it springs back. With that he is done: the next thing that glides under his hand is not meant.</summary>
    [Fact]
    public void WhatAListBringsAfterAClickTakesNoSecondOne()
    {
        using var driver = new StageDriver();
        Pad[] pads = [.. Enumerable.Range(0, 1000).Select(static number => new Pad($"{number}") { Inset = float.NaN, Height = 30 })];
        driver.Add(new ScrollArea { Inset = 0, Content = new Column { Align = Align.Stretch, Children = { pads } } });
        driver.Drag(hand, hand + new Vector2(0, 300));
        driver.Run(.1);
        driver.Click(hand);
        Assert.Equal(1, pads.Sum(static pad => pad.Clicks));
        driver.Run(.3);
        driver.Click(hand);
        Assert.Equal(1, pads.Sum(static pad => pad.Clicks));
        driver.Run(1);
        driver.Click(hand);
        Assert.Equal(2, pads.Sum(static pad => pad.Clicks));
    }
}
