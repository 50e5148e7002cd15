/*
 * The shared request cycle of the contact modals. Ask disables the button and sends the wish;
 * RmManager handles the server's answer and raises OnRMAssignResponse, which frees the button and
 * leads to OnRequestSuccess or an error message. If no answer comes, a timer frees the button
 * after three seconds.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Friends;

/// <summary>Asks the server for the personal contact. The button that asks rests until the answer is there, or stays out.</summary>
public abstract class RMRequestModal : BaseModal
{
    private const float PatienceSeconds = 3;

    private TimedCall? patience;

    protected abstract Button AskingButton { get; }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.OnRMAssignResponse] = data =>
        {
            data.GetValue(out AssignRMResponsePayload answer);
            // Freed before the outcome is looked at, so the player can try again after an error.
            Rest(false);
            if (answer.ErrorCode == 0)
                OnRequestSuccess();
            else
                ModalManager.I.OpenDebugWithProdMessage($"Error {answer.ErrorCode}", "SOMETHING_WENT_WRONG");
        };
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        // A request from an earlier opening may have left the button disabled.
        Rest(false);
    }

    protected virtual void OnRequestSuccess() => Thank();

    protected void Ask(AssignRMRequestPayload wish)
    {
        // Tested before resting, so the button stays usable when nothing is sent.
        if (ModalManager.I.CanShowNetworkError(checkRouter: true))
            return;
        Rest(true);
        PayloadSender.Send(UserPayloadURI.AssignRM, new AssignRMRequestMessage { Payload = wish });
    }

    protected void Thank()
    {
        CloseModal();
        ModalManager.I.OpenModal(ModalNames.GenericAckPopup, new GenericAckPopup.GenericAckParams
        {
            FeatureLocaleTag = "RM_TITLE",
            SubText1LocaleTag = "RM_ACK_HEADING",
            SubText2LocaleTag = "RM_ACK_SUBTEXT",
        });
    }

    private void Rest(bool rests)
    {
        // An old timer left running could free the button in the middle of a newer request.
        patience?.Cancel();
        AskingButton.Interactable = !rests;
        if (rests)
            patience = After(PatienceSeconds, () => AskingButton.Interactable = true);
    }
}
