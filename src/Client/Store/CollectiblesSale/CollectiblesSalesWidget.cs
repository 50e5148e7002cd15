using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Store;

/// <summary>The sale's card in the lobby. It can be looked at before it begins.</summary>
internal sealed class CollectiblesSalesWidget() : EventCard(FeatureEventType.CollectiblesInSales)
{
    public override void OnClickCard(bool fromCallout)
    {
        if (fromCallout)
        {
            base.OnClickCard(fromCallout);
            return;
        }
        AudioManager.I.PlayClickEffect();
        ModalManager.I.OpenCollectiblesInSalePopup("lobby");
    }
}
