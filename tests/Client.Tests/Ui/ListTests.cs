/*
 * DynamicScrollView shows long lists with few rows, and these tests compare the rows it has placed
 * with positions worked out independently from the records' numbers. Record and HeightOf give a
 * number its kind and height, List builds the view, and AssertShowsItsRecords does the comparison
 * after data or position have changed. Lists growing down and up go through the same checks. The
 * player's own row, which stays in view, is checked apart.
 */
using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Tests.Ui;

public class ListTests
{
    private const float ViewTop = 100, ViewHeight = 700, Gap = 4;

    /// <summary>
    /// xUnit makes a new instance for each test case, so no list or scroll position is carried
    /// over.
    /// </summary>
    private readonly StageDriver driver = new();

    private interface INumbered
    {
        int Number { get; }
    }

    private sealed class CardData(int number) : BaseScrollData<CardRow>, INumbered
    {
        public int Number => number;
    }

    private sealed class HeadingData(int number) : BaseScrollData<HeadingRow>, INumbered
    {
        public int Number => number;
    }

    private sealed class CardRow : Row<CardData>
    {
        protected override void Build() => Height = 80;
    }

    private sealed class HeadingRow : Row<HeadingData>
    {
        protected override void Build() => Height = 33;
    }

    private abstract class Row<T> : AbstractBaseScrollItem<T>, INumbered where T : BaseScrollData, INumbered
    {
        /// <summary>
        /// No record has -1, so a row that was never given its data can't pass for one.
        /// </summary>
        public int Number { get; private set; } = -1;

        public override void SetInfo(T data) => Number = data.Number;
    }

    private static BaseScrollData Record(int number) => number % 7 == 0 ? new HeadingData(number) : new CardData(number);

    /// <summary>
    /// Must agree with the kinds chosen in Record and the heights set in the rows' Build, or the
    /// expected places are wrong.
    /// </summary>
    private static float HeightOf(int number) => number % 7 == 0 ? 33 : 80;

    /// <summary>
    /// The rank in own counts from one, while records count from zero: 2501 means record 2500.
    /// </summary>
    private DynamicScrollView List(int count, bool upwards, int own = 0)
    {
        var list = driver.Add(new DynamicScrollView { Left = 20, Right = 20, Top = ViewTop, Height = ViewHeight, Gap = Gap, bottomToTop = upwards });
        list.SetData(Enumerable.Range(0, count).Select(Record));
        list.PivotRank = own;
        driver.Frame();
        return list;
    }

    /// <summary>Compares what stands in the view with where each record belongs, reckoned from its end one by one.</summary>
    private static void AssertShowsItsRecords(DynamicScrollView list)
    {
        var count = list.ScrollData.Count;
        // The last record has no gap after it, and a short list still takes the whole view. Three
        // records need 33 + 80 + 80 + 2 * 4 = 201, so the height is 700, and growing upwards
        // record 0 has its top at 700 - 33 = 667.
        var whole = Math.Max(ViewHeight, Enumerable.Range(0, count).Sum(number => HeightOf(number) + Gap) - Gap);
        // Throws if two rows show the same record.
        var rows = list.activeScrollItems.ToDictionary(row => ((INumbered)row).Number);
        var along = 0f;
        for (var number = 0; number < count; number++)
        {
            var height = HeightOf(number);
            var top = (list.bottomToTop ? whole - along - height : along) - list.Offset;
            along += height + Gap;
            // A record wholly out of view needs no row, though it may have one; the limit at the
            // end, 21 + 4 = 25, keeps such spares few.
            if (top + height <= 0 || top >= ViewHeight)
                continue;
            Assert.True(rows.TryGetValue(number, out var row), string.Create(CultureInfo.InvariantCulture, $"record {number} is not shown"));
            Assert.Equal(ViewTop + top, row!.ToStage(Vector2.Zero).Y, .1f);
        }
        Assert.InRange(rows.Count, 0, (int)(ViewHeight / 33) + 4);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void EveryPlaceShowsItsOwnRecordWhereverTheListIsMoved(bool upwards)
    {
        const int own = 2501;
        var list = List(5000, upwards, own);
        // Fixed seeds, so that a failure can be repeated.
        var random = new Random(upwards ? 5 : 4);
        Assert.Equal(upwards ? list.MaxOffset : 0, list.Offset);
        AssertShowsItsRecords(list);
        for (var round = 0; round < 60; round++)
        {
            switch (random.Next(3))
            {
                case 0:
                    list.Offset = random.NextSingle() * list.MaxOffset;
                    break;
                case 1:
                    // Aims at most eight records away from the player's own, where the pinned row
                    // meets the real one.
                    list.ScrollToItem(own - 1 + random.Next(-8, 8), random.NextSingle() * .3f);
                    break;
                default:
                    driver.Drag(new Vector2(300, 450), new Vector2(300, random.Next(110, 790)), random.Next(2, 12));
                    break;
            }
            // Often shorter than the scrolling takes, so the list is also checked in motion.
            driver.Run(random.NextDouble() * .4);
            AssertShowsItsRecords(list);
            AssertOwnRowIsInView(list, own - 1);
        }
        Assert.InRange(list.FindAll<AbstractBaseScrollItem>().Count(), 10, 40);
    }

    private static void AssertOwnRowIsInView(DynamicScrollView list, int number)
    {
        // The pinned row is a direct child of the list; the ordinary rows lie deeper.
        var pinned = list.Children.OfType<AbstractBaseScrollItem>().Single();
        var top = pinned.ToStage(Vector2.Zero).Y - ViewTop;
        Assert.Equal(number, ((INumbered)pinned).Number);
        if (list.activeScrollItems.FirstOrDefault(row => ((INumbered)row).Number == number) is { } real)
            Assert.Equal(Math.Clamp(real.ToStage(Vector2.Zero).Y - ViewTop, 0, ViewHeight - 80), top, .1f);
        else
            Assert.Contains(top, new[] { 0f, ViewHeight - 80 });
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AListGrowsAndShrinks(bool upwards)
    {
        var list = List(3, upwards);
        AssertShowsItsRecords(list);
        list.AddDataToList(Enumerable.Range(3, 40).Select(Record));
        driver.Frame();
        AssertShowsItsRecords(list);
        // Cards count from one, so 43 is the last of 3 + 40. Its end of the list is offset 0 when
        // growing upwards and MaxOffset otherwise.
        list.ScrollToCard(43, .2f);
        driver.Run(.5);
        AssertShowsItsRecords(list);
        Assert.Equal(upwards ? 0 : list.MaxOffset, list.Offset, .1f);
        list.SetData([]);
        driver.Frame();
        Assert.Empty(list.activeScrollItems);
        Assert.Equal(0, list.MaxOffset);
    }

    /// <summary>
    /// One signal is expected for leaving the start and one for coming back, however many frames
    /// the movement takes.
    /// </summary>
    [Fact]
    public void AHeaderHearsWhenTheListLeavesItsStart()
    {
        var list = List(100, upwards: false);
        var heard = new List<int>();
        list.ThresholdTrigger += heard.Add;
        driver.Drag(new Vector2(300, 600), new Vector2(300, 400));
        driver.Run(1);
        list.ScrollToCard(1, .2f);
        driver.Run(1);
        Assert.Equal([1, -1], heard);
    }
}
