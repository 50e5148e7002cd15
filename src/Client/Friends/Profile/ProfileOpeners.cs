using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Friends;

public static class ProfileOpeners
{
    /// <param name="data">What is known of the player, or the question that the server has yet to answer.</param>
    public static void OpenProfileSheet(this ModalManager modals, ModalData data) => modals.OpenModal(ModalNames.ProfileBottomSheet, data);
}
