using Ruzizezare.Client.Platform;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Friends;

/// <summary>Leads to the glasses that friends fill. Once they are all full, it sends the link itself.</summary>
internal class InviteBtn : ShareBtn
{
    protected virtual string Report => "Social_invite";

    protected override void OnClick()
    {
        FirebaseManager.LogEvent(Report);
        if (UserManager.I.userData?.Part<InviteMeter>().IsOpen == true)
            ModalManager.I.OpenModal(ModalNames.InviteBuddyPopup);
        else
            OnClicked();
    }
}
