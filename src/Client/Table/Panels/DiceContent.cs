using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Gallery;

namespace Ruzizezare.Client.Table;

/// <summary>
/// The sets of dice that players collect, as they lie on the board: the faces for a die at rest, the colours for one in the air. The first
/// set is not among them: it has the colour of its player's checkers.
/// </summary>
internal sealed class DiceContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        foreach (var (set, material) in DieMaterial.Sets.Index().Skip(1))
            AddSet(catalog, $"{set}", DieColors.Of(material));
        catalog.Sample("table/dice", () => new Grid
        {
            Width = 620,
            Columns = 9,
            CellHeight = 74,
            Children =
            {
                from face in new[] { 0, 1, 5, 6 }
                from set in Enumerable.Range(1, DieMaterial.Sets.Count - 1)
                select new Sprite(Addresses.GetDiceFaceAddress($"{set}", face)) { Width = BoardPlan.DieSize, Height = BoardPlan.DieSize },
            },
        });
    }

    private static void AddSet(Catalog catalog, string set, DieColors colors)
    {
        const float size = BoardPlan.DieSize;
        catalog.Add(Addresses.GetDiceSpriteAtlasAddress(set), colors);
        for (var i = 0; i <= 6; i++)
        {
            var face = i;
            catalog.Picture(Addresses.GetDiceFaceAddress(set, face), size, size, canvas => FlatDie.Draw(canvas, size / 2, size / 2, size, face, colors), FlatDie.Bleed);
        }
    }
}
