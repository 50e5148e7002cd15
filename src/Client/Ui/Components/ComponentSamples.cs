using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Engine;

namespace Ruzizezare.Client.Ui.Components;

/// <summary>The kit's pages in the gallery.</summary>
internal sealed class ComponentSamples : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.Sample("kit/surfaces", () => new Grid
        {
            Width = 592,
            Gap = 24,
            Columns = 2,
            CellHeight = 110,
            Children =
            {
                new Node { Surface = new PanelSurface() },
                new Node { Surface = new PanelSurface { Lit = true } },
                new Node { Surface = new WellSurface() },
                new Node { Surface = new BrassSurface() },
                new Node { Surface = new ToastSurface() },
                new Node { Surface = new TipSurface() },
                new Node { Surface = new PanelSurface(18) { Rarity = Rarity.Rare } },
                new Node { Surface = new PanelSurface(18) { Rarity = Rarity.Legend } },
            },
        });
    }
}
