using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Client.Store;

/// <summary>The packs of one kind, three in a row, each with its price.</summary>
public sealed class BuySection : CustomGridLayout
{
    public BuySection(StoreType storeType)
    {
        cellSize = new Vector2(202, 258);
        foreach (var option in StoreCatalogue.GetStoreOptionsForUserCohort(storeType))
        {
            var card = PackCard.Make(storeType, option, storeType == StoreType.Gem ? "store_gem_click" : null);
            card.Top = 18;
            Children.Add(new Node { Size = cellSize, Children = { card } });
        }
    }
}
