/*
 * Registers DoublingDiceModal under the name by which StakesSamples opens it.
 */
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Table;

internal sealed class StakesContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.Modal<DoublingDiceModal>(ModalNames.DoublingOffer);
    }
}
