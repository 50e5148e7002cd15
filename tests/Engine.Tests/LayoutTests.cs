/*
 * Checks where nodes come to lie: by edges and anchors, in columns and rows, and below turned or
 * scaled parents. Each test builds a small tree in a StageDriver, often changes it, and reads
 * places and sizes right away with no frame asked for in between, so a change has to show as soon
 * as it is read. Stage places count down from the upper left corner, while AnchoredPosition and
 * WorldPosition count upwards.
 */
using System.Numerics;

namespace Ruzizezare.Engine.Tests;

public class LayoutTests
{
    private static Node Box(float width, float height) => new() { Width = width, Height = height };

    /// <summary>
    /// The corner goes through ToStage and so counts from the stage, not from the parent. Width and
    /// Height are the node's own and leave out any scale or turn.
    /// </summary>
    private static Vector4 Place(Node node)
    {
        var corner = node.ToStage(Vector2.Zero);
        return new Vector4(corner.X, corner.Y, node.Width, node.Height);
    }

    [Fact]
    public void EdgesStretchAndAnchorsHold()
    {
        using var driver = new StageDriver(height: 1000);
        var header = driver.Add(new Node { Left = 24, Right = 24, Top = 20, Height = 64 });
        var corner = driver.Add(new Node { Right = 10, Bottom = 30, Width = 100, Height = 50 });
        var middle = driver.Add(new Node { Width = 100, Height = 50, AnchoredPosition = new Vector2(10, 20) });
        // Two opposite edges stretch the node over the stage's width of 640: 640 - 24 - 24 = 592.
        Assert.Equal(new Vector4(24, 20, 592, 64), Place(header));
        Assert.Equal(new Vector4(530, 920, 100, 50), Place(corner));
        // Without edges it hangs in the middle: 320 - 50 + 10 = 280, and since y counts upwards,
        // 500 - 25 - 20 = 455.
        Assert.Equal(new Vector4(280, 455, 100, 50), Place(middle));
        Assert.Equal(new Vector2(10, 20), middle.WorldPosition);

        var pinned = driver.Add(new Node { Anchor = new Vector2(1, 0), Children = { new Label("A text") { MaxLines = 1, Ellipsis = true } } });
        Assert.InRange(pinned.Width, 40, 100);

        corner.AnchoredPosition += new Vector2(-5, 10);
        driver.Stage.Resize(640, 1200, 1);
        // The shift adds to the edges, which follow the new size: 530 - 5 = 525 and 1200 - 30 - 50
        // - 10 = 1110.
        Assert.Equal(new Vector4(525, 1110, 100, 50), Place(corner));
    }

    [Fact]
    public void ColumnsTakeTheHeightOfTheirContentAndFollowIt()
    {
        using var driver = new StageDriver();
        var second = Box(80, 40);
        var column = new Column { Width = 300, Padding = 10, Gap = 5, Align = Align.Start, Children = { Box(100, 20), second, new Row { Children = { Box(10, 30), Box(10, 10) } } } };
        driver.Add(new Node { Top = 100, Left = 0, Children = { column } });
        Assert.Equal(20 + 20 + 5 + 40 + 5 + 30, column.Height);
        second.Height = 100;
        Assert.Equal(180, column.Height);
        second.Active = false;
        // A hidden child takes its gap with it: 20 + 20 + 5 + 30 = 75.
        Assert.Equal(75, column.Height);
    }

    [Fact]
    public void RowsShareTheRestAndMirror()
    {
        using var driver = new StageDriver();
        var (first, grows, last) = (Box(100, 20), new Node { Grow = 1, Height = 20 }, Box(50, 20));
        driver.Add(new Row { Left = 0, Top = 0, Width = 400, Gap = 10, Children = { first, grows, last } });
        // Two gaps and the fixed boxes leave 400 - 20 - 100 - 50 = 230.
        Assert.Equal(new Vector4(110, 0, 230, 20), Place(grows));
        Assert.Equal(350, Place(last).X);
        driver.Stage.IsRightToLeft = true;
        Assert.Equal(300, Place(first).X);
        Assert.Equal(0, Place(last).X);
    }

    [Fact]
    public void WorldPlacesSurviveTurnedAndGrownParents()
    {
        using var driver = new StageDriver();
        var child = Box(20, 20);
        var other = driver.Add(new Node { Width = 50, Height = 50, AnchoredPosition = new Vector2(-100, 30), Rotation = 30 });
        driver.Add(new Node { Width = 200, Height = 200, Scale = new Vector2(2), Rotation = 90, AnchoredPosition = new Vector2(50, 0), Children = { child } });
        child.AnchoredPosition = new Vector2(10, 0);
        // The parent doubles 10 to 20 and turns it upwards, so (50, 0) becomes (50, 20).
        AssertNear(new Vector2(50, 20), child.WorldPosition);
        child.MoveTo(other, keepWorldPlace: true);
        AssertNear(new Vector2(50, 20), child.WorldPosition);
    }

    private static void AssertNear(Vector2 expected, Vector2 actual) =>
        Assert.True(Vector2.Distance(expected, actual) < .01f, $"expected {expected}, got {actual}");

    /// <summary>A long name ends in dots before the figures beside it lose a digit; a short one has them at its side.</summary>
    [Theory]
    [InlineData(60, 60, 65)]
    [InlineData(200, 95, 100)]
    public void WhatGivesWayGetsWhatTheOthersLeave(float needed, float name, float figure)
    {
        using var driver = new StageDriver();
        var (first, second) = (new Elastic(needed) { GivesWay = true }, new Node { Width = 100, Height = 10 });
        driver.Add(new Row { Left = 0, Top = 0, Width = 200, Gap = 5, Children = { first, second } });
        // With 200 needed, 200 - 5 - 100 = 95 are left.
        Assert.Equal((name, figure), (first.Width, second.ToStage(Vector2.Zero).X));
        Assert.Equal(100, second.Width);
    }

    private sealed class Elastic(float needed) : Node
    {
        protected override Vector2 MeasureContent(float available) => new(Math.Min(available, needed), 10);
    }
}
