using System.Numerics;

namespace Ruzizezare.Client.Ui;

/// <summary>
/// A list of any length with only as many rows as can be seen: they move on to other records while it scrolls. Rows of one kind have one
/// height, different kinds can have different ones. One record can stay in view, held at the edge behind which it lies: the player's own.
/// </summary>
public class DynamicScrollView : ScrollArea
{
    private static readonly StageLocal<float> scrollFactor = new(static () => 2);

    private readonly ScrollRows rows = new();
    private AbstractBaseScrollItem? pivotItem;
    private int pivotRank;
    private bool opensAtEnd, isAway;

    public DynamicScrollView()
    {
        Content = rows;
        DragFactor = DebugSwitches.IsOn(DebugPrefs.UseFastScrollRect) ? ScrollFactor : 1;
    }

    /// <summary>The hand moves long lists quickly: so many times as far as it moves itself.</summary>
    public static float ScrollFactor { get => scrollFactor.Value; set => scrollFactor.Value = value; }

    /// <summary>Lays the list out upwards: the first record stands at the bottom, where the list also opens.</summary>
    public bool bottomToTop { get => rows.Upwards; init => rows.Upwards = value; }

    public float Gap { get => rows.Gap; init => rows.Gap = value; }
    public Edges Padding { get => rows.Padding; init => rows.Padding = value; }

    public IReadOnlyList<BaseScrollData> ScrollData => rows.Records;

    /// <summary>The rows that show records now, in the order of the list.</summary>
    public IEnumerable<AbstractBaseScrollItem> activeScrollItems => rows.Live;

    /// <summary>The place, counted from 1, of the record that stays in view; 0 for none.</summary>
    public int PivotRank
    {
        get => pivotRank;
        set
        {
            pivotRank = value;
            RenewPivot();
        }
    }

    /// <summary>The list left its start (1) or is back there (-1), and the player does not hold it: the moment to fold a header away or to unfold it.</summary>
    public event Action<int>? ThresholdTrigger;

    /// <summary>Shows a new list from its start.</summary>
    public void SetData(IEnumerable<BaseScrollData> records)
    {
        Stop();
        rows.SetRecords(records);
        Offset = 0;
        opensAtEnd = bottomToTop;
        RenewPivot();
    }

    public void AddDataToList(IEnumerable<BaseScrollData> records)
    {
        rows.AddRecords(records);
        RenewPivot();
    }

    /// <summary>Shows the records anew after something about them has changed.</summary>
    public void Refresh()
    {
        foreach (var row in activeScrollItems)
            row.Bind(ScrollData[row.Index]);
    }

    /// <summary>Glides until the record at this place, counted from 1, stands at the start of the view, or as near as the list allows.</summary>
    public Tween ScrollToCard(int cardPos, float seconds)
    {
        var (top, height) = rows.PlaceOf(Math.Clamp(cardPos, 1, Math.Max(1, ScrollData.Count)) - 1);
        return ScrollTo(bottomToTop ? top + height - Height : top, seconds);
    }

    /// <summary>Glides until a record stands in the middle of the view.</summary>
    public Tween ScrollToItem(int index, float seconds)
    {
        var (top, height) = rows.PlaceOf(Math.Clamp(index, 0, Math.Max(0, ScrollData.Count - 1)));
        return ScrollTo(top + (height - Height) / 2, seconds);
    }

    /// <summary>Grows or shrinks every row in its place, also those that come into view later.</summary>
    public Tween ScaleItems(float scale, float seconds) => Tween.Value(() => rows.RowScale, scale, seconds, value => rows.RowScale = value).For(rows);

    /// <summary>Fades every row, also those that come into view later. The player's own row stays as it is.</summary>
    public Tween FadeItems(float opacity, float seconds) => Tween.Value(() => rows.RowAlpha, opacity, seconds, value => rows.RowAlpha = value).For(rows);

    protected override void LateUpdate()
    {
        base.LateUpdate();
        if (opensAtEnd)
        {
            opensAtEnd = false;
            Offset = MaxOffset;
        }
        rows.Show(Offset, Height);
        HoldPivot();
        TellThreshold();
    }

    private void RenewPivot()
    {
        pivotItem?.Destroy();
        pivotItem = null;
        rows.OwnIndex = pivotRank - 1;
        if (pivotRank < 1 || pivotRank > ScrollData.Count)
            return;
        var record = ScrollData[pivotRank - 1];
        pivotItem = record.MakeRow();
        pivotItem.Left = Padding.Left;
        pivotItem.Right = Padding.Right;
        pivotItem.Top = 0;
        Children.Add(pivotItem);
        pivotItem.Bind(record);
        // A row that is held at the edge must not melt away there.
        FadeLength = 0;
    }

    /// <summary>A second row for the same record lies exactly over the first one while that is in view, and waits for it at the edge otherwise.</summary>
    private void HoldPivot()
    {
        if (pivotItem == null)
            return;
        var (top, height) = rows.PlaceOf(pivotRank - 1);
        pivotItem.Scale = new Vector2(rows.RowScale);
        pivotItem.Shift = new Vector2(0, -Math.Clamp(top - Offset, 0, Math.Max(0, Height - height)));
    }

    private void TellThreshold()
    {
        const float farEnough = 2.5f;
        if (IsDragged || isAway == Offset > farEnough)
            return;
        isAway = !isAway;
        ThresholdTrigger?.Invoke(isAway ? 1 : -1);
    }
}
