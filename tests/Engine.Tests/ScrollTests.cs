/*
 * Checks scroll areas and page areas through the input a player gives: drags, presses and the
 * wheel, with time run on in between. Most lists hold cards of 100 without gaps in a view 400
 * high, so offsets can be worked out by counting cards. Input only sets a movement going; the
 * tests run the driver until it has come to rest before they compare. Card counts its clicks and
 * paintings, which shows who got the pointer and what was drawn.
 */
using System.Numerics;
using SkiaSharp;

namespace Ruzizezare.Engine.Tests;

public class ScrollTests
{
    private sealed class Card : Node, IClickable, IPressable
    {
        public Card(float size = 100)
        {
            Width = Height = size;
            CatchesPointer = true;
        }

        public int Clicks { get; private set; }
        public int Draws { get; private set; }
        /// <summary>
        /// Without a cache each painting calls Draw, so that Draws counts them truly.
        /// </summary>
        protected override Caching Caching => Caching.None;

        public bool IsPressed { get; private set; }

        public void OnClick(PointerEvent pointer) => Clicks++;

        public void OnPress(PointerEvent pointer) => IsPressed = true;

        public void OnRelease(PointerEvent pointer) => IsPressed = false;

        protected override void Draw(SKCanvas canvas) => Draws++;
    }

    private static Column Cards(int count) => new() { Children = { Enumerable.Range(0, count).Select(_ => new Card()) } };

    private static ScrollArea List(StageDriver driver, int cards) => driver.Add(new ScrollArea { Left = 0, Top = 0, Width = 300, Height = 400, Content = Cards(cards) });

    /// <summary>
    /// The pointer stands at (150, 200), inside the areas under test, and half a second lets the
    /// glide end before anyone reads an offset.
    /// </summary>
    private static void Wheel(StageDriver driver, Vector2 notches)
    {
        driver.Stage.Input.Wheel(new Vector2(150, 200), notches);
        driver.Run(.5);
    }

    [Fact]
    public void AListFollowsTheHandRollsOnAndSpringsBack()
    {
        using var driver = new StageDriver();
        var list = List(driver, 20);
        // 20 cards of 100 less the view of 400.
        Assert.Equal(1600, list.MaxOffset);
        driver.Drag(new Vector2(150, 350), new Vector2(150, 150), frames: 6);
        var letGo = list.Offset;
        // The hand went 200 upwards, and the list goes about as far with it. It then rolls on from
        // the speed it had.
        Assert.InRange(letGo, 190, 260);
        driver.Run(3);
        Assert.True(list.Offset > letGo + 50, "it should roll on");
        var atRest = list.Offset;
        driver.Run(1);
        Assert.Equal(atRest, list.Offset);

        // The normalized position runs the other way round: 0 is the end of the list.
        list.NormalizedPosition = 0;
        Assert.Equal(1600, list.Offset);
        driver.Drag(new Vector2(150, 350), new Vector2(150, 50), frames: 6);
        // The hand pulls 300 beyond the end, but the list gives way less than that: it stays below
        // 1900 and then springs back to exactly 1600.
        Assert.InRange(list.Offset, 1620, 1850);
        Assert.True(driver.RunUntil(() => list.Offset == 1600, 2));
    }

    [Fact]
    public void APressClicksADragScrollsAndAPressStopsARollingList()
    {
        using var driver = new StageDriver();
        var list = List(driver, 50);
        var third = (Card)list.Content!.Children[2];
        driver.Click(third);
        driver.Drag(StageDriver.MiddleOf(third), StageDriver.MiddleOf(third) - new Vector2(0, 200), frames: 4);
        // The drag began on the same card, yet only the click before it counts.
        Assert.Equal(1, third.Clicks);
        driver.Frame();
        // The list is still rolling from the drag. This press stops it, and holding on keeps it
        // where it is.
        driver.Stage.Input.PointerDown(new Vector2(150, 200));
        driver.Frame();
        var held = list.Offset;
        driver.Run(.5);
        Assert.Equal(held, list.Offset);
        // Single also makes sure that no other card is pressed.
        var button = list.Content.Children.OfType<Card>().Single(card => card.IsPressed);
        driver.Stage.Input.PointerMoved(new Vector2(150, 150));
        Assert.False(button.IsPressed, "a list that scrolls lets go of the button");
    }

    [Fact]
    public void GlidesEndAtTheEdgesAndGiveWayToAHand()
    {
        using var driver = new StageDriver();
        var list = List(driver, 20);
        var changes = 0;
        list.Changed += () => changes++;
        // The goal lies far beyond the end and is cut to 1600.
        list.ScrollTo(99999, 1);
        driver.Run(1.1);
        Assert.Equal(1600, list.Offset);
        Assert.Equal(0, list.NormalizedPosition);
        // Changed comes about once for each frame of the glide, not once for the whole.
        Assert.InRange(changes, 30, 70);
        list.ScrollTo(0, 1);
        driver.Run(.2);
        driver.Drag(new Vector2(150, 200), new Vector2(150, 190), frames: 30);
        driver.Run(1);
        // The glide was on its way to 0. The small drag ended it, so the list stays well away from
        // there.
        Assert.InRange(list.Offset, 200, 1600);
    }

    /// <summary>Cards of 100 in a view of 400: 0 to 3 show at first.</summary>
    [Theory]
    [InlineData(2, 0)]
    [InlineData(5, 200)]
    [InlineData(19, 1600)]
    public void WhatIsToBeSeenComesIntoViewAndNoFurther(int card, float offset)
    {
        using var driver = new StageDriver();
        var list = List(driver, 20);
        // Moves only as far as needed: card 2 already shows, card 5 ends at 600 and needs 600 -
        // 400 = 200, and card 19 ends at 2000 and needs 1600.
        list.BringIntoView(list.FindAll<Card>().ElementAt(card));
        driver.Run(.5);
        Assert.Equal(offset, list.Offset);
        list.BringIntoView(list.FindAll<Card>().First());
        driver.Run(.5);
        Assert.Equal(0, list.Offset);
    }

    [Fact]
    public void TheWheelAndSidewaysDragsReachTheAreaAround()
    {
        using var driver = new StageDriver();
        var inner = new ScrollArea { Width = 300, Height = 300, Content = Cards(4) };
        var outer = driver.Add(new ScrollArea { Left = 0, Top = 0, Width = 300, Height = 400, Content = new Column { Children = { inner, Cards(10) } } });
        Wheel(driver, new Vector2(0, -2));
        // Two notches are worth 180, but the inner list can only go 400 - 300 = 100. The rest is
        // not handed to the outer one.
        Assert.Equal((100, 0), (inner.Offset, outer.Offset));
        Wheel(driver, new Vector2(0, -1));
        // Now the inner list stands at its end, so the whole notch of 90 goes to the area around
        // it.
        Assert.Equal((100, 90), (inner.Offset, outer.Offset));

        var list = new ScrollArea { Content = Cards(20) };
        var pages = driver.Add(new PageArea { Left = 0, Top = 500, Width = 300, Height = 400, Pages = { list, new Card() } });
        // 200 sideways and only 10 upwards: the pages take the drag, and the list inside does not
        // move.
        driver.Drag(new Vector2(250, 700), new Vector2(50, 690));
        driver.Run(1);
        Assert.Equal((0, 1), (list.Offset, pages.Page));
    }

    [Fact]
    public void OnlyWhatCanBeSeenIsPainted()
    {
        using var driver = new StageDriver();
        var sections = new Column { Children = { Cards(50), Cards(50) } };
        var list = driver.Add(new ScrollArea { Left = 0, Top = 0, Width = 300, Height = 400, Content = sections });
        list.Offset = 5000;
        driver.Picture().Dispose();
        var drawn = sections.FindAll<Card>().Select((card, i) => (card, i)).Where(pair => pair.card.Draws > 0).Select(pair => pair.i).ToArray();
        // The view shows 5000 to 5400, which are cards 50 to 53. Cards 49 and 54 just touch its
        // edges and are painted too. Cards 0 to 3 are missing, so nothing was painted before the
        // offset was set.
        Assert.Equal([49, 50, 51, 52, 53, 54], drawn);
    }

    [Fact]
    public void FadedEdgesMeltWhereThereIsMoreToSee()
    {
        using var driver = new StageDriver();
        var list = driver.Add(new ScrollArea { Left = 0, Top = 0, Width = 300, Height = 400, FadeLength = 40, Content = new Node { Height = 1000, Surface = new White() } });
        // At the top nothing is hidden above, so only the lower edge fades. At 600, the end of
        // 1000 - 400, it is the other way round.
        Assert.Equal((255, 255, true), Alphas());
        list.Offset = 300;
        Assert.True(Alphas() is { Top: < 30, Middle: 255, FadesBelow: true });
        list.Offset = 600;
        Assert.True(Alphas() is { Top: < 30, Middle: 255, FadesBelow: false });

        (byte Top, byte Middle, bool FadesBelow) Alphas()
        {
            // Samples 2 below the top, the middle and 3 above the bottom. Near an edge that fades
            // over 40, little is left of the white.
            using var picture = driver.Picture();
            using var pixels = picture.PeekPixels();
            return (pixels.GetPixelColor(9, 2).Alpha, pixels.GetPixelColor(9, 200).Alpha, pixels.GetPixelColor(9, 397).Alpha < 30);
        }
    }

    [Fact]
    public void NarrowPagesStandInTheMiddleBetweenTheirNeighbours()
    {
        using var driver = new StageDriver();
        var pages = driver.Add(new PageArea { Left = 0, Top = 0, Width = 400, Height = 200, PageWidth = 300, Gap = 20, Pages = { new Card(), new Card(), new Card() } });
        foreach (var page in new[] { 0, 2 })
        {
            pages.Page = page;
            // A page of 300 in a view of 400 leaves (400 - 300) / 2 = 50 on either side.
            Assert.Equal(50, pages.Pages[page].ToStage(Vector2.Zero).X);
        }
        // One page and one gap further left: 50 - 320 = -270.
        Assert.Equal(-270, pages.Pages[1].ToStage(Vector2.Zero).X);
        Assert.Equal((2, pages.MaxOffset), (pages.Position, pages.Offset));
    }

    [Fact]
    public void ANotchOfTheWheelIsOnePage()
    {
        using var driver = new StageDriver();
        var pages = driver.Add(new PageArea { Left = 0, Top = 0, Width = 400, Height = 400, PageWidth = 300, Gap = 20, Pages = { new Card(), new Card(), new Card() } });
        var came = new List<int>();
        pages.PageCentered += (now, _) => came.Add(now);
        foreach (var notches in new[] { -1, -1, -1, 1, -.4f, -.4f, -.4f })
            Wheel(driver, new Vector2(0, notches));
        // The third notch finds no further page and reports nothing; the three parts at the end
        // together bring page 2 back.
        Assert.Equal([1, 2, 1, 2], came);
        Assert.Equal(2, pages.Position);
    }

    private sealed record White : Surface
    {
        public override float Bleed => 0;

        /// <summary>
        /// Fills all that the clip leaves open, so any transparency in the picture comes from the
        /// fade.
        /// </summary>
        public override void Draw(SKCanvas canvas, SKRect box) => canvas.Clear(SKColors.White);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void PagesSnapAndSayWhichOneCame(bool rightToLeft)
    {
        using var driver = new StageDriver();
        driver.Stage.IsRightToLeft = rightToLeft;
        var pages = driver.Add(new PageArea { Left = 0, Top = 0, Width = 300, Height = 200, Page = 1, Pages = { new Card(), new Card(), new Card() } });
        var came = new List<(int, int)>();
        pages.PageCentered += (now, before) => came.Add((now, before));
        Assert.Equal(300, pages.Offset);
        Assert.Equal(0, pages.Pages[1].ToStage(Vector2.Zero).X);

        // From right to left the next page comes from the other side, so the hand has to go the
        // other way.
        var (near, far) = rightToLeft ? (new Vector2(50, 100), new Vector2(250, 100)) : (new Vector2(250, 100), new Vector2(50, 100));
        driver.Drag(near, far);
        driver.Run(1);
        driver.Drag(near, far);
        driver.Run(1);
        driver.Drag(far, near);
        driver.Run(1);
        // The second drag forward finds no page after 2. It snaps back and still reports, with the
        // same page twice.
        Assert.Equal([(2, 1), (2, 2), (1, 2)], came);

        pages.Pages.Add(new Card());
        pages.GoTo(3);
        driver.Run(1);
        Assert.Equal((3, 1), came[^1]);
        pages.Pages[0].Destroy();
        driver.Frame();
        // The page in view stays in view: with the first one gone, page 3 becomes page 2, at 2 *
        // 300 = 600.
        Assert.Equal((3, 2, 600), (pages.PageCount, pages.Page, pages.Offset));
        pages.TakesDrags = false;
        driver.Drag(far, near);
        driver.Run(1);
        Assert.Equal(2, pages.Page);
    }
}
