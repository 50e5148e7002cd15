using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Friends;

namespace Ruzizezare.Client.Friends;

/// <summary>The question that the server has yet to answer.</summary>
public sealed class AwaitedProfile(GetProfile question, bool canBlock = true) : ModalData
{
    public readonly GetProfile question = question;
    public readonly bool canBlock = canBlock;
}

public static class ProfileOpeners
{
    /// <param name="data">What is known of the player, or <see cref="AwaitedProfile"/>.</param>
    public static void OpenProfileSheet(this ModalManager modals, ModalData data) => modals.OpenModal(ModalNames.ProfileBottomSheet, data);
}
