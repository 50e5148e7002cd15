using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Vip;

/// <summary>A list in a panel that is no longer than its rows. Without any it says what to do.</summary>
internal sealed class RoomList : Node
{
    private const float RowsApart = .05f, EmptyHeight = 120;
    private const double PressSeconds = .6;

    private readonly DynamicScrollView rows = new();
    private readonly Node panel = new() { Surface = new PanelSurface() };
    private readonly Row empty;
    private readonly Node lid = new() { CatchesPointer = true, Active = false };

    public RoomList(string emptyText)
    {
        empty = new Row { Padding = (32, 0), Justify = Align.Center, Children = { new Locale(emptyText) { Style = Styles.Body, Align = Align.Center, MaxWidth = 500 } } };
        Children.Add([panel, empty, rows, lid]);
    }

    public int Count => rows.ScrollData.Count;

    public IEnumerable<AbstractBaseScrollItem> Rows => rows.activeScrollItems;

    public IEnumerable<BaseScrollData> Records => rows.ScrollData;

    /// <summary>Shows the records that there are now, one row after the other if they come in.</summary>
    /// <param name="ownPlace">Of the one that stays in view, counted from 1.</param>
    public void Show(IEnumerable<BaseScrollData> records, bool enters, int ownPlace = 0)
    {
        var offset = rows.Offset;
        rows.SetData(records);
        rows.PivotRank = ownPlace;
        if (!enters)
            rows.Offset = offset;
        isEntering = enters;
        rows.Alpha = enters ? 0 : 1;
        empty.Active = Count == 0;
        InvalidateLayout();
    }

    /// <summary>Other rows have come under the player's finger: a press that was meant for those before must not reach them.</summary>
    public void CoverForAMoment()
    {
        lid.Active = true;
        CancelCalls(nameof(CoverForAMoment));
        After(PressSeconds, () => lid.Active = false, nameof(CoverForAMoment));
    }

    /// <summary>One more at the end. The others stay where they are, under the player's finger.</summary>
    public void Add(BaseScrollData room)
    {
        rows.AddDataToList([room]);
        empty.Active = false;
        InvalidateLayout();
    }

    private bool isEntering;

    protected override void LateUpdate()
    {
        base.LateUpdate();
        if (!isEntering || !rows.activeScrollItems.Any())
            return;
        isEntering = false;
        rows.Alpha = 1;
        foreach (var (i, row) in rows.activeScrollItems.OfType<IEnteringRow>().Index())
            row.Enter(i * RowsApart);
    }

    protected override void ArrangeChildren()
    {
        var length = Count == 0 ? EmptyHeight : Math.Min(Height, rows.Content!.Measure(Width).Y);
        foreach (var child in Children)
            Place(child, 0, 0, Width, length);
    }
}
