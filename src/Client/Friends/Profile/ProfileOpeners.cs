using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Friends;

/// <summary>The question that the server has yet to answer.</summary>
public sealed class AwaitedProfile(GetProfile question, bool canBlock = true) : ModalData
{
    public readonly GetProfile question = question;
    public readonly bool canBlock = canBlock;
}

/// <summary>The figures of a player at the present table, which its server has yet to send.</summary>
public sealed class AwaitedCareer(int index, Func<PlayerStat?> find, bool canBlock) : ModalData
{
    public readonly int index = index;

    public ProfileSheetData? Find() => find() is { } stat ? new(stat) { canBlockUser = canBlock } : null;
}

public static class ProfileOpeners
{
    /// <param name="data">What is known of the player, <see cref="AwaitedProfile"/> or <see cref="AwaitedCareer"/>.</param>
    public static void OpenProfileSheet(this ModalManager modals, ModalData data) => modals.OpenModal(ModalNames.ProfileBottomSheet, data);
}
