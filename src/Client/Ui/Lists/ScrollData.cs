namespace Ruzizezare.Client.Ui;

/// <summary>One record of a long list. It knows the kind of row that shows it, so that a list can mix headings, cards and dividers.</summary>
public abstract class BaseScrollData
{
    /// <summary>The record's place in its list.</summary>
    public int indexInScrollData { get; internal set; }

    internal abstract Type RowType { get; }

    internal abstract AbstractBaseScrollItem MakeRow();
}

/// <summary>A record that rows of this class show: <c>class FriendData : BaseScrollData&lt;FriendRow&gt;</c>.</summary>
public abstract class BaseScrollData<TRow> : BaseScrollData where TRow : AbstractBaseScrollItem, new()
{
    internal override Type RowType => typeof(TRow);

    internal override AbstractBaseScrollItem MakeRow() => new TRow();
}

/// <summary>A row of a long list. There are only as many as can be seen; each shows one record after another.</summary>
public abstract class AbstractBaseScrollItem : BaseComponent
{
    private BaseScrollData? record;

    /// <summary>The place of the record that the row shows.</summary>
    public int Index { get; private set; }

    /// <summary>The record that the row shows.</summary>
    public override object? Meaning => record;

    internal virtual void Bind(BaseScrollData record) => (this.record, Index) = (record, record.indexInScrollData);
}

/// <summary>A row for records of this class: <c>class FriendRow : AbstractBaseScrollItem&lt;FriendData&gt;</c>.</summary>
public abstract class AbstractBaseScrollItem<TData> : AbstractBaseScrollItem where TData : BaseScrollData
{
    /// <summary>The record that the row shows.</summary>
    protected TData Data { get; private set; } = null!;

    internal override void Bind(BaseScrollData record)
    {
        base.Bind(record);
        Data = (TData)record;
        SetInfo(Data);
    }

    /// <summary>Shows another record. Nothing of the one before may remain.</summary>
    public abstract void SetInfo(TData data);
}
