using System.Numerics;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Lobby;

/// <summary>The card of an event that has begun, for a moment over the menu. A tap on it leads to the events page.</summary>
public sealed class EventsCalloutPopup : CalloutPopup
{
    private const float ShownSeconds = 3, AboveMenu = 190;

    protected override void Build() => Children.Add(container = new Node { Size = new Vector2(460, 104) });

    public override void Initialize(ModalData? data)
    {
        base.Initialize(new ModalData<Vector2>(new(0, AboveMenu - Stage.Size.Y / 2)));
        container.Children.Clear();
        container.Children.Add(new CalloutCard(this, ((ModalData<FeatureEventType>)data!).value) { Inset = 0 });
    }

    public override void Show()
    {
        base.Show();
        CancelCalls(nameof(CloseModal));
        AfterReal(ShownSeconds, CloseModal, nameof(CloseModal));
    }

    private sealed class CalloutCard(BaseModal popup, FeatureEventType type) : EventCard(type)
    {
        public override void OnClickCard(bool fromCallout)
        {
            popup.CloseModal();
            base.OnClickCard(fromCallout: true);
        }
    }
}
