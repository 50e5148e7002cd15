/*
 * Checks what the stage paints and how seldom it paints it anew. Most tests add nodes to a
 * `StageDriver`, read single pixels through `At` and count the runs of a `Block`, whose plain
 * colour tells which node is on top. Others cover magnified groups, layers, blur, mirrored
 * pictures and a backdrop, which `Seen` reads across the whole window instead of the stage alone.
 * Several depend on time: some pictures are renewed only after the window has kept its size for a
 * while.
 */
using System.Numerics;
using SkiaSharp;

namespace Ruzizezare.Engine.Tests;

public class DrawingTests
{
    /// <summary>
    /// A rectangle of one colour that counts how often its drawing code runs. The caching to be
    /// tested is handed in.
    /// </summary>
    private sealed class Block(SKColor color, Caching caching) : Node
    {
        public int Draws { get; private set; }
        protected override Caching Caching => caching;

        protected override void Draw(SKCanvas canvas)
        {
            Draws++;
            using var paint = new SKPaint { Color = color };
            canvas.DrawRect(0, 0, Width, Height, paint);
        }

        public void Change() => InvalidateDrawing();
    }

    /// <summary>
    /// Every call paints the stage first, so it also serves to bring the drawing up to date where
    /// the colour does not matter.
    /// </summary>
    private static SKColor At(StageDriver driver, int x, int y)
    {
        using var picture = driver.Picture();
        using var pixels = picture.PeekPixels() ?? throw new InvalidOperationException("no pixels");
        return pixels.GetPixelColor(x, y);
    }

    [Theory]
    [InlineData(Caching.Strokes)]
    [InlineData(Caching.Picture)]
    public void ADrawingRunsOnceUntilItChanges(Caching caching)
    {
        using var driver = new StageDriver();
        var block = driver.Add(new Block(SKColors.Red, caching) { Left = 10, Top = 10, Width = 20, Height = 20 });
        Assert.Equal(SKColors.Red, At(driver, 15, 15));
        Assert.False(driver.Stage.NeedsDraw);
        driver.Run(.2);
        Assert.False(driver.Stage.NeedsDraw);
        // Moving the node asks for a new frame but reuses the stored drawing, so the count stays
        // at 1 until `Change` invalidates it.
        block.AnchoredPosition += new Vector2(100, 0);
        Assert.True(driver.Stage.NeedsDraw);
        Assert.Equal(SKColors.Red, At(driver, 115, 15));
        Assert.Equal(1, block.Draws);
        block.Change();
        At(driver, 0, 0);
        Assert.Equal(2, block.Draws);
    }

    /// <summary>Pictures are never enlarged: what a group shows larger is drawn for that, once the hand has let go of the window's edge.</summary>
    [Fact]
    public void AMagnifiedGroupHasPicturesOfItsOwnResolution()
    {
        // Notes the scale at each run of the drawing code, in a collection that several threads
        // may fill.
        var drawnAt = new System.Collections.Concurrent.ConcurrentQueue<float>();
        var picture = new Picture(20, 20, canvas =>
        {
            drawnAt.Enqueue(canvas.TotalMatrix.ScaleX);
            canvas.DrawColor(SKColors.Red);
        });
        using var driver = new StageDriver();
        // Pivot (0, 1) is the upper left corner, so the 20 units of the sprite grow from 100 to
        // 130. The pixel at 127 is red only if the magnification works, as the plain size would
        // end at 120.
        var group = new Node { Size = new Vector2(100), Left = 100, Top = 100, Pivot = new Vector2(0, 1), IsMagnified = true, Scale = new Vector2(1.5f), Children = { new Sprite(picture) { Left = 0, Top = 0 } } };
        driver.Add(new Node { Inset = 0, Children = { group, new Sprite(picture) { Left = 0, Top = 0 } } });
        Assert.Equal((SKColors.Red, SKColors.Red), (At(driver, 10, 10), At(driver, 127, 127)));
        Assert.Equal([1, 1.5f], drawnAt.Order());

        // Both in one window: neither draws the other's picture anew.
        group.Shift = new Vector2(1, 0);
        At(driver, 0, 0);
        Assert.Equal(2, drawnAt.Count);

        // The window now has 2 pixels to a unit, so the plain sprite needs scale 2 and the one in
        // the group 2 × 1.25 = 2.5. Right after the change the old pictures must do, and only
        // after .2 seconds of rest are both drawn anew.
        drawnAt.Clear();
        driver.Stage.Resize(640, 1136, 2);
        group.Scale = new Vector2(1.25f);
        driver.Frame();
        driver.Stage.Picture().Dispose();
        Assert.Empty(drawnAt);
        driver.Run(.2);
        // The group begins at pixel 200 and the sprite reaches to 250. Without the magnification
        // it would end at 240, short of this pixel.
        Assert.Equal(SKColors.Red, At(driver, 200 + 45, 200 + 45));
        Assert.Equal([2, 2.5f], drawnAt.Order());
    }

    [Fact]
    public void PagesSeenLongAgoMakeRoomAndComeBackWhole()
    {
        using var driver = new StageDriver();
        // Each page has its index as the red part of its colour, so the pixel tells which page is
        // seen.
        var pages = Enumerable.Range(0, 40).Select(static i => new Block(new SKColor((byte)i, 0, 0), Caching.Picture) { Inset = 0, Active = false }).ToArray();
        driver.Add(new Node { Inset = 0, Children = { pages } });
        var always = driver.Add(new Block(SKColors.White, Caching.Picture) { Width = 10, Height = 10 });
        // After one round through all 40 pages, page 38 is shown again while its picture is still
        // kept, and page 0 after its picture was given up.
        foreach (var page in pages.Append(pages[^2]).Append(pages[0]))
        {
            page.Active = true;
            Assert.Equal(new SKColor((byte)Array.IndexOf(pages, page), 0, 0), At(driver, 320, 600));
            page.Active = false;
        }
        // Page 0 was drawn twice and page 38 once. The small block is visible in each frame, so
        // its picture is never given up.
        Assert.Equal((2, 1, 1), (pages[0].Draws, pages[^2].Draws, always.Draws));
    }

    [Fact]
    public void AGroupFadesAsOnePictureAndLayersStandInFront()
    {
        using var driver = new StageDriver();
        var front = new Block(SKColors.White, Caching.Strokes) { Inset = 0 };
        var group = driver.Add(new Node { Inset = 0, Alpha = .5f, Children = { front, new Block(SKColors.White, Caching.Picture) { Inset = 0 } } });
        // Half of 255 is 128. If each of the two white blocks faded for itself, they would add up
        // to about 191.
        Assert.Equal(128, At(driver, 5, 5).Alpha);
        driver.Add(new Block(SKColors.Blue, Caching.Strokes) { Inset = 0 });
        Assert.Equal(SKColors.Blue, At(driver, 5, 5));
        group.Alpha = 1;
        // The layer lifts this child out of its group, above the blue block that was added later.
        front.Layer = 2;
        Assert.Equal(SKColors.White, At(driver, 5, 5));
    }

    [Fact]
    public void WhatAScreenLiftsOutOfItselfStaysUnderADialog()
    {
        using var driver = new StageDriver();
        // Gives a block that fills its parent and asks for a layer of its own.
        Block Lifted(SKColor color, int layer) => new(color, Caching.Strokes) { Inset = 0, Layer = layer };
        // Even layer 40 counts only within the scene, so a dialog without any layer still covers
        // it. Inside the dialog layer 3 works as usual.
        driver.Stage.Scenes.Show(new Scene { Children = { Lifted(SKColors.Red, 40) } }, "Lobby");
        Assert.Equal(SKColors.Red, At(driver, 5, 5));
        var dialog = new Node { Inset = 0, Children = { new Block(SKColors.Blue, Caching.Strokes) { Inset = 0 } } };
        driver.Stage.Scenes.Lasting.Children.Add(dialog);
        Assert.Equal(SKColors.Blue, At(driver, 5, 5));
        dialog.Children.Add(Lifted(SKColors.White, 3));
        Assert.Equal(SKColors.White, At(driver, 5, 5));
    }

    [Fact]
    public void ABlurShowsWhatLiesBehindANodeAndNothingElse()
    {
        using var driver = new StageDriver();
        driver.Add(new Block(SKColors.Red, Caching.Picture) { Inset = 0 });
        var front = driver.Add(new Node { Inset = 0, Children = { new Block(SKColors.Blue, Caching.Strokes) { Inset = 0 } } });
        driver.Add(new Block(SKColors.White, Caching.Strokes) { Left = 0, Top = 0, Right = 0, Height = 500 });
        // Only the red block lies behind `front`. The blue one belongs to it and the white one
        // came later, so neither may show, though white covers the first sample's place and blue
        // both.
        using var blurred = driver.Stage.BlurBehind(front, 3, SKColors.Black.WithAlpha(0))!;
        using var pixels = blurred.PeekPixels();
        Assert.Equal([SKColors.Red, SKColors.Red], [pixels.GetPixelColor(0, 0), pixels.GetPixelColor(pixels.Width / 2, pixels.Height - 1)]);
        // Taking the blur leaves the stage as it was. Row 600 is below the white block, which ends
        // at 500.
        Assert.Equal(SKColors.Blue, At(driver, 5, 600));
    }

    [Fact]
    public void ArrowsPointTheOtherWayWhereReadingRunsFromTheRight()
    {
        using var driver = new StageDriver();
        // Only the left 10 of 20 units are painted, so mirroring moves the red from x = 5 to x =
        // 15. The copy that does not mirror keeps it on the left.
        var half = new Picture(20, 20, canvas => canvas.DrawRect(0, 0, 10, 20, new SKPaint { Color = SKColors.Red }));
        driver.Add(new Sprite(half with { Mirrors = true }) { Left = 0, Top = 0 });
        driver.Add(new Sprite(half) { Left = 0, Top = 20 });
        Assert.Equal([SKColors.Red, SKColors.Red], [At(driver, 5, 10), At(driver, 5, 30)]);
        driver.Stage.IsRightToLeft = true;
        driver.Frame();
        Assert.Equal([SKColors.Red, SKColors.Red], [At(driver, 15, 10), At(driver, 5, 30)]);
    }

    /// <summary>
    /// Two sprites ask for the same missing name, yet one problem is noted and painting does not
    /// fail.
    /// </summary>
    [Fact]
    public void AnUnknownPictureIsReportedOnceAndShowsNothing()
    {
        using var driver = new StageDriver();
        driver.Add(new Sprite("nobody") { Width = 10, Height = 10 });
        driver.Add(new Sprite("nobody") { Width = 10, Height = 10 });
        driver.Picture().Dispose();
        Assert.Single(driver.Problems);
    }

    /// <summary>Its colour tells how wide the window was that it was drawn for.</summary>
    private sealed record Wall : Backdrop
    {
        public override void DrawGround(SKCanvas canvas, SKRect window) => canvas.DrawColor(SKColors.Gray);

        /// <summary>
        /// The limit lies between the two windows of the test: 640 + 2 × 100 = 840 gives red, 640 +
        /// 2 × 500 = 1640 gives blue.
        /// </summary>
        public override void Draw(SKCanvas canvas, SKRect window, Catalog catalog) => canvas.DrawColor(window.Width > 1000 ? SKColors.Blue : SKColors.Red);
    }

    /// <summary>
    /// Paints the window with its side strips and returns a pixel at its far left and one in the
    /// middle of the stage. The shift by `Side` puts the window's left edge at 0.
    /// </summary>
    private static SKColor[] Seen(StageDriver driver)
    {
        using var surface = SKSurface.Create(new SKImageInfo(1640, 1136));
        surface.Canvas.Translate(driver.Stage.Side, 0);
        driver.Stage.Draw(surface.Canvas);
        using var pixels = surface.PeekPixels();
        return [pixels.GetPixelColor(1, 500), pixels.GetPixelColor((int)driver.Stage.Side + 320, 500)];
    }

    [Fact]
    public void ABackdropFillsTheWindowAndIsDrawnAnewOnlyWhenTheWindowRests()
    {
        using var driver = new StageDriver(side: 100);
        driver.Add(new Node { Inset = 0, Surface = new Wall() });
        Assert.Equal([SKColors.Red, SKColors.Red], Seen(driver));
        driver.Stage.Resize(640, 1136, 1, 500);
        // The old picture still covers the middle but does not reach the new edge, where the plain
        // ground shows.
        Assert.Equal([SKColors.Gray, SKColors.Red], Seen(driver));
        driver.Frame(.1);
        Assert.Equal([SKColors.Gray, SKColors.Red], Seen(driver));
        // The second tenth of a second completes the rest. The colours of the next two paintings
        // are not checked, only those after them.
        driver.Frame(.1);
        Seen(driver);
        driver.Picture().Dispose();
        Assert.Equal([SKColors.Blue, SKColors.Blue], Seen(driver));
        Assert.False(driver.Stage.NeedsDraw);
    }
}
