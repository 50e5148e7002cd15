using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Engine;

namespace Ruzizezare.Client.Table;

/// <summary>The table and its parts in the gallery.</summary>
internal sealed class TableSamples : IContent
{
    public void AddTo(Catalog catalog) => catalog.Sample("table/throw", () => new Grid
    {
        Width = 592,
        Columns = 4,
        CellHeight = 180,
        Children =
        {
            from moment in Enumerable.Range(0, 16)
            select new TumblingDie { Width = BoardPlan.DieSize, Height = BoardPlan.DieSize, Value = 5, RestAngle = -8, From = new(20, 30), Progress = moment / 15f },
        },
    });
}
