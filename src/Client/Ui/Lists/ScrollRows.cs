using System.Numerics;

namespace Ruzizezare.Client.Ui;

/// <summary>What scrolls in a long list: it is as long as all records, but holds rows only for those in view.</summary>
internal sealed class ScrollRows : Node
{
    private readonly List<BaseScrollData> records = [];
    private readonly SortedList<int, AbstractBaseScrollItem> live = [];
    private readonly List<AbstractBaseScrollItem> resting = [];
    private readonly Dictionary<Type, float> heights = [];

    // Where each record begins, measured along the list; one more for its end.
    private float[] starts = [0];
    private float heightsFor = float.NaN;

    public bool Upwards { get; set; }
    public float Gap { get; set; }
    public Edges Padding { get; set; }
    public int OwnIndex { get; set; } = -1;

    public IReadOnlyList<BaseScrollData> Records => records;
    public IEnumerable<AbstractBaseScrollItem> Live => live.Values;

    public float RowScale
    {
        get;
        set
        {
            field = value;
            Restyle();
        }
    } = 1;

    public float RowAlpha
    {
        get;
        set
        {
            field = value;
            Restyle();
        }
    } = 1;

    public void SetRecords(IEnumerable<BaseScrollData> list)
    {
        records.Clear();
        resting.AddRange(live.Values);
        live.Clear();
        AddRecords(list);
    }

    public void AddRecords(IEnumerable<BaseScrollData> list)
    {
        foreach (var record in list)
        {
            record.indexInScrollData = records.Count;
            records.Add(record);
        }
        heightsFor = float.NaN;
        InvalidateLayout();
    }

    /// <summary>A record's place from the upper end, and its height.</summary>
    public (float Top, float Height) PlaceOf(int index)
    {
        // Asking for the height brings the layout up to date.
        var whole = Height;
        if (index < 0 || index >= records.Count)
            return (0, 0);
        var height = heights[records[index].RowType];
        return (Upwards ? whole - starts[index] - height : starts[index], height);
    }

    /// <summary>Gives the rows that went out of view to the records that came into it.</summary>
    public void Show(float offset, float viewHeight)
    {
        var whole = Height;
        var (from, to) = Upwards ? (whole - offset - viewHeight, whole - offset) : (offset, offset + viewHeight);
        var first = Math.Max(0, IndexAt(from) - 1);
        var last = Math.Min(records.Count - 1, IndexAt(to) + 1);
        for (var i = live.Count - 1; i >= 0; i--)
            if (live.GetKeyAtIndex(i) < first || live.GetKeyAtIndex(i) > last)
            {
                resting.Add(live.GetValueAtIndex(i));
                live.RemoveAt(i);
            }
        for (var index = first; index <= last; index++)
            if (!live.ContainsKey(index))
                Bring(index);
        foreach (var row in resting)
            row.Active = false;
    }

    protected override Vector2 MeasureContent(float available)
    {
        if (heightsFor != available)
            MeasureRecords(available);
        return new Vector2(available, starts[^1]);
    }

    protected override void ArrangeChildren()
    {
        foreach (var (index, row) in live)
        {
            var (top, height) = PlaceOf(index);
            Place(row, Padding.Left, top, Width - Padding.Across, height);
        }
    }

    private void Bring(int index)
    {
        var record = records[index];
        var row = TakeRow(record);
        if (row.Parent == null)
            Children.Add(row);
        row.Active = true;
        row.Bind(record);
        live.Add(index, row);
        Restyle(index, row);
        InvalidateLayout();
    }

    /// <summary>A record that is still there when its list is shown anew keeps its row: the player may be about to click it.</summary>
    private AbstractBaseScrollItem TakeRow(BaseScrollData record)
    {
        var place = resting.FindLastIndex(row => row.Meaning == record);
        if (place < 0)
            place = resting.FindLastIndex(row => row.GetType() == record.RowType);
        if (place < 0)
            return record.MakeRow();
        var row = resting[place];
        resting.RemoveAt(place);
        return row;
    }

    /// <summary>One row of each kind tells the height of all.</summary>
    private void MeasureRecords(float available)
    {
        heightsFor = available;
        heights.Clear();
        starts = new float[records.Count + 1];
        var place = Upwards ? Padding.Bottom : Padding.Top;
        for (var i = 0; i < records.Count; i++)
        {
            starts[i] = place;
            place += HeightOf(records[i], available - Padding.Across) + Gap;
        }
        starts[^1] = place - (records.Count > 0 ? Gap : 0) + (Upwards ? Padding.Top : Padding.Bottom);
    }

    private float HeightOf(BaseScrollData record, float width)
    {
        if (heights.TryGetValue(record.RowType, out var known))
            return known;
        var row = TakeRow(record);
        row.Bind(record);
        resting.Insert(0, row);
        return heights[record.RowType] = row.Measure(width).Y;
    }

    private int IndexAt(float place)
    {
        var found = Array.BinarySearch(starts, 0, records.Count, place);
        return found >= 0 ? found : ~found - 1;
    }

    private void Restyle()
    {
        foreach (var (index, row) in live)
            Restyle(index, row);
    }

    private void Restyle(int index, Node row)
    {
        row.Scale = new Vector2(RowScale);
        row.Alpha = index == OwnIndex ? 1 : RowAlpha;
    }
}
